// How a type of item is named and drawn where a window has only its id.
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/ui/html_util.h"

namespace GameUtil {

/// The colour of the type's quality; the plainest for an unknown type.
Color qualityColor(int typeId);
/// The type's name in that colour.
Markup coloredItemName(int typeId, int size = 18);
/// For "3/5": green when `owned` reaches `needed`, else red.
Color enoughColor(double owned, double needed);
/// Whether items of this type come bound.
bool comesBound(int typeId);

}  // namespace GameUtil

/// A label in the colour of the type's quality; without a name, the type's own.
Own<Label> newItemLabel(int typeId, std::string_view name = {}, int size = 20);

/// One item of each known type in a cell of ids joined by "|", bound as its row says. Experience never is.
std::vector<GoodsPtr> goodsOfTypes(std::string_view cell);

/// Experience or a currency in an item's frame, with a short form of the amount; 0 is not written.
Own<Node> newAmountCell(std::string_view icon, std::int64_t amount);
