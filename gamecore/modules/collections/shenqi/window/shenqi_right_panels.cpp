/*
 * Builds the right half of the details: fragments for the first generation, missions for the
 * second. Both take a snapshot of their model, list it in rows and put the activation button below
 * once the artifact can be activated. Clicks send requests to the server or lead elsewhere, and do
 * not change the rows themselves. New states show when the window builds the panel again.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/rewards.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_panels.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_tips.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_bar.h"
#include "gamecore/util/strings.h"

using Collections::fromLeft;

namespace {

constexpr Size artifactList = {540, 400}, artifactRow = {540, 100};

ui::Form rightForm(Node& parent) { return {parent, "ShenQiRightPanel"}; }

// Positions come from the layout "ShenQiRightPanel" by key, for the panel as well as for the cells
// of its list.
template <class Widget>
Ref<Widget> placeRight(Node& parent, Own<Widget> widget, std::string_view key, const At& place = {}) {
  return rightForm(parent).add(key, std::move(widget), place);
}

void lightRow(Node& row) {
  AnimationManager::showEffect("shenqianniu", "shenqianniu", row, ui::pointIn(row, {0.5f, 0.5f}));
}

// Goes through the event, so a caller needs no reference to the window.
void closeArtifacts() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW, {.tag = OpenClose::close});
}

// --- Fragments ---

void openFragment(Node& window, int sort, int place) {
  // `place` counts from 1 and the vector from 0. The `at` throws if the artifact has no such
  // fragment.
  const int id = ShenQiModel::getSuiPianByShenQiIndex(sort).at(place - 1);
  const ShenqiDebrisRow* row = gameconfig::shenqi_debris[id];
  if (row) showSuiPianTip(window, *row, ShenQiModel::getShenQiByIndex(sort)->shenqi_id, place);
  // The popup opens for a fragment in any state; only one that is not gained gets the message on
  // top.
  if (ShenQiModel::getInstance().getDebrisStatus(id) != ShenQiModel::notGained) return;
  // The server gives out fragments of one artifact after the other.
  const bool isAhead = row && systemOpenPorts.getRound() > row->gains_round;
  // With `gains_round` 30, a player at round 31 has passed the stage and still lacks the fragment,
  // so an earlier artifact holds it back. At round 30 the stage itself is still to be won.
  ui::showTip(isAhead ? "请先激活前一件神器！" : "碎片未获得！", {.color = ui::color::red});
}

void addFragmentAttributes(Node& cell, const ShenqiDebrisRow& row) {
  const auto line = [&](std::string_view key, std::string_view name, int lowest, int highest) {
    placeRight(cell, ui::newLabel(fmt::format("{}: {} - {}", name, lowest, highest), {.size = 18}), key,
               fromLeft);
  };
  // The attack depends on the player's class, while both defences are the same for everyone.
  const auto [lowest, highest] = gameconfig::attackOf(row, myRole.category);
  line("attack", "攻击", lowest, highest);
  line("defence", "物防", row.min_defence, row.max_defence);
  line("magicDefence", "魔防", row.min_magic_defence, row.max_magic_defence);
}

void fillFragment(ui::BasePanel& window, Node& cell, int sort, int place) {
  ui::addBackground(cell, "#common/bg4.png", 2);
  const ShenqiDebrisRow* row =
      gameconfig::shenqi_debris[ShenQiModel::getSuiPianByShenQiIndex(sort).at(place - 1)];
  // A fragment without a row keeps its place in the list as an empty cell, so the places of the
  // others do not shift.
  if (!row) return;
  const ShenQiModel& model = ShenQiModel::getInstance();
  const ShenQiModel::DebrisStatus status = model.getDebrisStatus(row->debris_id);
  const bool activated = status == ShenQiModel::activated, guided = isGuidedFragment(row->debris_id);
  placeRight(cell, newSuiPianIcon(ShenQiModel::getShenQiByIndex(sort)->shenqi_id, place), "icon")
      ->setGreyed(!activated);
  placeRight(cell,
             ui::newLabel(row->name, {.size = 18, .color = activated ? ui::color::green : ui::color::grey}),
             "firstLine", fromLeft);
  if (activated) {
    addFragmentAttributes(cell, *row);
    placeRight(cell, ui::newSpr("#common/statu_gain.png"), "action");
    // Once the guided fragment is activated, the arrow moves to the window's close button. If the
    // artifact can be activated now, it stays away, because `addActivation` puts an arrow on its
    // own button.
    if (guided && !model.isCanJiHuoShenQi(sort))
      ui::newGuideTip(*window.getCloseBtn(), {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
    return;
  }
  Markup condition =
      HtmlUtil::font(fmt::format("获得条件: 通关{}关获得", row->gains_round), ui::color::yellow, 18);
  if (status == ShenQiModel::gained) {
    condition += HtmlUtil::font("(已通关)", ui::color::red, 18);
    lightRow(cell);
    const auto button = placeRight(cell, ui::newBlueButtonSmall("激 活"), "action");
    // Does the same as selecting the row. The request is sent only from the popup that opens.
    button->onClick([&window, sort, place] { openFragment(window, sort, place); });
    if (guided) ui::newGuideTip(*button, {.touchType = GuideTouch::anywhere, .type = GuideSide::left});
  }
  placeRight(cell, ui::newHtmlLabel(condition), "secondLine", fromLeft);
}

// --- Missions ---

Markup missionRewardText(const ShenqiMissionRow& row) {
  Markup text = HtmlUtil::font("奖励：", ui::color::orange, 18);
  for (const gameconfig::Reward& reward : GameUtil::parseReward(row.reward)) {
    const ItemVoRow& item = *GoodsModel(reward.item).itemConfig;
    text += HtmlUtil::font(fmt::format("{}*{}  ", item.name, reward.num),
                           ui::goodsColor(GameUtil::getIndexByItemColor(item.color)), 18);
  }
  // Experience and money are named only if they are not zero.
  if (row.exp)
    text +=
        HtmlUtil::font(StringUtil::formatNum(static_cast<double>(row.exp)) + "经验", ui::color::green, 18);
  if (row.money) text += HtmlUtil::font(StringUtil::formatNum(row.money) + "金币", ui::color::yellow, 18);
  return text;
}

/// Offers a rebirth if the player's idle stage asks for a higher grade.
bool mayTryIdleStage(Node& window) {
  const int round = systemOpenPorts.getRound();
  const HangCheckpointRow* stage = gameconfig::hang_checkpoint[round];
  // A stage without a row asks for nothing. With grade 2 and a stage that needs 3, the question
  // appears and the result is false, so the caller stops there; the trip to the rebirth happens
  // only if the player agrees.
  if (!stage || myRole.grade >= stage->grade) return true;
  const auto toRebirth = [] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_REALM_VIEW);
    closeArtifacts();
  };
  ui::createAlertView(window,
                      {.desc = markup("通关第{}关需要{}转,<br/>是否前往提升转生等级?", round, stage->grade),
                       .btns = {{"否"}, {"前往", toRebirth}},
                       .size = {310, 215}});
  return false;
}

void goToMission(Node& window, const ShenqiMissionRow& row) {
  constexpr int idleStage = 77;
  // Only missions of this event type depend on the idle stage. The others lead to their goal
  // without a check.
  if (row.eventType == idleStage && !mayTryIdleStage(window)) return;
  GameUtil::onHandleOperate(row.operate);
  closeArtifacts();
}

void fillArtifactMission(Node& window, Node& cell, const ShenQiMission& mission) {
  // The row is reached through the mission's pointer, so the click handlers below refer to the row
  // itself and not to `mission`.
  const ShenqiMissionRow& row = *mission.row;
  const bool running = mission.state == ShenQiMission::running;
  ui::addBackground(cell, "#common/bg4.png", 2);
  placeRight(cell, ui::newSpr(fmt::format("#mainui/{}.png", row.icon)), "icon");
  placeRight(cell,
             ui::newHtmlLabel(HtmlUtil::font(row.eventName, ui::color::green, 18) +
                              HtmlUtil::font(fmt::format("  ({}/{})", mission.cur_progress, row.max_progress),
                                             running ? ui::color::red : ui::color::green, 18)),
             "firstLine", fromLeft);
  placeRight(cell, ui::newHtmlLabel(missionRewardText(row)), "secondLine", fromLeft);
  // One of three things stands at the right: a button that leads to the task, a button that
  // fetches the reward, or a mark that it has been fetched.
  if (running) {
    placeRight(cell, ui::newBlueButtonSmall("前 往"), "action")->onClick([&] { goToMission(window, row); });
  } else if (mission.state == ShenQiMission::complete) {
    lightRow(cell);
    // The server knows a mission by both ids together. The button stays until the panel is built
    // anew.
    placeRight(cell, ui::newBlueButtonSmall("领 取"), "action")->onClick([&row] {
      ProtoManager::send(m_shenqi_mission_fetch_tos{row.classifyID, row.eventID});
    });
  } else {
    placeRight(cell, ui::newSpr("#common/statu_get.png"), "action");
  }
}

// --- Both ---

Own<Node> newRightPanel(const Text& title, int power) {
  auto panel = make<BaseSquarePanel>();
  placeRight(*panel, ui::newBiaoTiFrame(title, artifactList.width), "title");
  placeRight(*panel, make<RolePowerPlate>(power), "power");
  return panel;
}

// `Request` is the message of the generation; it is made from the artifact's `shenqi_id`, not from
// its `sort`.
template <class Request>
void addActivation(Node& panel, int shenqiId) {
  const auto button = placeRight(panel, ui::newRed2Button("激活神器"), "activation");
  button->onClick([shenqiId] { ProtoManager::send(Request{shenqiId}); });
  GameUtil::addRedEffToBtn(*button);
  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  // The fragment guide ends at this button whatever the artifact is. The artifact guide points
  // here only for the one it asks for.
  if (guide.isGuideShenQiSuiPian || (guide.isGuideShenQi && guide.guideNeedValue == shenqiId))
    ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = GuideSide::right});
}

}  // namespace

Own<Node> newShenQiFragmentPanel(ui::BasePanel& window, int sort) {
  const ShenQiModel& model = ShenQiModel::getInstance();
  Own<Node> panel = newRightPanel("神器碎片", model.getPowerTotalCount());
  // `sort` is copied, since the list may fill cells after this function has returned.
  const auto fill = [&window, sort](Node& cell, int place) { fillFragment(window, cell, sort, place); };
  placeRight(*panel,
             ui::newSimpleTableview({.count = ShenQiModel::getSuiPianByShenQiIndex(sort).size(),
                                     .view = artifactList,
                                     .cell = artifactRow,
                                     .fill = fill}),
             "list")
      ->setSelectItemHandler([&window, sort](int place) { openFragment(window, sort, place); });
  // Without this condition met, the place below the list stays empty in the first generation.
  if (model.isCanJiHuoShenQi(sort))
    addActivation<m_shenqi_activate_tos>(*panel, ShenQiModel::getShenQiByIndex(sort)->shenqi_id);
  return panel;
}

Own<Node> newShenQiMissionPanel(ui::BasePanel& window, int sort) {
  const ShenQi2Model& model = ShenQi2Model::getInstance();
  Own<Node> panel = newRightPanel("神器任务", model.getPowerTotalCount());
  const std::vector<ShenQiMission> missions = model.getMissions(sort);
  // The missions are copied into the handler for the same reason: the local vector is gone when a
  // cell is filled later. Cells count from 1, hence `i - 1`.
  const auto fill = [&window, missions](Node& cell, int i) {
    fillArtifactMission(window, cell, missions[i - 1]);
  };
  placeRight(*panel,
             ui::newSimpleTableview(
                 {.count = missions.size(), .view = artifactList, .cell = artifactRow, .fill = fill}),
             "list");
  // Counts only fetched missions. Of five, with two fetched and one complete but not fetched, the
  // bar shows "2 / 5".
  const auto done = std::ranges::count(missions, ShenQiMission::fetched, &ShenQiMission::state);
  // Button and bar share one place, so at most one of them appears. If all missions are fetched
  // and the artifact cannot be activated, neither does.
  if (model.isCanJiHuoShenQi(sort)) {
    addActivation<m_shenqi_mission_activate_tos>(*panel, ShenQi2Model::getShenQiByIndex(sort)->shenqi_id);
  } else if (done < std::ssize(missions)) {
    placeRight(
        *panel,
        ui::newValueBar(static_cast<double>(done), static_cast<double>(missions.size()), {.size = {260, 24}}),
        "activation")
        ->setString(fmt::format("{} / {}", done, missions.size()));
  }
  return panel;
}
