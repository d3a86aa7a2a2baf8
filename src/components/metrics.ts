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

/** Sizes are taken from this width. In a narrower window, such as an enlarged page, they stay as they are at 360. */
const width = Math.max(360, Metrics.screenWidth);
/** Most sizes are shares of the width. */
export const share = (part: number): number => part * width;

/** How large people want letters: what they set on their phone, or for the text of their browser. */
const wanted =
  Platform.OS === 'web'
    ? Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16
    : PixelRatio.getFontScale();
const upTo = (largest: number) => Math.max(1, Math.min(wanted, largest));
/** Running text, fields and lists, and what must fit them. */
export const textScale = upTo(2);
/** Titles, tabs and buttons, which have little room and are large anyway. */
export const titleScale = upTo(1.3);

/** Whether letters take so much of the window that what usually stands side by side stands below each other. */
export const isCrowded = textScale * (width / Metrics.screenWidth) > 1.3;
