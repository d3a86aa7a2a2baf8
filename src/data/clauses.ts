// Additional clauses of a car's damage cover; all others are known by the services' list alone.

/** Those of most orders. */
export const USUAL_CLAUSES = '040006,040007,040008';
/** Things built into the car, by their name and value. */
export const ACCESSORIES = '040014';
/** The battery, by its value or as a part of the car's. */
export const BATTERY = '040019';

/** As people read it: "006". */
export const clauseNumber = (code: string): string => code.replaceAll('040', '');
