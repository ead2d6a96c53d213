import { xor } from 'es-toolkit/array/xor';
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { formatPrice } from '@/core/format/price';
import { uploadCropImagP } from '@/core/media/picker';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { getMerchantDetail } from '@/features/membership/api';
import { askUser } from '@/ui/dialog/askUser';
import { Chip, chipRow } from '@/ui/form/Chip';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { PayBar } from '@/ui/pay/PayBar';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { PhotoSlot } from '@/ui/upload/PhotoSlot';
import { usePictures } from '@/ui/upload/usePictures';
import { getNurseProjectList } from '../api';
import { categories, ownBrand } from '../codes';
import { ProjectGroups } from '../create/ProjectGroups';
import { bucketOf, chosenProjects, detailsOf, type GoodsEntry, getPrice, lackOf } from '../create/rules';
import { pictureOf } from '../home/tiles';
import { VipCard } from '../home/VipCard';

const newEntry = (id: number): GoodsEntry => ({ id, category_id: categoryIds.bags, imageUrl: '', selected: [] });
const atLeastOne = (entries: GoodsEntry[]) => (entries.length > 0 ? entries : [newEntry(1)]);

/** The user gives each item a photo, a category and the care projects wanted. */
export default function ConservationCreateOrder({ route }: ScreenProps<'ConservationCreateOrder'>) {
  const { category_id = categoryIds.bags, defaultSelectedIds = [] } = route.params ?? {};
  const page = usePage();
  const scroller = useRef<ScrollViewInstance>(null);
  const catalogue = useRecord({ ask: () => getNurseProjectList() });
  const member = useRecord({ ask: () => getMerchantDetail(), focus: true, isQuiet: true });
  const [entries, setEntries] = useState([{ ...newEntry(1), category_id, selected: defaultSelectedIds }]);
  const [position, setPosition] = useState(0);

  const hasPhotos = entries.some(({ imageUrl }) => imageUrl);
  const goBack = useLeaveQuestion(hasPhotos);

  const groups = catalogue.data ?? [];
  const entry = entries[position] ?? newEntry(1);
  const finished = entries.filter((one) => !lackOf(groups, one));
  const bucket = bucketOf(groups, entry.category_id);
  const { pay, discount } = getPrice(groups, entry, Boolean(member.data?.is_member));

  const change = (fields: Partial<GoodsEntry>) =>
    setEntries((all) => all.map((one) => (one.id === entry.id ? { ...one, ...fields } : one)));
  const photo = usePictures({
    keep: 'replace',
    pick: (source, onPicked) => uploadCropImagP(source, false, 1, onPicked),
    onChange: ([imageUrl = '']) => change({ imageUrl }),
  });

  function switchCategory(key: number) {
    const handleConfirm = () => change({ category_id: key, selected: [] });
    if (chosenProjects(groups, entry).length === 0) return handleConfirm();
    const content = '切换类目后选择的养护项目将清空，是否确认切换？';
    askUser({ title: '提示', content, confirmText: '确认', handleConfirm });
  }

  function addEntry() {
    const lack = lackOf(groups, entry);
    if (lack) return ToastBox.show(lack);
    setEntries([...entries, newEntry(Math.max(...entries.map(({ id }) => id)) + 1)]);
    setPosition(entries.length);
  }

  function dropUnfinished() {
    setEntries(atLeastOne(finished));
    setPosition(Math.max(0, Math.min(position, finished.length) - 1));
  }

  function delGoods(id: number) {
    setEntries((all) => atLeastOne(all.filter((one) => one.id !== id)));
    setPosition(0);
  }

  function finish() {
    const details = finished.map((one) => detailsOf(groups, one));
    const submit = () => openPage(page, 'SubmitOrder', { details, delGoods });
    if (finished.length === 0) return ToastBox.show(lackOf(groups, entry));
    if (finished.length === entries.length) return OnceTap(submit);
    askUser({
      content: '有商品缺少图片或养护项目，继续将不包含这些商品',
      confirmText: '继续',
      handleConfirm() {
        dropUnfinished();
        submit();
      },
    });
  }

  return (
    <PageFrame title="选择养护项目" goBack={goBack}>
      <RecordView record={catalogue} empty={<EmptyUi3 msg="暂无养护项目" />}>
        <ScrollView ref={scroller} contentContainerStyle={cardStyles.page}>
          <View style={cardStyles.card}>
            <SectionTitle
              title="养护商品"
              more="移除未完成"
              onMore={entries.length > 1 && finished.length < entries.length ? dropUnfinished : undefined}
            />
            <View style={chipRow}>
              {entries.map(({ id }, index) => (
                <Chip
                  key={id}
                  role="radio"
                  text={`商品${index + 1}`}
                  isChosen={index === position}
                  onPress={() => setPosition(index)}
                />
              ))}
              <Chip text="+ 再加一件" onPress={addEntry} />
            </View>
            <View style={styles.photoRow}>
              <PhotoSlot label="上传商品图片" url={entry.imageUrl} onPress={photo.add} />
              <Text style={cardStyles.caption}>
                {entry.imageUrl ? '点击图片可更换' : '请上传一张商品正面图，便于收货时核对'}
              </Text>
            </View>
            <View style={styles.tabs}>
              {categories.map(({ category_id: key, category_name }) => {
                const isChosen = key === entry.category_id;
                return (
                  <Touch
                    key={key}
                    accessibilityRole="tab"
                    aria-selected={isChosen}
                    style={styles.tab}
                    onPress={() => switchCategory(key)}
                  >
                    <View style={[styles.ring, isChosen && styles.chosenRing]}>
                      <ImagePre url={pictureOf(key)} style={styles.tabPicture} />
                    </View>
                    <Text style={[textStyles.caption, isChosen && styles.chosenName]}>{category_name}</Text>
                    {key === ownBrand && (
                      <View style={styles.badge}>
                        <Icon name="crown" size={28} color={colors.warning} />
                      </View>
                    )}
                  </Touch>
                );
              })}
            </View>
          </View>
          <VipCard memberDetail={member.data} />
          <ProjectGroups
            groups={bucket}
            selected={entry.selected}
            scroller={scroller}
            onToggle={(id) => change({ selected: xor(entry.selected, [id]) })}
          />
          {bucket.length === 0 && <EmptyUi3 msg="该类目暂无养护项目" top={60} />}
        </ScrollView>
        <PayBar
          label="本件："
          fen={isSettled(member) ? pay : undefined}
          note={discount > 0 && `会员已优惠¥${formatPrice(discount / 100)}`}
          title="去下单"
          onPress={finish}
        />
      </RecordView>
      {photo.overlay}
      {photo.busy && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  photoRow: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  tabs: { ...cardStyles.foot, gap: 0 },
  tab: { flex: 1, alignItems: 'center', gap: scaleSizeW(8) },
  ring: { padding: scaleSizeW(4), borderWidth: 2, borderColor: 'transparent', borderRadius: scaleSizeW(60) },
  chosenRing: { borderColor: colors.accent },
  tabPicture: { width: scaleSizeW(88), height: scaleSizeW(88), overflow: 'hidden', borderRadius: scaleSizeW(44) },
  chosenName: { color: colors.accent, fontWeight: 'bold' },
  badge: { position: 'absolute', top: 0, right: 0 },
});
