import { burst } from './blocks';

// Buildings that become one. It lies behind the new building
export default {
  com_jianzhuhecheng: burst({ reach: 200, ms: 600, stars: 14, rays: true }),
};
