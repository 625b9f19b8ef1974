/*
 * Draws the page, the map panel and the closing popup of a rebirth boss. The page lays out its
 * fixed parts, asks for the boss information and fills in the rest when GRADE_BOSS_INFO arrives.
 * The panel shows the kill count and, once bossKilled() is called, opens a window whose buttons
 * request the reward; rewardClaimed() takes that window away. The popup receives a GradeBossResult
 * and shows either a victory picture or links to ways of growing stronger. Page, panel and popup
 * share no state and are connected by events and by their caller.
 */
#include "gamecore/modules/bosses/bossFB/grade/grade_boss_views.h"

#include "gamecore/common/figures.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/services/configEvent/config_event_constants.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"
#include "gamecore/util/strings.h"

// --- The page ---

GradeBossView::GradeBossView() : BossHallPage("GradeBossView") {
  form_.centred("stage", ui::new9Spr("#tiaozhanboss/monterAniBg.png", {660, 520}));
  form_.centred("infoBg", ui::new9Spr("#common/panel0_2.png", {452, 520}));
  form_.centred("improve", BossWidgets::newLink("提升", [] {
                  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NEWER_GUIDE_VIEW, {.index = 4});
                }));
  form_.centred("line", ui::new9Spr("#common/splitline.png", {420, 4}));
  form_.left("dropsCaption", ui::newLabel("几率掉落：", {.color = ui::color::orange2}));
  listen(EventType::GRADE_BOSS_INFO, [this](const m_grade_boss_info_toc& info) {
    // A map without a row in the table leaves the page as it is.
    if (const auto* boss = gameconfig::zhuansheng_boss[info.map_id]) show(*boss, info.left_times);
  });
  // Sent after the listener is in place; the reply builds the boss's part of the page through
  // show().
  Dispatcher::dispatchEvent(EventType::REQUEST_GRADE_BOSS_INFO);
}

// Builds everything that depends on the boss or on the tries left. It may run again with each
// reply.
void GradeBossView::show(const ZhuanshengBossRow& boss, int timesLeft) {
  constexpr std::size_t dropsInRow = 4, mostDrops = 12;
  // Replaces the group of the previous call, so that a second reply does not stack widgets on the
  // first.
  const ui::Form form = form_.renew(boss_);
  const int category = myRole.category;
  // The boss_id column holds a value for each class, and forClass() picks that of the player
  // before it is turned into a number.
  ui::createMonsterAnimation(wholeNumber(gameconfig::forClass(boss.boss_id, category)), *boss_,
                             form["monster"])
      ->setScale(1.3f);
  form.centred("name", ui::newSpr(fmt::format("#gradeBoss/name{}.png", boss.map)));
  form.centred("grades", ui::newSpr(fmt::format("#gradeBoss/zhuan{}.png", boss.map)));
  form.left("remain", ui::newValueLine("剩余次数：", timesLeft, ui::greenOrRed(timesLeft > 0), 20));
  form.left("attack",
            ui::newValueLine(fmt::format("推荐{}：", GameUtil::getAttackName(category)),
                             gameconfig::forClass(boss.recommend_attack, category), ui::color::blue, 20));
  form.left("reward",
            ui::newValueLine("通关奖励：", fmt::format("经验 {}", boss.reward_exp), ui::color::green, 20));

  const auto drops = BossWidgets::dropsOf(boss.drop_show);
  // At most 12 drops are shown, which makes three rows of four; the others are left out.
  for (std::size_t i = 0; i < std::min(drops.size(), mostDrops); ++i) {
    // Everything but equipment is displayed as bound.
    drops[i]->bind = !drops[i]->isEquipGoods();
    // The remainder gives the column and the whole quotient the row, which grows downwards. Drop 5
    // has column 1 and row 1, so it stands 100 to the right of the first and 96 below it.
    const Vec2 step = {static_cast<float>(i % dropsInRow) * 100, static_cast<float>(i / dropsInRow) * -96};
    ui::addChild(boss_, newRewardRow({drops[i]}), at(form["drops"] + step));
  }

  auto enter = timesLeft == 0 ? ui::newRed2Button("今日已挑战", {.color = ui::color::yellow})
                              : ui::newRed2Button({}, {.nameImage = "#gradeBoss/jrtz.png"});
  // Refers to the row of the config table and not to the reply, which need not outlive this
  // handler.
  form.centred("enterBtn", std::move(enter))->onClick([&boss] {
    Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_ENTER, boss.map);
  });
}

// --- The panel ---

namespace {

// The choice between the plain and the multiplied reward. It only sends the request; the panel on
// the map removes it when the reply comes.
class GradeBossFetchView : public ui::BasePanel {
 public:
  explicit GradeBossFetchView(const ZhuanshengBossRow& boss)
      : BasePanel({.style = ui::PanelStyle::small, .size = {420, 320}, .title = "通关奖励"}) {
    constexpr int experienceItem = 22800100;
    const ui::Form form{*this, "GradeBossFetchView"};
    // Makes the click handler for one kind of reward. The type is copied, as the handler outlives
    // this constructor.
    const auto fetch = [](int type) {
      return [type] { Dispatcher::dispatchEvent(EventType::REQUEST_GRADE_BOSS_FETCH, type); };
    };
    form.centred("item", newGoodsItem(experienceItem));
    form.centred("exp", ui::newLabel(fmt::format("经验 {}", boss.reward_exp), {.color = ui::color::orange}));
    form.centred("price", ui::newLabel(fmt::format("消耗{}元宝", boss.jieri_mult),
                                       {.size = 18, .color = ui::color::purple}));
    form.centred("plainBtn", ui::newBlueButton("领取奖励"))->onClick(fetch(1));
    // The celebration changes only the caption here; type 2 is requested in both cases.
    form.centred("multipleBtn", ui::newBlueButton(Instances::isCelebration() ? "五倍领取" : "三倍奖励"))
        ->onClick(fetch(2));
  }

