import { type ComponentClass, createContext } from 'react';
import { type ModalProps, Platform } from 'react-native';

const preset: { default: ComponentClass<ModalProps> } = jest.requireActual(
  '@react-native/jest-preset/jest/mocks/Modal',
);

/** The window around a view. */
export const Around = createContext({ isInFront: true });

/** A phone's window: it says that it has come up, which the preset's never does. On Android it gets in front after that. */
export default class Modal extends preset.default {
  isInFront = Platform.OS !== 'android';

  componentDidMount() {
    this.props.onShow?.({} as never);
    setTimeout(() => {
      this.isInFront = true;
    }, 100);
  }

  render() {
    return <Around value={this}>{super.render()}</Around>;
  }
}
