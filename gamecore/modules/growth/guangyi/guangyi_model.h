// The light wings of the three characters.
#pragma once
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/modules/growth/ladder/ladder_model.h"

// Binds the wing table to the common ladder. LadderOf calls for the differences through the
// private overrides: an extra attribute line, the figure taken from the wing's item, and a notice
// that also covers talents.
class GuangYiModel : public BaseModel<GuangYiModel>, public LadderOf<WingVoRow, gameconfig::wingVO> {
 public:
  GuangYiModel() : LadderOf({"wing", "wing2", "wing3"}, 10) {}

  const p_wing_property* getGuangYiInfor(int hero = 1) const { return getInfor(hero); }

 private:
  std::optional<AttributeLine> ownLine(const WingVoRow& row) const override;
  std::string figureOf(const WingVoRow& row) const override { return pictureOfItem(row.wing_equip_id, "_1"); }
  bool hasOtherNotice(int hero) const override;
};
