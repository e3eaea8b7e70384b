import type { PanelRadarMap } from '../../src/moduleWorld/radar/PanelRadarMap';
import type { Component } from '../../src/uikit';

/** What the radar marks on its map, by the type of the markers. */
export const markersOn = ({ com }: PanelRadarMap, type: number): Component[] =>
  (com.children as readonly Component[]).filter(
    (child) =>
      child.resourceObjName === '世界_雷达地图_坐标头像' &&
      child.visible &&
      child.getController('类型')!.selectedPage === `${type}`,
  );

/** Its tiles, names of zones, and strongholds: a layer of each. */
export const layersOf = ({ com }: PanelRadarMap): readonly Component[] =>
  (com.getChild('gridLayer') as Component).children as readonly Component[];

export const isDrawn = ({ com }: PanelRadarMap): boolean => com.getChild('gridLayer')!.alpha === 1;
