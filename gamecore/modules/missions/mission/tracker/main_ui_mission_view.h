// The tracker at the left edge of the main screen: the player's missions on one tab, the team on the other.
#pragma once
#include "gamecore/modules/missions/mission/tracker/mission_rows.h"
#include "gamecore/modules/missions/mission/tracker/tracker_arrows.h"
#include "gamecore/modules/missions/mission/tracker/tracker_menu.h"
#include "gamecore/ui/form.h"

class MainUIMissionView : public ui::BaseLayer {
 public:
  enum Tab { missionTab = 1, teamTab = 2 };

  MainUIMissionView();

  /// As a touch on the tab does.
  void changeViewByChannel(Tab tab);
  bool showsMissions() const { return static_cast<bool>(missionRows_); }
  void scrollToTop();
  bool isRouteMenuOpen() const { return static_cast<bool>(routeMenu_); }

 private:
  Ref<ui::Button> addTab(Tab tab, const char* caption, std::string_view key);
  void showTab(Tab tab);
  void updateMissionListContent(MissionListChange change);
  /// Without a mission the general menu.
  void showGetEquipView(std::optional<int> missionId);
  void noteTouch(const Touch& touch);
  void applyMapRule();
  void moveAction(bool show);
  /// They stand where the folded panel leaves room, while the player is in a voice room.
  void addVoiceButtons();
  void showVoiceButtons();

  ui::Form form_{*this, "MainUIMissionView"};
  Ref<> slider_, content_, voiceButtons_;
  Ref<ui::Button> missionBtn_, teamBtn_, collapseBtn_, expandBtn_;
  Ref<MissionRows> missionRows_;
  Ref<> teamRows_;
  Ref<TrackerArrows> arrows_;
  Ref<TrackerMenu> routeMenu_;
  MissionPtr routedMission_;  // as it was when its route menu opened
  std::size_t rowCount_ = 0;
};
