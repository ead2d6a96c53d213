import { useState } from 'react';
import { getCountryList } from '@/core/api';
import { useRecord } from '@/ui/page/useRecord';
import { type CountryCodeItem, SingleColumnPicker } from '@/ui/picker/SingleColumnPicker';

interface CountryPickerOptions {
  /** The calling code that is marked at first. */
  i_code?: string;
  onSelect: (country: CountryCodeItem) => void;
}

/** Chooses one of the server's countries. Without an answer the picker stays closed, and the next tap asks again. */
export function useCountryPicker({ i_code, onSelect }: CountryPickerOptions) {
  const countries = useRecord({ ask: () => getCountryList(), isQuiet: true });
  const [isOpen, setOpen] = useState(false);

  return {
    async open() {
      if (!countries.data) await countries.reload();
      setOpen(true);
    },
    overlay: (
      <SingleColumnPicker
        data={countries.data ?? []}
        visible={isOpen && countries.hasLoaded}
        i_code={i_code}
        onClose={() => setOpen(false)}
        onSelect={onSelect}
      />
    ),
  };
}
