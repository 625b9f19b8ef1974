/*
 * Shows one slot for each equipment position and the suit bonus below. Nothing is updated in
 * place: a change of the worn pieces, or of war-god items in the bag, rebuilds the whole page.
 * Clicks only send requests through the controller, and the page changes when the replies have
 * reached the model.
 */
#include "gamecore/common/goods_item.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/judgements.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_controller.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_pages.h"
#include "gamecore/stores/bag_model.h"

namespace {

class ZhanshenEquipView : public Node {
 public:
  ZhanshenEquipView() : Node({470, 560}) {
    keep(ZhanshenModel::getInstance().equipChanged.listen([this] { refresh(); }));
    keep(BagModel::getInstance().changed.listen([this](const BagChange& change) {
      // A removal has no after, so it is judged by the piece that left; one of the two must be
      // set.
      const GoodsModel& goods = change.after ? *change.after : *change.before;
      if (goods.itemConfig->category_limit == ZhanshenModel::equipCategory) refresh();
    }));
    refresh();
  }

 private:
  // The bag matters here as well as the worn pieces, because an empty slot shows a plus sign only
  // while a fitting piece is at hand.
  void refresh() {
    removeAllChildren();
    for (const int position : ZhanshenModel::loadpositions) {
      const p_goods* worn = ZhanshenModel::getInstance().getEquipsByLoadPosition(position);
      form_.centred(fmt::format("slot{}", position), worn ? newWornSlot(*worn) : newEmptySlot(position));
    }
    const ZhanshenModel::Suit suit = ZhanshenModel::getInstance().getZhanshenEquipTaoInfo();
    const std::string bonus =
        fmt::format("{}({}/{}) PK免伤{}", ZhanshenModel::zhanshenEquipTaoName(suit.level), suit.worn,
                    suit.positions, ZhanshenModel::zhanshenEquipTaoAttr(suit.level));
    // Grey marks suit level 0, for which the name and bonus are those of the first suit.
    form_.centred(
        "suit",
        ui::newLabel(bonus, {.size = 16, .color = suit.level > 0 ? ui::color::green : ui::color::grey}));
  }

  Own<Node> newWornSlot(const p_goods& worn) {
    const auto showTip = [this](const GoodsPtr& piece) {
      ui::showGoodsTip(
          *this, piece,
          {.btns = {{"卸 下", [](const GoodsTip2& tip) { ZhanshenController::unloadEquip(*tip.model()); }}}});
    };
    return newGoodsItem(std::make_shared<GoodsModel>(worn), {.clickEnable = true, .clickCallback = showTip});
  }

  // Without a fitting piece the slot stays a plain picture with no click handler.
  static Own<Node> newEmptySlot(int position) {
    auto slot = ui::newCustomButton({"ui/goodsBj.png"});
    ui::addChildEx(*slot, ui::newSpr(fmt::format("#role/{}.png", slotPictureOf(position))), {0.5f, 0.5f});
    if (!GameUtil::getBestZhanshenEquip(position)) return slot;
    ui::addChildEx(*slot, ui::newSpr("#common/jiahao2.png"), {0.82f, 0.18f});
    slot->onClick([position] {
      // Looked up again on the click instead of keeping the piece found while drawing, which may
      // have left the bag since.
      const GoodsPtr best = GameUtil::getBestZhanshenEquip(position);
      best ? ZhanshenController::loadEquip(*best, position) : ui::showTip("没有法神装备");
    });
    return slot;
  }

  ui::Form form_{*this, "ZhanshenEquipView"};
};

}  // namespace

Own<Node> newZhanshenEquipView() { return make<ZhanshenEquipView>(); }
