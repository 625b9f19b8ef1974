// The pages of the family panel. Each asks for its data when it is made.
#pragma once
#include "gamecore/modules/family/family/family_widgets.h"

namespace FamilyPages {

Own<Node> newInfo(std::function<void()> goToDepot);
Own<Node> newMembers();
Own<Node> newActivities();
Own<Node> newDepot();
Own<Node> newRedPackets();
Own<Node> newTotem();
Own<Node> newApplications();
Own<Node> newLog();
Own<Node> newOtherFamilies();

/// The menu at the left of the panel and of the list window.
Own<ui::TabBar> newMenu(std::vector<Text> labels, int selected, std::function<bool(int entry)> redPoint = {});

}  // namespace FamilyPages
