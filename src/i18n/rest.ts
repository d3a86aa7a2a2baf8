import { company } from './company';
import texts from './texts.json';

const companyDetails: Record<string, string> = company;
const fillIn = (text: string) => text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => companyDetails[name] ?? '');

/** The texts that are loaded after the first page, with the insurer's details filled in. */
export const rest = Object.fromEntries(Object.entries(texts).map(([key, row]) => [key, row.map(fillIn)]));
