import { asText, type RawRecord } from '../../../api/read';
import { DropdownField } from '../../../components/pickers/DropdownField';
import { Hint, SectionTitle } from '../../../components/Titles';
import { filled } from '../../../forms/draft';
import { PaperPhoto } from '../../../forms/PaperPhoto';
import { isOfAnother } from '../../../forms/papers';
import { useT } from '../../../i18n/language';
import { type ObservableRecord, useValue } from '../../../utils/observable';
import { fromPaper, identifyingFields } from '../vehicle/paper';
import type { VehicleOrder } from '../vehicle/record';

/** Clears the owner: an inspection certificate doesn't name them, and the form may still name another car's owner. */
function fromInspection(info: RawRecord, order: Partial<VehicleOrder>): Partial<VehicleOrder> {
  const car = {
    vehicleID: asText(info.registration_number),
    frameNumber: asText(info.chassis_number),
    machineNumber: asText(info.engine_number),
  };
  return { ...(isOfAnother(car, order, identifyingFields) ? car : filled(car)), ownerName: '', ownerAddress: '' };
}

const papers = [
  { Value: 'VehicleRegistration_OCR', title: 'dang_ky_xe', read: fromPaper, identifiedBy: identifyingFields },
  // without `identifiedBy`, empty values are filled in, too: they clear the owner
  { Value: 'VehicleInspection_OCR', title: 'dangkiemxe', read: fromInspection, identifiedBy: undefined },
] as const;

/** Fills in the car's data from a photo of one of its documents. */
export function CarPaperSection({ of }: { of: ObservableRecord<VehicleOrder> }) {
  const t = useT();
  const chosen = useValue(of, order => order.paper);
  const paper = papers.find(({ Value }) => Value === chosen);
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
          <PaperPhoto of={of} name="image" paper={paper.Value} read={paper.read} identifiedBy={paper.identifiedBy} />
        </>
      )}
    </>
  );
}
