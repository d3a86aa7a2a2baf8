/** The product codes by which vehicle contracts are looked up. */
export const VEHICLE_CODES = {
  damage: '050104',
  others: '050101,050102,050103,050105,050204,050201,050202,050205',
  all: '050101,050102,050103,050104,050105,050201,050202,050204,050205',
} as const;

/**
 * Whether an insurance card belongs to a group contract: lists then show the policyholder and the contract's number
 * instead of the insured person and the card's number.
 */
export const isGroupContract = (ma_ctu: string): boolean => ma_ctu === 'TNCG' || ma_ctu === 'SMCN';
