import { Component, type ReactNode } from 'react';
import { loadAgain } from '@/core/navigation/lazy';
import { ToastBox } from '@/core/toast';
import { leaveOldRelease } from '@/host/release';

interface BoundaryProps {
  children: ReactNode;
  /** Drawn in the place of the children; without it the user reads a toast. */
  failure?: (retry: () => void) => ReactNode;
  onFailed?: () => void;
}

/** Catches a part that fails to load or to draw, so that all around it stays. */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch() {
    const { failure, onFailed } = this.props;
    onFailed?.();
    if (failure) return;
    ToastBox.show('加载失败，请检查网络后重试');
    leaveOldRelease();
  }

  componentWillUnmount = loadAgain;

  retry = () => {
    leaveOldRelease();
    loadAgain();
    this.setState({ hasFailed: false });
  };

  render() {
    return this.state.hasFailed ? this.props.failure?.(this.retry) : this.props.children;
  }
}
