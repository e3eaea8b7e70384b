/*
 * Lists news articles, the newest first, and lets players open and like them. Loading sends the
 * ids that the model knows, turns each answered activity into one article or none, and gives the
 * sorted result to the list. Opening and liking then change the state kept here and refresh the
 * list, without loading again. A renewal replaces the articles and opens the newest one.
 */
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivity, CmdPlayerActivityWorldInfomation } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import { renews } from '../../script/utils/renews';
import type { ViewAt } from '../../uikit';

interface Content {
  readonly title: string;
  readonly img?: string;
  readonly content: string;
}

interface Article extends Content {
  readonly id: number;
  /** Seconds. */
  readonly startTime: number;
  /**
   * Not readonly, as a like changes these two in place once the server has answered.
   */
  likes: number;
  isLiked: boolean;
}

type Row = ViewAt<'ui://activityCalendar/组件_资讯'>;

/** Articles of the operator. One of them at most is open, and each player can like each once. */
export class TabActivityWorldInfo extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabActivityWorldInfo';

  /**
   * Compared by identity, so it has to be one of the objects that the list holds; undefined when
   * each article is closed.
   */
  private open: Article | undefined;

  getPoolUrl() {
    return 'ui://activityCalendar/组件_活动_世界资讯' as const;
  }

  init(): void {
    void this.load();
    renews(this, this.load);
  }

  private async load(): Promise<void> {
    const tlActivityId = Game.ModelMgr.ModelActivity.getActivityId(CmdActivityTypeEnum.world_infomation);
    const told = await Game.AppNetwork.sendQuiet('CmdActivityWorldInfomationInfoReqMsg', { tlActivityId }, this);
    // Without an answer the list stays as it was.
    if (!told || this.isDestroyed()) return;
    // Activities without text drop out here, and the later start comes first: 300 before 200.
    const articles = told.tlCmdActivity.flatMap(read).toSorted((a, b) => b.startTime - a.startTime);
    // With no articles this is undefined, and nothing is open.
    this.open = articles[0];
    this.com
      .tm('list')
      .initVirtualList(this, this.renderArticle)
      .keyedBy(({ id }) => id)(articles);
  }

  private renderArticle(_index: number, row: Row, article: Article): void {
    const { content, img, startTime, title } = article;
    // Rows are used again for other articles, so both states are set explicitly, here and for the
    // picture.
    row.tmc('状态').selectedPage = article === this.open ? '打开' : '关闭';
    row.tmc('图片').selectedPage = img ? '有' : '无';
    row.tm('按钮_开关').text = title;
    row.tm('文本_时间').text = TimeUtil.time2String2_(startTime * 1000, true);
    row.tm('装载器_图片').url = RefGame.urlOf(img);
    row.tm('文本_内容').text = content;
    row.tm('按钮_点赞').tmc('点赞').isOn = article.isLiked;
    row.tm('按钮_点赞').text = BigNumberUtil.shotNumber(article.likes);
    row.tm('按钮_开关').setClick(this, this.toggle, [article]);
    row.tm('按钮_点赞').setClick(this, this.like, [row, article]);
  }

  private toggle(article: Article): void {
    // A tap on the open article closes it; a tap on another one closes the first by the same
    // assignment.
    this.open = article === this.open ? undefined : article;
    this.com.tm('list').refreshVirtualList();
  }

  private async like(row: Row, article: Article): Promise<void> {
    const { id: activityId } = article;
    // Both refusals come before the request, so they cost the server nothing. This one goes first:
    // a liked article that has expired still answers that it is liked.
    if (article.isLiked) return Game.showTip(FW.G_W('已赞'));
    if (!Game.ModelMgr.ModelActivity.isActivityOpenById(activityId)) return Game.showTip(FW.G_W('资讯已过期'));
    const told = await Game.AppNetwork.send('CmdActivityWorldInfomationLikeReqMsg', { activityId }, this);
    // If the like fails, neither the count nor the mark changes.
    if (!told || this.isDestroyed()) return;
    article.isLiked = told.cmdPlayerActivityWorldInfomation.isLike;
    // Raised here by one, so the new count shows without another load.
    article.likes++;
    this.com.tm('list').refreshVirtualList();
    row.tm('按钮_点赞').getTransition('t0').play();
  }
}

/** Nothing for one that has no text. */
function read({ cmdPlayerActivity, data: tables, id, likeNum: likes }: CmdActivity): Article[] {
  const parsed = RefActivityData.parseActivityData(tables);
  const [content] = parsed.getData<Content>('worldInfomationInfo') ?? [];
  // Just the first entry is used, so the parsed tables can go as soon as it is taken out.
  parsed.destroy();
  // The start comes from the model, not from the answer. An activity that the model doesn't know
  // gets 0 and sorts last.
  const startTime = Game.ModelMgr.ModelActivity.getCmdAcivityById(id)?.cmdActivityTime.startTime ?? 0;
  // Without a payload the article counts as not liked.
  const isLiked = !!ProtoCoder.payloadOf<CmdPlayerActivityWorldInfomation>(cmdPlayerActivity)?.isLike;
  return content ? [{ ...content, id, startTime, likes, isLiked }] : [];
}
