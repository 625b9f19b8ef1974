/*
 * Tells whether dormant features may be used, with a tip if not.
 */
#include "gamecore/manager/dormant.h"

#include "gamecore/manager/core_ports.h"

bool Dormant::mayUse() {
  if (!awake) corePorts.showTip("该功能暂未开放");
  return awake;
}
