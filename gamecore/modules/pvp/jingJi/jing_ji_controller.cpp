// The hub's window, and its return after a mirror fight.
#include "gamecore/common/feature.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_model.h"
#include "gamecore/modules/pvp/kingcity/kingcity_events.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/mine/mine_model.h"
#include "gamecore/modules/pvp/nearBody/near_body_events.h"
#include "gamecore/modules/pvp/nearBody/near_body_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_events.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_model.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/pk_mirror.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

// Feeds the hub's icon on the main screen. The siege has no part in it, just as its tab below gets
// no notice function. The calls stop at the first feature that says yes.
bool JingJiModel::isNotice() {
  return NearBodyModel::getInstance().isNotice() || WangZheFightModel::getInstance().isNotice() ||
         MineModel::getInstance().isNotice();
}

namespace {

// A frame of four tabs whose pages belong to other features: each page is hosted through that
// feature's own window event, so the hub needs to know their events and notices but not their
// views.
class JingJiView : public ui::BasePanel {
  using Model = JingJiModel;

 public:
  explicit JingJiView(const OpenClose& how) : BasePanel({.title = "竞技"}) {
    using namespace EventType;
    // Tab values count from 1 in the order of this list, so the list and the enum must change
    // together. An index outside 1 to 4 falls back to the first tab: 0 opens nearby, while 3 opens
    // the mine.
    pages_ =
        ui::Form(*this, "JingJiView")
            .add("pages",
                 ui::newTabPages({.pages = {{"附近的人", page(Model::nearby, OPEN_CLOSE_NEAR_BODY_PAGE),
                                             [] { return NearBodyModel::getInstance().isNotice(); }},
                                            {"王者阶梯", page(Model::ladder, OPEN_CLOSE_WANGZHEFIGHT_PAGE),
                                             [] { return WangZheFightModel::getInstance().isNotice(); }},
                                            {"矿洞血战", page(Model::mine, OPEN_CLOSE_MINE_ENTER_PAGE),
                                             [] { return MineModel::getInstance().isNotice(); }},
                                            {"皇城争霸", page(Model::siege, OPEN_CLOSE_KINGCITY_SHOW_PAGE)}},
                                  .selected = how.index >= Model::nearby && how.index <= Model::siege
                                                  ? how.index
                                                  : Model::nearby,
                                  .size = Pvp::pageSize}));
    // The guide points at the ladder's tab, which would be pointless if that tab is already the
    // selected one.
    if (PlayerGuideModule::getInstance().isGuideWangZheJieTi && pages_->getSelectedIndex() != Model::ladder)
      ui::newGuideTip(*pages_->tabBar()->getButtonAtIndex(Model::ladder), {.type = GuideSide::below});
    // The key is the one under which the controller adds the hub's icon; news about other icons is
    // ignored.
    listen(REFRESH_MAINICON_RED_NOTICES, [this](std::string_view key) {
      if (key == "jingji") pages_->updateRedPoints();
    });
    listen(GAME_NET_DISCONNECT, [this] { onCloseClickedHandler(); });
  }

 private:
  // Returns a maker that runs when the tab's page is needed, and notes the tab in PKType for the
  // return after a fight. The event is captured by reference, which is sound because the events
  // passed here are globals that outlive the view.
  static std::function<Own<Node>()> page(Model::Tab tab, WindowEvent& event) {
    return [tab, &event] {
      Model::getInstance().PKType = tab;
      return ui::newHostedPage(event, {}, Pvp::pageSize);
    };
  }

  Ref<ui::TabPages> pages_;
};

// Opens the hub for players of sufficient level, asks for the fight records once that level is
// reached, and brings the hub back after a mirror fight.
class JingJiController : public Feature {
  void init() override {
    window<JingJiView>(EventType::OPEN_CLOSE_JING_JI_VIEW,
                       {.sheets = {"allPlist/jingji.plist"}, .mayOpen = hasLevel});
    listen(EventType::CHANGED_MAP_A, reopenAfterFight);
    // Acts just on the step across the opening level. If that is 40, going from 39 to 41 sends
    // both requests, while 41 to 42 or 38 to 39 sends none.
    listen(EventType::ROLE_LEVEL_CHANGED, [](const LevelChange& level) {
      if (level.oldValue >= JingJiModel::openLevel() || level.newValue < JingJiModel::openLevel()) return;
      ProtoManager::send(m_mirror_race_info_tos{});
      ProtoManager::send(m_pk_mirror_info_tos{});
    });
    hold(MainIcons::add("jingji", {.isNotice = JingJiModel::isNotice}));
  }

  // Asked before the window opens. A refusal comes with a tip that names the level needed.
  static bool hasLevel(const OpenClose&) {
    if (myRole.level >= JingJiModel::openLevel()) return true;
    ui::showTip(fmt::format("竞技系统{}级开启", JingJiModel::openLevel()));
    return false;
  }

  // Runs at each map change and compares the map just left with the tab shown last. pastMapId is
  // overwritten on every call, even when nothing reopens; otherwise the next change would be
  // judged by an old map.
  static void reopenAfterFight() {
    auto& hub = JingJiModel::getInstance();
    const int past = std::exchange(hub.pastMapId, GameGlobal.map.mapId);
    if (past == hub.pastMapId) return;  // the same fight, after a lost connection
    // Both must agree: leaving a ladder map reopens the hub at tab 2 if the ladder was shown last,
    // but not if the tab was nearby. Entering a fight from the town reopens nothing, as the map
    // left is the town. The mine and the siege have no return here.
    if ((hub.PKType == JingJiModel::nearby && NearBodyModel::isInNearMap(past)) ||
        (hub.PKType == JingJiModel::ladder && WangZheFightModel::isInMap(past)))
      Pvp::open(EventType::OPEN_CLOSE_JING_JI_VIEW, {.index = hub.PKType});
  }
};

const FeatureOf<JingJiController> hubController{"jingJi"};

}  // namespace
