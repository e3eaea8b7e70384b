/*
 * Loads the battle records of the league once, when the panel opens, and lists them with both
 * sides of each fight. renderItem fills what belongs to the fight as a whole and calls showSide
 * twice, where the name of the view also decides which default face is used.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLeagueBattleRecord, CmdLeagueCombatants } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';

type Row = ViewAt<'ui://league/组件_联盟_战争记录_行'>;

/** For whoever has no face of his own. */
const FACES = { 组件_我方: 'img_tx_01.png', 组件_敌方: 'img_tx_02.png' } as const;

/** How the fights of the player's league have ended, as far as the server tells of them. */
export class PanelLeagueBattleRecords extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueBattleRecords';

  getPoolUrl() {
    return 'ui://league/组件_联盟_战争记录' as const;
  }

  init(): void {
    const { com } = this;
    // Stays hidden until the answer shows that there really are no records.
    com.tmc('空').isOn = false;
    void this.load();
  }

  private async load(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueBattleRecordReqMsg', {}, this);
    if (!answer) return;
    const { tlCmdLeagueBattleRecord: records } = answer;
    this.com.tmc('空').isOn = !records.length;
    this.com.tm('列表_记录').initVirtualList(this, this.renderItem)(records);
  }

  private renderItem(_index: number, row: Row, { battleTime, enermy, isWin, ourSide }: CmdLeagueBattleRecord): void {
    row.tmc('战斗结果').selectedPage = isWin ? '胜利' : '失败';
    // Shows how long ago the fight was, not its date: for a battle at 1000 and a clock at 4600
    // that is 3600 seconds.
    row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr3(serverNow() - battleTime);
    this.showSide(row, '组件_我方', ourSide);
    this.showSide(row, '组件_敌方', enermy);
  }

  private showSide(row: Row, name: keyof typeof FACES, side: CmdLeagueCombatants): void {
    const view = row.tm(name);
    // An empty image name falls back to the default face too, not just a missing one.
    view.tm('组件_通用_头像').updateHead(side.img || FACES[name], 1, false);
    // Monsters have names of tables
    view.tm('文本_名字').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContentPlayerName({ ...side });
    view.tm('文本_简称').text = Game.ModelMgr.ModelLeague.getStringCode1(side.code);
    // Independent of whose side it is: the player's own league can be the defender.
    view.tmc('头像类型').selectedPage = side.isAttack ? '攻' : '守';
  }
}
