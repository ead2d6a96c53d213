import { PixelRatio } from 'react-native';
import { scaleSizeW } from '@/core/screen';

/** The colours of the look, by their role. */
export const colors = {
  /** Titles and values. */
  text: '#111A34',
  /** Running text and labels. */
  body: '#41485D',
  /** Captions, hints and placeholders. */
  caption: '#686E80',
  /** Arrows, outlines, what is switched off; no text that is to be read. */
  hint: '#C5CAD5',
  /** Texts and icons on a colour or a picture. */
  inverse: '#FFFFFF',
  line: '#E2E4EA',
  page: '#F7F8FA',
  card: '#FFFFFF',
  /** A field or a chip on a card. */
  field: '#F6F7F9',
  /** Behind a dialog or a sheet. */
  mask: 'rgba(0,0,0,0.3)',
  price: '#FF4A50',
  accent: '#028BFE',
  accentSoft: '#E6F4FF',
  danger: '#FF4A50',
  dangerSoft: '#FFF2F2',
  success: '#0B7F47',
  successSoft: '#E8F9F0',
  warning: '#BD4B00',
  warningSoft: '#FFF0E8',
  /** Stars and the grounds of icons; too pale for a text. */
  orange: '#FF8547',
  green: '#16BF6D',
} as const;

/** For a screen's own styles: `name: { ...textStyles.value, flex: 1 }`. */
export const textStyles = {
  title: { color: colors.text, fontSize: scaleSizeW(32), fontWeight: 'bold' },
  value: { color: colors.text, fontSize: scaleSizeW(28) },
  label: { color: colors.body, fontSize: scaleSizeW(28) },
  caption: { color: colors.caption, fontSize: scaleSizeW(24) },
  /** Over the style of an amount in large or bold digits, while none is typed. */
  hint: { fontSize: scaleSizeW(28), fontWeight: 'normal' },
} as const;

const largest = 1.3;

/** For the texts of goods cards, which grow with the phone's text only as far as half a screen holds them. */
export const cardText = { maxFontSizeMultiplier: largest } as const;

/** The room of such texts, so that cards beside each other stay equally high. */
export const cardTextHeight = (units: number) => scaleSizeW(units) * Math.min(PixelRatio.getFontScale(), largest);
