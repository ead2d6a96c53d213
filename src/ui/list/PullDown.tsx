import { RefreshControl } from 'react-native';
import { colors } from '../theme';

export interface PullDownProps {
  refreshing: boolean;
  onRefresh: () => void;
}

/** Refreshes a list or a scrolling page that is pulled down at its top: `refreshControl={<PullDown … />}`. */
export const PullDown = (props: PullDownProps) => (
  <RefreshControl {...props} colors={[colors.accent]} tintColor={colors.caption} />
);
