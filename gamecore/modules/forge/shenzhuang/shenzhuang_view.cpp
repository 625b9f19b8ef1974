/*
 * Shows a character's myth equipment and sends the request to compose or upgrade the piece in the
 * selected slot. updateView builds the slots, the figure and two empty layers, `marks_` and
 * `detail_`; refresh then empties and refills these layers from the store whenever an event or a
 * click changes something. The slots and the figure stay in place meanwhile. The button sends its
 * request and changes nothing on screen; the new state shows once the store's events arrive.
 */
#include "gamecore/modules/forge/shenzhuang/shenzhuang_view.h"

#include "gamecore/common/by_class.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/link_view.h"
#include "gamecore/config/attributes.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_figure.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_events.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_model.h"
#include "gamecore/proto/equip_shen_activate.h"
#include "gamecore/stores/role_events.h"

using namespace ForgeWidgets;

ShenzhuangView::ShenzhuangView()
    : HeroEquipWindow("神 装", RolePanel::shenzhuang, 207, ShenzhuangModel::getInstance().allNotice()) {
  using namespace EventType;
  fragmentsBtn_ = form_.add("fragmentsBtn",
                            ui::newCustomButton({"#shenzhuang/1.png"}, "获得碎片", {.size = 18}), At().z(3));
  fragmentsBtn_->onClick([this] { getFragments(); });

  listen(ROLE_EQUIP_CHANGED2, [this] { refresh(); });
  listen(SHENZHUANG_BAG_EQUIP_CHANGE, [this] { refresh(); });
  listen(ROLE_LEVEL_CHANGED, [this] { refresh(); });
  listen(ROLE_GRADE_CHANGED, [this] { refresh(); });
  listen(EXCHANGE_SCORE_CHANGE, [this](ScoreTotal score) {
    if (score.type == ExchangeShopModel::SHENZHUANG) refresh();
  });
  // A new skin alters the figure alone, so the rest isn't redrawn, and skins of characters not on
  // show are ignored.
  listen(ROLE_SKIN_CHANGED, [this](int hero) {
    if (hero == who_.roleIndex()) showFigure();
  });
}

void ShenzhuangView::updateView() {
  addSlots(ShenzhuangSlots::loadpositionList, "#role/{}.png", [this](const GoodsPtr& piece) {
    // std::exchange returns the previous selection, so a click on the slot already selected
    // redraws nothing. An empty slot's record must carry its load position too.
    if (std::exchange(selected_, piece->loadposition) != piece->loadposition) refresh();
  });
  marks_ = content_->addChild(ui::newNode(), 3);
  detail_ = content_->addChild(ui::newNode());
  // Each change of character starts again at the first slot, 2101. refresh needs the selection,
  // the slots and both layers, so it comes last.
  selected_ = ShenzhuangSlots::loadpositionList.front();
  showFigure();
  refresh();
}

// The figure hangs in `content_`, so it has to be created again after a change of character as
// well as after a new skin.
void ShenzhuangView::showFigure() {
  ui::removeSelf(figure_);
  figure_ = form_.in(content_).add("figure", newStagedRoleFigure(who_));
}

void ShenzhuangView::refresh() {
  const ShenzhuangModel& store = ShenzhuangModel::getInstance();
  power_->setPower(store.getTotalPower(who_.roleIndex()));
  fragmentsBtn_->redPoint().show(store.hasShenzhuang());
  marks_->removeAllChildren();
  // The marks lie in a layer of their own above the slots, so they can be redrawn without
  // rebuilding the slots. Both hang in `content_`, which lets a slot's position serve for its
  // marks.
  for (const auto& [position, slot] : slots_) {
    if (position == selected_)
      ui::addChild(marks_, ui::newSpr("#common/goodsBjSelected.png"), at(slot->getPosition()));
    if (store.canLevelup(who_.roleIndex(), position))
      ui::addChild(marks_, ui::newRedPoint(), at(slot->getPosition() + Vec2{32, 32}));
  }
  createAttrNode();
}

