// The idle stages: farming, the bosses, the boxes, the board, and the yield of an absence.
#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/config/tables/hang_fb.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/ranking.h"
#include "practice/fight.h"
#include "practice/instances/copies.h"
#include "practice/items/loot.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

struct IdleStages {
  bool introduced = false;  // by the receptionist
  // Kills on the farm of the present stage. They are the admission to its boss and are used up by
  // a challenge.
  int kills = 0;
  Claimed boxes;
  // The first is the last moment the player was seen, 0 until he has been introduced. The second
  // adds up unclaimed absences.
  std::int32_t leftAt = 0, secondsAway = 0;
  bool leftFarming = false;
};
/// Of a challenge map.
struct StageChallenge {
  // Asking a map for this state is possible on any map, so the flag is what tells a challenge map
  // from the rest. It stays set after the result.
  bool running = false;
  std::uint8_t result = 0;  // 0: undecided
};

constexpr Deeds::Name kIdleKills = "idleKills";
constexpr std::uint8_t kStageWon = 1, kStageLost = 2;
constexpr int kLongestAbsence = 8 * kHour, kStageBoard = 310;

// The stage being played is the one after the last beaten: 4 beaten means stage 5. When all are
// beaten it stays at the last row, so that looking up the farm and the boss still works.
int stageOf(Character& character) {
  return static_cast<int>(
      std::min<std::int64_t>(total(character, Deeds::idleStage) + 1, gameconfig::hang_checkpoint.size()));
}
const HangFbRow& farmOf(Player& player) { return found(gameconfig::hang_fb[stageOf(player)]); }

void sendEnergy(Player& player) {
  player.send(m_auto_hang_fb_process_toc{stageOf(player), player.kept<IdleStages>().kills,
                                         farmOf(player).need_kill_num});
}

/// The five from the first that is not claimed.
std::vector<p_reward> stageBoxesOf(Player& player) {
  // The boxes are gone through in groups of five. A full group is dropped only when a further box
  // turns up and all five are claimed: with boxes 1 to 5 claimed the list becomes 6 to 10, but
  // with box 3 open it stays 1 to 5. The last group therefore remains in view even when it is all
  // claimed.
  std::vector<p_reward> boxes;
  for (const HangCheckpointRow& row : gameconfig::hang_checkpoint) {
    if (row.reward_type == "0") continue;
    if (boxes.size() == 5 && std::ranges::count(boxes, 2, &p_reward::reward_status) < 5) break;
    if (boxes.size() == 5) boxes.clear();
    const bool claimed = player.kept<IdleStages>().boxes.contains(row.round);
    // Status 2 is claimed, 1 ready to be claimed and 0 not reached yet.
    boxes.push_back(
        {row.round, static_cast<std::uint8_t>(claimed ? 2 : row.round <= total(player, Deeds::idleStage))});
  }
  return boxes;
}

void sendStageBoxes(Player& player) {
  player.send(m_auto_hang_checkpoint_info_toc{stageOf(player), stageBoxesOf(player)});
}

void claimStageBox(Player& player, const m_auto_hang_checkpoint_fetch_tos& ask) {
  const HangCheckpointRow& row = found(gameconfig::hang_checkpoint[ask.reward_id]);
  // The box's id comes from the client, so the condition passed here repeats both rules of the
  // list: the row has a reward, and its stage is beaten.
  claim(player, player.kept<IdleStages>().boxes, row.round,
        row.reward_type != "0" && row.round <= total(player, Deeds::idleStage),
        thingsOf(player, row.progress_reward));
  player.send(m_auto_hang_checkpoint_fetch_toc{stageBoxesOf(player)});
}

/// A farm is kept for hours, so what the player's settings leave lying must not pile up.
void sweepFarm(Map& map) {
  // The last element is read below, which an empty map of drops doesn't have.
  if (map.drops.empty()) return;
  // Runs every second. Each call remembers the highest key present and, five seconds later, clears
  // everything up to it; what has been dropped since has a higher key and waits for a later call.
  // This relies on the keys rising with time.
  map.after(5, [newest = map.drops.rbegin()->first](Map& map) {
    if (map.players.empty()) return;  // who has lost his line comes back for it
    while (!map.drops.empty() && map.drops.begin()->first <= newest) map.removeDrop(map.drops.begin()->first);
  });
}

