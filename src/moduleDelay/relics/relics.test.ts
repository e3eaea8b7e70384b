import { expect, it, vi } from 'vitest';
import { addBuilding } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { noteRelic } from '../../../localserver/game/player/relics';
import { advance, tap, texts, until } from '../../../tests/kit';
import { enterGame, open } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { Skeleton } from '../../engine';
import { FW } from '../../framework/FW';
import { CmdBaseBuildingStatus } from '../../netProto/CmdInterface';
import type { CmdStore } from '../../netProto/messages';
import { MainCity } from '../../script/controller/mainCity/MainCity';
import { Game } from '../../script/Game';
import { bonusOf, eraEffects, relicEffects } from './bonuses';
import { eraToOpen } from './collection';
import { PanelBaozang } from './PanelBaozang';
import { PanelBaozangInfo } from './PanelBaozangInfo';

const FIRST = 150_001;

/** Relics by their numbers, from 1. */
const collection = (relics: readonly number[], tlTimeReward: number[] = []): CmdStore => ({
  tlCmdStoreBuildingRecord: relics.map((i) => ({ refId: FIRST - 1 + i, time: 1 })),
  tlTimeReward,
});

/** Puts relics into the city; found ones are open. */
function bury({ player }: Player, relics: readonly number[], isFound = true): void {
  const { CmdBaseBuildingStatus_Damage: buried, CmdBaseBuildingStatus_Perfect: opened } = CmdBaseBuildingStatus;
  const { store } = player;
  player.change(() => {
    for (const refId of relics.map((i) => FIRST - 1 + i)) {
      addBuilding(store, refId, 1, freeCell(store, refId), isFound ? opened : buried);
      if (isFound) noteRelic(store, refId);
    }
  });
}

it('shows its page without the figure when that takes too long', async () => {
  const client = await enterGame();
  bury(client, [1]);
  const figures = Skeleton.prototype as unknown as { load(): Promise<void> };
  const { load } = figures;
  vi.spyOn(figures, 'load').mockImplementation(async function (this: unknown) {
    await FW.Task.delay(3000);
    await load.call(this);
  });
  const { com } = await open(PanelBaozang);
  await advance(1000);
  expect(com.tm('组件_书').visible).toBe(false);
  await advance(1000);
  expect([com.tm('组件_书').visible, texts(com).includes('Age of Wood')]).toEqual([true, true]);
  await tap(com.tm('list_tab').itemAt(1)!);
  expect(texts(com)).toContain('Age of Brick');
  const before = com.displayObject!.children.length;
  await advance(2000);
  expect(com.displayObject!.children).toHaveLength(before);
});

it('opens where a reward waits, and stays there when it is claimed', async () => {
  const client = await enterGame();
  bury(client, [1, 5, 6, 7, 8]);
  const { com } = await open(PanelBaozang);
  const page = com.tm('组件_书');
  await until(() => page.tm('按钮_领取').visible);
  expect([page.tm('文本_标题').text, com.tm('文本_进度').text]).toEqual(['Age of Brick', '5/12']);
  await tap(page, '按钮_领取');
  await until(() => !page.tm('按钮_领取').visible);
  expect([client.tips, page.tm('文本_标题').text]).toEqual([['成功领取奖励'], 'Age of Brick']);
  expect(await Game.AppNetwork.send('CmdStoreTimeTakeRewardReqMsg', { refId: 2 })).toBeUndefined();
});

it('chooses the page to begin with', async () => {
  await enterGame();
  const { ModelItem } = Game.ModelMgr;
  const opened = (relics: number[], claimed: number[] = [], newest?: number): number => {
    ModelItem.newBaozangRefId = newest;
    return eraToOpen(collection(relics, claimed));
  };
  expect([
    opened([]),
    opened([1, 5, 6, 7, 8], [], FIRST),
    opened([1, 2, 3, 4], [1]),
    opened([1, 2, 3, 4, 9], [1], FIRST + 8),
    // The newest one leads there only once
    eraToOpen(collection([1, 2, 3, 4, 9], [1])),
    opened([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], [1, 2, 3]),
  ]).toEqual([1, 2, 2, 3, 2, 1]);
});

it('adds up what relics in the city and whole pages bring', async () => {
  const client = await enterGame();
  // The fourth lies in the bag
  bury(client, [1, 2, 3]);
  await advance(50);
  const owned = collection([1, 2, 3, 4]);
  const read = (effects: ReturnType<typeof relicEffects>) => effects.map(bonusOf).map(({ value }) => value);
  expect([read(relicEffects(owned)), read(eraEffects(owned))]).toEqual([['4%', '2%'], ['3%']]);
});

it('leads a player with a key to the next buried relic', async () => {
  const client = await enterGame();
  const relics = (await Game.CtrlMgr.getCtrlBaozang())!;
  await relics.useBaozangyaoshi();
  expect(client.tips).toEqual(['当前没有可以开启的宝藏']);
  bury(client, [1]);
  bury(client, [3, 2], false);
  await advance(50);
  const camera = vi.spyOn(MainCity.instance!, 'cameraAtGridPos');
  await relics.useBaozangyaoshi();
  const { x, y } = Game.ModelMgr.ModelBaseBuilding.getBaozangBuildByRefId(FIRST + 1)!.cmdBaseBuildingLocation;
  expect(camera).toHaveBeenCalledWith(x, y, true);
});

it('tells when a relic was found, else where it lies', async () => {
  bury(await enterGame(), [1]);
  await advance(50);
  const infoOf = async (i: number) => {
    const refStoreBuilding = Game.RefMgr.RefStoreBuilding.getData(FIRST - 1 + i)!;
    return (await open(PanelBaozangInfo, { refStoreBuilding })).com;
  };
  const found = await infoOf(1);
  await until(() => found.tm('文本_时间').text === '2030-05-15');
  expect(texts(found)).toContain('Attack  +2%');
  await FW.GamePanelMgr.removeAllGamePanel();
  expect(texts(await infoOf(2))).toContain('拥有第4个陆军地块可获得宝藏线索');
});
