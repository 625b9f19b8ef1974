#include "gamecore/common/start.h"

#include "gamecore/common/gallery.h"
#include "gamecore/common/judgements.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/ui/ui.h"

void startCommon() {
  static bool started = false;
  if (std::exchange(started, true)) return;
  ui::start();
  storePorts.isHaveBestEquip = [](const GoodsModel& goods) { return GameUtil::isHaveBestEquip(goods); };
  addCommonGallery();
}
