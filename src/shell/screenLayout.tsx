import { type ReactNode, Suspense } from 'react';
import { Boundary } from '@/ui/Boundary';
import { Load } from '@/ui/Load';
import { LoadFailure } from '@/ui/LoadFailure';
import { PageFrame } from '@/ui/PageFrame';

interface Screen {
  children: ReactNode;
  navigation: { canGoBack: () => boolean };
}

/** Around every screen: it waits while the screen loads, and one that fails leaves the others alone. */
export const screenLayout = ({ children, navigation }: Screen) => (
  <Boundary
    failure={(retry) => (
      <PageFrame hideBack={!navigation.canGoBack()}>
        <LoadFailure onRetry={retry} />
      </PageFrame>
    )}
  >
    <Suspense fallback={<Load iden />}>{children}</Suspense>
  </Boundary>
);
