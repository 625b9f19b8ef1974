// Rebirth and soul refining: both are paid with what character levels are exchanged for.
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/soul_vo.h"
#include "gamecore/proto/grade.h"
#include "gamecore/proto/soul.h"
#include "practice/growth/growth.h"
#include "practice/missions/mission.h"

namespace practice {
namespace {

constexpr int kRebirthLevel = 80;
constexpr int kSoulPower = 22, kSoulExchangeLevel = 111;

struct CultivationExchanges {
  int made = 0;
};

// Holders of the card have a daily limit of their own, read anew on each call, so a card gained
// during the day changes the number at once.
int cultivationExchangesLeft(Player& player) {
  const bool holdsCard = player.role().attr.yueka_vip > 0;
  return GameUtil::miscNumber(holdsCard ? "yueka_grade_exchange_times" : "grade_exchange_times") -
         player.today<CultivationExchanges>().made;
}

void sendCultivationExchanges(Player& player) {
  player.send(m_grade_info_toc{cultivationExchangesLeft(player)});
}

void exchangeForCultivation(Player& player, const m_grade_convert_tos&) {
  // One level above the bound for rebirth, so that a character who gives up one level still stands
  // at 80 and can be reborn.
  requireLevel(player, kRebirthLevel + 1);
  // Without a further grade cultivation has no use, so the exchange is refused before anything
  // changes.
  require(gameconfig::gradeVO[player.grade() + 1], Error::highestLevel);
  require(cultivationExchangesLeft(player) > 0, Error::doneToday);
  // The gain depends on the present level, so it has to be read before giveUpLevel().
  give(player,
       {points(Change::cur_cultivation, found(gameconfig::levelVO[player.level()]).exchange_grade_xiuwei)});
  ++player.today<CultivationExchanges>().made;
  giveUpLevel(player);
  player.send(m_grade_convert_toc{cultivationExchangesLeft(player)});
}

void beReborn(Player& player, const m_grade_upgrade_tos&) {
  requireLevel(player, kRebirthLevel);
  const GradeVoRow& next = found(gameconfig::gradeVO[player.grade() + 1], Error::highestLevel);
  // Checked apart from pay() so that the player reads a message about cultivation.
  require(player.role().attr.cur_cultivation >= next.need_xiuwei, "修为不足");
  pay(player, {points(Change::cur_cultivation, next.need_xiuwei)});
  setAttribute(player, Change::grade, next.level);
  showLooks(player);
  player.send(m_grade_upgrade_toc{});
}

// A reference into the kept info message: writing to it also changes what the next soul info
// request sends.
std::int32_t& soulLevel(Player& player) { return player.kept<m_soul_info_toc>().soul_level; }

// Shared by refining and the command. The price is the caller's concern.
void setSoul(Player& player, const SoulVoRow& row) {
  soulLevel(player) = row.level;
  reached(player, Deeds::soul, row.level);
  refreshAttributes(player);
}

void refineSoul(Player& player, const m_soul_level_up_tos&) {
  const SoulVoRow& next = found(gameconfig::soulVO[soulLevel(player) + 1], Error::highestLevel);
  pay(player, {score(kSoulPower, next.need_shenli)});
  setSoul(player, next);
  player.send(m_soul_level_up_toc{next.level});
}

// Only fills up soul power and leaves the soul level alone; refineSoul() spends the power. The
// silver price follows the next soul level, but the yield follows the character's level.
void exchangeForSoulPower(Player& player, const m_soul_exchange_tos&) {
  requireLevel(player, kSoulExchangeLevel);
  const SoulVoRow& next = found(gameconfig::soulVO[soulLevel(player) + 1], Error::highestLevel);
  // As with cultivation, the yield is read from the level row before that level is given up.
  trade(player, {anySilver(next.need_silver)},
        {score(kSoulPower, found(gameconfig::levelVO[player.level()]).exchange_soul)});
  giveUpLevel(player);
  player.send(m_soul_exchange_toc{});
}

const Answers rebirth = {
    on([](Player& player, const m_grade_info_tos&) { sendCultivationExchanges(player); }),
    on(exchangeForCultivation),
    on(beReborn),
    whenNewDay(sendCultivationExchanges),
    missionsReach(9, Deeds::grade),
    when([](Player& player, Attributes& sum) { sum.addRow(found(gameconfig::gradeVO[player.grade()])); }),

    on([](Player& player, const m_soul_info_tos&) { player.send(player.kept<m_soul_info_toc>()); }),
    on(refineSoul),
    on(exchangeForSoulPower),
    when([](Player& player, Attributes& sum) {
      // Level 0 needs a row in soulVO too, since this runs for players who have never refined
      // their soul.
      if (sum.heroSeq == 0) sum.addRow(found(gameconfig::soulVO[soulLevel(player)]));
    }),
    command("soul LEVEL",
            [](Player& player, const Words& words) {
              setSoul(player, found(gameconfig::soulVO[words.number(0)]));
              player.send(player.kept<m_soul_info_toc>());
            }),
};

}  // namespace
}  // namespace practice
