/*
 * Shows a character's heirloom slots beside the chosen piece, its values now and after the next
 * step, and the cost of that step. Changing the character, choosing another slot and the model's
 * checked signal lead to updateView, which empties content_ and builds it anew from who_ and
 * selected_. The backgrounds, tabs and lasting buttons are added outside content_ and so survive
 * this. Taking a step only sends a request; the new state is drawn when checked is emitted.
 */
#include "gamecore/modules/collections/chuanshi/chuanshi_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/link_view.h"
#include "gamecore/config/attributes.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/collections/chuanshi/heirloom_slot.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/proto/equip_heirloom_activate.h"
#include "gamecore/stores/bag_model.h"

using namespace Collections;

namespace {

// Reads the item table by type, not a worn piece, so it also serves a piece that the character
// does not have yet. The lines have a fixed number and order, which lets addAttributes pair two
// results by index.
std::vector<AttributeLine> heirloomAttributes(int typeId, int category) {
  const ItemVoRow& piece = *GoodsModel(typeId).itemConfig;
  const auto [lowest, highest] = gameconfig::attackOf(piece, category);
  return {{"最小攻击：", std::to_string(lowest)},
          {"最大攻击：", std::to_string(highest)},
          {"暴击率：", shareText(piece.crit)},
          {"暴击值：", std::to_string(piece.crit_damage)}};
}

}  // namespace

ChuanshiView::ChuanshiView() : BasePanel({.titleImg = "#chuanshi/14_2.png"}) {
  constexpr int rules = 208;
  ChuanshiModel& model = ChuanshiModel::getInstance();
  form_.add("leftBg", ui::new9Spr("#chuanshi/1.png", {676, 560}));
  form_.add("rightBg", ui::new9Spr("#common/panel0_2.png", {438, 560}));
  content_ = addChild(ui::newNode());
  form_.add("helpBtn", ui::newWenHaoButton(rules));
  form_.add("taoBtn", ui::newCustomButton({"#chuanshi/4.png"}))->onClick([this] {
    // Removing the earlier popup first keeps repeated presses from stacking popups, and the new
    // one shows the character chosen now.
    ui::removeSelf(suits_);
    suits_ = Heirlooms::showSuits(*this, who_);
  });
  // The tabs count characters from 1, the flags from 0. The flags ignore whether the system is
  // open, so hasNotice is asked as well.
  heroes_ = addThreeRoleTabBar(
      *this, {.show = [this](int hero) { changeRole(hero); },
              .redPoint = [&model](int hero) { return model.hasNotice() && model.allNotice()[hero - 1]; }});
  RolePanel::addView(*this, RolePanel::chuanshi);
  keep(model.checked.listen([this] {
    heroes_->updateRedPoint();
    // The signal may come before a character has been shown; selected_ is still 0 then and names
    // no slot to draw.
    if (selected_) updateView();
  }));
}

void ChuanshiView::changeRole(int roleIndex) {
  who_ = ShownCharacter(roleIndex);
  // The chosen slot does not carry over to another character; each starts at the first position,
  // 1101.
  selected_ = Heirlooms::loadpositionList.front();
  updateView();
}

void ChuanshiView::select(int position) {
  // The exchange stores the new position and returns the old one, so pressing the chosen slot
  // again redraws nothing.
  if (std::exchange(selected_, position) != position) updateView();
}

void ChuanshiView::updateView() {
  content_->removeAllChildren();
  // Slots take their points by their place in the list, not by their number: 1101 goes to slot1,
  // 1106 to slot2, 1102 to slot3.
  for (int place = 0; const int position : Heirlooms::loadpositionList)
    addSlot(position, form_[fmt::format("slot{}", ++place)]);
  Heirlooms::showPiece(*content_, selected_, form_["effect"]);
  form_.in(content_).add("power", make<RolePowerPlate>(Heirlooms::getTotalPower(who_)));
  addAttributes();
  addCostAndButton();
}

void ChuanshiView::addSlot(int position, Vec2 point) {
  const auto slot = ui::addChild(
      content_,
      newRoleEquipItem(who_, position, Heirlooms::slotOptions([this, position] { select(position); })),
      at(point));
  Heirlooms::describeSlot(*slot, who_);
  // The frame at z 4 lies above the picture and shade that describeSlot puts into an empty slot at
  // z 2 and 3; the red point at z 5 lies above the frame.
  if (position == selected_)
    ui::addChildEx(slot, ui::newSpr("#common/goodsBjSelected.png"), {0.5f, 0.5f}, {}, At().z(4))
        ->setScale(1.15f);
  if (ChuanshiModel::canLevelup(who_, position))
    ui::addChildEx(slot, ui::newRedPoint(), {1, 1}, {-4, -4}, At().z(5));
}

