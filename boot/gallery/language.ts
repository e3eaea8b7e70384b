/*
 * Switches the language of the gallery's views and samples. The module's language picks from pairs
 * in say, while services.translate handles single words; speak sets both.
 */
import { complain, loader } from '../../src/engine';
import { services } from '../../src/uikit';
import type { Words } from '../../ui/samples';

export type Language = 'zh' | 'en';

const ENGLISH = 'res/texts/en-US.json';
const CHINESE = /\p{Script=Han}/u;

let language: Language = 'zh';

/** Has views that are made from now on speak a language. */
export async function speak(spoken: Language): Promise<void> {
  // Loaded before the switch, since translate looks words up without waiting.
  if (spoken === 'en') await loader.load(ENGLISH);
  language = spoken;
  services.translate = spoken === 'zh' ? (words) => words : translate;
}

export const forgetTexts = (): void => loader.drop(ENGLISH);

function translate(words: string): string {
  const english = loader.get<Record<string, string>>(ENGLISH)?.[words];
  // Words without Chinese characters, such as "100", pass unchanged and without complaint.
  if (english === undefined && CHINESE.test(words)) complain(`No English for "${words}"`);
  return english ?? words;
}

export function say(words: Words): string {
  if (typeof words !== 'object') return services.translate(String(words));
  return words[language === 'zh' ? 0 : 1];
}
