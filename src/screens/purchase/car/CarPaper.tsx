import { asText, type Sent } from '../../../api/read';
import { DropdownField } from '../../../components/pickers/DropdownField';
import { Hint, SectionTitle } from '../../../components/Titles';
import { filled } from '../../../forms/draft';
import { PaperPhoto } from '../../../forms/PaperPhoto';
import { useT } from '../../../i18n/language';
import { type RecordValue, useValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { fromPaper } from '../vehicle/paper';

/** An inspection certificate doesn't say whose car it is: it may not be that of the owner who was named before. */
const fromInspection = ({ registration_number, chassis_number, engine_number }: Sent): Partial<VehicleOrder> => ({
  ...filled({
    vehicleID: asText(registration_number),
    frameNumber: asText(chassis_number),
    machineNumber: asText(engine_number),
  }),
  ownerName: '',
  ownerAddress: '',
});

const papers = [
  { Value: 'VehicleRegistration_OCR', title: 'dang_ky_xe' },
  { Value: 'VehicleInspection_OCR', title: 'dangkiemxe' },
] as const;

/** A photo of one of the car's papers fills in the car. */
export function CarPaper({ of }: { of: RecordValue<VehicleOrder> }) {
  const t = useT();
  const paper = useValue(of, order => order.paper);
  return (
    <>
      <SectionTitle icon="papers" t="chooseTypeOfDocumentsToScan" />
      <DropdownField
        of={of}
        value="paper"
        entries={papers.map(({ Value, title }) => ({ Value, Text: t(title) }))}
        placeholder={`-${t('chooseTypeOfDocuments')}-`}
        search={false}
      />
      {paper && (
        <>
          <Hint t="title_camera_tnds_oto" />
          <PaperPhoto
            of={of}
            name="image"
            paper={paper}
            read={paper === 'VehicleInspection_OCR' ? fromInspection : fromPaper}
          />
        </>
      )}
    </>
  );
}
