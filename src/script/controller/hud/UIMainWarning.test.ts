/*
 * Plays the server's part in a game entered through the test kit. Rows put for the player must
 * start and stop the glow, and pushed messages must reach the listeners of CtrlEvent one event at
 * a time. Both tests wait with until, since a change takes effect some time after it is sent.
 */
import { expect, it } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterGame } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import type { CmdEvent } from '../../../netProto/messages';
import { Game } from '../../Game';
import { SystemMsgEventEnum } from '../event/CtrlEvent';
import type { UIMainWarning } from './UIMainWarning';

it('glows from the first attack on until the last has ended', async () => {
  const { player } = await enterGame();
  const { com } = FW.GameUIMgr.getGameUIByClassName('UIMainWarning') as UIMainWarning;
  const glows = (): boolean => com.tmc('显示').selectedPage === '是' && com.getTransition('glow').playing;
  expect(glows()).toBe(false);
  // The row comes with the first one
  player.put('CmdPlayerDefence', { isDefence: true });
  await until(glows);
  player.put('CmdPlayerDefence', { isDefence: false });
  await until(() => !glows());
  player.put('CmdPlayerDefence', { isDefence: true });
  await until(glows);
  // Taking the row away must end the glow just as isDefence false did: the part then finds no row
  // at all.
  player.remove('CmdPlayerDefence', {}, '');
  await until(() => !glows());
});

it('tells of each event by itself, in the order of the server', async () => {
  const { player } = await enterGame();
  const heard: CmdEvent[] = [];
  const { msgEventProxy } = Game.CtrlMgr.CtrlEvent;
  msgEventProxy.addListener(SystemMsgEventEnum.systemMsgEvent, heard, (event) => void heard.push(event));
  // A message without a list must tell of nothing, so the three events after it are all that is
  // heard.
  player.push('CmdEventBroMsg', {});
  player.push('CmdEventBroMsg', { tlCmdEvent: ['one', 'two', 'three'].map((msg) => ({ msg })) });
  await until(() => expect(heard.map(({ msg }) => msg)).toEqual(['one', 'two', 'three']));
});
