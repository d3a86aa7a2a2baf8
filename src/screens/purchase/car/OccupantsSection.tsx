import { COVERS } from '../../../data/covers';
import type { RecordValue } from '../../../utils/observable';
import { AccidentSection } from '../vehicle/AccidentSection';
import type { VehicleOrder } from '../vehicle/record';

/** Accident cover of the people in a car: of all who fit in, unless someone says otherwise. */
export const OccupantsSection = ({ of }: { of: RecordValue<VehicleOrder> }) => (
  <AccidentSection
    of={of}
    levels={COVERS.car}
    anyAmount
    digits={2}
    onTick={({ so_nguoi_TG, sitNumber }) => ({ so_nguoi_TG: so_nguoi_TG || sitNumber })}
  />
);
