/*
 * Connects the stores and the guide with the shared judgements they ask for through ports, then
 * adds the common gallery pages.
 */
#include "gamecore/common/start.h"

#include "gamecore/common/device_memory.h"
#include "gamecore/common/gallery.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/judgements.h"
#include "gamecore/stores/store_ports.h"

void startCommon() {
  storePorts.isHaveBestEquip = [](const GoodsModel& goods) { return GameUtil::isHaveBestEquip(goods); };
  guidePorts.isAutoRunMainMission = GameUtil::getAutoRunMainMission;
  addCommonGallery();
}
