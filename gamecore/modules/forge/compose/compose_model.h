// Synthesis: the recipes that make an item of others, and whether the bag and the purse suffice for one.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/compose.h"
#include "gamecore/stores/goods_model.h"

struct ComposeModel {
  static constexpr int npcId = 10000263;
  static constexpr int itemsTab = 4;  // its titles have one recipe each

  // --- The menus, as of today ---
  struct Title {
    std::string_view titleName;
    int sortid;
    bool haveChild;
  };
  static std::vector<Title> getNameConfigByType(int composeType);
  /// The first recipe of every entry below a title.
  static std::vector<const ComposeRow*> getChildConfig(int composeType, int sortid);
  /// The recipes of a title, or of one entry below it, for the main role's class and sex.
  static std::vector<const ComposeRow*> getNowShowData(int composeType, int sortid);
  static std::vector<const ComposeRow*> getNowShowChildData(int composeType, int sortid, int child);
  /// Whether the main role's rebirth grade suffices for such a list.
  static bool getNowSelectIsOpen(const std::vector<const ComposeRow*>& recipes);

  // --- Material and money ---
  /// A recipe that takes so many pieces of equipment of these levels.
  struct LevelBand {
    gameconfig::Range levels;
    std::int64_t count;
  };
  static std::optional<LevelBand> levelBandOf(const ComposeRow& recipe);
  struct Stock {
    double owned, needed;
    bool isEnough() const { return owned >= needed; }
  };
  static Stock materialOf(const ComposeRow& recipe);
  struct Price : Stock {
    std::string_view icon;
  };
  static Price priceOf(const ComposeRow& recipe);
  /// What in the bag counts as the recipe's material, in the order in which it is used up.
  static std::vector<GoodsPtr> getCaiLiaoData(const ComposeRow& recipe);
  /// Material and money suffice. A worn piece of the material counts as one more.
  static bool isGoodsCanCompose(const ComposeRow& recipe, std::optional<int> wornTypeId = {});
  /// Whether the special ring that brings this skill can be made better now.
  static bool isRingsCanCompose(int skillId);

  // --- Red points ---
  static bool getNowIsNotice(int composeType, int sortid);
  static bool getTopTypeIsNotice(int composeType);
  static bool isNotice();
};
