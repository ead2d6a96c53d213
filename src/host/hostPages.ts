import { Linking } from 'react-native';
import { buildSettings } from '@/core/config';
import { standIn } from './hostModule';

const open = (page: string) => () => Linking.openURL(`${buildSettings.websiteUrl}${page}`);

standIn('RnSkipHelper', { toUserRule: open('user-rule'), toSecretRule: open('secret-rule') });
