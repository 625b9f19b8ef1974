// The night battle and the secret-realm trial, which rank by score, and the last-survivor battle.
#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/great_war_rewards.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/race.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_terminator.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/race.h"
#include "gamecore/proto/war_terminator.h"
#include "practice/activities/schedule.h"
#include "practice/characters/revival.h"
#include "practice/collections/titles.h"
#include "practice/fight.h"
#include "practice/pvp/rivals.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// These are ids of activities. What the code below calls a race is another number, the activity's
// actType2.
constexpr int kNightBattle = 38, kSecretTrial = 9, kLastSurvivor = 37;
constexpr int kPointsPerKill = 30, kCampSeconds = 45, kPeaceSeconds = 15, kSurvivorRivals = 4;
constexpr int kCampNotice = 5, kRivalReturns = 10;  // seconds
constexpr double kShareInACrowd = 0.45;

struct RaceStanding {
  int score = 0;
  int seconds = 0;        // spent on the map; the rivals score with time
  std::int32_t paid = 0;  // when; 0 while the race goes on
};
/// Kept over midnight, which a race may outlast, and after the end, for the final ranking.
struct RaceStandings {
  std::map<int, RaceStanding> byRace;
};

/// Null for whoever has never run in it.
RaceStanding* standingOf(Player& player, int race) {
  auto& standings = player.kept<RaceStandings>().byRace;
  const auto standing = standings.find(race);
  // The pointer leads into a std::map node, which stays in place while other races are added.
  // payRacers holds such pointers until its loop is over.
  return standing == standings.end() ? nullptr : &standing->second;
}

/// The same for everybody who has run in it.
std::vector<p_race_score2> raceRanking(Player& player, int race) {
  const RaceStanding* mine = standingOf(player, race);
  // The stamp tells one race from another: 0 finds those still racing, and after the end the
  // asker's own stamp finds those paid with him. Whoever has never run sees the race that goes on.
  const std::int32_t paid = mine ? mine->paid : 0;
  int seconds = 0;
  std::vector<p_race_score2> list;
  player.server.visitAll([&](Player& racer) {
    const RaceStanding* standing = standingOf(racer, race);
    if (!standing || standing->paid != paid) return;
    seconds = std::max(seconds, standing->seconds);
    list.push_back({racer.id(), racer.level(), static_cast<int>(totalPower(racer)),
                    static_cast<std::uint8_t>(racer.category()), standing->score, 0, 1, racer.name()});
  });
  // The rivals' scores grow with the longest time a listed racer has spent. At 300 seconds a step
  // is 5 + 60 = 65, so the last rival has 65, the one before him 130, and the first has the most.
  for (int pace = static_cast<int>(rivals().size()); const Rival& rival : rivals())
    list.push_back({rival.id, rivalFor(player, rival).level, powerOf(rival, player), rival.category,
                    pace-- * (5 + seconds / 5), 0, 1, rival.name});
  // The players were listed first, so they come before a rival at equal scores.
  std::ranges::stable_sort(list, std::greater(), &p_race_score2::score);
  for (int rank = 0; auto& entry : list) entry.rank = ++rank;
  return list;
}

/// Gives the player's place.
int sendRaceRanks(Player& player, int race) {
  // The player needs a standing, which is read below without a test. In a race, onEnter has made
  // it.
  m_race_rank_toc ranks{race};
  int place = 0;
  for (const p_race_score2& entry : raceRanking(player, race)) {
    ranks.list.push_back({entry.role_id, entry.score, entry.role_name});
    if (entry.role_id == player.id()) place = entry.rank;
  }
  player.send(ranks);
  player.send(m_race_score_toc{race, standingOf(player, race)->score, static_cast<std::int16_t>(place)});
  return place;
}

int mapOfRace(int activity) { return found(gameconfig::activity[activity]).actMapId; }
// The last survivor is left out, as it has neither scores nor camps.
bool isRacing(Player& player) {
  return player.instance &&
         (player.instance->id == mapOfRace(kNightBattle) || player.instance->id == mapOfRace(kSecretTrial));
}

// --- Camps: again and again everybody draws his own. The players of the trial are allies. ---

struct RaceCamps {
  // Counts for the map as a whole, to time the change of camps. The players' own seconds are in
  // RaceStanding.
  int seconds = 0;
  std::map<int, const Rival*> rivals;      // by monster id
  std::map<double, std::uint8_t> players;  // their camps
};

