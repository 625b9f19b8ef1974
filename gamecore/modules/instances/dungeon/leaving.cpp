#include "gamecore/modules/instances/dungeon/leaving.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/ui/alert_view.h"

namespace Instances {
namespace {

/// The temple is paid for in its first section.
EntryCost scrollsOf(int mapId) {
  const ShendianRow* section = gameconfig::shendian[mapId];
  const ShendianRow* first = section ? DungeonModel::getShenDianData(section->hard_lv, 1) : nullptr;
  return first ? EntryCost::of(first->enter_item) : EntryCost::ofMap(mapId);
}

}  // namespace

bool entryIsCounted() {
  constexpr int asOftenAsWanted = 9999, sharedBosses = 220001, familyGuardians = 230001;
  const int mapId = GameGlobal.map.mapId;
  const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[mapId];
  return gameconfig::shendian[mapId] || mapId == sharedBosses || mapId == familyGuardians ||
         mapId == SanjieTowerModel::rules().map_id || (instance && instance->freeNum < asOftenAsWanted);
}

void askToLeave(Node& owner, std::function<void()> leave, bool usedTry) {
  const EntryCost scrolls = scrollsOf(GameGlobal.map.mapId);
  if (!usedTry && !scrolls.item) return leave();
  Markup spent = usedTry ? "本次挑战机会" : "";
  if (usedTry && scrolls.item) spent += "和"_markup;
  if (scrolls.item) spent += GameUtil::coloredItemName(scrolls.item) + fmt::format("X{}", scrolls.num);
  ui::confirm(owner, "离开后，已消耗的" + spent + "不会返还，是否离开？", std::move(leave));
}

}  // namespace Instances
