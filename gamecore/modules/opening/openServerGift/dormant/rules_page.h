// A page under a banner that gives its rules, its period and the time left.
#pragma once
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/welfare/hall_page.h"

class OpeningRulesPage : public Opening::Laid<HallPage> {
 protected:
  OpeningRulesPage(const OpenClose& how, const Markup& rules);

  void showPeriod(std::int64_t from, std::int64_t to);
  /// `notYet` is shown before `from`; `done` runs when the time runs out while the page is there.
  void showTimeLeft(std::int64_t from, std::int64_t to, const Text& notYet, std::function<void()> done = {});
  /// Both for the first three days of the server. False: they are over.
  bool showFirstThreeDays();

  Ref<Label> period_, timeLeft_;
};
