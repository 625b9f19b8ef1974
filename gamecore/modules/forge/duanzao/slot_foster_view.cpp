/*
 * Shows the level, attributes and cost of the selected slot and raises that slot through requests
 * to the server. select() sets slot_ and redraws what depends on it. A raise passes through
 * upgrade(), which checks the conditions and sends the request; the success event then leads to
 * onSuccess(), which redraws and plans the next upgrade() if a chain is running. isQuickUp_ and
 * isAutoUp_ keep a chain alive, and stopChain() clears both.
 */
#include "gamecore/modules/forge/duanzao/slot_foster_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/developer_build.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

using namespace ForgeWidgets;

// The callback captures the model that kind.store refers to, not the parameter kind, which is gone
// once the constructor returns. No slot is drawn here: showSlots() is pure virtual, and the
// derived page does not exist yet.
SlotFosterView::SlotFosterView(Kind kind, Ref<ui::Button> closeBtn, int hero)
    : DuanZaoPage([&store = kind.store](int which) { return store.isNoticeByIndex(which); }, hero),
      kind_(kind),
      maxLevel_(kind.store.getMaxLevel()),
      closeBtn_(std::move(closeBtn)) {
  slots_ = addChild(ui::newNode({560, 560}));
  total_ = form_.add("total", ui::newLabel("", {.color = ui::color::orange4}), byMiddle);
  form_.add("title", ui::newBiaoTiFrame(fmt::format("部位{}属性", kind.verb), 360), byMiddle);
  power_ = form_.add("power", make<RolePowerPlate>(0));
  attributes_ = addChild(ui::newNode());
  cost_ = form_.add("cost", ui::newHtmlLabel(""), byMiddle);
  addButtons();
  const auto opened = [this] { attributes_->setVisible(true); };
  if (const auto cover = ui::createSystemOpenLayer(*this, kind.store.system(), {.opened = opened})) {
    cover->setLocalZOrder(90000);
    attributes_->setVisible(false);  // they would show through its text
  }

  listen(kind.success, [this] { onSuccess(); });
  // After either event no success will follow for the pending request, so the wait flag has to be
  // cleared here, or a page with oneAtATime would ignore every later tap.
  for (Event<>* noAnswer : {&EventType::SERVER_REFUSED, &EventType::GAME_NET_DISCONNECT})
    listen(*noAnswer, [this] {
      isServerIng_ = false;
      stopChain();
    });
  listen(EventType::ROLE_COMBAT_POWER_CHANGED,
         [this] { power_->setPower(kind_.store.getTotalPower(hero_)); });
  keep(BagModel::getInstance().getKindOfGoodsModelByTypeid(kind.store.material())->changed.listen([this] {
    showCost();
  }));
  // The close button comes from outside the page, so its tip has to be taken off when the page
  // goes. The callback holds its own reference and does not touch the members.
  ui::whenRemoved(*this, [closeBtn = closeBtn_] {
    if (closeBtn) ui::removeGuideTip(*closeBtn);
  });
}

void SlotFosterView::addButtons() {
  upBtn_ = form_.add("upBtn", ui::newRed2Button(kind_.button));
  upBtn_->onClick([this] {
    // A tap for a single step also ends a running one-key chain.
    isQuickUp_ = false;
    upgrade(true);
  });
  quickBtn_ = form_.add("quickBtn", ui::newRed2Button(fmt::format("一键{}", kind_.verb)));
  quickBtn_->onClick([this] { toggleQuickUp(); });
  form_.add("waysBtn", ui::newBlueButton("获取途径"))->onClick([this] {
    showWaysTo(kind_.store.material());
  });
  if (!isDeveloperBuild()) return;
  // autoBtn_ stays null in other builds. isAutoUp_ becomes true only through this button, which is
  // why stopChain() may use autoBtn_ whenever the flag was set.
  autoBtn_ = form_.add("autoBtn", ui::newGrayButtonSmall("自 动"));
  autoBtn_->onClick([this] {
    isAutoUp_ = !isAutoUp_;
    autoBtn_->setString(isAutoUp_ ? "停止" : "自动");
  });
}

// The form counts places from 1 in slotOrder: slot 109 is the fifth entry and gets "slot5". The
// slot must be in slotOrder; another would ask for "slot11".
Vec2 SlotFosterView::placeOf(int slot) const {
  const auto& order = SlotFosterModel::slotOrder;
  return form_[fmt::format("slot{}", std::ranges::find(order, slot) - order.begin() + 1)];
}

// isOpen only greys the picture and the name. The button is returned without a click handler, so
// the caller decides what a tap on a closed slot does.
Ref<ui::Button> SlotFosterView::addSlot(Node& half, int slot, const std::string& picture, bool isOpen) {
  const auto cell = ui::addChild(half, ui::newCustomButton({"#common/goodsBj2.png"}), at(placeOf(slot)).z(2));
  ui::addChildEx(cell, ui::newSpr(picture), {0.5f, 0.5f})->setGreyed(!isOpen);
  ui::addChildEx(cell, ui::newSpr(fmt::format("#duanzao/{}.png", slot)), {0.5f, 0}, {0, -10})
      ->setGreyed(!isOpen);
  if (slot == slot_) ui::addChildEx(cell, ui::newSpr("#common/goodsBjSelected.png"), {0.5f, 0.5f});
  return cell;
}

void SlotFosterView::showHero() {
  stopChain();
  refresh();
}

void SlotFosterView::refresh() {
  // Must be cleared before the next step of a chain, since upgrade() drops a step while this is
  // set.
  isServerIng_ = false;
  select(kind_.store.getDefaultPos(hero_));
  total_->setString(fmt::format("总{}等级：{}", kind_.verb, kind_.store.getTotalLevel(hero_)));
  power_->setPower(kind_.store.getTotalPower(hero_));
  showGuide();
}

