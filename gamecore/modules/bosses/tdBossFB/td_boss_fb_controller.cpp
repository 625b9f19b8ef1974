// Hears of the guard instance and puts its controls and its panel on the screen.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_cat_view.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_enter_view.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_view.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/proto/map.h"

namespace {

class TDBossFBController : public Feature {
 public:
  void init() override {
    // The model's test for guards is handed to the main screen, so the rule on which targets go
    // without a head is kept in one place, isMonsterInTD.
    MainScreen::guests.hidesTargetHead = TDBossFBModel::isMonsterInTD;
    window<TDBossFBEnterView>(EventType::OPEN_CLOSE_TD_BOSS_ENTER_PAGE);
    listen(EventType::OPEN_CLOSE_TD_BOSS_ENTRY_VIEW,
           [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 2}); });
    // The reply reaches the m_td_info_toc handler below, so unclaimed experience can be known
    // before the entry page is opened.
    onGameEnter([] { ProtoManager::send(m_td_info_tos{TDBossFBModel::mapId}); }, 0);
    followRun();
    followExperience();
  }

 private:
  void followRun() {
    listen(EventType::GUARD_DUNGEON_ENTERED,
           [] { BossController::setBossViewElement(make<TDBossFBView>()); });
    listen(EventType::GUARD_DUNGEON_LEFT, [this] { ui::removeSelf(controls_); });
    // TDBossFBView reads endTime on this same event, so the model has to be written before the
    // view counts down.
    listen(EventType::UPDATE_SPARE_TIME,
           [this](const m_map_option_toc& push) { model_.endTime = push.countdown; });

    on<m_td_enter_toc>([this](const m_td_enter_toc& entry) {
      // A repeated entry message adds no second set while the controls stand. The flag has to be
      // set before addControls, because the new view copies it into guiding_ as it is built.
      if (controls_) return;
      model_.firstInTdBoss = entry.first_enter;
      addControls();
    });
    on<m_td_info_toc>([this](const m_td_info_toc& info) {
      // A record of another map leaves the model alone but is still passed on, so a listener that
      // uses the record itself must look at its map_id.
      if (info.map_id == TDBossFBModel::mapId) model_.setData(info);
      Dispatcher::dispatchEvent(EventType::UPDATE_TD_INFO, &info);
      Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "dailyFB");
    });
    on<m_td_start_toc>([this](auto&) {
      // The flag comes before the event, since the side panel asks hasStarted() when it hears of
      // the start.
      model_.wavesStarted();
      Dispatcher::dispatchEvent(EventType::START_SHUA_GUAI_SUCCESS);
    });
    on<m_td_plant_toc>([](auto& reply) { Dispatcher::dispatchEvent(EventType::TD_PLANT_SUCCESS, reply); });
    on<m_td_plant_upgrade_toc>(
        [](auto& reply) { Dispatcher::dispatchEvent(EventType::TD_PLANT_INSPIRED, reply); });
    on<m_td_monster_over_toc>([](auto&) { Dispatcher::dispatchEvent(EventType::RECV_M_COPY_FINISH_TOC); });
  }

  void followExperience() {
    on<m_td_end_toc>([this](const m_td_end_toc& end) {
      if (end.map_id != TDBossFBModel::mapId) return;
      // Kept as got_exp, the run's experience makes the entry page show its claim face the next
      // time it refreshes.
      model_.changeData(end.exp);
      NotifyOnScreen::add(fmt::format("你可领取{}经验", end.exp));
    });
    on<m_td_exp_toc>([this](const m_td_exp_toc& claim) {
      if (claim.map_id != TDBossFBModel::mapId) return;
      ui::showTip(fmt::format("获得 经验{}", claim.exp));
      nothingLeftToClaim();
    });
    listen(EventType::GUARD_DUNGEON_SWEPT, [this] { nothingLeftToClaim(); });
  }

  // Shared by a claim and a sweep. The null record makes the entry page redraw from the model,
  // while the side panel ignores it.
  void nothingLeftToClaim() {
    model_.changeData(0);
    Dispatcher::dispatchEvent(EventType::UPDATE_TD_INFO, nullptr);
  }

  void addControls() {
    auto sheet = ui::addPlist("allPlist/dungeon.plist");
    // Without the sheet no controls are made and controls_ stays empty, so the next entry message
    // tries again.
    if (!sheet) return;
    const Size screen = LayerManager::uiLayer->getContentSize();
    // On a layer of 960 x 640 this gives x = (960 - 370) / 2 = 295 and y = 640 - 180 - 100 = 360.
    controls_ = ui::addChild(*LayerManager::uiLayer, make<TDBossFBCatView>(),
                             at((screen.width - TDBossFBCatView::size.width) / 2,
                                screen.height - 180 - TDBossFBCatView::size.height));
    // The controls own the sheet, which ties its lifetime to theirs.
    controls_->keep(std::move(sheet));
  }

  TDBossFBModel& model_ = TDBossFBModel::getInstance();
  Ref<> controls_;
};
const FeatureOf<TDBossFBController> tdBossFBController{"tdBossFB"};

}  // namespace