void ChuanshiView::addPiece(int typeId, std::string_view key) {
  const auto cell = form_.in(content_).add(key, newGoodsItem(typeId, 0, {.clickEnable = true}));
  ui::addChildEx(cell, newItemLabel(typeId, cell->getModel()->itemConfig->name), {0.5f, 0}, {0, -22},
                 centred);
}

void ChuanshiView::addAttributes() {
  const int piece = Heirlooms::getShownTypeid(who_, selected_);
  const std::optional<ChuanshiModel::Step> step = ChuanshiModel::getNextStep(who_, selected_);
  // For an empty slot the shown piece is already the one that activation gives, so step and piece
  // have the same type and there is nothing to compare. That case and the highest level both get a
  // single column.
  const bool rises = step && step->pieceTypeId != piece;
  addPiece(piece, rises ? "nowPiece" : "onlyPiece");
  if (rises) {
    form_.in(content_).add("arrow", ui::newSpr("#common/arrow_right.png"));
    addPiece(step->pieceTypeId, "nextPiece");
  }
  form_.in(content_).add("attrTitle", ui::newBiaoTiFrame("当前属性", 400));
  const std::vector<AttributeLine> now = heirloomAttributes(piece, who_.category());
  // Without a rise there may be no step to read, so the shown piece stands in for the next one.
  const std::vector<AttributeLine> next =
      heirloomAttributes(rises ? step->pieceTypeId : piece, who_.category());
  for (std::size_t i = 0; i < now.size(); ++i) {
    const auto place = [&](std::string_view key) {
      // Each line lies 38 below the one before it, so the third, with i = 2, is 76 below the
      // form's point.
      return at(form_[key] - Vec2{0, 38 * static_cast<float>(i)}).anchor(0, 0.5f);
    };
    if (rises) {
      ui::addChild(content_, newAttributeLabel(now[i].str, now[i].num), place("nowValue"));
      ui::addChild(content_, newAttributeLabel("", next[i].num, ui::color::green), place("nextValue"));
    } else {
      ui::addChild(content_, newAttributeLabel(now[i].str, "+ " + now[i].num, ui::color::green),
                   place("onlyValue"));
    }
  }
}

void ChuanshiView::addCostAndButton() {
  const std::optional<ChuanshiModel::Step> step = ChuanshiModel::getNextStep(who_, selected_);
  const char* caption = !step                                                ? "最大等级"
                        : ChuanshiModel::getEquipLevel(who_, selected_) == 0 ? "激 活"
                                                                             : "升 级";
  const auto button = form_.in(content_).add("stepBtn", ui::newRed2Button(caption));
  button->onClick([this] { takeStep(); });
  // At the highest level the button stays, because takeStep answers it with a tip, but there is no
  // cost to show.
  if (!step) return;
  if (ChuanshiModel::canLevelup(who_, selected_)) GameUtil::addRedEffToBtn(*button);
  const auto held = static_cast<std::int64_t>(BagModel::getInstance().getBagGoodsNumByTypeid(step->material));
  const auto cost = form_.in(content_).add("cost", ui::newCustomButton({}, {}, {.box = {200, 44}}));
  ui::addChildEx(cost, newCostLine(step->material, held, step->count), {0.5f, 0.5f}, {}, centred);
  // The handler takes its own copy of the material, because step ends with this function.
  cost->onClick([this, material = step->material] { ui::showGoodsTip(*this, material); });
}

void ChuanshiView::takeStep() {
  // The step is worked out again at the press, since the piece or the bag may have changed after
  // the button was drawn.
  const std::optional<ChuanshiModel::Step> step = ChuanshiModel::getNextStep(who_, selected_);
  if (!step) return ui::showTip("已达最大等级");
  // The message counts characters from 0, so character 1 is sent as 0. With too little material
  // nothing is sent; the player is shown ways to get it, and the callback given there closes this
  // window.
  if (ChuanshiModel::canLevelup(who_, selected_))
    ProtoManager::send(m_equip_heirloom_activate_tos{static_cast<std::int16_t>(selected_),
                                                     static_cast<std::uint8_t>(who_.roleIndex() - 1)});
  else
    ui::showNewGetWayView2(*this,
                           {.itemId = step->material, .callBack = [this] { onCloseClickedHandler(); }});
}
