import { StyleSheet } from 'react-native';

// In a browser a style is turned into CSS rules, which takes its time, and a file's first drawing needs few of its
// styles. Here each is turned when it is first read.

const { create } = StyleSheet;

function createLate(given: Record<string, object>) {
  const styles = {};
  for (const [name, value] of Object.entries(given)) {
    const get = () => {
      create({ [name]: value });
      Object.defineProperty(styles, name, { value });
      return value;
    };
    Object.defineProperty(styles, name, { get, enumerable: true, configurable: true });
  }
  return styles;
}

Object.assign(StyleSheet, { create: createLate });