/// That with fewer rivals, or either.
std::uint8_t drawCamp(Map& field) {
  // Living rivals alone are counted. Players have no weight here, and a rival set to camp 0
  // belongs to neither side.
  const auto rivalsIn = [&](std::uint8_t camp) {
    return std::ranges::count_if(
        field.monsters, [=](const Monster& one) { return one.alive && one.info.battle_team == camp; });
  };
  const auto lead = rivalsIn(kPlayersCamp) - rivalsIn(kOtherCamp);
  // The smaller side gets the newcomer, and the roll decides a tie, so rivals drawn one after
  // another from nothing leave the sides at most one apart.
  return lead < 0 || (lead == 0 && field.roll(0, 1) == 0) ? kPlayersCamp : kOtherCamp;
}

std::uint8_t campOf(Map& field, double player) {
  if (field.id != mapOfRace(kNightBattle)) return kPlayersCamp;
  // A new entry is 0, which means not drawn yet. The camp is drawn when first asked for and holds
  // until changeCamps clears the list.
  std::uint8_t& camp = field.state<RaceCamps>().players[player];
  if (camp == 0) camp = drawCamp(field);
  return camp;
}

/// Each player reads who is his ally.
void nameRival(Player& reader, const Monster& mirror) {
  // Works on a copy, so that the mark reaches this reader and doesn't stay in the monster's own
  // name.
  p_map_monster seen = mirror.info;
  if (isOfCampOf(mirror, reader)) seen.monster_name = "[盟友]" + seen.monster_name;
  reader.send(m_map_update_actor_mapinfo_monster_toc{seen.monsterid, seen});
}

void joinCamp(Map& field, Monster& mirror) {
  mirror.info.battle_team = drawCamp(field);
  // His foe may now be an ally, so he has to let go of him.
  mirror.foe = 0;
  for (Player* player : field.players) nameRival(*player, mirror);
}

void changeCamps(Map& field) {
  // The order matters. Old camps go first, or they would weigh in the new draw. The players' looks
  // follow, while no rival has a side. The rivals come last, because nameRival compares each one
  // with the reader's new camp.
  field.state<RaceCamps>().players.clear();
  for (Monster& mirror : field.monsters) mirror.info.battle_team = 0;
  for (Player* player : field.players) showLooks(*player);
  for (Monster& mirror : field.monsters)
    if (mirror.alive) joinCamp(field, mirror);
}

void enterRival(Map& field, Player& against, const Rival& rival, MapCell home) {
  Rival masked = rival;
  const MapClientVoRow* map = gameconfig::mapClientVO[field.id];
  // Where isChangeSkin is set, the rivals share the map's role_name. The string must live through
  // spawnMirror, as masked.name merely points into it.
  const std::string disguise(map && map->isChangeSkin ? map->role_name : rival.name);
  masked.name = disguise.c_str();
  Monster& mirror = spawnMirror(field, against, masked, home, kShareInACrowd);
  // Remembers the rival under his real name, so that his death can be announced and the same one
  // can return.
  field.state<RaceCamps>().rivals[mirror.info.monsterid] = &rival;
  joinCamp(field, mirror);
}

// --- The races ---

/// In the trial's rows the first reward is experience, the second an item.
void payTrialPlace(Player& player, int race, int place) {
  for (const RaceRow& band : gameconfig::race) {
    // The first band that reaches the place pays and ends the search, so the rows of a race must
    // rise by rank. A place beyond the last gets no letter.
    if (band.activity_id != race || place > band.rank) continue;
    const auto prize = gameconfig::numbers(band.num2);
    return sendLetter(
        player, "秘境试炼奖励", fmt::format("你在秘境试炼中排名第{}，经验奖励已直接发放。", place),
        {experience(gameconfig::numbers(band.num1).at(0)), item(static_cast<int>(prize.at(0)), prize.at(1))});
  }
}

void scoreKill(Player& fighter) {
  const int race = found(gameconfig::activity[activityOf(fighter)]).actType2;
  // Fallen rivals and fallen players are worth the same 30 points: the map's onMonsterDied and the
  // killedPlayer deed both lead here.
  standingOf(fighter, race)->score += kPointsPerKill;
  sendRaceRanks(fighter, race);
}

void returnRival(Map& field, const Rival& rival, MapCell home) {
  // A rival is spawned against some player, so on an empty field he waits another ten seconds, and
  // again until somebody is there. The callback holds a reference, so the rival must come from
  // rivals() and not be a local copy.
  field.after(kRivalReturns, [&rival, home](Map& field) {
    field.players.empty() ? returnRival(field, rival, home)
                          : enterRival(field, *field.players.front(), rival, home);
  });
}

