/*
 * Shows the timed rune missions as a list beside a disc with the runes still to be won, and
 * announces them in a small popup. The window lays itself out once and then asks the server for
 * the missions; all that changes afterwards comes through the store. Its updateMissionList signal
 * redraws the countdown, the bar, the disc and the list. Fetching a reward only sends a request,
 * and the answer comes back as reward_mission, which lets the rune fly off the disc.
 */
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_view.h"

#include <random>

#include "gamecore/common/ba_gua_node.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/rune_mission.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/fuwen/fuwen_events.h"
#include "gamecore/modules/forge/fuwen_disc.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_events.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/ui/empty_hint.h"

using namespace ForgeWidgets;

namespace {
// Shared by the disc and the flying rune, so that the rune takes off at the size it had on the
// disc.
constexpr float discScale = 0.55f;
HeJiTimingActModel& runeMissions() { return HeJiTimingActModel::getInstance(); }
}  // namespace

HeJiTimingActView::HeJiTimingActView() : BasePanel({.title = "限时符文"}) {
  addLeftPanel();
  form_.add("rightBg", make<BaseSquarePanel>());
  // Cells count from 1 and the missions from 0, so cell 1 shows mission_list[0]. The list is read
  // when a cell is filled, so the count given to flushView must match the store.
  const auto fillCell = [this](Node& cell, int index) {
    fill(cell, runeMissions().mission_list[static_cast<std::size_t>(index) - 1]);
  };
  list_ =
      form_.add("list", ui::newSimpleTableview({.view = {550, 548}, .cell = {550, 102}, .fill = fillCell}));

  // Both listeners stand before the request goes out, and after the widgets that they use have
  // been made.
  keep(runeMissions().updateMissionList.listen([this] { showMissions(); }));
  keep(runeMissions().reward_mission.listen([this](const p_rune_mission& mission) { flyAway(mission); }));
  ProtoManager::send(m_rune_mission_info_tos{});
}

void HeJiTimingActView::addLeftPanel() {
  form_.add("leftBg", make<BaseSquarePanel>("ui/heji/bg_1.png"));
  form_.add("slogan",
            ui::newLabel("有了全套60符文，整个游戏的BOSS都被承包了！", {.color = ui::color::orange}),
            byMiddle);
  for (const char* key : {"line1", "line2"}) form_.add(key, ui::new9Spr("#common/filter.png", {520, 4}));
  const auto disc = form_.add("disc", getBaGuaNode());
  disc->setScale(discScale);
  // A child of the scaled disc, so places on it are in the disc's unscaled units: the radius of
  // 146 appears as about 80 in the window.
  runes_ = disc->addChild(ui::newNode(disc->getContentSize()), 2);
  form_.add("progressTitle", ui::newSpr("#hejiTimingAct/progress_title.png"));
  progress_ =
      form_.add("progress",
                ui::newValueBar(
                    0, 8, {.bar = "#hejiTimingAct/progress.png", .track = "#hejiTimingAct/progress_bg.png"}));
  time_ = form_.add("time", ui::newLabel("任务剩余时间：00:00:00", {.size = 18, .color = ui::color::red}),
                    byLeft);
  ui::showOnceAnswered(*time_);
  form_.add("runesBtn", ui::newRed2Button("查看符文"))->onClick([this] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FUWEN_VIEW);
    onCloseClickedHandler();
  });

  // The amounts are fixed texts and aren't read from a table, so a change of the set bonuses has
  // to be repeated here.
  struct Promise {
    const char *pieces, *what, *amount;
  };
  Vec2 place = form_["bonuses"];
  for (const Promise& line : {Promise{" 集齐3块符文", "绝招技能对玩家伤害提高到", "540%"},
                              {" 集齐5块符文", "绝招技能对玩家伤害提高到", "1500%"},
                              {" 集齐8块符文", "怒气恢复速度", "+10%"}}) {
    ui::addChild(*this,
                 ui::newHtmlLabel(HtmlUtil::image("#common/wordsTitle1.png") + line.pieces + "  " +
                                      HtmlUtil::font(line.what, ui::color::grey, 18) +
                                      HtmlUtil::font(line.amount, ui::color::green, 18),
                                  {.size = 18, .color = ui::color::orange4}),
                 at(place).anchor(0, 0.5f));
    place.y -= 34;
  }
}

void HeJiTimingActView::showMissions() {
  const HeJiTimingActModel& store = runeMissions();
  ui::countDownTo(*time_, store.end_time, {.before = "任务剩余时间："});
  // The bar counts only fetched rewards, not those that are merely ready: with 3 fetched of 8 it
  // stands at 3, and five runes remain on the disc.
  progress_->setValue(store.count(store.fetched), 8);
  runes_->removeAllChildren();
  // The mission's id gives both place and picture: id 11 of activity 2 is 11 - 8 = 3, so it lies
  // on wedge 3 and shows ui/fuwen/203.png.
  for (const p_rune_mission& mission : store.mission_list)
    if (mission.reward_status != store.fetched)
      ui::addChild(runes_, ui::newSpr(store.getSubBaGuaIconPath(mission)),
                   at(runePlaceOn(*runes_, store.getSubBaGuaIndex(mission))));
  if (store.count(store.fetched) == 0)
    AnimationManager::showEffect("fuwentaozhuang", "fuwentaozhuang", *runes_,
                                 ui::pointIn(*runes_, {0.5f, 0.5f}));
  list_->flushView(store.mission_list.size());
}

