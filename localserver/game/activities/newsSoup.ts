import { article } from '../people/articles';

export const activity = article({
  id: 152,
  age: 6,
  title: ['汤锅大赛结果', 'Results of the Soup Contest'],
  content: [
    '九口锅，一把勺子，没有赢家。评委们正在休息，下次请少放辣椒。',
    'Nine pots, one spoon, no winner. The judges are resting. Less pepper next time, please.',
  ],
});
