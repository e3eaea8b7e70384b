// Packages that the client knows by their names

/** Brings the look and all shared pictures, and is loaded before any view. */
export const LOOK = 'commonAhead';

/** Those that the loading screens need lie apart from the others. */
const LOADING = new Set(['ahead_async', LOOK, 'effect_login_haiwai_02', 'guideAni', 'guideAni_02']);

export const folderOf = (name: string): string => (LOADING.has(name) ? 'loading/ui' : 'res/ui');

/** Those that are loaded before the game is entered. Code that loads another one beforehand adds it here. */
export const PRESENT = new Set([
  LOOK,
  'ahead_async',
  'commonFirst',
  'uncompressed',
  'common',
  'guide',
  'font',
  'font_bmfont',
  'mainCity',
  'main',
  'async',
  'build_ef_common',
  'ui_ef_common',
]);
