/*
 * Checks that the ink colours of the theme stand out enough from the grounds listed beside them,
 * by a contrast ratio of at least 4.5.
 */
import { colors } from './theme';

/** How bright a colour is to the eye, from 0 to 1. */
function brightness(colour: string) {
  // Reads the pairs after "#", so a colour must be written as #RRGGBB.
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const part = Number.parseInt(colour.slice(at, at + 2), 16) / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

const { caption, warning, success, body, card, page, field, warningSoft, successSoft } = colors;

test.each([
  ['captions and hints', caption, [card, page, field, warningSoft, successSoft]],
  ['notices', warning, [card, page, field, warningSoft]],
  ['good news', success, [card, page, field, successSoft]],
  ['running text', body, [card, page, field]],
])('%s can be read on each ground', (_, ink, grounds) => {
  for (const ground of grounds) {
    // The ground must be the lighter of the two, as a darker one gives a ratio below 1.
    expect((brightness(ground) + 0.05) / (brightness(ink) + 0.05)).toBeGreaterThanOrEqual(4.5);
  }
});
