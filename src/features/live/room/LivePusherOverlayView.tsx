/*
 * Draws the layer over a live picture and sends the lines typed into it. Room state comes in
 * through `live`, while taps go out through `actions`, `following` and `setPanel`, so the overlay
 * itself keeps only whether it is shown and when the picture was last tapped. A typed line goes
 * from ChatInput to sendChatText, which asks the group service for the signed-in user, sends the
 * line as JSON and, once it is accepted, adds the same object to the local chat log.
 */
import { useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, Pressable, StyleSheet, Text, View } from 'react-native';
import { hasPermisson } from '@/core/account/permission';
import type { LiveCurrentGoods } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Input } from '@/ui/form/Input';
import { staysTyping } from '@/ui/form/whileTyping';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { disabledLook } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { entryTypes } from '../codes';
import { ExplainingMark, GoodsPicture } from '../goods/marks';
import { AnimatedText } from './AnimatedText';
import { RoundButton } from './buttons';
import { ChatList } from './ChatList';
import { dark, darkText } from './dark';
import { groupService, sendCodes } from './groupService';
import { hasSensitiveWord, type SpokenEntry } from './messages';
import { NoticePill } from './NoticePill';
import { TopBar } from './TopBar';
import type { Following } from './useFollow';
import type { RoomState } from './useRoom';
import type { Panel, RoomActions } from './useRoomActions';

interface OverlayProps {
  live: RoomState;
  actions: RoomActions;
  following: Following;
  setPanel: (panel: Panel) => void;
  onTapPicture?: () => void;
  onClose: () => void;
}

/**
 * In milliseconds, compared strictly: a second tap after 249 counts as a double tap, one after 250
 * doesn't.
 */
const doubleTap = 250;

/** What lies over the picture: shop, notices, chat, the goods being explained, the buttons. A double tap hides it. */
export function LivePusherOverlayView({ live, actions, following, setPanel, onTapPicture, onClose }: OverlayProps) {
  const { room, currentGoods, isHostSide } = live;
  const paddingBottom = useBottomGap();
  // Hiding only sets `display: 'none'` and keeps the layer mounted, so a half-typed line in
  // ChatInput is still there when the layer returns.
  const [isShown, setIsShown] = useState(true);
  // A ref, since a tap alone needn't draw anything again. 0 means that no tap is waiting for a
  // second one.
  const lastTap = useRef(0);

  // Each tap closes the keyboard and is passed on to the caller, whether or not it turns out to be
  // half of a double tap.
  function tapPicture() {
    Keyboard.dismiss();
    onTapPicture?.();
    // With taps 200 ms apart, the second is a double tap and sets `lastTap` back to 0. A quick
    // third tap is therefore measured against 0 and starts a new pair instead of forming another
    // double with the second.
    const isDouble = Date.now() - lastTap.current < doubleTap;
    lastTap.current = isDouble ? 0 : Date.now();
    // Hiding takes a double tap, but while the layer is hidden a single one is enough to bring it
    // back.
    if (isDouble || !isShown) OnceTap(() => setIsShown(!isShown));
  }

  // Only the host side can answer a card or moderate a sender, and not for its own entries. The
  // sender tap asks for the 'live' permission after this check, so a viewer's tap causes no
  // permission request; if it is granted, the entry itself becomes the panel.
  const mayAnswer = ({ uid }: SpokenEntry) => isHostSide && uid !== live.member?.userid;

  // The Pressable comes first, so the layer lies above it and gets touches before it. Of the
  // purchases only the first is drawn, with its text as key, so a different text mounts a new
  // AnimatedText.
  return (
    <KeyboardAvoidingView behavior="padding" style={StyleSheet.absoluteFill}>
      <Pressable testID="picture" focusable={false} style={StyleSheet.absoluteFill} onPress={tapPicture} />
      <View style={[styles.layer, !isShown && styles.hidden]}>
        <TopBar
          room={room}
          viewers={live.viewers}
          onFollow={following.follow}
          onShop={() => setPanel('shop')}
          onClose={onClose}
        />
        {Boolean(room.desc) && (
          <Text numberOfLines={2} style={styles.introduction}>
            {room.desc}
          </Text>
        )}
        <NoticePill text={room.top_lang} limit={20} />
        {!live.netConnected && <Text style={styles.warning}>网络异常</Text>}
        <View style={[styles.lower, { paddingBottom }]}>
          {live.purchases[0] && (
            <AnimatedText key={live.purchases[0]} text={live.purchases[0]} onGone={live.nextPurchase} />
          )}
          <View style={styles.talk}>
            <ChatList
              log={live.chat}
              onCard={(entry) => mayAnswer(entry) && actions.answerCard(entry)}
              onSender={async (entry) => mayAnswer(entry) && (await hasPermisson('live')) && setPanel(entry)}
            />
            {currentGoods && <CurrentGoods goods={currentGoods} actions={actions} canBuy={!isHostSide} />}
          </View>
          <View style={layout.row}>
            <ChatInput live={live} />
            {isHostSide && <RoundButton label="更多" icon="ellipsis" onPress={() => setPanel('more')} />}
            <RoundButton label="分享" icon="forward" onPress={actions.share} />
            <RoundButton label="直播商品" icon="shopping-bag" color={colors.price} onPress={actions.openGoods} />
          </View>
        </View>
      </View>
    </KeyboardAvoidingView>
  );
}

