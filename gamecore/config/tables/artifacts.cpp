/*
 * Defines the four shenqi tables. In each, the member pointer picks the field that keys the rows,
 * the string names the table and rowType passes on the description of the row struct.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/shenqi_debris.h"
#include "gamecore/config/tables/shenqi_mission.h"
#include "gamecore/config/tables/shenqi_vo.h"
#include "gamecore/config/tables/shenqi_vo2.h"

namespace gameconfig {

const Table<&ShenqiDebrisRow::debris_id> shenqi_debris{"shenqi_debris", rowType<ShenqiDebrisRow>()};
const Table<&ShenqiMissionRow::id> shenqi_mission{"shenqi_mission", rowType<ShenqiMissionRow>()};
const Table<&ShenqiVoRow::shenqi_id> shenqiVO{"shenqiVO", rowType<ShenqiVoRow>()};
const Table<&ShenqiVo2Row::shenqi_id> shenqiVO2{"shenqiVO2", rowType<ShenqiVo2Row>()};

}  // namespace gameconfig
