import { pinyin } from 'pinyin-pro';

/** Of names that begin with none. */
export const OTHER = '#';

const soundOf = (text: string): string =>
  (/\p{Script=Han}/u.test(text) ? pinyin(text, { toneType: 'none', type: 'array' }).join('') : text).toLowerCase();

/** Under which a name stands in a list: Chinese ones by their sound. */
export function letterOf(name: string): string {
  const letter = soundOf(Array.from(name)[0] ?? '')
    .charAt(0)
    .toUpperCase();
  return /[A-Z]/.test(letter) ? letter : OTHER;
}

/** Finds names by a part of them, or of their sound. What they sound like is worked out once. */
export class NameSearch {
  private readonly sounds = new Map<string, string>();

  matches(name: string, typed: string): boolean {
    let sound = this.sounds.get(name);
    if (sound === undefined) this.sounds.set(name, (sound = soundOf(name)));
    return name.includes(typed) || sound.includes(typed.toLowerCase());
  }
}
