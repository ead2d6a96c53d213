import type { ReactNode } from 'react';
import { KeyboardAvoidingView, View, type ViewProps } from 'react-native';
import { CommonStyles } from '../styles';
import { PageTop, type PageTopProps } from './PageTop';

interface PageFrameProps extends PageTopProps {
  children?: ReactNode;
  /** The keyboard makes the page shorter and covers nothing of it. */
  isForm?: boolean;
}

/** The frame of a screen: its header, and its content on the grey page. */
export function PageFrame({ children, isForm = false, ...header }: PageFrameProps) {
  const Frame = isForm ? FormFrame : View;
  return (
    <Frame style={CommonStyles.container_f7f8fa}>
      <PageTop {...header} />
      {children}
    </Frame>
  );
}

const FormFrame = (props: ViewProps) => <KeyboardAvoidingView behavior="padding" {...props} />;
