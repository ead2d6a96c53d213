/** A right, or a group of rights; a role grants rights, never groups. */
export interface PermissionNode {
  id: number;
  permission_name: string;
  children?: PermissionNode[];
}

export interface StaffRole {
  id: number;
  role_name: string;
  permission_ids: number[];
  /** How many members hold it. */
  staff_count: number;
}

interface MainPermissions {
  /** Passes every test of rights and needs no role. */
  is_admin: number | boolean;
  /** Gets the questions that come from the trade market; a shop has one such member at most. */
  is_chat: number | boolean;
  is_knowledge_base: number | boolean;
}

export interface StaffMember extends MainPermissions {
  id: number;
  staff_name: string;
  staff_phone: string;
  /** The calling code, without "+". */
  region_code?: string;
  avatar: string;
  /** The phone was verified. */
  is_complete: number | boolean;
  role_list?: Pick<StaffRole, 'id' | 'role_name'>[];
}

/** A member as the editor sends it. */
export interface StaffFields extends MainPermissions {
  avatar: string;
  staff_name: string;
  staff_phone: string;
  phone_region: string;
  role_id: number[];
  /** For a phone that isn't verified yet. */
  captcha?: string;
  /** Joined by commas; 0 is the main shop. */
  sub_shop_ids: string;
}