  // Does not call the base, so the player cannot dismiss the window before choosing. It goes when
  // GradeBossMsgView removes it.
  void onCloseClickedHandler() override { ui::showTip("您还未领取奖励"); }
};

}  // namespace

GradeBossMsgView::GradeBossMsgView(const ZhuanshengBossRow& boss)
    : BossBaseView({.size = {250, 230}, .exit = [this] { Instances::askToLeave(*this, quit); }}),
      boss_(boss) {
  ui::Form(*layer(), "GradeBossMsgView")
      .left("reward", ui::newValueLine("奖励：经验 ", boss.reward_exp, ui::color::orange));
  // The count starts at 0/1; bossKilled() draws it again as 1/1.
  showKills(false);
  followSpareTime();
  // Answers by writing into the Loss that the event carries: leaving now costs the try.
  listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) { loss.usedTry = true; });

  // These maps also serve personal bosses, whose panel would stand in the same place.
  const auto closeOtherPanel = [] {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ONESELF_FB_MSG_VIEW, {.tag = OpenClose::close});
  };
  listen(EventType::CHANGED_MAP, closeOtherPanel);
  listen(EventType::UPDATE_SPARE_TIME, closeOtherPanel);
}

void GradeBossMsgView::quit() { Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_QUIT); }

void GradeBossMsgView::bossKilled() {
  Instances::endRun();
  showKills(true);
  // Should a second result arrive, the earlier window is removed before its reference is
  // overwritten, or nothing could take it away any more.
  ui::removeSelf(fetchView_);
  fetchView_ = PanelManager::pushView(make<GradeBossFetchView>(boss_));
  // The reward window refuses to be closed by hand, so it has to go together with this panel.
  ui::closeWith(*this, fetchView_);
}

void GradeBossMsgView::showKills(bool killed) {
  using Part = ui::MultiLabel::Part;
  // Replaces only the kill line and leaves the rest of the panel alone, which is why both calls
  // can share this code.
  const ui::Form form = ui::Form(*layer(), "GradeBossMsgView").renew(kills_);
  form.left("kills", ui::newMultiLabel({.size = 18}, Part{"击杀"}, Part{boss_.boss_name, ui::color::blue},
                                       Part{killed ? "（1/1）" : "（0/1）", ui::greenOrRed(killed)}));
  if (killed) form.centred("stamp", ui::newSpr("#dungeon/finish.png"));
}

// --- The popup ---

GradeBossFinishView::GradeBossFinishView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small, .size = {501, 320}, .closeButton = false}) {
  // Opened without data, the popup shows a defeat with map 0.
  const GradeBossResult result = how.get<GradeBossResult>() ? *how.get<GradeBossResult>() : GradeBossResult{};
  const ui::Form form{*this, "GradeBossFinishView"};
  const char* caption = result.isWin ? "#gradeBossFinish/queding.png" : "#gradeBossFinish/iwillbeback.png";
  form.centred("closeBtn", ui::newRed2Button({}, {.nameImage = caption}))->onClick([this] {
    onCloseClickedHandler();
  });
  setTitleLabel2(result.isWin ? "挑战成功" : "挑战失败");
  if (result.isWin)
    form.centred("win", ui::newSpr("#gradeBossFinish/win.png"));
  else
    addAdvice(form, result.mapId);
}

// Fills the defeat popup with up to four icons, each leading to a feature that makes the player
// stronger.
void GradeBossFinishView::addAdvice(const ui::Form& form, int mapId) {
  form.centred("comfort", ui::newLabel("胜败乃兵家常事，少侠可从头来过"));
  form.centred("advice", ui::newLabel("可以通过以下方式提升实力：", {.color = ui::color::blue}));
  // Map 0 falls back to the row of 620007. If there is no row either, the loop below does not run
  // and only the texts appear.
  const auto* boss = gameconfig::zhuansheng_boss[mapId ? mapId : 620007];
  const auto icons = form.centred("icons", make<ui::AutoCenterPanel>(24));
  for (int place = 1; boss && place <= 4; ++place) {
    using namespace ConfigEventConstants;
    // The position is the code used by the table and by the icon's file name, so the order must
    // not change. Code 4 shows icon4.png and opens links[3], which is FORGE.
    constexpr int links[] = {
        MOUNT, OPEN_WING_PANEL, OPEN_TH_PANEL, FORGE, OPEN_HUNQI_PANEL, OPEN_GODSTONE_PANEL, JINGJIE};
    const int code = boss->icon[place];
    // Codes run from 1 to 7. Any other value, such as an empty place in the row, adds no icon.
    if (code < 1 || code > std::ssize(links)) continue;
    auto icon = ui::newCustomButton({fmt::format("#gradeBossFinish/icon{}.png", code)});
    icon->onClick(
        [link = links[code - 1]] { Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT, {link}); });
    icons->addNode(std::move(icon));
  }
}
