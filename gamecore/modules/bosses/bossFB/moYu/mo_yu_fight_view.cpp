/*
 * Draws a shared boss as a card and as a popup that holds the same card beside the ranking and the
 * buttons. Both keep the boss's config row and look its state up in MoYuModel whenever they draw,
 * so a signal from the store is enough to bring them up to date. What depends on the state sits
 * under one node that is rebuilt as a whole, while the rest is built once. The buttons only send
 * requests; the view changes when the server's answer has gone through the store.
 */
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_fight_view.h"

#include <cmath>

#include "gamecore/common/button_effects.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/value_line.h"

namespace {

// Shows the health as a share of the monster's full health: 2500 of 10000 gives 25 percent. A
// missing monster or one without health counts as 1, which avoids a division by zero, and the
// clamp keeps odd values within the bar.
void addSharedHealth(const ui::Form& form, const SharesrvBossRow& boss, int hp) {
  const auto* monster = gameconfig::monsterVO[boss.boss_id];
  const double most = monster && monster->hp > 0 ? static_cast<double>(monster->hp) : 1;
  const float percent = static_cast<float>(std::clamp(hp / most * 100, 0.0, 100.0));
  form.centred("health", ui::newSpr("#quanMingBoss/25.png"));
  const auto bar = form.centred("health", ui::newProgress("#quanMingBoss/26.png", {.percent = percent}));
  // The mark sits at the end of the filled part, at 0.25 of the width for 25 percent. A full bar
  // has none.
  if (percent < 100) ui::addChildEx(bar, ui::newSpr("#quanMingBoss/27.png"), {percent / 100, 0.5f});
  // Rounded up, so 24.1 reads as 25%. At 1 percent or less the number is left out and only the bar
  // remains.
  if (const int whole = static_cast<int>(std::ceil(percent)); whole > 1)
    form.centred("health", ui::newLabel(fmt::format("{}%", whole),
                                        {.size = 16, .color = ui::color::white, .stroke = true}));
}

// The portrait is built once and only greyed or restored; the state over it is thrown away and
// rebuilt on each signal.
class MoYuBossCard : public Node {
 public:
  explicit MoYuBossCard(const SharesrvBossRow& boss) : Node(size), boss_(boss) {
    const ui::Form form = form_.renew(portrait_);
    const auto picture =
        form.centred("picture", ui::newSpr(fmt::format("#quanMingBoss/{}.png", boss.icon_name)));
    // Each axis has its own scale, so the picture fills the card whatever its proportions: one of
    // 374 x 235 is scaled by 0.5 across and 2 down.
    picture->setScale(size.width / picture->getContentSize().width,
                      size.height / picture->getContentSize().height);
    ui::createMonsterAnimation(boss.boss_id, *portrait_, form["monster"])->setScale(0.85f);
    form_.centred("name", ui::newLabel(GameUtil::getMonsterName(boss.boss_id),
                                       {.size = 22, .color = ui::color::white2, .stroke = true}));
    keep(MoYuModel::getInstance().updated.listen([this] { showState(); }));
    keep(MoYuModel::getInstance().listed.listen([this] { showState(); }));
    showState();
  }

 private:
  static constexpr Size size = {187, 470};

  // Health is drawn only for the boss that can be fought now. One that the store does not know
  // comes back as locked and is drawn like any other locked boss.
  void showState() {
    const MoYuModel& model = MoYuModel::getInstance();
    const p_share_boss_info& state = model.getListInforByFbId(boss_.fb_id);
    const ui::Form form = form_.renew(state_);
    const auto addStatus = [&form](const char* text, Color color) {
      form.centred("status", ui::newLabel(text, {.size = 22, .color = color, .stroke = true}));
    };
    // Set on every pass and not just when locked, because the portrait outlives the rebuild and
    // would otherwise stay grey after the boss opens.
    portrait_->setGreyed(state.status == MoYuModel::locked);
    if (state.status == MoYuModel::challenged) {
      form.centred("picture", ui::new9Spr("#quanMingBoss/24.png", size));
      addSharedHealth(form, boss_, state.hp);
      addStatus("挑战中", ui::color::orange);
    } else if (state.status == MoYuModel::cleared) {
      form.centred("stamp", ui::newSpr("#quanMingBoss/28.png"));
      addStatus("已通关", ui::color::green);
    } else {
      addStatus("未开启", ui::color::red);
    }
    if (model.isNoticeByFbId(boss_.fb_id)) form.centred("redPoint", ui::newRedPoint());
  }

