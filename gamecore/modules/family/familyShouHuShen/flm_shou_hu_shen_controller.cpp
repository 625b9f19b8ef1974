/*
 * Feeds the server's guardian messages into FlmShouHuShenModel, whose listed and updated signals
 * then have the family's notice checked again. The reply to entering a guardian's instance
 * bypasses the model: it closes the family panel and puts up a map panel, which is removed at the
 * next map change.
 */
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/family/familyShouHuShen/guardian_events.h"
#include "gamecore/modules/family/familyShouHuShen/guardian_views.h"

namespace {

class FlmShouHuShenController : public Feature {
 public:
  void init() override {
    FlmShouHuShenModel& model = FlmShouHuShenModel::getInstance();
    window<FlmShouHuShenView>(EventType::OPEN_CLOSE_FAMILY_GUARDIAN_PAGE,
                              {.sheets = {"allPlist/ranking.plist", "allPlist/quanMingBoss.plist"}});
    on<m_sharefml_boss_list_toc>([&model](auto& reply) { model.initList(reply); });
    on<m_sharefml_boss_update_toc>([&model](auto& push) { model.updateInfor(push); });
    on<m_sharefml_boss_reward_toc>([&model](auto& reply) {
      // The tip comes with the server's reply, not with the press of the button.
      ui::showTip("领取成功");
      model.updateInforGetRewards(reply);
    });
    on<m_sharefml_boss_enter_toc>([this](auto& reply) { entered(reply); });
    // What these two change arrives as an update.
    on<m_sharefml_boss_sweep_toc>([](auto&) {});
    on<m_sharefml_boss_report_toc>([](auto&) {});
    listen(EventType::CHANGED_MAP_A, [this] { ui::removeSelf(panel_); });
    for (const Signal<>* changed : {&model.listed, &model.updated})
      hold(changed->listen([] { FamilyModel::getInstance().checkNotice(); }));
  }

 private:
  void entered(const m_sharefml_boss_enter_toc& reply) {
    // Closed before the row is looked up, so an unknown id also closes the family panel but puts
    // up no map panel.
    FamilyController::closeFamilyPanel();
    const SharefmlBossRow* row = gameconfig::sharefml_boss[reply.fb_id];
    if (!row) return Log::warn("family", "guardian {} is not in the tables", reply.fb_id);
    // A repeated reply keeps the panel that already stands, so there are never two.
    if (!panel_) panel_ = FamilyUi::showMapPanel<FlmShouHuShenFbInforView>(*row, reply.end_time);
  }

  Ref<FlmShouHuShenFbInforView> panel_;
};
const FeatureOf<FlmShouHuShenController> flmShouHuShenController{"familyShouHuShen"};

}  // namespace
