import { useEffect, useState } from 'react';
import { buyersOwnEmail } from '../purchase/shared/emails';

/** The buyer's part of a stored order's `email` (`buyersOwnEmail`); empty until it is known. */
export function useBuyersOwnEmail({ email, ma_donvi, ds_email_kstt }: Parameters<typeof buyersOwnEmail>[0]): string {
  const [found, setFound] = useState('');
  useEffect(() => {
    let isShown = true;
    void buyersOwnEmail({ email, ma_donvi, ds_email_kstt }).then(own => {
      if (isShown) setFound(own);
    });
    return () => {
      isShown = false;
    };
  }, [email, ma_donvi, ds_email_kstt]);
  return found;
}
