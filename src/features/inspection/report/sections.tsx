/*
 * Renders the parts of the testing report: its head, the advantages and the four content sections
 * that the report view places under its tabs. They draw on one report object, on fixed lists and
 * on the testing notes, and hold no state. Missing values are dealt with on the spot, so an
 * incomplete report still draws, with a dash, with 无 or with a part left out. One picture
 * selection serves both the photo grid here and the sheet around the report.
 */
import { compact } from 'es-toolkit/array/compact';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { identPicture } from '@/features/identify/shared/pictures';
import { Icon, type IconName } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import type { DetectionReport } from '../types';
import { CardTitle, MetalContent, Table, TipText, Title } from './blocks';
import { testingNotes } from './notes';

/**
 * Words for appraisal_result. A code outside 1 to 3 finds nothing here and appears as a dash in
 * the table.
 */
const standards: Record<number, string> = { 1: '符合', 2: '不符合', 3: '无结果' };

/**
 * The text also serves as the React key, so no two entries may share one. Six entries at a third
 * of the width each fill two rows.
 */
const advantages: [IconName, string][] = [
  ['users-round', '四道复核'],
  ['microscope', '仪器检测'],
  ['video', '全程录像'],
  ['qr-code', '一物一码'],
  ['clock', '三日出结果'],
  ['shield-check', '售后保障'],
];

/**
 * Photo results come before the other pictures. Empty entries are dropped before the cut to four,
 * so they take up no place: three photos, one of them without a result, and three others give 2 +
 * 2 pictures. If both lists are missing, the result is an empty list.
 */
export const picturesOf = ({ photos, other_pic }: DetectionReport) =>
  compact([...(photos ?? []).map(({ result }) => result), ...(other_pic ?? [])]).slice(0, 4);

/**
 * Without an order number the plate shows its label alone.
 */
export const HeaderView = ({ order_no }: { order_no?: string }) => (
  <View style={styles.header}>
    <Text style={styles.logo}>QUOR</Text>
    <Text style={styles.name}>实物检测报告</Text>
    <Text numberOfLines={1} style={styles.plate}>
      鉴定单号：{order_no}
    </Text>
    <Text style={styles.issuer}>{'中国出入境检验检疫协会 \n奢侈品专业委员会规范鉴定机构'}</Text>
  </View>
);

/**
 * Brings its own Title and needs no report data, unlike the sections whose titles come from the
 * report view.
 */
export const Advantage = () => (
  <>
    <Title title="Quor检测优势" />
    <View style={styles.advantages}>
      {advantages.map(([icon, text]) => (
        <View key={text} style={styles.advantage}>
          <Icon name={icon} size={56} color={colors.accent} strokeWidth={1.6} />
          <Text style={textStyles.label}>{text}</Text>
        </View>
      ))}
    </View>
  </>
);

/**
 * One result code fills both standards rows. The condition has two grades: 980 and above reads 优秀,
 * 979 reads 良好, and 0 or no degree reads 无. Likewise a service count of 2 reads 2项, while 0 reads
 * 无.
 */
export function Conclusion({ data }: { data: DetectionReport }) {
  const { appraisal_result, degree, maintenance_count } = data;
  return (
    <>
      <CardTitle title="检测图片" />
      <PhotoGrid urls={picturesOf(data)} />
      <CardTitle title="检测结论" />
      <Table
        column={[
          { label: '商品工艺标准', value: standards[appraisal_result] },
          { label: '商品参数标准', value: standards[appraisal_result] },
          { label: '商品成色', value: degree ? (degree >= 980 ? '优秀' : '良好') : '无' },
          { label: '交付服务', value: maintenance_count ? `${maintenance_count}项` : '无' },
        ]}
      />
    </>
  );
}

/**
 * The category picks the closing tip: watches and jewellery get the one on instruments, bags get a
 * drawing and the one on measuring by hand, and other categories get neither.
 */
