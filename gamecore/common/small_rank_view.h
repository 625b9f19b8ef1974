// The small ranking beside a timed instance: who leads, where the player stands, and the way out.
#pragma once
#include <string>
#include <vector>

#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/table_view.h"

class SmallRankView : public ui::BaseLayer {
 public:
  struct Entry {
    std::string role_name;
    std::int64_t score = 0;
  };
  SmallRankView();

  /// In the order of the ranks, from the first on.
  void setScrollview(std::vector<Entry> list);
  void setMyInfo(int rank, std::int64_t score);
  void setTipsString(const Text& text) { tips_->setString(text); }
  void setTipsColor(Color color) { tips_->setColor(color); }
  void setExitCallback(std::function<void()> work) { exit_ = std::move(work); }
  /// Called before the rules are shown.
  void setQuestionCallback(std::function<void()> work) { question_ = std::move(work); }

 private:
  void fill(Node& cell, int rank) const;

  std::vector<Entry> list_;
  Ref<ui::TableView> table_;
  Ref<Label> myRank_, myName_, myScore_, tips_;
  std::function<void()> exit_, question_;
};
