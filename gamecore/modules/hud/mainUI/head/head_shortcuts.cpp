/*
 * Keeps a fixed discount button, one recharge offer and one server event under the head. currentOf
 * picks the offer and the event from ordered tables, showShortcut turns each pick into a button,
 * and flushbtn places both again whenever the list of icons changes. The guide picture hangs on
 * the offer button, so flushbtn has to run before flushFirstRechargeGuide, as it does in the
 * constructor.
 */
#include "gamecore/modules/hud/mainUI/head/head_shortcuts.h"

#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/hud/mainUI/round_buttons.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/stores/my_role.h"

namespace {

struct Shortcut {
  int switchId;
  const char* picture;
  WindowEvent* opens;
  std::string_view key = {};  // of its rules in MainIcons
  int type = 0;               // for the window: the class of festival
};

// Of each list the first that is switched on is shown.
const Shortcut payOffers[] = {
    {ActIconConstant::FIRST_RECHARGE, "#mainui/mainui_sc.png", &EventType::OPEN_CLOSE_FIRST_RECHARGE_VIEW},
    {ActIconConstant::SECOND_RECHARGE, "#mainui/secondrecharge.png.png",
     &EventType::OPEN_CLOSE_SECOND_RECHARGE_VIEW},
    {ActIconConstant::DAILY_FIRST_RECHARGE, "#mainui/dailyfirstrechage.png",
     &EventType::OPEN_CLOSE_DAILY_FIRST_RECHARGE_VIEW},
    {ActIconConstant::DAILY_RECHARGE, "#mainui/mainui_meirichongzhi.png",
     &EventType::OPEN_CLOSE_DAILY_RECHARGE_VIEW},
};
// The last two open the same window, and the type sent with the event tells them apart, 2 or 1.
// The key serves twice: for the red point, and to let MainIcons supply another picture than the
// one given here.
const Shortcut serverEvents[] = {
    {ActIconConstant::SERVER_OPEN_ACTIVITY, "#mainui/mainui_kaifuqingdian.png",
     &EventType::OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, "kaifuhuodong"},
    {ActIconConstant::HE_FU, "#mainui/hefuhuodong.png", &EventType::OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW,
     "hefuhuodong", 2},
    {ActIconConstant::QING_DIAN, "#mainui/qingdianhuodong.png", &EventType::OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW,
     "qingdianhuodong", 1},
};

// Table order is the priority: with the first and the daily recharge both on, the first is shown.
// The pointer leads into a constant table, so a click handler may keep it as long as the button
// lives. Null means that nothing in the list is on.
const Shortcut* currentOf(std::span<const Shortcut> list) {
  for (const Shortcut& shortcut : list)
    if (MainUIModel::getInstance().isIconOn(shortcut.switchId)) return &shortcut;
  return nullptr;
}

Own<ui::Button> newShortcutButton(std::string picture) {
  return ui::newCustomButton({std::move(picture)}, {}, {.box = {62, 62}});
}

/// Makes, changes or removes the button.
void showShortcut(Node& parent, Ref<ui::Button>& button, const Shortcut* shortcut) {
  if (!shortcut) return ui::removeSelf(button);
  std::string picture = MainIcons::getIconPath(shortcut->key);
  if (picture.empty()) picture = shortcut->picture;
  if (button)
    button->changeBtnImg({picture});
  else
    button = ui::addChild(parent, newShortcutButton(picture));
  // Set again on every call, because a button that is kept may now stand for another shortcut.
  button->onClick([shortcut] { Dispatcher::dispatchEvent(*shortcut->opens, {.type = shortcut->type}); });
}

}  // namespace

HeadShortcuts::HeadShortcuts() {
  constexpr int discountTab = 5;
  const auto discount = form_.add("meirimubiaoBtn", newShortcutButton("#mainui/muinui_vipzhekou.png"));
  discount->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 1}); });
  flushbtn();
  // flushbtn does not touch this dot, so an offer whose button is first made later starts without
  // it.
  if (payOffer_) showRimDot(*payOffer_, true);  // an offer that waited at the login
  flushFirstRechargeGuide();

  using namespace EventType;
  keep(MainUIModel::getInstance().icon_list.listen([this] { flushbtn(); }));
  listen(UPDATE_OPEN_SERVER_RED_POINT, [this] { updateOpenServerRedPoint(); });
  // The whole flush rather than only the dot, since MainIcons may now name another picture for the
  // key. Keys of events that are not on show are ignored.
  listen(REFRESH_MAINICON_RED_NOTICES, [this](std::string_view key) {
    if (const Shortcut* event = currentOf(serverEvents); event && event->key == key) flushbtn();
  });
  listen(VIP_NOTIFY_RED_TIP, [discount](VipRedTip tip) {
    if (tip.index == discountTab) showRimDot(*discount, tip.hasTip > 0);
  });
  listen(FLUSH_FIRST_RECHARGE_GUIDE, [this] { flushFirstRechargeGuide(); });
  listen(CHANGE_GUA_JI_ROUND, [this] { flushFirstRechargeGuide(); });
  listen(REMOVE_FIRST_CHARGE_GUIDE, [this] { ui::removeSelf(guide_); });
}

// The offer has the first place and the event the second; without an offer the event moves up.
// Both positions are set on every call, because an offer can come or go while the event's button
// stays.
void HeadShortcuts::flushbtn() {
  showShortcut(*this, payOffer_, currentOf(payOffers));
  showShortcut(*this, event_, currentOf(serverEvents));
  if (payOffer_) payOffer_->setPosition(form_["firstPayBtn"]);
  if (event_) event_->setPosition(form_[payOffer_ ? "huoDongBtn" : "firstPayBtn"]);
  updateOpenServerRedPoint();
}

void HeadShortcuts::updateOpenServerRedPoint() {
  if (const Shortcut* event = currentOf(serverEvents); event && event_)
    showRimDot(*event_, MainIcons::isNotice(event->key));
}

/// In a character's first three days: once from a certain idle stage on, then at every so many stages.
bool HeadShortcuts::wantsFirstRechargeGuide() const {
  constexpr std::int64_t threeDays = 259200;
  // Two numbers are needed, the starting stage and the interval; an interval of 0 would make the
  // remainder below a division by zero, so it turns the guide off. With 10 and 5, a first test at
  // stage 12 passes, while later ones pass at 15 and 20 but not at 13.
  const auto stages = GameUtil::miscNumbers("first_recharge_time");
  if (stages.size() != 2 || stages[1] <= 0) return false;
  const int round = systemOpenPorts.getRound();
  return MainUIModel::getInstance().isIconOn(ActIconConstant::FIRST_RECHARGE) &&
         MainScreen::guests.firstRechargeUnfinished() &&
         myRole.create_time + threeDays >= GameGlobal.serverTime && round >= stages[0] &&
         (firstGuideTest_ || round % stages[1] == 0);
}

// Also takes the guide away: with those numbers, one shown at stage 12 goes at 13. The first test
// is used up only when it passes, so a character still below the starting stage keeps it.
void HeadShortcuts::flushFirstRechargeGuide() {
  if (!wantsFirstRechargeGuide()) return ui::removeSelf(guide_);
  firstGuideTest_ = false;
  if (guide_ || !payOffer_) return;
  // A child of the offer's button, so it moves and disappears with it. Its top edge is anchored 35
  // below the button's centre.
  guide_ = ui::addChildEx(payOffer_,
                          ui::newCustomButton({fmt::format("ui/rechageGuide/guide_{}.png", myRole.category)}),
                          {0.5f, 0.5f}, {0, -35}, anchored(0.5f, 1));
  guide_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW); });
}