/// Clients know their own side by the family.
void announceKill(Player& killer, const Rival& fallen) {
  constexpr double otherSide = -1;
  const std::uint8_t camp = onMap(killer).battle_team;
  // The message differs by reader: the killer's side gets its own family id, so each client takes
  // the kill for its own, and the other side gets -1.
  for (Player* player : killer.map->players)
    player->send(m_race_kill_notify_toc{
        .killer_side = onMap(*player).battle_team == camp ? player->role().base.family_id : otherSide,
        .killer_category = static_cast<std::uint8_t>(killer.category()),
        .killer_sex = static_cast<std::uint8_t>(killer.sex()),
        .killed_category = fallen.category,
        .killed_sex = fallen.sex,
        .type = 1,
        .killer_name = killer.name()});
}

void runScoredRace(Player& joiner, Map& map, const ActivityRow& row) {
  const int race = row.actType2;
  for (const Rival& rival : rivals()) enterRival(map, joiner, rival, map.near({row.enterX, row.enterY}, 9));
  map.onEnter = [&row, race](Player& player) {
    // The first entry creates the standing. One with a stamp belongs to a race already paid and
    // starts again at zero, while an unpaid one is kept, so leaving and coming back costs no
    // points.
    if (RaceStanding& mine = player.kept<RaceStandings>().byRace[race]; mine.paid != 0) mine = {};
    player.send(m_map_option_toc{.countdown = activityEnd(player.server, row.id)});
    sendRaceRanks(player, race);
    // joinCamp told the names to those present at the time, so a newcomer has to be told
    // separately.
    for (const Monster& mirror : player.map->monsters)
      if (mirror.alive) nameRival(player, mirror);
  };
  map.onMonsterDied = [](Monster& fallen, Player& killer) {
    scoreKill(killer);
    // Relies on the monsters here having come in through enterRival, which fills this map. at
    // fails for an unknown id.
    const Rival& rival = *killer.map->state<RaceCamps>().rivals.at(fallen.info.monsterid);
    announceKill(killer, rival);
    returnRival(*killer.map, rival, fallen.home);
  };
  map.onSecond = [race](Map& field) {
    for (Player* player : field.players) {
      // Time counts while the player is on the map. The ranks are sent every five of his seconds
      // even without a kill, because the rivals' scores rise in the same steps.
      const int seconds = ++standingOf(*player, race)->seconds;
      if (seconds % 5 == 0) sendRaceRanks(*player, race);
    }
    // The notice goes out at 45 seconds and the camps change at 50. The next notice follows at 90,
    // as the count runs on during the warning.
    if (++field.state<RaceCamps>().seconds % kCampSeconds != 0) return;
    field.tell(m_race_notify_toc{.type = 10});
    field.after(kCampNotice, changeCamps);
  };
}

/// Also those who have left early, or have lost their connection.
void payRacers(Server& server, const ActivityEnded& ended) {
  if (ended.id != kNightBattle && ended.id != kSecretTrial) return;
  const int race = found(gameconfig::activity[ended.id]).actType2;
  std::vector<RaceStanding*> paid;
  server.visitAll([&](Player& player) {
    RaceStanding* standing = standingOf(player, race);
    // A stamp other than 0 is left from an earlier race, whose reward is already given.
    if (!standing || standing->paid != 0) return;
    const int place = sendRaceRanks(player, race);
    // The trial pays by bands. The night battle has a row for each place, so place 1 reads row 31,
    // and a place without a row brings nothing.
    if (ended.id == kSecretTrial)
      payTrialPlace(player, race, place);
    else if (const auto* reward = gameconfig::great_war_rewards[30 + place])
      give(player, thingsOf(player, reward->rewards));
    player.send(m_race_end_toc{race});
    paid.push_back(standing);
  });
  // Until the last is paid, the others count in the ranking.
  for (RaceStanding* standing : paid) standing->paid = static_cast<std::int32_t>(server.now());
}

// --- The last survivor: whoever has won or fallen doesn't come back ---

struct SurvivorField {
  std::int32_t fightFrom = 0;
  // Stays false through the peace and turns true in the second in which the rivals come in.
  bool fights = false;
  std::set<double> decided;       // who has won or fallen
  std::map<double, int> absence;  // seconds without a connection, by role
};
/// Of a player who has fought, and of the server once somebody has won.
struct SurvivorResult {
  // Runs are told apart by the end of the activity, so a mark from an earlier day doesn't match
  // today's.
  std::int32_t run = 0;   // the end of the activity
  std::int32_t paid = 0;  // the same, once the player has his reward
};

