// What belongs to no one feature: the server's common error, the feedback on gains and growth, and the
// strategy articles.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/modules/services/systemGlobal/gain_feedback.h"
#include "gamecore/modules/services/systemGlobal/gonglue_model.h"
#include "gamecore/modules/services/systemGlobal/gonglue_view.h"
#include "gamecore/modules/services/systemGlobal/growth_effects.h"
#include "gamecore/modules/services/systemGlobal/system_global_events.h"
#include "gamecore/proto/gonglue.h"
#include "gamecore/stores/role_model.h"

namespace {

// Binds events and server messages to the code that shows or stores them. Only the growth part
// keeps state of its own: the last level seen, and two subscriptions that can end before the
// feature does.
class SystemController : public Feature {
  void init() override {
    on<m_common_error_toc>(showCommonError);
    initGains();
    initGrowth();
    initArticles();
  }

  void initGains() {
    using namespace EventType;
    // The table holds pointers, so listen() binds to the global events themselves. Each handler
    // copies its kind, because the loop variable ends with its pass.
    for (const auto& [event, kind] : {std::pair(&ROLE_GOLD_CHANGED, TipsConstant::GOLD),
                                      {&ROLE_BGOLD_CHANGED, TipsConstant::BGOLD},
                                      {&ROLE_SILVER_CHANGED, TipsConstant::SILVER},
                                      {&ROLE_BSILVER_CHANGED, TipsConstant::BSILVER}})
      listen(*event,
             [kind = kind](const AttributeChange& change) { GainFeedback::moneyChanged(kind, change); });
    listen(ROLE_EXP_CHANGED, GainFeedback::expChanged);
    listen(ROLE_WEIWANG_CHANGED, GainFeedback::prestigeChanged);
    listen(ROLE_NEXT_LEVEL_CULTIVATION_CHANGE, GainFeedback::cultivationChanged);
    listen(ROLE_SOUL_CHANGED, GainFeedback::soulChanged);
    listen(ROLE_MP_HP_CHANGED, GainFeedback::healthChanged);
    listen(ROLE_LEVEL_CHANGED, GainFeedback::levelChanged);
    listen(ROLE_GRADE_CHANGED, GainFeedback::gradeChanged);
  }

  void initGrowth() {
    listen(EventType::GAME_ENTER, [this] {
      // Noting the level at entry keeps the first change of the fight values from looking like a
      // rise from level 0.
      lastLevel_ = myRole.level;
      // Kept in a member so that a renewal of the stores can end it; the next GAME_ENTER binds it
      // again.
      fightWatch_ = RoleModel::getInstance().fightChanged.listen(
          [this](const p_role_fight& now, const p_role_fight& before) {
            // The exchange returns the old level and stores the new one in the same step. When the
            // level goes from 41 to 42, the first fight change after it passes 42 and the
            // following ones pass 0.
            const bool levelRose = myRole.level > std::exchange(lastLevel_, myRole.level);
            GrowthEffects::showAttributeRises(now, before, levelRose ? myRole.level : 0);
          });
    });
    // What another role brings with it is no growth.
    hold(storesRenewed().listen([this] { fightWatch_.end(); }));
    listen(EventType::ROLE_COMBAT_POWER_CHANGED, [this](const PowerChange& change) { powerChanged(change); });
  }

  /// Of rises that follow each other closely, the last is shown.
  void powerChanged(const PowerChange& change) {
    if (!GrowthEffects::isShowEff) return;
    // This stands before the test for a loss, so a loss also cancels the counter of a rise that is
    // still waiting.
    counterStart_.end();
    const std::int64_t total = change.newValue, rise = change.newValue - change.oldValue;
    if (rise < 0) return;
    // Each new change restarts the wait: with rises at 0, 0.1 and 0.2 seconds only the third is
    // counted, at about 0.5 seconds, and with its own rise, not the sum.
    counterStart_ =
        TimerManager::after(0.3, [total, rise] { GrowthEffects::showPowerChangedEffect(total, rise); });
    // Unlike the counter this is not delayed, and it does not look at the level: it runs for each
    // power change that gets past the two returns above.
    RoleController::playRoleLevelUpEffect();
  }

  void initArticles() {
    on<m_gonglue_info_toc>([](auto& reply) { GonglueModel::getInstance().setInfo(reply.fetch_list); });
    on<m_gonglue_fetch_toc>([](auto& reply) { GonglueModel::getInstance().updateInfo(reply.id); });
    onGameEnter([] { ProtoManager::send(m_gonglue_info_tos{}); }, 0);
    // The view has its own listener for this event; this one lets the model check its notice while
    // no window is open.
    listen(EventType::SYSTEM_ZERO_TIME, [] { GonglueModel::getInstance().checkNotice(); });
    window<GonglueView>(EventType::OPEN_CLOSE_GONGLUE_VIEW);
    // The icon gets a function instead of a value, so it can ask for the model's current state.
    hold(MainIcons::add("gonglue", {.isNotice = [] { return GonglueModel::getInstance().hasNotice(); }}));
  }

  // The level at the last fight change, or at entry; it is not updated by level events.
  int lastLevel_ = 0;
  Subscription fightWatch_, counterStart_;
};
const FeatureOf<SystemController> systemFeature{"systemGlobal/SystemController"};

}  // namespace
