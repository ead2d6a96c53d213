/*
 * Draws a small list with a hot block and one nameless row, then checks the order of the rows, the
 * offsets that letters lead to and the letter marked while scrolling.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList, Text } from 'react-native';
import { LetterIndexList } from './LetterIndexList';

/**
 * The empty name has no first letter, so it falls into the group '' that sorts before A.
 */
const brands = ['Selenque', 'Amarisse', 'Halvern', '', 'Avon', 'Tessaro'].map((name, id) => ({ id, name }));

test('letters lead to their groups, and the one at the top is marked while the list scrolls', async () => {
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  const choose = jest.fn();
  await render(
    <LetterIndexList
      rows={brands}
      letterOf={({ name }) => name[0]}
      renderRow={({ name }) => <Text>{name}</Text>}
      drawn={({ name }) => Boolean(name)}
      onPress={choose}
      headerHeight={20}
      rowHeight={50}
      hot={<Text>热门品牌</Text>}
      hotHeight={100}
      highlight
    />,
  );
  const texts = screen.getAllByText(/^[A-Z][a-z]/).map(({ props }) => props.children);
  expect(texts).toEqual(['Amarisse', 'Avon', 'Halvern', 'Selenque', 'Tessaro']);
  await fireEvent.press(screen.getByText('Avon'));
  expect(choose).toHaveBeenCalledWith({ id: 4, name: 'Avon' });

  // The hot block, the header of the nameless row, then A with two rows.
  await fireEvent.press(screen.getByRole('button', { name: '到 H' }));
  // The last call is what counts, as the list also scrolls to 0 when it is mounted. A's 120 is its
  // header of 20 and two rows of 50.
  expect(scroll).toHaveBeenLastCalledWith({ offset: 100 + 20 + 120, animated: true });

  const letter = (name: string) => screen.getByRole('button', { name: `到 ${name}` });
  expect(letter('A')).not.toBeSelected();
  const list = screen.getByText('热门品牌');
  await fireEvent.scroll(list, { nativeEvent: { contentOffset: { y: 130 } } });
  expect(letter('A')).toBeSelected();
  // A ends at 240, but the small lead in `follow` already reaches past it.
  await fireEvent.scroll(list, { nativeEvent: { contentOffset: { y: 239 } } });
  expect(letter('H')).toBeSelected();
});
