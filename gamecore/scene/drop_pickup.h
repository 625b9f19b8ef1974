// Picking up what lies on the ground: my player walks there and asks the server for it.
#pragma once
#include <set>

#include "gamecore/scene/element_ref.h"

class Drops;

namespace ElementsManager {
/// Drops that could not be had: refused, out of reach, or no room in the bag. What picks up by itself leaves
/// them alone until another map is entered or the bag has room.
inline std::set<ElementId> alreadyPickUpGoodsid;
}  // namespace ElementsManager

namespace SceneModule {

/// `direct` asks the server even when the bag looks full: the player has touched it.
void toPickDrop(const Drops& drop, bool direct = false);
/// The one that the player has touched while my player fights by itself, which fetches it first; or null.
const Drops* touchedDrop();

/// What an item of this type sounds like when it falls.
void playGoodsDropEffect(int typeId);

}  // namespace SceneModule
