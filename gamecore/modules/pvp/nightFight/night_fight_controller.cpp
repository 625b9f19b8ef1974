// Follows the battle, and shows its panel over the darkened map.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/small_rank_view.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/pvp/nightFight/night_fight_events.h"
#include "gamecore/modules/pvp/nightFight/night_fight_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/race.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/side_panel.h"

namespace {

// The panel keeps no battle data of its own. Each event makes it read NightFightModel again, so
// whoever raises one must have stored the new data first.
class NightFightView : public ui::BaseLayer {
 public:
  NightFightView() : BaseLayer(ui::Touches::ignored, LayerManager::uiLayer->getContentSize()) {
    ranks_ = ui::showSidePanel(make<SmallRankView>());
    ui::closeWith(*this, ranks_);
    ranks_->setExitCallback([] { ProtoManager::send(m_race_quit_tos{}); });
    clock_ = ui::addChild(*this, ui::newNode());
    // The darkening belongs to the shared scene view and not to this layer, so it would outlive
    // the panel if onExit didn't take it away.
    SceneView::getInstance().setBgColor({0, 0, 0, 150});
    listen(EventType::UPDATE_VIEW_NIGHT_FIGHT, [this] { refresh(); });
    listen(EventType::CAMP_UPDATE_VIEW_NIGHT_FIGHT, [this] { announceCampChange(); });
    keep(NightFightModel::getInstance().lastTime.watch([this] { countDown(); }));
    // endTimeArrived stores lastTime before it makes this panel, so that change came too early for
    // the watch above. The first countdown is therefore started by hand, and the watch restarts it
    // when the end time moves.
    countDown();
  }

  void onExit() override {
    BaseLayer::onExit();
    SceneView::getInstance().removeBgColor();
    recolorMyName();
  }

 private:
  static void recolorMyName() {
    if (MyPlayer* me = ElementsManager::justGetMyPlayer()) me->updatePlayerNameColor();
  }

  void refresh() {
    const auto& battle = NightFightModel::getInstance();
    // Ranks and own score arrive in separate messages, and either may come first. Whichever is
    // still missing leaves its part of the side panel as it was.
    if (battle.raceScore) ranks_->setMyInfo(battle.raceScore->rank, battle.raceScore->score);
    if (battle.raceRank.empty()) return;
    std::vector<SmallRankView::Entry> entries;
    entries.reserve(battle.raceRank.size());
    for (const p_race_score& entry : battle.raceRank) entries.push_back({entry.role_name, entry.score});
    ranks_->setScrollview(std::move(entries));
  }

  void countDown() {
    // The countdown calls this for the text of the side panel's tip, and the same call redraws the
    // large digits of the last minute. The two thus show the same number without a second timer.
    const auto show = [this](int left) {
      showLastMinute(left);
      return GameUtil::getFormatTimes6(left);
    };
    ui::startCountDown(*clock_, 0, NightFightModel::getInstance().lastTime.get(),
                       {.before = "剩余时间：", .show = show},
                       [this](const Text& text) { ranks_->setTipsString(text); });
  }

  void showLastMinute(int left) {
    // The old row goes before the check, so digits also vanish when a new end time lifts the count
    // above a minute. At 61 nothing is drawn, at 60 the first row appears, and each later call
    // replaces it.
    ui::removeSelf(lastMinute_);
    if (left > 60) return;
    auto row = make<ui::AutoCenterPanel>();
    row->addNode(ui::newSpr("#common/jieshu.png"));
    row->addNode(ui::newLabelAtlas(left, "number/endnum.png", {18, 23}));
    lastMinute_ = ui::addChildEx(*this, std::move(row), {0.5f, 0.705f});
  }

  void announceCampChange() {
    // The reference is set while a notice is counting. A second event in those five seconds is
    // ignored, as it would otherwise put another label on top and lose hold of the first.
    if (campNotice_) return;
    const auto words = [](int left) {
      return Pvp::tinted(markup("阵营将在{}秒后变更", Pvp::tinted(left, ui::color::green, 28)),
                         ui::color::yellow, 28);
    };
    campNotice_ = ui::addChildEx(*this, ui::newHtmlLabel(words(5)), {0.5f, 0.29f}, {}, anchored(0.5f, 0.5f));
    // The label starts at 5. The ticks bring left to 4, 3, 2 and 1 and rewrite the text; the fifth
    // tick reaches 0, recolours the player's name and removes the label. The count lives in the
    // lambda's own copy, hence mutable.
    campNotice_->every(1, [this, words, left = 5]() mutable {
      if (--left > 0) return campNotice_->setString(words(left));
      recolorMyName();
      ui::removeSelf(campNotice_);
    });
  }

