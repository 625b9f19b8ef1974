// The eight hotkey slots of the main screen. Each holds a skill id, an item type or 0, in a setting that the
// server stores; changes travel with the next REQUEST_SYNC_SETTING.
#pragma once

namespace Hotkeys {

inline constexpr int slots = 8;

/// Slots are counted from 1.
int get(int slot);
/// Raises HOTKEY_CHANGED.
void set(int slot, int hotkeyId);
/// Empties the slots whose skill is lost or whose item may not lie there.
void dropWhatIsLost();

}  // namespace Hotkeys
