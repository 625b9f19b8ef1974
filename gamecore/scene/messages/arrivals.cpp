// Who and what comes into view and leaves it.
#include "gamecore/common/feature.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/godswar.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/monster.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/flags.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements/portal.h"
#include "gamecore/scene/messages/element_queue.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_events.h"

using namespace ElementsManager;
using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

constexpr double fall = 0.8;  // seconds from a blow to the fall, and as long again until the dead are gone

constexpr int escortMap = 12006, arena = MapId::trioArena;  // whose features want to know who is near

// Removals are written down first because the later call wins. With id 7 in both lists, remove(7)
// puts it into toRemove and add(7) takes it out again, so the element is updated in place; the
// other order would delete it. For drops, {record} leaves falls at false, so they appear without
// the falling action.
template <class Record, class Ids, class Records>
void change(ElementQueue::Pending<Record>& pending, const Ids& left, const Records& came) {
  for (const auto id : left) pending.remove(static_cast<ElementId>(id));
  for (const auto& record : came) pending.add(idOf(record), {record});
}

// My own player never goes through the queue here: his id is skipped among those who leave and
// those who come. Heroes share the players' lists.
void sliceEnter(const m_map_slice_enter_toc& slice) {
  for (const double id : slice.del_roles)
    if (static_cast<ElementId>(id) != DataGlobal.myId)
      elementQueue.players.remove(static_cast<ElementId>(id));
  for (const p_map_role& role : slice.roles)
    if (idOf(role) != DataGlobal.myId) elementQueue.players.add(idOf(role), role);
  change(elementQueue.players, slice.del_heroes, slice.heroes);
  change(elementQueue.monsters, slice.del_monsters, slice.monsters);
  change(elementQueue.drops, slice.del_dropthings, slice.dropthings);
  change(elementQueue.collects, slice.del_grafts, slice.grafts);
  change(elementQueue.traps, slice.del_trap_list, slice.trap_list);
  change(elementQueue.flags, slice.del_flag_list, slice.flag_list);
  change(elementQueue.portals, slice.del_portal_list, slice.portal_list);
  elementQueue.start();
  // At this point the changes are only queued, so whoever hears the event can't count on the
  // newcomers being on the map.
  if (GameGlobal.map.mapId == escortMap) dispatchEvent(NOTIFY_MAP_SLICE_ENTER);
}

// Acts at once instead of queueing. The waiting record has to be forgotten too, or he would appear
// after he had left.
void roleQuit(const m_map_quit_toc& quit) {
  const auto id = static_cast<ElementId>(quit.roleid);
  if (id == DataGlobal.myId) return;
  elementQueue.players.forget(id);
  remove<Player>(id);
  if (GameGlobal.map.mapId == arena) dispatchEvent(M_MAP_QUIT_TOC, id);
}

// --- Monsters ---

void monsterEnter(const m_monster_enter_toc& message) {
  // Nothing leaves with this message. The empty list is typed because the template can't deduce
  // Ids from bare braces.
  change(elementQueue.monsters, std::initializer_list<int>(), message.monsters);
  elementQueue.start();
}

void monsterQuit(const m_monster_quit_toc& quit) {
  elementQueue.monsters.forget(quit.monsterid);
  remove<Monster>(quit.monsterid);
}

/// It has been struck down: it falls, lies there for a moment and is gone.
void letDie(Monster& monster) {
  // Set at once, though the fall comes later: a record that arrives meanwhile under the same id is
  // then recognised as another monster.
  monster.isDead = true;
  const ElementId id = monster.id;
  auto& dying = elementQueue.monsters.dying;
  // Struck at 0 s, it falls at 0.8 s and is removed at 1.6 s. Keeping the timer in dying lets add,
  // forget or a reset of the queue call off what is left. The monster is looked up again by id,
  // since it may have been removed in between.
  dying[id] = TimerManager::after(fall, [id] {
    if (Monster* fallen = alreadyHave<Monster>(id)) fallen->die();
    dying[id] =
        TimerManager::after(fall, [id] { monsterQuit({.monsterid = static_cast<std::int32_t>(id)}); });
  });
}

/// Where the idle stages let the spoils fly from.
Vec2 placeOnScreen(const Monster* monster) {
  const MyPlayer& player = getMyPlayer();
  return SceneView::getInstance().getPosition() + gridToPixel(monster ? monster->lastCell : player.lastCell);
}

