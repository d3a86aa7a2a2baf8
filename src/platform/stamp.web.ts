export { drawStamp as stamp } from './drawStamp';
