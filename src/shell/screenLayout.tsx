import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Awaiting } from '@/ui/page/Awaiting';
import { Boundary } from '@/ui/page/Boundary';
import { Load } from '@/ui/page/Load';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles } from '@/ui/styles';

interface Screen {
  children: ReactNode;
  navigation: { canGoBack: () => boolean };
}

/** Around every screen: it waits while the screen loads, and one that fails leaves the others alone. */
export function screenLayout({ children, navigation }: Screen) {
  const frame = (content: ReactNode) => <PageFrame hideBack={!navigation.canGoBack()}>{content}</PageFrame>;
  const waiting = (
    <View style={CommonStyles.flex}>
      <Load />
    </View>
  );
  return (
    <Boundary failure={(retry) => frame(<LoadFailure onRetry={retry} />)}>
      <Awaiting fallback={frame(waiting)}>{children}</Awaiting>
    </Boundary>
  );
}
