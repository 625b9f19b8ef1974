/*
 * Shows one furnace slot at a time and sends the requests that raise it. The chosen tab sets the
 * current slot; from there the middle part is rebuilt out of the model's record and the right side
 * gets a fresh page. A request changes nothing here by itself: the window redraws when the model
 * signals a change, and plays its effect on the separate signal for an upgrade. That second signal
 * comes before the new record is stored, so its handler must not count on new values.
 */
#include "gamecore/modules/collections/college/college_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/side_menu.h"
#include "gamecore/common/star_row.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/developer_build.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/college/college.h"
#include "gamecore/proto/school.h"

using namespace Collections;

namespace {

// Puts a line break after the first character of each name. A Chinese character takes three bytes
// in UTF-8, so a name that began with a Latin letter would be cut at the wrong place.
std::vector<Text> furnaceTabLabels() {
  constexpr std::size_t letter = 3;  // bytes
  std::vector<Text> labels;
  for (const CollegeSlot& slot : collegeSlots)
    labels.emplace_back(std::string(collegeSlotName(slot.type)).insert(letter, "\n"));
  return labels;
}

}  // namespace

CollegeView::CollegeView(const OpenClose& how) : BasePanel({.title = "神炉"}), isGuide_(how.isGuide) {
  CollegeModel& model = CollegeModel::getInstance();
  // A valid index from 1 to 7 wins over the type. With index 0 or 8 the type decides, and a type
  // that is no slot leads to the first tab.
  const int tab =
      how.index >= 1 && how.index <= std::ssize(collegeSlots) ? how.index : CollegeModel::getOrder(how.type);
  form_.add("leftBg", ui::new9Spr("#college/bg.png", {676, 560}));
  form_.add("item", ui::newSpr("#college/light.png"));
  form_.add("arrow", ui::newSpr("#college/arrow.png"));
  content_ = addChild(ui::newNode());
  form_.add("helpBtn", ui::newWenHaoButton())->onClick([this] { ui::showRuleDesc(slot_->help); });
  gainBtn_ = form_.add("gainBtn", ui::newBlueButton("获得碎片"));
  gainBtn_->onClick([this] { showGain(!gainShown_); });
  upgradeBtn_ = form_.add("upgradeBtn", ui::newRed2Button("激 活"));
  upgradeBtn_->onClick([this] { requestUpgrade(); });
  if (isDeveloperBuild()) addAutoButton();
  tabs_ = ui::addSideMenu(*this, furnaceTabLabels(), tab,
                          [&model](int i) { return model.getOneRedPoint(collegeSlots[i - 1].type); });
  tabs_->onButtonSelectChanged([this](int chosen) { tabChange(chosen); });

  // Has to follow the creation of the content node and both buttons, which it fills and relabels.
  tabChange(tab);
  if (isGuide_) ui::newGuideTip(*upgradeBtn_, {.type = GuideSide::left});
  keep(model.changed.listen([this] { update(); }));
  keep(model.upgraded.listen([this] { upgraded(); }));
  // Only a covered slot is built anew; an open one keeps its page and scroll position at midnight.
  listen(EventType::SYSTEM_ZERO_TIME, [this] {  // a slot's day may have come
    tabs_->updateRedPoints();
    if (block_) tabChange(tabs_->getSelectedIndex());
  });
}

void CollegeView::addAutoButton() {
  // Switching it on sends nothing. The chain starts with the next successful upgrade, which
  // upgraded() follows with another request.
  form_.add("autoBtn", ui::newGrayButtonSmall("自动升级"))->onClick([this](ui::Button& button) {
    autoUpgrade_ = !autoUpgrade_;
    button.setString(autoUpgrade_ ? "停止自动" : "自动升级");
  });
}

void CollegeView::tabChange(int tab) {
  // Set first, since record() and all the steps below read the current slot.
  slot_ = &collegeSlots[tab - 1];
  // The old cover goes before the day is tested, because a set block_ means below that this slot
  // is still closed.
  ui::removeSelf(block_);
  // A slot with opening day 5 is covered while the server's day is 4, and free from 5 on.
  if (const int day = CollegeModel::getOpenDay(slot_->type); GameUtil::getFewDaysAfterOpenServer() < day)
    block_ = ui::newBlockLayer(*this, fmt::format("开服第{}天开启", day));
  content_->setVisible(!block_);
  showSlot();
  showGain(false);
}

