import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { checkInputNumber, withoutBlanks, withoutBreaks } from '@/core/format/input';
import { playSystem } from '@/host/platform';
import { Input } from './Input';

function Field({ start = '', ...field }: ComponentProps<typeof Input> & { start?: string }) {
  const [value, setValue] = useState(start);
  const change = (text: string) => {
    setValue(text);
    field.onChangeText?.(text);
  };
  return <Input accessibilityLabel="field" {...field} value={value} onChangeText={change} />;
}

// Like a phone, which cuts to its own limit before the app hears of the text.
async function paste(text: string) {
  const field = screen.getByLabelText('field');
  await userEvent.paste(field, text.slice(0, field.props.maxLength));
  return screen.getByLabelText('field').props.value;
}

test.each<[ComponentProps<typeof Field>, string, string]>([
  [{ keyboardType: 'numeric', maxLength: 11 }, '\u202d138 0013 8000\u202c', '13800138000'],
  [{ inputMode: 'tel', maxLength: 12 }, ' 010-8888 8888 ', '010-88888888'],
  [{ keyboardType: 'decimal-pad', maxLength: 10 }, '￥12,345,678.90', '12345678.9'],
  [{ keyboardType: 'number-pad', maxLength: 7 }, '¥12,000.00', '12000'],
  [{ maxLength: 19, clean: (text) => text.replace(/ /g, '') }, '6222 0000 1111 2222 333', '6222000011112222333'],
  [{ maxLength: 4 }, 'No 1 shop', 'No 1'],
  [{ maxLength: 11, clean: checkInputNumber }, '＋86 １３９1234５６７８', '13912345678'],
  [{ maxLength: 4, clean: withoutBreaks }, 'No\n1😀', 'No1'],
  [{ maxLength: 6, clean: withoutBreaks, start: '👩‍👧' }, '👩‍👧👩‍👧', '👩‍👧'],
  [{ maxLength: 5, clean: withoutBreaks, start: '一二三四' }, '一二包包三四', '一二包三四'],
  [{ keyboardType: 'number-pad', maxLength: 4, start: '1234' }, '12934', '1234'],
  [{ keyboardType: 'decimal-pad', maxLength: 7, start: '12888888.5' }, '12888888.', '12888888.'],
  [{ keyboardType: 'number-pad', maxLength: 7, start: '12888888' }, '128888885', '12888888'],
])('a field %j takes %p as %p', async (field, text, held) => {
  await render(<Field {...field} />);
  expect(await paste(text)).toBe(held);
});

test.each(['12000', '12,000'])('cents that are typed into a whole amount of %s leave it as it is', async (start) => {
  const onKept = jest.fn();
  await render(<Field keyboardType="number-pad" start={start} onChangeText={onKept} />);
  const field = screen.getByLabelText('field');
  for (const key of '.50') await fireEvent.changeText(field, field.props.value + key);
  expect(onKept).not.toHaveBeenCalled();
  await fireEvent(field, 'blur', {});
  expect(field.props.value).toBe(start);
});

test('the cents that a whole amount starts with can be deleted', async () => {
  await render(<Field keyboardType="number-pad" start="12000.5" />);
  const field = screen.getByLabelText('field');
  await fireEvent.changeText(field, '12000.');
  await fireEvent(field, 'blur', {});
  expect(field.props.value).toBe('12000');
});

test('an iPhone shows what is typed until the field is left, as a word may be under way; the form has it clean', async () => {
  playSystem('ios');
  const onKept = jest.fn();
  await render(<Field clean={withoutBlanks} onChangeText={onKept} />);
  const field = screen.getByLabelText('field');
  await fireEvent.changeText(field, 'SF zh\u2006u');
  expect(field.props.value).toBe('SF zh\u2006u');
  expect(onKept).toHaveBeenLastCalledWith('SFzhu');
  await fireEvent.changeText(field, 'SF 猪');
  await fireEvent(field, 'blur', {});
  expect(field.props.value).toBe('SF猪');
});
