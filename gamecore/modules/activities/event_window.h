// What festivals, new-server offers and role goals share: tabs on the left, and on the right the page of the
// chosen event with the time that it still lasts.
#pragma once
#include "gamecore/modules/activities/activity_widgets.h"

class TimedEventPage : public ui::BaseLayer {
 public:
  static constexpr Size kSize = {680, 560};

  /// The player has chosen this page's tab. Not called for the page that a window opens with.
  virtual void onHandledRedPoint() {}

 protected:
  explicit TimedEventPage(std::string_view layout);

  /// Counts down to endTime(), which is read anew every second. `longForm` writes more than a minute.
  Own<Node> newEndTimeLabel(const Text& caption, std::string (*longForm)(std::int64_t seconds));
  virtual std::int64_t endTime() const = 0;
  /// Every second once the time is over.
  virtual void onTimeOver() {}

  ui::Form form;
};

class TimedEventWindow : public ui::BasePanel {
 protected:
  struct Tab {
    int key;    // stays the same while the list changes
    Text name;  // empty: it is called by its place
    bool redPoint = false;
  };

  explicit TimedEventWindow(const Text& title);

  /// The chosen tab stays chosen, with its page, as long as it is listed; else the first one is. The window
  /// closes when the last one has gone.
  void setTabs(std::vector<Tab> tabs);
  /// Null leaves the right side empty.
  virtual Own<TimedEventPage> newPage(int key) = 0;

 private:
  void fillTab(Node& cell, int index);
  void showPage(std::optional<int> key);
  void changeTab(int key);

  ui::Form form_{*this, "jieRiActView"};
  std::vector<Tab> tabs_;
  std::optional<int> chosen_;
  Ref<ui::TableView> list_;
  Ref<TimedEventPage> subLayer_;
};
