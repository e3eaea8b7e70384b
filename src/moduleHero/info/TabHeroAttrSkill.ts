import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { ShapeAt } from '../../uikit';
import type { PanelHero } from './PanelHero';
import { BOOK_SITES, HeroSkillIndex, learnedAt } from './skillSites';

type Item = ShapeAt<'ui://hero/组件_英雄_技能分页'>['children']['技能分项1'];

/** What a hero knows, and where he can learn more. */
export class TabHeroAttrSkill extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroAttrSkill';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_技能分页' as const;
  }

  init(): void {
    this.com.tm('技能库').setClick(this, () => Game.CtrlMgr.CtrlHero!.openReadSkill(true));
  }

  override enter(): void {
    this.update();
  }

  override becomeTop(): void {
    this.update();
  }

  private get page(): PanelHero {
    return this.parent as PanelHero;
  }

  private update(): void {
    this.initFirstSkill();
    this.initList();
  }

  private initFirstSkill(): void {
    const item = this.com.tm('技能分项1');
    const { book } = Game.RefMgr.RefHero.getData(this.page.heroId)!;
    const row = Game.RefMgr.RefHeroBookAttr.getData(HeroSkillIndex.HeroList1);
    item.tmc('状态').selectedPage = '固定';
    item.tm('解锁条件文本').text = row?.lockText ?? '';
    this.showBook(item, book);
  }

  private initList(): void {
    const { heroId } = this.page;
    const hero = Game.ModelMgr.ModelHero.getCmdHero(heroId);
    for (const site of BOOK_SITES) {
      const item = this.com.tm(`技能分项${site}`);
      const { lockIcon, lockText = '', name, unLockIcon, unLockLevel } = Game.RefMgr.RefHeroBookAttr.getData(site)!;
      const cell = item.tm('组件_通用_物品');
      const book = learnedAt(hero, site);
      item.tm('类型名字').text = name;
      if (unLockLevel > (hero?.level ?? 0)) {
        item.tmc('状态').selectedPage = '未解锁';
        item.tm('解锁条件文本').text = lockText;
        item.tm('道具名称').text = '';
        cell.draw({ icon: lockIcon });
        cell.removeOn('click');
      } else if (book) {
        item.tmc('状态').selectedPage = '装备';
        this.showBook(item, book);
        cell.setClick(this, () => {
          const { x, y } = cell.localToGlobal();
          void Game.CtrlMgr.CtrlHero!.showPanelHeroSkillItem(book, x, y, heroId, site);
        });
        item.tm('按钮_确定').text = FW.G_W('卸下');
        item.tm('按钮_确定').setClick(this, this.putOnSkill, [site, book]);
      } else {
        item.tmc('状态').selectedPage = '空';
        item.tm('道具名称').text = FW.G_W('技能为空');
        cell.draw({ icon: unLockIcon });
        item.tm('按钮_确定').text = FW.G_W('装备');
        for (const way of [cell, item.tm('按钮_确定')]) way.setClick(this, this.learn, [site]);
      }
    }
  }

  private showBook(item: Item, book: number): void {
    const { RefSkill, RefSkillBook } = Game.RefMgr;
    const { level, name, skillRefId } = RefSkillBook.getData(book)!;
    const cell = item.tm('组件_通用_物品');
    cell.updateByRefId(book);
    cell.setLevel();
    cell.setTipClick();
    item.tm('道具名称').text = `${name} Lv. ${level}`;
    item.tm('类型名字').text = FW.G_W('战斗力:') + BigNumberUtil.shotNumber(RefSkill.getData(skillRefId)?.fightPower ?? 0);
  }

  private learn(site: number): void {
    void Game.CtrlMgr.CtrlHero!.openReadSkill(false, { heroRefId: this.page.heroId, site });
  }

  // ---- Taking one off ----

  private putOnSkill(site: number, book: number): void {
    const { level, name } = Game.RefMgr.RefSkillBook.getData(book)!;
    void Game.CtrlMgr.CtrlTip.showPanelTip2({
      tip: FW.G_W('是否卸下{0}级{1}技能,该技能会返还', level, name),
      typeButton: 0,
      typeTip: 0,
      leftLabel: FW.G_W('取消'),
      RightLabel: FW.G_W('确认'),
      callbackRight: () => this.sendPutOnSkill(site),
    });
  }

  private async sendPutOnSkill(site: number): Promise<void> {
    const { page } = this;
    const answer = await Game.AppNetwork.send('CmdHeroSkillDownReqMsg', { heroRefId: page.heroId, site }, this);
    if (this.isDestroyed()) return;
    if (answer) this.initList();
    page.updateView();
  }
}