void CollegeView::update() {
  tabs_->updateRedPoints();
  showSlot();
  const p_school_info slot = record();
  // The ways to fragments give way to the levels once there is no next step. The level list is
  // rebuilt only when the level differs from the one it was built for, so a mere new star does not
  // reset its scrolling.
  if (gainShown_ ? !CollegeModel::getNextRow(slot) : previewedLevel_ != slot.level) showGain(false);
}

void CollegeView::showSlot() {
  const p_school_info slot = record();
  const SchoolRow *now = CollegeModel::getCurrentRow(slot), *next = CollegeModel::getNextRow(slot);
  const bool activated = slot.status != 0;
  gainBtn_->setVisible(next != nullptr);  // fragments serve nothing at the top
  content_->removeAllChildren();
  // Without a row for the record there is nothing to describe, and the middle stays empty.
  if (!now) return;
  form_.in(content_).add("item", newGoodsItem(now->id, 0, {.clickEnable = true}));
  form_.in(content_).add(
      "name",
      activated ? newItemLabel(now->id, now->name) : ui::newLabel("未激活", {.color = ui::color::red}),
      centred);
  form_.in(content_).add("stars", make<UIStar>(UIStar::Options{.currStar = slot.star}));

  const Size box = {280, 196};
  AttributeBox current = {"当前属性", box, CollegeModel::getAtrConfig(*now)};
  // Before the activation the current row is already the first step, so its attribute names are
  // right but its values are not yet earned.
  if (!activated)
    for (AttributeLine& line : current.lines) line.num = "0";
  // The line for the highest level is the default and is replaced when a next step exists.
  AttributeBox coming = {"下阶属性", box, {{"", "已满级"}}, ui::color::green};
  if (next) coming.lines = CollegeModel::getAtrConfig(*next);
  coming.rising = next != nullptr;
  form_.in(content_).add("now", newAttributeBox(current));
  form_.in(content_).add("next", newAttributeBox(coming));

  // The price is that of the next step; at the top, where there is none, the last step's price
  // stays on show.
  form_.in(content_).add("cost", newCostLine(slot_->fragment, slot.exp, (next ? next : now)->need_exp),
                         centred);
  upgradeBtn_->setString(activated ? "升级" : "激活");
  GameUtil::setRedEffOnBtn(*upgradeBtn_, CollegeModel::canPay(slot));
}

void CollegeView::showGain(bool on) {
  gainShown_ = on;
  // Remembered in both modes, so that update() can compare it with a later record.
  previewedLevel_ = record().level;
  gainBtn_->setString(on ? "退回列表" : "获得碎片");
  ui::removeSelf(side_);
  side_ = form_.add("side",
                    on ? newCollegeGainView(slot_->type) : newCollegePreview(slot_->type, previewedLevel_));
  updateGainBtnEffect();
}

void CollegeView::updateGainBtnEffect() {
  const bool advertised = slot_->type == CollegeSlot::Gem || slot_->type == CollegeSlot::SoulBead;
  // Only two slots are advertised, and not while the ways are already open. The else branch
  // matters as well: it takes the light away after a change of tab or page.
  if (!gainShown_ && advertised && isWorthBuyingFragments(slot_->type))
    GameUtil::addLightEffToBtn(*gainBtn_);
  else
    GameUtil::removeLightEffFromBtn(*gainBtn_);
}

void CollegeView::requestUpgrade() const {
  ProtoManager::send(m_school_upgrade_tos{.item_type = slot_->type, .op_type = 1});
}

void CollegeView::upgraded() {
  // Removes an effect that is still playing, so quick upgrades do not pile up.
  ui::removeSelf(effect_);
  effect_ = AnimationManager::showEffect("jinjie", "jinjie", *this, form_["item"], {.loop = false, .z = 10});
  updateGainBtnEffect();
  if (isGuide_) ui::newGuideTip(*getCloseBtn(), {.type = GuideSide::left});
  if (!autoUpgrade_) return;
  // Waits a tenth of a second and then tests again, as the player may have stopped the automatic
  // upgrade or changed the tab. The chain ends by itself when a request brings no upgrade.
  after(0.1f, [this, raised = slot_] {
    if (autoUpgrade_ && slot_ == raised) requestUpgrade();
  });
}

/// A slot of which the server has said nothing is shown as empty.
p_school_info CollegeView::record() const {
  // Returns a copy, or a record with nothing but its type set, so callers need no test for null.
  const p_school_info* known = CollegeModel::getInstance().getCollegeInfoListByType(slot_->type);
  return known ? *known : p_school_info{.type = slot_->type};
}
