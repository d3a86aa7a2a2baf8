import type { ObservableRecord } from '../../../utils/observable';
import { AccidentFields } from '../vehicle/AccidentFields';
import { ACCIDENT_COVERS } from '../vehicle/cover';
import type { VehicleOrder } from '../vehicle/record';

/** Accident cover of the people in a car. The number of people defaults to the number of seats. */
export const OccupantsFields = ({ of }: { of: ObservableRecord<VehicleOrder> }) => (
  <AccidentFields
    of={of}
    levels={ACCIDENT_COVERS.car}
    anyAmount
    peopleDigits={2}
    onTick={({ so_nguoi_TG, sitNumber }) => ({ so_nguoi_TG: so_nguoi_TG || sitNumber })}
  />
);
