import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { ActivitySetting } from '../../model/activity/RefActivityData';
import { RefGame } from '../../ref/RefGame';
import type { Bonus } from './PanelActivityTypeSupriseGifBuy';
import { TabSurprisePacks } from './TabSurprisePacks';
import type { SurprisePack, SurpriseState } from './TabSurprisePacks';

/** What a privilege adds to a pack: more of its first goods, in thousandths, or diamonds. */
interface PrivilegePack extends SurprisePack {
  readonly extraRate?: number;
  readonly diamondReward?: number;
}

interface PrivilegeState extends SurpriseState {
  readonly privilegeOpen: boolean;
}

const DIAMONDS = 11;
/** Of `RefSurprisePrivileges`: whoever has it gets each pack twice. */
const TWICE = 1;

/** What a privilege adds to a pack. */
export function bonusOf(
  { diamondReward = 0, extraRate = 0, rewards: [first] }: PrivilegePack,
  isActive: boolean,
): Bonus | undefined {
  if (!first || (!extraRate && !diamondReward)) return undefined;
  if (!extraRate) return { refId: DIAMONDS, number: diamondReward, isActive };
  return { refId: first.refId, number: Math.ceil((first.number * extraRate) / 1000), isActive };
}

/** Base of pages that sell packs with a bonus for whoever has earned the privilege of the activity. */
export abstract class TabActivityTypeSuprise extends TabSurprisePacks<PrivilegePack, PrivilegeState> {
  static override readonly __cname: string = 'TabActivityTypeSuprise';

  /** Its row "privilegeRefId" names the privilege. */
  protected abstract override readonly settingsTable: string;

  getPoolUrl() {
    return 'ui://activityTypeSuprise/组件_活动类型_惊喜特权' as const;
  }

  private get isActive(): boolean {
    return !!this.state?.privilegeOpen;
  }

  private get privilege(): number {
    const settings = this.tables?.getData<ActivitySetting>(this.settingsTable, 'key');
    return Number(settings?.get('privilegeRefId')?.value ?? 0);
  }

  protected show(): void {
    const { com } = this;
    const { name = '', titleIcon } = Game.RefMgr.RefSurprisePrivileges.getData(this.privilege) ?? {};
    com.tm('titleIcon').url = RefGame.urlOf(titleIcon);
    com.tm('文本_特权').fill({ value: name });
    com.tmc('状态').selectedPage = this.isActive ? '已激活' : '未激活';
    com.tm('list').initVirtualList(this, this.renderPack)(this.packs);
  }

  private renderPack(_index: number, view: ViewAt<'ui://common/组件_通用_惊喜礼包'>, pack: PrivilegePack): void {
    const { diamondReward, extraRate } = pack;
    const isTwice = this.privilege === TWICE;
    const isLeft = !this.isSoldOut(pack);
    const bonus = bonusOf(pack, this.isActive);
    this.showPack(view, pack);
    view.tm('文本_赠送').text = extraRate ? `+${extraRate / 10}%` : `+${diamondReward ?? 0}`;
    view.tmc('额外').isOn = !!bonus && !isTwice && isLeft;
    view.tmc('买一送一').isOn = isTwice && this.isActive && isLeft;
    view.tm('按钮_信息').setClick(null, () => this.showDetails(pack, bonus));
  }
}
