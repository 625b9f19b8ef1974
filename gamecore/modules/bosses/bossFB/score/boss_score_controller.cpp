// Hears of the boss score's ladder. Its page is dormant, but its hint counts in the boss hall.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/boss_page_window.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_model.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_view.h"

namespace {

// Feeds the replies about the ladder into BossScoreModel and then refreshes the hall's hint, which
// reads that store.
struct BossScoreController : Feature {
  void init() override {
    const auto requestLadder = [] { ProtoManager::send(m_boss_score_info_tos{}); };
    onGameEnter(requestLadder, 0.5);
    on<m_boss_score_info_toc>([](const m_boss_score_info_toc& info) {
      // A level without a row or a negative count drops the whole reply, so the store keeps its
      // last good state.
      if (!isOnLadder(info.level) || info.exchange_num < 0) return;
      BossScoreModel::getInstance().setBossScoreInfo(info);
      BossFBModel::getInstance().updateTipNum();
    });
    // The level is stored before the event goes out, so its listeners already read the new one.
    on<m_boss_score_level_up_toc>([](const m_boss_score_level_up_toc& reply) {
      if (!isOnLadder(reply.level)) return;
      BossScoreModel::getInstance().setCurrLevel(reply.level);
      BossFBModel::getInstance().updateTipNum();
      Dispatcher::dispatchEvent(EventType::RECV_BOSS_SCORE_LEVEL_UP_TOC);
    });
    // Only tells the player the outcome; the stored count of exchanges is not touched here.
    on<m_boss_score_exchange_toc>(
        [](auto& reply) { NotifyOnScreen::add(reply.is_succ ? "兑换成功" : "兑换失败"); });
    window<BossPageWindow<BossScoreView>>(EventType::OPEN_CLOSE_BOSS_SCORE_PAGE,
                                          {.sheets = {"allPlist/bossScore.plist"}, .dormant = true});
  }

  // Accepts just the levels that have a row, and logs the others.
  static bool isOnLadder(int level) {
    if (!gameconfig::bossScore[level]) Log::warn("bossFB", "boss score level {} has no row", level);
    return gameconfig::bossScore[level] != nullptr;
  }
};
const FeatureOf<BossScoreController> bossScoreController{"bossFB"};

}  // namespace
