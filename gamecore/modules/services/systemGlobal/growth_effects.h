// The short animations over all windows that celebrate the character's growth.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "gamecore/proto/records/role.h"

namespace GrowthEffects {

// --- Rows of attributes ---

/// Shows what has risen, and with a `newLevel` above 0 that level. Rises that follow each other closely are
/// added up in one set of rows.
void showAttributeRises(const p_role_fight& now, const p_role_fight& before, int newLevel);

// --- The counter of the combat power ---

/// While it is off, no counter is shown.
inline bool isShowEff = true;

/// Counts up to the total and then shows the rise, in place of a counter that still runs.
void showPowerChangedEffect(std::int64_t total, std::int64_t rise);
/// What the counter shows one after the other: each digit rolls up, from the units on. The last is the total.
std::vector<std::int64_t> parseNum(std::int64_t total);

// --- Floating numbers ---

/// Kinds: "silver", "bsilver", "gold", "bgold", "exp", "hp", "xiuwei"; losses are "subSilver", "subBSilver",
/// "subGold", "subBGold", "subExp".
void createAnimation(std::string_view kind, std::int64_t amount);

}  // namespace GrowthEffects
