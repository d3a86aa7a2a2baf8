import type { ReactNode } from 'react';
import { TextField } from '../../../components/TextField';
import type { TextKey } from '../../../i18n/language';
import { type ObservableRecord, useValue } from '../../../utils/observable';
import { CopyBox } from './CopyBox';
import type { Beneficiary, Buyer } from './order';

export interface BeneficiaryChoice extends Beneficiary {
  /** The buyer is paid for a loss. */
  isBuyerBeneficiary: boolean;
}

/** Who is paid for a loss: the buyer, if the box is ticked, or someone else. */
export function BeneficiaryFields({
  of,
  addressLabel = 'Dia_chi_th',
  nameField,
}: {
  of: ObservableRecord<BeneficiaryChoice & Buyer>;
  addressLabel?: TextKey;
  /** A list to pick someone else from. While the box isn't ticked, it replaces the text field for the name. */
  nameField?: ReactNode;
}) {
  const isBuyerBeneficiary = useValue(of, order => order.isBuyerBeneficiary);
  return (
    <>
      <CopyBox
        of={of}
        name="isBuyerBeneficiary"
        t="same_infor_user_bh"
        copies={{ ng_gdich_th: 'ownerNameThamGia', dia_chi_th: 'ownerAddressThamGia' }}
        staysTickedIfEdited={!!nameField}
      />
      {nameField && !isBuyerBeneficiary ? (
        nameField
      ) : (
        <TextField of={of} name="ng_gdich_th" t="thong_tin_nguoi_thu_huong" placeholder autoComplete="off" />
      )}
      <TextField of={of} name="dia_chi_th" t={addressLabel} placeholder autoComplete="off" />
    </>
  );
}
