/*
 * Carries out the queued changes in small portions. start sets up a repeating timer, whose ticks
 * call updateSlice until it reports that nothing was left, and then the timer clears itself.
 * Removals go first, then players and monsters, then the remaining things.
 */
#include "gamecore/scene/messages/element_queue.h"

#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/elements/collect.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/flags.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/others_ele.h"
#include "gamecore/scene/elements/player.h"
#include "gamecore/scene/elements/portal.h"
#include "gamecore/scene/messages/appearing.h"

namespace {

constexpr const char* timer = "slicescene";
constexpr int thingsPerFrame = 2;

template <class Kind, class Record>
bool removeOne(ElementQueue::Pending<Record>& pending) {
  if (pending.toRemove.empty()) return false;
  const ElementId id = pending.toRemove.extract(pending.toRemove.begin()).value();
  ElementsManager::remove<Kind>(id);
  return true;
}

template <class Record>
bool addOne(ElementQueue::Pending<Record>& pending) {
  if (pending.toAdd.empty()) return false;
  // Taken out of the map before appear runs; the extracted node keeps the record alive meanwhile.
  const auto next = pending.toAdd.extract(pending.toAdd.begin());
  appear(next.mapped());
  return true;
}

}  // namespace

void ElementQueue::start() {
  if (!TimerManager::hasTimer(timer))
    TimerManager::addTimer(
        timer,
        [this] {
          if (!updateSlice()) TimerManager::clearTimer(timer);
        },
        0);
}

void ElementQueue::resetElements() {
  TimerManager::clearTimer(timer);
  *this = {};
}

/// False when there was nothing left to do.
bool ElementQueue::updateSlice() {
  // The || stops at the first success, so one element leaves per frame, and nothing is added while
  // a removal waits.
  if (removeOne<Player>(players) || removeOne<Monster>(monsters) || removeOne<Drops>(drops) ||
      removeOne<Collect>(collects) || removeOne<OthersEle>(traps) || removeOne<Flags>(flags) ||
      removeOne<Portal>(portals))
    return true;
  if (addOne(players) || addOne(monsters)) return true;
  // Three drops and a trap take two frames, two things each; the third finds nothing and returns
  // false.
  int added = 0;
  while (added < thingsPerFrame &&
         (addOne(drops) || addOne(collects) || addOne(traps) || addOne(flags) || addOne(portals)))
    ++added;
  return added > 0;
}
