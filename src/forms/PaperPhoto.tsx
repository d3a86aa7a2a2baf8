import { PhotoField } from '../components/PhotoField';
import { PhotoGrid } from '../components/PhotoGrid';
import { useValue } from '../utils/observable';
import { type PaperOptions, slotIn, usePaper } from './papers';

/** Takes the photo of a document and fills in what OCR reads. */
export function PaperPhoto<T extends object>({
  of,
  name,
  paper,
  read,
  identifiedBy,
  mayBeUnread,
  removable,
}: PaperOptions<T> & {
  /** The photo can be removed; the data read from it stays. */
  removable?: boolean;
}) {
  const photo = useValue(of, slotIn(of, name).find);
  const take = usePaper({ of, name, paper, read, identifiedBy, mayBeUnread });
  const field = name as string;
  const remove = () => of.merge({ [field]: '' } as Partial<T>);
  return (
    <>
      <PhotoField onPick={take} hasPhotos={!!photo} needsPosition={typeof name === 'object'} />
      {!!photo && <PhotoGrid photos={[photo]} shape="paper" onRemove={removable ? remove : undefined} />}
    </>
  );
}
