import { act, screen, userEvent, waitFor } from '@testing-library/react-native';

/** Taps what a user would take for it: of all things with this text or label, the one that came last. */
export async function press(name: string | RegExp) {
  const find = () =>
    [...screen.queryAllByLabelText(name), ...screen.queryAllByText(name)].at(-1) ?? screen.getByText(name);
  // On a busy computer, drawing a long form after an upload takes more than the usual second.
  const found = await waitFor(find, { timeout: 5000 });
  await userEvent.press(found);
}

/** Fills a field, found by its placeholder, behind what it holds. */
export const type = async (placeholder: string | RegExp, text: string) =>
  userEvent.type(await screen.findByPlaceholderText(placeholder), text);

/** Types and taps the keyboard's search or send key, which a busy phone reports in one go. */
export async function typeAndSubmit(placeholder: string, text: string) {
  const { onChangeText, onSubmitEditing } = (await screen.findByPlaceholderText(placeholder)).props;
  await act(async () => {
    onChangeText(text);
    onSubmitEditing();
  });
}

/** Lets whatever is under way go on, with real timers or fake ones. */
export const pause = () =>
  act(async () => {
    if ('clock' in setTimeout) await jest.advanceTimersByTimeAsync(50);
    else await new Promise((resolve) => setTimeout(resolve, 50));
  });
