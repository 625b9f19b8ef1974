/*
 * Keeps the learned skills of each character and answers questions about skill ids from the config
 * tables. Server messages change skill_list first, then checkNotice() works out anew who could
 * upgrade something, and only then does skillsUpdated go out, so its listeners find both up to
 * date. Skills of level 0 are not stored, so a missing entry means not learned.
 */
#include "gamecore/modules/skills/skill/skill_model.h"

#include "gamecore/common/heroes.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/skill_level_attr.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_show.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/scene/combat/skill_ids.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace {

constexpr int skillGrowthHint = 1;  // in the list of what could be improved
constexpr int alwaysListed = 1;     // show_type

// A ring skill rises by composing rings, so only ComposeModel decides. Any other skill must be one
// of the ten of a class: id 205 gives class 2 and place 5, while 9101 gives place 0 and is
// refused. The row of the current level then holds the conditions of the next step.
bool canBeUpgraded(const p_role_skill& skill) {
  const int id = skill.skill_id;
  if (SkillModel::isRingSkill(id)) return ComposeModel::isRingsCanCompose(id);
  if (SkillModel::placeInClass(id, id / 100) == 0) return false;
  const SkillLevelAttrRow* step = gameconfig::skillLevelAttr[skill.cur_level];
  return step && gameconfig::skillLevelVO(id, skill.cur_level) &&
         skill.cur_level < SkillModel::levelCap(id) && myRole.level >= step->need_level &&
         myRole.grade >= step->need_grade && SkillModel::hasEnoughMoney(id, *step);
}

}  // namespace

// --- What the server says ---

void SkillModel::initSkillList(const p_hero_skill& all) {
  // The wire counts characters from 0, the map from 1. updateSkill() takes its hero already
  // counted from 1.
  Skills& skills = skill_list[all.hero_seq + 1];
  skills.clear();
  for (const p_role_skill& skill : all.skills)
    if (skill.cur_level > 0) skills[skill.skill_id] = skill;
  checkNotice();
  skillsUpdated.emit(all.skills);
}

void SkillModel::updateSkill(std::span<const p_role_skill> skills, int hero) {
  for (const p_role_skill& skill : skills) {
    SkillChange change{hero, std::nullopt, skill};
    // Copied before the map is changed, because the pointer leads into the very entry that is
    // overwritten or erased below.
    if (const p_role_skill* before = getSkillInfo(skill.skill_id, hero)) change.before = *before;
    if (skill.cur_level > 0)
      skill_list[hero][skill.skill_id] = skill;
    else
      skill_list[hero].erase(skill.skill_id);
    update_skill.emit(change);
  }
  checkNotice();
  skillsUpdated.emit(skills);
}

void SkillModel::clearSkillList(int hero_seq) { skill_list[hero_seq + 1].clear(); }

// --- What is learned ---

const p_role_skill* SkillModel::getSkillInfo(int skillId, int hero) const {
  const auto skills = skill_list.find(hero);
  if (skills == skill_list.end()) return nullptr;
  const auto skill = skills->second.find(skillId);
  return skill == skills->second.end() ? nullptr : &skill->second;
}

int SkillModel::levelOf(int skillId, int hero) const {
  const p_role_skill* skill = getSkillInfo(skillId, hero);
  return skill ? skill->cur_level : 0;
}

std::vector<int> SkillModel::getRingSkillList() const {
  std::vector<int> learned;
  for (const int id : SkillModule::ringSkills)
    if (getSkillInfo(id)) learned.push_back(id);
  return learned;
}

const p_role_skill* SkillModel::hasHejiSkill(int category) const {
  return getSkillInfo(getHejiSkillid(category ? category : myRole.category));
}

std::vector<int> SkillModel::getShowSkillList(int hero, int category) const {
  std::vector<int> ids;
  // A character without an entry gets an empty list, even without the rows that are always listed.
  // After clearSkillList() the entry still exists, so those rows remain.
  if (!skill_list.contains(hero)) return ids;
  for (const SkillShowRow& row : gameconfig::skill_show) {
    const bool ofClass = row.category == 0 || row.category == category;
    // Rows that are always listed must fit the class, or have class 0. Rows of show_type 0 appear
    // once learned, whatever their class; other types are left out.
    if (row.show_type == alwaysListed ? ofClass : row.show_type == 0 && getSkillInfo(row.skillid, hero))
      ids.push_back(row.skillid);
  }
  std::ranges::sort(ids, {},
                    [](int id) { return std::pair(gameconfig::skill_show.at(id).show_priority, id); });
  return ids;
}

