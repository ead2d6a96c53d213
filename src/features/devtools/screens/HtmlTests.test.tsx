/*
 * Checks that of the sample note's two anchors only the https one is offered as a link, and that
 * pressing it passes its address to `Linking`. The spy answers in place of the real `openURL`, so
 * nothing opens.
 */
import { renderScreen } from '@test/render';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';

test('only web addresses open from a text', async () => {
  await renderScreen('HtmlTests');
  expect(await screen.findAllByRole('link')).toHaveLength(1);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await userEvent.press(screen.getByRole('link', { name: '商学院课程' }));
  await waitFor(() => expect(openURL).toHaveBeenCalledWith('https://www.velquor.example/school'));
});
