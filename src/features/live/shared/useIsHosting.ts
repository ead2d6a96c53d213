import { useNavigationState } from '@react-navigation/native';
import type { RouteParams } from '@/core/navigation/routes';

/** Whether this phone hosts the room on a page below. Its own stream would go back into the microphone. */
export const useIsHosting = (roomId?: number) =>
  useNavigationState(({ routes }) =>
    routes.some(({ name, params }) => {
      if (name !== 'LivePusherPageView') return false;
      const { roomID, is_pusher = true } = (params ?? {}) as Partial<RouteParams<'LivePusherPageView'>>;
      return is_pusher && Number(roomID) === Number(roomId);
    }),
  );
