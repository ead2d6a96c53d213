const marks = new Set<string>();

export const keepMark = async (name: string) => void marks.add(name);
export const dropMark = async (name: string) => void marks.delete(name);
export const keptMarks = async () => [...marks];
