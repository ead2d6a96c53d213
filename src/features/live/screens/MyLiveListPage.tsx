/*
 * Lists the shop's sessions as cards, each with the buttons that its status allows. `askSessions`
 * joins two groups into one list for the pager, and `buttonsOf` turns a room's `broad_status` into
 * captions and actions. Starting, continuing and ending first ask the server for the present
 * status through `hasStatus`, because the list may be out of date. Deleting and ending pass
 * through `useRowChange`, while the host's page and a new application receive `callback`, which
 * refreshes the list.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import type { LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { hasAndroidAudio, hasAndroidCamera } from '@/core/media/permission';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton } from '@/ui/page/Skeleton';
import { colors, textStyles } from '@/ui/theme';
import { checkLive, closeLive, deleteLive, getLiveDetail, getLiveList } from '../api';
import { goodsRow } from '../goods/marks';
import { useRowChange } from '../goods/useRowChange';
import { ShareBottomDialog } from '../room/ShareBottomDialog';
import { FeeNotice } from '../sessions/FeeNotice';
import { SessionCard } from '../sessions/SessionCard';

/** A row of the list; the heading of the other sessions stands above the first of them. */
type Session = LiveRoom & { isFirstOther: boolean };

/**
 * One large page stands for the whole group, so `askSessions` can return everything as a single
 * answer.
 */
const askGroup = (type: 1 | 2) => getLiveList({ per_page: 999, page: 1, type });

/** All sessions, each group in one request: the current ones, then the others. */
async function askSessions(): Promise<Reply<{ data: Session[] }>> {
  const rows: Session[] = [];
  // Both requests run together, but `Promise.all` keeps their order, so group 1 comes first
  // whichever answers sooner.
  for (const reply of await Promise.all([askGroup(1), askGroup(2)])) {
    // One failed group fails the whole answer, so that half a list isn't taken for a complete one.
    if (!isOk(reply)) return reply;
    const group = Array.isArray(reply.data) ? reply.data : [];
    // `map` finishes before `push` adds anything, so `rows.length` still counts the earlier group
    // alone. With two current sessions the first of the others sees 2 and gets the heading; with
    // none it sees 0, and the list has no heading.
    rows.push(...group.map((room, place) => ({ ...room, isFirstOther: place === 0 && rows.length > 0 })));
  }
  // The joined rows are wrapped like a server's reply, so the pager handles them as one.
  return { code: 0, data: { data: rows } };
}

const confirm = (content: string, confirmText: string, handleConfirm: () => unknown) =>
  askUser({ title: '提示', content, confirmText, confirmColor: colors.accent, handleConfirm });

const title = '我的直播';

/** The shop's own sessions: apply for one, prepare it, go on air, end it, read its figures. */
export default function MyLiveListPage() {
  return (
    <ShopOnly title={title}>
      <Sessions />
    </ShopOnly>
  );
}

