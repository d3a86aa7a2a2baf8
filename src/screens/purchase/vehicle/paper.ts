import { asText, type Sent } from '../../../api/read';
import type { VehicleOrder } from './record';

/** What tells vehicles apart: the frame number, or the plate if that can't be read. A plate may change vehicles. */
export const ofOneVehicle = ['frameNumber', 'vehicleID'] as const;

/** What a photographed registration paper says. */
export const fromPaper = ({ name, address, plate, chassis, engine }: Sent): Partial<VehicleOrder> => ({
  ownerName: asText(name),
  ownerAddress: asText(address),
  vehicleID: asText(plate).replaceAll(' ', ''),
  frameNumber: asText(chassis),
  machineNumber: asText(engine),
});
