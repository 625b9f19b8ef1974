/*
 * Links the leaderboards to the server. Requests go out by board key; a reply is first rid of rows
 * with an unknown class and then stored in RankingModel, whose signal tells the listeners. The
 * statue reply takes a second path: it updates the first players and then refreshes the statue
 * characters in the scene.
 */
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/ranking/ranking_events.h"
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/modules/characters/ranking/ranking_view.h"
#include "gamecore/scene/elements/npc.h"

void RankingController::requestRankingListHandler(int nowSelectedKey) {
  ProtoManager::send(m_ranking_list_tos{.rank_key = static_cast<std::int16_t>(nowSelectedKey)});
}

namespace {

void boardArrived(m_ranking_list_toc record) {
  const RankRow* board = RankingModel::getBoard(record.rank_key);
  // A class column of 0 means that the board has none, so its rows are not checked; the same goes
  // for a key without a row.
  if (board && board->category_col != 0) {
    const auto skipped = std::erase_if(record.ranking_list, [&](const p_rank_row& row) {
      // A class that is no number reads as 0 and is dropped too.
      const int category = rankNumber(row, board->category_col);
      return category < 1 || category > 3;
    });
    if (skipped > 0)
      Log::warn("ranking", "board {} has {} rows of an unknown class", record.rank_key, skipped);
  }
  RankingModel::getInstance().updateRankingData(std::move(record));
}

void statuesArrived(const m_ranking_statue_toc& record) {
  constexpr int statueNpcs[] = {10000291, 10000292, 10000293};
  // The model is set first, so whatever an update reads from it is already new.
  RankingModel::getInstance().setFirstCateData(record.info);
  for (Npc& npc : ElementsManager::getAll<Npc>())
    if (std::ranges::count(statueNpcs, npc.ndata.id) > 0) npc.updateData(npc.ndata);
}

struct Leaderboards : Feature {
  void init() override {
    window<RankingView>(EventType::OPEN_CLOSE_RANKING_VIEW, {.sheets = {"allPlist/ranking.plist"}});
    on<m_ranking_list_toc>(boardArrived);
    on<m_ranking_statue_toc>(statuesArrived);
    // The boards have no rewards to show.
    on<m_ranking_reward_toc>([](auto&) {});
    on<m_ranking_can_reward_toc>([](auto&) {});
  }
};
const FeatureOf<Leaderboards> leaderboards{"ranking"};

}  // namespace
