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
/// names what is not given back. A journey ends with that, also if the player stays. While the map is
/// changing already, nothing happens. Every request that takes the player off his map does all this by itself
/// (departures.cpp); this is for whoever does more than that, or whose question closes with `owner`.
void askToLeave(Node& owner, std::function<void()> leave = DungeonController::requestQuitFB);
/// For whoever has asked in words of his own, and for a run that ends by itself.
void leaveUnasked(const std::function<void()>& leave = DungeonController::requestQuitFB);
/// As askToLeave, for whoever goes by himself: true, he may do so now. Else `leave` follows if the player is
/// asked and agrees.
bool mayLeave(Node& owner, std::function<void()> leave);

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
