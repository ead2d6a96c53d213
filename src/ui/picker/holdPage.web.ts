const prevent = (event: Event) => event.preventDefault();

export function holdPage() {
  const ends = new AbortController();
  for (const name of ['touchmove', 'contextmenu', 'selectstart']) {
    window.addEventListener(name, prevent, { passive: false, signal: ends.signal });
  }
  return () => ends.abort();
}

/** The listeners above are enough. */
export const usePageHeld = () => false;
