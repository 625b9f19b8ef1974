/*
 * Builds the window in which worn pieces are deified, in three columns: the pieces, a preview with
 * its material, and the gains. The constructor makes what stays, while everything that depends on
 * the selection sits under content_ and is rebuilt by updateContentView(). showPieces() reloads
 * the list and the count and then selects a row. A press on the button goes through deify(), which
 * only sends a request; the window changes when the store emits suit_upgrade.
 */
#include "gamecore/modules/forge/suit/suit_view.h"

#include "gamecore/common/by_class.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/suit/suit_events.h"
#include "gamecore/proto/provisional/forge.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

using namespace ForgeWidgets;

namespace {

SuitModel& suitStore() { return SuitModel::getInstance(); }
// The power gain is stored in three columns that count together: 30, 20 and 10 give 60.
int powerGainOf(const ShenzhuangVoRow& row) { return row.zhuangbeipower + row.wuqipower + row.yifupower; }

}  // namespace

SuitView::SuitView() : BasePanel({.titleImg = "#suit/img_title.png"}) {
  addColumns();
  list_ = form_.add(
      "list", ui::newSimpleTableview(
                  {.view = {330, 496},
                   .cell = {330, 96},
                   .fill = [this](Node& cell,
                                  int index) { fill(cell, pieces_[static_cast<std::size_t>(index) - 1]); },
                   .highlight = [](Node& cell, bool on) { cell.getChildByTag(1)->setVisible(on); }}));
  content_ = addChild(ui::newNode());
  count_ = form_.add("count", ui::newLabel("", {.color = ui::color::yellow}), byMiddle);
  deifyBtn_ = form_.add("deifyBtn", ui::newRed2Button("神化"));

  list_->setSelectItemHandler([this](int index) { updateContentView(index); });
  deifyBtn_->onClick([this] { deify(); });
  // After an upgrade nothing is selected: index 0 empties the content and greys the button until
  // the player picks a row again.
  keep(suitStore().suit_upgrade.listen([this] {
    celebrate();
    showPieces(0);
  }));
  showPieces(1);
}

