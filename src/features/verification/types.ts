import type { Certifications } from '@/core/account/session';

interface PeerCertification {
  /** One of `reviewStatus`. */
  status: number;
  /** 1 the staff add the applicant by phone number, 2 the applicant sends them `code`. */
  type?: number;
  code?: string;
  /** Why it failed. */
  remark?: string;
}

/** One of `studentStatus`. */
export type StudentStatus = number;

/** 1 studying, 2 graduated. */
export type StudyStage = 1 | 2;

/** One course of a student. Several pictures are joined by ",". */
export interface CourseRelation {
  id: number;
  stu_status: StudentStatus;
  student_number?: string;
  student_img?: string;
  student_graduate_img?: string;
  users_course?: { id: number; course_type: number; period: string; end_at?: string } | null;
  users_audit_student_log_only?: { desc?: string } | null;
}

export interface IdentifyBasicUser extends Certifications {
  real_name?: string;
  id_card?: string;
  phone?: string;
  is_franchisee?: number;
  /** How a merchant was checked. */
  type?: number;
  peerCertification?: PeerCertification | null;
  courseRelation?: CourseRelation[] | null;
}

export interface WxIdentifyRecord {
  /** One of `reviewStatus`. */
  status: number;
  wechat_account: string;
  /** The passcode that the staff ask for. */
  code: string;
  code_expiration: string;
  desc?: string;
}

export interface CourseGroup {
  name: string;
  son_list?: { id: number; name: string }[] | null;
}

export interface StudentApplication {
  users_course_id: number;
  type: StudyStage;
  student_img?: string;
  student_graduate_img?: string;
  student_number?: string;
  /** The failed course that is applied for again. */
  id?: number;
}

/** The last application by the older form. */
export interface StudentIdentifyRecord {
  /** One of `reviewStatus`. */
  status: number;
  student_img?: string;
  desc?: string;
}

export type Verifications = Pick<Certifications, 'is_real_people' | 'is_merchant' | 'is_student'>;

export interface TrustRecord {
  id: number;
  user?: (Verifications & { id?: number; avatar?: string; nickname?: string }) | null;
  created_at: string;
  reason: string;
}

/** 1 trust that the user got, 2 trust that the user gave. */
export type TrustType = 1 | 2;

export interface HonourCertificate {
  id: number;
  /** 1: the school's own, printed on its template. */
  type: number;
  name?: string;
  img: string;
  is_new_template?: number;
  data_json?: Partial<
    Record<'real_name' | 'id_card' | 'class_category' | 'student_number' | 'certificate_num' | 'receive_time', string>
  > | null;
}

export interface HonorWall {
  id: number;
  nickname?: string;
  avatar?: string;
  list?: HonourCertificate[] | null;
}
