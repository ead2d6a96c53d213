/*
 * Lists the rights of a new user, each with a button that depends on whether it has been received.
 * An open right is first requested from the server; success reloads the list, informs the opener
 * and offers to use the right at once. A received right goes straight to its destination, which is
 * settled by its kind, then by the server's link, and ends in a toast when neither leads anywhere.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { isDebug } from '@/core/config';
import { urlIdentify } from '@/core/links/addresses';
import { skipPage } from '@/core/navigation/navigation';
import { hasScreen } from '@/core/navigation/registry';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { CategoryModal, type CategoryModalRef } from '@/features/itemForm/shared/CategoryModal';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import type { IconName } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { launchMini } from '@/ui/share/wechat';
import { useSendOnce } from '@/ui/useSendOnce';
import { getNewUserRights, takeNewUserRight } from '../api';
import { Poster, PosterRow } from '../Poster';
import { GoldIcon } from '../shared/gold';
import type { NewUserRight } from '../types';

/** Rights of these kinds open a screen of the app, whatever link the server sends. */
const kinds: Record<number, { router: string; icon: IconName }> = {
  1: { router: 'IdentifyADView', icon: 'scan-search' },
  2: { router: 'QORealIdentityADView', icon: 'microscope' },
  3: { router: 'ValuationSelectBrand', icon: 'calculator' },
  4: { router: 'OpenVip', icon: 'crown' },
};

/** What a new user is given: each right is taken first, and then used. */
export default function NewRights({ route, navigation }: ScreenProps<'NewRights'>) {
  const page = usePage();
  // The category picker is mounted at the end of the page and opened through this handle, not
  // through state.
  const categories = useRef<CategoryModalRef>(null);
  const rights = useRecord({ ask: () => getNewUserRights() });

  // Takes the user to where a right is used, from the list or from the dialog after taking it.
  function spend(right: NewUserRight) {
    // The kind wins over the link: type 3 leads to the valuation even if the server sends a web
    // address. The link counts for kinds outside the table.
    const router = kinds[right.right_type]?.router ?? right.router;
    // The order of the tests matters. A web address is no screen name, so it must be caught before
    // the screen check, or it would end in the toast. The valuation needs a category first and so
    // opens the picker instead of a page. The two advert pages get show set to 1, other screens
    // get null.
    if (!router) ToastBox.show('功能筹备中');
    else if (router.startsWith('http')) skipPage(page, 'WebView', { url: urlIdentify(router) });
    else if (router === 'ValuationSelectBrand') categories.current?.setVisible(true);
    else if (!hasScreen(router)) ToastBox.show('功能筹备中');
    else skipPage(page, router, ['IdentifyADView', 'QORealIdentityADView'].includes(router) ? { show: 1 } : null);
  }

  // Runs once a right has been taken. The reload isn't awaited, so the dialog appears at once; it
  // works with the right passed in and doesn't need the new list.
  function onTaken(right: NewUserRight) {
    rights.reload();
    // The callback comes from the route, so its type is checked before the opener is told that
    // something was taken.
    if (typeof route.params?.callBack === 'function') route.params.callBack(true);
    askUser({
      title: '领取成功',
      content: `${right.title}已放入您的账户`,
      cancelText: '稍后再说',
      confirmText: '立即使用',
      // Choosing later loses nothing, as a received right keeps a button for use in the list.
      handleConfirm: () => spend(right),
    });
  }
  // One sender serves the buttons of all rights, so they share its state.
  const send = useSendOnce();
  const take = (right: NewUserRight) =>
    send({
      call: () => takeNewUserRight({ id: right.id, loading: true }),
      isHarmless: true,
      // The list, the opener and the dialog are touched here and not earlier, so a request that
      // fails doesn't announce a right.
      onDone: () => onTaken(right),
    });

  return (
    <PageFrame title="新人权益" rightTitle="规则" rightAction={() => skipPage(page, 'VipRulesPage')}>
      <Poster icon="gift" title="新人专享礼" text="欢迎加入Velquor，以下权益免费领取">
        <RecordView isSmall record={rights} empty={<EmptyUi3 url="gift" msg="暂无可领取的权益" top={40} />}>
          {(list) =>
            list.map((right) => (
              <PosterRow key={right.id} picture={<RightPicture {...right} />} title={right.title} text={right.subtitle}>
                {right.user_receive_status ? (
                  <MainButton isSmall kind="outlined" title="去使用" onPress={() => spend(right)} />
                ) : (
                  <MainButton isSmall title="领取" onPress={() => take(right)} />
                )}
              </PosterRow>
            ))
          }
        </RecordView>
      </Poster>
      <BottomBar>
        <MainButton kind="outlined" title="添加专属客服" onPress={() => launchMini('pages/vip/addService', isDebug)} />
      </BottomBar>
      <CategoryModal ref={categories} navigation={navigation} />
    </PageFrame>
  );
}

/**
 * A known kind shows its own icon even if the server sends a picture. An unknown kind shows the
 * server's picture, and without one the gift icon.
 */
function RightPicture({ right_type, icon }: NewUserRight) {
  const own = kinds[right_type]?.icon;
  return own || !icon ? <GoldIcon name={own ?? 'gift'} size={112} /> : <ImagePre url={icon} style={styles.picture} />;
}

/**
 * The picture has the same 112 size as the icon it alternates with, so the rows line up.
 */
const styles = StyleSheet.create({
  picture: { overflow: 'hidden', width: scaleSizeW(112), height: scaleSizeW(112), borderRadius: scaleSizeW(28) },
});
