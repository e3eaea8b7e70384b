import path from 'node:path';

export const root = path.resolve(import.meta.dirname, '..');

/** Where the built client lies, ready to be served. */
export const site = path.join(root, 'build/site');

/** Where it lies as it is put on a server. */
export const release = path.join(root, 'build/release');

/** What is uploaded to hosts of mini games and quick games. */
export const editions = path.join(root, 'build/editions');
