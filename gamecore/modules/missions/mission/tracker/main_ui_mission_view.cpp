/*
 * Builds the tracker and keeps its rows, arrows and route menu in step with the missions, the map
 * and the player's level. What folds away sits in slider_; the button that unfolds it, the card of
 * the idle task and the voice buttons hang on the view itself and so can outlast it. showTab swaps
 * the rows, updateMissionListContent fills them, and showGetEquipView lays a route menu over them.
 * The rows, arrows and menus are separate nodes, and this class alone decides when they come and
 * go.
 */
#include "gamecore/modules/missions/mission/tracker/main_ui_mission_view.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/tracker/equipment_routes.h"
#include "gamecore/modules/missions/mission/tracker/hang_task_card.h"
#include "gamecore/modules/missions/mission/tracker/team_rows.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/voice/voice_events.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/modules/social/voiceCenter/voice_room_buttons.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size trackerSize = {273, 225};

/// Most instances have a panel of their own in the tracker's place.
bool mapHidesTracker() {
  // A map without a row skips this test and is judged by its kind alone.
  const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  if (map && map->index == MapStyle::secretRealm) return true;
  const int kind = GameUtil::kindOfMap();
  // Outside instances the tracker stays. Inside them it stays only for the two kinds with missions
  // and for the idle map.
  return GameUtil::isInFuben() && kind != MapKind::withMissions && kind != MapKind::withMissions2 &&
         !GameUtil::isGuaJiMap();
}

void showTabChosen(ui::Button& tab, bool chosen) {
  tab.changeBtnImg({chosen ? "#mainui/missTeamBtn2.png" : "#mainui/missteamBtn1.png"});
  tab.caption()->setColor(chosen ? ui::color::orange4 : ui::color::white2);
}

struct TrackerFeature : Feature {
  void init() override {
    // The main screen gets functions, not a view or a number, so the tracker is made when asked
    // for and the id is current at each call. Without a main mission the id is 0.
    MainScreen::guests.missionTracker = []() -> Own<Node> { return make<MainUIMissionView>(); };
    MainScreen::guests.mainMissionId = [] {
      const MissionPtr mission = MissionModel::getInstance().getMainMission();
      return mission ? mission->id : 0;
    };
  }
};
const FeatureOf<TrackerFeature> trackerFeature{"mission"};

}  // namespace

MainUIMissionView::MainUIMissionView() : BaseLayer(ui::Touches::ignored, trackerSize) {
  const ui::ButtonImages arrow = {"#mainui/mainui_arrowbtn.png"};
  slider_ = ui::addChild(*this, ui::newNode(trackerSize), At().z(1));
  missionBtn_ = addTab(missionTab, "任\n务", "missionTab");
  teamBtn_ = addTab(teamTab, "组\n队", "teamTab");
  collapseBtn_ = form_.in(slider_).add("collapseBtn", ui::newCustomButton(arrow));
  expandBtn_ = form_.add("expandBtn", ui::newCustomButton(arrow));
  content_ = form_.in(slider_).add("content", ui::newNode(MissionRows::area));
  // Has to exist before the first showTab below, which clears the arrows.
  arrows_ = ui::addChild(content_, make<TrackerArrows>(*this), At().z(1));
  form_.add("hangTask", make<HangTaskCard>());
  addVoiceButtons();

  collapseBtn_->onClick([this] { moveAction(false); });
  expandBtn_->onClick([this] { moveAction(true); });
  // Both buttons share one picture; the turn makes this one point the other way.
  expandBtn_->setRotation(180);
  expandBtn_->setVisible(false);
  // Returning false leaves the touch unclaimed. With beforeChildren and without swallowing, the
  // view sees the touch first and the rows still get it.
  const auto watch = [this](const Touch& touch) {
    noteTouch(touch);
    return false;
  };
  content_->onTouch({.began = watch, .swallow = false, .beforeChildren = true});
  // The rows start empty here; the next MISSION_LIST_UPDATE fills them.
  showTab(missionTab);
  applyMapRule();

  using namespace EventType;
  listen(MISSION_LIST_UPDATE, [this](MissionListChange change) { updateMissionListContent(change); });
  // Sent out as a change of the list, so that every listener hears of it; the change "level" makes
  // the rows redraw even where no record has changed.
  listen(ROLE_LEVEL_CHANGED,
         [] { Dispatcher::dispatchEvent(MISSION_LIST_UPDATE, MissionListChange::level); });
  listen(SHOW_GET_EQUIP_WAYS, [this](int missionId) { showGetEquipView(missionId); });
  listen(CHANGED_MAP_A, [this] {
    applyMapRule();
    arrows_->evaluateHangMap();
  });
  listen(SHOW_MISSION_VISIBLE, [this] { applyMapRule(); });
  // Renewed stores make the old rows meaningless, so the view returns to a fresh mission tab.
  keep(storesRenewed().listen([this] { showTab(missionTab); }));
}