void monsterDead(const m_monster_dead_toc& message) {
  // Must come before letDie: forget also erases the dying entry, and afterwards it would cancel
  // the fall just arranged.
  elementQueue.monsters.forget(message.monsterid);
  Monster* monster = alreadyHave<Monster>(message.monsterid);
  MonsterDeath death{.data = message};
  // The monster may not be on the map; the death is announced all the same, only without its type
  // id.
  if (monster) {
    letDie(*monster);
    death.typeid_ = monster->getTypeId();
    const GodswarRow* stage = gameconfig::godswar[GameGlobal.map.mapId];
    // The hint to leave needs three things: a stage row for this map, its leave button switched
    // on, and a victim in the boss colour.
    if (stage && stage->isShowLeaveBtn && monster->mtype &&
        monster->mtype->displayColor == Monster::bossColor)
      dispatchEvent(SHOW_GUIDE_TIP_LEAVE);
  }
  if (getMyPlayer().getPlayerMode() == PlayerMode::ON_HOOK_MODE) death.place = placeOnScreen(monster);
  dispatchEvent(MONSTER_DEAD, death);
}

// --- Drops, portals and flags ---

void dropEnter(const m_map_dropthing_enter_toc& message) {
  auto& drops = elementQueue.drops;
  for (const p_map_dropthing& record : message.dropthing) {
    // Asked before add, which strikes the id from toRemove. If drop 31 was waiting to be removed,
    // returns is true and falls becomes false, so it doesn't fall a second time.
    const bool returns = drops.toRemove.contains(record.id);  // it still lies there
    drops.add(record.id, {record, !returns});
    SceneModule::playGoodsDropEffect(record.goodstypeid);
  }
  elementQueue.start();
}

// Kind is named by the caller and Record follows from the list passed in. Forgetting covers a
// thing that still waits, removing one that is already shown.
template <class Kind, class Record>
void quit(ElementQueue::Pending<Record>& pending, ElementId id) {
  pending.forget(id);
  remove<Kind>(id);
}

// --- Heroes ---

void heroEnter(const m_hero_enter_toc& message) {
  const p_map_role& record = message.hero;
  elementQueue.players.add(idOf(record), record);
  elementQueue.start();
  p_hero* mine = HeroList::getInstance().byId(record.role_id);
  // The queue serves every hero, but only those found in HeroList have stored values to refresh;
  // for the others the work ends here.
  if (!mine) return;
  // A reference, so the assignments below change the hero kept in the list, before the event tells
  // the views to read it.
  p_role_fight& fight = mine->fight;
  fight.hp = record.hp;
  fight.mp = record.mp;
  fight.max_hp = record.max_hp;
  fight.max_mp = record.max_mp;
  fight.neigong = record.neigong;
  fight.max_neigong = record.max_neigong;
  dispatchEvent(FLUSH_ROLE_ATTR_VIEW, mine->base.hero_seq + 1);
}

void heroQuit(const m_hero_quit_toc& message) {
  constexpr int withdrawn = 0;  // anything else: killed
  const auto id = static_cast<ElementId>(message.hero_id);
  auto& players = elementQueue.players;
  // Only the waiting record is dropped. A hero killed before he appeared is therefore never shown,
  // and nothing more happens to him.
  players.toAdd.erase(id);
  // The queue takes him off the map, from the next frame on. A withdrawn hero goes this way
  // immediately, a killed one falls at once and follows 0.8 s later.
  const auto leave = [id] {
    players.remove(id);
    elementQueue.start();
  };
  if (message.type == withdrawn) return leave();
  if (Player* hero = alreadyHave<Player>(id)) {
    hero->die();
    players.dying[id] = TimerManager::after(fall, leave);
  }
}

struct Arrivals : Feature {
  void init() override {
    on<m_map_slice_enter_toc>(sliceEnter);
    on<m_map_quit_toc>(roleQuit);
    on<m_monster_enter_toc>(monsterEnter);
    on<m_monster_quit_toc>(monsterQuit);
    on<m_monster_dead_toc>(monsterDead);
    on<m_map_dropthing_enter_toc>(dropEnter);
    // The quit messages name their id differently, dropthingid or actor_id, so small lambdas pick
    // it out for the shared template.
    on<m_map_dropthing_quit_toc>([](auto& message) { quit<Drops>(elementQueue.drops, message.dropthingid); });
    on<m_map_portal_quit_toc>([](auto& message) { quit<Portal>(elementQueue.portals, message.actor_id); });
    on<m_map_flag_quit_toc>([](auto& message) { quit<Flags>(elementQueue.flags, message.actor_id); });
    on<m_hero_enter_toc>(heroEnter);
    on<m_hero_quit_toc>(heroQuit);
  }
};
const FeatureOf<Arrivals> registered{"scene"};

}  // namespace
