import { StyleSheet, View } from 'react-native';
import { BaseText } from './BaseText';
import { TextField, type TextFieldProps } from './TextField';
import { colors, space } from './theme';

/** A phone number after the country code, which is only displayed and not part of the value. */
export const PhoneField = <T extends object>(props: TextFieldProps<T>) => (
  <TextField
    keyboardType="phone-pad"
    autoComplete="tel-national"
    left={
      <View style={styles.country}>
        <BaseText txt="+84" type="p2" color={colors.grey} />
      </View>
    }
    {...props}
  />
);

const styles = StyleSheet.create({
  country: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: space.row,
    borderRightWidth: 1,
    borderRightColor: colors.hairline,
  },
});
