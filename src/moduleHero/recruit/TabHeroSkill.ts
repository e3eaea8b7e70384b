import { FW } from '../../framework/FW';
import { CmdDrawcardTypeEnum } from '../../netProto/CmdInterface';
import type { CmdDrawcardSkill } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { FREE_DRAWS } from '../../script/model/hero/draws';
import { countdown } from '../../script/utils/countdown';
import { drawChances, poolRows } from './pools';
import { RecruitTab, TEN, timeLeft } from './RecruitTab';
import type { Drawn } from './RecruitTab';
import { RecruitType } from './RecruitType';

const { HeroSkillOnce, HeroSkillTen } = RecruitType;
const { skill: SKILL } = CmdDrawcardTypeEnum;

/** Skill books, and pages of them. */
export class TabHeroSkill extends RecruitTab {
  static override readonly __cname: string = 'TabHeroSkill';

  private skillInfo: CmdDrawcardSkill | undefined;

  getPoolUrl() {
    return 'ui://heroSkill/组件_英雄_技能' as const;
  }

  override init(): void {
    super.init();
    const { com } = this;
    this.askAgain();
    com.tm('研究免费').setClick(this, this.sendSkill, [HeroSkillOnce]);
    for (const [name, id, times] of [
      ['研究一次', HeroSkillOnce, 1],
      ['研究十次', HeroSkillTen, TEN],
    ] as const) {
      com.tm(name).text = FW.G_W('研究{0}次', times);
      com.tm(name).setClick(this, this.sendSkill, [id]);
      this.showDraw(com.tm(name), id);
    }
    com.tm('技能预览').setClick(this, () => Game.CtrlMgr.CtrlHero!.showPanelHeroSkillRead());
    com
      .tm('按钮_通用_问号')
      .setClick(this, () => Game.CtrlMgr.CtrlHero!.showPanelProbability(drawChances(SKILL, poolRows('jinengzhaomu'))));
    com.tm('技能库').setClick(this, () => void Game.CtrlMgr.CtrlHero!.openReadSkill(true));
    com.getTransition('turn').play();
    this.initButtonSat();
    void this.askInfo();
  }

  override becomeTop(): void {
    this.initButtonSat();
  }

  protected async askInfo(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdDrawcardSkillInfoReqMsg', {}, this);
    if (answer) this.updateView(answer);
  }

  protected updateView({ cmdDrawcardSkill }: Drawn): void {
    if (cmdDrawcardSkill) this.skillInfo = cmdDrawcardSkill;
    this.initButtonSat();
    const last = this.skillInfo?.skillLastFreeTime;
    const pause = Game.ModelMgr.ModelHero.getDrawcardTypeByHeroIndex(SKILL)?.cdTime ?? 0;
    countdown(this, { until: () => last && last + pause, tick: this._updateLoop });
  }

  // ---- Free draws ----

  private getLastFreeTimes(): number {
    return Math.max(0, FREE_DRAWS[SKILL] - (this.skillInfo?.skillFreeTimes ?? 0));
  }

  private get wait(): number {
    return this.waitFor(SKILL, this.skillInfo?.skillLastFreeTime);
  }

  protected override isFree(): boolean {
    return !!this.skillInfo && !this.wait && this.getLastFreeTimes() > 0;
  }

  private _updateLoop(): void {
    const { com, wait } = this;
    const free = this.getLastFreeTimes();
    com.tm('剩余次数').text = wait && free ? timeLeft(wait) : FW.G_W('当前免费次数:{0}/5', free);
    com.tmc('free').isOn = this.isFree();
  }

  private initButtonSat(): void {
    const { com, skillInfo } = this;
    com.tm('技能书数量').fill({ num: this.heldFor(HeroSkillOnce) });
    if (skillInfo) {
      const limit = Game.ModelMgr.ModelHero.getDrawcardTypeByHeroIndex(SKILL)?.limitTimes ?? 0;
      com.tm('剩余招募次数').fill({ num: limit - skillInfo.skillTodayTimes });
    }
    this._updateLoop();
  }

  // ---- Draws ----

  sendSkill(id: RecruitType): void {
    this.recruit(id);
  }

  protected question(price: number, missing: number): string {
    return FW.G_W('是否花费{0}钻石，购买{1}个技能抽卡券', price, missing);
  }
}
