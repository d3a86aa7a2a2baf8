/** Message of the error that ends a wait when the form was left or the person signed out. People never see it. */
export const GONE = 'Gone';
