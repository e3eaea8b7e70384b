// Packages that the client knows by their names

/** Brings the look, and the pictures of early views. It is loaded before any view. */
export const LOOK = 'commonAhead';

/** Brings the pictures that packages of the game share. It is loaded while the player logs in. */
export const SHARED = 'async';

/** Packages and single views that a player may see before he enters the game. What they show delays his first login. */
const EARLY = new Set([
  LOOK,
  'ahead_async',
  'effect_login_haiwai_02',
  'login',
  'serverList',
  'ui://common/组件_登陆前提示弹窗',
  'ui://common/组件_通用提示弹窗',
  'ui://common/组件_网络异常提示',
]);

export const isEarly = (address: string): boolean => EARLY.has(address) || EARLY.has(address.split('/')[2]!);

/** Those that the loading screens need lie apart from the others. */
const LOADING = new Set(['ahead_async', LOOK, 'effect_login_haiwai_02', 'guideAni']);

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
  'worldCityChangeAni',
  // Before its maps
  'expedition',
  // Before the levels of the puzzle
  'newGame',
]);

/** Those with what stands in the city and on the map: buildings and their flags, soldiers who do no more, and the witch. */
export const isTouched = (name: string): boolean =>
  /^((zc|sj)_build_|build_ef_common$|soldier_(\d+(_idle)?|witch_\w+)$)/.test(name);

/** Views of the city whose pictures are touched there, too: signs and buttons over what stands in it. */
export const isSign = (address: string): boolean => /^ui:\/\/mainCity\/组件_建筑(_|顶部)/.test(address);
