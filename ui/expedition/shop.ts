import { medalCard, medalPurchase, medalShop } from '../blocks';

export default {
  组件_远征行动_商店: medalShop('远征商店', 'ui://expedition/组件_远征行动_商品'),
  组件_远征行动_商品: medalCard(),
  组件_远征行动_商店购买: medalPurchase(),
};
