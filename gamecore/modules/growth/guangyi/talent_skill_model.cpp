/*
 * Stores the activated talents of the three characters, one map by skill id for each, and works
 * out which talents can go up. isNotice asks isSkillCanUp about each skill, which combines the
 * stored level, the config rows, the wing level and the bag. The server's data enters through
 * initSkillInfor, which replaces everything, and updateSkillInfor, which sets one skill. Both emit
 * their signal after storing, because listeners read the model straight away.
 */
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"

#include <algorithm>

#include "gamecore/stores/bag_model.h"

std::vector<AttributeLine> TalentSkillModel::getAtrConfig(const TalentSkillRow& row) {
  std::vector<AttributeLine> lines;
  if (row.min_attack || row.max_attack)
    lines.push_back(AttributeLine::range("攻击", row.min_attack, row.max_attack));
  if (row.max_phy_defence) lines.push_back(AttributeLine::range("物防", 0, row.max_phy_defence));
  if (row.max_magic_defence) lines.push_back(AttributeLine::range("魔防", 0, row.max_magic_defence));
  if (row.pk_amplifyt) lines.push_back({"pk伤害", shareText(row.pk_amplifyt)});
  if (row.pk_immune) lines.push_back({"pk减免", shareText(row.pk_immune)});
  if (row.crit_damage) lines.push_back({"暴击值", std::to_string(row.crit_damage)});
  if (row.crit) lines.push_back({"暴击率", shareText(row.crit)});
  return lines;
}

// `hero` runs from 1 to 3; `at` throws for anything else. The pointer survives the adding of other
// skills, as map entries stay in place, but not the next initSkillInfor.
const p_talent_skill* TalentSkillModel::getSkillInfor(int hero, int skillId) const {
  const auto& skills = skills_.at(hero - 1);
  const auto found = skills.find(skillId);
  return found == skills.end() ? nullptr : &found->second;
}

int TalentSkillModel::getSkillLevel(int hero, int skillId) const {
  const p_talent_skill* skill = getSkillInfor(hero, skillId);
  return skill ? skill->level : 0;
}

// A pre_skill_id of 0 or less means that no other skill is asked for. With type_level 3 and
// pre_skill_level 5, a wing at 3 and the earlier skill at 4 is not enough.
bool TalentSkillModel::meetsConditions(int hero, const TalentSkillRow& activation, int wingLevel) const {
  return wingLevel >= activation.type_level &&
         (activation.pre_skill_id <= 0 ||
          getSkillLevel(hero, activation.pre_skill_id) >= activation.pre_skill_level);
}

bool TalentSkillModel::isSkillCanUp(int hero, int skillId, int wingLevel) const {
  const auto& rows = getConfigBySkillId(skillId);
  const int level = getSkillLevel(hero, skillId);
  // Out: a skill without an activation row, a level the table doesn't know, and the top level,
  // which has nothing above it.
  if (!rows[0] || !rows[level] || level == rows.highest()) return false;
  // Wing and earlier skill count for the activation alone; a talent already activated needs just
  // the material.
  if (!getSkillInfor(hero, skillId) && !meetsConditions(hero, *rows[0], wingLevel)) return false;
  // The amount comes from the row of the present level, the kind of material from row 0. A talent
  // at level 4 asks for rows[4]->item_num; one not activated takes both from row 0.
  return rows[level]->item_num <= BagModel::getInstance().getAllGoodsBy410(rows[0]->consume_item_id);
}

bool TalentSkillModel::isNotice(int hero, int wingLevel) const {
  return std::any_of(getSkillList().begin(), getSkillList().end(),
                     [&](const auto& skill) { return isSkillCanUp(hero, skill.first, wingLevel); });
}

void TalentSkillModel::initSkillInfor(const std::vector<p_actor_talent_skills>& heroes) {
  skills_ = {};
  // hero_seq counts from 0 here and is used as the index directly, unlike `hero` elsewhere in this
  // class. A character missing from the reply ends up without talents, as the maps were emptied
  // first.
  for (const p_actor_talent_skills& hero : heroes)
    for (const p_talent_skill& skill : hero.skill_list) skills_.at(hero.hero_seq)[skill.id] = skill;
  replaced.emit();
}

void TalentSkillModel::updateSkillInfor(int hero, const p_talent_skill& skill) {
  skills_.at(hero - 1)[skill.id] = skill;
  promoted.emit(hero, skill.id);
}
