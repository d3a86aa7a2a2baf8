import { Row } from '../../../components/Row';
import { TextField } from '../../../components/TextField';
import { TickBox } from '../../../components/TickBox';
import { SectionTitle } from '../../../components/Titles';
import { api } from '../../../stores/api';
import { type RecordValue, useValue } from '../../../utils/observable';
import type { VehicleOrder } from './record';

/** The vehicle and its owner, as on the papers. */
export function PapersSection({ of }: { of: RecordValue<VehicleOrder> }) {
  const isManager = useValue(api.isManager);
  const hasNoPlate = useValue(of, order => order.hasVehicleID);
  // only as long as neither of the two was changed
  const isSame = useValue(
    of,
    ({ giongTG, ownerName, ownerAddress, ownerNameThamGia = '', ownerAddressThamGia = '' }) =>
      giongTG && ownerName === ownerNameThamGia && ownerAddress === ownerAddressThamGia,
  );
  const copyBuyer = (giongTG: boolean) => {
    const { ownerNameThamGia = '', ownerAddressThamGia = '' } = of.get();
    of.merge({
      giongTG,
      ownerName: giongTG ? ownerNameThamGia : '',
      ownerAddress: giongTG ? ownerAddressThamGia : '',
    });
  };
  return (
    <>
      <SectionTitle icon="papers" t="info_register_bike" require />
      {!isManager && <TickBox value={isSame} t="same_infor" onChange={copyBuyer} />}
      <TextField of={of} name="ownerName" t="name_owner" placeholder />
      <TextField of={of} name="ownerAddress" t="address_owner" placeholder />
      {!hasNoPlate && (
        <TextField
          of={of}
          name="vehicleID"
          t="sea_of_control"
          placeholder
          require
          autoCapitalize="characters"
          autoCorrect={false}
        />
      )}
      <TickBox of={of} name="hasVehicleID" t="car_not_plate" />
      {/* Frame numbers have 17 characters. */}
      <Row shares={[5, 4]}>
        <TextField
          of={of}
          name="frameNumber"
          t="frame_number"
          placeholder
          require
          autoCapitalize="characters"
          autoCorrect={false}
        />
        <TextField
          of={of}
          name="machineNumber"
          t="phone_number_car"
          placeholder
          autoCapitalize="characters"
          autoCorrect={false}
        />
      </Row>
    </>
  );
}