  Ref<SmallRankView> ranks_;
  Ref<> clock_, lastMinute_;
  Ref<ui::HtmlLabel> campNotice_;
};

class NightFightController : public Feature {
  using Model = NightFightModel;

  void init() override {
    using namespace EventType;
    listen(CHANGED_MAP_A, [this] { mapChanged(); });
    listen(RACE_END_COUNT_TOC, [](const m_race_end_toc& end) {
      // The event carries the id of the race that has ended, so other races have to be filtered
      // out here.
      if (end.activity_id != Model::raceId) return;
      // The flag must be up before the call, which uses it up. If the player is still on the
      // battle map the call does nothing, and mapChanged tries again when he leaves.
      Model::getInstance().finalRankDue = true;
      askForFinalRank();
    });
    listen(RACE_RANK_NIGHT_FIGHT, [](const m_race_rank_toc& rank) {
      // Stored before the event goes out, because refresh takes the ranking from the model and not
      // from the event.
      Model::getInstance().raceRank = rank.list;
      Dispatcher::dispatchEvent(UPDATE_VIEW_NIGHT_FIGHT);
      // A ranking that arrives after the player has left must not bring back the icon that
      // mapChanged has hidden.
      if (onBattleMap()) SceneModule::showRankIcon(Model::getInstance().getRankListByRoleId());
    });
    listen(RACE_SCORE_NIGHT_FIGHT, [](const m_race_score_toc& score) {
      Model::getInstance().raceScore = score;
      Dispatcher::dispatchEvent(UPDATE_VIEW_NIGHT_FIGHT);
    });
    listen(RACE_NOTIFY_NIGHT_FIGHT, [] { Dispatcher::dispatchEvent(CAMP_UPDATE_VIEW_NIGHT_FIGHT); });
    listen(UPDATE_SPARE_TIME, [this](const m_map_option_toc& push) { endTimeArrived(push.countdown); });
    listen(LAST_RANK_VIEW_NIGHT_FIGHT, [](const m_race_rank2_toc& rank) {
      if (rank.activity_id == Model::raceId)
        ui::openWhenFree(OPEN_CLOSE_NIGHT_FIGHT_RANK_VIEW, {.data = rank.list});
    });
    on<m_race_kill_notify_toc>([](const auto& kill) { Dispatcher::dispatchEvent(RACE_KILL_NOTIFIED, kill); });
  }

  static bool onBattleMap() { return GameGlobal.map.mapId == Model::battleMap; }

  // The end time is what opens the panel, not the arrival on the map. Later pushes find panel_ set
  // and just move the countdown through lastTime.
  void endTimeArrived(int endTime) {
    if (!onBattleMap()) return;
    Model::getInstance().lastTime.setModel(endTime);
    if (!panel_) {
      // When the sheet can't be loaded the result is null and panel_ stays empty, so the next push
      // tries again.
      if (auto panel = Pvp::makeWithSheet<NightFightView>("allPlist/nightFight.plist"))
        panel_ = ui::addChild(*LayerManager::uiLayer, std::move(panel), At().z(-999));
    }
    SceneModule::showRankIcon(Model::getInstance().getRankListByRoleId());
  }

  void mapChanged() {
    // Arriving on the battle map needs no work here, since the panel waits for its end time. What
    // follows is the clean-up on any other map, and it does no harm when there was no battle.
    if (onBattleMap()) return;
    ui::removeSelf(panel_);
    SceneModule::hideRankIcon();
    askForFinalRank();
  }

  /// Who fights to the end sees it in town, and who has left early as soon as it is known.
  static void askForFinalRank() {
    // The order of the two conditions matters: on the battle map the exchange isn't reached, so
    // the flag survives until the player is elsewhere. There it is read and cleared in one step,
    // and one race end leads to one request.
    if (!onBattleMap() && std::exchange(Model::getInstance().finalRankDue, false))
      ProtoManager::send(m_race_rank2_tos{Model::raceId});
  }

  Ref<> panel_;
};

const FeatureOf<NightFightController> nightController{"nightFight"};

}  // namespace
