/*
 * Checks that `Input` lets a word under way stand, even beyond `maxLength` or with blanks that
 * `clean` removes, and applies both once the word is done. Each text is sent as a native `change`
 * event, and the `value` that the field then shows is compared.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { withoutBlanks } from '@/core/format/input';
import { Input } from './Input';

/**
 * `value` and `onChangeText` follow the spread, so a row's props can't displace the state.
 */
function Field({ start = '', ...field }: ComponentProps<typeof Input> & { start?: string }) {
  const [value, setValue] = useState(start);
  return <Input accessibilityLabel="field" {...field} value={value} onChangeText={setValue} />;
}

/**
 * Ten characters come before the number, so a limit of 12 cuts 1266 down to 12.
 */
const address = '上海市静安区南京西路1266号2座1203室';

test.each<[ComponentProps<typeof Field>, [text: string, shown: string][]]>([
  [{ maxLength: 12 }, [[address, '上海市静安区南京西路12']]],
  [{ maxLength: 12, multiline: true }, [[address.slice(0, -1), '上海市静安区南京西路12']]],
  // A word may be under way by pinyin, of which a part is chosen, by strokes, or on nine keys.
  [
    { maxLength: 4, start: '恒隆广' },
    [
      ['恒隆广ch\u2006d', '恒隆广ch\u2006d'],
      ['恒隆广场d', '恒隆广场d'],
      ['恒隆广场地', '恒隆广场'],
    ],
  ],
  [
    { maxLength: 4, start: '恒隆广' },
    [
      ['恒隆广一丨一', '恒隆广一丨一'],
      ['恒隆广➋➍', '恒隆广➋➍'],
      ['恒隆广场', '恒隆广场'],
    ],
  ],
  [
    { clean: withoutBlanks },
    [
      ['SF zh\u2006u', 'SF zh\u2006u'],
      ['SF 猪', 'SF猪'],
    ],
  ],
])('the field %j leaves the keyboard its word, and holds what it shows', async (props, texts) => {
  await render(<Field {...props} />);
  // One field takes a row's texts in turn, each on top of what the last one left.
  const field = screen.getByLabelText('field');
  for (const [text, shown] of texts) {
    await fireEvent(field, 'change', { nativeEvent: { text } });
    expect(field.props.value).toBe(shown);
  }
});
