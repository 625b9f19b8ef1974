/*
 * A hall page inside a parent ignores touches and has no frame; one that stands alone swallows
 * them and gets a background and a close button.
 */
#include "gamecore/modules/welfare/hall_page.h"

#include "gamecore/ui/ui.h"

HallPage::HallPage(const OpenClose& how)
    : BaseLayer(how.parent ? ui::Touches::ignored : ui::Touches::swallowed, kSize) {
  if (how.parent) return;
  ui::addChildEx(*this, ui::new9Spr("#common/bg5.png", {kSize.width + 24, kSize.height + 24}), {0.5f, 0.5f},
                 {}, At().z(-1));
  ui::addChildEx(*this, ui::newSmallCloseButton(), {1, 1}, {}, At().z(50))->onClick([this] {
    onCloseClickedHandler();
  });
}

// Needs event_ to be set, as it is dereferenced unchecked.
void HallPage::onCloseClickedHandler() { Dispatcher::dispatchEvent(*event_, {.tag = OpenClose::close}); }
