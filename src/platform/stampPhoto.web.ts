import { drawStamp } from './drawStamp';
import { stampSize } from './stampSize';

export const stampPhoto = (jpeg: string, text: string): Promise<string> => drawStamp(jpeg, text, stampSize);
