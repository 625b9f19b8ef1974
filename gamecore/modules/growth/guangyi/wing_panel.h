// Wings, mounts and strange fire behind the tabs of one window. Nothing in the live game opens it.
#pragma once
#include "gamecore/modules/growth/ladder/ladder_rules.h"
#include "gamecore/ui/hosted_page.h"
#include "gamecore/ui/ui.h"

// Hosts one ladder window at a time as a page. The tab number, 1 to 3, doubles as the
// LadderLevelUp::Type, so title, page and red point of a tab all come from the same LadderRules.
class WingPanel : public ui::BasePanel {
 public:
  explicit WingPanel(const OpenClose& how) : BasePanel({}) {
    // Keeps an index from outside within the tabs: 0 opens the first and 7 the third.
    const int first = std::clamp(how.index, 1, 3);
    const auto tabs =
        ui::addChildEx(*this,
                       ui::newTabBar({.labels = {"光\n翼", "坐\n骑", "异\n火"},
                                      .selected = first,
                                      .dir = ui::Dir::VER,
                                      .button = {46, 110},
                                      .size = 18,
                                      .off = "#common/sn2.png",
                                      .on = "#common/sn1.png",
                                      .redPoint = [](int tab) { return rulesOf(tab).model.hasNotice(); }}),
                       {1, 1}, {-6, -80}, anchored(0, 1).z(100));
    tabs->onButtonSelectChanged([this](int tab) { show(tab); });
    // All three ladders are followed, not just the one on show, so that the red points of the
    // other tabs stay current.
    for (const int tab : {1, 2, 3})
      keep(rulesOf(tab).model.noticesChanged.listen([tabs] { tabs->updateRedPoints(); }));
    show(first);
  }

 private:
  // Holds as long as the enumerators are numbered in the order of the tabs.
  static const LadderRules& rulesOf(int tab) {
    return LadderRules::of(static_cast<LadderLevelUp::Type>(tab));
  }

  // Takes the old page away before adding the new one; page_ remembers which to remove at the next
  // switch.
  void show(int tab) {
    setTitleLabel2(rulesOf(tab).title);
    ui::removeSelf(page_);
    page_ = ui::addChild(*this, ui::newHostedPage(rulesOf(tab).window, {}, getContentSize()));
  }

  Ref<> page_;
};
