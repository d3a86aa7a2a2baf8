import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');
/** The font size on photos: the same in portrait and landscape. */
export const stampSize = Math.min(width, height, 480) * 0.0352;