void SuitView::addColumns() {
  form_.corner("tab", ui::newTabBar({.labels = {"神化"}}));
  form_.add("leftBg", ui::new9Spr("#common/panel0_2.png", {350, 560}));
  form_.add("leftTitle", ui::newBiaoTiFrame("当前身上装备", 320), byMiddle);

  form_.add("middleBg", ui::new9Spr("#suit/img_bg_mid.png", {430, 560}));
  form_.add("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(119); });
  const auto suitBtn = form_.add("suitBtn", ui::newCustomButton({"#suit/img_highlight.png"}), At().z(1));
  AnimationManager::showEffect("shenzhuang", "shenzhuang", *this, form_["suitBtn"]);
  suitBtn->onClick([this] { showSuitDesc(*this); });
  // The keys "preview" and "material" are used again in updateContentView(), which puts the items
  // in the places of these backgrounds.
  for (const auto& [key, caption] : {std::pair("preview", "神话预览"), {"material", "消耗材料"}})
    ui::addChildEx(form_.add(key, ui::newSpr("#common/goodsBj2.png")), ui::newLabel(caption, {.size = 18}),
                   {0.5f, 1}, {0, 18}, byMiddle);

  form_.add("rightBg", ui::new9Spr("#common/panel0_2.png", {330, 560}));
  form_.add("previewBtn", ui::newCustomButton({"#suit/btn_preview.png"}))->onClick([this] {
    showSuitPreview(*this);
  });
  form_.add("rightTitle", ui::newBiaoTiFrame("神化属性", 300), byMiddle);
}

void SuitView::fill(Node& cell, const GoodsPtr& piece) {
  const bool isDeified = suitStore().is_suit(*piece);
  ui::addBackground(cell, "#common/itemBG.png", 2);
  form_.in(cell).add("icon", newGoodsItem(piece, {.clickEnable = true}), byMiddle);
  form_.in(cell).add("name", newItemLabel(piece->typeid_), byLeft);
  form_.in(cell).add("state",
                     ui::newLabel(isDeified ? "已神化" : "可神化套装",
                                  {.size = 18, .color = isDeified ? ui::color::yellow : ui::color::green}),
                     byLeft);
  const auto frame =
      ui::addChildEx(cell, ui::new9Spr("#suit/img_select_frame.png", cell.getContentSize()), {0.5f, 0.5f});
  frame->setTag(1);
  frame->setVisible(false);
}

void SuitView::showPieces(int selected) {
  // Copies: the slots may hold other pieces by the time a button is pressed.
  pieces_ = suitStore().getDeifyEnableEquips();
  for (GoodsPtr& piece : pieces_) piece = std::make_shared<GoodsModel>(*piece);
  // With no pieces even the default selection of 1 would index an empty vector in
  // updateContentView().
  if (pieces_.empty()) selected = 0;
  list_->flushView(pieces_.size());
  list_->setDefaultIndex(selected);
  // The number comes from the store and not from pieces_, so it doesn't depend on the length of
  // the list.
  count_->setString(fmt::format("({}/10)", suitStore().getDeifyEquipNum()));
  deifyBtn_->setVisible(!pieces_.empty());
  updateContentView(selected);
}

void SuitView::updateContentView(int index) {
  content_->removeAllChildren();
  // Rows count from 1 and the vector from 0, so row 1 is pieces_[0]. The pointer shares the copy
  // in the list.
  selected_ = index > 0 ? pieces_[static_cast<std::size_t>(index) - 1] : nullptr;
  // deify() tests the same condition again before it sends anything, so keep the two in step.
  deifyBtn_->setGrey(!selected_ || suitStore().is_suit(*selected_));
  if (!selected_) return;
  const ShenzhuangVoRow& row = *SuitModel::getEquipDeifyConfigById(selected_->typeid_);

  // A second copy, because the forced suit look and the raised power below must not reach the
  // piece in the list.
  const auto preview = std::make_shared<GoodsModel>(*selected_);
  preview->forceShowSuit = true;
  // A deified piece keeps its power as it is. For the others the gain is added to their own power
  // or, if that is not positive, to the configured one: 0 of its own, 500 configured and a gain of
  // 60 show 560.
  if (!suitStore().is_suit(*preview))
    preview->power =
        (preview->power > 0 ? preview->power : preview->itemConfig->combatPower) + powerGainOf(row);
  form_.in(content_).add("previewName",
                         ui::newLabel(GameUtil::getNameWithSuit(preview->itemConfig->name, true),
                                      {.size = 22, .color = ui::color::red}),
                         byMiddle);
  form_.in(content_).add("preview", newGoodsItem(preview, {.clickEnable = true}), byMiddle);
  form_.in(content_).add("material", newGoodsItem(row.item1, 0, {.clickEnable = true}), byMiddle);

  const GoodsPtr total = BagModel::getInstance().getKindOfGoodsModelByTypeid(row.item1);
  const auto stock = form_.in(content_).add("stock", ui::newLabel(""), byMiddle);
  const auto showStock = [stock, owned = total.get(), &row] {
    stock->setString(fmt::format("{:.0f} / {}", owned->num, row.num1));
    stock->setColor(GameUtil::enoughColor(owned->num, row.num1));
  };
  // The label keeps the subscription, as it is the label that the handler writes to. The call
  // after it fills in the first text, since the listener runs only on a change.
  stock->keep(total->changed.listen(showStock));
  showStock();
  showGains(row);
}

void SuitView::showGains(const ShenzhuangVoRow& row) {
  // Health has a column for each class; the other gains are the same for all.
  const int life = ofMyClass(row.zhanshiHP, row.fashiHP, row.daoshiHP);
  const std::pair<const char*, int> gains[] = {
      {"攻击:", row.attack}, {"魔法:", row.magic}, {"道术:", row.daoshu},        {"防御:", row.defence},
      {"魔防:", row.mofang}, {"血量:", life},      {"战斗力:", powerGainOf(row)}};
  Vec2 place = form_["gains"];
  // The place moves down only after a line is shown, so skipped gains leave no gaps. With attack
  // 10, magic 0, daoshu 0 and defence 5, the defence line stands 38 below the attack line.
  for (const auto& [label, value] : gains) {
    if (value <= 0) continue;
    ui::addChild(content_, ui::newLabel(fmt::format("{} +{}", label, value), {.color = ui::color::blue}),
                 at(place).anchor(0, 0.5f));
    place.y -= 38;
  }
}

void SuitView::deify() {
  if (!selected_ || suitStore().is_suit(*selected_)) return;
  const ShenzhuangVoRow& row = *SuitModel::getEquipDeifyConfigById(selected_->typeid_);
  // Zero or less means that the bag has enough. With 10 needed and 7 owned, 3 are missing, and at
  // 5 gold each the question names 15 gold.
  const auto missing =
      static_cast<std::int64_t>(row.num1 - BagModel::getInstance().getAllGoodsBy410(row.item1));
  if (missing <= 0) {
    ProtoManager::send(m_suit_upgrade_tos{selected_->id, false});
    return;
  }
  // The handler holds the id of the piece and not selected_, which may have changed by the time
  // the player agrees. The flag true asks for the missing material to be bought; the direct
  // request above sends false.
  ui::confirm(
      *this,
      markup("材料不足,是否自动花费{}{}购买{}个材料,<br/>继续神化?", HtmlUtil::image("#common/gold.png"),
             HtmlUtil::font(missing * row.gold, ui::color::purple, 20), missing),
      [id = selected_->id] {
        ProtoManager::send(m_suit_upgrade_tos{id, true});
      },
      "suitAlertview", missing * row.gold);
}

/// The effect covers the screen until it ends or the player touches it.
void SuitView::celebrate() {
  // The effect is a child of this node, so removing the node ends both, whether by touch or by the
  // timeout.
  const Ref<> cover = addChild(ui::newNode(), 100);
  const auto dismiss = [cover](const Touch&) {
    ui::removeSelf(cover);
    return true;
  };
  cover->onTouch({.began = dismiss, .swallow = true});
  AnimationManager::showEffect("shenhuachenggong", "shenhuachenggong", *cover,
                               ui::pointIn(*this, {0.5f, 0.5f}),
                               {.loop = false, .timeoutCallBack = [cover] { ui::removeSelf(cover); }});
}
