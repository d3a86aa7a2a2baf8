import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');
/** The height of letters on photos: the same whether the phone stands upright or lies on its side. */
export const stampSize = Math.min(width, height, 480) * 0.0352;
