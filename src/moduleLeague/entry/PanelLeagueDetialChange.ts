import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Requests } from '../../netProto/messages';
import { LeagueForm } from './LeagueForm';

type Changes = Partial<Requests['CmdLeagueAlterInfoReqMsg']['req']> & { readonly recruitType: boolean };

/** Changes what a league is like, and for diamonds its name and code. */
export class PanelLeagueDetialChange extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueDetialChange';

  private form: LeagueForm | undefined;

  getPoolUrl() {
    return 'ui://league/组件_联盟_修改信息' as const;
  }

  init(): void {
    const { com, league, price } = this;
    if (!league) return void this.closePanel();
    const { ModelLeague } = Game.ModelMgr;
    ModelLeague.selectLeagueBadge = league.icon;
    ModelLeague.selectLeagueColor = Game.RefMgr.RefLeagueColor.getData(league.color)?.icon ?? '';
    this.form = new LeagueForm(this, com.tm('组件_联盟_表单'), league);
    com.tm('按钮_修改名称', '文本_需要数量').text = price.number;
    com.tm('按钮_修改名称', '组件_通用_资源').updateByRefId(price.refId);
    com.tm('按钮_修改名称').setClick(this, this.rename);
    com.tm('按钮_修改').setClick(this, this.save);
    this.openNames(ModelLeague.mayAsk('changeName'));
  }

  /** Officers may say who can join, and only the leader by what the league is known. */
  private openNames(isOpen: boolean): void {
    const { com } = this;
    const form = com.tm('组件_联盟_表单');
    form.tmc('可改').isOn = isOpen;
    form.tm('按钮_选择徽章').touchable = isOpen;
    form.tm('按钮_选择颜色').touchable = isOpen;
    com.tm('按钮_修改名称').touchable = isOpen;
    com.tm('按钮_修改名称').greyed = !isOpen;
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.form?.showLooks();
  }

  private get league() {
    return Game.ModelMgr.ModelLeague.cmdLeagueInfo;
  }

  private get price() {
    return Game.RefMgr.RefLeagueConfig.setting('leagueModifiedConsume')![0]!;
  }

  private async save(): Promise<void> {
    const { details } = this.form!;
    const { league } = this;
    const isSame = (Object.keys(details) as (keyof typeof details)[]).every((key) => details[key] === league?.[key]);
    await (isSame ? this.leave() : this.change(details));
  }

  /** Nothing else changes with it, whatever the form says. */
  private async rename(): Promise<void> {
    const { form, league } = this;
    if (!league || !form!.checkWords()) return;
    const { code, name } = form!;
    if (name === league.name && code === league.code) return this.leave();
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(this.price.number, 'diamond')) return;
    await this.change({ name, code, recruitType: league.recruitType });
  }

  private async leave(): Promise<void> {
    Game.showTip(FW.G_W('无任何修改！'));
    await this.closePanel();
  }

  private async change(changes: Changes): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueAlterInfoReqMsg', changes, this);
    if (!answer) return;
    Game.ModelMgr.ModelLeague.cmdLeagueInfo = answer.cmdLeagueInfo;
    await this.closePanel();
    Game.showTip(FW.G_W('联盟信息修改成功'));
    const { CtrlLeague } = Game.CtrlMgr;
    await FW.GamePanelMgr.removeGamePanelByName('PanelLeagueSet');
    await CtrlLeague!.showPanelLeague();
  }
}
