// The family's four activities. The forbidden land is always open; the others start on their evenings, or
// with "family-start 2|3|4".
#pragma once
#include "practice/family/family.h"

namespace practice {

enum FamilyActivityId { kForbiddenLand = 1, kBossFloors, kGathering, kEscort };

/// Seconds that it still runs; 0: it doesn't.
int familyActivityLeft(Server&, FamilyActivityId);
/// The same, but refuses one that doesn't, and whoever may not take part.
int requireFamilyActivity(Player&, FamilyActivityId);
int forbiddenLandEntries(Player&);  // left to the player today
void useForbiddenLandEntry(Player&);
void sendFamilyActivities(Player&);

}  // namespace practice
