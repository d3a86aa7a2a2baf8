import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');
/** All captions are alike, also those of photos taken while the phone lies on its side. */
export const stampSize = Math.min(width, height, 480) * 0.0352;
