// What the own heirloom window and the page of another player draw alike.
#pragma once
#include "gamecore/modules/characters/role/role_equip_item.h"

namespace Heirlooms {

/// The type of what is worn there; for an empty slot that of the first piece that could be.
int getShownTypeid(const ShownCharacter& who, int loadposition);

RoleEquipItem2::Options slotOptions(std::function<void()> onClick);
/// Writes the piece's name under the slot, and puts a shadow of the first piece into an empty one.
void describeSlot(RoleEquipItem2& slot, const ShownCharacter& who);

/// The large moving picture of a slot's piece.
void showPiece(Node& parent, int loadposition, Vec2 point);

/// Opens the popup with the character's suits in the middle of the window.
Ref<> showSuits(Node& window, const ShownCharacter& who);

}  // namespace Heirlooms