// The mission tab does nothing when it is already chosen. The team tab has three outcomes: below
// the opening level a tip, from the mission tab a switch, and on the team tab itself the team
// window. With an opening level of 50, a player of level 49 gets the tip and one of level 50 goes
// on. Without a table row there is no limit.
void MainUIMissionView::changeViewByChannel(Tab tab) {
  if (tab == missionTab) {
    if (showsMissions()) return;
    showTab(missionTab);
    return updateMissionListContent(MissionListChange::missions);
  }
  const SystemOpenLevelRow* teams = gameconfig::systemOpenLevel2["zudui"];
  if (teams && myRole.level < teams->openLevel)
    ui::showTip(fmt::format("{}级开启组队", teams->openLevel));
  else if (showsMissions())
    showTab(teamTab);
  else
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_VIEW);
}

void MainUIMissionView::scrollToTop() {
  if (missionRows_) missionRows_->scrollToTop();
}

Ref<ui::Button> MainUIMissionView::addTab(Tab tab, const char* caption, std::string_view key) {
  const auto button =
      form_.in(slider_).add(key, ui::newCustomButton({"#mainui/missteamBtn1.png"}, caption, {.size = 25}));
  button->onClick([this, tab] { changeViewByChannel(tab); });
  return button;
}

void MainUIMissionView::showTab(Tab tab) {
  showTabChosen(*missionBtn_, tab == missionTab);
  showTabChosen(*teamBtn_, tab == teamTab);
  // Everything that belongs to the old tab goes before the new rows are made. At most one of
  // missionRows_ and teamRows_ is then set, which showsMissions relies on.
  arrows_->removeAll();
  ui::removeSelf(routeMenu_);
  ui::removeSelf(missionRows_);
  ui::removeSelf(teamRows_);
  if (tab == missionTab)
    missionRows_ = ui::addChild(content_, make<MissionRows>([this] { showGetEquipView({}); }));
  else
    teamRows_ = ui::addChild(content_, make<TeamRows>());
}

void MainUIMissionView::updateMissionListContent(MissionListChange change) {
  // Records never change, so routedMission_ still holds the status from the opening. The menu
  // closes if the mission has gone or its status differs; a counter that moves from 3 to 4 leaves
  // it open.
  if (routeMenu_ && routedMission_) {
    const MissionPtr now = MissionModel::getInstance().getMission(routedMission_->id);
    if (!now || now->current_status != routedMission_->current_status) ui::removeSelf(routeMenu_);
  }
  if (missionRows_) {
    std::vector<MissionPtr> missions = MissionRows::current();
    // Has to be read before the vector is moved into the rows. On the team tab this block is
    // skipped and the count stays as it was.
    rowCount_ = missions.size();
    missionRows_->show(std::move(missions), change == MissionListChange::level);
  }
  arrows_->evaluateFinished();
  arrows_->evaluateHangMap();
}

