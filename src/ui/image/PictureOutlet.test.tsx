import { act, render, screen, userEvent } from '@testing-library/react-native';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { PictureOutlet } from './PictureOutlet';

test('pictures open at the one that was tapped, and a tap closes them', async () => {
  await render(<PictureOutlet />);
  await act(async () => SkipHelper.toSelectImage([{ url: 'https://cdn/a.jpg' }, { url: 'https://cdn/b.jpg' }], 1));
  expect((await screen.findByLabelText('第2张，共2张')).props.source).toMatchObject([{ uri: 'https://cdn/b.jpg' }]);
  await userEvent.press(screen.getByText('2/2'));
  expect(screen.queryByText('2/2')).toBeNull();
});
