import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { type ComponentRef, useRef, useState } from 'react';
import type { View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { beginLogPageView, endLogPageView, eventWithUserId } from '@/core/analytics';
import { openLink } from '@/core/links';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { VxFeedbackModal } from '@/ui/dialog/VxFeedbackModal';
import { useMotion } from '@/ui/motion';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { ShotView } from '@/ui/share/ShotView';
import { CommonStyles } from '@/ui/styles';
import { CategorySheet } from '../home/components/CategorySheet';
import { FadingHeader, type Place, placeOf } from '../home/components/FadingHeader';
import { HomeTop } from '../home/components/HomeTop';
import { IndentifyResultList } from '../home/components/IndentifyResultList';
import { RealCategoryModal } from '../home/components/RealCategoryModal';
import { goToEntry, toChooseBrandView } from '../home/entries';
import { useIdentHome } from '../home/useIdentHome';
import { useSharing } from '../home/useSharing';
import { PopupAdView } from '../shared/PopupAdView';
import { usePopups } from '../shared/usePopups';

type Sheet = 'categories' | 'quor' | 'share' | 'help';

/** The home of the authentication service: what each kind costs and takes, the ways into it, and cases of others. */
export default function IdentifyADView({ route }: ScreenProps<'IdentifyADView'>) {
  const { show, showimagecategory } = route.params ?? {};
  const page = usePage();
  const view = useRef<ComponentRef<typeof View>>(null);
  const isFocused = useIsFocused();
  const [sheet, setSheet] = useState<Sheet>();
  // A sheet that comes late stays below the screen that the user has gone on to.
  const shown = isFocused ? sheet : undefined;
  // Sheets tell late that they have slid out; another may be open by then.
  const close = (name: Sheet) => setSheet((open) => (open === name ? undefined : open));

  const home = useIdentHome(() => {
    if (show || showimagecategory) setSheet('categories');
  });
  const { popup, closePopup } = usePopups(3);
  const { getPicture, onShare } = useSharing(view);

  useFocus(() => {
    beginLogPageView('鉴定首页');
    eventWithUserId('Identification.HomePage');
    return () => endLogPageView('鉴定首页');
  });

  const offset = useMotion(0);
  const [place, setPlace] = useState<Place>('top');

  const distinguishAction = () => {
    setSheet('categories');
    if (home.categories?.length === 0) home.getData();
  };
  const isBoss = useRef<Promise<boolean>>(null);
  const realDistinguishActionQuor = async () => {
    isBoss.current ??= SessionStore.isBoss();
    if (await isBoss.current) setSheet('quor');
    else ToastBox.show('员工账号暂无此功能权限');
  };
  const share = () => {
    getPicture();
    setSheet('share');
  };

  return (
    <ShotView ref={view} style={CommonStyles.container_f7f8fa}>
      {isFocused && place === 'top' && <StatusBar style="light" />}
      <IndentifyResultList
        header={
          <HomeTop
            home={home}
            distinguishAction={distinguishAction}
            realDistinguishActionQuor={realDistinguishActionQuor}
            onAskForHelp={() => setSheet('help')}
          />
        }
        onScroll={({ nativeEvent: { contentOffset } }) => {
          offset.setValue(contentOffset.y);
          setPlace(placeOf(contentOffset.y));
        }}
      />
      <FadingHeader title="鉴定服务" offset={offset} place={place} onShare={share} />
      <CategorySheet
        visible={shown === 'categories'}
        onClose={() => close('categories')}
        categories={home.categories}
        reload={home.getData}
        history={home.history}
        toChooseBrandView={(category) => {
          close('categories');
          toChooseBrandView(page, category);
        }}
        goToEntry={(choice) => {
          close('categories');
          goToEntry(page, choice);
        }}
      />
      <RealCategoryModal visible={shown === 'quor'} onClose={() => close('quor')} />
      <ShareSheet
        obj={{ visible: shown === 'share' }}
        update={() => close('share')}
        ids={[0, 1, 3]}
        onShare={onShare}
        clickMaskClose
      />
      <VxFeedbackModal visible={shown === 'help'} handleCancel={() => close('help')} />
      <PopupAdView
        popup={isFocused && !sheet ? popup : undefined}
        onClose={closePopup}
        onPress={({ target, params }) => {
          closePopup();
          openLink(page, target, params);
        }}
      />
    </ShotView>
  );
}
