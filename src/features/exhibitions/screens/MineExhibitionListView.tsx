/*
 * Lists the user's places at current or ended exhibitions, according to the selected tab, and
 * opens a dialog with a place's check-in code. A shared current time decides both when an ended
 * place should leave the first tab and whether a face can still be entered. Adding a face happens
 * on the attendee page, and the list is asked for again when this page regains focus.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { useDeadlines } from '@/core/useDeadlines';
import { cardStyles } from '@/erp/common/list/cardParts';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { getMineRelatedExhibitions } from '../api';
import { AttendeeRow } from '../attendees/AttendeeRow';
import { CodeDialog, CodeLink, type ShownCode } from '../orders/checkInCode';
import { hasEnded, kindName, placeLabel, wantsFace } from '../orders/rules';
import type { OwnPlace } from '../types';

/**
 * The ids are sent to the server as the type, and 1 is also the value the check for ended places
 * relies on.
 */
const tabs = [
  { id: 1, title: '当前展会' },
  { id: 2, title: '已结束' },
];

/** The user's places at exhibitions, each with its check-in code. */
export default function MineExhibitionListView() {
  const page = usePage();
  const [type, setType] = useState(1);
  // Holds the code, status and times copied at the tap, so a reload of the list does not alter an
  // open dialog.
  const [shown, setShown] = useState<ShownCode>();
  const places = useRecord({ ask: () => getMineRelatedExhibitions({ type }), of: [type], focus: true, blank: [] });

  const now = useDeadlines([]);
  // Reads the latest tab and list without making them triggers of the effect, which runs when the
  // time changes. Ended places belong on the second tab, so only the first one reloads, and not
  // while a load is already running.
  const dropEnded = useEffectEvent((time: number) => {
    if (type === 1 && !places.loading && places.data?.some((place) => hasEnded(place, time))) places.reload();
  });
  useEffect(() => dropEnded(now), [now]);

  // A place that has an attendee passes that id, and the form edits the person. Otherwise the
  // order number and the place's own id go along, so the form can put the newly saved person in
  // it. For place 12 without an attendee, recordID is 12, while with attendee 40 only the id 40 is
  // passed.
  const addFace = ({ merchant_exhibition_attendee_id: id, order_num, id: recordID }: OwnPlace) =>
    skipPage(page, 'ExhibitionAddUserView', { id, cantEditPhone: true, ...(!id && { orderNum: order_num, recordID }) });

  // The empty notice sits inside the scroll view, so pulling down to refresh also works on an
  // empty list.
  return (
    <PageFrame title="我的展会">
      <TopTabs tabs={tabs} tabClick={({ id }) => setType(id)} />
      <RecordView record={places}>
        {(rows) => (
          <ScrollView
            contentContainerStyle={cardStyles.page}
            refreshControl={<PullDown refreshing={places.pulling} onRefresh={places.pull} />}
          >
            {rows.length === 0 && <EmptyUi />}
            {rows.map((place) => {
              // Start and end are shown only when both are present, each cut to its first 16
              // characters. The photo field may hold several comma-separated entries, and
              // 'a.jpg,b.jpg' gives 'a.jpg' as the avatar.
              const { code, code_status: status, start_time: start, end_time: end } = place;
              return (
                <View key={place.id} style={cardStyles.card}>
                  <SectionTitle title={place.merchantExhibition?.name ?? ''}>
                    <Tag text={kindName(place.exh_type)} />
                  </SectionTitle>
                  <AttendeeRow
                    name={placeLabel(place)}
                    avatar={place.photo?.split(',')[0]}
                    phone={place.phone}
                    below={<CodeLink status={status} onPress={() => setShown({ code, status, start, end })} />}
                  >
                    {wantsFace(place, now) && <MainButton isSmall title="录入人脸" onPress={() => addFace(place)} />}
                  </AttendeeRow>
                  {start && end ? (
                    <Text style={textStyles.caption}>
                      {start.slice(0, 16)} 至 {end.slice(0, 16)}
                    </Text>
                  ) : null}
                </View>
              );
            })}
          </ScrollView>
        )}
      </RecordView>
      <CodeDialog shown={shown} onClose={() => setShown(undefined)} />
    </PageFrame>
  );
}
