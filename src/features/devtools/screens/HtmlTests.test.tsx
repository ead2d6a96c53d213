import { renderScreen } from '@test/render';
import { screen, userEvent } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigation/navigationRef';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

test('only web addresses open from a text', async () => {
  await renderScreen('HtmlTests');
  expect(await screen.findAllByRole('link')).toHaveLength(1);
  await userEvent.press(screen.getByRole('link', { name: '商学院课程' }));
  const route = JSON.stringify(navigationRef.value?.getCurrentRoute());
  expect(route).toContain('WebView');
  expect(route).toContain('https://www.velquor.example/school');
});
