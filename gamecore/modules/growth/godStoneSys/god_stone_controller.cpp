// God stones. Exchanging is live; upgrading a worn stone is dormant, since the live server has no messages
// for it.
#include <cmath>

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_exchange_panel.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_panel.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_sys_events.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/proto/provisional/growth.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

namespace {

// Uses the entry grade of a map as the condition for exchanging. If the map has no row, there is
// no condition and the window opens.
bool mayExchangeStones(const OpenClose&) {
  constexpr int stoneRealm = 56003;
  const MapServerVoRow* map = gameconfig::mapServerVO[stoneRealm];
  if (!map || myRole.grade >= map->enter_min_grade) return true;
  // The grade row serves only the message; without it the name is left empty, and the window stays
  // closed all the same.
  const GradeVoRow* grade = gameconfig::gradeVO[map->enter_min_grade];
  NotifyOnScreen::add(fmt::format("境界不足!达到{}境界才可以进入", grade ? grade->name : ""));
  return false;
}

// Below level 20 the player gets a tip and the window stays shut: level 19 is refused, level 20
// passes.
bool mayUpgradeStones(const OpenClose&) {
  constexpr int openLevel = 20;
  if (myRole.level < openLevel) ui::showTip(fmt::format("玉石系统{}级开启！", openLevel));
  return myRole.level >= openLevel;
}

/// False for a record that the table does not know.
template <class Reply>
bool takeStoneRecord(const Reply& reply) {
  // The finite test is needed beside the sign test, because NaN compares false with 0 and would
  // pass as experience.
  if (!gameconfig::godStoneLevels[reply.item_type][reply.order] || !std::isfinite(reply.exp) ||
      reply.exp < 0) {
    Log::warn("growth", "skipped god stone {} at level {}", reply.item_type, reply.order);
    return false;
  }
  const EquipUpgradeInfo record{reply.item_type, reply.order, reply.exp};
  // The store takes a span, here of one record. It is updated before the signal, so that listeners
  // read the new values.
  RoleModel::getInstance().updateEquipUpgradeInfos({&record, 1});
  RoleModel::getInstance().equip_upgrade_infos.emit(record.item_type);
  return true;
}

struct GodStoneController : Feature {
  void init() override {
    window<GodStoneExchangePanel>(EventType::OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW,
                                  {.mayOpen = mayExchangeStones});
    window<GodStonePanel>(
        EventType::OPEN_CLOSE_GOD_STONE_VIEW,
        {.sheets = {"allPlist/godStone.plist"}, .mayOpen = mayUpgradeStones, .dormant = true});
    // The plain information only updates the store. The answer to a request below also ends the
    // wait and plays the sound.
    on<m_equip_upgrade_info_toc>([](auto& reply) { takeStoneRecord(reply); });
    on<m_equip_upgrade_request_toc>([](auto& reply) {
      // Cleared before the record is checked, so that even a skipped answer ends the wait for the
      // request.
      DataGlobal.m_equip_upgrade_request_tos = false;
      if (takeStoneRecord(reply)) GameMusicManager::playEffect("sounds/shengji.mp3");
    });
    // A refusal brings no upgrade answer, so the flag has to be cleared here too. The event is not
    // tied to one request, and any refusal clears it.
    listen(EventType::SERVER_REFUSED, [] { DataGlobal.m_equip_upgrade_request_tos = false; });
  }
};
const FeatureOf<GodStoneController> registered{"godStoneSys/GodStoneController"};

}  // namespace