void SlotFosterView::select(int slot) {
  // Set before anything is drawn, because level(), the cost and the selection frame all read it.
  slot_ = slot;
  slots_->removeAllChildren();
  showSlots(*slots_);
  showAttributes();
  showCost();
}

void SlotFosterView::showAttributes() {
  attributes_->removeAllChildren();
  const auto add = [this](const Text& text, Color color, std::string_view column, float y) {
    ui::addChild(attributes_, ui::newLabel(text, {.color = color}),
                 at(form_[column].x, y).anchor(0.5f, 0.5f));
  };
  form_.in(attributes_).add("attributesBg", ui::new9Spr("#common/middleBj.png", {500, 210}));
  form_.in(attributes_)
      .add("level",
           ui::newLabel(fmt::format("{}等级：{}", kind_.verb, level()),
                        {.size = 22, .color = ui::color::yellow}),
           byMiddle);
  float y = form_["now"].y;
  add("当前属性", ui::color::orange4, "now", y);
  add("下级属性", ui::color::orange4, "next", y);
  const auto now = kind_.store.getAttByLevel(level()), next = kind_.store.getAttByLevel(level() + 1);
  for (std::size_t i = 0; i < now.size(); ++i) {
    // Each attribute goes 46 below the one before, so the three rows lie 46, 92 and 138 under the
    // headings.
    y -= 46;
    add(fmt::format("{}:", now[i].name), ui::color::grey, "attributeName", y);
    add(now[i].value, ui::color::white, "now", y);
    add(isNowMax() ? Text("已满级") : Text(next[i].value), ui::color::green, "next", y);
  }
}

// Runs on selection and whenever the amount of the material changes, so the red marks on both
// buttons follow the bag. At the highest level there is no next row to pay for, and the cost is
// hidden.
void SlotFosterView::showCost() {
  const SlotReinforceRow* next = isNowMax() ? nullptr : kind_.store.rowOf(level() + 1);
  cost_->setVisible(next != nullptr);
  if (next)
    cost_->setString(
        "消耗:"_markup + HtmlUtil::image(GoodsModel::getImgPathByTypeid(next->cost_item_id), 0.5) +
        ownedOf(BagModel::getInstance().getAllGoodsBy410(next->cost_item_id), next->cost_item_num));
  GameUtil::setRedEffOnBtn(*upBtn_, isCaiLiaoEnough());
  GameUtil::setRedEffOnBtn(*quickBtn_, isCaiLiaoEnough());
}

void SlotFosterView::showGuide() {
  ui::removeGuideTip(*upBtn_);
  ui::removeGuideTip(*closeBtn_);
  if (hero_ != 1) return;
  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  const bool asked = guide.*kind_.guided;
  // Stays set once the guide has asked, so the tip can move to the close button even after the
  // guide's own flag is gone. With a needed total of 10, the raise button is marked at 9 while
  // material lasts, and the close button from 10 on.
  isGuided_ = isGuided_ || asked;
  if (asked && kind_.store.getTotalLevel() < guide.guideNeedValue.value_or(0) && isCaiLiaoEnough())
    ui::newGuideTip(*upBtn_, {.touchType = GuideTouch::onTarget, .type = GuideSide::above});
  else if (isGuided_)
    ui::newGuideTip(*closeBtn_, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
}

// False also at the highest level, without a next row in the ladder, and while the system is
// closed. The null test has to come before the cost is read.
bool SlotFosterView::isCaiLiaoEnough() const {
  const SlotReinforceRow* next = kind_.store.rowOf(level() + 1);
  return next && !isNowMax() && GameUtil::checkSystemOpen(kind_.store.system()) &&
         BagModel::getInstance().getAllGoodsBy410(next->cost_item_id) >= next->cost_item_num;
}

void SlotFosterView::upgrade(bool byHand) {
  if (!isCaiLiaoEnough()) {
    stopChain();
    if (byHand && !isNowMax()) showWaysTo(kind_.store.material());
    return ui::showTip(isNowMax() ? "已满级!" : "材料不足!", {.color = ui::color::red});
  }
  if (isServerIng_) return;
  kind_.request(slot_, hero_);
  isServerIng_ = kind_.oneAtATime;  // only now, since a tap in vain ends with the request
}

void SlotFosterView::toggleQuickUp() {
  if (std::exchange(isQuickUp_, false)) return;
  if (myRole.tequan_vip <= 0) {
    ui::showTip3(fmt::format("开通至尊月卡即可一键{}", kind_.verb));
    ui::createVipFuncAlertView(ui::VipFunction::upgrade, kind_.privilege);
    return;
  }
  // Set before the call, because upgrade() clears it again through stopChain() if the step is
  // impossible. Set afterwards, it would leave a chain armed with nothing running.
  isQuickUp_ = true;
  upgrade(true);
}

void SlotFosterView::onSuccess() {
  // Has to precede refresh(), which moves slot_ to the default slot; the effect would otherwise
  // play on the wrong one. For the same reason a chain does not stay on one slot but picks its
  // target anew after each success.
  playSuccess();
  playOnce("chenggong", *this, form_["effect"]);
  refresh();
  // Two successes within 0.2 seconds thus leave one planned step, not two.
  if (nextStep_) stopTimer(*nextStep_);
  nextStep_ = after(0.2f, [this] {
    if (isCovered()) return stopChain();
    if (isQuickUp_ || isAutoUp_) upgrade(false);
  });
}

// A step already planned may still fire, but with both flags down it does nothing.
void SlotFosterView::stopChain() {
  isQuickUp_ = false;
  if (std::exchange(isAutoUp_, false)) autoBtn_->setString("自动");
}
