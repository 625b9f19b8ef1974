// The gods war: each stage is a fight that opens the next, with a cooldown after it.
#include "gamecore/config/tables/godswar.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/godswar_cd.h"
#include "practice/pvp/rivals.h"

namespace practice {
namespace {

// Answers a request for a stage by checking level, cooldown and earlier stages, then starts a duel
// against one fixed rival. The end of the duel writes the player's kept progress and sends it to
// him. The next request is judged by that same record, so the fight's outcome matters only through
// it.
constexpr Rival kStageKeeper{.name = "守关神将", .category = 1, .strength = 1};

struct GodsWarProgress {
  int passedMap = 0;
  std::int32_t cooledAt = 0;
};

void sendGodsWar(Player& player) {
  const auto& progress = player.kept<GodsWarProgress>();
  player.send(m_godswar_cd_toc{std::max(0, progress.cooledAt - player.now()), progress.passedMap});
}

void enterGodsWarStage(Player& player, const m_common_fb_enter_tos& ask) {
  const GodswarRow& stage = found(gameconfig::godswar[ask.fb_map_id]);
  const auto& progress = player.kept<GodsWarProgress>();
  requireLevel(player, stage.openLevel);
  require(progress.cooledAt <= player.now(), Error::cooldown);
  // Every stage with a lower map id must be passed: with passedMap 210003, a row 210004 bars
  // 210005, while 210002 may be fought again.
  for (const GodswarRow& other : gameconfig::godswar)
    require(other.mapId <= progress.passedMap || other.mapId >= stage.mapId, "请先通过前面的关卡");
  startDuel(player, stage.mapId, kStageKeeper, 5, [&stage](Player& fighter, bool won) {
    auto& mine = fighter.kept<GodsWarProgress>();
    // A loss starts the two minutes too, and max keeps a repeated early stage from lowering the
    // progress.
    mine = {won ? std::max(mine.passedMap, stage.mapId) : mine.passedMap, fighter.now() + 2 * kMinute};
    if (won) did(fighter, Deeds::clearedInstance, 1, stage.mapId);
    sendGodsWar(fighter);
  });
}

const Answers godsWar = {
    on([](Player& player, const m_godswar_cd_tos&) { sendGodsWar(player); }),
    onIf([](Player&,
            const m_common_fb_enter_tos& ask) { return gameconfig::godswar[ask.fb_map_id] != nullptr; },
         enterGodsWarStage),
    forVeteran([](Player& player) { player.kept<GodsWarProgress>().passedMap = 210006; }),
};

}  // namespace
}  // namespace practice
