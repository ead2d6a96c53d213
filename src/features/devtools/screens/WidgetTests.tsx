import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomUi } from '@/ui/bottom/BottomUi';
import { BottomView } from '@/ui/bottom/BottomView';
import { EmptyUi2, EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageTop } from '@/ui/page/PageTop';
import { DraggableGrid, GridScroll } from '@/ui/picker/DraggableGrid';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { RegionPicker } from '@/ui/picker/RegionPicker';
import { WheelSheet } from '@/ui/picker/WheelSheet';
import { ReadMore } from '@/ui/ReadMore';
import { CommonStyles } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { Carousel } from '@/ui/tabs/Carousel';
import { PageSwitchUi } from '@/ui/tabs/PageSwitchUi';
import { TabLayout } from '@/ui/tabs/TabLayout';
import { TextScrollView } from '@/ui/tabs/TextScrollView';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';

const colours = ['#6A1F2C', '#27344F', '#2F4B3E', '#A4622F'];
const days = ['2026年', '2027年'];
const months = Array.from({ length: 12 }, (_, index) => `${index + 1}月`);
const daysIn = ([year = 0, month = 0]: number[]) =>
  Array.from({ length: new Date(2026 + year, month + 1, 0).getDate() }, (_, index) => `${index + 1}日`);

const long =
  '这只手袋购于2023年，专柜小票、盒子和防尘袋都在。皮面保养得很好，四角没有磨损，五金有几处细小的划痕，拍照看不出来。' +
  '因为换了更大的包，平时背得少，所以转给需要的朋友，支持当面验货，也可以走平台鉴定。';

