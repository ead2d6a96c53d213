import { useState } from 'react';
import { getCountryList } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { type CountryCodeItem, SingleColumnPicker } from '@/ui/picker/SingleColumnPicker';

interface CountryPickerOptions {
  /** The calling code that is marked at first. */
  i_code?: string;
  onSelect: (country: CountryCodeItem) => void;
}

/** Chooses one of the server's countries. Without an answer the picker stays closed, and the next tap asks again. */
export function useCountryPicker({ i_code, onSelect }: CountryPickerOptions) {
  const page = usePage();
  const [countries, setCountries] = useState<CountryCodeItem[]>();
  const [isOpen, setOpen] = useState(false);

  return {
    open: useLockFn(async () => {
      const list = countries ?? (await succeed(getCountryList({ loading: true }), page))?.data;
      setCountries(list);
      setOpen(list !== undefined);
    }),
    overlay: (
      <SingleColumnPicker
        data={countries ?? []}
        visible={isOpen}
        i_code={i_code}
        onClose={() => setOpen(false)}
        onSelect={onSelect}
      />
    ),
  };
}