const CurrentGoods = ({
  goods,
  actions,
  canBuy,
}: {
  /**
   * `price` is in fen, a hundredth of a yuan: from 100,000,000 fen, or 1,000,000 yuan, the figure
   * shrinks from 30 to 24 to fit the narrow card. A missing price counts as 0 here.
   */
  goods: LiveCurrentGoods;
  actions: RoomActions;
  /**
   * False on the host side, which has no buy button; there the picture carries the sold-out mark
   * instead. For a viewer the button tells it by title and look, but keeps its `onPress`, so
   * `actions.buy` gets sold-out goods too.
   */
  canBuy: boolean;
}) => (
  <View testID="explained" style={styles.goods}>
    <Touch onPress={() => actions.goDetail(goods.stock_code)}>
      <GoodsPicture url={goods.image_url} isSoldOut={!canBuy && !goods.available_stock_num}>
        <ExplainingMark />
      </GoodsPicture>
      <Text numberOfLines={2} style={styles.title}>
        {goods.title}
      </Text>
    </Touch>
    <Price fen={goods.price} size={(goods.price ?? 0) < 100_000_000 ? 30 : 24} />
    {canBuy && (
      <MainButton
        isSmall
        title={goods.available_stock_num ? '抢购' : '已售罄'}
        style={[styles.buy, !goods.available_stock_num && disabledLook]}
        onPress={() => actions.buy(goods)}
      />
    )}
  </View>
);

/**
 * Own wording for two refusals; for the other codes sendChatText shows the service's `desc`.
 */
const sendTexts = { [sendCodes.muted]: '您已被禁止发言', [sendCodes.notLoggedIn]: '当前未登录' };

/** Sends a line to the room's chat; true unless the service can't be reached, when the text stays in its field. */
async function sendChatText({ room, role, member, chat }: RoomState, message: string) {
  // `void` turns the toast into undefined, which tells ChatInput to keep the text. This happens
  // when no signed-in user is given and when a call throws. A refusal of the line itself, such as
  // for a muted member, still ends in true and clears the field.
  try {
    const user = await groupService().getLoginUser();
    if (user.code !== 0) return void ToastBox.show(user.desc);
    // Serves as message body and as local log entry at once. Receivers read `message` and `role`
    // from it in channel.ts, so these names must stay the same on both sides.
    const line = { type: entryTypes.line, role, message, uid: user.data ?? '', username: member?.nickname };
    const { code, desc } = await groupService().sendGroupTextMessage(
      room.broad_group_id ?? '',
      JSON.stringify(line),
      0,
    );
    if (code === 0) chat.add(line);
    else ToastBox.show(sendTexts[code] ?? desc);
    return true;
  } catch {
    return void ToastBox.show('消息发送失败');
  }
}

function ChatInput({ live }: { live: RoomState }) {
  // Kept here rather than in the overlay, so typing doesn't draw the chat list again.
  const [text, setText] = useState('');
  const send = useLockFn(async () => {
    // Blank text is dropped, but other text goes out untrimmed.
    if (!text.trim()) return;
    if (hasSensitiveWord(text, live.room.sensitive_words)) return ToastBox.show('消息中包含敏感词,请重新输入');
    // Typing can go on while the line is being sent, so only the sent part is cut off: with
    // 'hello' sent and 'hello all' in the field, ' all' stays. If the beginning has been edited
    // meanwhile, nothing is cut.
    if (await sendChatText(live, text)) setText((now) => (now.startsWith(text) ? now.slice(text.length) : now));
  });
  // Being muted changes only the placeholder; the refusal itself comes from the service.
  // `submitBehavior="submit"` sends without giving up focus, so the keyboard stays open for the
  // next line.
  return (
    <View style={styles.field}>
      <Input
        value={text}
        accessibilityLabel="聊天内容"
        placeholder={live.isMuted ? '您已被禁言' : '说点什么...'}
        placeholderTextColor={dark.faint}
        returnKeyType="send"
        submitBehavior="submit"
        blurOnSubmit={false}
        maxLength={200}
        style={styles.input}
        onChangeText={setText}
        onSubmitEditing={send}
      />
      {Boolean(text) && (
        <View {...staysTyping}>
          <Touch label="发送" hitSlop={scaleSizeW(20)} onPress={send}>
            <Icon name="send" size={36} color={colors.inverse} />
          </Touch>
        </View>
      )}
    </View>
  );
}

/**
 * 'box-none' on `layer` and `lower` lets touches between their children fall through to the
 * Pressable below; without it the tap on the picture would be swallowed.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
  introduction: { ...darkText.caption, marginHorizontal: scaleSizeW(24), marginBottom: scaleSizeW(12) },
  warning: {
    ...darkText.value,
    alignSelf: 'center',
    marginTop: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(8),
    borderRadius: scaleSizeW(8),
    backgroundColor: 'rgba(255,0,0,0.5)',
  },
  lower: {
    flex: 1,
    justifyContent: 'flex-end',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    pointerEvents: 'box-none',
  },
  talk: { flexDirection: 'row', alignItems: 'flex-end', gap: scaleSizeW(16) },
  goods: {
    width: scaleSizeW(220),
    gap: scaleSizeW(6),
    padding: scaleSizeW(10),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  title: { ...textStyles.value, marginTop: scaleSizeW(8), fontSize: scaleSizeW(24), lineHeight: scaleSizeW(32) },
  buy: { alignSelf: 'stretch', backgroundColor: colors.price },
  field: {
    flex: 1,
    height: scaleSizeW(72),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(36),
    backgroundColor: dark.pill,
  },
  input: { ...darkText.value, flex: 1, minWidth: 0, height: '100%', padding: 0, outlineWidth: 0 },
});
