export * from './app';
export * from './catalogue';
export * from './gates';
export * from './live';
export * from './media';
export * from './pages';
