// The windows of the supply transport, and its panel on the map.
#pragma once
#include "gamecore/modules/family/family/family_widgets.h"

/// Leads onto the family's map.
class FamilyMapView : public FamilyUi::Dialog {
 public:
  FamilyMapView();
};

/// What a transport costs and pays.
class FamilyYunSongTaskView : public FamilyUi::Dialog {
 public:
  FamilyYunSongTaskView();
};

/// Claims the reward.
class FamilyYunSongTaskFinishView : public FamilyUi::Dialog {
 public:
  FamilyYunSongTaskFinishView();
};

class FamilyMapYunSongTaskInfoView : public FamilyUi::MapPanel {
 public:
  FamilyMapYunSongTaskInfoView();
  void refreshMyCarPos();

 private:
  void addLink(std::string_view key, const Text& text, std::function<void()> work, Ref<>* link = nullptr);
  Ref<> cartLink_;
};

/// Walks to the NPC and opens its talk.
void walkToSupplyNpc(int npcId);
/// The rotation, clockwise in whole degrees, with which an arrow that points right leads from one point to
/// another.
float supplyArrowRotation(Vec2 from, Vec2 to);
