import { expect, it } from 'vitest';
import { held } from '../../../localserver/game/goods';
import { mailsOf, sendMail } from '../../../localserver/game/people/mails';
import { advance, tap, texts } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail } from '../../netProto/messages';
import { MAIL_TYPE } from '../../script/controller/CtrlUtil';
import { PanelShow } from '../../script/controller/tip/rewards/PanelShow';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { UIMainRight } from '../../script/controller/hud/right/UIMainRight';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import { parseMarkup } from '../../uikit/text/markup';
import { PanelBattleMail } from './PanelBattleMail';
import { PanelInvesDetailMail } from './PanelInvesDetailMail';
import { PanelInvestigateMail } from './PanelInvestigateMail';
import { PanelMail } from './PanelMail';
import { PanelSystemMail } from './PanelSystemMail';
import { letterOf } from './words';

const BOX = 500_106;
const { CmdMailType_collect, CmdMailType_reward, CmdMailType_spy } = CmdMailType;

const present = ({ player }: Player, title: string, number = 1) =>
  sendMail(player.store, CmdMailType_reward, 'CmdGoodsList', { tlCmdGoods: [{ refId: BOX, number }] }, { title });

async function openMail(tab?: MAIL_TYPE) {
  const list = await (await Game.CtrlMgr.getCtrlMail())!.showPanelMail(tab);
  await settled();
  const rows = list!.com.tm('列表_邮件');
  return { com: list!.com, rows, tapRow: (index: number) => tap(rows.itemAt(index)!) };
}

it('leads from the HUD to what waits in a mail, which can be deleted afterwards', async () => {
  const client = await enterGame();
  const { store } = client.player;
  await tap(FW.GameUIMgr.getGameUI(UIMainRight)!.getBtnByComFlag('btn_youjian'));
  const { com } = await panel(PanelMail);
  await settled();
  const rows = com.tm('列表_邮件');
  expect(texts(rows)).toContain('Welcome, General');
  await tap(rows.itemAt(0)!);
  const letter = (await panel(PanelSystemMail)).com;
  await tap(letter, '按钮_删除');
  expect([client.tips, mailsOf(store).length]).toEqual([['领取奖励后才可删除'], 1]);
  await tap(letter, '按钮_领取');
  await panel(PanelShowReward);
  expect([store.get('CmdPlayer')!.diamond, letter.tmc('奖励领取状态').selectedPage]).toEqual([50, '已领取']);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
  await tap(letter, '按钮_删除');
  await settled();
  expect([mailsOf(store), com.tmc('空邮件').selectedPage]).toEqual([[], '是']);
});

it('takes, marks and deletes all mails of a page, and loses nothing that lay in them', async () => {
  const client = await enterGame();
  const { store } = client.player;
  present(client, 'One', 2);
  const { com, rows, tapRow } = await openMail();
  expect([rows.numItems, com.tm('按钮_系统分页').getController('红点')!.selectedPage]).toEqual([2, '是']);
  await tap(com, '按钮_全部已读');
  await panel(PanelShowReward);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
  expect(held(store, BOX)).toBe(4);
  await advance(1500);
  expect([texts(rows).includes('One'), com.tm('按钮_系统分页').getController('红点')!.selectedPage]).toEqual([true, '否']);

  // One that the player has collected stays
  await tapRow(0);
  await tap((await panel(PanelSystemMail)).com, '按钮_收藏');
  present(client, 'Two');
  await tap(com, '按钮_批量删除');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await panel(PanelShow);
  expect([held(store, BOX), mailsOf(store).map(({ collection }) => collection)]).toEqual([5, [true]]);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShow);
  await tap(com, '按钮_收藏分页');
  await settled();
  expect([rows.numItems, Game.ModelMgr.ModelMail.currentPage]).toEqual([1, MAIL_TYPE.MAIL_COLLECTION]);
});

