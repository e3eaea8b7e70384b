/*
 * Tests the settings panels and the changes of name, gender, region and portrait against the local
 * server of the tests. Each test enters a fresh game, puts the rows it needs into the player's
 * store, opens a panel and taps it like a player. Some replace an answer of the server or let it
 * refuse, to show what a panel does when an answer is missing or lost. The results are read from
 * the view, the cache, the tips or the last request.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { changesOf } from '../../../../../localserver/game/player/changes';
import { Refusal } from '../../../../../localserver/game/requests';
import { tap, texts, until } from '../../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { whyUnseen } from '../../../../../tests/kit/sight';
import { platform, storage } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { CmdOrnament } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelPlayerChangeGender } from '../identity/PanelPlayerChangeGender';
import { PanelPlayerChangeHead } from '../identity/PanelPlayerChangeHead';
import { faultOfName, PanelPlayerChangeName } from '../identity/PanelPlayerChangeName';
import { PanelPlayer } from '../PanelPlayer';
import { PanelPlayerChangeZone } from '../zones/PanelPlayerChangeZone';
import { PanelPlayerChangeZoneSure } from '../zones/PanelPlayerChangeZoneSure';
import { PanelPlayerSetting } from './PanelPlayerSetting';
import { PanelPlayerSettingMain } from './PanelPlayerSettingMain';
import { PanelPlayerStaminaRecover, spoken } from './PanelPlayerStaminaRecover';

let game: Player;
beforeEach(async () => {
  game = await enterGame();
});

/**
 * A function, so that each check reads the row as it is after the changes before it.
 */
const player = () => Game.ModelMgr.ModelPlayer.getCmdPlayer()!;

describe('names', () => {
  // The limit is 7 signs for Chinese and 14 for English. The names lie right at it and one above:
  // 14 and 15 letters, 7 and 8 characters. The last name is the one that the player already has.
  it.each([
    { language: 'en-US', name: 'Fourteen signs', fault: undefined },
    { language: 'en-US', name: 'Fifteen letters', fault: '名称应为1-14个字符' },
    { language: 'en-US', name: '七个字', fault: '请勿输入特殊字符' },
    { language: 'zh-CN', name: '七个字的好名字', fault: undefined },
    { language: 'zh-CN', name: '八个字的好名字啊', fault: '名称应为1-14个字符' },
    { language: 'en-US', name: 'No#1', fault: '不能包含违规字!' },
    { language: 'en-US', name: 'Star*', fault: '不能包含敏感字!' },
    { language: 'en-US', name: 'Mira', fault: '没有任何改变!' },
  ])('$name in $language', ({ fault, language, name }) => {
    vi.spyOn(FW.SdkConfig, 'getLanguage').mockReturnValue(language);
    expect(faultOfName(name, language === 'zh-CN' ? 7 : 14)).toBe(fault);
  });

  it('change once for free, then for diamonds, and stay when the server refuses', async () => {
    // The name is typed with blanks around it, while the checks below expect it without them.
    const rename = async (name: string, times: number): Promise<PanelPlayerChangeName> => {
      const box = await open(PanelPlayerChangeName, { changeNameTimes: times, isUserItem: false });
      box.com.tm('文本_名字', 'title').text = `  ${name} `;
      await tap(box.com, '按钮_确定');
      await settled();
      return box;
    };
    // Just enough for one paid change: the first is free, the second takes all 100, and the third
    // can't be paid.
    game.player.put('CmdPlayer', { diamond: 100 });
    await rename('Tamsin', 0);
    expect([player().name, player().diamond]).toEqual(['Tamsin', 100]);
    await rename('Norinda', 1);
    expect([player().name, player().diamond]).toEqual(['Norinda', 0]);
    const refused = await rename('Alwen', 2);
    // After a refusal the old name stays, and so does the box, so the player can try again.
    expect([player().name, refused.destroyed]).toEqual(['Norinda', false]);
  });
});

it('names the price of a change only once the server has told how many there were', async () => {
  const { misbehaviour } = game.server;
  // The server counts one change already, so the next one is not the first.
  changesOf(game.player.store).gender = 1;
  // Without this answer the panel can't know the count, and the first tap must open nothing.
  misbehaviour.refuse = { name: 'CmdPlayerInfoReqMsg', content: 'No' };
  const { com } = await open(PanelPlayer);
  await tap(com.tm('组件_性别'), '按钮_修改');
  await settled();
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelPlayerChangeGender)).toBeUndefined();
  // The server answers again, so the second tap gets the count and opens the box.
  delete misbehaviour.refuse;
  await tap(com.tm('组件_性别'), '按钮_修改');
  // False, because of the one change set above. Had the panel taken a missing count for 0, it
  // would be true.
  expect((await panel(PanelPlayerChangeGender)).com.tmc('是否首次').isOn).toBe(false);
});

