import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CmdSoldierStatus } from '../../../../netProto/CmdInterface';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { AppGameTabUsePool } from '../../../base/AppGameTabUsePool';
import { Game } from '../../../Game';
import type { Goods } from '../../../ref/rows/goods';
import { sumOf } from '../../../ref/sumOf';
import { sortBy } from '../../../utils/sortBy';

const { building, damaging, fixing, waitingFix } = CmdSoldierStatus;

/** By where soldiers are; whoever is nowhere else is well. */
const KINDS = [
  { page: '健康', sign: '健康', statuses: [] },
  { page: '维修厂', sign: '维修', statuses: [fixing, waitingFix] },
  { page: '重伤', sign: '重伤', statuses: [damaging] },
  { page: '生产中', sign: '健康', statuses: [building] },
] as const;

type Kind = (typeof KINDS)[number];

const kindOf = (status: CmdSoldierStatus): Kind =>
  KINDS.find(({ statuses }) => (statuses as readonly CmdSoldierStatus[]).includes(status)) ?? KINDS[0];

/** How many soldiers the player has, and how they are. */
export class TabCitySoldierInfo extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabCitySoldierInfo';

  private chosen: Kind = KINDS[0];
  private showRows!: ShowRows<Goods>;

  getPoolUrl() {
    return 'ui://player/组件_角色_部队详情' as const;
  }

  init(): void {
    this.showRows = this.com
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ refId }) => refId);
    for (const kind of KINDS) this.com.tm(`按钮_${kind.page}`).setClick(this, this.swithType, [kind]);
  }

  override enter(): void {
    GameCacheMgr.instance.getCache('CmdSoldier').eventProxy.addListener(EventType.onUpdate, this, this.count);
    this.swithType(KINDS[0]);
  }

  override exit(): void {
    GameCacheMgr.instance.getCache('CmdSoldier').eventProxy.removeCallerListener(this);
  }

  private swithType(kind: Kind): void {
    this.chosen = kind;
    for (const each of KINDS) this.com.tm(`按钮_${each.page}`).tmc('选中').isOn = each === kind;
    this.count();
    const soldiers = GameCacheMgr.instance
      .getCache('CmdSoldier')
      .getValues()
      .filter(({ status }) => kindOf(status) === kind);
    const counts = sumOf(soldiers.map(({ refId }) => ({ refId, number: 1 })));
    this.showRows(sortBy(counts, ({ refId }) => [-(Game.RefMgr.RefSoldier.getData(refId)?.level ?? 0)]));
  }

  private count(): void {
    const soldiers = GameCacheMgr.instance.getCache('CmdSoldier').getValues();
    for (const kind of KINDS) {
      const number = soldiers.filter(({ status }) => kindOf(status) === kind).length;
      this.com.tm(`按钮_${kind.page}`).text = `${FW.G_W(kind.page)}: ${number}`;
    }
  }

  private renderListItem(_index: number, row: ViewAt<'ui://player/组件_角色_士兵'>, { number, refId }: Goods): void {
    row.tm('组件_通用_物品').updateByRefId(refId, number);
    row.tmc('状态').selectedPage = this.chosen.sign;
  }
}
