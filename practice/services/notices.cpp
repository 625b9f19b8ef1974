// Strategy articles, the notices of newly opened systems, and sharing.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/gonglue.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/proto/gonglue.h"
#include "gamecore/proto/level_notice_info.h"
#include "gamecore/proto/welfare.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

struct ArticleRewards {
  Claimed claimed;
};

// The answer lists the claimed ids as they are kept, so a player who has fetched nothing gets an
// empty list.
void sendFetchedArticles(Player& player, const m_gonglue_info_tos&) {
  const Claimed& claimed = player.kept<ArticleRewards>().claimed;
  player.send(m_gonglue_info_toc{.fetch_list = {claimed.begin(), claimed.end()}});
}

void fetchArticleReward(Player& player, const m_gonglue_fetch_tos& ask) {
  const GonglueRow& row = found(gameconfig::gonglue[ask.id]);
  // The cells item[1] to item[5] are read, and index 0 is left out. Only a cell with exactly two
  // numbers, an item type and an amount, adds to the reward; one that holds a single number is
  // passed over.
  Things reward;
  for (int i = 1; i <= 5; ++i)
    if (const auto numbers = gameconfig::numbers(row.item[i]); numbers.size() == 2)
      reward.push_back(item(static_cast<int>(numbers[0]), numbers[1]));
  const bool readable =
      player.level() >= row.level && player.grade() >= row.grade && player.server.serverDay() >= row.open_day;
  claim(player, player.kept<ArticleRewards>().claimed, ask.id, readable, reward);
  player.send(m_gonglue_fetch_toc{.id = ask.id});
}

/// A system with a link is announced when the player's last level was the one that it waited for.
void announceOpenedSystem(Player& player, const LevelChanged& change) {
  // Only a rise by exactly one level announces anything: 30 to 31 does, while a jump from 30 to 35
  // or a lost level does not. The first row that fits ends the search, so one change sends at most
  // one notice.
  if (change.level != change.before + 1) return;
  for (const LevelNotice3Row& row : gameconfig::levelNotice3)
    if (row.open_level == change.level && row.operate != "-1" && row.open_days <= player.server.serverDay() &&
        row.open_grade <= player.grade())
      return player.send(m_level_notice_info_toc{.id = static_cast<std::int16_t>(row.id)});
}

struct OpeningLetters {
  Claimed rows;  // of levelNotice3
};

/// Each system that has opened and whose letter hasn't been written.
void eachNewSystem(Player& player, const std::function<void(const LevelNotice3Row&)>& work) {
  // The insert has to stay the last condition. It marks the row as done, so a row that fails an
  // earlier test stays unmarked and gets its turn once level, grade or day allow it. A merged
  // server passes over the day of opening.
  for (const LevelNotice3Row& row : gameconfig::levelNotice3)
    if (row.item != "0" && row.open_level <= player.level() && row.open_grade <= player.grade() &&
        (row.open_days <= player.server.serverDay() || player.server.merged()) &&
        player.kept<OpeningLetters>().rows.insert(row.id).second)
      work(row);
}

// Runs after a change of level and on a new day, since either can open a system. A jump over
// several levels writes the letters of all the systems in between.
void writeOpeningLetters(Player& player) {
  eachNewSystem(player, [&](const LevelNotice3Row& row) {
    sendLetter(player, std::string(row.biaoti), std::string(row.zhengwen), thingsOf(player, row.item));
  });
}

constexpr int treasureKey = 20000401;

void countShare(Player& player, const m_welfare_sdk_share_tos& ask) {
  // The count lives in the info message itself, which is sent as it stands when the client asks.
  // The old value decides: the first share finds 0 and earns the reward, the second finds 1 and
  // doesn't.
  const bool first = player.kept<m_welfare_sdk_share_info_toc>().num++ == 0;
  if (first) give(player, {boundGold(200), item(treasureKey, 5)});
  player.send(m_welfare_sdk_share_toc{.is_first = first, .platform = ask.platform});
}

const Answers noticeAnswers = {
    on(sendFetchedArticles),
    on(fetchArticleReward),
    when(announceOpenedSystem),
    when([](Player& player, const LevelChanged&) { writeOpeningLetters(player); }),
    whenNewDay(writeOpeningLetters),
    // Who begins at a higher level has those systems already.
    whenCreated([](Player& player) { eachNewSystem(player, [](const LevelNotice3Row&) {}); }),
    on([](Player& player, const m_welfare_sdk_share_info_tos&) {
      player.send(player.kept<m_welfare_sdk_share_info_toc>());
    }),
    on(countShare),
};

}  // namespace
}  // namespace practice
