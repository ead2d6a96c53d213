import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeH, scaleSizeW } from '@/core/screen';
import { ColorPalette } from '../colors';
import { Icon, isIcon } from '../Icon';
import { Picture, type PictureName } from '../image/Picture';
import { CommonStyles } from '../styles';
import { colors } from '../theme';

/** An icon on a soft ground, or the picture of an address as it is. */
export function EmptyPicture({ picture }: { picture: PictureName }) {
  if (!isIcon(picture)) return <Picture name={picture} style={styles.picture} />;
  return (
    <View style={[styles.picture, styles.drawn]}>
      <View style={styles.ground}>
        <View style={styles.card}>
          <Icon name={picture} size={104} color="#A9B4C6" strokeWidth={1.4} />
        </View>
      </View>
    </View>
  );
}

/** Where a list or a section has nothing to show. */
export const EmptyUi = () => EmptyUrlUi('package-open');

/** The same with another picture: an icon's name or an address. */
export const EmptyUrlUi = (picture: PictureName = 'package-open') =>
  isIcon(picture) ? (
    <EmptyUi3 url={picture} msg="暂无数据" />
  ) : (
    <View style={CommonStyles.noData}>
      <Picture name={picture} style={CommonStyles.noData_img} />
    </View>
  );

/** With a text over the lower edge of the picture; `top` is the space above, in design units. */
export const EmptyUi2 = (picture: PictureName, text: string, top?: number) => (
  <View style={CommonStyles.noData}>
    <View style={[styles.box, { height: scaleSizeH(410), marginTop: scaleSizeW(top || 310) }]}>
      <View style={{ width: scaleSizeW(334), height: scaleSizeH(400) }}>
        <EmptyPicture picture={picture} />
      </View>
      <Text style={[styles.text, styles.over]}>{text}</Text>
    </View>
  </View>
);

/** With a text below the picture. */
export const EmptyUi3 = ({
  url = 'package-open',
  msg = '没有数据',
  top,
}: {
  url?: PictureName;
  msg?: string;
  top?: number;
}) => (
  <View style={CommonStyles.noData}>
    <View style={[styles.box, styles.tall, { marginTop: scaleSizeW(top || 310) }]}>
      <View style={styles.wide}>
        <EmptyPicture picture={url} />
      </View>
      <Text style={[styles.text, styles.raised]}>{msg}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  picture: { flex: 1, alignSelf: 'stretch' },
  drawn: { alignItems: 'center', justifyContent: 'flex-end', paddingBottom: scaleSizeW(80) },
  ground: {
    justifyContent: 'center',
    alignItems: 'center',
    width: scaleSizeW(250),
    height: scaleSizeW(250),
    borderRadius: scaleSizeW(125),
    backgroundColor: '#EDF1F7',
  },
  card: {
    padding: scaleSizeW(30),
    borderRadius: scaleSizeW(32),
    backgroundColor: colors.card,
    boxShadow: `0 ${scaleSizeW(10)}px ${scaleSizeW(28)}px rgba(64, 86, 128, 0.12)`,
  },
  box: { width: scaleSizeW(374), alignItems: 'center' },
  tall: { height: scaleSizeW(342), marginBottom: scaleSizeW(62) },
  wide: { width: scaleSizeW(374), height: scaleSizeW(342) },
  text: { width: scaleSizeW(374), color: ColorPalette.color_6, fontSize: scaleSizeW(32), textAlign: 'center' },
  over: { position: 'absolute', bottom: 0 },
  raised: { marginTop: -scaleSizeW(32), fontSize: scaleSizeW(28) },
});
