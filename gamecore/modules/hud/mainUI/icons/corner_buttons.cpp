/*
 * Runs the social menu and the buttons beside it, and shows the tip about the next system to open.
 * The menu slides out to the left over the neighbouring buttons, so setSocialOpen and whatever
 * creates one of these call arrange, which hides and places them. The create methods for the guide
 * and VIP service buttons do nothing once the button exists, so events may call them freely.
 */
#include "gamecore/modules/hud/mainUI/icons/corner_buttons.h"

#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/super_vip_agent_service.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/characters/ranking/ranking_events.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/round_buttons.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/modules/services/systemGlobal/system_global_events.h"
#include "gamecore/modules/services/systemOpen/system_open_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"

namespace {

struct SocialEntry {
  const char* picture;
  WindowEvent* opens;
  std::string_view noticeKey = {};
};
// The order is that of the menu from left to right, and checkSocialNotice matches buttons to
// entries by index.
const SocialEntry socialEntries[] = {
    {"#mainui/social_mail.png", &EventType::OPEN_CLOSE_MAIL_VIEW, "mail"},
    {"#mainui/social_ranking.png", &EventType::OPEN_CLOSE_RANKING_VIEW},
    {"#mainui/social_friend.png", &EventType::OPEN_CLOSE_FRIEND_VIEW},
    {"#mainui/social_family.png", &EventType::OPEN_CLOSE_FAMILY_VIEW, "family"},
    {"#mainui/social_team.png", &EventType::OPEN_CLOSE_TEAM_VIEW},
    {"#mainui/social_setting.png", &EventType::OPEN_CLOSE_SETTING_PANEL},
};

constexpr float menuSeconds = 0.2f, menuPitch = 71;
constexpr int gonglueSystem = 96;  // row of systemOpenLevel

}  // namespace

MainUICornerButtons::MainUICornerButtons() {
  createSocialView();
  createGonglueBtn();
  createVipKeFuBtn();
  checkShowSystemOpenTip();

  using namespace EventType;
  const auto checkTip = [this] { checkShowSystemOpenTip(); };
  // A new level can open the system behind the guide button, so it is tried again along with the
  // tip.
  const auto followLevel = [this] {
    checkShowSystemOpenTip();
    createGonglueBtn();
  };
  listen(ROLE_LEVEL_CHANGED, followLevel);
  listen(MAP_ENTER, followLevel);  // maybe after a reconnection
  listen(ROLE_GRADE_CHANGED, checkTip);
  listen(SYSTEM_ZERO_TIME, checkTip);
  listen(SYSTEM_OPEN_DAY_CHANGED_CHECK, checkTip);
  listen(CHANGE_VIP_RECHARGE_INFO, [this] { createVipKeFuBtn(); });
  listen(NOTIFY_UPDATE_SIMPLE_MAIL, [this] { checkSocialNotice(); });
  for (auto* event : {&REFRESH_MAINICON_RED_NOTICES, &UPDATE_MAINUI_RED_POINT})
    listen(*event, [this](std::string_view key) {
      // These are the notice keys in socialEntries; an entry with a new key has to be added here
      // too.
      if (key == "mail" || key == "family") checkSocialNotice();
    });
  // The arrow points at an icon that the open menu would cover.
  listen(GUIDE_ONCLICK_MAINACTIVITY_BTN, [this] {
    if (openSocialState_) setSocialOpen(false);
  });
  listen(GONGLUE_MAINUI_NOTICE, [this](bool on) {
    if (gonglueBtn_) showRimDot(*gonglueBtn_, on);
  });
}

void MainUICornerButtons::createSocialView() {
  socialBtn_ = form_.add("socialBtn", ui::newCustomButton({"#mainui/mainui_socialicon.png"}), At().z(3));
  socialBtn_->onClick([this] { setSocialOpen(!openSocialState_); });

  // The menu lies over the icon rows, which must not hear of a touch between its buttons.
  auto backing = ui::new9Spr("#mainui/social_bg.png", {6 * 81 + 14, 78});
  // Accepting the touch keeps it from the icons underneath.
  backing->onTouch(
      {.began = [this](const Touch& touch) { return socialViewBg_->containsWorldPoint(touch.location); }});
  // Starts in the closed state, so the first opening stretches it from its right edge like later
  // ones.
  backing->setScaleX(0.01f);
  backing->setVisible(false);
  socialViewBg_ = form_.add("socialViewBg", std::move(backing), anchored(1, 0.5f).z(1));

  for (const SocialEntry& entry : socialEntries) {
    // All start hidden beneath the social button, above the backing, and slide out from there.
    const auto button = form_.add("socialBtn", ui::newCustomButton({entry.picture}), At().z(2));
    button->setVisibleEnable(false);
    button->onClick([this, &entry] {
      Dispatcher::dispatchEvent(*entry.opens);
      setSocialOpen(false);
    });
    menuSocialBtn_.push_back(button);
  }
  checkSocialNotice();
}

