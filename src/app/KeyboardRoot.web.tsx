import type { ReactNode } from 'react';

/** Browsers move a field above the keyboard by themselves, and the package would double the first download. */
export const KeyboardRoot = ({ children }: { children: ReactNode }) => <>{children}</>;