// Declared ahead because a farm sends its fallen to a new farm, and the two functions call each
// other.
void sendToFarm(Player&);

/// The stages offer the fallen no way back, so they begin again on a fresh farm.
void farmAnew(Player& fallen) {
  // Three seconds later the player may have left or risen, so the map and his health are looked at
  // again before he is moved.
  fallen.after(3, [](Player& player) {
    if (player.map && player.map->id == farmOf(player).map_id && player.role().fight.hp <= 0)
      sendToFarm(player);
  });
}

void sendToFarm(Player& player) {
  const HangFbRow& farm = farmOf(player);
  // The farm is that of the present stage, so a player who has just beaten a boss comes to the
  // next one.
  Map& map = openInstance(player, farm.map_id, 0, From::anywhere);
  // The flag is what the note of leaving goes by, so that a player who logs out here is brought
  // back at his next login.
  map.isFarm = true;
  const MapCell centre = map.near(cellOf(arrivalOn(farm.map_id)), 5);
  for (int i = 0; i < 5; ++i)
    map.spawn(static_cast<int>(gameconfig::numbers(farm.monster).at(0)), map.near(centre, 3));
  // The centre is captured by value, as these handlers outlive the function. They also run when a
  // player returns to a farm that was kept for him.
  map.onEnter = [centre](Player& player) {
    if (player.role().fight.hp <= 0) farmAnew(player);  // his line was lost as he fell
    player.send(m_auto_hang_fb_info_toc{stageOf(player), 1});
    player.send(m_auto_hang_fb_enter_toc{0, stageOf(player)});
    player.send(m_auto_hang_fb_guide_toc{posOf(centre).tx, posOf(centre).ty});
    sendEnergy(player);
    sendStageBoxes(player);
  };
  map.onKill = [](Player& killer, Monster&) {
    int& kills = killer.kept<IdleStages>().kills;
    // The counter stops at the number needed, while the deed below counts each kill, for the
    // missions.
    kills = std::min(kills + 1, farmOf(killer).need_kill_num);
    did(killer, kIdleKills);
    sendEnergy(killer);
  };
  map.onDeath = farmAnew;
  map.onSecond = sweepFarm;
  // Health is filled before the move, so that a fallen player arrives alive on the new farm.
  setHealth(player, player.role().fight.max_hp);
  sendTo(player, map);
}

void enterStages(Player& player, const m_auto_hang_fb_enter_tos& ask) {
  // Outside the main city, the button that sends this request says "back to town".
  const p_role_pos& pos = player.role().pos;
  bool& introduced = player.kept<IdleStages>().introduced;
  const bool isHome = pos.map_id == pos.back_home_map_id;
  requireAlive(player);
  // A request of type 0 means "back" unless the player stands in the main city or on his farm's
  // map. From a foreign map it leads to his home map, and from there to the city. One not yet
  // introduced is let through on his home map, so that he gets the reply below.
  if (ask.enter_type == 0 && pos.map_id != MapId::tradeCity && pos.map_id != farmOf(player).map_id &&
      (introduced || !isHome))
    return sendTo(player, isHome ? MapId::tradeCity : pos.back_home_map_id);
  // Type 1 introduces the player for good. Until then a request of type 0 is answered with result
  // 1 and moves nobody.
  introduced = introduced || ask.enter_type == 1;
  introduced ? sendToFarm(player) : player.send(m_auto_hang_fb_enter_toc{.enter_result = 1});
}

bool isChallenge(Map* map) { return map && map->state<StageChallenge>().running; }

/// The result stands for a minute, unless the player leaves.
bool decideChallenge(Player& player, std::uint8_t result) {
  // Needs a player who is on a map. The first result stands: a second call, or one on a map
  // without a challenge, changes nothing and returns false, so a victory can't be followed by a
  // defeat when the time runs out.
  StageChallenge& challenge = player.map->state<StageChallenge>();
  if (!challenge.running || challenge.result != 0) return false;
  challenge.result = result;
  endRun(player, player.map->id);
  player.send(m_auto_hang_checkpoint_result_toc{result});
  // Replaces the time left of the fight with the minute for the result's screen.
  player.map->endIn(kMinute);
  return true;
}

