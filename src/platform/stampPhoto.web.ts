import { drawStamp } from './drawStamp';
import { stampSize } from './stampSize';

export const stamp = (jpeg: string, text: string): Promise<string> => drawStamp(jpeg, text, stampSize);
