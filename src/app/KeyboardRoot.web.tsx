import type { ReactNode } from 'react';

/** Browsers move a field above the keyboard themselves, and the package for phones would double the first download. */
export const KeyboardRoot = ({ children }: { children: ReactNode }) => <>{children}</>;
