// @ts-expect-error: it comes without types
import InteractionManager from 'react-native-web/dist/exports/InteractionManager';

/**
 * Browsers grant no idle time while people scroll, and a list that waits for it ends after its first cards. With a limit
 * in milliseconds, which is how long it draws at a stretch, it doesn't wait.
 */
export const waitForNoIdleTime = (): void =>
  (InteractionManager as { setDeadline: (ms: number) => void }).setDeadline(8);
