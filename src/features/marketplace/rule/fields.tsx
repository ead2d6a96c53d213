/*
 * Draws the labelled rows, chips and amount inputs from which the price dialog and the rule screen
 * are built. Nothing here holds state: the current value comes in through props, and a tap or
 * typed text goes out through a callback. The price fields report only the part that changed, so
 * the owner has to merge it into its form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomInput } from '@/ui/form/CustomInput';
import { colors, textStyles } from '@/ui/theme';
import type { Option } from '../SelectModal';
import { type PriceForm, peerPrice, wholeYuan } from './form';

/** A label over a row of controls. */
export const Field = ({ label, end, children }: { label: string; end?: ReactNode; children: ReactNode }) => (
  <View style={styles.field}>
    <View style={styles.head}>
      <Text style={textStyles.label}>{label}</Text>
      {end}
    </View>
    <View style={styles.controls}>{children}</View>
  </View>
);

interface ChipsProps<Id> {
  options: readonly Option<Id>[];
  /** A list where several may be chosen. */
  chosen: Id | Id[];
  onPress: (id: Id) => void;
}

/**
 * An array makes checkboxes, even an empty one, and a single value makes radio buttons. A tap only
 * reports the id, so adding, removing or replacing is up to the caller.
 */
export const Chips = <Id extends number | string>({ options, chosen, onPress }: ChipsProps<Id>) =>
  options.map(({ id, name }) => (
    <Chip
      key={id}
      role={Array.isArray(chosen) ? 'checkbox' : 'radio'}
      text={name}
      isChosen={Array.isArray(chosen) ? chosen.includes(id) : chosen === id}
      onPress={() => onPress(id)}
    />
  ));

interface YuanInputProps {
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
}

/**
 * The owner gets the text after `wholeYuan`, never the raw one: typing "12a" over "12" reports
 * "12" again.
 */
export const YuanInput = ({ onChange, ...field }: YuanInputProps) => (
  <CustomInput
    {...field}
    keyboardType="number-pad"
    maxLength={8}
    containerStyle={styles.box}
    style={styles.input}
    onChangeText={(text) => onChange(wholeYuan(text, field.value))}
  />
);

const bases = [
  { id: 1, name: '零售价' },
  { id: peerPrice, name: '同行价' },
];
/**
 * `priceSettingOf` makes the price negative for id 2, so these ids can't be changed here alone.
 */
const directions = [
  { id: 1, name: '加价' },
  { id: 2, name: '减价' },
];

/**
 * Without the right to the peer price its chip is left out. A form that already has that basis
 * then shows none as chosen, and `priceSettingOf` refuses it until the user picks the other one.
 */
interface PriceFieldsProps {
  form: PriceForm;
  maySeePeer?: boolean;
  onChange: (fields: Partial<PriceForm>) => void;
}

/** How the marketplace price comes from a price of the goods. */
export const PriceFields = ({ form, maySeePeer, onChange }: PriceFieldsProps) => (
  <>
    <Field label="基准价格">
      <Chips
        options={bases.filter(({ id }) => maySeePeer || id !== peerPrice)}
        chosen={form.price_type}
        onPress={(price_type) => onChange({ price_type })}
      />
    </Field>
    <Field label="每件调整（元）">
      <Chips
        options={directions}
        chosen={form.priceSizeType}
        onPress={(priceSizeType) => onChange({ priceSizeType })}
      />
      <YuanInput placeholder="金额" value={form.price} onChange={(price) => onChange({ price })} />
    </Field>
  </>
);

const styles = StyleSheet.create({
  field: { alignSelf: 'stretch', gap: scaleSizeW(16), paddingTop: scaleSizeW(8), paddingBottom: scaleSizeW(24) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  controls: { ...chipRow, alignItems: 'center' },
  box: { flex: 1, minWidth: scaleSizeW(140) },
  input: {
    ...textStyles.value,
    width: '100%',
    height: scaleSizeW(68),
    paddingVertical: 0,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlign: 'center',
  },
});
