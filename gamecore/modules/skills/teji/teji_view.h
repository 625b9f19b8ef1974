// The window of the secret skills: a character's skills on the left, the chosen one and its mission on the
// right.
#pragma once
#include "gamecore/modules/skills/teji/teji_model.h"
#include "gamecore/ui/ui.h"

class TejiView : public ui::BasePanel {
 public:
  TejiView();

 private:
  /// What the mission area shows.
  struct Task {
    int missionsReached = 0;
    Markup text;
    Text action = {};  // caption of the button beside "激 活"; empty: none
    std::function<void()> onAction = {};
    bool glows = false;
    enum { notYet, ready, done } activation = notYet;
  };

  void rebuildList();
  void fillRow(Node& cell, const p_teji_skill& skill);
  void showDetail();
  void showTask();
  std::optional<Task> taskOf(const p_teji_skill& skill) const;
  Task taskToAccept(int skillId) const;
  std::optional<Task> taskUnderWay(int skillId) const;
  std::uint8_t heroSeq() const { return static_cast<std::uint8_t>(tab_ - 1); }

  ui::Form form_{*this, "TejiView"};
  Ref<ui::TableView> list_;
  Ref<> detail_, task_;
  std::vector<p_teji_skill> skills_;
  const p_teji_skill* selected_ = nullptr;
  int tab_ = 1;
};
