import { Dimensions, PixelRatio, Platform } from 'react-native';

/** On a large screen the app stands in the middle, in the shape of a phone. */
export const phone = { width: 480, height: 930, margin: 16 } as const;

interface Size {
  width: number;
  height: number;
}

/** How wide a window is for the app; a phone may lie on its side for a while. */
const across = ({ width, height }: Size) => (Platform.OS === 'web' ? width : Math.min(width, height));
export const isLarge = (window: Size): boolean => across(window) > phone.width;

const window = Dimensions.get('window');
const high = Platform.OS === 'web' ? window.height : Math.max(window.width, window.height);

/** The app's window, read once: turning the phone or opening the keyboard changes no size. */
export const Metrics = {
  screenWidth: Math.min(phone.width, across(window)),
  screenHeight: isLarge(window) ? Math.min(phone.height, window.height - 2 * phone.margin) : high,
};

/** Letters follow the phone's own text size up to here. */
export const largestText = 1.3;
/** What must fit the letters grows along. */
export const textScale = Math.max(1, Math.min(PixelRatio.getFontScale(), largestText));

/** Android stops the letters at `largestText`, but not the height of their lines. */
export const lineScale = Platform.OS === 'android' ? Math.min(1, largestText / PixelRatio.getFontScale()) : 1;

/** Most sizes are shares of the width. */
export const share = (part: number): number => part * Metrics.screenWidth;
