/*
 * Gets one photo, has it uploaded and passes its address to the search. The picture hook runs the
 * choice of source and the upload, and this button only starts it and shows whether a photo search
 * is active.
 */
import { StyleSheet, Text } from 'react-native';
import { uploadImg } from '@/core/media/picker';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';

/** The search bar's button that takes or picks a photo; `onSearch` gets the address to search with. */
export function PhotoSearch({ isActive, onSearch }: { isActive: boolean; onSearch: (url: string) => void }) {
  // A new photo replaces the last one, so the first address is the one to use. `holdSpinner()`
  // runs as soon as a photo is picked, and the function it returns runs when `onPicked` settles,
  // even if that fails. The suffix asks the storage service for the picture in its 'img-search'
  // style.
  const photo = usePictures({
    keep: 'replace',
    ossPath: 'vqk-icon/erp-img-search/',
    pick: (source, onPicked) => uploadImg(source, false, 1, (picked) => onPicked(picked).finally(holdSpinner())),
    onChange: ([url]) => onSearch(`${url}?x-oss-process=style/img-search`),
  });
  // The overlay must be drawn along with the button, because it belongs to the picture hook that
  // `photo.add` starts.
  return (
    <>
      <Touch aria-selected={isActive} style={styles.button} onPress={photo.add}>
        <Text style={[styles.text, isActive && styles.active]}>图搜</Text>
      </Touch>
      {photo.overlay}
    </>
  );
}

const styles = StyleSheet.create({
  button: { width: scaleSizeW(96), alignItems: 'flex-end', justifyContent: 'center', paddingRight: scaleSizeW(16) },
  text: { color: '#333333', fontSize: scaleSizeW(28) },
  active: { color: colors.text, fontWeight: 'bold' },
});
