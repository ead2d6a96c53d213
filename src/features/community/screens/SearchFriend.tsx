/*
 * Finds users by keyword and lists them with an invite button each. Typing only changes `keyword`;
 * the search key and the button both run `search`, which makes the pager load from the start. The
 * post to invite to comes from the route and goes into the invite buttons, not into the search.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors } from '@/ui/theme';
import { searchUser } from '../api';
import { InviteRow, useInviteButton } from '../invite/InviteRow';
import type { PublicUser } from '../types';

/** The user looks for somebody by name, to invite them to a post. */
export default function SearchFriend({ route }: ScreenProps<'SearchFriend'>) {
  const [keyword, setKeyword] = useState('');
  const buttonFor = useInviteButton(route.params?.post_id ?? 0);
  // `manual` leaves the first load to `search`, so opening the screen asks for nothing. Later
  // pages use the keyword as it stands in the field at that time.
  const users = usePager<PublicUser>({
    ask: (paging) => searchUser({ ...paging, keyword }),
    perPage: 20,
    manual: true,
    spinner: { first: true, reload: true },
  });
  const search = () => {
    Keyboard.dismiss();
    OnceTap(() => users.reload(), 500);
  };

  // `buttonFor` is also the list's `extraData`, so that rows are drawn again when the buttons
  // change though the users haven't.
  return (
    <PageFrame title="搜索用户">
      <View style={styles.bar}>
        <View style={styles.field}>
          <InputSearchUi
            autoFocus
            icon="search"
            placeholder="请输入关键词搜索"
            value={keyword}
            onChangeText={setKeyword}
            clearInput={() => setKeyword('')}
            onTapSearch={search}
          />
        </View>
        <MainButton isSmall title="搜索" style={styles.button} onPress={search} />
      </View>
      <PagedList
        pager={users}
        extraData={buttonFor}
        empty={<EmptyUi3 url="users-round" msg="没有找到相关用户" />}
        renderItem={({ item }) => <InviteRow user={item} button={buttonFor(item.id)} />}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    paddingBottom: scaleSizeW(16),
    backgroundColor: colors.card,
  },
  field: { flex: 1 },
  button: { minWidth: scaleSizeW(112) },
});
