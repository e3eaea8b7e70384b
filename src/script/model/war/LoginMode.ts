/** How somebody is in on the enemy's server: as the player himself, whose city stands there, or as one who looks on. */
export enum LoginMode {
  player,
  observer,
}
