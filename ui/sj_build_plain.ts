/*
 * Lays out a piece of grassland with a few pictures of scenery on top, at fixed places.
 */
import { column, picture, use } from './blocks';

/** Until there is a map: [picture, left, top]. */
const SCENERY = [
  ['scenery_forest', 420, 250],
  ['scenery_meadow', 250, 330],
  ['scenery_mountain', 380, 470],
  ['city_3', 270, 560],
  ['scenery_meadow', 60, 640],
  ['scenery_forest', 430, 730],
] as const;

/**
 * An entry such as city_3, 270, 560 becomes the picture sj_build_plain/city_3 with its left at 270
 * and its top at 560.
 */
export default {
  组件_草地: column({ width: 640, height: 1136 }, [
    use('', 'ui://mainCity/组件_地图_草地', { pin: 0 }),
    ...SCENERY.map(([name, left, top]) => picture(`sj_build_plain/${name}`, undefined, { pin: { left, top } })),
  ]),
};
