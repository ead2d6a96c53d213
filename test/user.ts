import { act, screen, userEvent, waitFor } from '@testing-library/react-native';

/** Taps what a user would take for it: of all things with this text or label, the one that came last. */
export async function press(name: string | RegExp) {
  const find = () =>
    [...screen.queryAllByLabelText(name), ...screen.queryAllByText(name)].at(-1) ?? screen.getByText(name);
  // On a busy computer, drawing a long form after an upload takes more than the usual second.
  const found = await waitFor(find, { timeout: 5000 });
  await userEvent.press(found);
}

/**
 * Fills a field, found by its placeholder, behind what it holds. A busy phone reports the last key and the end of the
 * typing, or with `submitEditing` the keyboard's search or send key, in one go, before it has drawn the letter.
 */
export async function type(placeholder: string | RegExp, text: string, { submitEditing = false } = {}) {
  const field = await screen.findByPlaceholderText(placeholder);
  await userEvent.type(field, text.slice(0, -1), { skipBlur: true });
  const { value = '', onChange, onSubmitEditing, onBlur } = field.props;
  await act(async () => {
    onChange({ nativeEvent: { text: value + text.slice(-1) } });
    if (submitEditing) onSubmitEditing({ nativeEvent: {} });
    onBlur({ nativeEvent: {} });
  });
}

/** Lets whatever is under way go on, with real timers or fake ones. */
export const pause = () =>
  act(async () => {
    if ('clock' in setTimeout) await jest.advanceTimersByTimeAsync(50);
    else await new Promise((resolve) => setTimeout(resolve, 50));
  });
