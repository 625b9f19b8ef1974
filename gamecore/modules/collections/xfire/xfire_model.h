// The strange fire of the three characters, a ladder like wings and mounts.
#pragma once
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/modules/growth/ladder/ladder_model.h"

// Adapts the rows of xfireVO to the shared ladder base, whose overrides here turn a row into one
// extra attribute line and the picture of its item.
class XFireModel : public BaseModel<XFireModel>, public LadderOf<XfireVoRow, gameconfig::xfireVO> {
 public:
  XFireModel() : LadderOf({"xfire", "xfire2", "xfire3"}, 16) {}

  const p_wing_property* getXFireInfor(int hero = 1) const { return getInfor(hero); }

 private:
  std::optional<AttributeLine> ownLine(const XfireVoRow& row) const override {
    // No value leaves the line out instead of showing 0.
    if (row.weight == 0) return {};
    return AttributeLine{"暴击倍数", std::to_string(row.weight)};
  }
  std::string figureOf(const XfireVoRow& row) const override { return pictureOfItem(row.xfire_equip_id, ""); }
};
