// Only a browser needs the delay: a phone's styles cost nothing until they are drawn.
export {};
