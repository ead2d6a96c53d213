// A browser has no secure storage.
export {};
