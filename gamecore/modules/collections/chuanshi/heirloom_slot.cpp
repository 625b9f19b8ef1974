/*
 * Supplies the drawing of heirloom slots and pieces to whichever window asks, adding the nodes to
 * the parent or slot it is given. getShownTypeid chooses the piece that stands for a slot, and
 * describeSlot uses it for the name and for the shade of a missing piece.
 */
#include "gamecore/modules/collections/chuanshi/heirloom_slot.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_tao_view.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"
#include "gamecore/ui/ui.h"

namespace Heirlooms {

int getShownTypeid(const ShownCharacter& who, int loadposition) {
  const GoodsPtr worn = who.getModel(loadposition);
  // The fallback depends on the character's category and is 0 if the table has no first piece for
  // the slot.
  return worn->id != 0 ? worn->typeid_ : getFirstTypeid(who.category(), loadposition);
}

RoleEquipItem2::Options slotOptions(std::function<void()> onClick) {
  // The argument of the click is dropped, so the caller's closure must know its position itself.
  return {.bgicon = "#common/noOpacity.png",
          .itembg = "#common/goodsBj2.png",
          .size = {80, 80},
          .clickFunc = [onClick = std::move(onClick)](auto&) { onClick(); }};
}

void describeSlot(RoleEquipItem2& slot, const ShownCharacter& who) {
  const GoodsModel piece(getShownTypeid(who, slot.loadposition()));
  ui::addChildEx(slot, ui::newLabel(piece.itemConfig->name, {.size = 14}), {0.5f, 0}, {0, -11},
                 anchored(0.5f, 0.5f));
  if (slot.getModel()->id != 0) return;
  const std::string icon = piece.getImgPath();
  // The picture lies at z 2 under a black layer at z 3 with an opacity of 200 out of 255, so it
  // shows only faintly.
  ui::addChildEx(slot, ui::newSpr(icon.empty() ? "#common/1.png" : icon), {0.5f, 0.5f}, {}, At().z(2));
  ui::addChild(slot, ui::newLayer(slot.getContentSize(), {0, 0, 0, 200}), At().z(3));
}

void showPiece(Node& parent, int loadposition, Vec2 point) {
  const std::string effect = fmt::format("chuanshi_{}", slotPictureOf(loadposition));
  ui::addChild(parent, ui::newSpr("#chuanshi/stage.png"), at(point - Vec2{0, 10}));
  AnimationManager::showEffect(effect, effect, parent, point);
}

Ref<> showSuits(Node& window, const ShownCharacter& who) {
  auto popup = make<ChuanshiTaoView>(who);
  popup->setAnchorUsed(true);
  // The returned reference lets the caller remove the popup before opening another.
  return ui::addChildEx(window, std::move(popup), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f).z(100000));
}

}  // namespace Heirlooms
