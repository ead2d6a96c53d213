import type { ComponentProps, ReactNode } from 'react';
import { BottomUi as AppBottomUi } from '@/ui/bottom/BottomUi';

/** The app's bar of buttons, always in the same look. */
export const BottomUi: (props: Omit<ComponentProps<typeof AppBottomUi>, 'style'>) => ReactNode = AppBottomUi;
