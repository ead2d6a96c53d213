const store = 'marks';

/** A browser keeps the names in its database: a logout empties the whole `localStorage`. */
const ask = <T>(work: (marks: IDBObjectStore) => IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    const opening = indexedDB.open('tosvi');
    opening.onupgradeneeded = () => opening.result.createObjectStore(store);
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => {
      const database = opening.result;
      const change = database.transaction(store, 'readwrite');
      const request = work(change.objectStore(store));
      change.oncomplete = () => resolve(request.result);
      change.onabort = () => reject(change.error);
      database.close();
    };
  });

export const keepMark = (name: string) => ask((marks) => marks.put(name, name));
export const dropMark = (name: string) => ask((marks) => marks.delete(name));
export const keptMarks = async () => (await ask((marks) => marks.getAllKeys())).map(String);
