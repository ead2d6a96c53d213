import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { CustomModal } from '@/ui/sheet/CustomModal';
import type { IdentifyCategory } from '../../types';
import { getDetectionCategory } from '../api';
import { CategoryTiles } from './CategoryTiles';

type TestingCategory = Omit<IdentifyCategory, 'is_insured'>;

/** What a shop owner can send to the Quor testing service. */
export function RealCategoryModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const page = usePage();
  const [categories, setCategories] = useState<TestingCategory[]>([]);
  useAsyncEffect(async () => {
    const reply = (await SessionStore.isBoss()) && (await getDetectionCategory());
    if (isOk(reply) && Array.isArray(reply.data.data)) setCategories(reply.data.data);
  }, []);

  const choose = ({ category_id, category_name }: TestingCategory) => {
    onClose();
    skipPage(page, 'QOIdentifyChooseBrandView', { category_id, category_name });
  };
  return (
    <CustomModal visible={visible} title="选择品类" style={styles.sheet} onRequestClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        <CategoryTiles categories={categories} onPress={choose} />
      </ScrollView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({ sheet: { height: 455 }, content: { paddingVertical: scaleSizeW(32) } });
