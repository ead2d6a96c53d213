import { mapValues } from 'es-toolkit/object/mapValues';
import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { useSignal } from '@/core/useSignal';
import { useRecord } from '@/ui/page/useRecord';
import { getMyAddressList } from '../api';
import type { UserAddress } from '../types';

/**
 * What a form takes from the user's address book: `choose('back')` opens the book, and `chosen.back` is the entry as the
 * book has it now. The book is read again whenever the form comes back to the front, so a corrected entry is never sent
 * as it was, and a deleted one is chosen no longer: `chosen.back ?? usual[0]`.
 */
export function useAddresses<Name extends string>() {
  const page = usePage();
  const [chosen, setChosen] = useState<Partial<Record<Name, UserAddress>>>({});
  const follow = (rows: UserAddress[]) =>
    setChosen((current) => mapValues(current, (old) => rows.find(({ id }) => id === old?.id)) as typeof current);
  const book = useRecord({
    ask: () => getMyAddressList({ page: 1, per_page: 200 }),
    read: ({ data }): UserAddress[] => data ?? [],
    blank: [],
    focus: true,
    isQuiet: true,
    onLoaded: follow,
  });
  // The form may be sent before the book has been read again.
  useSignal('addressesRead', (rows) => {
    book.change(() => rows);
    follow(rows);
  });
  return {
    /** Until it has loaded, nobody knows whether the user has an address. */
    book,
    chosen,
    /** The default address; the server may name several. */
    usual: book.data?.filter(({ is_default }) => is_default) ?? [],
    choose: (name: Name) =>
      skipPage(page, 'AddressListView', {
        fetchAddress: (address) => setChosen((current) => ({ ...current, [name]: address })),
      }),
  };
}
