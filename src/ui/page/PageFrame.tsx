import type { ReactNode } from 'react';
import { KeyboardAvoidingView, View, type ViewProps } from 'react-native';
import { useLeaveQuestion } from '../form/useLeaveQuestion';
import { CommonStyles } from '../styles';
import { PageTop, type PageTopProps } from './PageTop';

interface PageFrameProps extends PageTopProps {
  children?: ReactNode;
  /** The keyboard makes the page shorter and covers nothing of it. iOS sees to that itself in web pages. */
  hasKeyboard?: boolean;
  /** Such a page, which also asks before what was entered is lost. A form with a `goBack` does so itself. */
  isForm?: boolean;
}

/** The frame of a screen: its header, and its content on the grey page. */
export function PageFrame({ children, hasKeyboard = false, isForm = false, ...header }: PageFrameProps) {
  const Frame = isForm || hasKeyboard ? KeyboardFrame : View;
  const Top = isForm && !header.goBack ? FormTop : PageTop;
  return (
    <Frame style={CommonStyles.container_f7f8fa}>
      <Top {...header} />
      {children}
    </Frame>
  );
}

const KeyboardFrame = (props: ViewProps) => <KeyboardAvoidingView behavior="padding" {...props} />;

const FormTop = (header: PageTopProps) => <PageTop {...header} goBack={useLeaveQuestion()} />;
