/** The helper groups, for call sites that read better with the group's name. */
export * as DateUtil from './date';
export * as InputUtil from './input';
export * as TimeUtil from './time';
export * as Validator from './validator';
