import type { CmdLeagueTechInfo } from '../../netProto/messages';
import { RefGame } from '../../script/ref/RefGame';
import type { LeagueTech } from '../../script/ref/rows/league';
import type { ViewAt } from '../../uikit';

/** A card of the tree. Without a record the league hasn't opened it yet. */
export function showTechnology(
  card: ViewAt<'ui://league/组件_联盟_科技'>,
  { icon, levelLimit, name }: LeagueTech,
  record?: CmdLeagueTechInfo,
): void {
  card.tmc('科技状态').selectedPage = record ? (record.isRecommanded ? '推荐' : '已解锁') : '未解锁';
  card.tm('icon').url = RefGame.urlOf(icon);
  card.tm('title').text = name;
  card.tm('文本_等级').text = `${record?.curLevel ?? 0}/${levelLimit}`;
}
