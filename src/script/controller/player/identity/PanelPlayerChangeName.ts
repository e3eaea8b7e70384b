import { FW } from '../../../../framework/FW';
import { StringUtil } from '../../../../framework/utils/StringUtil';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';

export interface Renaming {
  /** How often he has changed it; the first time is free. */
  readonly changeNameTimes: number;
  /** A card of his bag pays for it. */
  readonly isUserItem: boolean;
}

/** `type` of the request. */
const NAME = 1;
const CHINESE = 'zh-CN';

/** Letters that a name may have in the client's language, as players count them. */
function longestName(): number {
  const { RefGameConfig, RefMLInfo } = Game.RefMgr;
  const row = RefMLInfo.getData(FW.SdkConfig.getLanguage(), false) ?? RefMLInfo.getData(CHINESE, false);
  return row?.playerNameLength ?? RefGameConfig.setting('nameLength') ?? 0;
}

/** Why a name can't be taken; nothing if it can. */
export function faultOfName(name: string, most: number): string | undefined {
  const { RefForbidWord } = Game.RefMgr;
  const isChinese = FW.SdkConfig.getLanguage() === CHINESE;
  // The length is measured as it is drawn, where Chinese signs are two letters wide
  const limit = isChinese ? 2 * most : most;
  if (!isChinese && StringUtil.isCharHaveZH(name)) return FW.G_W('请勿输入特殊字符');
  if (StringUtil.getCharLength(name) > limit) return FW.G_W('名称应为{0}-{1}个字符', 1, limit);
  if (name === Game.ModelMgr.ModelPlayer.getCmdPlayer()?.name) return FW.G_W('没有任何改变!');
  if (RefForbidWord.isHaveForbidWord(name)) return FW.G_W('不能包含敏感字!');
  return RefForbidWord.isHaveIllegalName(name) || name.includes('#') ? FW.G_W('不能包含违规字!') : undefined;
}

export class PanelPlayerChangeName extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerChangeName';

  getPoolUrl() {
    return 'ui://player/组件_角色_修改名字' as const;
  }

  init({ changeNameTimes, isUserItem }: Renaming): void {
    const { com } = this;
    const most = longestName();
    const input = com.tm('文本_名字', 'title');
    input.prompt = FW.G_W('最多可输入{0}个字', most);
    input.text = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.name ?? '';
    com.tmc('使用道具').isOn = isUserItem;
    com.tmc('是否首次').isOn = !changeNameTimes;
    com.tm('文本_消耗').text = Game.RefMgr.RefGameConfig.setting('playerAlterNameNeed') ?? '';
    com.tm('按钮_确定').setClick(this, this.change, [most, isUserItem]);
  }

  private async change(most: number, useChangeNameCard: boolean): Promise<void> {
    const input = this.com.tm('文本_名字', 'title');
    if (Game.CtrlMgr.CtrlTip.logicGm(input.text)) {
      input.text = '';
      return this.closePanel();
    }
    const changeName = input.text.trim();
    const fault = faultOfName(changeName, most);
    if (fault) return Game.showTip(fault);
    const answer = await Game.AppNetwork.send('CmdPlayerInfoChangeReqMsg', { type: NAME, changeName, useChangeNameCard }, this);
    if (!answer) return;
    Game.showTip(FW.G_W('修改成功!'));
    await this.closePanel();
  }
}
