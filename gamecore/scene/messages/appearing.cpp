/*
 * Turns a server record into something visible: each overload of appear refreshes the element
 * already standing under the record's id or makes and adds a new one. ElementQueue hands over its
 * waiting records one at a time, and the record's type picks the overload. Drops may be withheld
 * from this player, and traps are replaced instead of refreshed.
 */
#include "gamecore/scene/messages/appearing.h"

#include <algorithm>

#include "gamecore/config/tables/trap.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/scene/elements/collect.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/flags.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/others_ele.h"
#include "gamecore/scene/elements/player.h"
#include "gamecore/scene/elements/portal.h"
#include "gamecore/scene/hide_settings.h"
#include "gamecore/scene/map/walk_path.h"
#include "gamecore/scene/scene_ports.h"

using namespace ElementsManager;

namespace {

constexpr int busy = 7;  // the state of whoever keeps a pose: neither stands up nor walks on

template <class Kind, class Record>
void showOrUpdate(const Record& record) {
  if (auto* shown = alreadyHave<Kind>(idOf(record)))
    shown->updateData(record);
  else
    add(make<Kind>(record));
}

}  // namespace

void appear(const p_map_role& record) {
  Player* player = alreadyHave<Player>(idOf(record));
  if (player) {
    player->eletype = record.actor_type;
    player->updateData(record);
    player->setPlayerPosition(record.pos.tx, record.pos.ty);
    if (record.state != busy && !player->isDead) player->resumeNormal();
  } else {
    player = add(make<Player>(record));
  }
  // Comes after both branches, so that a newly made player is hidden as well.
  if (SceneModule::isHideRole) player->hide(true);
  if (record.state != busy) player->startRoute(cellsOf(record.last_walk_path));
}

void appear(const p_map_monster& record) {
  Monster* monster = alreadyHave<Monster>(record.monsterid);
  // A struck monster stays on the map with isDead set until its timers run out. It must go first,
  // or the new record would be written into the corpse.
  if (monster && monster->isDead) {  // another one of the same id
    remove<Monster>(record.monsterid);
    monster = nullptr;
  }
  if (monster) {
    monster->updateData(record);
    monster->changePosition(record.pos.tx, record.pos.ty);
  } else {
    monster = add(make<Monster>(record));
    if (monster->is(Monster::miner)) scenePorts.minerCame(*monster);
  }
  monster->playSound(Monster::Sound::birth);
  if (SceneModule::hides(*monster)) monster->hide(true);
}

void appear(const ElementQueue::Drop& drop) {
  const auto& seenBy = drop.record.roles;
  // With roles {5, 9} and my id 7 the search reaches the end and an owner-only drop is not shown.
  if (drop.record.owner_visible &&
      std::find(seenBy.begin(), seenBy.end(), static_cast<double>(DataGlobal.myId)) == seenBy.end())
    return;
  showOrUpdate<Drops>(drop.record);
  if (drop.falls) alreadyHave<Drops>(drop.record.id)->runDropAction();
}

void appear(const p_map_collect& record) { showOrUpdate<Collect>(record); }
void appear(const p_map_flag& record) { showOrUpdate<Flags>(record); }
void appear(const p_map_portal& record) { showOrUpdate<Portal>(record); }

void appear(const p_map_trap& record) {
  // Returns before the removal: a trap type without a table row leaves an older trap of this id
  // standing.
  if (!gameconfig::trap[record.trap_type]) return;
  remove<OthersEle>(record.trap_id);
  add(make<OthersEle>(record));
}
