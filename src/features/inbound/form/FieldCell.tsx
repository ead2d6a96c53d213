import { type ComponentRef, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { type KeyboardTypeOptions, View } from 'react-native';
import { DataCell, type DataCellProps, type DataCellRef } from '@/erp/common/form/DataCell';
import { type GoodsForm, useFormValue } from '../shared/useGoodsForm';
import type { InboundMode, StorageData } from '../types';
import { type Field, type FieldKey, isShown, withoutDebt } from './sections';

export interface SectionRef {
  /** Marks what is missing and says whether all is well; with `scroll` it goes to the first fault. */
  verify: (scroll: boolean) => boolean;
}

export interface SectionProps {
  ref?: Ref<SectionRef>;
  form: GoodsForm;
  type: InboundMode;
}

/** Checks every part, and lets only the first one that fails scroll. */
export const verifyAll = (parts: (SectionRef | null | undefined)[], scroll: boolean) =>
  parts.reduce((isValid, part) => (part?.verify(scroll && isValid) ?? true) && isValid, true);

/** Makes the fields of a section checkable as one, in the order of their table. */
export function useCells(ref: Ref<SectionRef> | undefined, fields: Field[]) {
  const cells = useRef(new Map<FieldKey, SectionRef | null>());
  useImperativeHandle(ref, () => ({
    verify: (scroll) =>
      verifyAll(
        fields.map(({ key }) => cells.current.get(key)),
        scroll,
      ),
  }));
  return (key: FieldKey) => (cell: SectionRef | null) => {
    cells.current.set(key, cell);
  };
}

/** How a field behaves, given what it holds. */
export interface Behaviour {
  onPress?: () => unknown;
  /** Left out: the text is kept as typed. */
  onType?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  onChoose?: (value: number) => void;
  options?: { value: number; label: string }[];
  keyboardType?: KeyboardTypeOptions;
  maxLength?: number;
  clean?: (text: string) => string;
  editable?: boolean;
  verify?: () => boolean;
  /** In the place of what the record holds. */
  text?: string;
  renderValue?: () => ReactNode;
  suffix?: () => ReactNode;
  renderBottom?: () => ReactNode;
}

export type Behaviours = { [K in FieldKey]?: (value: StorageData[K]) => Behaviour };

const textOf = (value: unknown): string => {
  if (Array.isArray(value)) return value.map(textOf).join('、');
  return typeof value === 'string' ? value : ((value as { name?: string } | null)?.name ?? '');
};

interface FieldCellProps extends SectionProps {
  field: Field;
  behaviours: Behaviours;
}

/** One field of the goods form; it follows its own value alone. */
export function FieldCell({ ref, form, type, field, behaviours }: FieldCellProps) {
  const { key, name, placeholder, required } = field;
  const value = useFormValue(form, (data) => withoutDebt(data)[key]);
  const isThere = useFormValue(form, (data) => isShown(field, data, type));
  const box = useRef<ComponentRef<typeof View>>(null);
  const cell = useRef<DataCellRef>(null);
  useImperativeHandle(ref, () => ({
    verify(scroll) {
      const isValid = cell.current?.verify() ?? true;
      if (!isValid && scroll) form.scrollToView(box.current);
      return isValid;
    },
  }));
  if (!isThere) return null;

  const { onPress, onType, onChoose, options = [], text, ...look } = behaviours[key]?.(value as never) ?? {};
  const shown = text ?? textOf(value);
  const kinds: Record<Field['type'], DataCellProps> = {
    radio: { name, type: 'radio', value, options, callback: (chosen) => onChoose?.(Number(chosen)) },
    select: {
      name,
      type: 'select',
      value: shown,
      callback: onPress,
      // A stored goods item may lack a customer, and can be edited all the same.
      verify: () => !required || Boolean(type === 'edit' ? value : shown),
    },
    input: {
      name,
      type: 'input',
      value: shown,
      callback: onType ?? ((typed) => form.setStorageData({ [key]: typed })),
    },
  };
  return (
    <View ref={box}>
      <DataCell ref={cell} placeholder={placeholder} required={required} {...look} {...kinds[field.type]} />
    </View>
  );
}
