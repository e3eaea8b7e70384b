import type { Ornament } from '../../../ref/rows/ornaments';
import type { ViewBuildWorldItem } from '../../../view/faces/ViewBuildWorldItem';

/** Shows a look of the city alone, as large and as far down as its row says. */
export function showCity(city: ViewBuildWorldItem, { icon2OffsetY = 0, icon2Scale = 1, worldTypeId = 0 }: Ornament): void {
  city.updateByRefId(worldTypeId);
  city.setScale(icon2Scale);
  city.shiftY = icon2OffsetY;
}
