/*
 * Plays through the league's settings, declaration and mail panels against the local server, and
 * checks what the player sees as well as what the server has stored. Before a test the game is
 * entered and the player joins OAK as its leader; tests then change his rank in the same store to
 * see what another rank may do. Panels, tips and answers arrive later, so steps wait with `until`,
 * `panel` or `settled` before they go on.
 */
import { beforeEach, expect, it } from 'vitest';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, LEADER, OAK } from '../../../localserver/game/people/leagues';
import { mailsOf } from '../../../localserver/game/people/mails';
import { registerOf } from '../../../localserver/game/people/register';
import { tap, type, until } from '../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import type { TextInput } from '../../uikit';
import { cutText } from './cutText';
import { PanelLeagueDeclar } from './PanelLeagueDeclar';
import { PanelLeagueMail } from './PanelLeagueMail';
import { PanelLeagueSet } from './PanelLeagueSet';

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  const { player, server } = client;
  registerOf(server).makeRoom(OAK.id);
  player.change(() => joinLeague(player.store, LEADER));
  await settled();
  await Game.CtrlMgr.getCtrlLeague();
});

const rankIs = (rank: number): unknown => client.player.change(() => joinLeague(client.player.store, rank));

/**
 * Empties the field before typing, so that the result doesn't depend on whether typed words
 * replace the old ones or join them.
 */
async function rewrite(field: TextInput, words: string): Promise<void> {
  field.text = '';
  await type(field, words);
}

it('dissolves the league of its leader after two questions, and lets others just leave', async () => {
  const { server } = client;
  // Counted before he leaves, so the test holds for whatever number of members the server starts
  // with.
  const size = leaguesOf(server).membersOf(OAK).length;
  rankIs(2);
  await settled();
  await tap((await open(PanelLeagueSet)).com, '按钮_退出');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => client.tips.includes('已离开联盟'));
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelLeagueSet));
  expect(leaguesOf(server).membersOf(OAK)).toHaveLength(size - 1);
  // He has just left, so he has to join again before there is a league to dissolve.
  rankIs(2);
  await settled();
  // He becomes the leader while he looks at it
  const { com: settings } = await open(PanelLeagueSet);
  rankIs(LEADER);
  // The open panel has to follow the new rank by itself, so the tap waits until 盟主 is on.
  await until(() => settings.tmc('盟主').isOn);
  await tap(settings, '按钮_解散');
  // Both questions come in a PanelTip. Waiting for the first words keeps the second round from
  // confirming the former question again.
  for (const words of ['如果解散', '您将失去']) {
    const { com } = await panel(PanelTip);
    await until(() => com.tm('组件_内容').tm('文本_提示内容').text.startsWith(words));
    await tap(com, '按钮_确定');
  }
  await until(() => !Game.ModelMgr.ModelLeague.isHaveLeague());
  expect(leaguesOf(server).find(OAK.id)).toBeUndefined();
  // The one exit request belongs to the first part: dissolving must not send another.
  expect(server.received.filter((name) => name === 'CmdLeagueMemberExitReqMsg')).toHaveLength(1);
});

it('saves a declaration that has changed, also back to an older one', async () => {
  const { com } = await open(PanelLeagueDeclar);
  const save = async (words: string): Promise<void> => {
    await tap(com, '按钮_编辑');
    await rewrite(com.tm('文本_输入'), words);
    await tap(com, '按钮_确定');
    await settled();
  };
  // Saving the words that are there already only earns a tip, so the editing is cancelled before
  // the next round starts it again.
  await save(OAK.externalAnnoucement);
  expect(client.tips).toEqual(['公告内容没有变化']);
  await tap(com, '按钮_取消');
  // By the second round the older words differ from the saved ones, and so have to count as a
  // change.
  for (const words of ['Soup for all', OAK.externalAnnoucement]) {
    await save(words);
    expect([com.tm('文本_宣言').text, leaguesOf(client.server).find(OAK.id)!.externalAnnoucement]).toEqual([words, words]);
  }
  rankIs(3);
  const { com: read } = await open(PanelLeagueDeclar, { id: 2n });
  expect(read.tmc('编辑状态').selectedPage).toBe('只读');
});

it('mails all members what has room, and nothing that is empty', async () => {
  const { com } = await open(PanelLeagueMail);
  // 31 characters are one more than the title takes: 30 stay, and a tip tells of the limit.
  await type(com.tm('文本_标题'), 'x'.repeat(31));
  expect([com.tm('文本_标题').text.length, client.tips]).toEqual([30, ['已达到字数上限']]);
  // The text is still empty here, so a title alone must not be enough.
  await tap(com, '按钮_发送');
  expect(client.tips.at(-1)).toBe('请输入邮件标题及正文');
  await rewrite(com.tm('文本_标题'), 'Tonight');
  await type(com.tm('文本_正文'), 'Soup at eight');
  await tap(com, '按钮_发送');
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMail));
  // The sender is a member himself, so the mail is expected first among his own.
  expect(mailsOf(client.player.store)[0]).toMatchObject({ title: 'Tonight', content: 'Soup at eight', leagueName: OAK.name });
});

// A cut of 'ab😀' at 3 falls between the halves of the emoji, so the lone half goes and 2
// characters remain. In 'a😀b' the emoji takes the second and third place and stays whole.
it.each([
  ['abcd', 3, 'abc'],
  ['ab😀', 3, 'ab'],
  ['a😀b', 3, 'a😀'],
])('cuts %s after %i to %s', (text, most, cut) => expect(cutText(text, most)).toBe(cut));

it('says why the leader can’t be replaced', async () => {
  rankIs(4);
  await settled();
  await tap((await open(PanelLeagueSet)).com, '按钮_罢免');
  await until(() => client.tips.includes('盟主还在，只有他多日不上线才能取代'));
});
