import { createContext, type RefObject, use, useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';

/** Counts the fields of the sheet around them. */
export const SheetInputs = createContext<RefObject<number> | undefined>(undefined);

/** For whatever the user fills in: what was entered would be lost if a tap beside the sheet closed it. */
export function useSheetInput(isHeld = true) {
  const inputs = use(SheetInputs);
  useEffect(() => {
    if (!inputs || !isHeld) return;
    inputs.current += 1;
    return () => {
      inputs.current -= 1;
    };
  }, [inputs, isHeld]);
}

/** A tap beside a sheet: it hides the keyboard, and closes a sheet without fields. */
export function useTapBeside(close?: () => void) {
  const inputs = useRef(0);
  const tapBeside = () => {
    Keyboard.dismiss();
    if (inputs.current === 0) close?.();
  };
  return { inputs, tapBeside };
}
