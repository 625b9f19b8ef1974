// Where NPCs and monsters stand.
#pragma once
#include "gamecore/config/lookup.h"

struct ElementposRow {
  int sort;
  int type;  // 4 NPC, 5 monster
  int mapid;
  int id;  // an NPC or a monster type; one map may have both under one id
  int tx;
  int ty;
};

namespace gameconfig {

extern const Table<&ElementposRow::sort> elementpos;

namespace detail {
inline bool isNpc(const ElementposRow& row) { return row.type == 4; }
inline bool isMonster(const ElementposRow& row) { return row.type == 5; }
}  // namespace detail

/// Every NPC; the first placement of one that stands on several maps comes first.
inline const List<ElementposRow> elementpos2{elementpos, {.where = detail::isNpc}};
inline const ListBy<&ElementposRow::mapid> elementmapnpc{elementpos, {.where = detail::isNpc}};
inline const ListBy<&ElementposRow::mapid> elementmapmonster{elementpos, {.where = detail::isMonster}};
/// elementpos3[4][map][npc], elementpos3[5][map][monster]
inline const RowBy<&ElementposRow::type, &ElementposRow::mapid, &ElementposRow::id> elementpos3{elementpos};

}  // namespace gameconfig
