import type { TextKey } from '../i18n/tables';

/** A part of a consent sentence; some parts open the document that they name. */
export interface ConsentPiece {
  t: TextKey;
  opens?: 'privacy' | 'rules' | 'moreRules' | 'terms';
  bold?: boolean;
  newLine?: boolean;
}

const standard: ConsentPiece[] = [
  { t: 'step2MakeSure' },
  { t: 'step2MakeSureAgreeTo' },
  { t: 'chinh_sach_bve_dulieu_cnhan', opens: 'privacy' },
  { t: 'step2MakeSure1' },
  { t: 'step2MakeSureMidle', opens: 'rules' },
  { t: 'step2MakeSureMidlePart' },
  { t: 'step2MakeSureFinal', opens: 'terms' },
];

/** The sentences to agree to before placing an order or sending a claim. */
export const consents = {
  /** For vehicles and homes without a sentence of their own. */
  standard,
  carDamage: [
    ...standard,
    { t: 'step2MakePlusFinal', newLine: true },
    { t: 'step2MakePlusFinal1', bold: true },
    { t: 'step2MakePlusFinal2' },
    { t: 'step2MakePlusFinal3', bold: true },
    { t: 'step2MakePlusFinal4' },
  ],
  personalAccident: [
    { t: 'step2MakeSureBHCN' },
    { t: 'step2MakeSureBHCNTNCNMidle', opens: 'rules' },
    { t: 'step2MakeSureBHCNFinal' },
  ],
  domesticTrip: [
    { t: 'step2MakeSureBHCN' },
    { t: 'step2MakeSureBHCNMidle', opens: 'rules' },
    { t: 'step2MakeSureBHCNFinalDLTN' },
  ],
  domesticTripWithMore: [
    { t: 'step2MakeSureBHCN' },
    { t: 'step2MakeSureBHCNMidle', opens: 'rules' },
    { t: 'va_' },
    { t: 'pham_vi_bh_bosung', opens: 'moreRules' },
    { t: 'step2MakeSureBHCNFinalDLTN' },
  ],
  foreignTrip: [
    { t: 'step2MakeSureBHCN' },
    { t: 'step2MakeSureBHCNQTMidle', opens: 'rules' },
    { t: 'step2MakeSureBHCNFinalDL' },
  ],
  fire: [{ t: 'step2_chayvaruiro' }, { t: 'step2linkChayVaRuiRo', opens: 'rules' }, { t: 'cuabaohiemkta' }],
  peopleClaim: [{ t: 'step2MakeSureKB' }],
  vehicleClaim: [
    { t: 'step2MakeSureKBBTXCG' },
    { t: 'step2MakeSureMidle', opens: 'terms' },
    { t: 'step2MakeSureKBBTXCG1' },
  ],
  /** Asks users who declare a claim to tick the box if they own the vehicle. No page uses it. */
  vehicleOwner: [{ t: 'truong_hop_nguoikb' }],
} satisfies Record<string, ConsentPiece[]>;
