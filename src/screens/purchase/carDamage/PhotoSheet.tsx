import { useWindowDimensions } from 'react-native';
import { ButtonBase } from '../../../components/ButtonBase';
import { isPhoneLandscape } from '../../../components/metrics';
import { PhotoGrid } from '../../../components/PhotoGrid';
import { Sheet } from '../../../components/Sheet';
import { dataUrlOf } from '../../../forms/storedPhoto';
import { type ObservableRecord, useValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { photosOf, withPhotoDeleted } from './inspection';
import type { InspectionView } from './views';

interface PhotoSheetProps {
  of: ObservableRecord<VehicleOrder>;
  view: InspectionView;
  onClose: () => void;
}

/** The photos of one view. The sheet closes when the last one is removed. */
export function PhotoSheet({ of, view, onClose }: PhotoSheetProps) {
  const all = useValue(of, order => order.photos);
  const isLandscape = isPhoneLandscape(useWindowDimensions());
  const photos = photosOf(all, view.code);
  const remove = (at: number) => {
    of.merge({ photos: withPhotoDeleted(all ?? [], photos[at]!) });
    if (photos.length === 1) onClose();
  };
  return (
    <Sheet t={view.t} onClose={onClose} footer={<ButtonBase type="submit" t="done" onPress={onClose} />}>
      <PhotoGrid shape={isLandscape ? 'row' : 'pair'} photos={photos.map(dataUrlOf)} onRemove={remove} />
    </Sheet>
  );
}