// Fills one row of the list; the state decides its colours, its count and what stands at the
// button's place.
void HeJiTimingActView::fill(Node& cell, const p_rune_mission& mission) {
  using enum HeJiTimingActModel::Status;
  const RuneMissionRow& row = gameconfig::rune_mission.at(mission.id);
  const int status = mission.reward_status;
  ui::addBackground(cell, "#common/right_item_bg.png", 3);
  // The frame and the rune share the place "icon", and the frame is added first so that it lies
  // beneath.
  form_.in(cell).add("icon", ui::newSpr("#common/goodsBj2.png"));
  const auto rune = form_.in(cell).add("icon", ui::newSpr(HeJiTimingActModel::getSubBaGuaIconPath(mission)));
  // Only shrinks: a picture 128 high is scaled to 0.5, while one of 40 keeps its size because the
  // divisor is never below 64.
  rune->setScale(64 / std::max(rune->getContentSize().height, 64.f));
  form_.in(cell).add("desc",
                     ui::newHtmlLabel(Markup::of(std::string(row.activityDes)),
                                      {.color = status == fetched ? ui::color::grey : ui::color::orange}),
                     byLeft);
  // Once a mission is no longer running its count is shown as full, whatever cur_progress says:
  // "(3/10)" while it runs, "(10/10)" when ready or fetched.
  form_.in(cell).add(
      "count",
      ui::newLabel(fmt::format("({}/{})", status == running ? mission.cur_progress : mission.max_progress,
                               mission.max_progress),
                   {.size = 18, .color = status == running ? ui::color::red : ui::color::green}),
      byLeft);
  if (status == fetched) {
    form_.in(cell).add("button", ui::newSpr("#common/statu_yes.png"));
  } else if (status == ready) {
    const auto button = form_.in(cell).add("button", ui::newBlueButton("领 取"));
    // Copies the id, because the mission lies in the store's list, which is replaced at each
    // update while the button may still exist.
    button->onClick([id = mission.id] { ProtoManager::send(m_rune_mission_reward_tos{id}); });
    GameUtil::addLingQuEffToBtn(*button);
  } else {
    // Capturing by reference works here because the row belongs to the config table and not to the
    // list of missions.
    form_.in(cell).add("button", ui::newBlueButton("前 往"))->onClick([&row] {
      GameUtil::onHandleOperate(row.operate);
    });
  }
}

/// The rune shakes itself loose and flies to the buttons of the main screen.
void HeJiTimingActView::flyAway(const p_rune_mission& mission) {
  // Static, so the sequence goes on from one flight to the next and each gets its own offsets; a
  // fresh generator would repeat the same ones.
  static std::minstd_rand dice;
  std::uniform_int_distribution<int> shift(-10, 10);
  std::array<Vec2, 5> offsets;
  for (Vec2& offset : offsets) offset = {static_cast<float>(shift(dice)), static_cast<float>(shift(dice))};

  std::vector<engine::ActionRef> steps;
  // Each shake goes out and comes back by the same offset, so the rune ends where it began however
  // many follow. Numbers count from 1.
  const auto shake = [&](std::size_t number, float seconds) {
    steps.push_back(action::moveBy(seconds, offsets[number - 1]));
    steps.push_back(action::moveBy(seconds, Vec2{} - offsets[number - 1]));
  };
  steps.push_back(action::fadeIn(0.1f));
  // With the fade of 0.1, eight shakes of twice 0.03, one of twice 0.05 and the flight of 0.6, the
  // whole takes 1.28 seconds.
  for (const std::size_t number : {1u, 2u, 3u, 4u, 5u, 4u, 5u, 1u}) shake(number, 0.03f);
  shake(3, 0.05f);
  steps.push_back(action::moveTo(0.6f, form_["flightEnd"]));
  // Must be the last step, as it takes the rune out of the window; nothing else clears it away.
  steps.push_back(action::removeSelf());

  // The rune's picture has already left the disc, so its place is worked out anew from the
  // mission. It is then converted through world space, since the flying copy hangs on the window
  // and not on the scaled disc.
  const Vec2 onDisc = runePlaceOn(*runes_, HeJiTimingActModel::getSubBaGuaIndex(mission));
  const auto rune = ui::addChild(*this, ui::newSpr(HeJiTimingActModel::getSubBaGuaIconPath(mission)),
                                 at(convertToNodeSpace(runes_->convertToWorldSpace(onDisc))).z(20));
  rune->setScale(discScale);
  rune->runAction(action::sequence(std::move(steps)));
  Dispatcher::dispatchEvent(EventType::OPEN_MAIN_UI_FUNC_VIEW);
}

XianShiActTipView::XianShiActTipView()
    : BasePanel({.style = ui::PanelStyle::plain,
                 .size = {598, 333},
                 .bgImg = "#hejiTimingAct/bg_xian_shi.png",
                 .closeButton = false}) {
  const ui::Form form(*this, "HeJiTimingActView");
  const auto& missions = runeMissions().mission_list;
  // The announcement can open before a mission list has arrived. It then falls back to row 1, and
  // to 36 if there is no such row.
  const RuneMissionRow* row = gameconfig::rune_mission[missions.empty() ? 1 : missions.front().id];
  ui::screenShotCreateBlurredSpr(*this);
  ui::closeOnTouchOutside(*this);
  form.add("tipTitle", ui::newSpr("#hejiTimingAct/xian_shi_title.png"));
  form.add("tipHours", ui::newLabelAtlas(row ? row->time : 36, "number/xian_shi_num.png", {31, 37}),
           anchored(1, 0.5f));
  form.add("tipWords", ui::newSpr("#hejiTimingAct/xian_shi_words.png"), byLeft);
  // The event goes through the controller's isRunning, so after the end the player gets a tip
  // there instead of the window; this popup closes either way.
  form.add("tipBtn", ui::newRed2Button("立即完成"))->onClick([this] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW);
    onCloseClickedHandler();
  });
}