/// Nothing is left to fight for after that.
bool hasFought(Player& player) {
  const std::int32_t run = activityEnd(player.server, kLastSurvivor);
  // An end of 0 means that the activity isn't on. Otherwise the player's own mark or the server's
  // is enough to shut him out.
  return run != 0 && (player.kept<SurvivorResult>().run == run ||
                      player.server.shared().kept<SurvivorResult>().run == run);
}

void leaveSurvivorsSoon(Player& player) {
  player.after(5, [](Player& fighter) {
    // He may have left by himself within the five seconds, and must not be pulled out of another
    // place.
    if (activityOf(fighter) == kLastSurvivor) sendBack(fighter);
  });
}

std::vector<double> standingSurvivors(Map& field) {
  std::vector<double> standing;
  field.visitAll([&](Player& player) {
    // Players without a connection are still among these; dropAbsentSurvivors counts their
    // absence. Companions don't count as fighters.
    if (!player.isCompanion() && !field.state<SurvivorField>().decided.contains(player.id()))
      standing.push_back(player.id());
  });
  return standing;
}

/// The opponents of one who stands: the rivals and the other players.
void tellSurvivors(Map& field) {
  // max keeps the unsigned size from wrapping round when nobody stands. Three standing give 2
  // others.
  const auto others = static_cast<int>(std::max<std::size_t>(standingSurvivors(field).size(), 1) - 1),
             fallen = static_cast<int>(field.state<SurvivorField>().decided.size());
  // With two rivals alive, three players standing and one fallen, 4 opponents are left of 4 + 2 +
  // 1 = 7.
  field.tell(m_activity_terminator_pk_toc{field.monstersAlive() + others, kSurvivorRivals + others + fallen,
                                          activityEnd(field.server, kLastSurvivor)});
}

void decideSurvivor(Player& player, bool won) {
  constexpr int experiencePill = 22800101, kBestUnderHeaven = 1074;
  sendLetter(player, won ? "天下第一获胜奖励" : "天下第一参与奖励", "感谢参加天下第一，绑金奖励已直接发放。",
             times({item(experiencePill), boundSilver(100000)}, won ? 5 : 1));
  const std::int32_t run = activityEnd(player.server, kLastSurvivor);
  // Two equal fields mean that the reward is given, and the RunLost answer then leaves the mark in
  // place.
  player.kept<SurvivorResult>() = {run, run};
  if (won) passTitle(player, kBestUnderHeaven);
  player.send(m_war_terminator_result_toc{won});
  leaveSurvivorsSoon(player);
}

/// Whoever still stands alone has won. When the time is up, the others have only taken part.
void decideSurvivors(Map& field, bool timeIsUp) {
  const std::vector<double> standing = standingSurvivors(field);
  // Before the rivals come in no monster is alive, so without the test of fights a lone player
  // would win during the peace.
  const bool won = standing.size() == 1 && field.state<SurvivorField>().fights && field.monstersAlive() == 0;
  if (!won && !timeIsUp) return;
  // Closes the battle through hasFought even for players who haven't been in it.
  if (won) field.server.shared().kept<SurvivorResult>().run = activityEnd(field.server, kLastSurvivor);
  for (const double role : standing) {
    // Marked before he is paid, so that a later death or second doesn't decide him again.
    field.state<SurvivorField>().decided.insert(role);
    field.server.visit(role, [won](Player& player) { decideSurvivor(player, won); });
  }
}

/// Nobody can beat whoever has lost the connection, so he is out after a minute, or sooner if nobody else is
/// left to fight.
void dropAbsentSurvivors(Map& field) {
  SurvivorField& state = field.state<SurvivorField>();
  const std::vector<double> standing = standingSurvivors(field);
  const auto isHere = [&](double role) { return field.find(role) != nullptr; };
  // Once no rival lives and at most one of those standing is connected, the absent have 10 seconds
  // instead of a minute, and the one who waits can win soon.
  const bool isOver = field.monstersAlive() == 0 && std::ranges::count_if(standing, isHere) <= 1;
  const int patience = isOver ? 10 : kMinute;
  for (const double role : standing) {
    if (isHere(role)) {
      // Coming back wipes the count, so it takes an unbroken absence to be put out.
      state.absence.erase(role);
    } else if (++state.absence[role] >= patience) {
      state.decided.insert(role);
      field.server.visit(role, [](Player& player) { decideSurvivor(player, false); });
      tellSurvivors(field);
    }
  }
}

