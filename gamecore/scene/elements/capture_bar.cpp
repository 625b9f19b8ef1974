/*
 * Shows how far the taking of a flag has got, with a filling bar, a percentage and a marker that
 * moves along. The progress bar drives it all: each frame `follow` reads its percentage, and its
 * end removes the node. While the node is on stage it holds `collect_lock`.
 */
#include "gamecore/scene/elements/capture_bar.h"

#include "gamecore/manager/data_global.h"
#include "gamecore/ui/place.h"

namespace {
constexpr Size box{200, 80};
constexpr float way = 130;  // of the marker
}  // namespace

CaptureBar::CaptureBar(float seconds, float startPercent) : Node(box) {
  setAnchorPoint({0.5f, 0});
  ui::addChildEx(*this, make<Sprite>("#common/di.png"), {0.5f, 0.5f});
  bar_ = ui::addChildEx(*this, ui::newProgress("#common/tiao.png", {.percent = startPercent}), {0.5f, 0.5f});
  marker_ = ui::addChildEx(*this, make<Sprite>("#common/jdtw.png"), {0.5f, 0.5f});
  percent_ = ui::addChildEx(*this, ui::newLabel("", {.size = 20, .color = ui::color::white, .stroke = true}),
                            {0.5f, 0.8f}, {}, anchored(0.5f, 0.5f));
  bar_->moveTo(100, seconds, [this] { removeFromParent(); });
  everyFrame([this](float) { follow(); });
  // Sets text and marker at once, so they are right before the first frame callback.
  follow();
  onTouch({.began = [this](const Touch& touch) {
    const bool hit = containsWorldPoint(touch.location);
    // `touched` is read when the touch comes, so the owner may set it after construction or leave
    // it empty.
    if (hit && touched) touched();
    return hit;
  }});
}

void CaptureBar::follow() {
  const int percent = static_cast<int>(bar_->getPercentage());
  percent_->setString(fmt::format("{}%", percent));
  // The marker runs around the middle of the box: x is 35 at 0 percent, 100 at 50 and 165 at 100.
  marker_->setPositionX(box.width / 2 + way * (static_cast<float>(percent) / 100 - 0.5f));
}

void CaptureBar::onEnter() { DataGlobal.collect_lock = true; }
void CaptureBar::onExit() { DataGlobal.collect_lock = false; }
