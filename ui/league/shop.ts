/*
 * Builds the league's medal shop from shared blocks, passing the shop its card's address.
 */
import { medalCard, medalPurchase, medalShop } from '../blocks';

export default {
  组件_联盟_商店: medalShop('联盟商店', 'ui://league/组件_联盟_商品'),
  组件_联盟_商品: medalCard(),
  组件_联盟_商店购买: medalPurchase(),
};
