import { screen } from '@testing-library/react-native';

/** The addresses of all pictures that are drawn. */
export const drawnPictures = (): string[] =>
  screen.container
    .queryAll(({ props }) => typeof props.source === 'object')
    .map(({ props }) => String([props.source].flat()[0]?.uri));
