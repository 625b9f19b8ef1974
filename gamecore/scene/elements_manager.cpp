/*
 * Keeps what stands on the map in one list per table, sorted by id, with my own player apart from
 * them. Adding puts an element both in its list and under its layer; removing undoes both, and
 * forget alone undoes only the list. The locked target is kept as a type and an id, not as a
 * pointer, and looked up whenever it is asked for, so one that has left is simply not found.
 */
#include "gamecore/scene/elements_manager.h"

#include <fmt/format.h>
#include <algorithm>
#include <charconv>

#include "gamecore/config/tables/misc_config.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/place.h"

namespace ElementsManager {
namespace {

std::vector<Element*> tables[tableCount];  // by id
constexpr const char* names[tableCount] = {"player",  "monster", "npc",   "others",
                                           "collect", "drops",   "flags", "portal"};

// Gives the first place whose id is not smaller, which may be the end or another element: among 3,
// 7, 9, asking for 8 gives 9. Callers must compare the id; for inserting, it is the place that
// keeps the order.
auto placeOf(Table table, ElementId id) {
  auto& all = tables[table];
  return std::lower_bound(all.begin(), all.end(), id,
                          [](Element* one, ElementId id) { return one->id < id; });
}

bool crowded = false, crowdHintSeen = false;

void playerCame() {
  // Read from the table once, at the first call. Without a row, or with a value that isn't a
  // number, 30 stays.
  static const int many = [] {
    const MiscConfigRow* row = gameconfig::misc_config["pingbirenshu"];
    int count = 30;
    if (row) std::from_chars(row->value.data(), row->value.data() + row->value.size(), count);
    return count;
  }();
  if (crowdHintSeen || static_cast<int>(tables[players].size()) < many) return;
  crowded = true;
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "setting");
}

// It is in none of the tables, so lookups ask for it separately and removeAllElements leaves it
// standing.
Ref<MyPlayer> myPlayer;

}  // namespace

// --- What stands on the map ---

Element* detail::add(Table table, Own<Element> element, int z) {
  const auto place = placeOf(table, element->id);
  // The element that is there already stays and the new one is refused, so callers must expect
  // null.
  if (place != tables[table].end() && (*place)->id == element->id) {
    Log::info("scene", "error repeated add {}", names[table]);
    return nullptr;
  }
  // The list keeps a plain pointer, taken before ownership passes to the layer. That is why an
  // element must be forgotten before it dies.
  Element* added = element.get();
  tables[table].insert(place, added);
  added->table_ = table;
  added->layer().addChild(std::move(element), z);
  if (table == players) playerCame();
  return added;
}

void detail::remove(Table table, ElementId id) {
  // These go by the table's main type. Heroes and war gods share the tables under types of their
  // own, and forget clears a lock on them.
  if (table == players) cancelLockedTarget(TYPE_PLAYER, id);
  if (table == monsters) cancelLockedTarget(TYPE_MONSTER, id);
  if (table == collects) cancelLockedTarget(TYPE_COLLECT, id);
  // Asked while the monster is still in its table, because its kind can't be looked up afterwards.
  if (const auto* monster = table == monsters ? alreadyHave<Monster>(id) : nullptr)
    if (monster->isCollect() && id == DataGlobal.collect_monster_id)
      Dispatcher::dispatchEvent(EventType::CLEAR_COLLECT);
  if (Element* element = find(table, id)) {
    // Out of the list first: taking it from its parent may destroy it, and the list would keep a
    // dangling pointer.
    forget(*element);
    element->removeFromParent();
  }
}

void detail::forget(Element& element) {
  // Negative means that it is in no list, so a second call does nothing.
  if (element.table_ < 0) return;
  auto& all = tables[std::exchange(element.table_, -1)];
  all.erase(std::find(all.begin(), all.end(), &element));
  if (lockedTarget == element.ref()) lockedTarget = {};
}

Element* detail::find(Table table, ElementId id) {
  const auto place = placeOf(table, id);
  return place != tables[table].end() && (*place)->id == id ? *place : nullptr;
}

std::span<Element* const> detail::all(Table table) { return tables[table]; }

void removeAllElements() {
  // Taking the last one each time spares the list from moving the rest, and the list is asked anew
  // after each removal.
  for (const Table table : {monsters, players, others, npcs, collects, drops, flags, portals})
    while (!tables[table].empty()) detail::remove(table, tables[table].back()->id);
}

void hideNpc(ElementId id, bool visible) {
  if (Element* npc = detail::find(npcs, id)) npc->setVisible(visible);
}

Element* getElement(int type, ElementId id) {
  switch (type) {
    case TYPE_PLAYER:
      // For my own id this makes my player if there is none yet.
      return id == DataGlobal.myId ? &getMyPlayer() : detail::find(players, id);
    case TYPE_HERO:
      return detail::find(players, id);
    case TYPE_MONSTER:
    case TYPE_GOD_OF_WAR:
      return detail::find(monsters, id);
    case TYPE_NPC:
      return detail::find(npcs, id);
    case TYPE_COLLECT:
      return detail::find(collects, id);
    case TYPE_FLAG:
      return detail::find(flags, id);
    case TYPE_PORTAL:
      return detail::find(portals, id);
    default:
      return nullptr;
  }
}

Element* find(const ElementRef& ref) {
  if (!ref) return nullptr;
  if (myPlayer && myPlayer->ref() == ref) return myPlayer.get();
  for (const auto& all : tables)
    for (Element* element : all)
      if (element->ref() == ref) return element;
  return nullptr;
}

// Made on the first request; justGetMyPlayer makes nothing and may return null.
MyPlayer& getMyPlayer() {
  if (!myPlayer) myPlayer = ui::addChild(SceneView::getInstance().middleLayer, make<MyPlayer>());
  return *myPlayer;
}
MyPlayer* justGetMyPlayer() { return myPlayer.get(); }

// --- The target ---

Element* getLockTarget() {
  Element* target = getElement(lockedTarget.type, lockedTarget.id);
  // The reference is compared again because types share tables: a lock on a monster could
  // otherwise find a war god with the same id.
  return target && target->ref() == lockedTarget && !target->isDead ? target : nullptr;
}

void cancelLockedTarget(int type, ElementId id) {
  if (lockedTarget.type == type && lockedTarget.id == id) lockedTarget = {};
}

void clearLockedTarget() {
  if (!lockedTarget) return;
  // Both events go out before the lock is cleared, as the second still needs it to find the
  // element. Listeners may get null if that has left the map.
  Dispatcher::dispatchEvent(EventType::SELECT_ELEMENT_EFF_REMOVE);
  Dispatcher::dispatchEvent(EventType::UNSELECT_ELEMENT_CHANGED, find(lockedTarget));
  lockedTarget = {};
}

void setSelectElement(const Element* element) { selectElement = element ? element->ref() : ElementRef{}; }

// --- The crowd ---

bool isShowSetting() { return crowded; }

void setForbidShowSetting(bool notify) {
  // From now on playerCame returns at once, so the hint doesn't come back however many players
  // arrive.
  crowdHintSeen = true;
  if (std::exchange(crowded, false) && notify)
    Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "setting");
}

std::string getElementsInformation() {
  const auto count = [](Table table) { return tables[table].size(); };
  // Flags and portals are not counted here, nor is my own player.
  return fmt::format("m:{} p:{} o:{} n:{} c:{} d:{}", count(monsters), count(players), count(others),
                     count(npcs), count(collects), count(drops));
}

}  // namespace ElementsManager
