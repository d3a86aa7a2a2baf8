/** Only the app on phones keeps the screen on (`awake.ts`). */
export const stayAwake = () => () => {};
