// The mounts of the three characters.
#pragma once
#include "gamecore/config/tables/mount.h"
#include "gamecore/modules/growth/ladder/ladder_model.h"

class MountModel : public BaseModel<MountModel>, public LadderOf<MountRow, gameconfig::mount> {
 public:
  MountModel() : LadderOf({"mount", "mount2", "mount3"}, 15) {}

  const p_wing_property* getMountInfor(int hero = 1) const { return getInfor(hero); }

 private:
  // A row with speed 0 gets no line. The format drops needless zeros, so 20.0 reads 20 and 1.50
  // reads 1.5.
  std::optional<AttributeLine> ownLine(const MountRow& row) const override {
    if (row.speed == 0) return {};
    return AttributeLine{"速度", fmt::format("{:g}", row.speed)};
  }
  std::string figureOf(const MountRow& row) const override { return pictureOfItem(row.mount_equip_id, "_1"); }
};
