import { get } from '../request/endpoint';

/** Lets the holder put files into the object storage for a while. */
interface StorageAccess {
  credentials: { SecurityToken: string; AccessKeyId: string; AccessKeySecret: string };
  aliyun_oss_endpoint: string;
}

export const getStsToken = get<object, StorageAccess>('api/v1/oss/sts-token');
/** Gives this access to people who are registering, and have no session yet. */
export const getStsNoToken = get<object, StorageAccess>('api/v1/oss/sts-no-token');
