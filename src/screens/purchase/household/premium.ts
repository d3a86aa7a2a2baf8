import type { Replies } from '../../../api/replies';
import { type Programme, programmeItems } from '../../../data/programmes';
import { premiumInputs, propertyPremium } from '../property/premium';
import { chosen, type HouseholdOrder } from './record';

type Inputs = NonNullable<ReturnType<typeof premiumInputs>>;

export const householdPremium = (
  programmes: readonly Programme[],
  ask: (about: Inputs) => Promise<Replies['tinhPhiTaiSan'] | undefined>,
) =>
  propertyPremium(
    (order: Partial<HouseholdOrder>) => premiumInputs(order, programmeItems(chosen(programmes, order))),
    ask,
  );
