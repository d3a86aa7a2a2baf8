import { asText, type Sent } from '../../../api/read';
import type { VehicleOrder } from './record';

/** Each vehicle has its own frame number. Plates go from one to the next, so they only tell where that can't be read. */
export const ofOneVehicle = ['frameNumber', 'vehicleID'] as const;

/** What a photographed registration paper says. */
export const fromPaper = ({ name, address, plate, chassis, engine }: Sent): Partial<VehicleOrder> => ({
  ownerName: asText(name),
  ownerAddress: asText(address),
  vehicleID: asText(plate).replaceAll(' ', ''),
  frameNumber: asText(chassis),
  machineNumber: asText(engine),
});
