/*
 * Builds the pieces that player-versus-player windows are put together from, and sends the player
 * to a map or an NPC. No state is kept between calls. Functions that return an Own hand over a
 * loose node, which the caller must add somewhere; showPopup and showCentred add theirs at once
 * and return a reference to it.
 */
#include "gamecore/modules/pvp/pvp_widgets.h"

#include <algorithm>

#include "gamecore/common/figures.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/portraits.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/scene_module.h"

namespace Pvp {

Color colorOfRank(int rank) {
  // A rank below 1 also passes the second test and gets the plain colour, not the grey.
  return rank == 1 ? ui::color::yellow : rank <= 3 ? ui::color::def : ui::color::grey;
}

NpcDialog::NpcDialog(const Text& title)
    : BasePanel({.style = ui::PanelStyle::small, .size = {386, 575}, .title = title}) {
  ui::Form(*this, "PvpNpcDialog").box("frame", {355, 450});
  ui::closeOnTouchOutside(*this);
}

void NpcDialog::say(const Markup& words) {
  const ui::Form form(*this, "PvpNpcDialog");
  form.paragraph("words", words, {.width = 318, .size = 18, .color = {188, 179, 162}, .lineGap = 6});
  form.box("divider", {330, 2}, "#common/line.png");
}

Ref<ui::BaseLayer> showPopup(Node& owner, Size size, const Text& title, std::string_view titleImg) {
  const auto popup = ui::createBlockView(owner, size);
  // A title picture wins over the text, which is then not used at all.
  Own<Node> head =
      titleImg.empty()
          ? Own<Node>(ui::newLabel(title, {.size = 24, .color = ui::color::yellow, .stroke = true}))
          : Own<Node>(ui::newSpr(titleImg));
  ui::addChildEx(popup, std::move(head), {0.5f, 1}, {0, -30});
  ui::addChildEx(popup, ui::newSmallCloseButton(), {1, 1}, {-24, -24})->onClick([popup] {
    popup->onCloseClickedHandler();
  });
  return popup;
}

Ref<> showCentred(Node& layer, Own<Node> view, Vec2 offset) {
  // The size is read while view still holds the node, since the move below empties it. A view 386
  // wide on a layer 1120 wide gets its left edge at 367, plus the offset.
  const Size screen = layer.getContentSize(), size = view->getContentSize();
  const Vec2 corner{(screen.width - size.width) / 2, (screen.height - size.height) / 2};
  return ui::addChild(layer, std::move(view), at(corner + offset).anchor(0, 0).z(5));
}

Own<Node> newFramedPortrait(int category, int sex) {
  auto frame = ui::newSpr("#common/goodsBj2.png");
  ui::addChildEx(*frame, ui::newPortrait(category, sex), {0.5f, 0.5f});
  return frame;
}

Own<Node> newFigure(int category, int sex, const p_skin& skin, float scale) {
  // Out-of-range values are pulled to the nearest end: category 0 becomes 1 and 5 becomes 3, sex 0
  // becomes 1.
  auto figure = ui::createPlayerManager(std::clamp(category, 1, 3), std::clamp(sex, 1, 2), skin.weapon,
                                        skin.clothes, skin.fashion_wing, skin.stamp);
  constexpr float enlarged = 2.1f;  // from its size on the map
  figure->setScale(enlarged * scale);
  return figure;
}

Own<Node> newPlate(const Text& text, int size, Color color) {
  auto label = ui::newLabel(text, {.size = size, .color = color});
  // The label is measured before it moves into the plate, which leaves 12 on its left and right
  // and 3 above and below.
  const Size words = label->getContentSize();
  auto plate = ui::new9Spr("#common/middleBj.png", {words.width + 24, words.height + 6});
  plate->setAnchorPoint({0.5f, 0.5f});
  ui::addChildEx(*plate, std::move(label), {0.5f, 0.5f});
  return plate;
}

void changeToMap(int mapId) {
  // A map without a row has no arrival cell, so no request is made for it.
  if (const auto* map = gameconfig::mapClientVO[mapId])
    SceneModule::startChangeMap(mapId, map->liveMapX, map->liveMapY, map->isRandEnter == 1);
}

void goToNpc(int npcId) {
  if (GameUtil::isCopyFBMap())
    GameUtil::visitNpc(npcId);
  else
    GameUtil::findNpcAndOpen(npcId);
}

}  // namespace Pvp