void loseChallenge(Player& player) { decideChallenge(player, kStageLost); }

void winChallenge(Player& player, Monster& boss) {
  // Whoever kills the boss after the challenge was lost gets neither the stage nor the items.
  if (!decideChallenge(player, kStageWon)) return;
  did(player, "beatStageBoss");
  // The stage is read before it is raised: with 4 beaten this is 5, the total becomes 5, and from
  // here on the stage, the farm and its boxes are those of 6.
  reached(player, Deeds::idleStage, stageOf(player));
  m_goods_update_toc picked{.is_do_notify = true, .type = 1};
  std::vector<int> drops = {1110041, 1110040};
  // The two fixed items come first, and the boss's own fill the list up to four.
  for (const int type : dropsFor(player, boss.row->DropShowId))
    if (drops.size() < 4) drops.push_back(type);
  for (const int type : drops) {
    // An item goes onto a stack that has a place for it, or else into the bag as a new one. The
    // stack is raised before it is copied into the message, so the client sees the new number.
    p_goods* stack = stackFor(player, type, false);
    if (stack) ++stack->num;
    if (const p_goods* item = stack ? stack : putInBag(player, newItem(player, type, 1)))
      picked.goods.push_back(*item);
    else
      give(player, {practice::item(type)});  // it waits for room in the bag
  }
  player.send(picked);
}

/// One who has lost his line finds the boss still there.
void endChallenge(Map& map) {
  if (map.state<StageChallenge>().result != 0) {
    // Walks over a copy, because sending a player away changes the map's own list of players.
    for (Player* player : std::vector(map.players)) sendToFarm(*player);
    return;
  }
  // Reached while there is no result. The end is put off by a minute with this function as its
  // handler again, so the next run either finds a result and clears the map, or, if nobody was
  // here to lose, waits once more.
  map.endIn(kMinute);
  map.onTimeUp = endChallenge;
  for (Player* player : map.players) loseChallenge(*player);
}

void beginChallenge(Player& player, const m_auto_hang_checkpoint_start_tos&) {
  const HangCheckpointRow& row = found(gameconfig::hang_checkpoint[stageOf(player)]);
  // The boss can be called only from the farm of the present stage and with its kills complete.
  require(player.map && player.map->id == farmOf(player).map_id &&
              player.kept<IdleStages>().kills >= farmOf(player).need_kill_num,
          Error::notOpen);
  requireLevel(player, row.level, row.grade);
  Map& map = openInstance(player, row.map_id, 3 * kMinute);
  payForRun(player, map.id);
  // The kills are spent at once, so a defeat means farming again. A returned entry fills them up.
  player.kept<IdleStages>().kills = 0;
  const p_pos boss =
      found(map.spawn(row.boss_id, map.near(cellOf(arrivalOn(row.map_id)), 6), false)).info.pos;
  // Without this flag neither a victory nor a defeat would be accepted, and a quit request would
  // be ignored.
  map.state<StageChallenge>().running = true;
  map.onEnter = [](Player& player) {
    player.send(m_auto_hang_fb_info_toc{stageOf(player), 2});
    player.send(m_map_option_toc{.countdown = player.map->endTime});
    // Who lost his line before the result's screen has still to leave by it.
    if (const std::uint8_t result = player.map->state<StageChallenge>().result)
      player.send(m_auto_hang_checkpoint_result_toc{result});
  };
  map.onKill = winChallenge;
  map.onDeath = loseChallenge;
  map.onTimeUp = endChallenge;
  player.send(m_auto_hang_checkpoint_start_toc{row.round, boss.tx, boss.ty});
  // The handlers are all set by now, so the entry itself already meets them.
  sendTo(player, map);
}

