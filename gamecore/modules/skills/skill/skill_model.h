// The skills that the three characters have learned, and what kind of skill or hotkey an id is. Characters
// are counted 1 (the main role) to 3. What fighting needs of a skill stands in scene/combat/combat_skills.h.
#pragma once
#include <array>
#include <map>
#include <optional>
#include <span>
#include <string>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/skill.h"

struct SkillLevelAttrRow;

struct SkillChange {
  int hero;
  std::optional<p_role_skill> before;
  p_role_skill now;  // level 0: it is lost
};

class SkillModel : public BaseModel<SkillModel> {
 public:
  using Skills = std::map<int, p_role_skill>;  // by skill id

  // --- What the server says ---
  void initSkillList(const p_hero_skill& all);
  void updateSkill(std::span<const p_role_skill> skills, int hero);
  /// `hero_seq` as on the wire: 1 and 2 are the heroes. Nobody is told.
  void clearSkillList(int hero_seq);
  Signal<const SkillChange&> update_skill;
  Signal<std::span<const p_role_skill>> skillsUpdated;  // after all changes of one message

  // --- What is learned ---
  const p_role_skill* getSkillInfo(int skillId, int hero = 1) const;
  int levelOf(int skillId, int hero = 1) const;  // 0: not learned
  const std::map<int, Skills>& getSkillList() const { return skill_list; }
  std::vector<int> getRingSkillList() const;
  /// The main role's combined skill of a class; 0: of its own.
  const p_role_skill* hasHejiSkill(int category = 0) const;
  int getHejiSkillLevel(int category) const { return levelOf(getHejiSkillid(category)); }
  /// What the skill window lists for a character, in its order.
  std::vector<int> getShowSkillList(int hero, int category) const;

  // --- What could be upgraded ---
  /// Silver, or silver and books, pay for the step.
  static bool hasEnoughMoney(int skillId, const SkillLevelAttrRow& step);
  static int levelCap(int skillId);
  void checkNotice();
  bool hasNotice() const { return has_notice; }
  bool hasNotice(int hero) const { return hero >= 1 && hero <= 3 && all_notices[hero - 1]; }
  const std::array<bool, 3>& allNotice() const { return all_notices; }
  Signal<bool> notice;

  // --- Kinds of ids ---
  /// The ten skills of a class.
  static std::array<int, 10> allSkillList(int category);
  /// The place of a skill among them, 1 to 10; 0: it is none of them.
  static int placeInClass(int skillId, int category);
  /// The items that may lie on a hotkey.
  static constexpr std::array<int, 5> allItemList() {
    return {24000102, 24000103, 20200101, 23900002, 20400101};
  }
  static bool isHotkeyItem(int typeId);
  /// A hotkey holds a skill or an item type.
  static bool isSkill(int hotkeyId);
  static bool isRingSkill(int skillId);
  static bool isPassiveSkill(int skillId);  // so is one that the table doesn't know
  static bool isTejiSkill(int skillId);     // a secret skill
  static int getHejiSkillid(int category);
  /// The class of a combined skill, and the number 1 to 3 of a skill of the purgatory set; 0: it is none.
  static int isHejiSkill(int skillId);
  static int isThunderSkill(int skillId);
  static std::string getIconById(int hotkeyId);
  /// 0: the item teaches nothing.
  static int getSidByBookid(int typeId);

 private:
  std::map<int, Skills> skill_list;  // by character
  std::array<bool, 3> all_notices = {};
  bool has_notice = false;
};
