/*
 * Buttons that raise a log flag on `boot`, which a second press leaves at 1, and leave the game
 * for the login.
 */
import { boot } from '../../../../../framework/boot';
import { Game } from '../../../../Game';
import type { GmButton } from './button';

export const session: readonly GmButton[] = [
  { name: '广播日志', run: () => (boot.isShowReceiveLog = 1) },
  { name: '退出游戏', run: () => Game.GameUtil.exitGameToLogin() },
];
