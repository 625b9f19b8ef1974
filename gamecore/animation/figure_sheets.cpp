/*
 * Works out from a FigureLook which animation id each layer is drawn from. Where a wanted sheet is
 * still pending, a plainer id takes its place, so the answer for the same skin can change later.
 * preload_something gathers the ids for a player's skin and turns them into the sheet pages that
 * their tables count.
 */
#include "gamecore/animation/figure_sheets.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/log/log.h"

using namespace AnimationManager;

namespace {

/// The animation that an item is worn as, with what stands before it; `plain` when there is none on the
/// device.
std::string worn(std::string_view before, int item, std::string plain) {
  const ItemVoRow* row = gameconfig::itemVO[item];
  if (!row) return plain;
  // Sex 1 put before an s5picName of 1021005 gives 11021005.
  std::string name = fmt::format("{}{}", before, row->s5picName);
  return isPending(TYPE_PLAYER, name) ? plain : name;
}

std::string unlessPending(std::string name, std::string plain) {
  return isPending(TYPE_PLAYER, name) ? plain : name;
}

}  // namespace

std::string getFashionFileName(const FigureLook& look) {
  const p_skin& skin = look.skin;
  if (skin.clothes == 0 && skin.skinid >= firstMonsterSkin) {
    if (!isPending(TYPE_MONSTER, std::to_string(skin.skinid))) return std::to_string(skin.skinid);
    return skin.stone_effect ? std::to_string(skin.stone_effect) : "100003004";
  }
  // Reached when the skin is no monster either; the empty name makes the figure go without a body.
  if (skin.clothes == 0 && look.eleType != TYPE_PLAYER) {
    Log::error("animation", "皮肤设置错误");
    return "";
  }
  const std::string rider = fmt::format("h{}1021001", look.sex);
  const std::string undressed = fmt::format("{}1021000", look.sex);
  // Has to precede the plain mounted case, which would catch it. Rider and mount share one sheet
  // here: category 2 on mount 1240005 gives h21240005.
  if (look.mounted() && look.drawnTogether())
    return unlessPending(fmt::format("h{}{}", look.category, skin.mounts), skin.clothes ? undressed : rider);
  if (look.mounted()) return rider;
  if (skin.clothes) return worn(std::to_string(look.sex), skin.clothes, undressed);
  return fmt::format("{}1021001", look.sex);
}

std::string getWeaponFileName(const FigureLook& look) {
  if (look.mounted()) {
    Log::error("animation", "error:horse no weapon");
    return "";
  }
  // An item missing from the table gets an id by sex and category, 2 and 3 giving 21013005; one
  // whose sheet is pending gets 21010001 instead.
  if (!gameconfig::itemVO[look.skin.weapon]) return fmt::format("{}101{}005", look.sex, look.category);
  return worn(std::to_string(look.sex), look.skin.weapon, fmt::format("{}1010001", look.sex));
}

std::string getHorseFileName(const FigureLook& look) { return worn("", look.skin.mounts, "1240001"); }

std::string getSwingFileName(const FigureLook& look) {
  return look.mounted() ? worn("h", look.skin.fashion_wing, "h1230001")
                        : worn("", look.skin.fashion_wing, "1230001");
}

// --- What is loaded ahead ---

namespace AnimationManager {
namespace {

// Follows the order of choices in getFashionFileName with fallback ids of its own. It has no error
// case, as its look is made with TYPE_PLAYER.
std::string bodyAhead(const FigureLook& look) {
  const p_skin& skin = look.skin;
  if (skin.clothes == 0 && skin.skinid >= firstMonsterSkin) {
    if (!isPending(TYPE_MONSTER, std::to_string(skin.skinid))) return std::to_string(skin.skinid);
    return std::to_string(skin.stone_effect ? skin.stone_effect : 60050);
  }
  const std::string undressed = fmt::format("{}1021000", look.sex);
  const std::string rider = fmt::format("h{}102{}001", look.sex, look.category);
  if (!look.mounted())
    return skin.clothes ? worn(std::to_string(look.sex), skin.clothes, undressed) : undressed;
  if (!look.drawnTogether()) return rider;
  return unlessPending(fmt::format("h{}{}", look.category, skin.mounts), skin.clothes ? undressed : rider);
}

}  // namespace

std::vector<SheetPage> preload_something(int sex, int category, const p_skin& skin) {
  const FigureLook look{TYPE_PLAYER, sex, category, skin};
  std::vector<std::string> ids;
  if (!look.mounted() && skin.weapon)
    ids.push_back(worn(std::to_string(sex), skin.weapon, fmt::format("{}101{}005", sex, category)));
  ids.push_back(bodyAhead(look));
  // A mount whose number begins with 99 adds no sheet of its own.
  if (look.mounted() && !std::to_string(skin.mounts).starts_with("99")) ids.push_back(getHorseFileName(look));
  if (skin.fashion_wing) ids.push_back(getSwingFileName(look));

  std::vector<SheetPage> pages;
  for (const std::string& id : ids) {
    const AnimationTable* table = animationTable(id);
    // An id without a table adds no pages; a table with 2 files gives pages 0 and 1.
    for (int page = 0; table && page < table->files; ++page)
      pages.push_back({TYPE_PLAYER, id, fmt::format("{}{}{}.plist", TYPE_PLAYER, id, page)});
  }
  return pages;
}

}  // namespace AnimationManager
