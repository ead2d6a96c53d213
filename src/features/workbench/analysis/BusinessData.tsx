/*
 * Shows a chosen subject's figures and trend charts for the asked range. The caller owns the
 * choice: chips report a press through `onSubject`, and `subject` and `asked` come in as props.
 * The summary and each trend are separate records, so they load and fail apart from one another.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { type Amount, fenToYuan, formatPrice, isHiddenPrice } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { rowsIn } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { FigureGrid } from '../figures/FigureGrid';
import type { AnalyRange } from '../types';
import { chartHeight, ManageLineChart } from './ManageLineChart';
import { IntroMark } from './overlays';
import { type Intro, profit, type Subject, subjects, type Trend, type Unit } from './subjects';

/**
 * A price that `isHiddenPrice` recognises is shown as it came, without sign or conversion. 12
 * becomes `12%` as a percentage and `12` as a count.
 */
const texts: Record<Unit, (value: NonNullable<Amount>) => string> = {
  fen: (value) => (isHiddenPrice(value) ? value : `¥${formatPrice(fenToYuan(value))}`),
  percent: (value) => `${value}%`,
  count: String,
};

interface BusinessDataProps {
  subject: Subject;
  /** Another `round` asks again for the same range. */
  asked: { range: AnalyRange; round: number };
  onSubject: (subject: Subject) => void;
  onIntro: (intro: Intro) => void;
}

/** One subject's figures in a range, and how they went. */
export function BusinessData({ subject, asked, onSubject, onIntro }: BusinessDataProps) {
  const page = usePage();
  const summary = useRecord({
    ask: () => subject.summary(asked.range),
    of: [subject.name, asked],
    // An answer in the form of a list counts by its first row; the grid shows a figure missing
    // from the data as 0.
    read: (data) => (Array.isArray(data) ? data[0] : data),
    blank: {},
  });
  // Draws the grid for both states: while waiting the texts are undefined but names and columns
  // stay, so the arrangement is the same before and after the answer.
  const grid = (textOf: (figure: Subject['figures'][number]) => string | undefined) => (
    <FigureGrid
      columns={subject.figures.length}
      figures={subject.figures.map((figure) => [
        figure.name,
        textOf(figure),
        figure.intro && <IntroMark key="intro" intro={figure.intro} onPress={onIntro} />,
      ])}
    />
  );

  // The chosen chip and the order button are found by identity, so `subject` has to be one of the
  // objects in `subjects`; an equal copy would choose no chip.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.card}>
        <View style={styles.head}>
          <View style={chipRow}>
            {subjects.map((one) => (
              <Chip
                key={one.name}
                role="radio"
                text={one.name}
                isChosen={one === subject}
                onPress={() => onSubject(one)}
              />
            ))}
          </View>
          {subject === profit && (
            <MainButton isSmall kind="outlined" title="订单管理" onPress={() => skipPage(page, 'StockOrderListView')} />
          )}
        </View>
        <RecordView isSmall record={summary} waiting={grid(() => undefined)}>
          {(data) => grid(({ key, unit }) => texts[unit](data[key] ?? 0))}
        </RecordView>
      </View>
      {subject.trends.map((trend) => (
        <TrendCard key={trend.title} trend={trend} asked={asked} />
      ))}
    </ScrollView>
  );
}

const notes = { fen: '元', count: '件', percent: undefined };

function TrendCard({ trend, asked }: { trend: Trend } & Pick<BusinessDataProps, 'asked'>) {
  // `of` names the range but not the trend. Another trend gets a new card through its title as
  // key, so titles need to differ between trends.
  const points = useRecord({ ask: () => trend.request(asked.range), of: [asked], read: rowsIn });
  return (
    <View style={styles.card}>
      <SectionTitle title={trend.title} note={notes[trend.unit]} />
      <RecordView isSmall record={points} waiting={<View style={styles.waiting} />}>
        {(data) => <ManageLineChart data={data} unit={trend.unit} />}
      </RecordView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(48) },
  card: { ...card, gap: scaleSizeW(28) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  waiting: { height: chartHeight + scaleSizeW(28) },
});