void ShenzhuangView::createAttrNode() {
  detail_->removeAllChildren();
  const GoodsPtr worn = who_.getModel(selected_);
  const bool isEmpty = worn->id == 0;
  const auto step = ShenzhuangModel::nextStep(who_.roleIndex(), selected_);
  // An empty slot for which the ladder has no piece shows no details. Past this line an empty slot
  // has a step, which the card below relies on.
  if (isEmpty && !step) return;

  // Two cards appear only when a worn piece has a successor. An empty slot shows the piece to be
  // composed, and a piece at the top of its ladder shows itself.
  const bool compares = !isEmpty && step;
  form_.in(detail_).add(compares ? "leftCard" : "onlyCard",
                        createOneAttr(isEmpty ? *step->result : *worn->itemConfig, "当前属性"));
  if (compares) {
    form_.in(detail_).add("rightCard", createOneAttr(*step->result, "属性预览"));
    for (const char* key : {"arrow1", "arrow2"}) form_.in(detail_).add(key, ui::newSpr("#shenzhuang/4.png"));
  }
  form_.in(detail_).add("divider", ui::newSpr("#common/filter4.png"));
  const auto button = form_.in(detail_).add("button", ui::newRed2Button(isEmpty ? "合 成" : "升 级"));
  if (!step) {
    form_.in(detail_).add("cost", ui::newLabel("已满级", {.color = ui::color::red}), byMiddle);
    // No click handler has been attached yet, so the grey button sends nothing.
    return button->setGrey(true);
  }
  form_.in(detail_).add(
      "cost",
      ui::newHtmlLabel(markup(
          "消耗：{} {}", HtmlUtil::image(GoodsModel::getImgPathByTypeid(ShenzhuangModel::cost_type_id), 0.4),
          ownedOf(ShenzhuangModel::getScore(), step->cost, 18))),
      byMiddle);
  // The server counts characters from 0, so character 3 is sent as 2. Composing names the type to
  // be made, upgrading the type that is worn.
  const m_equip_shen_activate_tos request = {.type = static_cast<std::int16_t>(selected_),
                                             .hero_seq = static_cast<std::uint8_t>(who_.roleIndex() - 1),
                                             .item_id = isEmpty ? step->result->typeid_ : worn->typeid_};
  // The request is copied into the handler, so it stays as it was when the details were drawn;
  // refresh must rebuild the button when the slot or piece changes.
  button->onClick([request] { ProtoManager::send(request); });
}

Own<Node> ShenzhuangView::createOneAttr(const ItemVoRow& piece, const Text& title) const {
  auto card = ui::newSpr("#shenzhuang/3.png");
  const auto addLine = [&](const char* key, const Text& text, int size, Color color) {
    form_.in(*card).add(key, ui::newLabel(text, {.size = size, .color = color}), byMiddle);
  };
  form_.in(*card).add(
      "cardIcon", newGoodsItem(piece.typeid_, 0, {.clickEnable = true, .bgImgPath = "#common/goodsBj2.png"}),
      byMiddle);
  // A piece with a grade need shows that grade, one without it shows its level. A type without a
  // row in equip_shen gets no such line.
  if (const EquipShenRow* row = gameconfig::equip_shen[piece.typeid_])
    addLine("cardNeed",
            row->gradeNeed != 0 ? fmt::format("{}转", row->gradeNeed) : fmt::format("{}级", row->levelNeed),
            20, ui::color::orange);
  addLine("cardTitle", title, 20, ui::color::yellow);
  addLine("cardPower", fmt::format("战斗力: {}", piece.combatPower), 18, ui::color::def);
  const int category = who_.category();
  // The character's class decides which of the three attacks is shown. With 12 and 30 the line
  // ends in "12 - 30"; when `most` is 0 it shows `least` alone.
  const auto [least, most] = gameconfig::attackOf(piece, category);
  addLine("cardAttack",
          fmt::format("{}{}{}", ofClass(category, "物理攻击: ", "魔法攻击: ", "道术攻击: "), least,
                      most > 0 ? fmt::format(" - {}", most) : ""),
          18, ui::color::def);
  return card;
}

void ShenzhuangView::getFragments() {
  // Myth items in the bag can be turned into fragments at once, so they come first. With none
  // left, the player is shown other ways to get fragments.
  if (ShenzhuangModel::getInstance().hasShenzhuang())
    return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENZHUANG_DIVIDE);
  ui::showNewGetWayView2(
      *this, {.itemId = ShenzhuangModel::cost_type_id, .callBack = [this] { onCloseClickedHandler(); }});
}
