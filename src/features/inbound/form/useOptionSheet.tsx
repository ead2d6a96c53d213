import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SelectModal, type SelectOption } from '@/ui/sheet/SelectModal';

interface Options<T extends SelectOption> {
  title: string;
  /** Nothing: the options could not be loaded, and the sheet stays shut. */
  list: T[] | undefined;
  ids: (T['id'] | null | undefined)[];
  multiple?: boolean;
  onChoose: (chosen: T[]) => void;
}

/** The one option sheet of a section, for whichever of its fields was tapped. */
export function useOptionSheet() {
  const [asked, setAsked] = useState<Options<SelectOption>>();
  const [visible, setVisible] = useState(false);

  function offer<T extends SelectOption>(options: Options<T>) {
    if (!options.list) return;
    Keyboard.dismiss();
    setAsked(options as unknown as Options<SelectOption>);
    setVisible(true);
  }
  const choose = (chosen: SelectOption[]) => {
    setVisible(false);
    asked?.onChoose(chosen);
  };

  const ids = asked?.ids.filter((id) => id != null) ?? [];
  const common = { visible, title: asked?.title ?? '', list: asked?.list, handleCancel: () => setVisible(false) };
  const overlay = asked?.multiple ? (
    <SelectModal {...common} multiple id={ids} handleConfirm={(_, chosen) => choose(chosen)} />
  ) : (
    <SelectModal {...common} id={ids[0]} handleConfirm={(option: SelectOption) => choose([option])} />
  );
  return { offer, overlay };
}
