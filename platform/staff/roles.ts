/*
 * Keeps the roles of a shop: lists them with the number of their holders, saves and deletes them,
 * and gives a shop without roles the default ones. Changes are made in the shared `world.roles`,
 * after `changeableRole` has found the role in the session's shop. Members refer to roles by id,
 * so deleting one also takes its id from them.
 */
import { delRole, getSaasRoleList, permissionList, requestAddDefaultROle, saveRole } from '@/features/staff/api';
import { answer, type Call, Refusal } from '../answer';
import { byId, nextId } from '../records';
import { isInCharge, shopOf, staffOf } from '../standing';
import { defaultRoles } from '../world/roles';

export const rolesOf = ({ world, session }: Call) => world.roles.filter(({ shop_id }) => shop_id === session.shopId);

const managing = { right: 'shop_staff_permission' } as const;

const ownRole = (call: Call, id: number) => byId(rolesOf(call), id, '角色不存在或已删除');

/** Staff give no rights to themselves. */
function changeableRole(call: Call, id: number) {
  const role = ownRole(call, id);
  if (!isInCharge(call) && staffOf(call)?.role_ids.includes(id)) throw new Refusal(140022, '不能修改自己的角色');
  return role;
}

answer(permissionList, (_, { world }) => world.permissions);

answer(
  getSaasRoleList,
  (_, call) =>
    rolesOf(call).map((role) => ({
      ...role,
      staff_count: call.world.staff.filter(({ role_ids }) => role_ids.includes(role.id)).length,
    })),
  managing,
);

answer(
  saveRole,
  ({ id, role_name, permission_ids }, call) => {
    const { roles } = call.world;
    if (!role_name?.trim() || !permission_ids?.length) throw new Refusal(140020, '请填写角色名称并选择权限');
    // The role being saved is passed over, so it can keep its name. Spaces at either end don't
    // make a name different.
    if (rolesOf(call).some((role) => role.id !== id && role.role_name.trim() === role_name.trim())) {
      throw new Refusal(140021, '角色名称已存在');
    }
    if (id) Object.assign(changeableRole(call, id), { role_name, permission_ids });
    else roles.push({ id: nextId(roles), shop_id: shopOf(call).id, role_name, permission_ids });
  },
  managing,
);

answer(
  delRole,
  ({ id }, call) => {
    const { roles, staff } = call.world;
    roles.splice(roles.indexOf(changeableRole(call, id)), 1);
    // A member who loses their last role here is left with none; the next edit must choose one
    // unless they are an administrator.
    for (const member of staff) member.role_ids = member.role_ids.filter((held) => held !== id);
  },
  managing,
);

answer(
  requestAddDefaultROle,
  (_, call) => {
    const { roles, permissions } = call.world;
    if (rolesOf(call).length > 0) return;
    // `nextId` runs anew for each push, so it takes the role just added into account.
    for (const role of defaultRoles(permissions)) roles.push({ ...role, id: nextId(roles), shop_id: shopOf(call).id });
  },
  managing,
);
