import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';

/** Names of files as the client asks for them, with those under which they lie. */
export type Names = Record<string, string>;

export const mapScript = (names: Names): string => `globalThis.fnVersionFileInfo = ${JSON.stringify(names)};\n`;

/** The first one has the plain names of files that each language has of its own. */
export const LANGUAGES = ['en-US', 'zh-CN'] as const;

/** Name of a file that each language has of its own: "index.js" and "index_zh-CN.js". */
export function named(name: string, language: string): string {
  const { ext } = path.parse(name);
  return language === LANGUAGES[0] ? name : `${name.slice(0, -ext.length)}_${language}${ext}`;
}

/** Files that a language has in place of others, by language. */
export const readLanguageFiles = async (): Promise<Record<string, Names>> =>
  JSON.parse(await readFile(path.join(root, 'boot/languageFiles.json'), 'utf8')) as Record<string, Names>;
