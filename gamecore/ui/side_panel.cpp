/*
 * Builds a panel whose visible parts hang on layer_, so that one movement folds them all away,
 * while the button that brings them back hangs on the panel itself and stays in reach. Panels talk
 * through one event: folding by the arrow sends open, leaving the screen sends close, and a folded
 * panel that hears close may slide back in. The time label comes and goes with setEndTime().
 */
#include "gamecore/ui/side_panel.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/help.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/progress.h"
#include "gamecore/ui/sprite.h"

namespace ui {
namespace {
constexpr float barHeight = 40;
}

SidePanel::SidePanel(SidePanelOptions options)
    : BaseLayer(Touches::swallowed, options.size), options_(std::move(options)) {
  const Size size = options_.size;
  layer_ = ui::addChild(*this, newNode(size));
  addChildEx(layer_, new9Spr("#common/missionbj.png", {size.width, size.height - barHeight}), {0.5f, 0}, {},
             anchored(0.5f, 0));
  const auto bar = addChildEx(layer_, new9Spr("#common/bossTitleBg.png", {size.width, barHeight}), {0.5f, 1},
                              {}, anchored(0.5f, 1));
  title_ = addChildEx(bar, newLabel(options_.title, {.size = 20, .color = color::orange4}), {0.5f, 0.5f});
  if (options_.rule)
    addChildEx(bar, newWenHaoButton(), {0, 0.5f}, {24, 0})->onClick([row = options_.rule] {
      showRuleDesc(row);
    });

  // Height kept free below the lines: 86 with an exit button, 40 without. At the default height of
  // 290 the lines then get 156 or 202.
  const float foot = 12 + (options_.exit ? 46 : 0) + 28;
  content_ = ui::addChild(layer_,
                          make<LabelContentUtil>(LabelContentUtil::Options{
                              .size = {size.width - 32, size.height - barHeight - foot - 8}, .gap = 6}),
                          at(16, foot));
  if (options_.exit) {
    addChildEx(layer_, newBlueButtonSmall(options_.exitText), {0.5f, 0}, {0, 32})->onClick(options_.exit);
  }
  setEndTime(options_.endTime);

  const ButtonImages arrow = {"#mainui/mainui_arrowbtn1.png", "#mainui/mainui_arrowbtn2.png"};
  addChildEx(layer_, newCustomButton(arrow), {1, 1}, {24, -barHeight / 2})->onClick([this] {
    moveAction(false);
    Dispatcher::dispatchEvent(EventType::MAINUI_FUBEN_INFOR, {SidePanelFold::open});
  });
  unfold_ = addChildEx(*this, newCustomButton(arrow), {0, 1}, {24, -barHeight / 2});
  unfold_->setRotation(180);
  unfold_->onClick([this] { moveAction(true); });
  unfold_->setVisibleEnable(false);
  listen(EventType::MAINUI_FUBEN_INFOR, [this](const SidePanelFold& other) {
    // The open state is ignored, so a panel does not answer its own folding. Events marked
    // isLastDaBao leave it folded too.
    if (isRunning() && folded_ && other.state == SidePanelFold::close && !other.isLastDaBao) moveAction(true);
  });
}

void SidePanel::setEndTime(std::int64_t serverTime) {
  // A time of 0 or less takes the countdown away. Otherwise the label is made when first needed,
  // higher up if the exit button takes the space below.
  if (serverTime <= 0) return removeSelf(time_);
  if (!time_)
    time_ = ui::addChild(layer_, newLabel("", {.size = 18, .color = color::green}),
                         at(16, options_.exit ? 70 : 24).anchor(0, 0.5f));
  countDownTo(*time_, serverTime, {.before = "剩余时间："});
}

void SidePanel::moveAction(bool show) {
  // Set at once and not after the slide, so that a close event arriving meanwhile already finds
  // the panel folded.
  folded_ = !show;
  setTouchEnable(show);
  // Stops a slide still under way; its final call would otherwise set the visibility for the
  // opposite direction.
  layer_->stopAllActions();
  // Needed before sliding in, since a finished fold has hidden the layer.
  layer_->setVisible(true);
  unfold_->setVisibleEnable(false);
  // A panel 280 wide moves to x -320. The extra 40 makes room for the arrow, which stands 24
  // beyond the right edge.
  const float away = show ? 0 : -options_.size.width - 40;
  layer_->runAction(
      action::sequence(action::easeOut(action::moveTo(0.3f, {away, 0})), action::call([this, show] {
                         layer_->setVisible(show);
                         unfold_->setVisibleEnable(!show);
                       })));
}

void SidePanel::onExit() {
  BaseLayer::onExit();
  // Sent whether this panel was folded or not; it gives the place at the edge back to a folded
  // one.
  Dispatcher::dispatchEvent(EventType::MAINUI_FUBEN_INFOR, {SidePanelFold::close});
}

Ref<> showSidePanel(Own<Node> panel) {
  // Comes first because uiLayer is read right after it.
  LayerManager::createLayers();
  // The panel's top is 170 below the layer's top: in a layer 720 high, a panel of 290 is placed at
  // y 260.
  const float top = LayerManager::uiLayer->getContentSize().height - 170;
  const float height = panel->getContentSize().height;
  return addChild(*LayerManager::uiLayer, std::move(panel),
                  at(0, top - height).z(11));  // over the main screen
}

}  // namespace ui
