// The tracker's first tab: a row for each mission, or suggestions while there is none.
#pragma once
#include "gamecore/modules/missions/mission/mission_vo.h"
#include "gamecore/ui/table_view.h"

class MissionRows : public Node {
 public:
  static constexpr Size area = {235, 208};
  static constexpr float rowHeight = 64;

  /// What the tracker lists now: the store's missions and the daily entries.
  static std::vector<MissionPtr> current();
  /// What a touch on the mission's row does.
  static void select(const MissionVO& mission);

  /// `showRoutes` opens the general route menu.
  explicit MissionRows(std::function<void()> showRoutes);
  /// Only rows with another record are drawn anew, unless `all`.
  void show(std::vector<MissionPtr> missions, bool all);
  void scrollToTop();

 private:
  void showSuggestions();
  Ref<ui::TableView> addList(ui::ListOptions options, std::function<void(int index)> onTouch);

  std::function<void()> showRoutes_;
  std::vector<MissionPtr> missions_;
  Ref<ui::TableView> list_, suggestions_;
  Ref<> moreArrow_;
};
