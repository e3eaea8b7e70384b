import { FW } from '../../framework/FW';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { LeagueForm } from './LeagueForm';
import type { PanelLeagueEnter } from './PanelLeagueEnter';

/** Level that a new league asks of its members at first. */
const USUAL_LEVEL = 5;

/** Whoever founds a league says here what it is to be like. */
export class TabLeagueCreate extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLeagueCreate';

  declare readonly parent: PanelLeagueEnter;
  private form!: LeagueForm;

  getPoolUrl() {
    return 'ui://league/组件_联盟_创建联盟' as const;
  }

  init(): void {
    const { com } = this;
    this.form = new LeagueForm(this, com.tm('组件_联盟_表单'), {
      name: '',
      code: '',
      levelLimit: USUAL_LEVEL,
      recruitType: true,
    });
    const { number, refId } = this.price;
    com.tm('按钮_创建', '文本_创建消耗').text = number;
    com.tm('按钮_创建', '组件_通用_资源').updateByRefId(refId);
    com.tm('按钮_创建').tmc('免费').isOn = this.isFree;
    com.tm('按钮_创建').setClick(this, this.create);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.form.showLooks();
  }

  private get price() {
    return Game.RefMgr.RefLeagueConfig.setting('leagueCreateConsume')![0]!;
  }

  private get isFree(): boolean {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()!.vipLevel >= 1;
  }

  private async create(): Promise<void> {
    const { form } = this;
    const { RefForbidWord } = Game.RefMgr;
    if (!form.checkWords()) return;
    const { code, name } = form;
    if (RefForbidWord.isHaveForbidWord(name)) return Game.showTip(FW.G_W('不能包含敏感字!'));
    if (RefForbidWord.isHaveIllegalName(name)) return Game.showTip(FW.G_W('不能包含违规字!'));
    if (!this.isFree && !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(this.price.number, 'diamond')) return;
    const answer = await Game.AppNetwork.send('CmdLeagueCreateReqMsg', { name, code, ...form.details }, this);
    if (answer) await this.parent.enterHall(answer.cmdGoodsList);
  }
}
