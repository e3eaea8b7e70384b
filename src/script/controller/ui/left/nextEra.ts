import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { later } from '../../../later';

/** Asks the player whether he wants to enter the next era, or tells what he lacks. The page of the eras will show more of it. */
export function showNextEra(): void {
  const { level = 1, socialTimes = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  const next = Game.RefMgr.RefTimeChange.getData(socialTimes + 1, false);
  later.guide.removeCustomGuideCom();
  if (!next) Game.showTip(FW.G_W('已达到当前版本最高时代'));
  else if (level < next.needLevel) Game.showTip(FW.G_W('{0}：{1}级开放', next.name, next.needLevel));
  else
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      title: next.name,
      tip: `${next.desc}\n${next.effectDesc}\n\n${FW.G_W('是否确定进行时代晋升?')}`,
      isDouble: true,
      rightCallback: () => void enterNextEra(),
    });
}

async function enterNextEra(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdPlayerSocialTimesUpReqMsg', {});
  if (!answer) return;
  Game.showTip(FW.G_W('晋升成功!'));
  void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  await Game.CtrlMgr.CtrlMainCity.renewEra();
}
