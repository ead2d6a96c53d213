/*
 * Draws one comment: author, date, folding text, pictures, if wanted the comment that it answers,
 * and the buttons. It keeps no data and sends nothing itself; actions go out through the
 * callbacks, and an optional callback that is left out takes its button away. The lists decide by
 * `parent`, `isShort` and `isStrip` how much is shown, so one row serves both a thread's head and
 * its replies.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { ReadMore } from '@/ui/ReadMore';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { CountButton, LikeButton } from '../feed/LikeButton';
import { Pictures } from '../feed/Tiles';
import { type CommunityComment, manualResults } from '../types';

interface CommentRowProps {
  comment: CommunityComment;
  /** How the comment that it answers shows. */
  parent?: 'quoted' | 'named';
  /** Likes above 9999 are shortened. */
  isShort?: boolean;
  /** At most three pictures. */
  isStrip?: boolean;
  /**
   * The only required action, as the like button is shown on every row.
   */
  onLike: () => void;
  onReply?: () => void;
  /**
   * Even when it is given, the link appears only if the comment has replies.
   */
  onReplies?: () => void;
  onMenu?: () => void;
}

/** One comment with what can be done to it. */
export function CommentRow({ comment, parent, isShort, isStrip, onLike, onReply, onReplies, onMenu }: CommentRowProps) {
  // A missing count is taken as 0, so no link to replies appears; with 2 the link reads 查看2条回复.
  const { users, content, parent_comment, son_comment_count = 0 } = comment;
  // With 'named' the answered author joins the name in one line, as in "甲 回复 乙", and the line is
  // cut if it is too long. The content is tested with `? :` and not `&&`, because an empty text
  // would then be drawn outside a `Text`, which React Native doesn't allow. A missing nickname
  // shows as a dash, except in the label of the reply button, where it is left out.
  return (
    <View style={styles.row}>
      <Avatar url={users?.avatar} size={64} />
      <View style={styles.body}>
        <View>
          <View style={styles.line}>
            {comment.community_user_info?.label === 1 && <Tag text="官" tone={official} />}
            <Text numberOfLines={1} style={styles.name}>
              {users?.nickname || '-'}
              {parent === 'named' && parent_comment ? ` 回复 ${parent_comment.users?.nickname || '-'}` : ''}
            </Text>
            {onMenu && (
              <Touch label="评论操作" hitSlop={scaleSizeW(20)} onPress={onMenu}>
                <Icon name="ellipsis" color={colors.caption} />
              </Touch>
            )}
          </View>
          <Text style={styles.date}>{comment.created_date || '-'}</Text>
        </View>
        {content ? <ReadMore numberOfLines={3}>{content}</ReadMore> : null}
        <Pictures
          list={comment.image_list}
          owner={comment}
          layout={isStrip ? 'strip' : 'grid'}
          height={isStrip ? 210 : 186}
        />
        {parent === 'quoted' && parent_comment ? <Quote comment={parent_comment} /> : null}
        <View style={styles.actions}>
          {onReplies && son_comment_count > 0 && (
            <Touch hitSlop={scaleSizeW(20)} style={styles.replies} onPress={onReplies}>
              <Text style={styles.link}>查看{son_comment_count}条回复</Text>
              <Icon name="chevron-right" size={26} color={colors.accent} />
            </Touch>
          )}
          <LikeButton of={comment} what="评论" isPlain={!isShort} onPress={onLike} />
          {onReply && (
            <CountButton label={`回复${users?.nickname ?? ''}`} icon="message-square" text="回复" onPress={onReply} />
          )}
        </View>
      </View>
    </View>
  );
}

/**
 * The comment that was answered, in a box of its own. When a notice applies, it replaces
 * everything, the author's name included; otherwise name, at most two lines of text before
 * unfolding, and pictures are shown.
 */
function Quote({ comment }: { comment: CommunityComment }) {
  // Deletion is tested first, so a comment that is both deleted and folded reads as deleted. If
  // neither applies, `gone` is false and the content is shown.
  const gone = comment.deleted_at
    ? '该评论已删除'
    : comment.manual_result === manualResults.folded && '不友善的内容已被折叠';
  return (
    <View style={styles.quote}>
      {gone ? (
        <Text style={textStyles.caption}>{gone}</Text>
      ) : (
        <>
          <Text style={styles.link}>{comment.users?.nickname || '-'}:</Text>
          {comment.content ? (
            <ReadMore numberOfLines={2} textStyle={styles.quoted}>
              {comment.content}
            </ReadMore>
          ) : null}
          <Pictures list={comment.image_list} owner={comment} layout="grid" height={186} />
        </>
      )}
    </View>
  );
}

/**
 * `CommentReplyList` shows it below the head when there are no replies.
 */
export const NoComments = () => <EmptyUi3 url="message-square" msg="还没有评论" top={24} />;

/**
 * Stands below its use, which works because `CommentRow` reads it only when it renders, after the
 * module has run.
 */
const official = { color: colors.inverse, ground: colors.warning };

/**
 * `flex: 1` on `name` pushes the menu mark to the right edge. `marginRight: 'auto'` on `replies`
 * takes up the free space, so that link stays left while the other buttons stay right.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(16), padding: scaleSizeW(24), backgroundColor: colors.card },
  body: { flex: 1, gap: scaleSizeW(14) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  name: { flex: 1, color: colors.body, fontSize: scaleSizeW(26), fontWeight: '600' },
  date: { color: colors.caption, fontSize: scaleSizeW(22) },
  quote: { gap: scaleSizeW(8), padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  quoted: { color: colors.body, fontSize: scaleSizeW(26) },
  link: { color: colors.accent, fontSize: scaleSizeW(24) },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: scaleSizeW(38) },
  replies: { flexDirection: 'row', alignItems: 'center', marginRight: 'auto' },
});
