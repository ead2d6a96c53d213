import type { SampleAccount } from '@platform/login';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { RouteName } from '@/core/navigation/routes';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { renderApp, startAs } from './render';
import { areaFolders, paramsOf, type Samples, samplesIn } from './samples';

// For tables that walk through many screens: the tests of a file that imports this run on a clock of their own.

export type Name = string | RegExp;
/** A screen, with the account and the parameters of its first sample or of the one that is named. */
export type Place = RouteName | `${RouteName}:${string}`;
/** A tap, or a field by its label or placeholder with what it is to hold. */
export type Step = Name | [field: Name, text: string];

beforeEach(() => void jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] }));

afterEach(() => {
  jest.restoreAllMocks();
  jest.clearAllTimers();
  jest.useRealTimers();
});

const samples: Samples = Object.assign({}, ...areaFolders().map(samplesIn));

export const all = (name: Name) => [...screen.queryAllByLabelText(name), ...screen.queryAllByText(name)];

/** Effects run when a step ends, so each step lets one more request follow from the last answer. */
export async function settle() {
  for (const ms of [0, 0, 0, 100, 400]) await act(() => jest.advanceTimersByTimeAsync(ms));
}

/** `as`: in the place of the sample's own account. */
export async function open(place: Place, as?: SampleAccount) {
  const [name = '', state] = place.split(':');
  const sample = state ? samples[name]?.[state] : (Object.values(samples[name] ?? {})[0] ?? {});
  if (!sample) throw new Error(`There is no sample ${place}.`);
  const params = await paramsOf(sample);
  await startAs(as ?? sample.as ?? 'owner');
  await renderApp(name, params);
  await settle();
}

type View = ReturnType<typeof screen.getByText>;

const isOff = (view: View | null): boolean =>
  view !== null && (Boolean(view.props.accessibilityState?.disabled) || isOff(view.parent));

/** A busy phone reports a text and the next tap in one go, before it has drawn the text. */
export async function take(steps: Step[]) {
  let type: (() => void) | undefined;
  const draw = async (tap?: () => Promise<void>) => {
    await act(async () => {
      type?.();
      await tap?.();
    });
    type = undefined;
    await settle();
  };
  for (const step of steps) {
    resetTapClock();
    await act(async () => ToastBox.hide());
    if (Array.isArray(step)) {
      const [name, text] = step;
      if (type) await draw();
      const field =
        screen.queryAllByPlaceholderText(name)[0] ?? screen.queryAllByLabelText(name)[0] ?? screen.getByLabelText(name);
      type = () => {
        field.props.onChangeText(text);
        field.props.onBlur({});
      };
    } else {
      const shown = all(step).at(-1);
      // What comes with the text, or is grey until then, is tapped after that.
      if (type && (!shown || isOff(shown))) await draw();
      const target = all(step).at(-1) ?? screen.getByText(step);
      await draw(() => fireEvent.press(target, { nativeEvent: {}, stopPropagation: () => undefined }));
    }
  }
  if (type) await draw();
}
