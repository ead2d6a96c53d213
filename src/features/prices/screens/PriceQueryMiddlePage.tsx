/*
 * Takes a photo, settles its category and then searches for styles that look like it. A photo and
 * a detected category can come from the route, in which case the search starts on mount; otherwise
 * the viewfinder or the category buttons start it. A local photo is sent first to get an address.
 * That address goes to AiSameMask while a spinner shows, and the mask's handleShow call then
 * reveals the result.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, Vibration, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { categoryIds } from '@/core/codes/categories';
import { useBusy } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { RouteParams, ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { AiSameMask } from '@/features/recognition/shared/AiSameMask';
import { useSendPicture } from '@/features/recognition/shared/useSendPicture';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles, card, disabledLook, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { Viewfinder } from '../photo/Viewfinder';

/**
 * The label is compared with the detected category, in capitals; the id is what the search
 * receives.
 */
const tabs = [
  { id: categoryIds.bags, name: '箱包查价', icon: 'shopping-bag', label: 'HANDBAGS' },
  { id: categoryIds.watches, name: '腕表查价', icon: 'watch', label: 'WATCH' },
  { id: categoryIds.jewellery, name: '首饰查价', icon: 'gem', label: 'ACCESSORY' },
  { id: categoryIds.shoes, name: '鞋靴查价', icon: 'footprints', label: 'SHOES' },
] as const;
type Tab = (typeof tabs)[number];
type Shot = Pick<NonNullable<RouteParams<'PriceQueryMiddlePage'>>, 'path' | 'category' | 'metaData'>;

/** Between a photo and the styles that it may show: the user says what kind of thing it is. */
export default function PriceQueryMiddlePage({ route }: ScreenProps<'PriceQueryMiddlePage'>) {
  // Passed on unchanged to the mask as its path, whereas the mask's own type tells whether the
  // user tapped a category.
  const { type = 0 } = route.params ?? {};
  /** What was detected belongs to its photo, and goes with it. */
  const [{ path, category, metaData }, setShot] = useState<Shot>(route.params ?? {});
  // A category of 'handbags' matches HANDBAGS. An unknown or missing one gives undefined, and the
  // user has to choose.
  const detected = tabs.find(({ label }) => label === category?.toUpperCase());
  const page = usePage();
  const marginBottom = useBottomGap();
  const sendPicture = useSendPicture();
  const [isSending, send] = useBusy();
  const [tapped, setTapped] = useState<Tab>();
  const [url, setUrl] = useState('');
  // Goes from undefined to 'searching' to 'shown', and back to undefined on closing.
  const [step, setStep] = useState<'searching' | 'shown'>();
  // A tap comes before detection. Once either is there, all four buttons are disabled.
  const chosen = tapped ?? detected;

  // Photos with a web address are used as they are, others are uploaded first. With no photo, or
  // no address from the upload, it stops before url and step change.
  async function search(photo = path) {
    // A file that a browser holds has an address like "blob:http://…".
    const address = !photo || photo.startsWith('http') ? photo : await send(() => sendPicture({ path: photo }));
    if (!address) return;
    setUrl(address);
    setStep('searching');
  }
  // An effect event reads the current values without becoming a dependency, so the effect below
  // can run on mount alone. With a category but no photo yet, search returns at once and the
  // viewfinder takes over.
  const open = useEffectEvent(() => {
    if (detected) search();
  });
  useEffect(() => open(), []);

  function handleClose() {
    setStep(undefined);
    eventWithUserId('PriceQuery.CameraPage');
  }
  // Drops the detected category and metaData together with the path. The empty path brings the
  // viewfinder back, and the next photo waits for a tap.
  function retake() {
    handleClose();
    setShot({});
    setTapped(undefined);
    setUrl('');
  }

  // The title names a category only after a tap; a detected one shows just by its check mark.
  return (
    <View style={CommonStyles.flex}>
      {path ? (
        <PageFrame
          title={tapped?.name ?? '查价'}
          leftView={
            <Touch style={styles.cancel} onPress={() => closePage(page)}>
              <Text style={textStyles.value}>取消</Text>
            </Touch>
          }
        >
          <ImageCustom url={path} resizeMode="contain" style={styles.photo} />
          <Text style={styles.caption}>原图</Text>
          <View style={[styles.tabs, { marginBottom }]}>
            {tabs.map((tab, place) => (
              <Touch
                key={tab.id}
                disabled={Boolean(chosen)}
                style={[styles.tab, place > 0 && styles.ruled, chosen && tab !== chosen && disabledLook]}
                onPress={() => {
                  setTapped(tab);
                  // The default path will do here, since the photo on show is already in state.
                  search();
                }}
              >
                <Icon name={tab.icon} size={48} color={colors.accent} />
                <Text style={styles.name}>{tab.name}</Text>
                <Icon name={tab === chosen ? 'check' : 'chevron-right'} size={32} color={colors.caption} />
              </Touch>
            ))}
          </View>
        </PageFrame>
      ) : (
        <PageFrame title="拍照查价">
          <Viewfinder
            hint="请拍摄商品正面，背景尽量干净"
            onChange={(photo) => {
              // Keeps the category and metaData from the route. The new path isn't in state until
              // the next render, so search has to be given the photo directly.
              setShot((shot) => ({ ...shot, path: photo }));
              if (detected) search(photo);
            }}
          />
        </PageFrame>
      )}
      {(isSending || step === 'searching') && <Load />}
      <AiSameMask
        visible={step === 'shown'}
        url={url}
        cid={chosen?.id}
        type={tapped ? 1 : 0}
        path={type}
        metaData={metaData}
        handleShow={() => {
          // Ends the spinner and makes the mask visible in one step.
          setStep('shown');
          Vibration.vibrate();
        }}
        handleClose={handleClose}
        onRetake={retake}
      />
    </View>
  );
}

/**
 * The rows bring their own height, so the card's vertical padding is set to 0; the line is drawn
 * above each row but the first.
 */
const styles = StyleSheet.create({
  cancel: { padding: scaleSizeW(24) },
  photo: { flex: 1, margin: scaleSizeW(24), borderRadius: scaleSizeW(20) },
  caption: { ...textStyles.caption, textAlign: 'center' },
  tabs: { ...card, paddingVertical: 0 },
  tab: { ...row, gap: scaleSizeW(24), height: scaleSizeW(112) },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  name: { ...textStyles.value, flex: 1 },
});
