import { useState } from 'react';
import { BaseText } from '../../components/BaseText';
import { PasswordField, TextField } from '../../components/TextField';
import { colors } from '../../components/theme';
import { Screens } from '../../data/routes';
import { useT } from '../../i18n/language';
import { navigate } from '../../platform/navigation';
import { observableRecord } from '../../utils/observable';
import { FlowPage, FlowButton } from './AccountFlowPages';
import { recoveryFlow } from './accountFlows';

// Nothing opens the first of these pages yet, and neither sends anything: no service resets staff passwords.

export function StaffAccountPage() {
  const t = useT();
  const [typed] = useState(() => observableRecord<{ id: string }>());
  return (
    <FlowPage flow={recoveryFlow} heading="reg_enter_account_title" about={t('forgot_enter_account')}>
      <TextField of={typed} name="id" placeholder={t('reg_enter_account_title')} autoCapitalize="none" />
      <BaseText t="account_not_exist" type="p2" color={colors.red} />
      <FlowButton t="send_email_button" onPress={() => navigate(Screens.FORGOT_INPUT_PASSWORD_CBDL)} />
    </FlowPage>
  );
}

export function StaffPasswordPage() {
  const [typed] = useState(() => observableRecord<{ pw: string; pwAgain: string }>());
  return (
    <FlowPage flow={recoveryFlow}>
      <PasswordField of={typed} name="pw" t="enter_pass" autoComplete="new-password" />
      <PasswordField of={typed} name="pwAgain" t="enter_pass_confirm" autoComplete="new-password" />
      <BaseText t="confirm_pass_error" type="p2" color={colors.red} />
      <FlowButton t="accept" onPress={() => navigate(Screens.FORGOT_PASSWORD_SUCCESS, { dienthoai: '' })} />
    </FlowPage>
  );
}
