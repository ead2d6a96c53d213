/** The addresses that the app asks from now on, by endpoint. */
export function watchRequests() {
  const spy = jest.spyOn(globalThis, 'fetch');
  const earlier = spy.mock.calls.length;
  return ({ path }: { path: string }) =>
    spy.mock.calls
      .slice(earlier)
      .map(([address]) => new URL(String(address)))
      .filter(({ pathname }) => pathname.endsWith(path))
      .map(({ searchParams }) => Object.fromEntries(searchParams));
}