void MainUIMissionView::showGetEquipView(std::optional<int> missionId) {
  arrows_->removeFinished();
  // An open menu is closed first even if the checks below then open none, so there is never more
  // than one.
  ui::removeSelf(routeMenu_);
  routedMission_ = missionId ? MissionModel::getInstance().getMission(*missionId) : nullptr;
  // A finished mission needs no more equipment, so it gets no routes.
  if (routedMission_ && routedMission_->current_status == MissionConstant::STATUS_FINISH) return;
  // Neither a hidden nor a folded tracker opens a menu, which would otherwise press its button out
  // of sight.
  if (!isVisible() || !slider_->isVisible()) return;

  Dispatcher::dispatchEvent(EventType::MAINUI_MISSION_ROCKET_GUIDE, IdleArrow::hide);
  TrackerMenu::Options options = {150, 30, "#common/bg5.png"};
  // The arrow at a finished mission was removed above; dismissing the menu brings it back if it is
  // still due.
  if (missionId) options.onDismissed = [this] { arrows_->evaluateFinished(); };
  auto entries = missionId ? EquipmentRoutes::ofMission(*missionId) : EquipmentRoutes::general();
  routeMenu_ =
      ui::addChildEx(content_, make<TrackerMenu>(std::move(entries), options), {1, 1}, {2, 8}, At().z(2));
  // Only a mission's menu guides to its first entry. The general one, opened by the player, waits
  // for a choice.
  if (missionId) routeMenu_->guideToFirst(20);
}

/// A player who touches the rows needs no arrow.
void MainUIMissionView::noteTouch(const Touch& touch) {
  // Three rows at most count as visible: five missions give the height of three rows, two give
  // that of two. The rectangle hangs from the upper edge, as the rows do, so a touch on the empty
  // ground below leaves the arrows alone.
  const float height = MissionRows::rowHeight * static_cast<float>(std::min<std::size_t>(rowCount_, 3));
  const Rect rows = {0, MissionRows::area.height - height, MissionRows::area.width, height};
  if (!rows.contains(content_->convertToNodeSpace(touch.location))) return;
  arrows_->removeFinished();
  Dispatcher::dispatchEvent(EventType::MAINUI_MISSION_ROCKET_GUIDE, IdleArrow::hide);
}

/// A route menu presses its first button after a while, which it must not do unseen.
void MainUIMissionView::applyMapRule() {
  setVisible(!mapHidesTracker() && !isTrackerReplaced());
  // Asks for the visibility that the line above has just set, so the order matters.
  if (!isVisible()) ui::removeSelf(routeMenu_);
}

// Slides the panel by its own width, to x = -273 when folding and back to 0 when unfolding. The
// folding button is disabled from the start of a fold, and the unfolding one appears only at its
// end.
void MainUIMissionView::moveAction(bool show) {
  collapseBtn_->enable(show);
  expandBtn_->setVisible(false);
  // Shown before the slide in either direction, as a folded panel is invisible and would otherwise
  // move unseen.
  slider_->setVisible(true);
  // Drops a slide that is still under way together with its closing call, which would set the
  // visibility for the wrong direction.
  slider_->stopAllActions();
  slider_->runAction(
      action::sequence(action::moveTo(0.2f, {show ? 0 : -trackerSize.width, 0}), action::call([this, show] {
                         slider_->setVisible(show);
                         expandBtn_->setVisible(!show);
                         showVoiceButtons();
                       })));
}

void MainUIMissionView::addVoiceButtons() {
  voiceButtons_ = ui::addChild(*this, make<VoiceRoomButtons>(VoiceRoomButtons::Options{
                                          form_["micBtn"], form_["speakerBtn"], VoiceTipStyle::trackerMic,
                                          VoiceTipStyle::trackerSpeaker}));
  voiceButtons_->setVisible(false);
  listen(EventType::ON_JOIN_ROOM_EVENT, [this] { showVoiceButtons(); });
  listen(EventType::ON_QUIT_ROOM_EVENT, [this] { showVoiceButtons(); });
}

void MainUIMissionView::showVoiceButtons() {
  // Reads the unfolding button as the sign of a folded panel, so moveAction calls this after
  // setting that button.
  voiceButtons_->setVisible(expandBtn_->isVisible() && JavaVoiceManager::isJoinRoom());
}
