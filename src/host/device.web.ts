const key = 'deviceId';

export const packageId = () => 'com.velquor.tosvi';
export const deviceBrand = () => '';

let id: string | undefined;

/** One id for each tab, which a logout leaves alone; without storage, one for each visit. */
export async function deviceId() {
  if (id) return id;
  id = crypto.randomUUID?.() ?? `${Date.now()}${Math.random()}`;
  try {
    id = sessionStorage.getItem(key) ?? id;
    sessionStorage.setItem(key, id);
  } catch {
    // A browser may refuse storage; the id then lives as long as the page.
  }
  return id;
}
