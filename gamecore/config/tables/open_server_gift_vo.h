// The gift packs of a new server.
#pragma once
#include "gamecore/config/lookup.h"

struct OpenServerGiftVORow {
  int id;
  int giftType;           // 1 to 5
  std::string_view desc;  // rich text
  std::string_view iconName;
  int goodsId1;  // of shop2, by class
  int goodsId2;
  int goodsId3;
};

namespace gameconfig {

extern const Table<&OpenServerGiftVORow::id> openServerGiftVO;

inline const ListBy<&OpenServerGiftVORow::giftType> openServerGiftVO2{openServerGiftVO};

}  // namespace gameconfig
