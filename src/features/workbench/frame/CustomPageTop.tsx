/*
 * Draws the blue ground, the way back with picture and title, and for a boss administrator a
 * button that changes the perspective. The perspective lives in the store, not here: the button
 * shows it, SwitchRoleModal offers the choice, and the confirmed value is dispatched. useFigures
 * reads the same state, so figures loaded through it are asked for again after a change.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useBossAdmin } from '@/core/account/permission';
import { scaleSizeW } from '@/core/screen';
import { workbenchBlue } from '@/erp/common/header/AnimatedImageBackground';
import { dispatch, useStore } from '@/store/store';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { perspectives } from '../codes';
import { SwitchRoleModal } from './SwitchRoleModal';

interface CustomPageTopProps {
  title?: string;
  /** A picture before the title. */
  avatar?: string;
  /**
   * Runs on a tap anywhere on the arrow, picture or title, which form one touch area.
   */
  goBack: () => void;
}

/** The header of the workbench's figures; its blue also lies behind the top of the page. */
export function CustomPageTop({ title, avatar, goBack }: CustomPageTopProps) {
  // Moves the header row below the system's status area. The ground doesn't get this margin, so
  // its blue reaches the top of the screen area it is placed in.
  const { top } = useInsets();
  // Any value other than shop is labelled 个人视角.
  const perspective = useStore((state) => state.perspective);
  // Others see the header without the button, so they can't open the choice from here.
  const isBossAdmin = useBossAdmin();
  // Whether the choice is open; it concerns this header alone, so it stays out of the store.
  const [isChoosing, setChoosing] = useState(false);

  return (
    <>
      <LinearGradient colors={workbenchBlue} locations={[0, 0.4, 1]} style={styles.ground} />
      <View style={[styles.row, styles.header, { marginTop: top }]}>
        <Touch label="返回" style={[styles.row, styles.left]} onPress={goBack}>
          <Icon name="chevron-left" size={48} color={colors.inverse} />
          {avatar ? <ImagePre url={avatar} style={styles.avatar} /> : null}
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </Touch>
        {isBossAdmin && (
          <Touch hitSlop={scaleSizeW(14)} style={[styles.row, styles.button]} onPress={() => setChoosing(true)}>
            <Text style={styles.buttonText}>{perspective === perspectives.shop ? '店铺视角' : '个人视角'}</Text>
            <Icon name="chevron-down" size={26} color={colors.inverse} />
          </Touch>
        )}
      </View>
      <SwitchRoleModal
        show={isChoosing}
        defaultValue={perspective}
        handleCancel={() => setChoosing(false)}
        handleConfirm={(chosen) => {
          // The modal is shown for as long as isChoosing is true, so confirming has to reset it
          // here, just as cancelling does.
          setChoosing(false);
          // Changes the perspective for all readers of the store, not just for this page.
          dispatch({ type: 'CHANGE_PERSPECTIVE', perspective: chosen });
        }}
      />
    </>
  );
}

/**
 * The component returns a fragment, so `ground` is placed against the caller's own container. It
 * takes no room in the layout and is rendered first, which leaves the header and what follows on
 * top of it. flexShrink on `left` and `title` lets a long title be cut off instead of pushing the
 * button out of the row. The avatar's radius is half its side, which makes it a circle.
 */
const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, right: 0, left: 0, height: scaleSizeW(904) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  header: { justifyContent: 'space-between', paddingLeft: scaleSizeW(16), paddingRight: scaleSizeW(24) },
  left: { flexShrink: 1, height: scaleSizeW(96) },
  avatar: { width: scaleSizeW(52), height: scaleSizeW(52), marginRight: scaleSizeW(6), borderRadius: scaleSizeW(26) },
  title: { ...textStyles.title, flexShrink: 1, color: colors.inverse },
  button: {
    height: scaleSizeW(52),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(26),
    backgroundColor: 'rgba(255,255,255,0.22)',
  },
  buttonText: { ...textStyles.caption, color: colors.inverse },
});
