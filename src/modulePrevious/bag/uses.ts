import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { enumCreateBuildType } from '../../script/controller/mainCity/system/createBuilding/enumCreateBuildType';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { PALACE_BOX } from '../../script/model/ModelItem';
import { FRAGMENT, GoodsType, typeOf } from '../../script/ref/goodsTypes';
import type { GoodsList, Item } from '../../script/ref/rows/goods';
import { runningBuff } from '../../script/utils/buffs';
import type { BagTab } from './badges';
import { useOnMap } from './mapUses';
import { isSoldierItem, itemOf, RENAMING, UseType, WHEEL } from './offers';
import type { Held } from './shelves';
import { chooseHero } from './wearing';
import { follow } from './ways';

const GOLD_BOX = 'item_jinbibaoxiang';
const MARCH = 'item_ewaixingjunduilie';
const FIREWORK = 'item_yanhua';
const SHIELDS = ['item_hudun4xiaoshi', 'item_hudun8xiaoshi', 'item_hudun24xiaoshi'];

/** The bag in which something is used, which may be closed by the time that this is done. */
export interface Bag {
  readonly type: BagTab;
  /** Shows what there is now. */
  updateView(): void;
  closePanel(): Promise<void>;
}

export interface Use {
  readonly bag: Bag;
  readonly row: Held;
  readonly refId: number;
  readonly item: Item | undefined;
  readonly key: string;
  readonly count: number;
}

const uses =
  (useType: UseType) =>
  ({ item }: Use): boolean =>
    item?.useType === useType;
const isKey =
  (...keys: readonly string[]) =>
  ({ key }: Use): boolean =>
    keys.includes(key);

/** What using something does: the first line that suits it. */
const USES: readonly (readonly [suits: (use: Use) => boolean, run: (use: Use) => unknown])[] = [
  [({ refId }) => typeOf(refId) === GoodsType.customItem, useCustomItem],
  [({ refId }) => typeOf(refId) === GoodsType.skillBook, ({ bag }) => chooseHero(bag)],
  [({ refId }) => typeOf(refId) === GoodsType.heroFragment, growHero],
  [uses(UseType.relicKey), async () => (await Game.CtrlMgr.getCtrlBaozang())?.useBaozangyaoshi()],
  [({ bag }) => bag.type === ITEM_TYPE.BUILD_ITEM, placeDecoration],
  [({ item }) => isSoldierItem(item), callSoldiers],
  [({ item, refId }) => !!(item?.gotoKey ?? partsGoto(refId)), (use) => follow(use, use.item?.gotoKey ?? partsGoto(use.refId)!)],
  [uses(UseType.worldPoint), useOnMap],
  [uses(UseType.mask), useMask],
  [uses(UseType.never), () => Game.showTip(FW.G_W('该道具无法在背包使用'))],
  [isKey(GOLD_BOX), openGoldBoxes],
  [isKey(...SHIELDS), raiseShield],
  [
    (use) => use.key === FIREWORK && Game.onMainCity,
    () => Game.showTip(FW.G_W('天干物燥，小心火烛！请在空旷的世界场景燃放烟花哦~！')),
  ],
  [isKey(RENAMING), () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerChangeName(0, true)],
  [
    ({ key }) => key.startsWith(WHEEL),
    ({ bag, refId }) => Game.CtrlMgr.CtrlBag!.showPanelTurntable(refId, () => bag.updateView()),
  ],
];

/** Components are mounted elsewhere. */
const partsGoto = (refId: number): string | undefined =>
  typeOf(refId) === GoodsType.soldierCompoment ? Game.RefMgr.RefSoldierCompoment.getData(refId, false)?.gotoKey : undefined;

export async function useGoods(bag: Bag, row: Held, count: number): Promise<void> {
  const { refId } = row;
  const item = itemOf(refId);
  const use: Use = { bag, row, refId, item, key: item?.key ?? '', count };
  const [, run] = USES.find(([suits]) => suits(use)) ?? [undefined, sendUseItem];
  await run(use);
}

/** Shows what has come, over the bag, which shows itself anew after that; without anything it does so at once. */
export function show(bag: Bag, goods: GoodsList | undefined, sound = 'wupinshiyong'): void {
  if (goods?.length) void Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  else Game.CtrlMgr.CtrlMusic.playSound(sound);
  bag.updateView();
}

