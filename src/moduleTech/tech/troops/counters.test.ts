/*
 * Plays the research panel and its tab against a test server. enterAt seeds the player's store
 * with resources and levels and returns helpers to open the panel, read a stored row and count
 * requests. The tests then tap buttons, move the clock and compare what the panel shows with what
 * the server has stored. They cover a full research, a refused end, the single place for timed
 * research and the links in the list.
 */
import { expect, it, vi } from 'vitest';
import { now } from '../../../../localserver/protocol';
import { advance, tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';
import { PanelTechKeZhiLevelUp } from './PanelTechKeZhiLevelUp';
import { TabTechKeZhi } from './TabTechKeZhi';
import { PanelTechBuduiCenter } from './PanelTechBuduiCenter';

const [TRAPS, BOWS] = [310_001, 310_002];

async function enterAt(levels: Readonly<Record<number, number>> = {}) {
  const client = await enterGame();
  const { player, server } = client;
  // The round 1000 diamonds let the tests below check spending to the unit.
  player.put('CmdPlayer', { level: 25, supplies: '500000', oil: '500000', diamond: 1000 });
  // Object.entries turns the ids into strings: the row needs a number again, while its key in the
  // store stays a string. A levelUpTime of 0 means that nothing is under way.
  for (const [refId, level] of Object.entries(levels))
    player.put('CmdTech', { refId: Number(refId), level, levelUpTime: 0 }, refId);
  await settled();
  const asked = (name: string): number => server.received.filter((each) => each === name).length;
  const row = (id: number) => player.store.get('CmdTech', String(id));
  const open = async (id: number) => {
    void (await Game.CtrlMgr.getCtrlTech())!.showPanelTechLevelUpKeZhi(id);
    const { com } = await panel(PanelTechKeZhiLevelUp);
    await settled();
    return com;
  };
  return { ...client, asked, open, row };
}

it('researches for some time, then tells the server and shows the next level', async () => {
  const { open, player, row } = await enterAt();
  const com = await open(TRAPS);
  await tap(com, '按钮_研究');
  await until(() => !!row(TRAPS)?.levelUpTime);
  expect([com.tmc('可研究').selectedPage, com.tm('文本_进行中').text]).toEqual(['否', Game.RefMgr.RefTech.getData(TRAPS)!.name]);
  // Brings the end close instead of waiting out the real time. The panel aims a second before
  // levelUpTime, at 3 seconds from now, so advancing 3.5 seconds passes its end.
  player.put('CmdTech', { levelUpTime: now() + 4 }, TRAPS);
  await advance(3500);
  await until(() => row(TRAPS)?.level === 1);
  expect(com.tmc('进行中').selectedPage).toBe('否');
});

it('recovers when its end is refused, and spends no diamonds on the next level', async () => {
  const { asked, open, player, row, server } = await enterAt({ [TRAPS]: 2 });
  player.put('CmdTech', { levelUpTime: now() + 3 }, TRAPS);
  // Every report of the end is turned down until this is lifted, so the entry stays unfinished
  // although its time is over.
  server.misbehaviour.refuse = { name: 'CmdTechLevelUpIsFinishReqMsg', content: '' };
  const com = await open(TRAPS);
  await advance(5500);
  const questions = asked('CmdTechLevelUpIsFinishReqMsg');
  // At least one question shows that the panel does report the end, at most three that it doesn't
  // flood the server while refused.
  expect([questions >= 1 && questions <= 3, com.tmc('可研究').selectedPage]).toEqual([true, '是']);
  // Whether this tap succeeds doesn't matter. What counts is that level 3 comes once the refusal
  // is lifted, with all 1000 diamonds left.
  await tap(com, '按钮_研究').catch(() => undefined);
  server.misbehaviour.refuse = undefined;
  await until(() => row(TRAPS)!.level === 3);
  expect(player.store.get('CmdPlayer')!.diamond).toBe(1000);
});

it('researches one thing at a time, and others at once only for diamonds', async () => {
  const { open, player, row, server, tips } = await enterAt({ [TRAPS]: 2 });
  const study = (refId: number, consumeDiamond: boolean) =>
    Game.AppNetwork.send('CmdTechRestrictLevelUpReqMsg', { refId, consumeDiamond });
  expect(!!(await study(TRAPS, false))).toBe(true);
  // Refused by the server, because TRAPS holds the place for timed research.
  expect(!!(await study(BOWS, false))).toBe(false);
  const com = await open(BOWS);
  // Remembers where the log stands, so that the check below looks at requests made after the tap
  // and not at the two above.
  const asked = server.received.length;
  await tap(com, '按钮_研究');
  expect([com.tm('按钮_研究').greyed, com.tm('按钮_立即研究').greyed, tips.at(-1)]).toEqual([
    true,
    false,
    '已有其他科技正在研究',
  ]);
  // The panel itself has refused: the player gets a tip and nothing is sent.
  expect(server.received.slice(asked)).not.toContain('CmdTechRestrictLevelUpReqMsg');
  expect(!!(await study(BOWS, true))).toBe(true);
  expect([row(BOWS)?.level, player.store.get('CmdPlayer')!.diamond]).toEqual([1, 1000 - 30]);
  // For diamonds the running research ends at once: level 2 becomes 3 and levelUpTime goes back to
  // 0.
  expect(!!(await study(TRAPS, true))).toBe(true);
  expect([row(TRAPS)?.level, row(TRAPS)?.levelUpTime]).toEqual([3, 0]);
});

it('shows all there are, in their order, and joins those that follow each other', async () => {
  await enterAt({ [TRAPS]: 2 });
  const { ModelTech } = Game.ModelMgr;
  const [traps, bows, wheels, nets, dives, jars] = ModelTech.getRefSortList(2);
  // Three copies make nine entries, an odd number, so the last line has a left cell without a
  // neighbour.
  const more = [1, 2, 3].map((id) => ({ ...traps!, id }));
  const many = [wheels!, nets!, traps!, bows!, jars!, dives!, ...more];
  // Both updateView and renderTech read this list, so the mock keeps the cells and their
  // neighbours in the same order.
  vi.spyOn(ModelTech, 'getRefSortList').mockReturnValue(many);
  void (await Game.CtrlMgr.getCtrlTech())!.showPanelTechBuduiCenter('TabTechKeZhi');
  const centre = await panel(PanelTechBuduiCenter);
  await until(() => centre.getRunningGameTab() instanceof TabTechKeZhi);
  const list = (centre.getRunningGameTab() as TabTechKeZhi).com.tm('list');
  const links = many.map((_, i) => {
    // The list is virtual, so a cell is brought into view before it is read.
    list.scrollToView(i);
    return (list.itemAt(i) as ViewAt<'ui://techKeZhi/组件_科技_克制项'>).tmc('连线').selectedPage;
  });
  // Index 0 is wheels beside nets, whose needs aren't met; index 2 is traps at level 2 beside
  // bows, whose needs are. Index 4 has jars before dives, which don't need them. Odd indexes never
  // carry a link.
  expect(links).toEqual(['断', '无', '通', '无', '无', '无', '无', '无', '无']);
  list.scrollToView(3);
  await tap(list.itemAt(3)!);
  await panel(PanelTechKeZhiLevelUp);
});
