/*
 * Runs one slot of the skill ring, which holds a skill, an item or nothing. The setting for the
 * slot decides the content, and updateBtn turns it into a picture, a cooldown and a touch mode. A
 * touch is reported to the ring as a drag from beginning to end, and a touch that ends near its
 * start also counts as a press, which casts, uses the item or opens the skill view.
 */
#include "gamecore/modules/hud/mainUI/skills/hotkey_button.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/ui.h"

MainUISkillBtn::MainUISkillBtn(int index) : Node({80, 80}), index_(index) {
  setAnchorPoint({0.5f, 0.5f});
  ui::addChildEx(*this, ui::newSpr("#common/skillbj2.png"), {0.5f, 0.5f});
  const auto shade = ui::addChildEx(
      *this, ui::newProgress("#common/skillcd.png", {.kind = engine::ProgressSprite::Kind::counterClockwise}),
      {0.5f, 0.5f}, {}, At().z(2));
  // The shade shrinks as time passes: a quarter over leaves 75 percent covered.
  cooldown_ = addChild(make<SkillCooldown>([shade](float over) { shade->setPercentage(100 * (1 - over)); },
                                           [shade](bool cooling) { shade->setVisible(cooling); }));
  updateBtn();

  using EventType::MAINUI_SKILL_BTN_MOVE;
  const auto drop = [](const Touch&) {
    Dispatcher::dispatchEvent(MAINUI_SKILL_BTN_MOVE, {RingDrag::dropped});
  };
  onTouch({.began =
               [this](const Touch& touch) {
                 // Reaches from -5 to 85 across and from 5 to 95 upwards, a little more than the
                 // 80 x 80 node.
                 if (!Rect{-5, 5, 90, 90}.contains(convertToNodeSpace(touch.location))) return false;
                 lastPoint_ = touch.location;
                 Dispatcher::dispatchEvent(MAINUI_SKILL_BTN_MOVE, {RingDrag::down});
                 return true;
               },
           .moved =
               [this](const Touch& touch) {
                 // Small moves leave lastPoint_ alone, so they add up until they count as a step.
                 // The exchange yields the old point: from y 100 to 130 the step is 30, and a move
                 // down is negative.
                 if (!isSwipe(lastPoint_, touch.location)) return;
                 const float up = touch.location.y - std::exchange(lastPoint_, touch.location).y;
                 Dispatcher::dispatchEvent(MAINUI_SKILL_BTN_MOVE, {RingDrag::step, up});
               },
           .ended =
               [this, drop](const Touch& touch) {
                 drop(touch);  // also after a drag that came back to where it began
                 if (!isSwipe(touch.start, touch.location)) press();
               },
           .cancelled = drop});
  // The stock of an item can change while its slot stays the same, so only the grey state is
  // renewed.
  keep(Dispatcher::addEventListener(EventType::SKILL_ITEM_CHANGE, [this](int typeId) {
    if (typeId == id_) showAvailability();
  }));
  keep(Dispatcher::addEventListener(EventType::BAG_INIT_SUCC, [this] { showAvailability(); }));
}

void MainUISkillBtn::updateBtn() {
  int id = SettingModel::getInstance().getSetting(SettingModel::getSlotSettingKey(index_));
  const bool isSkill = SkillModel::isSkill(id);
  // A skill that is set but not learned is treated as an empty slot and shows the plus sign.
  if (isSkill && !SkillModel::getInstance().getSkillInfo(id)) id = 0;
  // On the first call icon_ is still null, so a picture is made even if the id equals the old one.
  if (std::exchange(id_, id) == id && icon_) return;
  ui::removeSelf(icon_);
  const std::string picture = id == 0 ? "#common/jiahaojn.png" : SkillModel::getIconById(id);
  Own<Sprite> icon = id != 0 && isSkill ? newRoundIcon(picture, 66) : ui::newSpr(picture);
  icon_ = ui::addChildEx(*this, std::move(icon), {0.5f, 0.5f}, {}, At().z(1));
  cooldown_->follow(isSkill ? id : 0);
  constexpr int potionKind = 201;
  const ItemVoRow* item = gameconfig::itemVO[id];
  setQuickTouches(isSkill || (item && item->kind == potionKind));  // a stone travels, and once is enough
  showAvailability();
}

void MainUISkillBtn::showAvailability() {
  // Only an item that the bag lacks is grey; skills and empty slots never are. icon_ must exist by
  // now.
  icon_->setGreyed(id_ != 0 && !SkillModel::isSkill(id_) &&
                   !BagModel::getInstance().hasBagGoodsNumByTypeid(id_));
}

void MainUISkillBtn::cast() {
  if (SkillModule2::isSendSkillByMapId(GameGlobal.map.mapId) && !cooldown_->isCooling()) castByHand(id_);
}

// The empty slot is ruled out first, then skills, so the bag is asked only about items. front()
// needs a list that isn't empty, hence the test before it.
void MainUISkillBtn::press() {
  BagModel& bag = BagModel::getInstance();
  if (id_ == 0)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SKILL_VIEW, {.type = 2});
  else if (SkillModel::isSkill(id_))
    cast();
  else if (bag.hasBagGoodsNumByTypeid(id_))
    Dispatcher::dispatchEvent(EventType::REQUEST_USE_GOODS, GoodsPtr(bag.getBagGoodsByTypeid(id_).front()));
  else
    ui::showTip(fmt::format("背包中无{}", GameUtil::getItemName(id_)));
}
