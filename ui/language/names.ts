import type theme from '../../assets/ui/theme.json';
import type { Artwork, Atlas, Clip, Font, Icon, Picture as OwnPicture, PictureItem } from '../../build/generated/names';
import type { ViewAddress } from '../../src/uikit';

export type { Atlas, Clip, Font, Icon, ViewAddress };

/** A picture of the world's atlases behind the name of the package that shows it, such as "zc_build_castle/castle_5". */
type WorldPicture =
  | `${'zc_build' | 'sj_build' | 'soldier'}_${string}/${string}`
  | `battleMapBg/battlefield_${string}`
  | `${'worldDragonBoat' | 'dragonBoatRace'}/race_${string}`
  | `${'newGame' | 'activityLantern'}/treasure${'' | '_open'}`
  | 'activityLantern/lantern_envoy'
  | `activityHalloween/${'halloween_ghost' | 'league_zone_halloween' | 'league_zone_halloweenLight'}`
  | `guide${'Ani' | 'FireDance'}/${string}_${string}`
  | `expedition${string}/${'scenery' | 'battlefield' | 'treasure' | 'wolf' | 'brute' | 'golem'}_${string}`
  | `${'battleSkill' | 'effect_yuanzhengxingdong' | `effect_skill_${string}`}/effect_${string}`;
export type Picture = OwnPicture | WorldPicture;

type Theme = typeof theme;

export type Skin = keyof Theme['skins'];
export type Style = keyof Theme['text'];
export type Colour = keyof Theme['color'];
export type Ink = Exclude<Colour, 'paper' | 'paperDeep' | 'paperEdge' | 'night' | 'brass' | 'enamel' | 'dust'>;

/** Skins that answer to being pressed, chosen or greyed, without the ending that names the state. */
export type Pressable = StatesOf<Skin>;
type StatesOf<S> = S extends `${infer Base}.${'pressed' | 'selected' | 'on'}` ? Base : never;

/** An icon, another picture such as "heads/sunna" or "backdrops/hall", or an item of a package. */
export type Shown = Icon | Picture | Artwork | `skins/${Skin}` | PictureItem | ViewAddress;