void MainUICornerButtons::setSocialOpen(bool open) {
  openSocialState_ = open;
  // The old Escape node goes in either case, so opening twice does not leave two.
  ui::removeSelf(escape_);
  if (open) {
    escape_ = addChild(ui::newNode());
    ui::closeOnEscape(*escape_, [this] { setSocialOpen(false); });
  }
  const auto run = [open](Node& node, engine::ActionRef change) {
    // Without this, the hide at the end of an unfinished closing could strike a menu that has just
    // been opened again.
    node.stopAllActions();
    node.runAction(open ? action::sequence(action::show(), std::move(change))
                        : action::sequence(std::move(change), action::hide()));
  };
  run(*socialViewBg_, action::scaleTo(menuSeconds, open ? 1 : 0.01f, 1));
  // With six buttons the first goes 6 * 71 = 426 to the left, the next 355, and the last 71. On
  // closing, all return to the social button.
  float away = menuPitch * static_cast<float>(menuSocialBtn_.size());
  for (const auto& button : menuSocialBtn_) {
    run(*button, action::moveTo(menuSeconds, socialBtn_->getPosition() - Vec2{open ? away : 0, 0}));
    // Takes effect at once, so a closing menu no longer accepts presses while it slides.
    button->enable(open);
    away -= menuPitch;
  }
  arrange();
}

void MainUICornerButtons::checkSocialNotice() {
  bool any = false;
  for (std::size_t i = 0; i < menuSocialBtn_.size(); ++i) {
    const bool on = !socialEntries[i].noticeKey.empty() && MainIcons::isNotice(socialEntries[i].noticeKey);
    showRimDot(*menuSocialBtn_[i], on);
    any = any || on;
  }
  // The social button gathers the dots, since those in the menu cannot be seen while it is closed.
  showRimDot(*socialBtn_, any);
}

void MainUICornerButtons::createGonglueBtn() {
  // Waits for the system's level; followLevel calls again when the level changes or a map is
  // entered.
  if (gonglueBtn_ || !GameUtil::hasOpenLevel(gonglueSystem)) return;
  gonglueBtn_ = form_.add("gonglueBtn", ui::newCustomButton({"#mainui/youxigonglue.png"}));
  gonglueBtn_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GONGLUE_VIEW); });
  // Only the state at creation; GONGLUE_MAINUI_NOTICE brings later changes.
  showRimDot(*gonglueBtn_, MainIcons::isNotice("gonglue"));
  arrange();
}

void MainUICornerButtons::createVipKeFuBtn() {
  const SuperVipAgentServiceRow* service = gameconfig::superVip_agent_service[DataGlobal.agent_name];
  if (vipKefuBtn_ || !service) return;
  // Either is enough. Where 1000 gold or level 3 is asked, a player with 200 gold and level 3 gets
  // the button. It is not taken away again here.
  if (DataGlobal.total_charge < service->need_gold && myRole.super_vip_level < service->super_vip_level)
    return;
  vipKefuBtn_ = ui::addChild(*this, ui::newCustomButton({"#mainui/vip_kefu.png"}));
  vipKefuBtn_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_VIP_KEFU_VIEW); });
  arrange();
}

void MainUICornerButtons::arrange() {
  if (gonglueBtn_) gonglueBtn_->setVisibleEnable(!openSocialState_);
  if (!vipKefuBtn_) return;
  vipKefuBtn_->setVisibleEnable(!openSocialState_);
  // The service button stands in the guide button's place until that one exists, then moves to its
  // own.
  vipKefuBtn_->setPosition(form_[gonglueBtn_ ? "vipKefuBtn" : "gonglueBtn"]);
}

void MainUICornerButtons::checkShowSystemOpenTip() {
  // The old tip always goes first, so when there is nothing more to announce the place is left
  // empty.
  ui::removeSelf(systemOpenTipView_);
  Own<Node> tip = MainScreen::guests.systemOpenTip();
  if (!tip) return;
  tip->setAnchorUsed(true);
  systemOpenTipView_ = form_.centred("_systemOpenTipView", std::move(tip));
}
