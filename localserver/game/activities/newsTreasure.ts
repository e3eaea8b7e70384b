import { article } from '../people/articles';

export const activity = article({
  id: 150,
  age: 0,
  title: ['巨龙带来了宝藏', 'Dragons Bring Treasures'],
  img: 'backdrops/realm.webp',
  content: [
    '每天都有巨龙飞过大陆，爪子里的宝箱总是抓不牢。把宝箱带回家，全联盟都能分到一份。箱底的龙鳞别扔，宝藏兑换处收。什么时候飞来，由你们投票决定。',
    'Every day dragons fly over the realm, and they never hold their chests tight enough. Bring one home, and your whole league gets a share. Keep the scales at the bottom: the Treasure Exchange takes them. You all vote on when the dragons come.',
  ],
});
