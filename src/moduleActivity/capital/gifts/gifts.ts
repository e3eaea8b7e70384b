import type { CapitalGiftBag } from '../../../script/ref/rows/activities';
import { Game } from '../../../script/Game';
import { fill, write } from '../../../script/controller/common/rows/children';
import type { Component } from '../../../uikit';
import { showPicture } from '../pictures';

/** Such gifts reach players by themselves. */
const AUTOMATIC = 1;

export interface Gift {
  readonly bag: CapitalGiftBag;
  readonly left: number;
}

/** All that the king can give, and how many are left. Nothing comes of a failed request. */
export async function askForGifts(caller: object): Promise<Gift[] | undefined> {
  const told = await Game.AppNetwork.send('CmdCapitalGiftBagInfoReqMsg', {}, caller);
  if (!told) return undefined;
  const used = new Map(told.tlCmdCapitalGiftBag.map(({ refId, useTimes }) => [refId, useTimes]));
  const bags = Game.RefMgr.RefCapitalGiftBag.getTlRef().map(({ data }) => data);
  return bags.filter(({ type }) => type !== AUTOMATIC).map((bag) => ({ bag, left: bag.limitNumber - (used.get(bag.id) ?? 0) }));
}

export function showGift(row: Component, { bag, left }: Gift): void {
  showPicture(row, bag.icon);
  write(row, '文本_名字', bag.name);
  fill(row, '文本_数量', { num: left, max: bag.limitNumber });
}
