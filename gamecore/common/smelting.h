// What smelting and hidden inlays add to a piece of equipment.
#pragma once
#include <cstdint>
#include <span>
#include <string_view>

#include "gamecore/stores/goods_model.h"

namespace GameUtil {

struct SmeltAttr {
  std::string_view key;
  std::int64_t amount = 0;
};
/// `key` may name one attribute for each class: "attack|magic|daoshu". For attacks and defences `value` is in
/// ten-thousandths of the piece's own; any other is the amount itself.
SmeltAttr getSmeltAttr(const GoodsModel& goods, std::string_view key, std::int64_t value);

/// Whether a weapon or an armour holds a magic core, which is one of its wearer's `hidden` pieces.
bool isLoadedMoHe(const GoodsModel& goods, std::span<const p_goods> hidden);

}  // namespace GameUtil
