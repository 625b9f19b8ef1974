// What light wings, mounts and strange fire share. Each of the three characters climbs a ladder of levels
// and stars; every attempt costs material and adds blessing, and a full bar of blessing is the next star.
// Characters are counted from 1, the main role.
#pragma once
#include <array>
#include <optional>
#include <span>
#include <vector>

#include "gamecore/common/attribute_line.h"
#include "gamecore/common/level_star.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/attributes.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/records/role.h"

/// What the server answers to an attempt.
enum class LadderResult { refused, bless, star, level };

/// What reaching a step asks for.
struct LadderStep {
  int cost_item_num = 0, max_bless = 0;
  int openDay = 0;  // since the server opened
};

class LadderModel {
 public:
  virtual ~LadderModel() = default;

  // --- The ladder ---

  virtual std::optional<LadderStep> getStep(LevelStar step) const = 0;
  /// The top stays the top.
  virtual LevelStar stepAfter(LevelStar step) const = 0;
  /// For the character's class, without the lines that are 0.
  virtual std::vector<AttributeLine> getAtrConfig(LevelStar step, int hero) const = 0;
  /// The name of the animation that shows a step; "" without one.
  virtual std::string getFigure(LevelStar step) const = 0;
  /// The item type that attempts are paid with.
  virtual int getUpgradeCost() const = 0;
  /// The key of the character's gate in systemOpenLevel.
  std::string_view gateOf(int hero) const { return gates_.at(hero - 1); }

  // --- The characters ---

  /// Null: the server has sent no record of this character.
  const p_wing_property* getInfor(int hero = 1) const;
  /// Level 0 without a record.
  LevelStar getLevelAndStar(int hero = 1) const;
  LevelStar getNextLevelAndStar(int hero) const { return stepAfter(getLevelAndStar(hero)); }
  bool isMaxLevelAndStar(int hero) const;
  /// The bag holds what the character's next attempt costs.
  bool canPayNextStep(int hero) const;

  /// A record of one of the three characters, on a step that the table has.
  bool isValid(const p_wing_property& record) const;
  void setInfor(std::span<const p_wing_property> records);
  void updateInforBySuccessUpgrade(const p_wing_property& record, LadderResult result);

  Signal<> inforReplaced;
  Signal<int, LadderResult> answered;  // an attempt of this character, refused ones too

  // --- Red points ---

  bool isNotices(int hero) const;
  void changeNotice();
  bool hasNotice() const { return static_cast<bool>(notice_); }
  bool hasNotice(int hero) const { return allNotice_.at(hero - 1); }
  Signal<> noticesChanged;

 protected:
  LadderModel(std::array<std::string_view, 3> gates, int hint)
      : gates_(gates), notice_({.button = "role", .hint = hint}) {}

  /// Something beside the next step can be done.
  virtual bool hasOtherNotice(int /*hero*/) const { return false; }
  static int categoryOf(int hero);
  static std::string pictureOfItem(int typeId, std::string_view suffix);

 private:
  std::array<std::string_view, 3> gates_;
  std::array<std::optional<p_wing_property>, 3> records_;
  std::array<bool, 3> allNotice_ = {};
  MainNotice notice_;
};

/// The lines that all rows of a character's growth have, for a class; those that are 0 are left out.
template <class Row>
std::vector<AttributeLine> basicAttributeLines(const Row& row, int category) {
  std::vector<AttributeLine> lines;
  const auto range = [&](std::string_view name, int lowest, int highest) {
    if (lowest || highest) lines.push_back(AttributeLine::range(name, lowest, highest));
  };
  const auto single = [&](std::string_view name, int value) {
    if (value) lines.push_back({name, std::to_string(value)});
  };
  const gameconfig::Attack attack = gameconfig::attackOf(row, category);
  range("攻击", attack.min, attack.max);
  range("物防", row.min_defence, row.max_defence);
  range("魔防", row.min_magic_defence, row.max_magic_defence);
  single("生命", row.hp[category]);
  single("闪避", row.dodge);
  single("准确", row.accuracy);
  return lines;
}

/// A ladder whose steps stand in a table by level and star.
template <class Row, const auto& table>
class LadderOf : public LadderModel {
 public:
  /// Null: there is no such step.
  static const Row* getConfigByLevelStar(int level, int star) { return table[level][star]; }

  std::optional<LadderStep> getStep(LevelStar step) const override {
    const Row* row = table[step.level][step.star];
    if (!row) return {};
    return LadderStep{row->cost_item_num, row->max_bless, row->openDay};
  }
  LevelStar stepAfter(LevelStar step) const override { return nextStep(table, step); }
  std::vector<AttributeLine> getAtrConfig(LevelStar step, int hero) const override {
    const Row* row = table[step.level][step.star];
    if (!row) return {};
    auto lines = basicAttributeLines(*row, categoryOf(hero));
    if (auto own = ownLine(*row)) lines.push_back(std::move(*own));
    return lines;
  }
  std::string getFigure(LevelStar step) const override {
    const Row* row = table[step.level][step.star];
    return row ? figureOf(*row) : "";
  }
  int getUpgradeCost() const override { return table[1][1] ? table[1][1]->cost_item_id : 0; }

 protected:
  using LadderModel::LadderModel;

  /// The attribute that only this ladder gives.
  virtual std::optional<AttributeLine> ownLine(const Row& row) const = 0;
  virtual std::string figureOf(const Row& row) const = 0;
};
