import { type ComponentClass, type ContextType, cloneElement, type ReactElement } from 'react';
import { Platform, type TextInputChangeEvent, type TextInputProps } from 'react-native';
import { Around } from './window';

const preset: { default: ComponentClass<TextInputProps> } = jest.requireActual(
  '@react-native/jest-preset/jest/mocks/TextInput',
);

let typedIn: TextInput | undefined;

/** The placeholder of the field that the keyboard is there for. */
export const keyboardField = () => typedIn?.props.placeholder;

/** A phone's field: keys go in at its caret, which the app may move. The preset's takes them all at its end. */
export default class TextInput extends preset.default {
  static contextType = Around;
  /** How many characters stand behind the caret: a phone keeps that when the app changes the text. */
  behind = 0;
  heard?: string;
  hasFocus = false;

  componentDidMount() {
    if (this.props.autoFocus) this.focus();
  }

  componentWillUnmount() {
    if (typedIn === this) typedIn = undefined;
  }

  /** In a window that isn't in front yet no keyboard comes, and to ask again changes nothing. */
  focus() {
    const { isInFront } = this.context as ContextType<typeof Around>;
    if (!this.hasFocus && isInFront) typedIn = this;
    this.hasFocus = true;
  }

  setSelection(start: number) {
    this.behind = (this.props.value ?? '').length - start;
  }

  /** The test only knows a key that is added at the end, or a deletion there. */
  typed(text: string) {
    const { value = '' } = this.props;
    const caret = Math.max(0, value.length - this.behind);
    const start = text.startsWith(value)
      ? value.slice(0, caret) + text.slice(value.length)
      : value.slice(0, Math.max(0, caret - value.length + text.length));
    if (text.startsWith(value) || value.startsWith(text))
      return { text: start + value.slice(caret), end: start.length };
    this.behind = 0;
    return { text, end: text.length };
  }

  render() {
    const { value, maxLength, onChange, onChangeText, onBlur } = this.props;
    // It also holds for what the app puts there.
    const limit = Platform.OS === 'android' ? maxLength : undefined;
    return cloneElement(super.render() as ReactElement<TextInputProps>, {
      value: value?.slice(0, limit),
      onChange: (event) => {
        this.heard = event.nativeEvent.text;
        const { text, end } = this.typed(this.heard.slice(0, limit));
        const nativeEvent = { ...event.nativeEvent, text, selection: { start: end, end } };
        onChange?.({ ...event, target: this, nativeEvent } as unknown as TextInputChangeEvent);
        onChangeText?.(text);
      },
      // A test tells of each change twice.
      onChangeText: (text) => {
        if (text !== this.heard) onChangeText?.(text);
        this.heard = undefined;
      },
      onBlur: (event) => {
        this.behind = 0;
        this.heard = undefined;
        this.hasFocus = false;
        onBlur?.(event);
      },
    });
  }
}