void runLastSurvivor(Map& map) {
  map.state<Knockout>().on = true;
  map.peaceUntil = map.server.now() + kPeaceSeconds;
  map.state<SurvivorField>().fightFrom = static_cast<std::int32_t>(map.peaceUntil);
  map.onEnter = [](Player& player) {
    const SurvivorField& field = player.map->state<SurvivorField>();
    // Whoever is already decided but enters again is sent off after a few seconds and gets no
    // counts.
    if (field.decided.contains(player.id())) return leaveSurvivorsSoon(player);
    field.fights ? tellSurvivors(*player.map) : player.send(m_activity_terminator_peace_toc{field.fightFrom});
  };
  map.onSecond = [](Map& field) {
    SurvivorField& state = field.state<SurvivorField>();
    // The marks below aren't set during the peace, so leaving then doesn't use up the battle.
    if (field.server.now() < state.fightFrom) return;
    // Who leaves now could come back in full health.
    for (Player* player : field.players)
      player->kept<SurvivorResult>().run = activityEnd(field.server, kLastSurvivor);
    // exchange gives the old value. It is false in the first second of the fight, which goes on to
    // bring in the rivals, and true afterwards, when absences and a possible victory are checked.
    if (std::exchange(state.fights, true)) {
      dropAbsentSurvivors(field);
      return decideSurvivors(field, false);  // somebody may have left
    }
    Player& fighter = *field.players.front();
    // Takes the places 1 to 4 and passes over the first of the list.
    for (const Rival& rival : rivals().subspan(1, kSurvivorRivals))
      spawnMirror(field, fighter, rival, field.near(cellOf(fighter.role().pos.pos), 6), kShareInACrowd);
    tellSurvivors(field);
  };
  map.onMonsterDied = [](Monster&, Player& killer) { tellSurvivors(*killer.map); };
  // The fall of the last rival may leave a single player standing, so the victory is tested here
  // as well as after a death and each second.
  map.onCleared = [](Player& player) { decideSurvivors(*player.map, false); };
  map.onDeath = [](Player& player) {
    // insert tells whether he is new among the decided. A second death must not pay him again.
    if (!player.map->state<SurvivorField>().decided.insert(player.id()).second) return;
    decideSurvivor(player, false);
    // Has to follow the insertion above, so that the fallen no longer counts as standing and the
    // last one left can win.
    decideSurvivors(*player.map, false);
    tellSurvivors(*player.map);
  };
  map.onTimeUp = [](Map& field) { decideSurvivors(field, true); };
}

void joinRace(Player& player, const m_race_join_tos& ask) {
  for (const std::int16_t id : {kNightBattle, kSecretTrial, kLastSurvivor}) {
    // ask.activity_id holds the race number, not an activity's id. It is translated here, and the
    // usual joining of activities does the rest.
    if (found(gameconfig::activity[id]).actType2 == ask.activity_id)
      return player.ask(m_activity_join_tos{id});
  }
  refuse(Error::notOpen);
}

const Answers races = {
    on(joinRace),
    onIf([](Player& player,
            const m_activity_join_tos& ask) { return ask.activity_id == kLastSurvivor && hasFought(player); },
         [](Player&, const m_activity_join_tos&) { refuse(Error::doneToday); }),
    when(payRacers),
    when([](Player& player, const RunLost& run) {
      SurvivorResult& result = player.kept<SurvivorResult>();
      // A run lost before the reward wipes the mark, so the player may enter again. After the
      // reward the mark stays.
      if (run.mapId == mapOfRace(kLastSurvivor) && result.paid != result.run) result = {};
    }),
    when([](Player& player, const Looks& looks) {
      // Building the looks is what draws a player's camp, as campOf draws for whoever has none
      // yet.
      if (isRacing(player)) looks.role.battle_team = campOf(*player.instance, player.id());
    }),
    whenDid(Deeds::killedPlayer,
            [](Player& player, const Deed&) {
              // The deed can come from other maps too, where the killer may have no standing to
              // score on.
              if (player.map && isRacing(player)) scoreKill(player);
            }),
    on([](Player& player, const m_race_quit_tos&) { sendBack(player); }),
    on([](Player& player, const m_race_rank2_tos& ask) {
      player.send(m_race_rank2_toc{ask.activity_id, raceRanking(player, ask.activity_id)});
    }),
    when([](Player& player, const ActivityMapOpened& opened) {
      // The last survivor has rules of its own, while the two races by score share one set and
      // differ in camps and rewards.
      if (opened.id == kLastSurvivor) runLastSurvivor(opened.map);
      if (opened.id == kNightBattle || opened.id == kSecretTrial)
        runScoredRace(player, opened.map, gameconfig::activity.at(opened.id));
    }),
};

}  // namespace
}  // namespace practice
