// Death and revival, the player's own and those of others on the map, and the warning before a red name.
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/characters/role/battle/role_reborn_view.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/items/bag/use/auto_use_medical.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/place.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

constexpr int aliveState = 0;

// Role ids travel as doubles and are narrowed to the id type of the map's elements. The result is
// null for a player who is not on this map, so callers test it.
Player* otherPlayerOnMap(double roleId) {
  return ElementsManager::alreadyHave<Player>(static_cast<ElementId>(roleId));
}

// The store is written before the events go out, because listeners read their values from it. The
// health event names 0 as the old value, since the player was dead. CLOSE_REBORN_VIEW comes back
// to closeReBornView() below and takes the dialog away.
void reviveMe(const p_map_role& record) {
  MyPlayer& me = ElementsManager::getMyPlayer();
  me.updateRoleState(aliveState);
  me.resumeNormal();
  mainRole.status = aliveState;
  mainRole.hp = record.hp;
  mainRole.neigong = record.neigong;
  dispatchEvent(ROLE_MP_HP_CHANGED, {"hp", static_cast<double>(record.hp), 0});
  dispatchEvent(ROLE_NEIGONG_CHANGED);
  dispatchEvent(CLOSE_REBORN_VIEW);
  me.updateData(record);
}

// Only the figure and its own record change; the store of the main role is not touched.
void reviveOther(const p_map_role& record) {
  Player* player = otherPlayerOnMap(record.role_id);
  if (!player) return;
  player->updateRoleState(aliveState);
  player->resumeNormal();
  player->updateCurrentHp(record.hp);
  player->mdata.max_neigong = record.max_neigong;
  player->updateNeigong(record.neigong);
}

void warnOfRedName() {
  const auto warn = [] {
    return ui::createAlertView({.desc = "PK值即将达到200（红名），死亡爆率会大大增加。",
                                .btns = {{}, {}},
                                .dontShowAgain = "pkAlert"});
  };
  // The condition is handed over as a function, so it reads the points when it is called. It holds
  // from 191 upwards.
  ui::showWhenFree("red name", warn, {.applies = [] { return myRole.pk_points > 190; }});
}

// A death is kept in death_ by die(), shown by showReBornView() and forgotten by
// closeReBornView(). Several events lead to that last step, so it must also do when no dialog is
// open.
class RoleRebornMod : public Feature {
  void init() override {
    on<m_role2_dead_toc>([this](auto& death) { die(death); });
    on<m_role2_dead_other_toc>([](auto& death) {
      if (Player* player = otherPlayerOnMap(death.roleid)) player->die();
    });
    on<m_role2_relive_toc>(
        [](auto& reply) { reply.return_self ? reviveMe(reply.map_role) : reviveOther(reply.map_role); });
    on<m_role2_kill_toc>([](auto&) { warnOfRedName(); });
    listen(CLOSE_REBORN_VIEW, [this] { closeReBornView(); });
    listen(GAME_ENTER, [this] { closeReBornView(); });
    hold(storesRenewed().listen([this] { closeReBornView(); }));
    // Revived while the connection was lost, or by being moved to another map. The event comes before his
    // new record is taken.
    listen(CHANGED_MAP_A, [this] {
      arrival_ = TimerManager::after(0, [this] {
        // Both the figure and the stored health must say that he lives; otherwise the dialog
        // stays.
        if (!ElementsManager::getMyPlayer().isDead && mainRole.hp > 0) closeReBornView();
      });
    });
  }

  void die(const m_role2_dead_toc& death) {
    ElementsManager::getMyPlayer().die();
    AutoUseMedicalModule::clearBloodView();
    // The test for an empty list must come first, since front() needs an element, and the dialog's
    // constructor relies on this too. The figure has fallen by now even if no dialog follows.
    if (death.relive_types.empty() || ReliveType{death.relive_types.front()} == ReliveType::noDialog) return;
    death_ = death;
    showReBornView();
  }

  void showReBornView() {
    const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
    // A map without a row, or with a revival time of 0, shows no dialog.
    if (!death_ || !map || map->relivetime == 0) return;
    // A second death replaces the dialog of the first, so that two never lie on top of each other.
    ui::removeSelf(view_);
    auto view = make<RoleRebornView>(*death_, *map);
    view->setAnchorUsed(true);
    // Over whatever question was open, which waits until he lives, and out of reach of what closes all
    // windows.
    view_ = ui::addChildEx(LayerManager::alertLayer, std::move(view), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  }

  void closeReBornView() {
    death_.reset();
    ui::removeSelf(view_);
  }

  std::optional<m_role2_dead_toc> death_;  // until the player is alive again
  Subscription arrival_;
  Ref<> view_;
};
const FeatureOf<RoleRebornMod> roleRebornMod{"role/RoleController"};

}  // namespace
