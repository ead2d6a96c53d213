import { standIn } from './hostModule';
import { ask } from './question';

interface Alert {
  title: string;
  message: string;
  buttonPositive?: string;
  isSingle?: boolean;
}

async function showAlert({ title, message, buttonPositive = '确定', isSingle }: Alert) {
  const buttons = isSingle ? [buttonPositive] : ['取消', buttonPositive];
  return (await ask({ title, message, buttons, cancel: 0 })) === buttons.length - 1;
}

standIn('RnAlterHelper', { showAlert, showAlert2: showAlert, hideAlert2: () => undefined });
