// The talents of each character's light wing: passive skills that a wing level opens and feathers raise.
#pragma once
#include <array>
#include <map>
#include <vector>

#include "gamecore/common/attribute_line.h"
#include "gamecore/config/tables/talent_skill.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/talent_skill.h"

class TalentSkillModel : public BaseModel<TalentSkillModel> {
 public:
  static constexpr int wingType = 1;  // the only type of talents so far

  /// Pairs of skill id and its rows, by rising id.
  static const auto& getSkillList() { return gameconfig::talent_skill[wingType]; }
  /// The rows of a skill by level: `[0]` is the activation, `highest()` the top level.
  static const auto& getConfigBySkillId(int skillId) { return getSkillList()[skillId]; }
  /// Without the lines that are 0.
  static std::vector<AttributeLine> getAtrConfig(const TalentSkillRow& row);

  /// Null: the character, counted from 1, has not activated it.
  const p_talent_skill* getSkillInfor(int hero, int skillId) const;
  int getSkillLevel(int hero, int skillId) const;
  /// The wing and the skill that comes before are high enough for the activation.
  bool meetsConditions(int hero, const TalentSkillRow& activation, int wingLevel) const;
  /// It can be activated or raised with what the bag holds.
  bool isSkillCanUp(int hero, int skillId, int wingLevel) const;
  bool isNotice(int hero, int wingLevel) const;

  void initSkillInfor(const std::vector<p_actor_talent_skills>& heroes);
  void updateSkillInfor(int hero, const p_talent_skill& skill);

  Signal<> replaced;
  Signal<int, int> promoted;  // character and skill id

 private:
  std::array<std::map<int, p_talent_skill>, 3> skills_;
};
