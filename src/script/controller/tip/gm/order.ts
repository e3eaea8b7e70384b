import type { BaseImpl } from '../../../../framework/base/BaseImpl';
import { Game } from '../../../Game';

/** Has the server follow a line. Answers whether it has, unless the panel is gone by then. */
export async function order(cmd: string, panel: BaseImpl): Promise<boolean> {
  panel.log(cmd);
  Game.showTip(cmd);
  const answer = await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd }, panel);
  if (answer) Game.showTip('成功');
  return !!answer;
}

export const askForLine = (): void => Game.showTip('请输入命令');
