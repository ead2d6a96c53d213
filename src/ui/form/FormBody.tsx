import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { scaleSizeW } from '@/core/screen';

/** The scrolling part of a form, for its cards. */
export const FormBody = ({ children }: { children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingTop: scaleSizeW(24) }}>
    {children}
  </ScrollView>
);
