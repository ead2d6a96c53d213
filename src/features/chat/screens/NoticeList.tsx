/*
 * Pages through the notices of the kind given in the route and follows the one that is tapped. A
 * tap runs in a fixed order: mark the notice as read on the server, change the row in the pager,
 * then turn the notice into a target and open it. Some targets have a check of their own before
 * they open. The header button marks everything as read and loads the list anew.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hasPermisson } from '@/core/account/permission';
import { formDate2 } from '@/core/format/date';
import { openLink } from '@/core/links/openLink';
import { outsideParams } from '@/core/links/outsideParams';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getCourseStatus } from '@/features/courses/api';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { allRead, getNoticeList, readMessage } from '../api';
import { targetOf } from '../centre/targetOf';
import type { NoticeMessage } from '../types';

/** The notices of one kind; a tap marks one as read and opens what it names. */
export default function NoticeList({ route }: ScreenProps<'NoticeList'>) {
  const page = usePage();
  const notices = usePager<NoticeMessage>({
    ask: (paging) => getNoticeList({ ...paging, message_type: route.params?.type }),
    perPage: 50,
    focus: 'quiet',
    spinner: { first: true },
  });

  // MyBid is opened directly after a permission check, and its type of 2 stands after the spread
  // so that it wins over a type in the link's params. Other names go through openLink.
  async function follow({ route: name, params }: NonNullable<ReturnType<typeof targetOf>>) {
    if (name === 'MyBid') {
      if (await hasPermisson('trade_bargaining')) openPage(page, 'MyBid', { ...outsideParams(name, params), type: 2 });
      else ToastBox.show('暂无权限');
      return;
    }
    // The course is asked about for OfflineTraining only, because && stops at the name for the
    // rest. With users_course_id '12' the request carries the number 12, and if it doesn't succeed
    // the link stays unopened.
    const isClosed =
      name === 'OfflineTraining' &&
      !(await succeed(getCourseStatus({ users_course_id: Number(params?.users_course_id) })));
    if (!isClosed) await openLink(page, name, params);
  }

  // A failed readMessage ends the tap here: the row keeps its dot and nothing opens, so the user
  // can tap again.
  const open = useLockFn(async (notice: NoticeMessage) => {
    // A notice without a relation also counts as unread here, though the dot is drawn only for an
    // is_read of exactly 0.
    if (notice.user_message_relation?.is_read !== 1) {
      // A call for more photos stays unread on the server until they are sent.
      if (notice.title !== '鉴定补图' && !(await succeed(readMessage({ message_id: notice.id, loading: true }))))
        return;
      // Changes the loaded row alone, so the dot goes without fetching the pages again.
      notices.change(notice.id, { user_message_relation: { is_read: 1 } });
    }
    // A notice that names no target is just marked as read.
    const target = targetOf(notice);
    if (target) await follow(target);
  });

  // The list is loaded again only after the server accepted the change; on failure the dots stay
  // as they are.
  const readAll = useLockFn(async () => {
    if (await succeed(allRead())) await notices.reload();
  });

  return (
    <PageFrame title="消息列表" rightTitle="一键已读" rightAction={readAll}>
      <PagedList
        pager={notices}
        empty={<EmptyUi3 url="bell" msg="暂无消息" />}
        renderItem={({ item }) => (
          <Touch style={styles.notice} onPress={() => OnceTap(() => open(item))}>
            <View>
              <Avatar url={item.image} size={96} radius={20} />
              {item.user_message_relation?.is_read === 0 && <View accessibilityLabel="未读" style={styles.dot} />}
            </View>
            <View style={styles.texts}>
              <View style={layout.row}>
                <Text numberOfLines={1} style={styles.title}>
                  {item.title}
                </Text>
                <Text style={textStyles.caption}>{formDate2(item.created_at)}</Text>
              </View>
              <Text numberOfLines={3} style={styles.content}>
                {item.content}
              </Text>
            </View>
          </Touch>
        )}
      />
    </PageFrame>
  );
}

/**
 * The dot is a circle because its radius of 7 is half its width of 14. The border lies inside that
 * width, which leaves 10 for the red part, and the offsets of -5 let it hang over the picture's
 * corner.
 */
const styles = StyleSheet.create({
  notice: { ...card, flexDirection: 'row', alignItems: 'flex-start', gap: scaleSizeW(20) },
  dot: {
    position: 'absolute',
    top: -5,
    left: -5,
    width: 14,
    height: 14,
    borderWidth: 2,
    borderColor: colors.card,
    borderRadius: 7,
    backgroundColor: colors.danger,
  },
  texts: { flex: 1, gap: scaleSizeW(8) },
  title: { ...textStyles.title, flex: 1, fontSize: scaleSizeW(30) },
  content: { color: colors.body, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
});
