type Ladder = '无' | '绳子' | '石头';

export interface Looks {
  readonly bg: '1' | '2' | '4' | '5' | '6';
  readonly 灯?: '左' | '右';
  // Down to the start, and up to the next section
  readonly 左梯?: Ladder;
  readonly 右梯?: Ladder;
  readonly 左梯上?: Ladder;
  readonly 右梯上?: Ladder;
  readonly 箭头?: '左' | '右';
}

/** Two blocks in a section, then three, and so on: these come again after ten blocks. */
const BETWEEN: readonly Looks[] = [
  { bg: '4', 箭头: '左', 右梯上: '绳子' },
  { bg: '6', 灯: '左', 左梯上: '石头' },
  { bg: '6', 箭头: '右', 左梯上: '绳子' },
  { bg: '2', 灯: '右', 左梯上: '石头', 右梯上: '绳子' },
  { bg: '5', 灯: '左', 左梯上: '绳子', 右梯上: '石头' },
  { bg: '1', 箭头: '左', 右梯上: '绳子' },
  { bg: '5', 左梯上: '绳子', 右梯上: '绳子' },
  { bg: '6', 箭头: '右', 左梯上: '绳子' },
];
const PAIR: Looks = { bg: '4', 灯: '左', 左梯上: '石头', 右梯上: '石头' };

/** By the place of a block among all of its floor. */
const LOOKS: readonly Looks[] = [
  { ...PAIR, 右梯: '绳子' },
  { ...PAIR, 左梯: '绳子' },
  ...BETWEEN,
  PAIR,
  PAIR,
  ...BETWEEN,
  { bg: '4', 灯: '左', 右梯上: '石头' },
  { bg: '4', 灯: '左', 左梯上: '石头' },
  { bg: '6', 灯: '左' },
];

export const START: Looks = { bg: '6', 灯: '左' };

export const looksOf = (index: number): Looks => LOOKS[index] ?? START;
