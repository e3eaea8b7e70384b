import { FW } from '../../framework/FW';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';

const model = () => Game.ModelMgr.ModelHeroLimitTimeRecruit;

/** What a place in the ranking takes, and what it is worth. */
export interface Band {
  readonly startRank: number;
  readonly endRank: number;
  /** A step of the hero's stars, or draws in the older kind of the event. */
  readonly point: number;
  readonly reward: GoodsList;
}

/** Once the event is over, whoever does something on a page of it is told so, and the page goes. */
export function checkOpen({ className }: HubButton): boolean {
  if (model().checkIsOpen()) return true;
  Game.showTip(FW.G_W('活动已结束'));
  Game.CtrlMgr.CtrlActivityCommon.delActivityTab(className);
  return false;
}

export const eventId = (): number => model().getCmdActivity()?.id ?? 0;
export const heroName = (): string => Game.RefMgr.RefHero.getData(model().getHeroRefId())?.name ?? '';

/** Leads to where the hero is drawn. */
export async function toDraws(button: HubButton, isNew = model().isNew): Promise<void> {
  await Game.CtrlMgr.CtrlCondition.onClickGotoKey(isNew ? 'zhaomuLimit' : 'zhaomuLimitOld');
  checkOpen(button);
}
