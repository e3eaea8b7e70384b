/*
 * Holds a table of named functions that bring up tips, questions and notices with sample texts and
 * amounts. Most call CtrlTip directly. Toasts and floating gains go through `again`, which repeats
 * them for a while, and the moved city is triggered by dispatching a network message instead of
 * opening a panel.
 */
import { FW } from '../../../framework/FW';
import { NetSocket } from '../../../framework/net/NetSocket';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdGoods } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { Screens } from '../../screens';

const DAY = 86_400_000;
// Milliseconds: what floats away comes again until somebody has looked at it, also where pictures come late
const FLIGHT = 700;
const TOAST = 1200;
const LOOKED = 5000;

const tip = (): typeof Game.CtrlMgr.CtrlTip => Game.CtrlMgr.CtrlTip;
/**
 * Only id and amount are filled in; the cast stands for the remaining fields of the message.
 */
const goods = (refId: number, number: number): CmdGoods => ({ refId, number }) as CmdGoods;

function floatGains(): void {
  // Rows lie 90 apart, at y 500, 590, 680 and 770, so that the four gains don't cover each other;
  // the level floats above them at 400.
  for (const [i, key] of ['gold', 'exp', 'fightPower', 'diamond'].entries()) {
    tip().showShouJiAni(320, 500 + i * 90, key);
    void tip().showTipPropertyIntroText(320, 500 + i * 90, key, '120');
  }
  void tip().showTipPropertyIntroText(320, 400, 'level', '12');
}

/**
 * Schedules all repeats at once, at multiples of `every` below LOOKED: 700 gives eight, from 0 to
 * 4900, and 1200 gives five, from 0 to 4800.
 */
function again(every: number, show: () => void): void {
  // Asked anew at each repeat, so those still pending show nothing while a panel is open.
  const unlessLeft = (): unknown => FW.GamePanelMgr.isNoPanel() && show();
  for (let later = 0; later < LOOKED; later += every) void FW.Task.delay(later).then(unlessLeft);
}

export const screens: Screens = {
  toast: () => again(TOAST, () => Game.showTip(FW.G_W('角色删除成功'))),
  message: () => tip().showPanelTip({ tip: FW.G_W('使用成功，所选物品已在您的背包中') }),
  testersPurchase: () => tip().showPanelTipTest({ tip: FW.G_W('购买成功') }),
  question: () =>
    tip().showPanelTip({
      tip: FW.G_W('使用限时队列道具，立即获得一个持续2小时的额外行军队列'),
      isDouble: true,
      showCheckBox: true,
    }),
  price: () =>
    tip().showPanelTip2({
      tip: FW.G_W('5倍奖励任务，是否立即完成？'),
      typeButton: 5,
      typeTip: 0,
      leftLabel: FW.G_W('立即完成'),
      consumeLeft: 'diamond',
      leftConsume: 50,
    }),
  spend: () =>
    tip().showPanelTip3({
      tip: FW.G_W('是否花费{0}钻石购买{1}个宝箱', 100, 2),
      isShowResourceBtn: true,
      resourceNum: 100,
      resourceIconKey: 'diamond',
    }),
  offer: () =>
    tip().showPanelTipBuyDiamond({
      title: FW.G_W('购买基金'),
      intro: FW.G_W('购买基金后立即可以领取！'),
      num: 12_800,
      callback: () => {},
    }),
  twoTexts: () => tip().showPanelTip2RichParam({ tip1: FW.G_W('采集已到达'), tip2: FW.G_W('采集返回'), isDouble: true }),
  update: () => tip().showPanelBeforeLoginTip({}),
  ban: () =>
    tip().showPanelBeforeLoginTip({
      showStatusLabel: '账号已被封',
      time: TimeUtil.time2String3(Date.now() + DAY, true),
      isRich: true,
    }),
  otherApp: () => tip().showSwitchPackageTips(1),
  otherAppFirst: () => tip().showSwitchPackageTips2(1),
  help: () => tip().showPanelShowHelpByKey('xiuligongchang'),
  rules: () => tip().showPanelShowHelpByKey('huangchengzhengduozhan'),
  signIn: () => tip().showPanelSignTip([goods(11, 100), goods(500101, 2), goods(500201, 10)], 3),
  profile: () => tip().showPanelPrivilegeAsk({ tips: FW.G_W('为了让你的好友知道你是谁，我们需要你的授权') }),
  newLook: () => tip().showPanelUseOrnamentTips({ type: 1, id: 1_000_001 }),
  kick: () => tip().showPanelTip4({ tip: FW.G_W('该账号已在其它地方登录'), isNotCanClose: true }),
  // Goes the way of a message from the server, so whoever listens for it decides what appears.
  movedCity: () => NetSocket.msgEventProxy.dispatchEvent('CmdWorldSelfPointBroMsg', { status: 1 }),
  gains: () => again(FLIGHT, floatGains),
};
