import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdDrawcardTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import type { Answer } from '../../script/net/messages';
import type { Drawcard } from '../../script/ref/rows/heroes';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component } from '../../uikit';
import { CtrlHeroRecruit } from './CtrlHeroRecruit';
import { DrawTab } from './DrawTab';
import { RecruitType } from './RecruitType';

export const TEN = 10;

export type Drawn = Partial<Answer<'CmdDrawcardActionReqMsg'>>;

/** Base of tabs for the draws that are always there. */
export abstract class RecruitTab extends DrawTab {
  static override readonly __cname: string = 'RecruitTab';

  protected lastRecruitId = RecruitType.CommonOnce;

  /** Shows what the server tells of the player's draws. */
  protected abstract updateView(drawn: Drawn): void;

  protected isFree(_kind: CmdDrawcardTypeEnum): boolean {
    return false;
  }

  protected recruit(id: RecruitType): void {
    const row = Game.RefMgr.RefDrawcard.getData(id);
    if (!row) return;
    this.lastRecruitId = id;
    this.draw(this.checkIsFree(row) ? 0 : row.times - this.heldFor(id), row.priceValue);
  }

  /** Ten draws never are. */
  private checkIsFree({ times, type }: Drawcard): boolean {
    return times !== TEN && this.isFree(type);
  }

  protected async request(): Promise<boolean> {
    const { lastRecruitId: id } = this;
    const answer = await Game.AppNetwork.send('CmdDrawcardActionReqMsg', { id }, this);
    if (!answer) return false;
    this.updateView(answer);
    const { tlCmdGoods } = answer.cmdGoodsList;
    void CtrlHeroRecruit.instance.showPanelHeroRecruitReward([id, tlCmdGoods, this.again, this]);
    return true;
  }

  /** The player wants the same once more. */
  protected again(id: RecruitType): void {
    this.recruit(id);
  }

  protected heldFor(id: RecruitType): number {
    return Game.ModelMgr.ModelHero.getDrawcardCountById(id);
  }

  protected showDraw(button: Component, id: RecruitType): void {
    const ticket = Game.RefMgr.RefDrawcard.getData(id)?.itemConsume[0];
    if (ticket) this.showTickets(button, ticket.refId, ticket.number);
  }

  /** Seconds until a kind may be free again; 0 if there was no free draw yet. */
  protected waitFor(kind: CmdDrawcardTypeEnum, last = 0): number {
    const pause = Game.ModelMgr.ModelHero.getDrawcardTypeByHeroIndex(kind)?.cdTime ?? 0;
    const left = last + pause - serverNow();
    return left > 0 && left <= pause ? left : 0;
  }
}

export const timeLeft = (seconds: number): string => FW.G_W('剩余时间:') + TimeUtil.timeSec2HMSStr4(Math.ceil(seconds));
