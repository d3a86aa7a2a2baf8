import { rewrittenFields, type Stored } from '../../../forms/draft';
import { cleanPerson, peopleValues, type WithPeople } from '../../../forms/people';
import { cleanText } from '../../../utils/text';
import type { Buyer, DiscountAndReferral, Delivery, Invoice, Period, SalesData } from '../shared/order';

/** The fields that all products for people share. */
export interface PeopleOrder extends Stored, SalesData, Delivery, DiscountAndReferral, Invoice, Buyer, Period {
  so_donbh: string;
  so_ctu: string;
  /** The premium. */
  phiBH: number;
  /** The rate of the premium in percent, as the service returned it. */
  tyLePhi: string;
  /** Whether everyone can be insured. With a `NobodyExcludedBox` it is true at first, but staff can clear the box. */
  nobodyIsExcluded: boolean;
}

/** For the `foundAgainBy` of products that name all people. */
export const peopleTraits = [
  peopleValues('ho_ten'),
  peopleValues('ngay_sinh'),
  'phoneNumber',
  'ownerNameThamGia',
  'ngayDauBH',
] as const;

export const premiumOf = ({ phiBH = 0 }: Partial<PeopleOrder>): number => phiBH;

const fieldsToClean = [
  'ownerNameThamGia',
  'ownerAddressThamGia',
  'buyer',
  'address',
  'detailedDescriptionTaxNumber',
] as const;

/** Cleans names, addresses and the invoice's description for sending. */
export const cleanedTexts = (order: Partial<PeopleOrder>): Partial<PeopleOrder> =>
  rewrittenFields(order, fieldsToClean, cleanText);

/** Like `cleanedTexts`, but also cleans the data of the insured people. */
export const cleanedTextsWithPeople = (
  order: Partial<PeopleOrder & WithPeople>,
): Partial<PeopleOrder & WithPeople> => ({
  ...cleanedTexts(order),
  people: order.people?.map(cleanPerson),
});
