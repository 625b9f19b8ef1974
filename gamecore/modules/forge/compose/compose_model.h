// Synthesis: the recipes that make an item of others, and whether the bag and the purse suffice for one.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/config/tables/compose.h"
#include "gamecore/stores/goods_model.h"

struct ComposeModel {
  /// The recipes of a title, or of one entry below it, for the main role's class and sex.
  static std::vector<const ComposeRow*> getNowShowData(int composeType, int sortid);
  static std::vector<const ComposeRow*> getNowShowChildData(int composeType, int sortid, int child);

  /// What in the bag counts as the recipe's material, in the order in which it is used up.
  static std::vector<GoodsPtr> getCaiLiaoData(const ComposeRow& recipe);
  /// Material and money suffice. Material of the type that is worn counts one more for each stack.
  static bool isGoodsCanCompose(const ComposeRow& recipe, std::optional<int> wornTypeId = {});
  /// Whether the special ring that brings this skill can be made better now.
  static bool isRingsCanCompose(int skillId);
};
