// The windows of the demon hunt, and its two panels on the map.
#pragma once
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/proto/provisional/family.h"

/// The rules, and taking the mission.
class FamilyTeamManagerView : public FamilyUi::Dialog {
 public:
  FamilyTeamManagerView();
};

/// Whether each member may enter.
class FamilyTeamEntryView : public FamilyUi::Dialog {
 public:
  explicit FamilyTeamEntryView(const OpenClose& how);

 private:
  m_family_zhumo_panel_toc panel_;
};

/// While the mission lasts: its target, and the team.
class FamilyTeamInfoView : public FamilyUi::MapPanel {
 public:
  FamilyTeamInfoView();

 private:
  void showTab();
  void showMission(ui::Form& form);
  void showTeam(ui::Form& form);
  /// Sends at most one such request in ten seconds.
  template <class Request>
  static void sendRarely(std::int64_t& lastTime);

  Ref<ui::TabBar> tabs_;
  Ref<> tab_;
  std::int64_t zhaomuTime_ = 0, jiheTime_ = 0;  // of the last recruiting and gathering
};

/// In the instance: the monster to kill and the time. It leaves the instance after the result.
class FamilyTeamFBInfoView : public FamilyUi::MapPanel {
 public:
  FamilyTeamFBInfoView();
  void updateData(const m_family_zhumo_enter_toc& entry);
  void updateResult(const m_family_zhumo_challenge_result_toc& result);

 private:
  void showGoal(bool killed);
  void countToExit();

  Ref<ui::HtmlLabel> goal_;
  int monsterType_ = 0;
  std::optional<std::int64_t> exitTime_;
};
