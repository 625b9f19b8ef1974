// Which growth systems the player could improve right now.
#pragma once
#include <set>
#include <span>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/services/strong/strong_events.h"

struct StrongHint {
  int id;
  std::string_view name;
  std::string_view view;    // the event of the system's window
  int index = 0, type = 0;  // what that window is opened with
};

class StrongModel : public BaseModel<StrongModel> {
 public:
  static std::span<const StrongHint> allHints();
  /// Null for the ids that features report but the list doesn't show.
  static const StrongHint* getNotifyDataById(int id);

  void setNotifyDataById(int id, bool hasNotice);
  std::vector<const StrongHint*> getHasNotifyList() const;
  /// Tells the main screen whether its button has something to show; for whoever has hidden it for a while.
  void checkHasNotify() const;
  Signal<> update_strong_list_view;

 private:
  std::set<int> flagged_;
};
