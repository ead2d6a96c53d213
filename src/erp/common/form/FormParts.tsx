import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { whileTyping } from '@/ui/form/whileTyping';
import { GridScroll } from '@/ui/picker/DraggableGrid';
import { card } from '@/ui/styles';
import { scrolledCards } from '../order/DetailFrame';
import { ImageUploadView3 } from '../pictures/ImageUploadView';
import { useKeyboardShown } from '../useKeyboardShown';
import { InputArea } from './InputArea';
import { InputRow } from './InputRow';

export const FormScroll = (props: ComponentProps<typeof GridScroll>) => (
  <GridScroll {...whileTyping} contentContainerStyle={scrolledCards} {...props} />
);

/** A card of the workbench's form rows, which bring their own margins. */
export const RowCard = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>;

/** The bar of a form, which makes room for the keyboard. */
export const FormBar = ({ children }: { children: ReactNode }) =>
  useKeyboardShown() ? null : <BottomBar>{children}</BottomBar>;

interface AreaRowProps extends Omit<ComponentProps<typeof InputArea>, 'remark' | 'viewStyle' | 'inputStyle'> {
  label: string;
}

/** A label over a field of several lines. */
export const AreaRow = ({ label, maxLength = 200, ...field }: AreaRowProps) => (
  <>
    <InputRow label={label} style={styles.label} />
    <InputArea {...field} maxLength={maxLength} viewStyle={styles.area} inputStyle={styles.input} />
  </>
);

interface PicturesRowProps {
  label: string;
  required?: boolean;
  /** At the start. */
  urls: string[];
  max: number;
  onChange: (urls: string[]) => void;
  /** While it is true the form must not be sent. */
  onUploading: (isUploading: boolean) => void;
}

/** A label over pictures that are uploaded as they are chosen. */
export const PicturesRow = ({ label, required, urls, max, onChange, onUploading }: PicturesRowProps) => (
  <>
    <InputRow label={label} required={required} style={styles.label} />
    <ImageUploadView3
      imageList={urls}
      max={max}
      containerStyle={styles.strip}
      onResult={onChange}
      showLoad={onUploading}
    />
  </>
);

const styles = StyleSheet.create({
  card: { ...card, overflow: 'hidden', padding: 0 },
  label: { height: scaleSizeW(88) },
  area: { marginHorizontal: scaleSizeW(28), marginBottom: scaleSizeW(16) },
  input: { minHeight: scaleSizeW(100) },
  strip: { marginTop: 0, marginBottom: scaleSizeW(28) },
});
