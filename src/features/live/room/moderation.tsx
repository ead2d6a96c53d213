/*
 * Shows who is blocked or muted in a room, and takes or lifts either measure. Changes go through
 * `setMeasure`, which asks the server, shows the toast and returns whether it worked; the panels
 * adjust what they show only after that. The counting panel passes the chosen type to `onList`,
 * and the list panel works on that one type. The panel for a single user starts from a spoken chat
 * entry instead.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  cancelMuteOrForbidUserApi,
  getBlackForbidListApi,
  getUserMuteBlackInfoApi,
  muteOrForbidUserApi,
  type RestrictedUser,
} from '@/core/api';
import { ownPicture } from '@/core/links/hosts';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { groupService } from './groupService';
import { personCard } from './LivePusherShopDetailView';
import type { SpokenEntry } from './messages';
import { RoomPanel } from './RoomPanel';

/** 1 a block, 2 a mute. */
type Measure = 1 | 2;

/**
 * Keyed by the measure's number. `take` and `lift` are button titles, while `taken` and `lifted`
 * are the toasts after success.
 */
const measures = {
  1: { list: '拉黑列表', take: '加入黑名单', lift: '移除黑名单', taken: '已拉黑', lifted: '已解除拉黑' },
  2: { list: '禁言列表', take: '禁言', lift: '取消禁言', taken: '已禁言', lifted: '已解除禁言' },
};

/** Blocks or mutes a user, or lifts that; true once the server has done it. */
async function setMeasure(id: number, userid: string, type: Measure, isOn: boolean) {
  // `isOn` is the state wanted, not the present one: true takes the measure, false lifts it. Both
  // requests have the same parameters.
  const reply = await succeed(
    (isOn ? muteOrForbidUserApi : cancelMuteOrForbidUserApi)({ id, userid, type, loading: true }),
  );
  // A reply alone isn't success; `data.result` has to be truthy too, or the failure text is shown.
  // Without a reply this shows no toast, and the function returns false.
  if (reply) ToastBox.show(reply.data?.result ? measures[type][isOn ? 'taken' : 'lifted'] : '操作失败，请重试');
  return Boolean(reply?.data?.result);
}

interface PanelProps {
  liveRoomID: number;
  onClose: () => void;
}

/** How many users are blocked and muted. */
export const LivePusherForbiddenView = ({
  liveRoomID,
  onClose,
  onList,
}: PanelProps & { onList: (type: Measure) => void }) => (
  <RoomPanel title="禁言与拉黑" height={452} onClose={onClose}>
    {([1, 2] as const).map((type) => (
      <CountRow key={type} id={liveRoomID} type={type} onPress={() => onList(type)} />
    ))}
  </RoomPanel>
);

/**
 * A component of its own, so that each row can call `useRecord`; hooks may not be called inside
 * the `map` of the panel.
 */
function CountRow({ id, type, onPress }: { id: number; type: Measure; onPress: () => void }) {
  // Only `total` is used, so the first page is enough. Until an answer is there the row shows 0.
  const users = useRecord({ ask: () => getBlackForbidListApi({ page: 1, per_page: 10, id, type }), isQuiet: true });
  return (
    <Touch style={styles.row} onPress={onPress}>
      <Text style={styles.name}>{measures[type].list}</Text>
      <Text style={textStyles.label}>{users.data?.total ?? 0}</Text>
      <Icon name="chevron-right" size={32} color={colors.hint} />
    </Touch>
  );
}

/** The users under one measure, which can be lifted here. */
export function LivePusherBlackForbidListView({ liveRoomID: id, type, onClose }: PanelProps & { type: Measure }) {
  const pager = usePager<RestrictedUser>({
    ask: (paging) => getBlackForbidListApi({ ...paging, id, type }),
    // Rows are known by their user id, which is also what `lift` hands to `pager.drop`.
    idOf: ({ userid }) => userid,
  });
  // After success only this row is taken out. After a failure the list is asked for again, since
  // it may no longer match the server.
  const lift = async ({ userid }: RestrictedUser) =>
    (await setMeasure(id, userid, type, false)) ? pager.drop(userid) : pager.refresh();
  return (
    <RoomPanel title={measures[type].list} height={778} onClose={onClose}>
      <PagedList
        pager={pager}
        footer={null}
        empty={<EmptyUi3 msg="暂无用户" top={24} />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <Avatar url={item.avatar} size={60} />
            <Text numberOfLines={1} style={styles.name}>
              {item.nickname}
            </Text>
            <MainButton isSmall kind="outlined" title={measures[type].lift} onPress={() => lift(item)} />
          </View>
        )}
      />
    </RoomPanel>
  );
}

/** Mutes or blocks the one who wrote a line. */
export function LivePusherSingleAdminView({ liveRoomID: id, entry, onClose }: PanelProps & { entry: SpokenEntry }) {
  // `message` is a string for a typed line and a card for a wish or a bid; for a card the panel
  // quotes its title.
  const { uid: userid, message } = entry;
  // Undefined until the messaging service has answered. Meanwhile the name from the chat entry is
  // shown.
  const [profile, setProfile] = useState<{ nickName?: string; faceUrl?: string }>();
  const state = useRecord({ ask: () => getUserMuteBlackInfoApi({ id, userid }), of: [userid] });
  // What was changed in this panel since it opened, by measure. It wins over the server's first
  // answer, so the buttons turn without asking again.
  const [changed, setChanged] = useState<Partial<Record<Measure, boolean>>>({});
  useEffect(() => {
    // A code other than 0 is shown as a toast, a rejection only goes to the log. Neither closes
    // the panel, which works without the profile.
    groupService()
      .getUsersInfo([userid])
      .then(({ code, desc, data }) => (code === 0 ? setProfile(data?.[0]) : ToastBox.show(desc)), LogUtil.e);
  }, [userid]);

  function button(type: Measure) {
    // `??` matters here: after a mute is lifted, `changed[2]` is false and must win over a loaded
    // `mute` of 1. With `||` the button would still offer to lift it.
    const isOn = changed[type] ?? state.data?.[type === 1 ? 'black' : 'mute'] === 1;
    return (
      <MainButton
        kind={type === 1 ? 'blue' : 'outlined'}
        title={measures[type][isOn ? 'lift' : 'take']}
        disabled={state.loading}
        style={personCard.button}
        onPress={async () =>
          (await setMeasure(id, userid, type, !isOn)) && setChanged((now) => ({ ...now, [type]: !isOn }))
        }
      />
    );
  }

  // `?? null` keeps the avatar's ring in place without a picture, because `RoomPanel` leaves the
  // ring out for undefined.
  return (
    <RoomPanel height={440} avatar={ownPicture(profile?.faceUrl ?? '') ?? null} onClose={onClose}>
      <Text numberOfLines={1} style={personCard.name}>
        {profile?.nickName ?? entry.username}
      </Text>
      <Text numberOfLines={2} style={personCard.line}>
        他的消息:{typeof message === 'string' ? message : message.title}
      </Text>
      <View style={personCard.buttons}>
        {button(2)}
        {button(1)}
      </View>
    </RoomPanel>
  );
}

/**
 * The card's style is spread first, so that the margins and padding below replace its own.
 */
const styles = StyleSheet.create({
  row: {
    ...card,
    height: scaleSizeW(100),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    marginTop: 0,
    marginBottom: scaleSizeW(20),
    paddingVertical: 0,
  },
  name: { ...textStyles.value, flex: 1 },
});
