import { type InsuredPerson, readInsuredPerson } from '../../../api/insuredPerson';
import { asList } from '../../../api/read';
import type { People } from '../../../forms/people';

/** The insured people, as sent in orders for accident cover and for domestic trips. */
export const peopleToSend = (people: People = []) =>
  people.map(({ ho_ten = '', gioi_tinh = '', ngay_sinh = '', cmt_hc = '' }) => ({
    ho_ten,
    gioi_tinh,
    ngay_sinh,
    cmt_hc,
    dia_chi: '',
    dien_thoai: '',
  }));

/** Reads the people of a stored order or of a premium reply. */
export const readInsuredPeople = (stored: unknown): readonly InsuredPerson[] => asList(stored).map(readInsuredPerson);
