// The rebirth boss: one fight a day, for experience that ingots can multiply.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/zhuansheng_boss.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/grade_boss.h"
#include "gamecore/util/strings.h"
#include "practice/hud/icons.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

struct GradeBossDay {
  bool fought = false;
  int wonOn = 0;  // the map whose reward waits
};

int gradeBossMapOf(Player& player) { return 620007 + std::clamp((player.grade() - 1) / 2, 0, 6); }

void enterGradeBoss(Player& player, const m_common_fb_enter_tos& ask) {
  requireLevel(player, 0, 1);
  require(ask.fb_map_id == gradeBossMapOf(player), Error::badRequest);
  require(!std::exchange(player.today<GradeBossDay>().fought, true), Error::doneToday);
  did(player, "challengedGradeBoss");
  Map& map = openTimedInstance(player, ask.fb_map_id, [](Player&) {});
  const auto boss = gameconfig::forClass(gameconfig::zhuansheng_boss[map.id]->boss_id, player.category());
  map.spawn(wholeNumber(boss), {17, 30}, false);
  map.onDeath = [](Player& loser) { loser.send(m_grade_boss_result_toc{0}); };
  map.onCleared = [](Player& killer) {
    killer.today<GradeBossDay>().wonOn = killer.map->id;
    killer.send(m_grade_boss_result_toc{1});
  };
  sendTo(player, map);
}

void claimGradeBoss(Player& player, const m_grade_boss_fetch_tos& ask) {
  int& wonOn = player.today<GradeBossDay>().wonOn;
  const ZhuanshengBossRow& row = found(gameconfig::zhuansheng_boss[wonOn], Error::claimedOrUnearned);
  const bool multiplied = ask.type == 2;
  const int most = isIconOn(player, ActIconConstant::QING_DIAN) ? 5 : 3;
  trade(player, {gold(multiplied ? row.jieri_mult : 0)},
        times({experience(row.reward_exp)}, multiplied ? most : 1));
  wonOn = 0;
  player.send(m_grade_boss_fetch_toc{});
}

const Answers gradeBosses = {
    on([](Player& player, const m_grade_boss_info_tos&) {
      player.send(m_grade_boss_info_toc{!player.today<GradeBossDay>().fought, gradeBossMapOf(player)});
    }),
    onIf(
        [](Player&, const m_common_fb_enter_tos& ask) {
          return gameconfig::zhuansheng_boss[ask.fb_map_id] != nullptr;
        },
        enterGradeBoss),
    on(claimGradeBoss),
};

}  // namespace
}  // namespace practice
