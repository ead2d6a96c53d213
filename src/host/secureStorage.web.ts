// A browser has none.
export {};
