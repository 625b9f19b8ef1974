/*
 * Draws one configured icon and keeps the line under it up to date. refresh asks MainIcons and the
 * configuration for everything that can change; showState does the line alone and, while a
 * countdown runs, is repeated each second by a timer that it starts and stops itself. A click
 * either runs the icon's own function or opens a floating window with its children.
 */
#include "gamecore/modules/hud/mainUI/icons/activity_icon.h"

#include "gamecore/common/floating_window.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/round_buttons.h"

// The configuration is kept by reference and has to outlive the icon.
ActivityIcon::ActivityIcon(const RightTopIcon& config)
    : Button({config.getIconPath()}), config_(config), picture_(config.getIconPath()) {
  stateBg_ = ui::addChildEx(*this, ui::newSpr("#common/collTimeBg1.png"), {0.5f, 0}, {0, -9});
  state_ = ui::addChildEx(stateBg_, ui::newLabel("", {.size = 15}), {0.5f, 0.5f});
  refresh();
}

void ActivityIcon::refresh() {
  if (const std::string now = config_.getIconPath(); std::exchange(picture_, now) != now) changeBtnImg({now});
  showRimDot(*this, MainIcons::isNotice(config_.key));
  showState();
}

void ActivityIcon::showState() {
  // With an end time of 1000 and a server time of 940, 60 seconds are left; at 1000 the countdown
  // is over, and the line is hidden or says that the activity runs.
  const std::int64_t left = MainIcons::getEndTime(config_.key) - GameGlobal.serverTime;
  const bool counts = left > 0;
  // The hall of activities glows, in a floating window, exactly while an activity runs.
  const bool running = !counts && config_.key == "activity" && MainIcons::lighton(config_.key);
  stateBg_->setVisible(counts || running);
  state_->setColor(running ? ui::color::green : ui::color::red);
  if (running) state_->setString("已开启");
  if (counts) {
    // A tip replaces the time, but the timer goes on, so that the line still changes at the end.
    const std::string tip = MainIcons::getBtnTip(config_.key);
    state_->setString(tip.empty() ? GameUtil::secondFormatTime(left) : tip);
  }
  if (counts && !countDown_) countDown_ = every(1, [this] { showState(); });
  // The id is cleared along with the timer, or a later countdown would find it set and never
  // start.
  if (!counts && countDown_) stopTimer(*std::exchange(countDown_, std::nullopt));
}

void ActivityIcon::onClicked() {
  if (!config_.isNeedFloatWindow()) return config_.clickEventFunc();
  FloatingWindowOptions window{.hGap = 3, .vGap = 3, .isNeedRotate = true};
  // Children that are not open at the player's level are left out. One column for each that
  // remains puts them all in a single row.
  for (const RightTopIcon* child : config_.childrenConfig)
    if (child->openFuncWithLv())
      window.config.push_back({.icon = {child->getIconPath()},
                               .clickEventFunc = child->clickEventFunc,
                               .lighton = child->glows(),
                               .isNeedRedPoint = MainIcons::isNotice(child->key)});
  window.col = static_cast<int>(window.config.size());
  ui::createFloatingWindow(*this, convertToWorldSpace(ui::pointIn(*this, {0.5f, 0})), std::move(window));
}
