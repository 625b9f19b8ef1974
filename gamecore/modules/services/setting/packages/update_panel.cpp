/*
 * Shows the total download progress and, if the reward is still open, a button to fetch it. The
 * constructor builds the bar and starts a timer on checkProgress(), which updates the figures
 * until all packages are there. It then stops the timer and either enables the button or closes
 * the window. A successful claim closes the window from outside, through the handler of the
 * server's reply.
 */
#include "gamecore/modules/services/setting/packages/update_panel.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/config/tables/update_reward.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/modules/services/setting/packages/package_reward_model.h"

UpdatePanel::UpdatePanel() : BasePanel({.style = ui::PanelStyle::medium, .size = {616, 430}}) {
  form_.add("bg", ui::newSpr("#updatepanel/1.png"));
  setTitleLabel("#updatepanel/2.png");
  tip_ = form_.add("tip", ui::newSpr("#updatepanel/3.png"));
  const bool rewards = PackageRewardModel::getInstance().hasPackageReward();
  frame_ = form_.add(rewards ? "progress" : "lowProgress", ui::newSpr("#updatepanel/4.png"));
  // Bar and label are children of the frame, so hiding the frame at the end hides them too.
  bar_ = ui::addChildEx(frame_, ui::newProgress("#updatepanel/5.png"), {0.5f, 0.5f});
  label_ = ui::addChildEx(frame_,
                          ui::newLabel("0%   0/0MB", {.size = 16, .color = ui::color::white, .stroke = true}),
                          {0.5f, 0.5f});
  if (rewards) addReward();
  // The timer has to exist before the first check: if all is downloaded already, that check stops
  // it through checks_, and a timer started afterwards would run on.
  checks_ = every(5, [this] { checkProgress(); });
  checkProgress();
}

void UpdatePanel::addReward() {
  fetchButton_ = form_.add("getBtn", ui::newBlueButton("领取奖励"));
  fetchButton_->setGrey(true);
  fetchButton_->onClick([] { getPackageRewardOrQuery(PackageRewardModel::downloadReward); });
  if (const auto* row = gameconfig::update_reward[1])
    form_.centred("rewards",
                  newRewardRow(goodsOf(GameUtil::parseReward(row->reward)), {.step = 85, .width = 425}));
}

void UpdatePanel::checkProgress() {
  if (!SegLoadModule::isPackageAllDownload()) {
    const auto [done, total] = SegLoadModule::getDownloadInfo();
    // A total of 0 would divide by zero, so bar and label show 0 then.
    const double share = total > 0 ? static_cast<double>(done) / static_cast<double>(total) : 0;
    bar_->setPercentage(static_cast<float>(share * 100));
    // The percentage is a whole number, rounded down, and a MB is a million bytes: 45,678,900 of
    // 120,000,000 gives "38%   45.68/120.00MB".
    return label_->setString(fmt::format("{}%   {:.2f}/{:.2f}MB", total > 0 ? done * 100 / total : 0,
                                         static_cast<double>(done) / 1e6, static_cast<double>(total) / 1e6));
  }
  stopTimer(checks_);
  tip_->setImage("#updatepanel/3_1.png");
  frame_->setVisible(false);
  // fetchButton_ is empty if the reward had been fetched before the window opened.
  if (fetchButton_ && PackageRewardModel::getInstance().hasPackageReward())
    return fetchButton_->setGrey(false);
  // Nothing is left to see. The window may still be under construction, so it closes with the next frame.
  after(0, [this] {
    Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 1});
    onCloseClickedHandler();
  });
}
