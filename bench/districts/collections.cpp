/*
 * Checks that the collections stay cheap where they are asked often or hit by much at once. The
 * gate and the achievements are measured as costs; the full bag counts how often two models
 * announce a change. That last figure is a number of events and does not depend on the machine's
 * speed.
 */
#include "bench/districts/bench.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/achievement.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_model.h"
#include "gamecore/proto/achievement.h"
#include "gamecore/stores/bag_model.h"

namespace {

// Entered without `veteran`, unlike the others here. One allocation in either question breaks the
// goal.
const Benchmark artifactGate{"collections/gate", [](Bench& game) {
                               game.enter();
                               game.allocations("asking for a closed and an open system", 0, [] {
                                 GameUtil::isOpenSystem(ArtifactSystem::achievement, "成就", true);
                                 GameUtil::isOpenSystem(ArtifactSystem::secondGeneration, "裁决之路", true);
                               });
                             }};

const Benchmark allAchievements{"collections/achievements", [](Bench& game) {
                                  game.enter({.veteran = true});
                                  m_achievement_info_toc reply{.medal_level = 1, .medal_star = 1};
                                  // One entry for each row of the table, so the reply grows with
                                  // the game data.
                                  for (const AchievementRow& row : gameconfig::achievement)
                                    reply.achievements.push_back({row.classifyID, row.eventID, 2});
                                  game.milliseconds("a reply of 750 achievements", 2, [body = encode(reply)] {
                                    Bench::hear<m_achievement_info_toc>(body);
                                  });
                                }};

const Benchmark fullBag{
    "collections/redPoints", [](Bench& game) {
      game.enter({.veteran = true});
      // Lets the events of entering pass before the counting starts.
      game.pass(4);
      int heirlooms = 0, cards = 0;
      // Held in a named array so that both go on listening to the end of the lambda.
      const Subscription counting[] = {ChuanshiModel::getInstance().checked.listen([&] { ++heirlooms; }),
                                       TuJianModel::getInstance().changed.listen([&] { ++cards; })};
      BagModel& bag = BagModel::getInstance();
      // Runs until no cell is empty. Even ids become one type and odd ids the other: 900000 is a
      // 1110106, 900001 a 30100001.
      for (int id = 900'000; const std::optional<int> cell = bag.getEmptyItemPosition(); ++id) {
        p_goods goods;
        goods.id = id;
        goods.bagid = 1;
        goods.position = static_cast<std::int16_t>(*cell);
        goods.typeid_ = id % 2 == 0 ? 1110106 : 30100001;
        goods.num = 1;
        bag.addGoods(goods, {.isFill = true});
      }
      // No time passes while the bag fills, so the models may gather all additions into one
      // announcement. One that announced every item would count as many as there were free cells.
      game.pass(0.5);
      game.figure("heirloom red points after a full bag", heirlooms, 1, "times");
      game.figure("card red points after a full bag", cards, 1, "times");
    }};

}  // namespace
