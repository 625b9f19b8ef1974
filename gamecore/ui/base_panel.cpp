/*
 * Builds a window from its options: a background that also gives the panel its size, then dimming,
 * title and close button placed by that size. The style supplies size and picture, and each can be
 * replaced without the other. Closing goes through one handler, which either announces an event or
 * pops the panel.
 */
#include "gamecore/ui/base_panel.h"

#include "gamecore/ui/place.h"

namespace ui {
namespace {

constexpr int ribbonTag = 7001;  // behind the title

struct Frame {
  Size size;
  const char* image;
};

Frame frameOf(PanelStyle style) {
  switch (style) {
    case PanelStyle::full:
      return {{1160, 640}, "#common/window.png"};
    case PanelStyle::medium:
      return {{650, 420}, "#common/bg5.png"};
    case PanelStyle::small:
      return {{420, 300}, "#common/bg5.png"};
    case PanelStyle::plain:
      break;
  }
  return {{}, ""};
}

}  // namespace

BasePanel::BasePanel(PanelOptions options) : BaseLayer(Touches::swallowed), closeEvent_(options.closeEvent) {
  const Frame frame = frameOf(options.style);
  const std::string_view image = options.bgImg.empty() ? std::string_view(frame.image) : options.bgImg;
  bg = addChild(make<Sprite9>(image, options.size == Size{} ? frame.size : options.size), -1);
  // Has to come before title and close button, since setTitle() reads the content size.
  setContentSize(bg->getContentSize());
  alignCenter(*this, *bg);
  // A great window leaves only a rim of the main screen, which would compete with it.
  if (options.style == PanelStyle::full) addDimming(*this);
  if (!options.titleImg.empty()) setTitleLabel(options.titleImg);
  if (!options.title.empty()) setTitleLabel2(options.title);
  // Without the button closeBtn_ stays empty, and so does what getCloseBtn() returns.
  if (!options.closeButton) return;
  const bool large = options.style == PanelStyle::full;
  closeBtn_ = addChildEx(*this, large ? newBigCloseButton() : newSmallCloseButton(), {1, 1},
                         large ? Vec2{-30, -28} : Vec2{-20, -20}, At().z(50));
  closeBtn_->onClick([this] { onCloseClickedHandler(); });
}

void BasePanel::setTitle(Own<Node> title) {
  removeSelf(title_);
  const float drop = getContentSize().height >= 600 ? 30.0f : 24.0f;  // to the middle of the title
  title_ = addChildEx(*this, std::move(title), {0.5f, 1}, {0, -drop}, At().z(40));
  // The ribbon is made once and found again by its tag, so a later title replaces only title_. A
  // panel of 420 x 300 has a drop of 24 and a ribbon of 330 x 30; one of 1160 x 640 has 30 and 340
  // x 36.
  if (getChildByTag(ribbonTag)) return;
  const Size ribbon = {std::min(getContentSize().width - 90, 340.0f), drop + 6};
  addChildEx(*this, make<Sprite9>("#common/title_bg.png", ribbon), {0.5f, 1}, {0, -drop}, At().z(-1))
      ->setTag(ribbonTag);
}

void BasePanel::setTitleLabel(std::string_view image) { setTitle(make<Sprite>(image)); }

void BasePanel::setTitleLabel2(const Text& title, int size, Color color) {
  setTitle(newLabel(title, {.size = size, .color = color, .stroke = true}));
}

void BasePanel::onCloseClickedHandler() {
  // The event is only announced here, and whoever listens has to close the window. The pointer
  // does not own the event, which must outlive the panel.
  if (closeEvent_)
    Dispatcher::dispatchEvent(*closeEvent_, {.tag = OpenClose::close});
  else
    PanelManager::popView(refTo<StackView>(*this));
}

}  // namespace ui
