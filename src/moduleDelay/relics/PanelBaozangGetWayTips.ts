import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

/** Tells a player before a buried relic where he gets a key. */
export class PanelBaozangGetWayTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBaozangGetWayTips';

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_获取帮助' as const;
  }

  init({ refId }: { readonly refId: number }): void {
    const { com } = this;
    com.tm('组件_通用_建筑').updateByRefId(refId);
    com.tm('文本_名字').text = FW.G_W('遗迹宝藏');
    com.tm('文本_描述').text = FW.G_W('掩埋在地上的时代产物，打开会有惊喜哦！');
    com.tm('文本_提示').text = FW.G_W('完成{0}可获得解锁钥匙', chapterWithKey());
    com.tm('按钮_前往').setClick(this, this.openTasks);
  }

  private async openTasks(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlTask())?.showPanelTask('TabSocialTimeTask');
    await this.closePanel();
  }
}

/** The next one from the player's own on, else the last of all. Who has no task of his era is told of the first. */
function chapterWithKey(): string {
  const { ModelMgr, RefMgr } = Game;
  const [task] = ModelMgr.ModelTask.getSortTimeTask();
  const current = (task && RefMgr.RefTimeTaskChange.getData(task.refId)?.timeChapterRefId) ?? 0;
  const key = RefMgr.RefItemDaoJuKey.getData('item_baozangyaoshi')?.id;
  const chapters = RefMgr.RefTimeChapter.getTlRef().map(({ data }) => data);
  const next = chapters.find(({ id, reward }) => id >= current && reward.some(({ refId }) => refId === key));
  return (next ?? chapters.at(-1))?.storeDesc ?? '';
}
