// A phone's styles cost nothing until they are drawn.
export {};
