/*
 * Provides the row for one user and, apart from it, a hook that makes the invite button for that
 * row. A list calls useInviteButton once, and passes the element it gives for each user id as the
 * row's `button`. The invited ids live in that one hook call, so all its buttons share them.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { Avatar } from '@/ui/image/Avatar';
import { MainButton } from '@/ui/MainButton';
import { colors, textStyles } from '@/ui/theme';
import { inviteUser } from '../api';
import type { PublicUser } from '../types';

/**
 * The id is left out of the user because the row never needs it; the button is already bound to
 * one.
 */
interface InviteRowProps {
  user?: Omit<PublicUser, 'id'>;
  /** Below the name. */
  note?: ReactNode;
  button?: ReactNode;
}

/** A user who can be invited to a post. */
export const InviteRow = ({ user, note, button }: InviteRowProps) => (
  <View style={styles.row}>
    <Avatar url={user?.avatar} size={64} />
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.value}>
        {user?.nickname || '-'}
      </Text>
      {note}
    </View>
    {button}
  </View>
);

/** Gives the button that invites one user; it remembers who was invited, and can be pressed again. */
export function useInviteButton(post_id: number | string) {
  // Starts empty on each mount, so invitations sent earlier are not marked.
  const [invited, setInvited] = useState<number[]>([]);
  // Adds the id only after the request succeeded, so a failed one leaves the button blue. The
  // functional update keeps both ids when two invitations overlap. Inviting someone again adds a
  // duplicate, which `includes` doesn't mind.
  const inviteSingle = async (id: number) => {
    if (await succeed(inviteUser({ user_string: String(id), post_id }))) setInvited((ids) => [...ids, id]);
  };
  // This is a plain function that returns an element, not a component, so it can be called in a
  // loop without breaking the rules of hooks.
  return (id: number) => (
    <MainButton
      isSmall
      kind={invited.includes(id) ? 'white' : 'blue'}
      title={invited.includes(id) ? '已邀请' : '邀请'}
      style={[styles.button, invited.includes(id) && styles.grey]}
      onPress={() => OnceTap(() => inviteSingle(id), 500)}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    height: scaleSizeW(120),
    paddingHorizontal: scaleSizeW(32),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
    backgroundColor: colors.card,
  },
  texts: { flex: 1, gap: scaleSizeW(2) },
  button: { minWidth: scaleSizeW(132), height: scaleSizeW(56) },
  grey: { backgroundColor: colors.field },
});
