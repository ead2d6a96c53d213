import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useEverySecond } from '@/core/navigation/useInFront';
import { rowsIn } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { Chip } from '@/ui/form/Chip';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { BusinessData } from '../analysis/BusinessData';
import { DatePickerUi, IntroDialog, IntroMark } from '../analysis/overlays';
import { quickRanges, rangeOf, rangeProblem } from '../analysis/ranges';
import { StaffData } from '../analysis/StaffData';
import { type Intro, profit, staffIntro } from '../analysis/subjects';
import { empAnaly } from '../api';
import type { AnalyRange } from '../types';

const pages = [
  { id: 0, title: '经营数据' },
  { id: 1, title: '员工数据' },
];
const endNames = { begin_at: '开始时间', end_at: '结束时间' };
type End = keyof AnalyRange;

/** A page's date tab, the range in its row, and the range that its figures are of. A new day moves the quick ones on. */
function useDates() {
  const today = rangeOf([0, 0]);
  const [dates, set] = useSetState({ tab: '今日', range: today, asked: { range: today, round: 0 } });
  const ask = (range: AnalyRange) => set(({ asked }) => ({ range, asked: { range, round: asked.round + 1 } }));
  useEverySecond(() => {
    const days = quickRanges[dates.tab];
    if (days && rangeOf(days).end_at !== dates.range.end_at) ask(rangeOf(days));
  });
  return { ...dates, set, ask };
}

const title = '经营分析';

/** The shop's profit, goods and sales in a range of days, and what each staff member has sold. */
export default function ManageAnalyPage() {
  return (
    <ShopOnly title={title}>
      <Analysis />
    </ShopOnly>
  );
}

function Analysis() {
  const [pageIndex, setPageIndex] = useState(0);
  const [subject, setSubject] = useState(profit);
  const [picking, setPicking] = useState<End>();
  const [intro, setIntro] = useState<Intro>();
  const business = useDates();
  const staff = useDates();
  const staffRows = useRecord({ ask: () => empAnaly(staff.asked.range), of: [staff.asked], read: rowsIn });
  const dates = pageIndex === 0 ? business : staff;

  /** For the choices above the day picker: each closes it. */
  const closing =
    <T,>(action: (given: T) => void) =>
    (given: T) => {
      setPicking(undefined);
      action(given);
    };

  const chooseTab = closing((tab: string) => {
    const days = quickRanges[tab];
    if (days) dates.ask(rangeOf(days));
    dates.set({ tab });
  });

  const ifSound = (range: AnalyRange, accept: (range: AnalyRange) => void) => {
    const problem = rangeProblem(range);
    if (problem) ToastBox.show(problem);
    else closing(accept)(range);
  };

  const endButton = (end: End) => (
    <Touch
      label={`${endNames[end]} ${dates.range[end]}`}
      style={[styles.end, picking === end && styles.active]}
      onPress={() => setPicking(end)}
    >
      <Text style={textStyles.value}>{dates.range[end] || endNames[end]}</Text>
    </Touch>
  );

  return (
    <PageFrame title={title}>
      <View style={styles.top}>
        <TopTabs tabs={pages} tabClick={closing(({ id }) => setPageIndex(id))} />
        <View style={styles.mark}>
          <IntroMark intro={staffIntro} onPress={closing(setIntro)} />
        </View>
        <View style={styles.row}>
          {Object.keys(quickRanges).map((tab) => (
            <Chip
              key={tab}
              role="radio"
              text={tab}
              isChosen={tab === dates.tab}
              style={styles.tab}
              onPress={() => chooseTab(tab)}
            />
          ))}
        </View>
        {!quickRanges[dates.tab] && (
          <View style={styles.row}>
            {endButton('begin_at')}
            <Text style={textStyles.caption}>至</Text>
            {endButton('end_at')}
            <MainButton isSmall title="确认" onPress={() => ifSound(dates.range, dates.ask)} />
          </View>
        )}
      </View>
      <View style={CommonStyles.flex}>
        <View style={[CommonStyles.flex, pageIndex !== 0 && styles.hidden]}>
          <BusinessData
            subject={subject}
            asked={business.asked}
            onIntro={setIntro}
            onSubject={(chosen) => {
              setSubject(chosen);
              business.ask(business.range);
            }}
          />
        </View>
        {pageIndex === 1 && <StaffData record={staffRows} />}
        {picking && (
          <DatePickerUi
            key={picking}
            title={endNames[picking]}
            defaultDate={dates.range[picking]}
            confirm={(day) => ifSound({ ...dates.range, [picking]: day }, (range) => dates.set({ range }))}
            cancel={() => setPicking(undefined)}
          />
        )}
      </View>
      <IntroDialog intro={intro} onClose={() => setIntro(undefined)} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  top: { gap: scaleSizeW(16), paddingBottom: scaleSizeW(20), backgroundColor: colors.card },
  mark: { position: 'absolute', top: scaleSizeW(22), right: scaleSizeW(88) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(24) },
  tab: { flex: 1, paddingHorizontal: 0 },
  end: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(72),
    borderRadius: scaleSizeW(12),
    borderWidth: 1,
    borderColor: colors.line,
  },
  active: { borderColor: colors.accent },
  hidden: { display: 'none' },
});
