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

using namespace ForgeWidgets;

namespace {
constexpr float discScale = 0.55f;
HeJiTimingActModel& runeMissions() { return HeJiTimingActModel::getInstance(); }
}  // namespace

HeJiTimingActView::HeJiTimingActView() : BasePanel({.title = "限时符文"}) {
  addLeftPanel();
  ui::addChildAuto(layout_, *this, make<BaseSquarePanel>(), "rightBg");
  const auto fillCell = [this](Node& cell, int index) {
    fill(cell, runeMissions().mission_list[static_cast<std::size_t>(index) - 1]);
  };
  list_ = ui::addChildAuto(layout_, *this,
                           ui::newSimpleTableview({.view = {550, 548}, .cell = {550, 102}, .fill = fillCell}),
                           "list");

  keep(runeMissions().updateMissionList.listen([this] { showMissions(); }));
  keep(runeMissions().reward_mission.listen([this](const p_rune_mission& mission) { flyAway(mission); }));
  ProtoManager::send(m_rune_mission_info_tos{});
}

void HeJiTimingActView::addLeftPanel() {
  ui::addChildAuto(layout_, *this, make<BaseSquarePanel>("ui/heji/bg_1.png"), "leftBg");
  ui::addChildAuto(layout_, *this,
                   ui::newLabel("有了全套60符文，整个游戏的BOSS都被承包了！", {.color = ui::color::orange}),
                   "slogan", byMiddle);
  for (const char* key : {"line1", "line2"})
    ui::addChildAuto(layout_, *this, ui::new9Spr("#common/filter.png", {520, 4}), key);
  const auto disc = ui::addChildAuto(layout_, *this, getBaGuaNode(), "disc");
  disc->setScale(discScale);
  runes_ = disc->addChild(ui::newNode(disc->getContentSize()), 2);
  ui::addChildAuto(layout_, *this, ui::newSpr("#hejiTimingAct/progress_title.png"), "progressTitle");
  progress_ = ui::addChildAuto(
      layout_, *this,
      ui::newValueBar(0, 8,
                      {.bar = "#hejiTimingAct/progress.png", .track = "#hejiTimingAct/progress_bg.png"}),
      "progress");
  time_ = ui::addChildAuto(layout_, *this,
                           ui::newLabel("任务剩余时间：00:00:00", {.size = 18, .color = ui::color::red}),
                           "time", byLeft);
  ui::addChildAuto(layout_, *this, ui::newRed2Button("查看符文"), "runesBtn")->onClick([this] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FUWEN_VIEW);
    onCloseClickedHandler();
  });

  struct Promise {
    const char *pieces, *what, *amount;
  };
  Vec2 place = layout_["bonuses"];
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
  progress_->setValue(store.count(store.fetched), 8);
  runes_->removeAllChildren();
  for (const p_rune_mission& mission : store.mission_list)
    if (mission.reward_status != store.fetched)
      ui::addChild(runes_, ui::newSpr(store.getSubBaGuaIconPath(mission)),
                   at(runePlaceOn(*runes_, store.getSubBaGuaIndex(mission))));
  if (store.count(store.fetched) == 0)
    AnimationManager::showEffect("fuwentaozhuang", "fuwentaozhuang", *runes_,
                                 ui::pointIn(*runes_, {0.5f, 0.5f}));
  list_->flushView(store.mission_list.size());
}

void HeJiTimingActView::fill(Node& cell, const p_rune_mission& mission) {
  using enum HeJiTimingActModel::Status;
  const RuneMissionRow& row = *gameconfig::rune_mission[mission.id];
  const int status = mission.reward_status;
  ui::addBackground(cell, "#common/right_item_bg.png", 3);
  ui::addChildAuto(layout_, cell, ui::newSpr("#common/goodsBj2.png"), "icon");
  const auto rune =
      ui::addChildAuto(layout_, cell, ui::newSpr(HeJiTimingActModel::getSubBaGuaIconPath(mission)), "icon");
  rune->setScale(64 / std::max(rune->getContentSize().height, 64.f));
  ui::addChildAuto(layout_, cell,
                   ui::newHtmlLabel(Markup::of(std::string(row.activityDes)),
                                    {.color = status == fetched ? ui::color::grey : ui::color::orange}),
                   "desc", byLeft);
  ui::addChildAuto(
      layout_, cell,
      ui::newLabel(fmt::format("({}/{})", status == running ? mission.cur_progress : mission.max_progress,
                               mission.max_progress),
                   {.size = 18, .color = status == running ? ui::color::red : ui::color::green}),
      "count", byLeft);
  if (status == fetched) {
    ui::addChildAuto(layout_, cell, ui::newSpr("#common/statu_yes.png"), "button");
  } else if (status == ready) {
    const auto button = ui::addChildAuto(layout_, cell, ui::newBlueButton("领 取"), "button");
    button->onClick([id = mission.id] { ProtoManager::send(m_rune_mission_reward_tos{id}); });
    GameUtil::addLingQuEffToBtn(*button);
  } else {
    ui::addChildAuto(layout_, cell, ui::newBlueButton("前 往"), "button")->onClick([&row] {
      GameUtil::onHandleOperate(row.operate);
    });
  }
}

/// The rune shakes itself loose and flies to the buttons of the main screen.
void HeJiTimingActView::flyAway(const p_rune_mission& mission) {
  static std::minstd_rand dice;
  std::uniform_int_distribution<int> shift(-10, 10);
  std::array<Vec2, 5> offsets;
  for (Vec2& offset : offsets) offset = {static_cast<float>(shift(dice)), static_cast<float>(shift(dice))};

  std::vector<engine::ActionRef> steps;
  const auto shake = [&](std::size_t number, float seconds) {
    steps.push_back(action::moveBy(seconds, offsets[number - 1]));
    steps.push_back(action::moveBy(seconds, Vec2{} - offsets[number - 1]));
  };
  steps.push_back(action::fadeIn(0.1f));
  for (const std::size_t number : {1u, 2u, 3u, 4u, 5u, 4u, 5u, 1u}) shake(number, 0.03f);
  shake(3, 0.05f);
  steps.push_back(action::moveTo(0.6f, layout_["flightEnd"]));
  steps.push_back(action::removeSelf());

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
  const Layout layout("HeJiTimingActView");
  const auto& missions = runeMissions().mission_list;
  const RuneMissionRow* row = gameconfig::rune_mission[missions.empty() ? 1 : missions.front().id];
  ui::screenShotCreateBlurredSpr(*this);
  ui::closeOnTouchOutside(*this);
  ui::addChildAuto(layout, *this, ui::newSpr("#hejiTimingAct/xian_shi_title.png"), "tipTitle");
  ui::addChildAuto(layout, *this,
                   ui::newLabelAtlas(row ? row->time : 36, "number/xian_shi_num.png", {31, 37}), "tipHours",
                   anchored(1, 0.5f));
  ui::addChildAuto(layout, *this, ui::newSpr("#hejiTimingAct/xian_shi_words.png"), "tipWords", byLeft);
  ui::addChildAuto(layout, *this, ui::newRed2Button("立即完成"), "tipBtn")->onClick([this] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW);
    onCloseClickedHandler();
  });
}
