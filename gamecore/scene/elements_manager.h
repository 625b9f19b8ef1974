// The one registry of everything that stands on the current map, by kind and id.
//
//   Player& player = *ElementsManager::add(make<Player>(record));
//   if (auto* monster = ElementsManager::alreadyHave<Monster>(id)) monster->die();
//   for (Monster& monster : ElementsManager::getAll<Monster>()) ...
//
// The kinds are Player, Monster, Npc, OthersEle, Collect, Drops, Flags and Portal; each class says in which
// table it stands and on which layer. My own player is in none of them. Elements may be removed at any time:
// whoever refers to one for longer than a call keeps its ElementRef.
#pragma once
#include <span>
#include <string>

#include "gamecore/scene/elements/element.h"

class MyPlayer;

namespace ElementsManager {

/// In the order of their ids. Hands out references and is only valid until an element comes or goes.
template <class T>
class ElementList {
 public:
  explicit ElementList(std::span<Element* const> all) : all_(all) {}
  struct Iterator {
    Element* const* at;
    T& operator*() const { return static_cast<T&>(**at); }
    Iterator& operator++() { return ++at, *this; }
    bool operator==(const Iterator&) const = default;
  };
  Iterator begin() const { return {all_.data()}; }
  Iterator end() const { return {all_.data() + all_.size()}; }
  std::size_t size() const { return all_.size(); }
  bool empty() const { return all_.empty(); }

 private:
  std::span<Element* const> all_;
};

namespace detail {
Element* add(Table, Own<Element>, int z);
void remove(Table, ElementId);
Element* find(Table, ElementId);
std::span<Element* const> all(Table);
void forget(Element&);  // it has left the map in some other way
}  // namespace detail

/// Shows the element on the map. One whose id is taken is refused: null, and a line in the log.
template <class T>
T* add(Own<T> element, int z = 0) {
  return static_cast<T*>(detail::add(T::table, std::move(element), z));
}
/// Takes it off the map at once; a lock on it is forgotten.
template <class T>
void remove(ElementId id) {
  detail::remove(T::table, id);
}
template <class T>
T* alreadyHave(ElementId id) {
  return static_cast<T*>(detail::find(T::table, id));
}
template <class T>
ElementList<T> getAll() {
  return ElementList<T>(detail::all(T::table));
}
void removeAllElements();
void hideNpc(ElementId id, bool visible);

/// My player for my own role id. Null for kinds that nobody aims at: drops, mirrors, decorations.
Element* getElement(int type, ElementId id);
/// Null as soon as it has left the map, also when another one has come under its id.
Element* find(const ElementRef&);

/// Made on the first call.
MyPlayer& getMyPlayer();
MyPlayer* justGetMyPlayer();

// --- The target ---

/// Whom fighting keeps attacking; written by those who choose targets.
inline ElementRef lockedTarget;
/// The locked target while it lives and is on the map.
Element* getLockTarget();
void cancelLockedTarget(int type, ElementId id);
/// Tells the main screen as well.
void clearLockedTarget();

/// Whom the main screen shows as selected.
inline ElementRef selectElement;
void setSelectElement(const Element* element);

// --- The crowd ---

/// On a crowded map the settings button advises hiding others; true while it does.
bool isShowSetting();
/// The player has seen the advice and gets it no more. `notify` refreshes the button.
void setForbidShowSetting(bool notify = false);

/// Counts for developers.
std::string getElementsInformation();

}  // namespace ElementsManager
