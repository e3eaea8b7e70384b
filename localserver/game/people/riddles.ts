/**
 * A plain table of twelve riddles, each with four options of which one is right; nothing here
 * judges an answer.
 */
interface Riddle {
  readonly question: string;
  /**
   * Their order matters, because `answer` counts places in this list: the first riddle's 2 means
   * `option[1]`. Whoever moves an option has to change `answer` with it, or another one counts as
   * right.
   */
  readonly option: readonly string[];
  /** Number of the right one, from 1. */
  readonly answer: number;
}

/** What the envoys of the lantern festival ask. Clients have it in their languages. */
export const riddles: readonly Riddle[] = [
  { question: '身子圆圆心儿方，人人见了往兜里装。', option: ['巨龙', '铜钱', '风筝', '木马'], answer: 2 },
  { question: '越是吃它，它越大；给它喝水，它就没了。', option: ['野狼', '仓库', '火', '税官'], answer: 3 },
  { question: '满身是齿，却从不咬人。', option: ['梳子', '石魔', '护卫犬', '长矛'], answer: 1 },
  { question: '走得越多，留下的越多，自己却一个也带不走。', option: ['金币', '口粮', '战利品', '脚印'], answer: 4 },
  { question: '有城没有房，有河没有水，有路没有车。', option: ['沙漠', '一张地图', '梦', '废墟'], answer: 2 },
  { question: '一叫它的名字，它就不见了。', option: ['幽灵', '逃兵', '安静', '回声'], answer: 3 },
  { question: '白天睡在墙上，晚上站着流泪。', option: ['蜡烛', '哨兵', '石像', '猫头鹰'], answer: 1 },
  { question: '两个三级士兵手拉手，变成了谁？', option: ['六级士兵', '两个好朋友', '一个将军', '四级士兵'], answer: 4 },
  { question: '人人都有，自己的却总是别人用得多。', option: ['战马', '名字', '宝剑', '镜子'], answer: 2 },
  { question: '没有翅膀会飞，没有眼睛会哭，走到哪里哪里暗。', option: ['飞艇', '蝙蝠', '乌云', '箭'], answer: 3 },
  { question: '肚子里点着火，却从不喊疼，还照亮别人。', option: ['灯笼', '巨龙', '锻造师', '大炮'], answer: 1 },
  { question: '它越干活越湿，自己却专门让别人变干。', option: ['水车', '海绵蛋糕', '太阳', '毛巾'], answer: 4 },
];
