/*
 * Lists the friends whom a player has invited and pays for goals that count how many of them have
 * reached a level. What is known of the activity lies in told: ask has it filled, the list of
 * friends and the goals read from it, and take renews the ids already paid. While the tab is
 * entered it listens to the cache of activities, and a change to its own one updates the view.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdActivitySimple, CmdPlayerActivityInviteNewPlayer } from '../../netProto/messages';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { statusOf, TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal } from '../../script/controller/ActivityCommon/TabGoals';
import { Game } from '../../script/Game';
import type { ActivityInfo } from '../../script/model/activity/list';
import { quietly } from '../../script/net/quietly';
import type { GoodsList } from '../../script/ref/rows/goods';
import { ShareType } from '../../script/sdk/sharing';
import type { ViewAt } from '../../uikit';

/** Places for invited players that are there at least. */
const PLACES = 5;

type Invited = CmdPlayerActivityInviteNewPlayer['tlCmdPlayerActivityInviteNewPlayerItem'][number];

/** So many invited players should have reached a level. */
interface Target {
  readonly id: number;
  /**
   * How many players are needed, which becomes the target of the goal.
   */
  readonly number: number;
  /**
   * Inclusive: a player at exactly this level counts.
   */
  readonly level: number;
  readonly desc: string;
  readonly rewards: GoodsList;
}

/** Rewards for friends who begin to play. */
export class TabInviteLevel extends TabGoals {
  static override readonly __cname: string = 'TabInviteLevel';

  /**
   * The same object goes into each request. It starts empty, which is why its readers use
   * defaults.
   */
  private readonly told: ActivityInfo<CmdPlayerActivityInviteNewPlayer> = {};
  private readonly activities = GameCacheMgr.instance.getCache('CmdActivitySimple');

  getPoolUrl() {
    return 'ui://activity/组件_活动_邀请好礼' as const;
  }

  /**
   * The id is set before the base starts, so that it is there as soon as anything asks for the
   * activity.
   */
  override init({ activityId, btnKey }: HubButton): void {
    this.activityId = activityId;
    super.init();
    this.com.tm('组件_宣传背景').updateByKey(btnKey);
    this.com.tm('按钮_邀请好友').setClick(this, this.onGo);
  }

  /**
   * Listening starts before the base enters, so a change that arrives meanwhile is heard.
   */
  override enter(): void {
    this.activities.eventProxy.addListener(EventType.onUpdate, this, this.hear);
    super.enter();
  }

  override exit(): void {
    this.activities.eventProxy.removeCallerListener(this);
  }

  /**
   * The row is missing if no request has brought it, hence the optional call.
   */
  override release(): void {
    this.told.refActivityData?.destroy();
  }

  /**
   * The cache reports changes of other activities too, so they are told apart by id.
   */
  private hear({ id }: CmdActivitySimple): void {
    if (id === this.activityId) void quietly(() => this.updateView());
  }

  /**
   * The tab may be gone when the answer comes, and then its view must not be touched. Otherwise
   * the result tells whether the row with the goals is there.
   */
  protected async ask(): Promise<boolean> {
    await Game.ModelMgr.ModelActivity.getActivityInfo(this.activityId, this.told);
    if (this.isDestroyed()) return false;
    this.showInvited();
    return !!this.told.refActivityData;
  }

  private get invited(): readonly Invited[] {
    return this.told.cmdActivityData?.tlCmdPlayerActivityInviteNewPlayerItem ?? [];
  }

  private showInvited(): void {
    const { invited } = this;
    // Three friends leave two free places, seven leave none. Without the lower bound of 0 the
    // length would be negative, and Array would throw.
    const free = Array<undefined>(Math.max(0, PLACES - invited.length)).fill(undefined);
    this.com
      .tm('list2')
      .initVirtualList(this, this.renderInvited)
      .keyedBy((player) => player?.id)([...invited, ...free]);
  }

  /**
   * A row of a virtual list serves one place after another, so picture and level are written in
   * either case; a free place would otherwise keep the friend shown there before.
   */
  private renderInvited(_index: number, place: ViewAt<'ui://activity/组件_受邀玩家'>, player: Invited | undefined): void {
    if (player?.img) place.tm('组件_通用_头像').updateHead(player.img, 1, false);
    else place.tm('组件_通用_头像').updateHeadBg();
    place.tm('文本_等级').text = player?.level ?? '';
  }

  /**
   * Friends at 13, 9 and 5 give a count of 2 for level 9, so a goal of two is reached. One friend
   * can count for several goals at once. Without the row the result is undefined, not an empty
   * list.
   */
  protected goals(): Goal[] | undefined {
    const taken = this.told.cmdActivityData?.tlId ?? [];
    return this.told.refActivityData?.getData<Target>('inviteNewPlayer')?.map(({ desc, id, level, number, rewards }) => {
      const count = this.invited.filter((player) => player.level >= level).length;
      return { id, words: desc, rewards, count, target: number, status: statusOf(taken.includes(id), count >= number) };
    });
  }

  /**
   * Only the paid ids are taken from the answer; the friends in told stay as they were. Without an
   * answer nothing changes, and no goods are returned.
   */
  protected async take(id: number) {
    const { activityId, told } = this;
    const answer = await Game.AppNetwork.send('CmdActivityInvityNewRewardReqMsg', { activityId, id }, this);
    if (answer && told.cmdActivityData)
      told.cmdActivityData = { ...told.cmdActivityData, tlId: answer.cmdPlayerActivityInviteNewPlayer.tlId };
    return answer?.cmdGoodsList.tlCmdGoods;
  }

  protected override onGo(): void {
    Game.AppSdk.shareAppMessage(ShareType.invite_new);
  }
}
