/*
 * Connects the achievement model to the server, the windows and the notices. Replies are written
 * into the model first, then the notice is worked out again, and only then do events tell the open
 * windows to read the model. Changes of level, score or opened system touch no achievement data
 * and just refresh the notice.
 */
#include "gamecore/common/feature.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/achievement/achievement_view.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/zhanli_panel.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"

namespace {

AchievementModel& achievementStore() { return AchievementModel::getInstance(); }

struct AchievementController : Feature {
  void init() override {
    using namespace EventType;
    using Dispatcher::dispatchEvent;
    window<AchievementView>(OPEN_CLOSE_ACHIEVEMENT_VIEW, {.sheets = {"allPlist/achievement.plist"}});
    window<AchievementCardsView>(OPEN_CLOSE_ACHIEVEMENT_CARDS_VIEW,
                                 {.sheets = {"allPlist/achievement.plist"}, .dormant = true});
    // The predicate is asked anew each time, so the notice needs no state of its own here.
    hold(ZhanliPanel::addNotice(ZhanliPanel::achievement, [] { return achievementStore().isNotice(); }));

    const auto requestInfo = [] { ProtoManager::send(m_achievement_info_tos{}); };
    onGameEnter(requestInfo);
    listen(ROLE_LEVEL_CHANGED, [] { achievementStore().updateTipNum(); });
    listen(EXCHANGE_SCORE_CHANGE, [](ScoreTotal score) {
      if (score.type == ExchangeShopModel::CHENGJIU) achievementStore().updateTipNum();
    });
    // The notice is withheld until this system is open, so its opening calls for another look.
    listen(SHEN_QI_OPENED_SYSTEM, [](int system) {
      if (system == ArtifactSystem::achievement) achievementStore().updateTipNum();
    });

    on<m_achievement_info_toc>([](const auto& reply) {
      // A full list: it replaces the record of which achievements were listed, where the push
      // below leaves that record alone.
      achievementStore().updateAchievementInfo(reply.achievements, true);
      achievementStore().setMedal({reply.medal_level, reply.medal_star});
      // Comes after both the achievements and the medal are stored, because the notice depends on
      // the two together.
      achievementStore().updateTipNum();
      dispatchEvent(MEDAL_LEVEL_CHANGED);
      dispatchEvent(ACHIEVEMENT_INFO_CHANGED);
    });
    on<m_achievement_update_toc>([](const auto& push) {
      const p_achievement record = {push.classify_id, push.achieve_id, push.reward_status, push.cur_progress};
      // A single record is passed as a span of length one; it only has to last for this call.
      achievementStore().updateAchievementInfo({&record, 1}, false);
      achievementStore().updateTipNum();
      dispatchEvent(ACHIEVEMENT_INFO_CHANGED);
      RoleController::playRoleLevelUpEffect();
    });
    on<m_achievement_medal_upgrade_toc>([](const auto& reply) {
      achievementStore().setMedal({reply.medal_level, reply.medal_star});
      achievementStore().updateTipNum();
      // The medal's next step follows from the new medal, so listeners must find setMedal already
      // done.
      dispatchEvent(MEDAL_LEVEL_CHANGED);
      RoleController::playRoleLevelUpEffect();
    });
  }
};
const FeatureOf<AchievementController> achievementFeature{"achievement"};

}  // namespace
