import type { Language } from './language';

/** Smallest, highest and widest screen. */
export const SIZES = ['640x1136', '640x1386', '852x1136'];
export const GROUNDS = { night: '#2b2140', paper: '#f3e4c3' };

/** What is shown. The page's address keeps it, so that it is still there after a reload. */
export interface State {
  /** Address of the view without "ui://". */
  view: string;
  /** Width and height of the screen. */
  size: string;
  language: Language;
  ground: keyof typeof GROUNDS;
  /** Transition that plays. */
  play: string;
  /** By controller; those of parts are "part/controller". */
  pages: Record<string, string>;
}

/** It begins with the sheet of all blocks. */
const START: State = { view: '__test_fn_blocks/全部', size: SIZES[0]!, language: 'zh', ground: 'night', play: '', pages: {} };
const PAGE = 'page.';

export function readState(query: string): State {
  const values = [...new URLSearchParams(query)];
  const pages = values.filter(([key]) => key.startsWith(PAGE)).map(([key, page]) => [key.slice(PAGE.length), page]);
  return { ...START, ...Object.fromEntries(values), pages: Object.fromEntries(pages) as State['pages'] };
}

/** Says only what isn't as at the start. */
export function writeState({ pages, ...state }: State): string {
  const values = Object.entries(state).filter(([key, value]) => value !== START[key as keyof State]);
  return `?${new URLSearchParams([...values, ...Object.entries(pages).map(([name, page]) => [PAGE + name, page])])}`;
}
