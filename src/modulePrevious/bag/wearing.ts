import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Held, Place } from './shelves';
import type { Bag } from './uses';

const HEROES = 'yingxiongliebiao';
/** Milliseconds until the bag has made room for the words. */
const PAUSE = 500;

/** Leaves for the list of heroes, if the player has come as far. */
export async function chooseHero(bag: Bag): Promise<void> {
  if (await Game.CtrlMgr.CtrlCondition.onClickGotoKey(HEROES)) await bag.closePanel();
}

/** Gives a piece to the hero for whom the bag was opened; else the player chooses one first. */
export async function wear(bag: Bag, place: Place | undefined, { id }: Held): Promise<void> {
  if (place) await putOn(bag, place.heroId, id!);
  else await chooseHero(bag);
}

export async function replace(bag: Bag, { data, heroId }: Place, { id }: Held): Promise<void> {
  if (id === data?.id) Game.showTip(FW.G_W('这个就是当前佩戴的装备，请选择其他'));
  else await putOn(bag, heroId, id!);
}

export async function takeOff(bag: Bag, { data, heroId }: Place): Promise<void> {
  if (!data || !(await Game.ModelMgr.ModelHero.doDownHeroEquip(heroId, data.id))) return;
  Game.showTip(FW.G_W('成功卸下装备'));
  await bag.closePanel();
}

async function putOn(bag: Bag, heroId: number, piece: number): Promise<void> {
  const { ModelHero, ModelItem } = Game.ModelMgr;
  const suite = (): number => ModelItem.getSuiteHeroEquipExSkill(ModelHero.getHeroEquipByHeroId(heroId));
  const former = suite();
  if (!(await ModelHero.doUpHeroEquip(heroId, piece))) return;
  const name = former ? undefined : Game.RefMgr.RefHeroEquipSuite.getData(suite(), false)?.name;
  const words = name ? FW.G_W('激活{0}套装', name) : FW.G_W('佩戴成功');
  // The bag is gone by then
  clock.once(PAUSE, Game.CtrlMgr.CtrlBag!, () => Game.showTip(words));
  await bag.closePanel();
}