void leaveChallenge(Player& player, const m_auto_hang_checkpoint_quit_tos&) {
  // Also true while the result is shown, so this request leaves that screen too. On any other map
  // it does nothing.
  if (!isChallenge(player.map)) return;
  player.send(m_auto_hang_checkpoint_quit_toc{});
  sendToFarm(player);
}

void sendStageBoard(Player& player, const m_ranking_list_tos&) {
  std::vector<std::pair<int, p_rank_row>> all;
  player.server.visitAll([&](Player& other) {
    const int stage = stageOf(other);
    // Characters who haven't beaten a stage are left out.
    if (stage > 1)
      all.push_back({stage,
                     {0,
                      other.id(),
                      {other.name(), std::to_string(total(other, Deeds::power)), std::to_string(stage)}}});
  });
  // Sorted by stage alone, from the highest down. Being stable, the sort leaves equal stages in
  // the order in which the characters were visited.
  std::ranges::stable_sort(all, std::greater(), [](const auto& entry) { return entry.first; });
  m_ranking_list_toc reply{.rank_key = kStageBoard};
  for (auto& [stage, row] : all) {
    // The rank is the position in the list, from 1, so equal stages still get different ranks. It
    // is set before the row is moved away.
    row.order_id = static_cast<int>(reply.ranking_list.size()) + 1;
    if (row.role_id == player.id()) reply.self_ranking = static_cast<std::int16_t>(row.order_id);
    reply.ranking_list.push_back(std::move(row));
  }
  player.send(reply);
}

// --- An absence ---

m_auto_hang_reward_info_toc yieldOfAbsence(Player& player) {
  // An absence of 9,000 seconds counts as 2 whole hours: 6 and 4 of the two items and 1 piece of
  // equipment. Money goes by full five minutes, here 30 times the farm's figure, and experience by
  // the second, 2.5 times the hourly figure before bonuses. The farm is that of the stage at the
  // time of asking, not of the absence.
  const int seconds = player.kept<IdleStages>().secondsAway, hours = seconds / kHour;
  const int money = farmOf(player).money * (seconds / (5 * kMinute)),
            exp = static_cast<int>(withBonuses(player, 1.0 * farmOf(player).show_exp * seconds / kHour,
                                               Learning::Where::absent));
  return {money, exp, 3 * hours, 2 * hours, hours / 2, seconds, money, exp};
}

void addAbsence(Player& player, int seconds) {
  int& away = player.kept<IdleStages>().secondsAway;
  // Absences add up until they are claimed, to eight hours at most. Short ones are kept silently:
  // 6 minutes send nothing, and 5 more make 11 and are announced.
  away = std::min(away + seconds, kLongestAbsence);
  if (away >= 10 * kMinute) player.send(yieldOfAbsence(player));
}

void claimAbsence(Player& player, const m_auto_hang_reward_fetch_tos& ask) {
  const auto yield = yieldOfAbsence(player);
  // This field carries the seconds away, so without an absence there is nothing to claim.
  if (yield.offline_times == 0) return;
  // Type 2 doubles money and experience for those with the monthly card's mark, and counts as a
  // plain claim for others. Items and equipment aren't doubled.
  const int times = ask.type == 2 && player.role().attr.yueka_vip > 0 ? 2 : 1;
  Things things = {boundSilver(std::int64_t{yield.money} * times),
                   experience(std::int64_t{yield.exp} * times)};
  if (yield.item1_num > 0)
    things.insert(things.end(), {item(1110041, yield.item1_num), item(1110040, yield.item2_num)});
  // Plain pieces of the player's class, of the kinds from the necklace on.
  const int tier = std::clamp<int>(player.role().attr.level / 10, 1, 7);
  for (int i = 0; i < yield.equips_num; ++i)
    things.push_back(item((103 + i) * 10000 + player.category() * 1000 + tier));
  giveLoot(player, things);
  // Cleared once the things are given; a second request then stops at the check above.
  player.kept<IdleStages>().secondsAway = 0;
  player.send(m_auto_hang_reward_fetch_toc{});
}

