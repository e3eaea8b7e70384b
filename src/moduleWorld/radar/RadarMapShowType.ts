/** What the radar shows of each zone. */
export enum RadarMapShowType {
  /** Its name, and whose cities stand there. */
  WorldZoneType,
  /** How things are with its major city. */
  MajorCityType,
}
