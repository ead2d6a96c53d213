import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { type KeyboardTypeOptions, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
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
    | {
        type: 'input';
        value?: string;
        keyboardType?: KeyboardTypeOptions;
        clean?: (text: string) => string;
        callback?: (text: string) => void;
        onFocus?: () => void;
        onBlur?: () => void;
      }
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
  const { name, placeholder = '', required, value, containerStyle } = cell;
  const [outcome, setOutcome] = useState({ isValid: true, message: '', value });
  useImperativeHandle(ref, () => ({
    verify: () => {
      const next = check(cell);
      setOutcome({ ...next, value });
      return next.isValid;
    },
  }));
  if (cell.isShow?.() === false) return null;
  const isOpener = cell.type === 'select' && cell.editable !== false;
  const Row = isOpener ? Touch : View;
  return (
    <View style={[styles.cell, containerStyle]}>
      <Row
        style={styles.row}
        {...(isOpener && { label: `${name} ${String(value ?? '') || placeholder}`, onPress: () => cell.callback?.() })}
      >
        <Text style={styles.name}>
          {name}
          {required && <Text style={styles.star}>*</Text>}
        </Text>
        <Value {...cell} />
      </Row>
      {cell.renderBottom?.()}
      {/* A value that has changed since is judged by the next check. */}
      {!outcome.isValid && outcome.value === value && <Text style={styles.message}>{outcome.message}</Text>}
    </View>
  );
}

function Value(cell: DataCellProps) {
  const { type, name, value, editable = true, placeholder = '' } = cell;
  const place = type === 'radio' ? cell.options.findIndex((option) => option.value === value) : -1;
  if (type === 'radio' && editable) {
    const labels = cell.options.map(({ label }) => label);
    const choose = (index: number) => cell.options[index] && cell.callback?.(cell.options[index].value);
    return <Pills tabs={labels} tabSel={place} onTapSel={choose} />;
  }
  if (type === 'input' && editable) {
    return (
      <>
        <Input
          value={cell.value ?? ''}
          placeholder={placeholder}
          accessibilityLabel={name}
          maxLength={cell.maxLength}
          keyboardType={cell.keyboardType}
          clean={cell.clean}
          style={[styles.value, styles.field]}
          onChangeText={cell.callback}
          onFocus={cell.onFocus}
          onBlur={cell.onBlur}
        />
        {cell.suffix?.()}
      </>
    );
  }
  const text = type === 'radio' ? cell.options[place]?.label : String(value ?? '');
  return (
    <View style={styles.area}>
      {cell.renderValue?.() ?? (
        <Text numberOfLines={1} style={[styles.value, !text && styles.empty]}>
          {text || placeholder}
        </Text>
      )}
      {cell.suffix?.()}
      {type === 'select' && editable && (
        <View style={styles.arrow}>
          <Icon name="chevron-right" size={28} color={colors.hint} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { borderBottomWidth: scaleSizeW(2), borderBottomColor: '#F3F4F7' },
  row: { minHeight: scaleSizeW(104), flexDirection: 'row', alignItems: 'center' },
  name: { ...textStyles.value, width: scaleSizeW(190) },
  star: { color: colors.danger },
  value: { ...textStyles.value, flexShrink: 1, fontWeight: '500' },
  empty: { color: colors.caption, fontWeight: 'normal' },
  field: { flex: 1, minWidth: 0, height: scaleSizeW(104), paddingVertical: 0 },
  area: { flex: 1, minHeight: scaleSizeW(104), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  arrow: { marginLeft: 'auto' },
  message: {
    marginTop: scaleSizeW(-12),
    marginBottom: scaleSizeW(16),
    marginLeft: scaleSizeW(190),
    color: colors.danger,
    fontSize: scaleSizeW(24),
  },
});
