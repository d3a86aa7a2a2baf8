import { Dimensions, PixelRatio, Platform } from 'react-native';

/** In a wide browser window the app stands in the middle, in the shape of a phone. */
export const phone = { width: 480, height: 930, margin: 16 } as const;

const window = Dimensions.get('window');
const wide = Platform.OS === 'web' && window.width > phone.width;

/** The app's window, read once: turning the phone or opening the keyboard changes no size. */
export const Metrics = {
  screenWidth: wide ? phone.width : window.width,
  screenHeight: wide ? Math.min(phone.height, window.height - 2 * phone.margin) : window.height,
};

/** Letters follow the phone's own text size up to here. */
export const largestText = 1.3;
/** What must fit the letters grows along. */
export const textScale = Math.max(1, Math.min(PixelRatio.getFontScale(), largestText));

/** Android stops the letters at `largestText`, but not the height of their lines. */
export const lineScale = Platform.OS === 'android' ? Math.min(1, largestText / PixelRatio.getFontScale()) : 1;

/** Most sizes are shares of the width. */
export const share = (part: number): number => part * Metrics.screenWidth;