export function GoodsInfo({ data }: { data: DetectionReport }) {
  const { category_id, metal_content } = data;
  // Prepared as an element because Table puts elements into their cell unwrapped. The pictures are
  // signature-1 to signature-3 for every report.
  const signatures = (
    <View style={styles.signatures}>
      {[1, 2, 3].map((at) => (
        <ImageCustom key={at} url={identPicture(`signature-${at}`, 'png')} style={styles.signature} />
      ))}
    </View>
  );
  // Filtering before joining avoids a stray space when one brand name is missing; when both are,
  // the empty string becomes a dash. The metal table is chosen with an explicit null, since a bare
  // length of 0 would be rendered as text outside a Text, which React Native does not accept.
  return (
    <>
      <Table
        column={[
          { label: '品牌', value: [data.english_brand_name, data.chinese_brand_name].filter(Boolean).join(' ') },
          { label: '品类', value: data.category_name },
          { label: '主体材质', value: data.material },
          { label: '主体颜色', value: data.color },
          { label: '尺寸', value: data.size },
          { label: '溯源码', value: data.trace_code },
          { label: '检测时间', value: data.appraisal_time },
          { label: '鉴定师', value: signatures },
        ]}
      />
      {metal_content?.length ? <MetalContent data={metal_content} /> : null}
      {(category_id === categoryIds.watches || category_id === categoryIds.jewellery) && (
        <TipText text="仪器测量存在误差,一切以实物为准。" />
      )}
      {category_id === categoryIds.bags && (
        <>
          <View style={styles.measuring}>
            <ImageCustom url={identPicture('measuring', 'png')} resizeMode="contain" style={styles.diagram} />
            <Text style={textStyles.caption}>包底长度测量示意图</Text>
          </View>
          <TipText text="手工测量存在(1-2cm)误差,一切以实物为准。" />
        </>
      )}
    </>
  );
}

/**
 * The label column is widened from the default 179 to 208. A missing list and an empty one both
 * lead to 无 in place of a table without rows.
 */
export const DeliverService = ({ data: { maintenance } }: { data: DetectionReport }) => (
  <>
    <CardTitle title="服务项目" />
    {maintenance?.length ? (
      <Table
        labelWidth={208}
        column={maintenance.map(({ name, result_name }) => ({ label: name, value: result_name }))}
      />
    ) : (
      <Text style={textStyles.caption}>无</Text>
    )}
  </>
);

/**
 * Each part of the notes is a single Text in which the items follow the bold heading. The line
 * break stands before each item, so none is left over at the end. Numbering restarts with each
 * part, and index 0 is shown as 1.
 */
export const AfterSales = () => (
  <>
    <CardTitle title="检测须知：" />
    {Object.entries(testingNotes).map(([part, items]) => (
      <Text key={part} style={styles.note}>
        <Text style={styles.bold}>{part}</Text>
        {items.map((item, at) => `\n${at + 1}. ${item}`)}
      </Text>
    ))}
    <Text style={[styles.note, styles.bold]}>本须知的最终解释权归{buildSettings.testingCompany}所有。</Text>
  </>
);

/**
 * The shared card style is spread first in advantages, so that the row layout after it takes
 * precedence.
 */
const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: scaleSizeW(20), padding: scaleSizeW(48), backgroundColor: '#16305F' },
  logo: { color: '#9EC5FF', fontSize: scaleSizeW(30), letterSpacing: scaleSizeW(12) },
  name: { color: colors.inverse, fontSize: scaleSizeW(56), fontWeight: 'bold' },
  plate: {
    overflow: 'hidden',
    paddingVertical: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(32),
    borderRadius: scaleSizeW(30),
    color: colors.inverse,
    fontSize: scaleSizeW(26),
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  issuer: { color: '#C9E3FF', fontSize: scaleSizeW(22), lineHeight: scaleSizeW(34), textAlign: 'center' },
  advantages: { ...card, flexDirection: 'row', flexWrap: 'wrap' },
  advantage: { width: '33.3%', alignItems: 'center', gap: scaleSizeW(10), paddingVertical: scaleSizeW(18) },
  signatures: { flexDirection: 'row', justifyContent: 'space-between' },
  signature: { width: scaleSizeW(87), height: scaleSizeW(31) },
  measuring: { alignItems: 'center', gap: scaleSizeW(8) },
  diagram: { width: scaleSizeW(189), height: scaleSizeW(173) },
  note: { color: colors.body, fontSize: scaleSizeW(24), lineHeight: scaleSizeW(40) },
  bold: { color: colors.text, fontWeight: 'bold' },
});
