/*
 * Shows the player's own portrait, level, health, mana, combat power and VIP level, and holds the
 * buttons and shortcuts beside them. The constructor builds the nodes, largely without values, and
 * showRole() fills them from the stores. After that, events refresh single parts, while entering a
 * map runs showRole() again. The gauges remember what they last showed, so repeated events with
 * equal values cost nothing.
 */
#include "gamecore/modules/hud/mainUI/head/head_layer.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/hud/mainUI/head/buff_button.h"
#include "gamecore/modules/hud/mainUI/head/head_shortcuts.h"
#include "gamecore/modules/hud/mainUI/head/pk_mode_button.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/round_buttons.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

std::string rolePortrait(int category, int sex, int kind) {
  // Values outside categories 1 to 3 or sexes 1 and 2 get the plain head, so no picture is looked
  // up for them. The head of a selected player uses this too.
  const bool known = category >= 1 && category <= 3 && sex >= 1 && sex <= 2;
  return known ? RoleModel::getRoleImg(category, sex, kind) : "#mainui/head_plain.png";
}

MainUIHeadLayer::MainUIHeadLayer() : BaseLayer(ui::Touches::ignored, {272, 170}) {
  const auto add = [this](auto node, std::string_view key, At place = {}) {
    return form_.add(key, std::move(node), place);
  };
  const ui::LabelOptions onBar{.size = 15, .color = ui::color::white, .stroke = true};
  add(ui::newSpr("#common/headProgressBg.png"), "proressBg");
  add(ui::newSpr("#common/headPowerTitle.png"), "headPowerTitle");
  power_ = add(ui::newLabelAtlas("", "number/mainui_power.png", {17, 27}), "name", anchored(0, 0.5f));
  hp_.bar = add(ui::newProgress("#common/hp.png", {.background = "#mainui/hp_track.png"}), "playerhp");
  hp_.text = add(ui::newLabel("", onBar), "hpLabel");
  mp_.bar = add(ui::newProgress("#common/mp.png", {.background = "#mainui/mp_track.png"}), "playermp");
  mp_.text = add(ui::newLabel("", onBar), "mpLabel");

  add(ui::newSpr("#common/headbj.png"), "bgFrame");
  portrait_ = add(
      ui::newCustomButton({rolePortrait(DataGlobal.myCategory, DataGlobal.mySex, 3)}, {}, {.box = {80, 80}}),
      "headFrame");
  portrait_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW); });
  add(ui::newSpr("#common/lvbg.png"), "lvBg");
  level_ = add(ui::newLabel(myRole.level, {.size = 16, .color = ui::color::white, .stroke = true}), "lv");

  vipArea_ = add(ui::newCustomButton({"#mainui/vip_bg.png"}), "rechageNode");
  vipArea_->setClickRect({-8, -12, 98, 45});
  vipArea_->redPoint().setOffset({-3, -4});
  vipArea_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 2}); });
  AnimationManager::showEffect("vip", "vip", *vipArea_, ui::pointIn(*vipArea_, {0.5f, 0.5f}))
      ->setOpacity(110);
  vipIcon_ = add(ui::newSpr("#common/1_00.png"), "vipIcon");
  trialVip_ = add(ui::newSpr("#common/1_0.png"), "trialVip");
  vipLevel_ =
      add(ui::newLabelAtlas("", "number/mainui_vip_num.png", {12, 17}), "vipLevelSpr", anchored(0, 0.5f));

  add(make<PkModeButton>(), "moShiBtn");
  add(make<BuffButton>(), "bufBtn");
  ui::addChild(*this, make<HeadShortcuts>());
  // The labels for power, gauges and VIP level were created empty; this gives them their first
  // values.
  showRole();

  using namespace EventType;
  // A reconnection replaces the whole role without telling what has changed.
  listen(MAP_ENTER, [this] { showRole(); });
  listen(ROLE_MP_HP_CHANGED, [this] { showGauges(0.5f); });
  listen(ROLE_LEVEL_CHANGED, [this](const LevelChange& level) { level_->setString(level.newValue); });
  listen(ROLE_COMBAT_POWER_CHANGED, [this] { showPower(); });
  // The power shown is a total, so it is read again when a hero joins.
  listen(ON_ADD_HERO, [this] { showPower(); });
  listen(ROLE_SUPER_VIP_LEVEL_CHANGE, [this] { showVip(); });
  // Comes from the function bar when the notice for its "role" button is updated.
  listen(HEAD_NOTIFY_RED_TIP, [this](bool on) { showRimDot(*portrait_, on); });
  // Either source is enough: a tip of 0 does not clear the dot while the "vip" notice stands.
  listen(VIP_NOTIFY_RED_TIP,
         [this](VipRedTip tip) { vipArea_->redPoint().show(tip.hasTip >= 1 || MainIcons::isNotice("vip")); });
  // Shows a notice that was already there before this layer began to listen.
  vipArea_->redPoint().show(MainIcons::isNotice("vip"));
}

void MainUIHeadLayer::Gauge::show(int value, int most, float seconds) {
  // One event serves both gauges. If just the health has changed, the mana bar stops here and its
  // movement is not started again.
  if (std::exchange(shown, {value, most}) == std::pair(value, most)) return;
  if (seconds > 0)
    bar->moveTo(healthPercent(value, most), seconds);
  else
    bar->setPercentage(healthPercent(value, most));
  text->setString(fmt::format("{}/{}", value, most));
}

void MainUIHeadLayer::showRole() {
  portrait_->changeBtnImg({rolePortrait(DataGlobal.myCategory, DataGlobal.mySex, 3)});
  level_->setString(myRole.level);
  // No sliding here: the values may belong to a quite different state than the one shown.
  showGauges(0);
  showPower();
  showVip();
}

void MainUIHeadLayer::showGauges(float seconds) {
  hp_.show(myRole.hp, myRole.max_hp, seconds);
  mp_.show(myRole.mp, myRole.max_mp, seconds);
}

void MainUIHeadLayer::showPower() {
  constexpr float room = 114;
  power_->setString(std::to_string(GameUtil::getTotalCombatPower()));
  // Keeps long numbers within 114: a width of 152 is scaled to 0.75, and shorter ones keep their
  // size.
  power_->setScale(room / std::max(room, power_->getContentSize().width));
}

void MainUIHeadLayer::showVip() {
  constexpr int trialLevel = 99;
  // Level 99 marks a trial. It shows the trial sign in place of the number and moves the icon to
  // its own spot in the form.
  const bool trial = myRole.super_vip_level == trialLevel;
  trialVip_->setVisible(trial);
  vipIcon_->setPosition(form_[trial ? "vipIconOnTrial" : "vipIcon"]);
  vipLevel_->setVisible(!trial);
  vipLevel_->setString(std::to_string(myRole.super_vip_level));
}
