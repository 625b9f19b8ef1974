// Maps that NPCs let players into: their windows, and the list of bosses inside.
#include "gamecore/common/feature.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/missions/npcOfEnterMap/boss_list_infor_view.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map_view.h"
#include "gamecore/modules/missions/npcOfEnterMap/npc_of_enter_map_events.h"
#include "gamecore/ui/ui.h"

namespace {

// Connects the server's boss messages to EnterMapModel, the two entry windows to their events, and
// the boss panel to the change of map.
class EnterMapFeature : public Feature {
 public:
  void init() override {
    on<m_dabao_fb_boss_toc>([](const m_dabao_fb_boss_toc& reply) {
      // The store is filled before the event goes out, so its listeners already find the new list
      // there.
      EnterMapModel::getInstance().initBossListData(reply.boss_list);
      Dispatcher::dispatchEvent(EventType::M_DABAO_FB_BOSS_TOC, reply.boss_list);
    });
    on<m_dabao_fb_boss_update_toc>([](const m_dabao_fb_boss_update_toc& push) {
      EnterMapModel::getInstance().updateBossListData(push.boss_info);
      Dispatcher::dispatchEvent(EventType::M_DABAO_FB_BOSS_UPDATE_TOC, push.boss_info);
    });
    window<EnterMapView>(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.mayOpen = isEntryNpc});
    window<KuangQuView>(EventType::OPEN_CLOSE_KUANGCHANG_VIEW, {.dormant = true});
    listen(EventType::CHANGED_MAP_A, [this] { followMap(); });
  }

 private:
  // EnterMapView looks the NPC's row up with at() while it is being built, so an NPC without a row
  // has to be turned away before the window is made.
  static bool isEntryNpc(const OpenClose& how) {
    if (gameconfig::npcEnterMap[how.npcId]) return true;
    ui::showTip(how.npcId);
    return false;
  }

  void followMap() {
    // The panel is made anew for each loot map, even when one follows another: a new one starts
    // with nothing listed and asks the server for this map's bosses.
    ui::removeSelf(bossList_);
    const DabaoFbVoRow* lootMap = gameconfig::dabaoFbVO[GameGlobal.map.mapId];
    if (lootMap && lootMap->isBoss == 1) bossList_ = BossListInforView::show();

    // The NPCs stand in town: a window that was opened along with a teleport there stays.
    if (GameGlobal.map.mapId == MapId::tradeCity) return;
    // Closing is sent whether or not a window is open. This is also what closes the mine's window
    // after its button has taken the player there.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ENTERMAP_VIEW, {.tag = OpenClose::close});
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_KUANGCHANG_VIEW, {.tag = OpenClose::close});
  }

  Ref<> bossList_;
};

const FeatureOf<EnterMapFeature> enterMapFeature{"npcOfEnterMap"};

}  // namespace
