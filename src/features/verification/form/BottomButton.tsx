import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { look } from './styles';

interface BottomButtonProps {
  title: string;
  onPress: () => unknown;
  /** Looks switched off, but still answers a tap. */
  isGrey?: boolean;
}

export const BottomButton = ({ isGrey, ...button }: BottomButtonProps) => (
  <BottomBar>
    <MainButton {...button} style={isGrey && look.grey} />
  </BottomBar>
);

export const UnderReviewButton = () => (
  <BottomButton isGrey title="审核中" onPress={() => ToastBox.show('当前审核中，不能进行操作！')} />
);
