const LANGUAGES = ['zh', 'en'] as const;
const SIZE = /^\d+x\d+$/;

export interface Wishes {
  readonly sizes: readonly string[];
  readonly languages: readonly (typeof LANGUAGES)[number][];
  wants(name: string): boolean;
}

/** What the words behind a command choose: "852x1136" a screen, "en" a language, others what holds one of them in its name. */
export function readWishes(wishes: readonly string[], usualSizes: readonly string[]): Wishes {
  const sizes = wishes.filter((wish) => SIZE.test(wish));
  const languages = LANGUAGES.filter((language) => wishes.includes(language));
  const words = wishes.filter((wish) => !SIZE.test(wish) && !LANGUAGES.includes(wish as 'en'));
  return {
    sizes: sizes.length ? sizes : usualSizes,
    languages: languages.length ? languages : LANGUAGES,
    wants: (name) => !words.length || words.some((word) => name.includes(word)),
  };
}