function Sessions() {
  const page = usePage();
  const [permissions] = usePermission(['other_share', 'shop_staff_permission']);
  const sessions = usePager({ ask: askSessions, end: 'once', focus: 'quiet' });
  // The room whose share dialog is open; undefined means that none is.
  const [shared, setShared] = useState<LiveRoom>();
  const callback = () => sessions.refresh();

  // False when the request fails as well as when the status is not among `allowed`; the toast here
  // belongs to the second case. Callers chain it with `&&`, so either one stops the action.
  async function hasStatus(id: number, allowed: number[]) {
    const fresh = await succeed(getLiveDetail({ id, loading: true }), page);
    if (!fresh) return false;
    const isAllowed = allowed.includes(fresh.data?.broad_status);
    if (!isAllowed) ToastBox.show('直播间状态异常请刷新列表重试');
    return isAllowed;
  }
  const openRoom = (roomID: number, continuePlay: boolean) =>
    openPage(page, 'LivePusherPageView', { roomID, is_pusher: true, continuePlay, callback });
  const send = useRowChange(sessions);
  // `closeLive` and `deleteLive` are called the same way, so one helper serves both.
  const change = (call: typeof closeLive, id: number) => send(() => call({ id, loading: true }));

  function buttonsOf(room: LiveRoom): [string, () => unknown][] {
    const { id } = room;
    // The keys are the button captions and also the names used in `offered`, whose type refuses a
    // caption that has no action here.
    const all = {
      编辑: () => skipPage(page, 'LiveApplyPage', { id }),
      商品管理: () => skipPage(page, 'LiveGoodsListPage', { liveId: id }),
      直播数据: () => skipPage(page, 'LiveDataPage', { id }),
      // Without the permission the button stays visible and explains itself with a toast.
      分享: () => (permissions.other_share ? setShared(room) : noPermissionToast()),
      删除: () => confirm('删除后不可恢复，是否确认删除直播间', '确定删除', () => change(deleteLive, id)),
      拒绝原因: () =>
        askUser({
          title: '拒绝原因',
          content: room.refuse_reason ?? '',
          hideCancel: true,
          confirmColor: colors.warning,
          // The dialog just shows the reason, so confirming has nothing more to do than close it.
          handleConfirm: () => undefined,
        }),
      async 开始直播() {
        // The checks run one after another and stop at the first refusal: without the camera,
        // neither the microphone nor the server is asked. `onAir` is accepted too, since a session
        // listed as announced may have begun meanwhile.
        const mayStart =
          (await hasAndroidCamera()) &&
          (await hasAndroidAudio()) &&
          (await hasStatus(id, [liveStatus.announced, liveStatus.onAir]));
        // The last gate before the host's page opens; a failed `checkLive` leaves the user on the
        // list.
        if (mayStart && (await succeed(checkLive({ id, loading: true })))) openRoom(id, false);
      },
      // The status is asked before the question, so the warning about replacing the running
      // picture appears just for a session that is on air.
      继续直播: async () =>
        (await hasStatus(id, [liveStatus.onAir])) &&
        confirm(
          '当前直播场次正在直播中，继续直播将会使用当前设备的录制画面替换直播画面，是否确认继续直播！',
          '继续直播',
          () => openRoom(id, true),
        ),
      // Ending follows the same order: status, question, then the call.
      结束直播: async () =>
        (await hasStatus(id, [liveStatus.onAir])) &&
        confirm('关闭后当前直播间将无法继续直播，是否确认关闭直播', '结束直播', () => change(closeLive, id)),
    };
    // The order here is the order on the card. The button at place 3 is drawn blue, so the main
    // action stands fourth; a status with two or three buttons has white ones throughout.
    const offered: Record<number, (keyof typeof all)[]> = {
      [liveStatus.inReview]: ['删除', '商品管理', '编辑'],
      [liveStatus.announced]: ['删除', '分享', '商品管理', '开始直播'],
      [liveStatus.onAir]: ['结束直播', '分享', '商品管理', '继续直播'],
      [liveStatus.ended]: ['删除', '商品管理', '直播数据'],
      [liveStatus.refused]: ['删除', '拒绝原因'],
    };
    // A status without an entry still offers deletion.
    return (offered[room.broad_status] ?? ['删除']).map((name) => [name, all[name]]);
  }

  // Exactly 0 in `is_show` reads as private, so a missing value is shown as public; a missing
  // goods count is shown as 0.
  const row = (room: Session) => (
    <SessionCard
      item={room}
      note={`${room.is_show === 0 ? '私密直播' : '公开直播'} · 计划${room.target_goods_count ?? 0}件商品`}
    >
      <View style={goodsRow.buttons}>
        {buttonsOf(room).map(([title, onPress], place) => (
          <MainButton
            key={title}
            isSmall
            kind={place === 3 ? 'blue' : 'white'}
            title={title}
            style={styles.button}
            onPress={onPress}
          />
        ))}
      </View>
    </SessionCard>
  );

  return (
    <PageFrame
      title={title}
      rightTitle="直播助手"
      rightAction={() => (permissions.shop_staff_permission ? skipPage(page, 'EmpManagerPage') : noPermissionToast())}
    >
      <FeeNotice text="直播间服务费率按阶梯设置，点击查看具体服务说明" />
      {sessions.answered ? (
        <PagedList
          pager={sessions}
          footer={null}
          contentContainerStyle={styles.list}
          empty={<EmptyUi3 msg="还没有直播，去申请一场吧" />}
          renderItem={({ item }) => (
            <>
              {item.isFirstOther && <Text style={styles.divider}>—— 其它内容 ——</Text>}
              {row(item)}
            </>
          )}
        />
      ) : (
        <Skeleton />
      )}
      <BottomBar>
        <MainButton title="申请直播排期" onPress={() => skipPage(page, 'LiveApplyPage', { callback })} />
      </BottomBar>
      {shared && <ShareBottomDialog room={shared} onClose={() => setShared(undefined)} />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(24) },
  button: { minWidth: scaleSizeW(112), paddingHorizontal: scaleSizeW(22) },
  divider: { ...textStyles.caption, marginTop: scaleSizeW(32), textAlign: 'center' },
});
