/*
 * Gathers the student's lists under five tabs, below a head with the user, the level and a search
 * box. The page holds the tab, the search text and the chosen category and passes them down, while
 * the list components show the rows. The level comes from the study experience, which is loaded
 * apart from the lists and reloaded when an order list reports a change.
 */
import { Fragment, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { Avatar } from '@/ui/image/Avatar';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getStudyExperience } from '../api';
import { CourseList, ExerciseList, NoteList, XetOrderListPage } from '../orders/lessonLists';
import { calculateLevelAndDisplay } from '../orders/rules';
import { useSavedUser } from '../useSavedUser';

/**
 * The id equals the index, and both the route param and the checks on `tab` below rely on that. A
 * new tab put in between would shift the later ones.
 */
const tabs = ['课程', '笔记', '练习', '课程订单', '线下订单'].map((title, id) => ({
  id,
  title,
  mark: id === 0 ? '已购' : undefined,
}));

/** The student's own area: courses, notes, exercises and both kinds of orders. */
export default function MyLesson({ route }: ScreenProps<'MyLesson'>) {
  const page = usePage();
  const user = useSavedUser();
  // The param may be absent or out of range: `Number(undefined)` is NaN, which finds no tab, and 9
  // finds none either, so both open tab 0. A text such as '3' opens tab 3.
  const [tab, setTab] = useState(tabs[Number(route.params?.tab)]?.id ?? 0);
  const [visit, setVisit] = useState(0);
  // `typed` follows each key while `search` changes only on submit, so the lists don't ask again
  // for every letter.
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState<string>();
  // Lives here and not in `CourseList`, so the chosen category survives when a tap on a tab mounts
  // the list afresh.
  const [categoryId, setCategoryId] = useState<number>();
  const experience = useRecord({ ask: () => getStudyExperience(), focus: true, isQuiet: true });
  const exp = experience.data?.exp;
  // Compared with undefined, since an experience of 0 is a real value and has a level to show.
  const standing = exp === undefined ? undefined : calculateLevelAndDisplay(exp);

  const openSubscriptions = () =>
    OnceTap(() => {
      eventWithUserId('MyBuy.Click');
      openPage(page, 'XetOrderBuyFinishPage');
    });

  // The raised `visit` is the key of the lists. A tap on the tab already shown therefore mounts
  // its list anew too, although `tab` doesn't change.
  function showTab({ id }: { id: number }) {
    setTab(id);
    setVisit(visit + 1);
  }

  // Each tap on a tab and each search has a list of its own, so that a late answer can't land among other rows.
  return (
    <PageFrame title="我的学习" rightTitle="我的订阅" rightAction={openSubscriptions}>
      <View style={styles.head}>
        <View style={layout.row}>
          <Avatar url={user?.avatar} size={72} />
          <Text numberOfLines={1} style={styles.name}>
            {user?.nickname}
          </Text>
          {standing && <Tag text={`Lv.${standing.level}`} tone="warning" />}
          {standing && <Text style={styles.exp}>学习经验 {standing.displayExp}</Text>}
        </View>

        <InputSearchUi
          icon="search"
          placeholder="搜索课程、笔记、练习"
          value={typed}
          onChangeText={setTyped}
          onTapSearch={() => setSearch(typed.trim() || undefined)}
          clearInput={() => {
            // Both values are cleared, as emptying only the box would leave the lists filtered by
            // the old search.
            setTyped('');
            setSearch(undefined);
          }}
        />
      </View>
      <TopTabs tabs={tabs} fontSize={26} shouldBind tabId={tab} tabClick={showTab} />
      <Fragment key={visit}>
        {tab === 0 && <CourseList search={search} chosenId={categoryId} choose={setCategoryId} />}
        {tab === 1 && <NoteList key={search} search={search} />}
        {tab === 2 && <ExerciseList key={search} search={search} />}
        {tab > 2 && <XetOrderListPage isOffline={tab === 4} onChanged={experience.reload} />}
      </Fragment>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  head: {
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(12),
    backgroundColor: colors.card,
  },
  name: { ...textStyles.title, flexShrink: 1 },
  exp: { ...textStyles.caption, flexGrow: 1, textAlign: 'right' },
});
