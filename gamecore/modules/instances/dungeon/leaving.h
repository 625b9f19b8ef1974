// Leaving an instance, a farming map or an activity, whether by its exit or by travelling elsewhere.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

namespace Instances {

/// What the player gives up with the current map.
struct Loss {
  bool usedTry = false;                  // one of the day's tries
  Markup question = {};                  // asked in place of the usual one
  std::function<void()> takeAlong = {};  // claims what would stay behind, once the player does leave
};

/// Leaves. Where the entry took a scroll or a try, or a feature knows of another loss, it asks first and
/// names what is not given back. Travelling to another map does so by itself.
void askToLeave(Node& owner, std::function<void()> leave = DungeonController::requestQuitFB);

/// Whether nothing is lost by leaving this map now.
bool isLeavingFree();

/// What the entry to this map has taken and leaving gives up, "龙穴卷轴X1". Empty: nothing.
Markup lostByLeaving();
/// The same for a revival in town; an instance revives its players inside.
Markup lostInTown();

/// The run on this map is over: nothing more is lost by leaving.
void endRun();

}  // namespace Instances

namespace EventType {
/// Whoever knows of a loss on the current map adds it. This is only a question: the player may stay.
inline Event<Instances::Loss&> LEAVING_MAP{"LEAVING_MAP"};
}  // namespace EventType
