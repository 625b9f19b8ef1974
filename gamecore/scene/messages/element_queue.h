// What is about to appear on the map and to leave it. Messages only write it down here; every frame carries
// out a few of the changes, so that a crowd does not hold up the picture.
#pragma once
#include <map>
#include <set>

#include "gamecore/proto/map.h"
#include "gamecore/scene/element_ref.h"
#include "gamecore/util/signal.h"

class ElementQueue {
 public:
  /// The newest word about an id counts.
  template <class Record>
  struct Pending {
    std::map<ElementId, Record> toAdd;
    std::set<ElementId> toRemove;
    std::map<ElementId, Subscription> dying;  // each until it leaves

    void add(ElementId id, Record record) {
      toAdd.insert_or_assign(id, std::move(record));
      toRemove.erase(id);
      dying.erase(id);
    }
    void remove(ElementId id) {
      toAdd.erase(id);
      toRemove.insert(id);
    }
    /// What will appear under that id, to be kept up to date; null when nothing waits.
    Record* waiting(ElementId id) {
      const auto record = toAdd.find(id);
      return record == toAdd.end() ? nullptr : &record->second;
    }
    /// It is gone at once, or dies: nothing is to become of it any more.
    void forget(ElementId id) {
      toAdd.erase(id);
      toRemove.erase(id);
      dying.erase(id);
    }
  };
  struct Drop {
    p_map_dropthing record;
    bool falls = false;  // before the player's eyes
  };

  Pending<p_map_role> players;  // and heroes
  Pending<p_map_monster> monsters;
  Pending<Drop> drops;
  Pending<p_map_collect> collects;
  Pending<p_map_trap> traps;
  Pending<p_map_flag> flags;
  Pending<p_map_portal> portals;

  /// Something was written down: it is carried out from the next frame on.
  void start();
  /// Another map: nothing of this comes to pass.
  void resetElements();

 private:
  bool updateSlice();
};

inline ElementQueue elementQueue;

inline ElementId idOf(const p_map_role& record) { return static_cast<ElementId>(record.role_id); }
inline ElementId idOf(const p_map_monster& record) { return record.monsterid; }
inline ElementId idOf(const p_map_dropthing& record) { return record.id; }
inline ElementId idOf(const p_map_collect& record) { return record.id; }
inline ElementId idOf(const p_map_trap& record) { return record.trap_id; }
inline ElementId idOf(const p_map_flag& record) { return record.id; }
inline ElementId idOf(const p_map_portal& record) { return record.id; }
