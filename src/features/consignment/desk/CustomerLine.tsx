import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { phoneHide } from '@/core/format/input';
import { cardStyles } from '@/erp/common/list/cardParts';
import { Avatar } from '@/ui/image/Avatar';
import { textStyles } from '@/ui/theme';
import type { DeskCustomer } from '../types';

export const CustomerLine = ({ customer, children }: { customer: DeskCustomer; children?: ReactNode }) => (
  <View style={cardStyles.line}>
    <Avatar url={customer.customer_shop?.avatar} size={88} />
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.title}>
        {customer.name}
      </Text>
      <Text style={textStyles.caption}>{phoneHide(customer.phone)}</Text>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({ texts: { flex: 1 } });