  const SharesrvBossRow& boss_;
  ui::Form form_{*this, "MoYuBossCard"};
  Ref<> portrait_, state_;
};

// The full rewards, for clearing the boss and for taking part; the fight view itself has room only
// for a small row of the first kind.
void showSharedRewards(Node& owner, const SharesrvBossRow& boss) {
  const auto popup = ui::createBlockView(owner, {377, 380});
  const ui::Form form{*popup, "MoYuBossRewardView"};
  form.centred("title", ui::newSpr("#quanMingBoss/30.png"));
  form.centred("passTitle", ui::newBiaoTiFrame("通关奖励", 330));
  form.centred("pass",
               newRewardRow(goodsOf(GameUtil::parseReward(boss.pass_reward)), {.step = 84, .width = 340}));
  form.centred("enterTitle", ui::newBiaoTiFrame("参与奖励", 330));
  form.centred("enter",
               newRewardRow(goodsOf(GameUtil::parseReward(boss.enter_reward)), {.step = 84, .width = 340}));
}

// The popup's content. The constructor lays out what the config row alone decides, and
// flushFightView redraws the ranking and the buttons.
class MoYuFightView : public Node {
 public:
  static constexpr Size size = {580, 510};

  explicit MoYuFightView(const SharesrvBossRow& boss) : Node(size), boss_(boss) {
    form_.centred("card", newMoYuBossCard(boss));
    form_.centred("rankBg", ui::new9Spr("#quanMingBoss/29.png", {350, 200}));
    form_.centred("rankTitle", ui::newBiaoTiFrame("伤害排行榜", 350));
    form_.centred("rewardTitle", ui::newBiaoTiFrame("通关奖励", 350));
    const auto rewards = form_.centred(
        "rewards", newSmallRewardRow(goodsOf(GameUtil::parseReward(boss.pass_reward)), 0.7f, 340));
    // An empty button of the row's own size is laid over the rewards, so a tap anywhere on the row
    // opens the full list.
    const auto overRewards =
        form_.centred("rewards", ui::newCustomButton({}, {}, {.box = rewards->getContentSize()}));
    overRewards->onClick([this] { showSharedRewards(*this, boss_); });
    form_.add("help", ui::newHtmlLabel(ui::helpText(202), {.width = 340, .size = 16}), anchored(0, 1));
    keep(model_.updated.listen([this] { flushFightView(); }));
    keep(model_.listed.listen([this] { flushFightView(); }));
    // The grey of the sweep button hangs on the privilege card, which can change without any
    // signal from the store.
    keep(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE.listen([this] { flushFightView(); }));
    flushFightView();
  }

 private:
  // Looked up anew each time and not kept: a new list clears the map, and a reference held across
  // that would dangle.
  const p_share_boss_info& state() const { return model_.getListInforByFbId(boss_.fb_id); }

  // A cleared boss gets the claim button and nothing else. The early return matters, since the
  // claim and sweep buttons share the place "funcBtn".
  void flushFightView() {
    const ui::Form form = form_.renew(changing_);
    addRanks(form);
    if (state().status == MoYuModel::cleared) return addClaimButton(form);

    const auto fight = form.centred("fightBtn", ui::newRed2Button("挑 战"));
    // Grey is only the look. The handler stays attached, and checkChallenge tells the player what
    // is lacking.
    fight->setGreyEffect(state().status != MoYuModel::challenged);
    if (model_.isNoticeByFbId(boss_.fb_id)) GameUtil::addRedEffToBtn(*fight);
    fight->onClick([this] {
      if (checkChallenge()) ProtoManager::send(m_sharesrv_boss_enter_tos{boss_.fb_id});
    });

    const auto sweep = form.centred("funcBtn", ui::newBlueButton("一键扫荡"));
    sweep->setGreyEffect(myRole.tequan_vip == 0);
    // The card is tested before checkChallenge, so a player without it reads about the card first,
    // whatever the boss's state.
    sweep->onClick([this] {
      if (myRole.tequan_vip == 0) return ui::showTip("开通至尊特权即可一键扫荡");
      if (checkChallenge()) ProtoManager::send(m_sharesrv_boss_sweep_tos{boss_.fb_id});
    });
  }

