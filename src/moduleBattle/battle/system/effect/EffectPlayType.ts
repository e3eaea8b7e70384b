/** Where the present action stands. Those that begin with "to" last until the next frame. */
export enum EffectPlayType {
  default,
  toPlayEffect,
  playEffect,
  playDelay,
  toResetInfo,
  resetInfo,
  toCheckOver,
  checkOver,
  toEnd,
  playEnd,
  toFinish,
  finish,
}
