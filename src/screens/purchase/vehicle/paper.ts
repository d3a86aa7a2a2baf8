import { asText, type RawRecord } from '../../../api/read';
import type { VehicleOrder } from './record';

/** What identifies a vehicle. The frame number comes first, since a plate can be reassigned. */
export const identifyingFields = ['frameNumber', 'vehicleID'] as const;

/** The data on a photographed registration document. */
export const fromPaper = ({ name, address, plate, chassis, engine }: RawRecord): Partial<VehicleOrder> => ({
  ownerName: asText(name),
  ownerAddress: asText(address),
  vehicleID: asText(plate).replaceAll(' ', ''),
  frameNumber: asText(chassis),
  machineNumber: asText(engine),
});
