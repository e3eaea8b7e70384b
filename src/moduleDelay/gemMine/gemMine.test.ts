import { expect, it } from 'vitest';
import { addBuilding, setInfo } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { joinLeague } from '../../../localserver/game/people/leagues';
import { now } from '../../../localserver/protocol';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, open, panel } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelGemMineChange } from './PanelGemMineChange';
import { PanelGemMineCompose } from './PanelGemMineCompose';
import { PanelGemMineMain } from './PanelGemMineMain';

const MINE = 110_005;
const IRON = 504_033;
const LEATHER = 504_034;

const ownedOf = ({ player }: Player, refId: number): number => player.store.get('CmdItem', String(refId))?.number ?? 0;

it('sends miners down for a shift, and takes what they bring', async () => {
  const client = await enterGame();
  const { player, tips } = client;
  const { store } = player;
  const id = player.change(() => addBuilding(store, MINE, 1, freeCell(store, MINE)));
  const visit = async () => {
    const { com } = await open(PanelGemMineMain);
    const state = (): string[] => [com.tmc('采矿中').selectedPage, com.tmc('奖励').selectedPage, com.tm('文本_倒计时').text];
    return { buttons: com.tm('组件_宝石矿场_主界面_按钮'), state };
  };
  const start = await visit();
  expect(start.state()).toEqual(['否', '无', '04:00:00']);
  await tap(start.buttons, '按钮_挖矿');
  await until(() => start.state()[0] === '是');
  await advance(2500);
  expect(start.state()[2]).toMatch(/^03:59:5[678]$/);

  await FW.GamePanelMgr.removeAllGamePanel();
  player.change(() => setInfo(store, store.get('CmdBaseBuilding', String(id))!, 'baoshikuangchang', { endTime: now() + 2 }));
  const end = await visit();
  expect(end.state()[0]).toBe('是');
  await advance(3000);
  expect(end.state()).toEqual(['否', '有', '04:00:00']);
  await tap(end.buttons, '按钮_收取');
  await until(() => end.state()[1] === '无');
  expect([ownedOf(client, IRON), tips]).toEqual([6, ['挖矿进行中', '收取成功']]);
});

it('forges what the player has the goods for', async () => {
  const client = await enterGame();
  client.player.put('CmdItem', { refId: IRON, number: 4 }, IRON);
  const { com } = await open(PanelGemMineCompose);
  await tap(com, '按钮_打造');
  await until(() => ownedOf(client, LEATHER) === 1);
  await FW.GamePanelMgr.removeAllGamePanel();
  const again = await open(PanelGemMineCompose);
  await tap(again.com, '按钮_打造');
  await until(() => client.tips.length > 0);
  expect([ownedOf(client, IRON), ownedOf(client, LEATHER)]).toEqual([1, 1]);
});

it('offers the league one thing for another, until the player withdraws it', async () => {
  const client = await enterGame();
  const { player, tips } = client;
  player.change(() => joinLeague(player.store));
  player.put('CmdItem', { refId: IRON, number: 1 }, IRON);
  const forge = await open(PanelGemMineCompose);
  await tap(forge.com, '按钮_请求交换');
  const { com } = await panel(PanelGemMineChange);
  const choose = (index: number): Promise<void> => tap(com.tm('list').itemAt(index)!);
  const chosen = (): string[] => [com.tm('物品_提供').tmc('物品').selectedPage, com.tm('物品_需求').tmc('物品').selectedPage];

  // He has no leather
  await choose(1);
  expect([chosen(), tips.splice(0)]).toEqual([['无', '无'], ['道具不足']]);
  await tap(com, '物品_需求');
  await choose(0);
  await tap(com, '按钮_确定');
  expect([chosen(), tips.splice(0)]).toEqual([['无', '有'], ['请选择提供道具']]);
  // What he wanted he offers now
  await tap(com, '物品_提供');
  await choose(0);
  expect(chosen()).toEqual(['有', '无']);
  await tap(com, '物品_需求');
  await choose(1);
  await tap(com, '按钮_确定');
  await until(() => forge.com.tmc('交易中').selectedPage === '是');
  expect([forge.com.tm('文本_描述').text, ownedOf(client, IRON)]).toEqual(['用Iron Ingot交换Leather Roll中', 0]);
  await tap(forge.com, '按钮_取消');
  await until(() => forge.com.tmc('交易中').selectedPage === '否');
  expect([forge.com.tm('文本_描述').text, ownedOf(client, IRON)]).toEqual(['', 1]);
});