// --- What could be upgraded ---

bool SkillModel::hasEnoughMoney(int skillId, const SkillLevelAttrRow& step) {
  // Books count as their share of the silver price: if a step takes 10 books or 1000 silver, 3
  // books add 300, and 700 silver of either kind pays the rest.
  double money = static_cast<double>(myRole.silver) + static_cast<double>(myRole.silver_bind);
  const SkillVoRow* skill = gameconfig::skillVO[skillId];
  if (skill && step.consume_book_num > 0)
    money += BagModel::getInstance().getBagGoodsNumByTypeid(skill->learn_item) * step.consume_silver /
             step.consume_book_num;
  return money >= step.consume_silver;
}

int SkillModel::levelCap(int skillId) {
  return isRingSkill(skillId) ? 3 : static_cast<int>(gameconfig::skillLevelAttr.size());
}

// Listeners hear of it when the flag of at least one character flips, even if the total stays the
// same. Characters that are not open are skipped and keep their former flag.
void SkillModel::checkNotice() {
  has_notice = false;
  bool changed = false;
  for (const auto& [hero, skills] : skill_list) {
    if (hero < 1 || hero > 3 || !GameUtil::isOpenHero(hero)) continue;
    const bool any =
        std::ranges::any_of(skills, [](const auto& entry) { return canBeUpgraded(entry.second); });
    has_notice |= any;
    changed |= std::exchange(all_notices[hero - 1], any) != any;
  }
  if (!changed) return;
  notice.emit(has_notice);
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "skill");
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {skillGrowthHint, has_notice});
}

// --- Kinds of ids ---

std::array<int, 10> SkillModel::allSkillList(int category) {
  std::array<int, 10> ids;
  // Every class other than 2 and 3 counts as class 1, so 0 gives 101 to 110 and 3 gives 301 to
  // 310.
  int next = (category == 2 || category == 3 ? category : 1) * 100;
  for (int& id : ids) id = ++next;
  return ids;
}

int SkillModel::placeInClass(int skillId, int category) {
  const auto ids = allSkillList(category);
  return skillId >= ids.front() && skillId <= ids.back() ? skillId - ids.front() + 1 : 0;
}

bool SkillModel::isHotkeyItem(int typeId) { return std::ranges::count(allItemList(), typeId) > 0; }
// Ids from 10000 up are item types, except those of ring skills, which have to be asked for
// separately.
bool SkillModel::isSkill(int hotkeyId) { return hotkeyId < 10000 || isRingSkill(hotkeyId); }
bool SkillModel::isRingSkill(int skillId) { return SkillModule::isRingSkill(skillId); }

bool SkillModel::isPassiveSkill(int skillId) {
  const SkillVoRow* row = gameconfig::skillVO[skillId];
  return !row || row->skill_model == 2;
}

bool SkillModel::isTejiSkill(int skillId) {
  const SkillVoRow* row = gameconfig::skillVO[skillId];
  return row && row->teji == 1;
}

int SkillModel::getHejiSkillid(int category) { return SkillModule::hejiSkillOf(category); }
int SkillModel::isHejiSkill(int skillId) {
  // The hundreds digit of the id is the class.
  return SkillModule::isHejiSkill(skillId) ? skillId / 100 % 10 : 0;
}
int SkillModel::isThunderSkill(int skillId) {
  return skillId >= 9101 && skillId <= 9103 ? skillId - 9100 : 0;
}

std::string SkillModel::getIconById(int hotkeyId) {
  if (isSkill(hotkeyId)) {
    if (const auto* skill = gameconfig::skillVO[hotkeyId])
      return fmt::format("icon/skill/{}.png", skill->path);
  } else if (const auto* item = gameconfig::itemVO[hotkeyId]) {
    return fmt::format("icon/goods/{}.png", item->itemPicTempName);
  }
  return "#common/1.png";
}

int SkillModel::getSidByBookid(int typeId) {
  const SkillVoRow* skill = gameconfig::skillOfBook[typeId];
  return skill ? skill->sid : 0;
}
