#include "gamecore/modules/pvp/pvp_widgets.h"

#include <algorithm>

#include "engine/canvas.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/selection.h"

namespace Pvp {

RankTable::Row& RankTable::Row::place(int rank, std::string_view medals) {
  return rank >= 1 && rank <= 3 ? node(ui::newSpr(fmt::format("{}{}.png", medals, rank))) : text(rank);
}

RankTable::Row& RankTable::Row::text(const Text& text, Color textColor) {
  return node(ui::newLabel(text, {.size = 18, .color = textColor}));
}

RankTable::Row& RankTable::Row::node(Own<Node> widget) {
  ui::addChild(cell_, std::move(widget),
               at(columns_.at(next_++).x, cell_.getContentSize().height / 2).anchor(0.5f, 0.5f));
  return *this;
}

RankTable::RankTable(Options options) : Node(options.size), options_(std::move(options)) {
  const auto [width, height] = options_.size;
  const bool titled =
      std::ranges::any_of(options_.columns, [](const Column& column) { return !column.title.empty(); });
  const float header = titled ? 40 : 0;
  if (titled) {
    const auto bar = ui::addChild(*this, ui::new9Spr("#common/itemtitle1.png", {width, header}),
                                  at(0, height).anchor(0, 1));
    for (const Column& column : options_.columns)
      ui::addChild(bar, ui::newLabel(column.title, {.size = 18, .color = ui::color::orange4}),
                   at(column.x, header / 2));
  }
  ui::ListOptions list{.view = {width, height - header}, .cell = {width, options_.rowHeight}};
  list.fill = [this](Node& cell, int index) {
    if (index % 2 == 0) ui::addBackground(cell, "#common/itemBG.png", 1);
    Row row(cell, options_.columns);
    options_.fill(row, index);
  };
  if (options_.highlights) list.highlight = ui::selectionFrame("#common/goodsBjSelected.png");
  list_ = ui::addChild(*this, ui::newSimpleTableview(std::move(list)), at(0, 0));
}

Color colorOfRank(int rank) {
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
  ui::addDimming(*popup);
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
  const float scale = &layer == LayerManager::windowLayer.get() ? LayerManager::windowScale : 1;
  const Size screen = engine::canvas::size(), size = view->getContentSize();
  const Vec2 corner{(screen.width / scale - size.width) / 2, (screen.height / scale - size.height) / 2};
  return ui::addChild(layer, std::move(view), at(corner + offset).anchor(0, 0).z(5));
}

Own<Node> newItemRow(const std::vector<GoodsPtr>& goods, float scale, float width) {
  RewardRowOptions options{.step = 88 * scale, .width = width};
  options.cell.scale = scale;
  return newRewardRow(goods, options);
}

Own<Node> newItemStrip(std::string_view ids, float scale, float width) {
  return newItemRow(goodsOfTypes(ids), scale, width);
}

Own<Sprite> newPortrait(int category, int sex) {
  return ui::newSpr(RoleModel::getRoleImg(std::clamp(category, 1, 3), std::clamp(sex, 1, 2), 5));
}

Own<Node> newFramedPortrait(int category, int sex) {
  auto frame = ui::newSpr("#common/goodsBj2.png");
  ui::addChildEx(*frame, newPortrait(category, sex), {0.5f, 0.5f});
  return frame;
}

Own<Node> newFigure(int category, int sex, const p_skin& skin, float scale) {
  auto figure = ui::createPlayerManager(std::clamp(category, 1, 3), std::clamp(sex, 1, 2), skin.weapon,
                                        skin.clothes, skin.fashion_wing, skin.stamp);
  constexpr float enlarged = 2.1f;  // from its size on the map
  figure->setScale(enlarged * scale);
  return figure;
}

Own<Node> newPlate(const Text& text, int size, Color color) {
  auto label = ui::newLabel(text, {.size = size, .color = color});
  const Size words = label->getContentSize();
  auto plate = ui::new9Spr("#common/middleBj.png", {words.width + 24, words.height + 6});
  plate->setAnchorPoint({0.5f, 0.5f});
  ui::addChildEx(*plate, std::move(label), {0.5f, 0.5f});
  return plate;
}

void changeToMap(int mapId) {
  if (const auto* map = gameconfig::mapClientVO[mapId])
    SceneModule::startChangeMap(mapId, map->liveMapX, map->liveMapY, map->isRandEnter == 1);
}

}  // namespace Pvp