it('shows which region is the home, also where only the player’s row tells it', async () => {
  const { id: zoneId, name } = Game.RefMgr.RefWorldZone.getTlRef()[0]!.data;
  game.player.put('CmdPlayer', { zoneId });
  // The original answer is kept before it is replaced, since the new one calls it.
  const { CmdPlayerInfoReqMsg: ask } = game.server.answers;
  // The answer names region 0, which leaves the player's row as the only source of the home.
  game.server.answers.CmdPlayerInfoReqMsg = (...request) => ({ ...ask!(...request), zoneId: 0 });
  await tap((await open(PanelPlayer)).com.tm('组件_区域'), '按钮_修改');
  const { com } = await panel(PanelPlayerChangeZone);
  expect(com.tm('文本_区域', 'title').text).toBe(name);
});

it('tells players of mini games once they have their picture', async () => {
  game.server.answers.CmdOrnamentChannelRefreshReqMsg = () => ({});
  platform.qqGame = true;
  // `platform` is shared with other tests, so the flag has to be reset even if this one fails.
  onTestFinished(() => void (platform.qqGame = false));
  const ask = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelPrivilegeAsk').mockResolvedValue(undefined);
  const { com } = await open(PanelPlayerSettingMain);
  await tap(com.tm('列表_个人设置'), '按钮_同步头像');
  // The question is only mocked, so the test calls its two outcomes by hand.
  const { fail, succeed } = ask.mock.lastCall![0];
  fail?.();
  await settled();
  // A refused picture brings no message of success.
  expect(game.tips).toEqual([]);
  void succeed?.({ avatarUrl: 'http://local.test/me.png', nickName: 'Mira', gender: 2 }, undefined);
  // The picture takes requests of its own, so the tip comes some time after the callback.
  await until(() => game.tips.length > 0);
  expect(game.tips).toEqual(['同步成功']);
});

it('changes the home region after a question, whose end closes both', async () => {
  const { com } = await open(PanelPlayerChangeZone, { zoneId: player().zoneId, changeZoneIdTimes: 0 });
  await tap(com, '按钮_透明');
  const row = com.tm('list').itemAt(2)!;
  await tap(row);
  await tap(com, '按钮_确定');
  // The change isn't sent yet at this point: a second panel asks first.
  const question = await panel(PanelPlayerChangeZoneSure);
  await tap(question.com, '按钮_确定');
  // Waits until the question and the panel below it are both gone.
  await until(() => FW.GamePanelMgr.isNoPanelNew());
  // The player's region is read here after the change, so the request and the new home must agree.
  expect(game.server.lastRequest('CmdPlayerInfoChangeReqMsg')).toMatchObject({ type: 2, changeZoneId: player().zoneId });
});

describe('stamina', () => {
  it('costs more with each purchase of a day, and drinks are there only while the player has some', async () => {
    // Stamina starts at 0 so that there is room for all the purchases, which are refused once it
    // is full.
    game.player.put('CmdPlayer', { stamina: 0, staminaLimit: 500, diamond: 1000 });
    game.player.put('CmdItem', { refId: 500108, number: 1 }, 500108);
    const { com } = await open(PanelPlayerStaminaRecover);
    await settled();
    const prices: string[] = [];
    for (let i = 0; i < 4; i++) {
      // The price is noted before each purchase, so the list holds what the player saw and not
      // what comes next.
      prices.push(com.tm('文本_消耗').text);
      await tap(com, '按钮_购买');
      await settled();
    }
    // 50 + 50 + 100 + 100 = 300, which leaves 700 of the 1000 diamonds.
    expect([prices, player().diamond]).toEqual([['50', '50', '100', '100'], 700]);
    // The second row is the drink, which is there because the player has one.
    await tap(com.tm('list').itemAt(1)!);
    await tap(com, '按钮_使用');
    await settled();
    // The only drink is used up: one row is left, and the choice is back at diamonds.
    expect([com.tm('list').numItems, com.tmc('使用道具').selectedPage]).toEqual([1, '否']);
    // Nobody pays for what he has no room for
    game.player.put('CmdPlayer', { stamina: 500 });
    const rested = await open(PanelPlayerStaminaRecover);
    await settled();
    await tap(rested.com, '按钮_购买');
    // The greyed button still takes the tap and tells why nothing is bought.
    expect([rested.com.tm('按钮_购买').greyed, game.tips.at(-1)]).toEqual([true, '当前体力已满']);
  });

  it('names no price before it is known, and asks for it again', async () => {
    game.player.put('CmdPlayer', { stamina: 0, staminaLimit: 500, diamond: 1000 });
    // Two purchases are made past the panel. They cost 100 diamonds and bring the price to 100, of
    // which the panel knows nothing.
    await Game.AppNetwork.send('CmdPlayerStaminaBuyReqMsg', {});
    await Game.AppNetwork.send('CmdPlayerStaminaBuyReqMsg', {});
    // The panel's first question about the count is refused, so it opens without a price.
    game.server.misbehaviour.refuse = { name: 'CmdPlayerStaminaInfoReqMsg', content: '' };
    const { com } = await open(PanelPlayerStaminaRecover);
    await settled();
    const before = com.tm('文本_消耗').text;
    delete game.server.misbehaviour.refuse;
    // This tap only asks for the count again. The diamonds stay at 900, and the price appears.
    await tap(com, '按钮_购买');
    await settled();
    expect([before, com.tm('文本_消耗').text, player().diamond]).toEqual(['', '100', 900]);
  });

  it('costs what it says after the answer to a purchase was lost', async () => {
    game.player.put('CmdPlayer', { stamina: 0, staminaLimit: 500, diamond: 1000 });
    await Game.AppNetwork.send('CmdPlayerStaminaBuyReqMsg', {});
    const { com } = await open(PanelPlayerStaminaRecover);
    await settled();
    const { answers } = game.server;
    const buy = answers.CmdPlayerStaminaBuyReqMsg!;
    answers.CmdPlayerStaminaBuyReqMsg = (...request) => {
      // The server carries out the purchase and only then refuses, so it is paid for although the
      // panel gets no answer.
      buy(...request);
      throw new Refusal('');
    };
    await tap(com, '按钮_购买');
    await settled();
    // Two purchases at 50 leave 900. The price is already that of the third, which the panel can
    // only know by asking again.
    expect([com.tm('文本_消耗').text, player().diamond]).toEqual(['100', 900]);
  });

  // 3600 seconds lose the minutes in the middle but keep the seconds at the end.
  it.each([
    [59, '59秒'],
    [61, '1分 1秒'],
    [3600, '1时 0秒'],
  ])('tells %d seconds without units that are 0', (seconds, words) => expect(spoken(seconds)).toBe(words));
});

