import { StyleSheet, View } from 'react-native';
import { ok, request } from '../../../api/request';
import { BaseText } from '../../../components/BaseText';
import { ButtonBase } from '../../../components/ButtonBase';
import { EmptyState } from '../../../components/EmptyState';
import { say, useAction } from '../../../components/feedback';
import { Row } from '../../../components/Row';
import { Sheet } from '../../../components/Sheet';
import { colors, radius, space } from '../../../components/theme';
import { Touch } from '../../../components/Touch';
import { useT } from '../../../i18n/language';
import { type BankAccount, userStore } from '../../../stores/userStore';
import { type Observable, useValue } from '../../../utils/observable';

/** The user's saved bank accounts, to select or delete one. The button "close" also clears `selected`. */
export function AccountsSheet({
  selected,
  onClose,
}: {
  selected: Observable<BankAccount | undefined>;
  onClose: (chosen?: BankAccount) => void;
}) {
  const t = useT();
  const accounts = useValue(userStore.userAccBank);
  const chosen = useValue(selected);
  // the selected account may have been deleted since
  const picked = accounts.find(({ pr_key }) => pr_key === chosen?.pr_key);
  const remove = useAction(async () => {
    if (!picked) return say(`${t('msg_ycchontknh')} ${t('msg_todetete')}`);
    const reply = await request.Delete_KBTT_ChuyenKhoan_ByKey(picked.pr_key);
    if (!ok(reply)) return say(t('msg_xoatknhnotsuccess'));
    selected.set(undefined);
    userStore.userAccBank.set(accounts.filter(account => account !== picked));
    await say(t('msg_xoatknhsuccess'));
    // if the list fails to reload, it is correct anyway: the deleted account was removed above
    await userStore.loadBankAccounts(picked.so_dien_thoai).catch(() => {});
  });
  const deselectAndClose = () => {
    selected.set(undefined);
    onClose();
  };
  return (
    <Sheet
      t="listtk"
      lightBackdrop
      full
      onClose={() => onClose()}
      footer={
        <>
          <Row>
            <ButtonBase
              type={picked ? 'primary_red_temp' : 'primary_gray_temp'}
              t="xoa"
              busy={remove.busy}
              onPress={() => void remove.run()}
            />
            <ButtonBase
              type={picked ? 'submit' : 'primary_gray_temp'}
              t="choose"
              disabled={remove.busy}
              onPress={() => (picked ? onClose(picked) : void say(t('msg_ycchontknh')))}
            />
          </Row>
          <ButtonBase type="primary_link" t="close" onPress={deselectAndClose} />
        </>
      }
    >
      {accounts.length === 0 && <EmptyState />}
      <View role="radiogroup" aria-label={t('listtk')}>
        {accounts.map(account => {
          const { pr_key, so_tai_khoan, ten_ngan_hang } = account;
          const isPicked = picked?.pr_key === pr_key;
          const color = isPicked ? colors.white : colors.black;
          return (
            <Touch
              key={pr_key}
              role="radio"
              aria-checked={isPicked}
              style={[styles.account, isPicked && styles.picked]}
              onPress={() => selected.set(account)}
            >
              <BaseText txt={so_tai_khoan} type="button" color={color} textAlign="center" />
              <BaseText txt={ten_ngan_hang} type="field" color={color} textAlign="center" />
            </Touch>
          );
        })}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  account: {
    marginTop: space.row,
    padding: space.row,
    borderWidth: 1,
    borderColor: colors.hairline,
    borderRadius: radius.card,
  },
  picked: { borderColor: colors.blue, backgroundColor: colors.blue },
});
