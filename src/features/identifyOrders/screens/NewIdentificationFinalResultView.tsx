/*
 * Loads the inspection report of one trade order and lays it out as a sheet that can be saved as a
 * picture. The numeric result drives the upper part: it selects the conclusion's wording, its
 * colours and the icons of the check lines. The photos are split into one large picture with
 * smaller ones beside it, and a separate grid of details. A report without a known result still
 * shows its goods and photos, only without conclusion and stamp.
 */
import { compact } from 'es-toolkit/array/compact';
import { StyleSheet, Text, View } from 'react-native';
import { inspectionResults } from '@/core/codes/inspection';
import { hasAndroidGallery } from '@/core/media/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { usePreview } from '@/ui/image/usePreview';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { appraisalReportDetail } from '../api';
import { isDecided } from '../image/rules';
import { OrderItem, orderLayout } from '../shared/OrderParts';
import { SavedSheet } from '../shared/SavedSheet';
import { verdictLook } from '../shared/Verdict';
import type { AppraisalReport } from '../types';

/**
 * Keyed by the report's result. The order inside each pair matters, as Report takes it apart by
 * position: the full sentence first, then the short verdict. A result without an entry gives no
 * conclusion card.
 */
const conclusions: Record<number, [sentence: string, verdict: string]> = {
  1: ['经检测，该商品符合品牌/制造商公示的技术信息和工艺特征', '符合品牌工艺标准'],
  2: ['经检测，该商品不符合品牌/制造商公示的技术信息和工艺特征', '不符合品牌工艺标准'],
  3: ['经检测，该商品无法给出结论', '无结果'],
};
/**
 * The same lines serve a passed and a failed report; only the icon and its colour tell whether
 * they were met. An undecided result doesn't list them. The texts are also the React keys, so they
 * must differ from one another.
 */
const checks = ['外观工艺符合品牌工艺标准', '品牌logo工艺符合品牌工艺标准', '五金刻印工艺符合品牌工艺标准'];

/** The report on goods that were inspected for a trade order. */
export default function NewIdentificationFinalResultView({ route }: ScreenProps<'NewIdentificationFinalResultView'>) {
  // A missing order number leaves ask undefined below, and no report is requested.
  const order_no = route.params?.order_no;
  const record = useRecord({ ask: order_no ? () => appraisalReportDetail({ order_no }) : undefined });
  return (
    <PageFrame title="验货报告">
      <RecordView record={record}>{(report) => <Report report={report} />}</RecordView>
    </PageFrame>
  );
}

/**
 * Draws a loaded report and keeps no data of its own beyond the photo preview.
 */
