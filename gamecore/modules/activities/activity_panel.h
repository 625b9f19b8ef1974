// The panel beside the map of a running activity, and the base of the features that show one.
//
//   struct RetreatPanel : TimedActivityPanel {
//     RetreatPanel() : TimedActivityPanel({.title = "闭关修炼", .help = 158, .endTime = ...}) {
//       exp_ = addLine("获得经验:", 0);
//     }
//   };
//   panelOnMap(OPEN_CLOSE_..._VIEW, isRetreatMap, [] { return showActivityPanel(make<RetreatPanel>()); });
#pragma once
#include "gamecore/common/feature.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/ui/side_panel.h"

class TimedActivityPanel : public ui::SidePanel {
 public:
  struct Options {
    Text title;
    int help = 0;                           // the row of gameDesc behind the "?"
    int endTipFrom = 60;                    // the end tip counts these last seconds
    std::function<std::int64_t()> endTime;  // asked every second, so it may come late or change; 0: unknown
    std::function<void()> onTimeOver = {};  // every second after the end
  };

 protected:
  /// Its button leaves the activity.
  explicit TimedActivityPanel(Options options);

  Ref<ui::MultiLabel> addLine(const Text& caption, const Text& value);

 private:
  void updateTaskTime();

  Options activity_;
  Ref<Label> timeLeft_;
  bool inLastSeconds_ = false;
};

/// At the left edge, in place of the mission tracker.
Ref<> showActivityPanel(Own<Node> panel);

class ActivityFeature : public Feature {
 protected:
  /// Like `window`, for something that is not on the window stack: `show` puts it on the screen.
  void panel(WindowEvent& event, std::function<Ref<>(const OpenClose&)> show, std::string_view sheet = {});
  /// The same, and it is there exactly while the player is on one of its maps.
  void panelOnMap(WindowEvent& event, std::function<bool(int mapId)> isItsMap, std::function<Ref<>()> show,
                  std::string_view sheet = {});
};
