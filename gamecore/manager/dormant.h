// Features that the live game has switched off sleep behind one setting: ./run --dormant.
//
//   void init() override { if (!Dormant::awake) return; ... }       a controller that does not start
//   window<CarnivalView>(event, {.dormant = true});                 a window that does not open
//   button->onClick([] { if (Dormant::mayUse()) ...; });            an opener that leads nowhere
//
// Requests of gamecore/proto/provisional/ are refused in the same way by themselves.
#pragma once

namespace Dormant {

/// Set before the features start.
inline bool awake = false;

/// `awake`; if not, the player is told that the feature isn't open.
bool mayUse();

}  // namespace Dormant
