// Gathering: herbs, ores, chests and fish, which the player takes by standing beside them while a bar fills.
// The server decides what comes of it. DataGlobal.collect_lock is set from the request to the end.
#pragma once
#include <cstdint>

#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

namespace CollectMod {
/// Walks up to the collectable with this element id and gathers it. Ignored while another is gathered.
void send_Collect(std::int64_t elementId);
/// Ends the gathering on this side; CLEAR_COLLECT does the same.
void remove_progress();

/// The bar alone, below my player's feet, for other work that takes a while. The caller removes it.
Ref<> showProgressBar(float seconds, const Text& caption, std::function<void()> whenFull);
}  // namespace CollectMod
