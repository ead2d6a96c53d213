export * from './account';
export * from './publish';
export * from './trade';
export * from './verify';
