/** Ways to draw: rows of `RefDrawcard`. */
export enum RecruitType {
  CommonOnce = 1,
  CommonTen,
  HightOnce,
  HightTen,
  EssenceForLuOnce,
  EssenceForLuTen,
  EssenceForQiXieOnce,
  EssenceForQiXieTen,
  EssenceForKongOnce,
  EssenceForKongTen,
  HeroSkillOnce,
  HeroSkillTen,
}
