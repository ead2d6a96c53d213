import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { Pills } from './Pills';

interface Cell {
  /** The label. */
  name: string;
  placeholder?: string;
  required?: boolean;
  editable?: boolean;
  /** In the place of the value's text. */
  renderValue?: () => ReactNode;
  /** Right after the value. */
  suffix?: () => ReactNode;
  /** Under the row. */
  renderBottom?: () => ReactNode;
  /** False: there is no such cell now. */
  isShow?: () => boolean;
  /** Decides in the place of `required`, and may say why not. */
  verify?: (cell: DataCellProps, setMessage: (message: string) => void) => boolean;
  maxLength?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

type OptionValue = number | string;

export type DataCellProps = Cell &
  (
    | {
        type: 'radio';
        value?: unknown;
        options: { value: OptionValue; label: string }[];
        callback?: (value: OptionValue) => void;
      }
    | { type: 'select'; value?: unknown; callback?: () => void }
    | { type: 'input'; value?: string; callback?: (text: string) => void }
  );

/** A form as a list: each record is drawn as a cell, under the form field that it edits. */
export type DataCellItem = DataCellProps & { key: string };

export interface DataCellRef {
  /** Marks the cell when something is missing, and says whether all is well. */
  verify: () => boolean;
}

const missing = '必填项未填';

function check(cell: DataCellProps) {
  let message = missing;
  const setMessage = (text: string) => {
    message = text;
  };
  const { verify, required, value } = cell;
  const isValid = verify ? verify(cell, setMessage) : !required || Boolean(value) || value === 0;
  return { isValid, message };
}

/** A cell of a workbench form that can check itself. */
export function DataCell({ ref, ...cell }: DataCellProps & { ref?: Ref<DataCellRef> }) {
  const { name, required, containerStyle } = cell;
  const [outcome, setOutcome] = useState({ isValid: true, message: '' });
  useImperativeHandle(ref, () => ({
    verify: () => {
      const next = check(cell);
      setOutcome(next);
      return next.isValid;
    },
  }));
  if (cell.isShow?.() === false) return null;
  return (
    <View style={[styles.cell, containerStyle]}>
      <View style={styles.row}>
        <Text style={styles.name}>
          {name}
          {required && <Text style={styles.star}>*</Text>}
        </Text>
        <Value {...cell} />
        {cell.suffix?.()}
      </View>
      {cell.renderBottom?.()}
      {!outcome.isValid && <Text style={styles.message}>{outcome.message}</Text>}
    </View>
  );
}

function Value(cell: DataCellProps) {
  const { type, value, editable = true, placeholder = '', renderValue } = cell;
  ...
}