it('turns switches, and hears blocked players again', async () => {
  const { residents } = (await import('../../../../../localserver/game/people/register')).registerOf(game.server);
  // Somebody without a frame of his own is needed, since the check below expects the default one.
  const { player } = residents.find((each) => !each.player.headFrameRefId)!;
  await Game.AppNetwork.send('CmdBlackOperateReqMsg', { targetId: player.id, add: true });
  // The frame of whoever looks is nobody else's
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'getCmdOrnamentUse_headFrame').mockReturnValue({ refId: 1_010_004 } as never);
  const { com } = await open(PanelPlayerSetting);
  await settled();
  const rows = com.tm('列表_开关').children as ViewAt<'ui://player/组件_角色_开关'>[];
  await tap(rows[0]!, '组件_按钮');
  // Three switches, as the one for the notch isn't offered here. The first is the music, which the
  // tap has turned off.
  expect([rows.length, Game.CtrlMgr.CtrlMusic.getMusicVolume()]).toEqual([3, 0]);
  const [blocked] = com.tm('列表_屏蔽').children as ViewAt<'ui://player/组件_角色_屏蔽'>[];
  expect([texts(blocked!).includes(player.name), blocked!.tm('组件_玩家头像').tmc('默认头像框').isOn]).toEqual([true, true]);
  await tap(blocked!, '按钮_解除屏蔽');
  await settled();
  // The row goes by the server's answer, without the panel being opened again.
  expect(com.tm('列表_屏蔽').numItems).toBe(0);
});

it('opens the portraits at the chosen one', async () => {
  const own = { refId: 1_080_017, isUsed: true, extend: 'img_tx_01.png' };
  const { com } = await open(PanelPlayerChangeHead, { tlCmdHeadOrnamentCache: [own as CmdOrnament] });
  const cells = com.tm('list').children as ViewAt<'ui://player/组件_角色_头像'>[];
  // Exactly one cell is chosen, and there is no reason why it would be out of sight.
  expect(cells.filter((cell) => cell.tmc('选中').isOn).map(whyUnseen)).toEqual([undefined]);
});

it('shows whether the phone will have a notch, and not whether it had one at the start', async () => {
  // Makes the switch for the notch appear, as the last row of the list.
  vi.spyOn(Game.AppSdk, 'isShowLiuhaiSetting').mockReturnValue(true);
  const notch = async (): Promise<ViewAt<'ui://player/组件_角色_开关'>> => {
    const { com } = await open(PanelPlayerSetting);
    return com.tm('列表_开关').children.at(-1) as ViewAt<'ui://player/组件_角色_开关'>;
  };
  await tap(await notch(), '组件_按钮');
  // The panel has to be opened anew, so that the row is drawn from the stored setting and not left
  // from the tap.
  await FW.GamePanelMgr.removeAllGamePanel();
  expect((await notch()).tm('组件_按钮').tmc('按钮_控制').selectedPage).toBe('打开');
  // The setting outlives the panel, so it is removed again for the tests that follow.
  storage.remove('clientLiuhai');
});