it('leads from each mail to those beside it, also where many have one row', async () => {
  await enterGame('veteran');
  const { rows, tapRow } = await openMail(MAIL_TYPE.MAIL_BATTLE);
  const listed = Game.ModelMgr.ModelMail.getTlCmdMailView(MAIL_TYPE.MAIL_BATTLE);
  const panels = listed.map(({ cmdMailType, id }) =>
    id ? 'PanelBattleMail' : cmdMailType === CmdMailType_collect ? 'PanelGatherMail' : 'PanelInvestigateMail',
  );
  expect([rows.numItems, new Set(panels).size]).toEqual([6, 3]);
  await tapRow(0);
  const top = (): Component => FW.GamePanelMgr.getRunningGamePanel()!.com as Component;
  const turn = async (button: '按钮_左翻页' | '按钮_右翻页'): Promise<string> => {
    await tap((top().getChild('组件_邮件_战报内容') as Component | undefined) ?? top(), button);
    await settled();
    return FW.GamePanelMgr.getRunningGamePanel()!.className;
  };
  const pages = (): string => top().getController('翻页类型')!.selectedPage;
  const [first, ...others] = panels;
  expect([await panel(PanelBattleMail).then(({ className }) => className), pages()]).toEqual([first, '右']);
  for (const name of others) expect(await turn('按钮_右翻页')).toBe(name);
  expect(pages()).toBe('左');
  for (const name of panels.slice(0, -1).reverse()) expect(await turn('按钮_左翻页')).toBe(name);
});

it('still leads on from the reports of scouts after one of them was read', async () => {
  const { server } = await enterGame('veteran');
  const { tapRow } = await openMail(MAIL_TYPE.MAIL_BATTLE);
  const { ModelMail } = Game.ModelMgr;
  const place = ModelMail.getTlCmdMailView(MAIL_TYPE.MAIL_BATTLE).findIndex(
    ({ cmdMailType, id }) => !id && cmdMailType !== CmdMailType_collect,
  );
  await tapRow(place);
  const reports = (await panel(PanelInvestigateMail)).com.tm('列表_侦查邮件').numItems;
  server.misbehaviour.delay = 200;
  for (let i = 0; i < reports; i++) {
    const { com } = await panel(PanelInvestigateMail);
    await tap(com.tm('列表_侦查邮件').itemAt(i)!);
    await tap((await panel(PanelInvesDetailMail)).com, '按钮_左翻页');
    await advance(1000);
    const shown = (await panel(PanelInvestigateMail)).com.tm('文本_页码').text;
    const index = ModelMail.getCmdMailIndex(0, CmdMailType_spy)!;
    expect(shown).toBe(`${index + 1}/${ModelMail.getTlCmdMailViewLength(CmdMailType_spy)}`);
  }
});

it('shows what players write as they have written it', async () => {
  await enterGame();
  const cmdBasePlayer = { name: '<img src="a.png"/>' } as CmdMail['cmdBasePlayer'];
  const mail = { cmdBasePlayer, content: 'Hi\n\n[color=red]All<br><ps><img src="b.png"/>', leagueName: 'color=red' } as CmdMail;
  expect(parseMarkup(letterOf(mail))).toEqual([
    { words: 'Hi\n\u00a0\n[color=red]All\n\u00a0\u00a0<img src="b.png"/>\n\u00a0\n[color=red] <img src="a.png"/>' },
  ]);
  const inPieces = { ...mail, content: '{"content":{"key":"[%scolor=red]All"},"param":[{"key":""}]}', leagueName: '' };
  expect(parseMarkup(letterOf(inPieces))).toEqual([{ words: '[color=red]All' }]);
  // Texts of the game keep theirs
  const own = { ...mail, cmdBasePlayer: null, content: '[color=red]All[/color]', leagueName: '' };
  expect(parseMarkup(letterOf(own))).toEqual([{ words: 'All', color: 'red' }]);
});
