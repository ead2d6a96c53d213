import { screen } from '@testing-library/react-native';

/** The addresses of all pictures that are drawn. */
export const drawnPictures = (): string[] =>
  screen.container
    .queryAll(({ props }) => Array.isArray(props.source))
    .map(({ props }) => String(props.source[0]?.uri));
