import { get } from '@/core/request/endpoint';
import type { Material, MaterialSubject } from './types';

export const getRecommandMaterialList = get<MaterialSubject, Material[]>('api/v1/material/recommend-list');
