/*
 * Checks the harvester's pages, its charges and its upgrade. Before each case a player enters the
 * game and gets a harvester of level 2, for which a charge lasts 4 hours. The first cases fix the
 * time that is left, while the others use the local server's own answers and replace what the SDK
 * says about videos and payment.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addBuilding } from '../../../../localserver/game/city/buildings';
import { freeCell } from '../../../../localserver/game/city/ground';
import { advance, tap, until } from '../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { Game } from '../../Game';
import { PanelGetCoinsAuto } from './PanelGetCoinsAuto';
import { PanelGetCoinsAutoTimesRecharge } from './PanelGetCoinsAutoTimesRecharge';

const HARVESTER = 110_003;
const HOUR = 3600;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  const { player } = client;
  player.change(() => addBuilding(player.store, HARVESTER, 2, freeCell(player.store, HARVESTER)));
  await advance(50);
});

const pagesOf = ({ com }: PanelGetCoinsAuto): string[] =>
  (['显示倒计时', '类型', '升级居中'] as const).map((name) => com.tmc(name).selectedPage);

// The second and third case lie one second apart, on both sides of a full charge. The upgrade
// button is centred only in the last, as there are no videos here.
it.each([
  { seconds: 0, pages: ['no', '充能', '否'] },
  { seconds: 4 * HOUR - 1, pages: ['yes', '充能', '否'] },
  { seconds: 4 * HOUR, pages: ['yes', '继续', '是'] },
])('with $seconds seconds left its pages are $pages', async ({ seconds, pages }) => {
  client.server.answers.CmdBaseHarversterInfoReqMsg = () => ({ restSeconds: seconds });
  const opened = await open(PanelGetCoinsAuto);
  await settled();
  expect(pagesOf(opened)).toEqual(pages);
});

it('is charged, and then for longer with videos, also when it closes meanwhile', async () => {
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  // Filled when a video is asked for. The video thus lasts until the test calls this, and the code
  // decides whether it was earned.
  let end!: (code: number) => void;
  vi.spyOn(Game.AppSdk, 'showAd').mockImplementation(async (_type, _caller, ended) => void (end = ended as never));
  const opened = await open(PanelGetCoinsAuto);
  await settled();
  await tap(opened.com, '按钮_确定');
  await settled();
  await advance(3000);
  expect([opened.com.tm('文本_剩余收获时间').text, client.tips]).toEqual(['03:59:57', ['开启自动获取4小时']]);
  await tap(opened.com, '按钮_继续充能');
  // This ending earns nothing: it brings just the first of the two tips below.
  end(405);
  await settled();
  await tap(opened.com, '按钮_继续充能');
  // Closed before the video ends, so the reward has to open a new panel.
  await opened.closePanel();
  end(100);
  const again = await panel(PanelGetCoinsAuto);
  await settled();
  // Almost 4 hours were left and 4 are added, which gives a little under 8. The hour alone is
  // compared, as seconds go by meanwhile.
  expect([again.com.tm('文本_剩余收获时间').text.slice(0, 3), client.tips.slice(1)]).toEqual([
    '07:',
    ['您未成功观看视频，无法获得奖励', '成功续收+4小时'],
  ]);
});

it('rises to the level that was paid for', async () => {
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  const opened = await open(PanelGetCoinsAuto);
  await tap(opened.com, '按钮_升级');
  const { com } = await panel(PanelGetCoinsAutoTimesRecharge);
  expect(com.tm('按钮_充能').text).toBe('￥6');
  await tap(com, '按钮_充能');
  const level = () => opened.com.tm('文本_级别').text;
  // The payment reaches the open panel later, by a message, so the text is polled.
  await until(() => level() === '3级');
});
