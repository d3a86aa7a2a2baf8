import { ScrollView, type ScrollViewProps } from 'react-native';

/** Browsers bring the field in use into view themselves. */
export const FormScroll = (props: ScrollViewProps) => <ScrollView keyboardShouldPersistTaps="handled" {...props} />;
