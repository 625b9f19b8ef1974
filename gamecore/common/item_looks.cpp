/*
 * Looks up a type's row in the item table to give its colour, name, label or goods, and builds the
 * small framed cell for an amount. An id without a row is tolerated: it gets colour 1, is not
 * bound and is left out of lists.
 */
#include "gamecore/common/item_looks.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/ui/ui.h"

namespace GameUtil {

Color qualityColor(int typeId) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  return ui::goodsColor(item ? getIndexByItemColor(item->color) : 1);
}

Markup coloredItemName(int typeId, int size) {
  return HtmlUtil::font(getItemName(typeId), qualityColor(typeId), size);
}

// getColorByCompValue takes the needed value first, the other way round from here.
Color enoughColor(double owned, double needed) {
  return getColorByCompValue(needed, owned, ui::color::green);
}

bool comesBound(int typeId) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  return item && item->bind;
}

}  // namespace GameUtil

Own<Label> newItemLabel(int typeId, std::string_view name, int size) {
  return ui::newLabel(name.empty() ? GameUtil::getItemName(typeId) : name,
                      {.size = size, .color = GameUtil::qualityColor(typeId)});
}

std::vector<GoodsPtr> goodsOfTypes(std::string_view cell) {
  constexpr int experience = 22800100;
  std::vector<GoodsPtr> goods;
  // Unknown ids are skipped, so the result can be shorter than the cell and positions in the two
  // need not match.
  for (const std::int64_t number : gameconfig::numbers(cell)) {
    const int typeId = static_cast<int>(number);
    if (gameconfig::itemVO[typeId])
      goods.push_back(goodsFrom(typeId, 1, typeId != experience && GameUtil::comesBound(typeId)));
  }
  return goods;
}

Own<Node> newAmountCell(std::string_view icon, std::int64_t amount) {
  auto cell = ui::newSpr("#common/goodsBj2.png");
  ui::addChildEx(*cell, ui::newSpr(icon), {0.5f, 0.5f}, {0, 4});
  // Negative amounts are not written either. The label's lower right corner sits 6 left of the
  // frame's corner and 4 above it.
  if (amount > 0)
    ui::addChildEx(
        *cell,
        ui::newLabel(GameUtil::expToOther(amount), {.size = 16, .color = ui::color::green, .stroke = true}),
        {1, 0}, {-6, 4}, anchored(1, 0));
  return cell;
}
