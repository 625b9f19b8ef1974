// Health protection: while the character's health is below the thresholds of the player's settings, it uses
// potions and stones from the bag, and a red veil pulses when health is low.
#pragma once

namespace AutoUseMedicalModule {

/// Starts it for good; a second call changes nothing.
void init();
/// Removes the red veil, as the player's death does.
void clearBloodView();

}  // namespace AutoUseMedicalModule
