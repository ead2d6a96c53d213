/** Short names that the phone keeps until they are taken out, whatever is emptied by a logout: empty files in a folder. */
async function folder() {
  const { Directory, Paths } = await import('expo-file-system');
  const marks = new Directory(Paths.document, 'marks');
  marks.create({ idempotent: true });
  return marks;
}

export async function keepMark(name: string) {
  (await folder()).createFile(name, null);
}

export async function dropMark(name: string) {
  const mark = (await folder()).list().find((one) => one.name === name);
  mark?.delete();
}

export const keptMarks = async () => (await folder()).list().map(({ name }) => name);
