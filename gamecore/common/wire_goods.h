// Items as the server's records name them, made ready for cells and tips, with their count and bound flag.
//
//   newRewardRow(goodsOf(reply.rewards));
//   newGoodsItem(goodsFrom(offer.type_id, offer.unit, offer.is_bind));
#pragma once
#include "gamecore/common/rewards.h"

inline GoodsPtr goodsFrom(int typeId, double num, bool bind = false) {
  auto goods = std::make_shared<GoodsModel>(typeId, num);
  goods->bind = bind;
  return goods;
}

/// A whole item: a copy, which does not follow the bag.
inline GoodsPtr goodsFrom(const p_goods& record) { return std::make_shared<GoodsModel>(record); }

/// The protocol has several spellings of "so many of this type".
template <class Record>
requires(!std::derived_from<Record, p_goods>) GoodsPtr goodsFrom(const Record& record) {
  bool bind = false;
  if constexpr (requires { record.bind; }) bind = record.bind;
  if constexpr (requires { record.prop_id; })
    return goodsFrom(record.prop_id, record.prop_num, bind);
  else if constexpr (requires { record.goods_typeid; })
    return goodsFrom(record.goods_typeid, record.goods_num, record.goods_bind);
  else if constexpr (requires { record.item_type_id; })
    return goodsFrom(record.item_type_id, record.item_num, bind);
  else if constexpr (requires { record.item_id; })
    return goodsFrom(record.item_id, record.item_num, bind);
  else
    return goodsFrom(record.typeid_, record.num, bind);
}

template <class Record>
std::vector<GoodsPtr> goodsOf(const std::vector<Record>& records) {
  std::vector<GoodsPtr> goods;
  for (const Record& record : records) goods.push_back(goodsFrom(record));
  return goods;
}
