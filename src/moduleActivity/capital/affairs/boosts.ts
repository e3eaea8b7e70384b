import type { CmdCapitalBuff } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { CapitalBuff } from '../../../script/ref/rows/activities';
import { serverNow } from '../../../script/utils/serverCalendar';
import { write } from '../../../script/controller/common/rows/children';
import type { Component } from '../../../uikit';
import { showPicture } from '../pictures';

/** When a boost is over, in seconds. */
export const endOf = ({ buffRefId, startTime }: CmdCapitalBuff): number =>
  startTime + (Game.RefMgr.RefCapitalBuff.getData(buffRefId)?.cdTime ?? 0);

/** The one that strengthens all now. */
export function runningBoost(): CmdCapitalBuff | undefined {
  const boost = Game.ModelMgr.ModelCapital.getCmdCapitalBuff();
  return boost && endOf(boost) > serverNow() ? boost : undefined;
}

export function showBoost(view: Component, { desc, icon }: CapitalBuff): void {
  showPicture(view, icon);
  write(view, '文本_描述', desc);
}
