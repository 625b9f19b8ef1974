// What the pages of the team window share: a panel above a strip for buttons.
#pragma once
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/ui/ui.h"

class TeamPage : public ui::BaseLayer {
 public:
  static constexpr Size pageSize{940, 556}, listSize{924, 476};

 protected:
  explicit TeamPage(std::string_view layoutName);

  /// Fills a list over the panel; `headroom` is left free above it.
  Ref<ui::TableView> addList(ui::ListOptions options, float headroom = 0);
  /// A list under a row of five column titles.
  Ref<ui::TableView> addTable(const std::array<std::string_view, 5>& titles, ui::ListOptions options);
  /// Where a column of that table has its middle, in a row of it.
  Vec2 column(const Node& row, int number) const;
  /// The stripe of every other row, and the texts of the first four columns.
  void fillTableRow(Node& cell, int row, const std::array<Text, 4>& texts) const;

  /// A frame around the cell, which showSelection switches.
  static void addSelectionFrame(Node& cell, float margin);
  static void showSelection(Node& cell, bool on);

  void openPlayerActions(const PlayerMenuSubject& player);

  SocialModel& social_ = SocialModel::getInstance();
  ui::Form form_;

 private:
  Ref<> actions_;
};
