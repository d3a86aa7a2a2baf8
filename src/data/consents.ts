import type { TextKey } from '../i18n/tables';

/** A piece of the sentence that a customer agrees to; some open what they name. */
export interface ConsentPiece {
  t: TextKey;
  opens?: 'privacy' | 'rules' | 'moreRules' | 'terms';
  bold?: boolean;
}

export const consents = {
  motorbike: [
    { t: 'step2MakeSure' },
    { t: 'step2MakeSureAgreeTo' },
    { t: 'chinh_sach_bve_dulieu_cnhan', opens: 'privacy' },
    { t: 'step2MakeSure1' },
    { t: 'step2MakeSureMidle', opens: 'rules' },
    { t: 'step2MakeSureMidlePart' },
    { t: 'step2MakeSureFinal', opens: 'terms' },
  ],
} satisfies Record<string, ConsentPiece[]>;
