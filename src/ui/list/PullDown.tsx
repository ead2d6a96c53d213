import { RefreshControl } from 'react-native';

export interface PullDownProps {
  refreshing: boolean;
  onRefresh: () => void;
}

/** Refreshes a list or a scrolling page that is pulled down at its top: `refreshControl={<PullDown … />}`. */
export const PullDown = (props: PullDownProps) => (
  <RefreshControl {...props} colors={['#028BFE']} tintColor="#858B9C" />
);
