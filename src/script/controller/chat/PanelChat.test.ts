import { expect, it } from 'vitest';
import { advance, tap, texts } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import { Game } from '../../Game';
import { PanelChat } from './PanelChat';

it('sends what the player writes, and shows it once it comes back', async () => {
  const { server, tips } = await enterGame();
  void Game.CtrlMgr.CtrlChat.showPanelChat();
  const { com } = await panel(PanelChat);
  await settled();
  com.tm('文本_输入').text = 'Hello there';
  await tap(com, '按钮_发送');
  await advance(500);
  expect(server.lastRequest('CmdChatSendContentReqMsg')).toMatchObject({ cmdChatContent: { content: 'Hello there' } });
  expect([texts(com).includes('Hello there'), tips]).toEqual([true, []]);
});
