import { useEffect, useState } from 'react';
import { type Country, getCountryList } from '@/core/api';
import { dataOf } from '@/core/request/outcome';
import { type CountryCodeItem, SingleColumnPicker } from '@/ui/picker/SingleColumnPicker';

const askCountries = async () => (await dataOf(getCountryList())) ?? [];

interface CountryPickerOptions {
  /** The calling code that is marked at first. */
  i_code?: string;
  onSelect: (country: CountryCodeItem) => void;
}

/** Chooses one of the server's countries. Without an answer the picker stays closed, and the next tap asks again. */
export function useCountryPicker({ i_code, onSelect }: CountryPickerOptions) {
  const [countries, setCountries] = useState<Country[]>([]);
  const [isOpen, setOpen] = useState(false);

  useEffect(() => {
    askCountries().then(setCountries);
  }, []);

  return {
    async open() {
      const known = countries.length > 0 ? countries : await askCountries();
      setCountries(known);
      setOpen(known.length > 0);
    },
    picker: (
      <SingleColumnPicker
        data={countries}
        visible={isOpen}
        i_code={i_code}
        onClose={() => setOpen(false)}
        onSelect={onSelect}
      />
    ),
  };
}
