/*
 * Replaces names, clothes, weapons, wings and titles on maps whose row asks for it. Every question
 * goes through masquerade(), which reads the current map anew, so nothing has to be reset on a
 * change of map.
 */
#include "gamecore/scene/disguise.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"

namespace {

/// Null on maps where everybody is who he is.
const MapClientVoRow* masquerade() {
  const MapClientVoRow* row = gameconfig::mapClientVO[GameGlobal.map.mapId];
  return row && row->isChangeSkin == 1 ? row : nullptr;
}

bool isOtherCamp(const p_map_role& info) { return info.battle_team != myRole.battle_team; }

// Only a cell with a '|', a list by class, changes anything. Without one, or without a number for
// the class, the player keeps what he wears.
void wear(std::string_view byClass, int category, std::int32_t& worn) {
  if (byClass.find('|') == std::string_view::npos) return;
  const auto id = gameconfig::numbers(gameconfig::forClass(byClass, category));
  if (!id.empty()) worn = static_cast<std::int32_t>(id[0]);
}

}  // namespace

namespace SceneModule {

bool isMasquerade() { return masquerade(); }

// The result is a view into the table or into info, so info must outlive it. An empty name in the
// table leaves the real one.
std::string_view dealPlayerName(const p_map_role& info) {
  const MapClientVoRow* row = masquerade();
  const std::string_view name = !row ? "" : isOtherCamp(info) ? row->role_name2 : row->role_name;
  return name.empty() ? info.role_name : name;
}

void dealPlayerSkin(p_skin& skin, int category) {
  const MapClientVoRow* row = masquerade();
  if (!row) return;
  wear(row->yifu, category, skin.clothes);
  wear(row->wuqi, category, skin.weapon);
  if (row->fashion_wing.empty()) return;
  const auto wing = gameconfig::numbers(row->fashion_wing);
  // A filled cell without a number takes the wings off, while an empty cell has left them alone
  // above.
  skin.fashion_wing = wing.empty() ? 0 : static_cast<std::int32_t>(wing[0]);
}

bool dealHideTitle(const p_map_role& info) {
  const MapClientVoRow* row = masquerade();
  return row && (isOtherCamp(info) ? row->isHideTitle2 : row->isHideTitle) == 1;
}

}  // namespace SceneModule
