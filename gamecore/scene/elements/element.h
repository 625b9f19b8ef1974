// What everything on the map has in common: a kind, an id, and a foot point by which it is drawn in front of
// or behind the others.
#pragma once
#include "gamecore/manager/grid.h"
#include "gamecore/scene/element_ref.h"
#include "gamecore/ui/names.h"

class Element;

namespace ElementsManager {
enum Table { players, monsters, npcs, others, collects, drops, flags, portals, tableCount };
namespace detail {
Element* add(Table, Own<Element>, int z);
void forget(Element&);
}  // namespace detail
}  // namespace ElementsManager

class Element : public Node {
 public:
  Element(int type, ElementId id) : eletype(type), id(id), generation_(++generations_) {}
  ~Element() override { ElementsManager::detail::forget(*this); }

  int eletype;   // ElementsManager::ElementType
  ElementId id;  // stays the same while it is on the map
  bool isDead = false;

  ElementRef ref() const { return {eletype, id, generation_}; }
  MapCell gridPosition() const { return pixelToGrid(getPosition()); }

  /// Whoever stands lower on the screen is drawn over those behind. On one cell others stand behind me and
  /// behind whatever lies there.
  void setPosition(Vec2 to) {
    Node::setPosition(to);
    sort();
  }
  void sort() { setDepth(-getPositionY() - (isOther_ ? 0.5f : 0)); }
  void setPosition(float x, float y) { setPosition(Vec2{x, y}); }

  /// Of the map view, where it is drawn.
  virtual Node& layer() const;

  /// However it leaves the map, the registry forgets it.
  void onExit() override { ElementsManager::detail::forget(*this); }

 protected:
  bool isOther_ = false;  // a figure, but not my own

 private:
  friend Element* ElementsManager::detail::add(ElementsManager::Table, Own<Element>, int);
  friend void ElementsManager::detail::forget(Element&);
  std::uint32_t generation_;
  int table_ = -1;  // of the registry
  static inline std::uint32_t generations_ = 0;
};
