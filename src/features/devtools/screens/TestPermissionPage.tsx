import { useRef } from 'react';
import { LogUtil } from '@/core/storage';
import { type PermissionChecks, PermissionDialog } from '@/features/verification/shared/PermissionDialog';
import { TestFrame } from '../components/TestFrame';

/** Runs two of the checks that stand before protected actions. */
export default function TestPermissionPage() {
  const checks = useRef<PermissionChecks>(null);
  const actions = {
    '员工账号(老板未实名11)': () => checks.current?.isNotIdent().catch(LogUtil.e),
    '员工账号(老板已经实名11)': () => checks.current?.isNotBindAccount().catch(LogUtil.e),
  };
  return <TestFrame title="权限测试" actions={actions} overlay={<PermissionDialog ref={checks} />} />;
}
