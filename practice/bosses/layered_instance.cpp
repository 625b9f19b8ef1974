// The tower of layers. Its monsters carry passes, and passes buy the way up.
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_shenwei.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/activity_shenwei.h"
#include "practice/activities/schedule.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

/// The runs of noon and evening have rewards of their own.
struct TowerClimbs {
  std::map<int, int> highest;  // layer, by activity
};

// Starts at 1, as the first layer needs no passes. The record is the day's, so the climb has to be
// paid for again tomorrow.
int& highestLayer(Player& player, int activity) {
  return player.today<TowerClimbs>().highest.try_emplace(activity, 1).first->second;
}

/// Of the activity that runs.
struct TowerDoor {
  // Shared by the whole server. While it is still 0, the check on joining lets nobody into a
  // tower.
  std::int32_t closesAt = 0;
};

// An activity is a tower if its map is one of the layers; an unknown activity isn't.
bool isTower(int activity) {
  const ActivityRow* row = gameconfig::activity[activity];
  return row && gameconfig::shenweiByMap[row->actMapId];
}

/// The entrance stays open for three fifths of the time, 30 minutes of 50.
void openTowerDoor(Server& server, const ActivityStarted& started) {
  // With 3000 seconds to go, two fifths are 1200, so the door closes after 1800.
  if (isTower(started.id))
    server.shared().kept<TowerDoor>().closesAt = started.endTime - (started.endTime - server.now()) * 2 / 5;
}

void furnishLayer(Player&, const ActivityMapOpened& opened) {
  const ActivityShenweiRow* layer = gameconfig::shenweiByMap[opened.map.id];
  // The event comes for maps of other activities too, which have no layer row.
  if (!layer) return;
  Map& map = opened.map;
  const MonsterVoRow& boss = found(gameconfig::monsterVO[layer->bossId]);
  const p_pos start = arrivalOn(map.id);
  map.spawn(boss.typeid_, {boss.findXPos, boss.findYPos}, false);
  // Five lesser monsters of the boss's level wait four cells from the arrival point, so passes can
  // be had without the boss.
  for (int i = 0; i < 5; ++i) map.spawn(monsterOfLevel(boss.level), {start.tx, start.ty - 4});

  map.onEnter = [layer, activity = opened.id](Player& entrant) {
    // The flag says that the next layer has been reached before in this activity today, in which
    // case climbLayer asks for no passes.
    entrant.send(m_activity_shenwei_enter_toc{static_cast<std::int16_t>(layer->layer),
                                              layer->layer < highestLayer(entrant, activity)});
    entrant.send(m_activity_shenwei_close_door_toc{entrant.server.shared().kept<TowerDoor>().closesAt,
                                                   activityEnd(entrant.server, activity)});
    // Whether the boss is dead is read from the map at each entry, since players may arrive after
    // its death; those already there are told by onMonsterDied.
    const auto isBoss = [layer](const Monster& one) {
      return one.alive && one.info.typeid_ == layer->bossId;
    };
    const bool slain = std::ranges::none_of(entrant.map->monsters, isBoss);
    entrant.send(m_activity_shenwei_info_toc{{layer->bossId, slain}});
  };
  map.onKill = [layer](Player& fighter, Monster& monster) {
    const bool wasBoss = monster.info.typeid_ == layer->bossId;
    // The boss is worth three passes, other monsters one; a layer without a pass_id gives none.
    if (layer->pass_id) give(fighter, {item(layer->pass_id, wasBoss ? 3 : 1)});
  };
  map.onMonsterDied = [layer](Monster& monster, Player& killer) {
    if (monster.info.typeid_ == layer->bossId)
      killer.map->tell(m_activity_shenwei_info_toc{{layer->bossId, 1}});
  };
}

void climbLayer(Player& player, const m_activity_shenwei_enter_tos& ask) {
  // A player on no map, or on a map that isn't a layer, is refused.
  const ActivityShenweiRow& here = found(gameconfig::shenweiByMap[found(player.map).id], Error::badRequest);
  const ActivityShenweiRow& next = found(gameconfig::activity_shenwei[ask.layer]);
  // Layers can't be skipped: from layer 2 only layer 3 can be asked for.
  require(next.layer == here.layer + 1, Error::badRequest);
  // Passes are paid and rewards given for new heights only. With a highest of 3, going from 2 to 3
  // is free, and going from 3 to 4 costs what layer 3 asks. The price and the rewards are those of
  // the layer being left.
  if (int& highest = highestLayer(player, activityOf(player)); next.layer > highest) {
    pay(player, {item(here.pass_id, here.need_pass_num)});
    give(player, {item(here.item1, here.num1), item(here.item2, here.num2)});
    // Raised after the payment, so a player short of passes keeps the old mark.
    highest = next.layer;
  }
  sendToActivityMap(player, activityOf(player), next.mapId);
}

const Answers layeredInstance = {
    when(openTowerDoor),
    when([](Player& player, const JoiningActivity& joining) {
      // Checked on joining; climbing between layers goes on after the door has closed.
      require(!isTower(joining.id) || player.now() < player.server.shared().kept<TowerDoor>().closesAt,
              "圣威魔域入口已关闭");
    }),
    when(furnishLayer),
    on(climbLayer),
};

}  // namespace
}  // namespace practice