// Called every second as well as at logout, so the stored moment is nearly exact even if the
// server stops without warning. It overwrites the mark of leaving each time, so that mark
// describes the last second seen.
void noteLeaving(Player& player) {
  IdleStages& stages = player.kept<IdleStages>();
  if (stages.introduced) stages.leftAt = player.now();
  stages.leftFarming =
      player.instance && (player.instance->isFarm || isChallenge(player.instance) || wasFarming(player));
}

const Answers idleStages = {
    when([](Player& player, Learning& learning) {
      // The bonus for absences alone, the counterpart of the world level's, which leaves them out.
      // A level without a row adds nothing.
      const SuperVipVoRow* vip = gameconfig::superVipVO[player.vip()];
      if (vip && learning.where == Learning::Where::absent) learning.percent += vip->guaji_exp;
    }),
    on(enterStages),
    on([](Player& player, const m_auto_hang_fb_quit_tos&) {
      player.send(m_auto_hang_fb_quit_toc{});
      sendBack(player);
    }),
    when([](Player& player, const BackToFarm&) { sendToFarm(player); }),
    on(beginChallenge),
    on(leaveChallenge),
    when([](Player& player, const EntryReturned& entry) {
      // Beginning a challenge had set the kills to 0, so a returned entry restores the full number
      // and the player can call the boss again without farming.
      if (entry.mapId == gameconfig::hang_checkpoint.at(stageOf(player)).map_id)
        player.kept<IdleStages>().kills = farmOf(player).need_kill_num;
    }),
    on([](Player& player, const m_auto_hang_checkpoint_info_tos&) { sendStageBoxes(player); }),
    on(claimStageBox),
    onIf([](Player&, const m_ranking_list_tos& ask) { return ask.rank_key == kStageBoard; }, sendStageBoard),
    on(claimAbsence),
    whenLoggedIn([](Player& player) {
      sendEnergy(player);
      // The mark is cleared as it is read, so it works for one login. A player whose old instance
      // still stands goes on there and gets no new farm.
      if (std::exchange(player.kept<IdleStages>().leftFarming, false) && !player.instance)
        player.after(1, sendToFarm);
      // The stored moment is replaced with the present one as it is read, so the same absence
      // can't be counted twice. If the clock was set back, the absence counts as 0 seconds.
      if (std::int32_t& leftAt = player.kept<IdleStages>().leftAt)
        addAbsence(player, std::max(0, player.now() - std::exchange(leftAt, player.now())));
    }),
    whenLoggingOut(noteLeaving),
    everySecond(noteLeaving),  // since a server that is killed lets nobody log out
    missionsCount(51, kIdleKills),
    missionsReach(77, Deeds::idleStage),
    command("stage|t4_set_checkpoint_round STAGE",
            [](Player& player, const Words& words) {
              // The total holds stages beaten, one less than the stage played: for stage 12 it is
              // 11. Numbers below 1 count as 1. The kills are filled up afterwards, as their
              // number depends on the stage.
              reached(player, Deeds::idleStage, std::max(1, words.number(0)) - 1);
              player.kept<IdleStages>().kills = farmOf(player).need_kill_num;
              sendEnergy(player);
            }),
    command("lose-stage",
            [](Player& player, const Words&) {
              if (player.map) loseChallenge(player);
            }),
    command("absent HOURS",
            [](Player& player, const Words& words) {
              // Adds to the absence already gathered, through the same path as a real one, so the
              // cap of eight hours holds here too.
              addAbsence(player, std::clamp(words.number(0), 0, 8) * kHour);
            }),
    forVeteran([](Player& player) {
      // With 199 beaten, stage 200 is the one to play, provided the table goes that far.
      setTotal(player, Deeds::idleStage, 199);
      player.kept<IdleStages>().introduced = true;
    }),
    forCompanion([](Player& player) {
      // Spreads the companions over seven stages from 120 to 360, by their id: id 10 leaves 3 when
      // divided by 7 and gets 120 + 3 * 40 = 240. The same companion gets the same stage each
      // time.
      setTotal(player, Deeds::idleStage, 120 + static_cast<int>(player.id()) % 7 * 40);
    }),
};

}  // namespace
}  // namespace practice
