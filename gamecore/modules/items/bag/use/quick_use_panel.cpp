/*
 * Offers a gained item in a prompt and uses it when the offer is accepted. offerQuickUse hands the
 * prompt to ui::showWhenFree with a test of whether the item is still worth it; the button, a
 * touch outside and the countdown all end in onCloseClickedHandler, which goes on to
 * BagController::useGoods. Accepted equipment stays in Accepted until pieceWorn erases it, and
 * offerUnwornAgain offers what is left.
 */
#include "gamecore/modules/items/bag/use/quick_use_panel.h"

#include <map>

#include "engine/quick_touches.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/ui/ui.h"

namespace {

/// Equipment that was accepted and is not worn yet: a lost line may have swallowed the request.
struct Accepted : BaseModel<Accepted> {
  std::map<int, GoodsModel> pieces;  // by id
};

}  // namespace

QuickUsePanel::QuickUsePanel(const GoodsModel& goods)
    : BaseLayer(ui::Touches::swallowed, {181, 222}), goods_(goods) {
  const ItemVoRow& row = *goods.itemConfig;
  const auto [heading, verb] = goods.isEquipGoods()  ? std::pair("获得装备", "装备")
                               : goods.isSkillBook() ? std::pair("获得技能", "学习")
                                                     : std::pair("获得道具", "使用");
  form_.add("bg", ui::new9Spr("#common/bg_good_used.png", getContentSize()));
  form_.add("words", ui::newLabel(heading, {.size = 18, .color = ui::color::orange}));
  form_.add("goodsItem",
            newGoodsItem(std::make_shared<GoodsModel>(goods),
                         {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj2.png"}),
            At().z(1));
  const auto name =
      form_.add("nameLabel", ui::newLabel(row.name, {.size = 18, .color = ui::goodsColor(row.color)}));
  // Shrinks long names to the panel's width less 14, and never enlarges short ones: of 181 remain
  // 167, so a name 334 wide is scaled to 0.5.
  name->setScale(std::min(1.0f, (getContentSize().width - 14) / name->getContentSize().width));
  const auto button = form_.add("btn", ui::newBlueButton(verb, {.size = 18}));
  button->onClick([this] {
    const engine::quickTouches::Press::Pause aside;  // like a touch beside the panel, each tap accepts
    onCloseClickedHandler();
  });
  GameUtil::addLingQuEffToBtn(*button);

  // With newerLock set, a newcomer's time of 3 wins over the usual 10; a newcomer's time of 0
  // falls back to 10. If the result is 0 there is no countdown, and the prompt waits for the
  // player.
  const int seconds =
      DataGlobal.newerLock && row.newerisAutoUsetime > 0 ? row.newerisAutoUsetime : row.isAutoUsetime;
  if (seconds > 0) after(static_cast<float>(seconds), [this] { onCloseClickedHandler(); });
  // Compares the type, not the id, and removes the prompt without using anything.
  listen(EventType::BAG_GOODS_REMOVE, [this](int typeId) {
    if (typeId == goods_.typeid_) removeFromParent();
  });
  listen(EventType::ROLE_EQUIP_LOADED, [this](const p_goods& worn) {
    // Else an offer that waited under a better one would take that piece off again.
    const ItemVoRow* wornRow = gameconfig::itemVO[worn.typeid_];
    if (wornRow && wornRow->kind == goods_.itemConfig->kind && !storePorts.isHaveBestEquip(goods_))
      removeFromParent();
  });
  keep(storesRenewed().listen([this] { removeFromParent(); }));  // the item is another role's
  ui::closeOnKeyC(*this);
}

void QuickUsePanel::onCloseClickedHandler() {
  // Looked up again, since the bag may have changed while the prompt was shown. The type is
  // compared as well, in case the id now belongs to another item. If nothing matches, the prompt
  // just closes.
  const GoodsPtr held = BagModel::getInstance().getBagGoodsById(goods_.id);
  if (held && held->typeid_ == goods_.typeid_) use(*held);
  removeFromParent();
}

void QuickUsePanel::use(const GoodsModel& held) const {
  // Uses no more than was offered and no more than is left: offered 5 and now holding 8 uses 5,
  // holding 3 uses 3.
  const int count = std::min(BagController::wholeStack(goods_), BagController::wholeStack(held));
  if (count > 0) BagController::useGoods(held, false, count, goods_.itemConfig->b1flyTarget != 0);
  if (goods_.isEquipGoods()) Accepted::getInstance().pieces.insert_or_assign(goods_.id, goods_);
}

bool QuickUsePanel::onTouchBegan(const Touch& touch) {
  if (!containsWorldPoint(touch.location)) onCloseClickedHandler();
  // Touches inside are claimed too, though they accept nothing by themselves.
  return true;
}

void offerQuickUse(const GoodsModel& goods) {
  // Both lambdas keep their own copy of goods, because they may run long after the caller's
  // reference has ended.
  const auto show = [goods] {
    auto panel = make<QuickUsePanel>(goods);
    panel->setAnchorUsed(true);
    return ui::addChildEx(LayerManager::windowLayer, std::move(panel), {1, 0.5f}, {-330, -50},
                          anchored(1, 0.5f).z(PanelManager::getNextOrder()));
  };
  const auto isStillWorthIt = [goods] {
    const GoodsPtr held = BagModel::getInstance().getBagGoodsById(goods.id);
    return held && held->typeid_ == goods.typeid_ &&
           (!goods.isEquipGoods() || storePorts.isHaveBestEquip(goods));
  };
  ui::showWhenFree(fmt::format("quick use {}", goods.id), show,
                   {.applies = isStillWorthIt, .urgency = ui::Urgency::task});
}

void pieceWorn(const p_goods& worn) { Accepted::getInstance().pieces.erase(worn.id); }

void offerUnwornAgain() {
  // The map is emptied before the loop, so pieces accepted from the new prompts are recorded
  // afresh and don't disturb the iteration.
  for (const auto& [id, piece] : std::exchange(Accepted::getInstance().pieces, {})) offerQuickUse(piece);
}
