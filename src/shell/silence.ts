// Pickers hand their choice back through a function in the route's parameters. Navigation state is never stored here,
// so the warning about it is none.
const warn = console.warn;
console.warn = (...given: unknown[]) => {
  if (!String(given[0]).startsWith('Non-serializable values were found in the navigation state')) warn(...given);
};
