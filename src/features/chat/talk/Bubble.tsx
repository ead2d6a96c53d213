/*
 * Draws one chat message as a row of picture, bubble and mark. Bubble settles the sender's side
 * and picture, and Content picks the inside by the type of the body. Taps on the picture or a card
 * go to the caller's handlers, so nothing here navigates.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { type ChatUser, type IMGoodsCard, type MessageBody, serviceName } from '../types';
import { GoodsFacts, OrderFacts, TradeFacts } from './cards';

/**
 * Both handlers are optional: without onAvatar the picture can't be pressed, and without onCard a
 * tap on a card does nothing.
 */
interface BubbleProps {
  from: ChatUser;
  body: MessageBody;
  isOwn: boolean;
  /** Stands between the bubble and the free side of the row. */
  mark?: ReactNode;
  onAvatar?: (username: string) => void;
  onCard?: (card: IMGoodsCard) => void;
}

/** One message with the picture of its sender. */
export function Bubble({ from, body, isOwn, mark, onAvatar, onCard }: BubbleProps) {
  // The children keep one order for both sides. row-reverse puts the user's own picture at the
  // right and brings the mark to the left of the bubble.
  return (
    <View style={[styles.row, isOwn && styles.ownRow]}>
      {from.username === serviceName ? (
        <View style={styles.service}>
          <Icon name="headset" size={44} color={colors.inverse} />
        </View>
      ) : (
        <Touch label={`${from.nickname}的头像`} disabled={!onAvatar} onPress={() => onAvatar?.(from.username)}>
          <Avatar url={from.avatar} size={80} />
        </Touch>
      )}
      <Content body={body} isOwn={isOwn} onCard={onCard} />
      <View style={styles.mark}>{mark}</View>
    </View>
  );
}

/**
 * Orders and cards return early with the wide card style; whatever remains is drawn as text. A
 * type that isn't known here gets the notice that it isn't supported, so new kinds of messages
 * don't break the thread.
 */
function Content({ body, isOwn, onCard }: Pick<BubbleProps, 'body' | 'isOwn' | 'onCard'>) {
  const corner = isOwn ? styles.ownCorner : styles.corner;
  if (body.type === 'order') {
    return (
      <View style={[styles.bubble, corner, styles.card]}>
        <OrderFacts order={body.order} />
      </View>
    );
  }
  if (body.type === 'card') {
    const { card } = body;
    return (
      <Touch style={[styles.bubble, corner, styles.card]} onPress={() => onCard?.(card)}>
        {card.cmd === 'Trade' ? <TradeFacts order_no={card.order_no} /> : <GoodsFacts card={card} />}
      </Touch>
    );
  }
  return (
    <View style={[styles.bubble, corner, isOwn && styles.own]}>
      <Text selectable style={[styles.text, isOwn && styles.ownText]}>
        {body.type === 'text' ? body.text : '暂不支持此消息'}
      </Text>
    </View>
  );
}

/**
 * The service sign matches the pictures of 80: an icon of 44 with a padding of 18 on both sides.
 * The small corner is the one next to the picture. Cards have the bubble's greatest width of 520,
 * so they are equally wide whatever they hold.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: scaleSizeW(16) },
  ownRow: { flexDirection: 'row-reverse' },
  service: { padding: scaleSizeW(18), borderRadius: scaleSizeW(40), backgroundColor: colors.accent },
  bubble: {
    maxWidth: scaleSizeW(520),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(19),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  corner: { borderTopLeftRadius: scaleSizeW(6) },
  ownCorner: { borderTopRightRadius: scaleSizeW(6) },
  own: { backgroundColor: colors.accent },
  card: { width: scaleSizeW(520) },
  text: { color: colors.text, fontSize: scaleSizeW(30), lineHeight: scaleSizeW(42) },
  ownText: { color: colors.inverse },
  mark: { alignSelf: 'center' },
});