  // Shows at most four places and takes the ranks in the order they came, without sorting. Two
  // ranks give two rows, ten give four, and a locked boss gives none. The first three places have
  // a picture, the fourth a plain number.
  void addRanks(const ui::Form& form) const {
    const bool ranked = state().status != MoYuModel::locked;
    const auto& ranks = state().top_ranks;
    for (int place = 1; ranked && place <= 4 && place <= std::ssize(ranks); ++place) {
      const auto row = form.left(fmt::format("rank{}", place), ui::newNode({330, 32}));
      if (place <= 3)
        ui::addChild(row, ui::newSpr(fmt::format("#ranking/title_{}.png", place)), at(20, 16))
            ->setScale(0.75f);
      else
        ui::addChild(row, ui::newLabel(place), at(20, 16));
      ui::addChild(row, ui::newLabel(ranks[place - 1].role_name, {.size = 18}), at(48, 16).anchor(0, 0.5f));
      ui::addChild(row, ui::newLabel(ranks[place - 1].damage, {.size = 18, .color = ui::color::orange}),
                   at(324, 16).anchor(1, 0.5f));
    }
    // Ranks 1 to 100 are shown as numbers. 0, 101 and a locked boss all read as not ranked, in
    // red.
    const bool listed = ranked && state().my_rank > 0 && state().my_rank <= 100;
    form.left("myRank", ui::newValueLine("我的排名:", listed ? Text(state().my_rank) : "未上榜",
                                         ui::greenOrRed(listed)));
  }

  // The level and the grade are tested one by one so that the tip can name the missing one.
  // Together they are the same condition as isOpenByFbId, so the light on the button appears only
  // when a claim would pass these tests.
  void addClaimButton(const ui::Form& form) {
    const bool claimed = state().reward_status != 0;
    const auto button = form.centred("funcBtn", ui::newBlueButton(claimed ? "已领取" : "领取奖励"));
    button->setGreyEffect(claimed);
    if (model_.isNoticeByFbId(boss_.fb_id)) GameUtil::addLightEffToBtn(*button);
    // The flag can be captured by value because the reply to a claim raises updated, and that
    // builds a new button with a new handler.
    button->onClick([this, claimed] {
      if (claimed) return ui::showTip("已领取");
      if (myRole.level < boss_.pass_reward_level)
        return ui::showTip(fmt::format("等级不足{}级，无法领取", boss_.pass_reward_level));
      if (myRole.grade < boss_.pass_reward_grade)
        return ui::showTip(fmt::format("转生不足{}转，无法领取", boss_.pass_reward_grade));
      ProtoManager::send(m_sharesrv_boss_reward_tos{boss_.fb_id});
    });
  }

  // Shared by fighting and sweeping. The state comes before the count, so only one tip appears.
  // Nothing is deducted here; the new count comes with the server's next list or update.
  bool checkChallenge() const {
    if (state().status != MoYuModel::challenged)
      ui::showTip("请先通关之前的BOSS");
    else if (model_.remainTime <= 0)
      ui::showTip("挑战次数不足");
    else
      return true;
    return false;
  }

  const SharesrvBossRow& boss_;
  MoYuModel& model_ = MoYuModel::getInstance();
  ui::Form form_{*this, "MoYuBossView2"};
  Ref<> changing_;
};

}  // namespace

Own<Node> newMoYuBossCard(const SharesrvBossRow& boss) { return make<MoYuBossCard>(boss); }

// The popup is returned so that the caller can tell whether one is already up. The view is its
// child and goes with it.
Ref<> showMoYuFightView(Node& owner, const SharesrvBossRow& boss) {
  const auto popup = ui::createBlockView(owner, MoYuFightView::size);
  popup->addChild(make<MoYuFightView>(boss));
  ui::addChildEx(popup, ui::newSmallCloseButton(), {1, 1}, {-8, -8})->onClick([popup] {
    popup->onCloseClickedHandler();
  });
  return popup;
}
