import type { ReactNode } from 'react';
import { View } from 'react-native';
import { PageTop, type PageTopProps } from './PageTop';
import { CommonStyles } from './styles';

/** The frame of a screen: its header, and its content on the grey page. */
export const PageFrame = ({ children, ...header }: PageTopProps & { children?: ReactNode }) => (
  <View style={CommonStyles.container_f7f8fa}>
    <PageTop {...header} />
    {children}
  </View>
);
