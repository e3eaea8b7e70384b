import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';

/** `type` of the request. */
const GENDER = 3;
const MAN = 1;
const WOMAN = 2;

const BUTTONS = [
  ['按钮_男', MAN],
  ['按钮_女', WOMAN],
] as const;

export class PanelPlayerChangeGender extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerChangeGender';

  private chosen = WOMAN;

  getPoolUrl() {
    return 'ui://player/组件_角色_修改性别' as const;
  }

  /** The first change is free. */
  init({ changeGenderTimes }: { readonly changeGenderTimes: number }): void {
    const { com } = this;
    com.tmc('是否首次').isOn = !changeGenderTimes;
    com.tm('文本_消耗').text = Game.RefMgr.RefGameConfig.setting('playerChangeGenderConsume') ?? '';
    for (const [name, gender] of BUTTONS) com.tm(name).setClick(this, this.choose, [gender]);
    com.tm('按钮_确定').setClick(this, this.change);
    this.choose(genderNow());
  }

  private choose(gender: number): void {
    this.chosen = gender;
    for (const [name, each] of BUTTONS) this.com.tm(name).tmc('勾选').isOn = each === gender;
  }

  private async change(): Promise<void> {
    const { chosen: changeGender } = this;
    if (changeGender === genderNow()) return Game.showTip(FW.G_W('没有任何改变!'));
    const answer = await Game.AppNetwork.send('CmdPlayerInfoChangeReqMsg', { type: GENDER, changeGender }, this);
    if (!answer) return;
    Game.showTip(FW.G_W('修改成功!'));
    await this.closePanel();
  }
}

const genderNow = (): number => (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.gender === MAN ? MAN : WOMAN);
