/*
 * Tests `Input` by pasting, typing at a caret, raw change events and opening a window. `Field`
 * plays the owner: it holds the value and passes what `Input` reports through `keep`, which may
 * cut, regroup or refuse it. The checks read the field's `value` prop, which during typing can
 * differ from what the owner holds: `22000.` is shown while 22000 is held, and leaving the field
 * brings the two together.
 */
import { keyboardField } from '@test/phone/field';
import { act, fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { type ComponentProps, type ComponentRef, createRef, useState } from 'react';
import { checkInputNumber, wholeNumber, withoutBlanks, withoutBreaks } from '@/core/format/input';
import { cleanYuan, formatPrice } from '@/core/format/price';
import { playSystem } from '@/host/platform';
import { Window } from '../dialog/Window';
import { Input } from './Input';

interface FieldProps extends ComponentProps<typeof Input> {
  start?: string;
  /** What the owner keeps of an amount. */
  keep?: (text: string, held: string) => string;
}

/**
 * `keep` gets the new text and the held one; returning the held one refuses the change. A test's
 * own `onChangeText` hears the text as `Input` reported it, before `keep`.
 */
function Field({ start = '', keep = (text) => text, ...field }: FieldProps) {
  const [value, setValue] = useState(start);
  const change = (text: string) => {
    setValue(keep(text, value));
    field.onChangeText?.(text);
  };
  return <Input accessibilityLabel="field" {...field} value={value} onChangeText={change} />;
}

/**
 * `userEvent.paste` replaces the whole text, so a row's `start` is what the field falls back on,
 * not what the paste is added to.
 */
async function paste(text: string) {
  await userEvent.paste(screen.getByLabelText('field'), text);
  return screen.getByLabelText('field').props.value;
}

// Cleaning comes before the limit: `￥12,345,678.90` fits into 10 as `12345678.9`. An amount that
// is still too long is refused, not cut, as a cut would make another amount: `13800.55` at a limit
// of 7 leaves `3800.55`. Other text is cut, but not within an emoji: 😀 takes 2 and doesn't fit
// behind `No1` at a limit of 4.
test.each<[FieldProps, string, string]>([
  [{ keyboardType: 'numeric', maxLength: 11 }, '\u202d138 0013 8000\u202c', '13800138000'],
  [{ inputMode: 'tel', maxLength: 12 }, ' 010-8888 8888 ', '010-88888888'],
  [{ keyboardType: 'decimal-pad', maxLength: 10 }, '￥12,345,678.90', '12345678.9'],
  [{ keyboardType: 'number-pad', maxLength: 7 }, '¥12,000.00', '12000'],
  [{ maxLength: 19, clean: (text) => text.replace(/ /g, '') }, '6222 0000 1111 2222 333', '6222000011112222333'],
  [{ maxLength: 4 }, 'No 1 shop', 'No 1'],
  [{ maxLength: 4, start: '一二三四五六' }, '一二三四五', '一二三四五'],
  [{ maxLength: 11, clean: checkInputNumber }, '＋86 １３９1234５６７８', '13912345678'],
  [{ maxLength: 4, clean: withoutBreaks }, 'No\n1😀', 'No1'],
  [{ maxLength: 6, clean: withoutBreaks, start: '👩‍👧' }, '👩‍👧👩‍👧', '👩‍👧'],
  [{ maxLength: 5, clean: withoutBreaks, start: '一二三四' }, '一二包包三四', '一二包三四'],
  [{ keyboardType: 'number-pad', maxLength: 4, start: '1234' }, '12934', '1234'],
  [{ keyboardType: 'decimal-pad', maxLength: 7, start: '12888888.5' }, '12888888.', '12888888.'],
  [{ keyboardType: 'number-pad', maxLength: 7, start: '12888888' }, '128888885', '12888888'],
  [{ inputMode: 'decimal', maxLength: 7, start: '128000' }, '¥136,800.00', '136800'],
  [{ inputMode: 'decimal', maxLength: 7, start: '1368000' }, '¥136,800.55', '136800'],
  [{ inputMode: 'decimal', maxLength: 8, start: '13680000' }, '¥136,800.00', '136800'],
  [{ inputMode: 'decimal', maxLength: 7, start: '128000' }, '¥12,345,678.00', '128000'],
  [{ inputMode: 'decimal', maxLength: 7, start: '3800.55' }, '13800.55', '3800.55'],
])('a field %j takes %p as %p', async (field, text, held) => {
  await render(<Field {...field} />);
  expect(await paste(text)).toBe(held);
});

const whole = { keyboardType: 'number-pad' } as const;
const cents = { keyboardType: 'decimal-pad' } as const;
/**
 * Leading zeros go before the commas are set, and a bare 0 becomes empty, so this owner can't hold
 * the 0 that begins `0.5万`.
 */
const grouped = (text: string) => formatPrice(text.replace(/\D/g, '').replace(/^0+/, '')).replace(/^0$/, '');
/**
 * Hands on the text alone; used directly as `keep`, `cleanYuan` would get the held value as a
 * second argument.
 */
const toCents = (text: string) => cleanYuan(text);
/**
 * Refuses the whole text when it breaks the rule. Deleting the 5 of 5000 gives `000`, which the
 * rule for whole numbers turns down, and yet a 6 typed next has to make 6000.
 */
const fitting = (rule: RegExp) => (text: string, held: string) => (rule.test(text) ? text : held);
/**
 * With 12.4 as the most, `12.5` is refused and the 3 that follows goes behind `12.`, which gives
 * 12.3. An empty text counts as 0 and is taken.
 */
const upTo = (most: number) => (text: string, held: string) => (Number(text) > most ? held : text);

describe.each(['android', 'ios'] as const)('on %s', (system) => {
  // `shown` is what stands there while the field is in use, `held` what is left after it. 万
  // multiplies by 10,000, also with a decimal that the owner would cut off: `12.685万` is 126850.
  // Digits behind it are read as people say them: `2万6` is 26000, but `2万600` is 20600.
  test.each<[name: string, field: FieldProps, keys: string, shown: string, held: string]>([
    ['cents in whole yuan', whole, '22000.50', '22000.', '22000'],
    ['a Chinese full stop', whole, '22000。5', '22000.', '22000'],
    ['a point typed twice', whole, '22000..5', '22000.', '22000'],
    ['a point that is taken back', whole, '2200.5{Backspace}0', '22000', '22000'],
    ['cents before 万', whole, '2.5万', '25000', '25000'],
    ['cents that the owner cuts off', { ...cents, keep: wholeNumber }, '22000.5', '22000.', '22000'],
    ['a third decimal before 万', { ...cents, keep: toCents }, '12.685万', '126850', '126850'],
    ['cents that the owner refuses', { ...cents, keep: upTo(12.4) }, '12.53', '12.3', '12.3'],
    ['an owner that writes commas', { ...whole, keep: grouped }, '22000.5', '22,000.', '22,000'],
    ['an owner that takes no 0', { ...whole, keep: grouped }, '0.5万', '5,000', '5,000'],
    ['a digit behind 万', cents, '2万6', '26000', '26000'],
    ['digits behind 万', { ...whole, keep: grouped }, '2万600', '20,600', '20,600'],
    ['more than belongs to 万', cents, '2.5万12345', '262345', '262345'],
    ['cents behind 万', cents, '2万.5', '20000.5', '20000.5'],
    ['a 0 that gives way', cents, '05', '5', '5'],
    ['an owner that takes no point first', { ...cents, keep: (text) => text.replace(/^\D/, '') }, '.5', '0.5', '0.5'],
  ])('%s: an amount is what was typed', async (_, field, keys, shown, held) => {
    playSystem(system);
    await render(<Field {...field} />);
    const input = screen.getByLabelText('field');
    // Without `skipBlur` the typing would end by leaving the field, and the point in `22000.`
    // would be gone before it is checked.
    await userEvent.type(input, keys, { skipBlur: true });
    expect(input.props.value).toBe(shown);
    await fireEvent(input, 'blur', {});
    expect(input.props.value).toBe(held);
  });

  // The caret counts from the front, commas included. Replacing the first digit of 10800 passes
  // through a text that begins with 0, whose zeros must survive for 20800 to come out. A refused
  // key mustn't move the caret: in a full `1234` the 9 behind the 2 is dropped, and Backspace then
  // takes the 2, leaving 134.
  test.each<[FieldProps, caret: number, keys: string, held: string]>([
    [{ ...cents, start: '5000', keep: toCents }, 1, '{Backspace}6', '6000'],
    [{ ...cents, start: '10800', keep: toCents }, 1, '{Backspace}2', '20800'],
    [{ ...cents, start: '100.05', keep: toCents }, 1, '{Backspace}2', '200.05'],
    [{ ...whole, start: '5,000', keep: grouped }, 1, '{Backspace}6', '6,000'],
    [{ ...whole, start: '10,800', keep: grouped }, 1, '{Backspace}2', '20,800'],
    [{ ...whole, start: '5000', keep: fitting(/^(0|[1-9]\d*)?$/) }, 1, '{Backspace}6', '6000'],
    [{ ...cents, start: '8.5', keep: fitting(/^(\d+(\.\d{0,2})?)?$/) }, 1, '{Backspace}9', '9.5'],
    [{ ...whole, start: '10,800', keep: grouped }, 3, '{Backspace}{Backspace}{Backspace}20', '20,800'],
    [{ ...cents, start: '10000', keep: upTo(30500) }, 1, '{Backspace}42', '20000'],
    [{ ...cents, start: '12.34', keep: toCents }, 3, '56', '12.56'],
    [{ ...whole, start: '22000' }, 2, '.5', '22'],
    [{ ...whole, start: '123,456', keep: grouped }, 4, '{Backspace}{Backspace}7', '127,456'],
    [{ ...whole, start: '1234', maxLength: 4 }, 2, '9{Backspace}', '134'],
    [{ ...whole, start: '1,234,567', maxLength: 7, keep: grouped }, 1, '8', '1,234,567'],
    [{ clean: withoutBlanks, start: 'SF13' }, 3, ' 2', 'SF123'],
  ])('the field %j with its caret behind %i characters takes %s as %s', async (field, caret, keys, held) => {
    playSystem(system);
    const ref = createRef<ComponentRef<typeof Input>>();
    await render(<Field {...field} ref={ref} />);
    // Start and end are the same, so nothing is selected and the first key doesn't replace any
    // text.
    ref.current?.setSelection(caret, caret);
    await userEvent.type(screen.getByLabelText('field'), keys);
    expect(screen.getByLabelText('field').props.value).toBe(held);
  });
});

// There is no `onChangeText` here, so the owner holds an empty text all through the typing. It
// passes by 300 and returns to that same empty text, and the `0.` that was shown over it before
// must not come back.
test('what the owner sets by itself while an amount is typed stands alone', async () => {
  const { rerender } = await render(<Input {...cents} accessibilityLabel="field" value="" />);
  const show = (value: string) => rerender(<Input {...cents} accessibilityLabel="field" value={value} />);
  const field = screen.getByLabelText('field');
  await userEvent.type(field, '0.5', { skipBlur: true });
  expect(field.props.value).toBe('0.');
  await show('300');
  await show('');
  expect(field.props.value).toBe('');
});

test.each(['12000', '12,000'])('cents that are typed into a whole amount of %s leave it as it is', async (start) => {
  const onKept = jest.fn();
  await render(<Field keyboardType="number-pad" start={start} onChangeText={onKept} />);
  const field = screen.getByLabelText('field');
  // Each key is added to what the field shows by then, so the 5 follows the point only if the
  // point stayed visible.
  for (const key of '.50') await fireEvent.changeText(field, field.props.value + key);
  // `Field` calls this for each text that `Input` reports, so no call means that the owner heard
  // nothing of the cents.
  expect(onKept).not.toHaveBeenCalled();
  await fireEvent(field, 'blur', {});
  expect(field.props.value).toBe(start);
});

// Here `12000.` comes from deleting the 5, not from typing a point into a whole amount. The owner
// has to lose the cents, or they would be back after the blur.
test('the cents that a whole amount starts with can be deleted', async () => {
  await render(<Field keyboardType="number-pad" start="12000.5" />);
  const field = screen.getByLabelText('field');
  await fireEvent.changeText(field, '12000.');
  await fireEvent(field, 'blur', {});
  expect(field.props.value).toBe('12000');
});

test('a digit that is deleted before it was drawn is gone', async () => {
  await render(<Field {...whole} start="2500" />);
  const field = screen.getByLabelText('field');
  // Both changes fall into one `act`, so nothing is drawn between them. The second has to be
  // compared with `25000`, the text before it, and not with the drawn `2500`, from which it
  // doesn't differ.
  await act(async () => {
    for (const text of ['25000', '2500']) field.props.onChange({ nativeEvent: { text } });
  });
  expect(field.props.value).toBe('2500');
});

test('a window that begins with a field has the keyboard, each time it opens', async () => {
  const draw = (visible: boolean) => (
    <Window visible={visible}>
      <Input autoFocus placeholder="评论" />
    </Window>
  );
  const { rerender } = await render(draw(true));
  await waitFor(() => expect(keyboardField()).toBe('评论'));
  await rerender(draw(false));
  // The closed window must have given up the keyboard, or the last check could pass on the focus
  // of the first opening.
  expect(keyboardField()).toBeUndefined();
  await rerender(draw(true));
  // The focus may come a moment after the window does, hence `waitFor`.
  await waitFor(() => expect(keyboardField()).toBe('评论'));
});