async function sendUseItem({ bag, count, key, refId }: Use): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num: count });
  if (!answer) return;
  const { cmdGoodsList } = answer;
  if (key === MARCH) Game.showTip(FW.G_W('额外行军队列+1使用成功'));
  if (key === FIREWORK) {
    await (await Game.CtrlMgr.getCtrlWorld())?.showPanelSpringFestivalFirewordsEff(cmdGoodsList);
    return bag.closePanel();
  }
  if (key === PALACE_BOX) Game.ModelMgr.ModelItem.changeNumberBox3TimesGet(count);
  show(bag, cmdGoodsList?.tlCmdGoods);
}

/** The answer doesn't tell what was in it. */
async function useCustomItem({ bag, item, row }: Use): Promise<void> {
  if (await Game.AppNetwork.send('CmdPropUseReqMsg', { id: row.id! })) show(bag, item?.effect);
}

/** Where his fragments are spent. */
async function growHero({ bag, refId }: Use): Promise<void> {
  const { ModelHero } = Game.ModelMgr;
  const hero = ModelHero.getCmdHero(refId - FRAGMENT);
  if (!hero || !ModelHero.checkHeroOpen()) return chooseHero(bag);
  await bag.closePanel();
  const tab = ModelHero.checkShowTalent(hero) ? 'TabHeroTalent' : 'TabHeroStarUp';
  await (await Game.CtrlMgr.getCtrlHero())?.showPanelHero(hero.refId, tab);
}

// ---- What finds a place in the city ----

const toCity = (): void => Game.showTip(FW.G_W('请前往主城进行放置'));

async function placeDecoration({ bag, item, refId }: Use): Promise<void> {
  const city = Game.onMainCity ? Game.CtrlMgr.CtrlMainCity.mainCity : undefined;
  const [building] = item?.effect ?? [];
  if (!city || !building) return toCity();
  const isPlaced = await city.creation.showCreateBuildingMenu(
    building.refId,
    building.number,
    enumCreateBuildType.decorateItem,
    refId,
  );
  Game.CtrlMgr.CtrlGuide.setClickReslut(isPlaced);
  if (isPlaced) await bag.closePanel();
}

async function callSoldiers({ bag, count, item, refId }: Use): Promise<void> {
  const city = Game.onMainCity ? Game.CtrlMgr.CtrlMainCity.mainCity : undefined;
  const [soldier] = item?.effect ?? [];
  if (!city || !soldier) return toCity();
  await city.creation.useSoldierItem(soldier.refId, refId, count);
  bag.updateView();
}

// ---- What asks first ----

async function openGoldBoxes(use: Use): Promise<void> {
  const { count } = use;
  const answer = await Game.AppNetwork.send('CmdItemGoldBoxCalReqMsg', { num: count });
  if (!answer) return;
  const strong = (words: string | number): string => `[color=#E86C3E]${words}[/color]`;
  const gold = strong(BigNumberUtil.shotNumber(answer.goldNum));
  await Game.CtrlMgr.CtrlTip.showPanelTip({
    tip: FW.G_W('使用{0}个金币宝箱，获得{1}金币。', strong(count), gold),
    isRich: true,
    btn2Text: FW.G_W('使用'),
    rightCallback: () => sendUseItem(use),
  });
}

async function raiseShield({ bag, refId }: Use): Promise<void> {
  const raise = async (): Promise<void> => {
    if (await Game.AppNetwork.send('CmdItemUseBaseBarrierReqMsg', { refId, diamond: false })) show(bag, undefined);
  };
  if (!runningBuff('base_barrier')) return raise();
  await Game.CtrlMgr.CtrlTip.showPanelTip({ tip: FW.G_W('新的护盾将替换旧的护盾，确定要使用吗'), rightCallback: raise });
}

async function useMask({ bag, refId }: Use): Promise<void> {
  const putOn = async (): Promise<void> => {
    if (!(await Game.AppNetwork.send('CmdItemUseChangeAppearanceReqMsg', { refId }))) return;
    Game.showTip(FW.G_W('使用变身卡成功'));
    bag.updateView();
  };
  if (!Game.ModelMgr.ModelPlayer.getIsUsingOrnamentCityCard()) return putOn();
  const tip = FW.G_W('您当前已有变身卡造型，再次使用会覆盖原造型，是否继续使用？');
  await Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: putOn });
}
