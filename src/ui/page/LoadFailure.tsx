import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useClearOfToasts } from '../dialog/toastRoom';
import { EmptyPicture } from '../list/EmptyUi';
import { MainButton } from '../MainButton';
import { colors } from '../theme';

interface LoadFailureProps {
  text?: string;
  /** For a section or a sheet. */
  isSmall?: boolean;
  /** The server has refused, so the network isn't blamed. */
  isRefused?: boolean;
  /** In a list it stands higher, clear of a toast; under the list's own head, higher still, to stay in sight. */
  place?: 'list' | 'underHead';
  onRetry: () => void;
}

/** Stands in the place of a page or a list that could not be loaded. */
export function LoadFailure({
  text = '页面加载失败，请检查网络后重试',
  isSmall = false,
  isRefused = false,
  place,
  onRetry,
}: LoadFailureProps) {
  useClearOfToasts(text);
  return (
    <View style={isSmall ? styles.section : [styles.page, place && styles[place]]}>
      {!isSmall && (
        <View style={styles.picture}>
          <EmptyPicture picture={isRefused ? 'circle-exclamation-point' : 'wifi-off'} />
        </View>
      )}
      <Text style={styles.text}>{text}</Text>
      <MainButton
        title="重新加载"
        kind="outlined"
        isSmall={isSmall}
        style={!isSmall && styles.button}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Its picture and text stand where those of an empty list do.
  page: { flex: 1, alignItems: 'center', paddingTop: scaleSizeW(310) },
  list: { paddingTop: scaleSizeW(170) },
  underHead: { paddingTop: scaleSizeW(40), paddingBottom: scaleSizeW(48) },
  section: { minHeight: scaleSizeW(240), alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(24) },
  picture: { width: scaleSizeW(374), height: scaleSizeW(342), marginBottom: -scaleSizeW(32) },
  text: {
    marginHorizontal: scaleSizeW(48),
    textAlign: 'center',
    color: colors.caption,
    fontSize: scaleSizeW(28),
  },
  button: { width: scaleSizeW(300), marginTop: scaleSizeW(48) },
});
