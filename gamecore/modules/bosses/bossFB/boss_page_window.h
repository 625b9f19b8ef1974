// A window around a dormant page, for which the hall has no tab. Whatever would close the hall closes it too.
//
//   window<BossPageWindow<BossScoreView>>(event, {.dormant = true});
#pragma once
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/bosses/boss_widgets.h"

/// The page names its `title`.
template <class Page>
class BossPageWindow : public ui::BasePanel {
 public:
  explicit BossPageWindow(const OpenClose& how) : BasePanel({.title = Page::title}) {
    if constexpr (std::is_constructible_v<Page, const OpenClose&>)
      ui::addChild(*this, make<Page>(how), at(20, 40));
    else
      ui::addChild(*this, make<Page>(), at(20, 40));
    listen(EventType::OPEN_CLOSE_BOSSFB_VIEW, [this](const OpenClose& hall) {
      if (hall.tag == OpenClose::close) onCloseClickedHandler();
    });
  }
};
