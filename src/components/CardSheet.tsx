import type { ComponentProps } from 'react';
import { View } from 'react-native';
import type { TextKey } from '../i18n/language';
import { ButtonBase } from './ButtonBase';
import { CardList } from './CardList';
import { Sheet } from './Sheet';
import { space } from './theme';

type CardSheetProps = ComponentProps<typeof CardList> & { t: TextKey; onClose: () => void };

/** A sheet with a list of cards that only displays them. */
export const CardSheet = ({ t, onClose, ...list }: CardSheetProps) => (
  <Sheet
    t={t}
    full
    scrolls={false}
    onClose={onClose}
    footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
  >
    <View style={gap} />
    <CardList {...list} />
  </Sheet>
);

/** Between the title and the grey background of the cards. */
const gap = { height: space.row };