/** Tabs, running texts, carousels, wheels, menus, grids and bottom bars in their states. */
export default function WidgetTests() {
  const [open, setOpen] = useState<'date' | 'region'>();
  const [date, setDate] = useState([0, 2, 17]);
  const [region, setRegion] = useState<string[]>(['浙江省', '杭州市', '西湖区']);
  const [category, setCategory] = useState(0);
  const [page, setPage] = useState(0);
  const [tiles, setTiles] = useState(
    [...colours, '#8299AE', '#B0A0BF'].map((key, index) => ({ key, disabledReSorted: index === 5 })),
  );
  const categories = ['全部', '箱包', '腕表', '首饰', '鞋靴', '服装', '配饰', '其他'].map((name, id) => ({ id, name }));
  const close = () => setOpen(undefined);

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <PageTop
        title="组件"
        rightView={
          <PopoverMenu
            title="操作"
            entries={['选择商品分享', '批量打印', '批量更新'].map((title) => ({
              title,
              onPress: () => ToastBox.show(title),
            }))}
          />
        }
      />
      <GridScroll contentContainerStyle={styles.page}>
        <Section title="TopTabs">
          <TopTabs
            showCount
            tabs={[
              { id: 0, title: '全部' },
              { id: 1, title: '待签收', tabsCount: 120, showTabsCount: true },
              { id: 2, title: '待确认', tabsCount: 8, showErpCount: true },
              { id: 3, title: '已入库', count: 12 },
            ]}
            tabClick={({ title }) => ToastBox.show(title)}
          />
        </Section>
        <Section title="TabLayout · PageSwitchUi">
          {TabLayout(categories, category, setCategory)}
          {PageSwitchUi(12, page, true, '店铺', true, setPage, true)}
        </Section>
        <Section title="Carousel · TextScrollView">
          <Carousel
            textList={[
              { label: '1', value: '温馨提醒：估价的主图必须为正面完整图' },
              { label: '2', value: '商品贸易请走平台支付' },
            ]}
          />
          <TextScrollView text="云拱小号菱格链条包 樱花粉 羊皮" style={styles.name} textStyle={styles.text} />
        </Section>
        <Section title="SwiperView">
          <SwiperView loop autoplay autoplayTimeout={3} height={scaleSizeW(240)}>
            {colours.map((colour, index) => (
              <View key={colour} style={[styles.slide, { backgroundColor: colour }]}>
                <Text style={styles.number}>{index + 1}</Text>
              </View>
            ))}
          </SwiperView>
          <SwiperView loop autoplay horizontal={false} height={scaleSizeW(84)} showsPagination={false}>
            {['搜：链条包', '搜：机械腕表', '搜：珍珠项链'].map((hint) => (
              <Text key={hint} style={[styles.text, styles.hint]}>
                {hint}
              </Text>
            ))}
          </SwiperView>
        </Section>
        <Section title="Wheel · RegionPicker">
          <Touch style={styles.link} onPress={() => setOpen('date')}>
            <Text style={styles.text}>
              日期：{date.map((index, at) => [days, months, daysIn(date)][at]?.[index]).join('')}
            </Text>
          </Touch>
          <Touch style={styles.link} onPress={() => setOpen('region')}>
            <Text style={styles.text}>地区：{region.join('-')}</Text>
          </Touch>
        </Section>
        <Section title="DraggableGrid · 长按拖动">
          <DraggableGrid
            data={tiles}
            numColumns={4}
            onDragRelease={setTiles}
            renderItem={({ key, disabledReSorted }, position) => (
              <View style={[styles.tile, { backgroundColor: key }]}>
                <Text style={styles.number}>{disabledReSorted ? '固定' : position + 1}</Text>
              </View>
            )}
          />
        </Section>
        <Section title="ReadMore">
          <View style={styles.padded}>
            <ReadMore numberOfLines={2}>{long}</ReadMore>
            <ReadMore numberOfLines={2}>{long.slice(0, 12)}</ReadMore>
          </View>
        </Section>
        <Section title="EmptyUi">
          <View style={styles.empties}>
            {EmptyUi2('search', '暂无订阅信息', 40)}
            {EmptyUi3({ top: 40 })}
          </View>
        </Section>
        <Section title="BottomView · BottomUi">
          <BottomView visible msg="确认提交" onTap={() => ToastBox.show('已提交')} />
          <BottomUi
            btnArr={[
              { title: '取消订单', onPress: close, btnStyle: styles.grey, textStyle: styles.dark },
              { title: '去付款', icon: 'check', onPress: () => ToastBox.show('去付款'), btnStyle: styles.second },
            ]}
          />
        </Section>
      </GridScroll>
      <WheelSheet
        visible={open === 'date'}
        title="选择日期"
        columns={(chosen) => [days, months, daysIn(chosen)]}
        value={date}
        onConfirm={(chosen) => {
          setDate(chosen);
          close();
        }}
        onCancel={() => setOpen((current) => (current === 'date' ? undefined : current))}
      />
      <RegionPicker
        visible={open === 'region'}
        value={region}
        onConfirm={(chosen) => {
          setRegion(chosen);
          close();
        }}
        onCancel={() => setOpen((current) => (current === 'region' ? undefined : current))}
      />
    </View>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(80) },
  section: {
    marginTop: scaleSizeW(24),
    paddingVertical: scaleSizeW(20),
    backgroundColor: colors.card,
    gap: scaleSizeW(16),
  },
  title: { ...textStyles.caption, marginLeft: scaleSizeW(24) },
  name: { width: scaleSizeW(300), marginLeft: scaleSizeW(24) },
  text: textStyles.value,
  slide: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  number: { color: colors.inverse, fontSize: scaleSizeW(32), fontWeight: 'bold' },
  hint: { paddingHorizontal: scaleSizeW(24), lineHeight: scaleSizeW(84) },
  padded: { paddingHorizontal: scaleSizeW(24) },
  link: { paddingHorizontal: scaleSizeW(24), paddingVertical: scaleSizeW(20) },
  tile: {
    flex: 1,
    margin: scaleSizeW(8),
    borderRadius: scaleSizeW(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  empties: { flexDirection: 'row' },
  grey: { backgroundColor: colors.line },
  dark: { color: colors.text },
  second: { marginLeft: scaleSizeW(28) },
});