function Report({ report }: { report: AppraisalReport }) {
  const { appraisal_result: result, trace_code } = report;
  // showPreview opens a picture inside overlay, so overlay has to stay rendered at the end of the
  // sheet for a tap to have any effect.
  const { overlay, showPreview } = usePreview();
  // The empty array lets the destructuring work for an unknown result: both texts are then
  // undefined, and verdict serves below as the test for the card and the stamp.
  const [sentence, verdict] = conclusions[result] ?? [];
  const { color, ground } = verdictLook(result);
  // Seven at most: one large photo and six for the three-column grid, which makes two full rows.
  // With nine photos the last two are left out, of the saved pictures as well.
  const whole = report.whole_img?.slice(0, 7) ?? [];
  // The watch fields go first and the general ones fill in. With || an empty string also gives
  // way, and a value missing from both is shown as a dash.
  const parameters = [
    ['产地', report.origin_area],
    ['主体材质', report.watch_shell_material || report.material],
    ['主体颜色', report.watch_dial_color || report.color],
  ];
  // Saving is offered only when there is a trace code. The two grids of whole photos share one
  // preview list, so the second adds 1 to its index: its first picture, index 0, opens whole[1].
  // In the brand name only the first slash becomes a line break, so "A/B/C" is shown as "A" above
  // "B/C".
  return (
    <SavedSheet
      canSave={Boolean(trace_code)}
      pictures={[report.brand_logo, ...whole, ...(report.detail_img ?? [])]}
      askPermission={hasAndroidGallery}
    >
      <View style={[card, orderLayout.buttons]}>
        <View style={orderLayout.wide}>
          <Text style={textStyles.caption}>挂牌编码:</Text>
          <Text style={styles.large}>{trace_code}</Text>
        </View>
        <Icon name="file-badge" size={80} color={colors.accent} strokeWidth={1.4} />
      </View>
      {verdict ? (
        <View style={orderLayout.card}>
          <Text style={textStyles.label}>{sentence}</Text>
          <Text style={[styles.large, styles.verdict, { color, backgroundColor: ground }]}>{verdict}</Text>
          {result === inspectionResults.undecided && (
            <Text style={textStyles.caption}>{report.no_result_reason_content}</Text>
          )}
          {isDecided(result) &&
            checks.map((text) => (
              <View key={text} style={orderLayout.buttons}>
                <Icon
                  name={result === inspectionResults.passed ? 'circle-check' : 'circle-x'}
                  size={32}
                  color={color}
                />
                <Text style={textStyles.value}>{text}</Text>
              </View>
            ))}
        </View>
      ) : null}
      <View style={orderLayout.card}>
        <Tag text={`鉴定品类：${report.category_name ?? ''}`} />
        <OrderItem
          image={report.brand_logo}
          brand={report.brand_name?.replace('/', '\n')}
          note={report.order_no}
          stamp={verdict ? result : undefined}
        />
        <View style={styles.parameters}>
          {parameters.map(([label, value]) => (
            <View key={label} style={styles.parameter}>
              <Text style={textStyles.caption}>{label}</Text>
              <Text style={textStyles.value}>{value || '-'}</Text>
            </View>
          ))}
        </View>
        <Heading text="外观检测" />
        <View style={styles.whole}>
          <View style={styles.first}>
            <PhotoGrid urls={compact(whole.slice(0, 1))} columns={1} onPress={() => showPreview(whole, 0)} />
          </View>
          <View style={styles.rest}>
            <PhotoGrid urls={compact(whole.slice(1))} columns={3} onPress={(index) => showPreview(whole, index + 1)} />
          </View>
        </View>
        <Heading text="细节描述" />
        <PhotoGrid urls={compact(report.detail_img ?? [])} columns={5} />
        <Text style={textStyles.caption}>
          温馨提示:细节图拍摄有一定放大效果，与肉眼存在差距。最终 以买卖双方沟通为准。
        </Text>
      </View>
      {overlay}
    </SavedSheet>
  );
}

/**
 * Aligned to the start by its style, so the accent line beneath is as wide as the text and not as
 * the card.
 */
const Heading = ({ text }: { text: string }) => (
  <View style={styles.heading}>
    <Text style={textStyles.title}>{text}</Text>
  </View>
);

/**
 * The flex values 2 and 3 give the first photo two fifths of the row. The three columns share the
 * other three fifths, so, gaps aside, each small photo is half as wide as the large one.
 */
const styles = StyleSheet.create({
  large: { ...textStyles.title, fontSize: scaleSizeW(44) },
  verdict: { overflow: 'hidden', padding: scaleSizeW(28), borderRadius: scaleSizeW(16), textAlign: 'center' },
  parameters: {
    flexDirection: 'row',
    paddingVertical: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  parameter: { flex: 1, alignItems: 'center', gap: scaleSizeW(8) },
  heading: {
    alignSelf: 'flex-start',
    marginTop: scaleSizeW(8),
    borderBottomWidth: scaleSizeW(8),
    borderBottomColor: colors.accent,
  },
  whole: { flexDirection: 'row', gap: scaleSizeW(12) },
  first: { flex: 2 },
  rest: { flex: 3 },
});
