// The eight hotkey slots of the main screen. Each holds a skill id, an item type or 0, in a setting that the
// server stores; changes travel with the next REQUEST_SYNC_SETTING.
#pragma once

namespace Hotkeys {

inline constexpr int slots = 8;

/// Slots are counted from 1.
int get(int slot);
/// Raises HOTKEY_CHANGED.
void set(int slot, int hotkeyId);
/// The slot that holds the skill; else the first empty one, which takes it, and the server is told. 0: all
/// are taken, or the skill isn't cast from a slot.
int place(int skillId);
/// Empties the slots whose skill is lost or whose item may not lie there.
void dropWhatIsLost();

}  // namespace Hotkeys
