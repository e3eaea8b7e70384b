/*
 * Shows the army with which one player defends. The header is filled at once from the ranking
 * entry given to `init`, while the list waits for the server's answer. Heroes and soldiers go into
 * one list, and each cell finds out from the fields of its content which of the two it draws.
 */
import { FW } from '../../../framework/FW';
import type { CmdRankingListPlayerLevelInfo, CmdSimpleHeroInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { Goods } from '../../../script/ref/rows/goods';
import { sortBy } from '../../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../../uikit';

/**
 * Told apart by `starRefId`: soldiers are reduced to `refId` and `number`, so they must never gain
 * that field.
 */
type Content = CmdSimpleHeroInfo | Goods;

/** Heroes and soldiers who defend somebody in exercises. */
export class PanelExercisePlayerFomation extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExercisePlayerFomation';

  getPoolUrl() {
    return 'ui://warHall/组件_战争演习_玩家阵容' as const;
  }

  init({ cmdRankPlayerInfo, level }: CmdRankingListPlayerLevelInfo): void {
    const { com } = this;
    const { headFrame, id: targetPlayerId, img, name, ranking } = cmdRankPlayerInfo;
    com.tm('组件_通用_玩家头像').updateHead(img, 1, !!headFrame, headFrame);
    com.tm('文本_玩家名称').text = name;
    com.tm('文本_等级').fill({ level });
    // Robots from the challenge list arrive with a ranking of -100, so everything up to 0 reads as
    // unranked.
    com.tm('文本_排名').text = ranking > 0 ? FW.G_W('第{0}名', ranking) : FW.G_W('未上榜');
    const show = com.tm('list').initVirtualList(this, this.renderContent);
    show();
    void this.ask(targetPlayerId, show);
  }

  private async ask(targetPlayerId: bigint, show: ShowRows<Content>): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExerciseNationalOtherPlayerInfoReqMsg', { targetPlayerId }, this);
    if (!answer) return;
    // One entry for each site of each batch. A soldier type that stands on two sites stays two
    // entries, its numbers aren't added up.
    const sites = answer.cmdFormation.tlCmdFormationBatch.flatMap(({ tlCmdFormationSite }) => tlCmdFormationSite);
    const soldiers = sites.map(({ number, soldierRefId: refId }) => ({ refId, number }));
    const levelOf = ({ refId }: Goods): number => Game.RefMgr.RefSoldier.getData(refId)?.level ?? 0;
    // Heroes come first, in the order of the answer. Soldiers are sorted by negated level: 3, 9
    // and 5 become -3, -9 and -5, so 9 leads. A soldier without a row counts as level 0 and goes
    // last.
    show([...answer.tlCmdSimpleHeroInfo, ...sortBy(soldiers, (each) => [-levelOf(each)])]);
  }

  private renderContent(_index: number, cell: ViewAt<'ui://warHall/组件_战争演习_玩家阵容_格'>, content: Content): void {
    const isHero = 'starRefId' in content;
    cell.tmc('类型').selectedPage = isHero ? '英雄' : '士兵';
    if (!isHero) return cell.tm('组件_通用_物品').updateByRefId(content.refId, content.number);
    const star = Game.ModelMgr.ModelHero.getRefHeroStarConsumeByCmdHero(content)?.starNumber;
    cell.tm('组件_通用_英雄').updateByRefId(content.refId, content.level, star);
  }
}
