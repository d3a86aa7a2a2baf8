import { observable } from '../utils/observable';

/** An order that waits in the cart. */
export interface CartRow {
  pr_key: string;
  ma_ctu: string;
  doituong_bh_tcd: string;
  ng_gdich: string;
  bien_ksoat: string;
  ten_sp: string;
  ngay_ctu: string;
  NgayCtu: string;
  trang_thai: string;
  ten_trang_thai: string;
  loai_ttoan: boolean;
  /** Whole VND. */
  nguyen_tep: number;
  /** The payer's e-mail, as the payment requests send it. */
  diem_loaitru: string;
}

export const cartStore = {
  /** The ticked order: the one that is paid, sent, approved or cancelled. */
  currentObj: observable<CartRow | undefined>(undefined),
};
