// What is shown in the mine: its buttons, the offer to rob a miner, and the yield of a finished run.
#include <algorithm>

#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/portraits.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/mirror_mining.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/pvp/mine/mine_controller.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/mine/mine_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/records/reward.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"

namespace {

// The mine's button, the way out and the digging banner. It is built anew from MineModel on
// mineInfoChanged, so the model must be updated before that event is sent.
class MineOpView : public Node {
 public:
  MineOpView() : Node(LayerManager::uiLayer->getContentSize()) {
    const ui::Form right(*ui::addChildEx(*this, ui::newNode(), {1, 0.5f}), "MineOpView");
    // The window is chosen at the click and not at the building, so the button follows the run: a
    // finished one leads to its yield, otherwise to hiring.
    mineBtn_ = right.button("mineBtn", ui::newCustomButton({"ui/mine/20.png"}), [] {
      Pvp::open(mine().is(MineModel::finished) ? EventType::OPEN_CLOSE_MINE_REWARD_VIEW
                                               : EventType::OPEN_CLOSE_MINE_VIEW);
    });
    right.button("quitBtn", ui::newBlueButton("退出矿洞"),
                 [] { Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_QUIT); });
    // The listener captures this view, so the subscription must not outlast it; keep holds it for
    // the view.
    keep(mine().mineInfoChanged.listen([this] { refresh(); }));
    refresh();
  }

 private:
  static MineModel& mine() { return MineModel::getInstance(); }

  void refresh() {
    // The old banner goes first, so there is at most one, and none when the run is no longer
    // digging. Its countdown goes with it.
    ui::removeSelf(banner_);
    if (mine().is(MineModel::digging)) showBanner(mine().getMineInfo()->end_time);
    mineBtn_->redPoint().show(mine().is(MineModel::finished) || mine().getMineNum().left > 0);
    // Removed before the test, so tips don't pile up over several refreshes and an outdated one
    // disappears.
    ui::removeGuideTip(*mineBtn_);
    if (mine().needGuide()) ui::newGuideTip(*mineBtn_, {.type = GuideSide::left});
  }

  void showBanner(std::int64_t end) {
    banner_ = ui::addChildEx(*this, ui::newSpr("ui/mine/22.png"), {0.5f, 0}, {0, 178});
    const ui::Form form(*banner_, "MineOpView");
    form.line("digging", "挖矿中", {.color = ui::color::yellow});
    form.link("quickFinish", "快速完成", [this, end] { askQuickFinish(end); });
    ui::countDownTo(
        *form.line("time", "", {.size = 18, .color = ui::color::red}), end,
        {.show = [](int left) { return fmt::format("(倒计时：{})", GameUtil::getRankTimeFormat(left)); },
         .done = [banner = banner_] { banner->after(1, [banner] { ui::removeSelf(banner); }); }});
  }

  void askQuickFinish(std::int64_t end) {
    // Rounds a started minute up: 61 seconds give 120 / 60 = 2 minutes, 60 give 119 / 60 = 1, and
    // 0 give 59 / 60 = 0. A run that is overdue by more is held at 0, so the price can't be
    // negative.
    const std::int64_t minutes = std::max<std::int64_t>(0, end - GameGlobal.serverTime + 59) / 60;
    ui::confirm(
        *banner_,
        fmt::format("是否花费{}元宝快速完成挖矿?", minutes * MineModel::settings().quick_finish_cost_gold),
        [] { ProtoManager::send(m_mirror_mining_quick_finish_tos{}); });
  }

  Ref<ui::Button> mineBtn_;
  Ref<> banner_;
};

/// What a run digs up, or what robbers take of it.
std::vector<GoodsPtr> minerGoods(const MirrorMiningRow& miner, int MineModel::Yield::*amount) {
  std::vector<GoodsPtr> goods;
  for (const MineModel::Yield& entry : MineModel::yieldOf(miner))
    if (entry.*amount > 0) goods.push_back(goodsFrom(entry.item, entry.*amount));
  return goods;
}

/// The offer to rob somebody's miner.
class MineInfoView : public ui::BasePanel {
 public:
  explicit MineInfoView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::small, .size = {442, 432}}) {
    const ui::Form form(*this, "MineInfoView");
    // May be dereferenced because mayOpen in MineMapWindows refuses an opening without this
    // message.
    const auto& owner = *how.get<m_mirror_mining_watch_toc>();
    const MirrorMiningRow& miner = MineModel::miner(owner.miner_type);
    setTitleLabel2(fmt::format("{}(可掠夺)", miner.miner_name), 22, ui::color::orange);
    form.box("background", {410, 298});
    form.line("rewardsTitle", "掠夺奖励:", {.color = ui::color::orange});
    form.centred("rewards", newRewardRow(minerGoods(miner, &MineModel::Yield::robbable)));
    form.line("owner", "矿工主人:" + owner.role_name, {});
    form.line("family", "主人帮会:" + (owner.family_name.empty() ? "无" : owner.family_name), {});
    form.picture("powerSign", "#common/headPowerTitle.png");
    form.add("power", ui::newLabelAtlas(std::max(owner.combat_power, 0), "number/mainui_power.png", {17, 27}),
             anchored(0, 0.5f));
    // The tries are counted once at the opening, and the rob button tests this same count.
    const MineModel::Tries robberies = MineModel::getInstance().getGrobNum();
    form.label("times", "剩余次数：" + robberies.text(), {.size = 18, .color = ui::color::green});
    // Copies the id, because owner is a reference into the opening's data and may be gone by the
    // time of the click. The window closes without waiting for the reply.
    form.button("robBtn", ui::newBlueButton("掠 夺"), [this, robberies, id = owner.monsterid] {
      if (robberies.left == 0) return Pvp::warn("次数不足");
      ProtoManager::send(m_mirror_mining_rob_tos{id});
      onCloseClickedHandler();
    });
  }
};

// Shows the yield of a finished run, less what was robbed, and collects it plain or double. The
// constructor needs mining_reward_info, which the window's mayOpen rule guarantees.
class MineRewardView : public ui::BasePanel {
 public:
  MineRewardView() : BasePanel({.style = ui::PanelStyle::small, .size = {442, 452}, .title = "挖矿奖励"}) {
    const MirrorMiningRow& miner = MineModel::getInstance().myMiner();
    const m_mirror_mining_finish_toc& run = *MineModel::getInstance().mining_reward_info;
    form_.box("yieldBg", {410, 132});
    if (const auto* monster = gameconfig::monsterVO[miner.monster_type_id])
      form_.picture("portrait", Portrait::ofMonster(*monster));
    form_.richLine("yield", yieldText(miner, run));
    form_.box("robberiesBg", {410, 160});
    form_.line("robberiesTitle", "掠夺情况:", {.color = ui::color::orange});
    showRobberies(miner, run);
    form_.button("plainBtn", ui::newBlueButton("领取奖励"), [] { collect(1); });
    // The button is there for everybody, and collectDouble decides at the click. The label below
    // it tells in advance either the price or the VIP level that is missing.
    GameUtil::addLingQuEffToBtn(
        *form_.button("doubleBtn", ui::newBlueButton("双倍领取"), [this] { collectDouble(); }));
    const MirrorMiningRow& rules = MineModel::settings();
    if (mayDouble())
      form_.label("doubleCost", fmt::format("绑元:{}", rules.double_reward_cost_gold),
                  {.size = 18, .color = ui::color::yellow});
    else
      form_.label("doubleCost", fmt::format("VIP{}可领取", rules.double_vip),
                  {.size = 18, .color = ui::color::red});
  }

 private:
  static Markup yieldText(const MirrorMiningRow& miner, const m_mirror_mining_finish_toc& run) {
    Markup lines;
    for (const MineModel::Yield& entry : MineModel::yieldOf(miner)) {
      if (!lines.empty()) lines += "<br/>"_markup;
      lines +=
          Pvp::tinted(GameUtil::getItemName(entry.item), ui::color::orange) + fmt::format("x{}", entry.dug);
      // Losses are matched by item and shown beside the full amount, not subtracted: 10 dug and 3
      // robbed give x10 followed by a red -3. Items without a loss get no second figure.
      const auto robbed = std::ranges::find(run.rob_items, entry.item, &p_k_v::key);
      if (robbed != run.rob_items.end() && robbed->val > 0)
        lines += Pvp::tinted(fmt::format("-{}", robbed->val), ui::color::red);
    }
    return lines;
  }

  void showRobberies(const MirrorMiningRow& miner, const m_mirror_mining_finish_toc& run) {
    if (run.rob_logs.empty()) {
      form_.label("untouched", "恭喜你,你的矿工没有被掠夺", {.color = ui::color::green});
      return;
    }
    // Copies the logs, since run refers to the model's record, which is reset when the yield is
    // collected, while cells may still be filled. The miner stays a reference and must outlast the
    // table, as a row of the game data does.
    const auto fill = [&miner, logs = run.rob_logs](Node& cell, int index) {
      const p_mining_rob_log& log = logs[index - 1];
      ui::addChild(cell,
                   ui::newLabel(fmt::format("{}掠夺了我的{}{}", log.role_name, miner.miner_name,
                                            log.is_succ ? "" : "失败"),
                                {.size = 18}),
                   at(0, 14).anchor(0, 0.5f));
    };
    // The view is 112 high with cells of 28, so four robberies are visible at a time and the rest
    // are scrolled to.
    form_.add("robberies",
              ui::newSimpleTableview(
                  {.count = run.rob_logs.size(), .view = {380, 112}, .cell = {380, 28}, .fill = fill}));
  }

  static bool mayDouble() { return myRole.super_vip_level >= MineModel::settings().double_vip; }
  static void collect(std::uint8_t times) { ProtoManager::send(m_mirror_mining_reward_tos{times}); }

  // With a sufficient VIP level the price in bound gold is put forward first, and the request goes
  // out from that tip. Otherwise nothing is sent, and the player is told which level is needed.
  void collectDouble() {
    if (mayDouble()) {
      ui::createBoundGoldTip(*this, MineModel::settings().double_reward_cost_gold, [] { collect(2); });
      return;
    }
    ui::createVipFuncAlertView(ui::VipFunction::doubleReward, 7);
    ui::showTip(fmt::format("VIP{}才可双倍领取", MineModel::settings().double_vip));
  }

  ui::Form form_{*this, "MineRewardView"};
};

/// Tells of a finished run wherever the player is.
class MineRewardTip : public ui::BasePanel {
 public:
  MineRewardTip() : BasePanel({.style = ui::PanelStyle::small, .size = {392, 288}, .title = "挖矿完成"}) {
    const ui::Form form(*this, "MineRewardTip");
    form.box("background", {364, 146});
    form.centred("yield", newRewardRow(minerGoods(MineModel::getInstance().myMiner(), &MineModel::Yield::dug),
                                       {.cell = {.isShowNum = true, .bgImgPath = "#common/goodsBj2.png"}}));
    form.button("goBtn", ui::newBlueButton("前往领取"), [this] { Instances::askToLeave(*this, collect); });
  }

  // Closing the tip counts as dismissing the reminder, so the push icon goes too. The yield stays
  // in the model and can still be collected in the mine.
  void onCloseClickedHandler() override { MineController::removePush(); }

 private:
  // Outside the mine the reward window is refused until the map has changed, and then
  // MineFeature::mapChanged opens it. In the mine the last line opens it at once.
  static void collect() {
    if (!isMiningMap()) MineController::enterMineMap();
    Pvp::close(EventType::OPEN_CLOSE_MINE_REWARD_TIP);
    Pvp::open(EventType::OPEN_CLOSE_MINE_REWARD_VIEW);
  }
};

// The mayOpen rules stand in for null tests in the constructors: each window is refused while the
// record that it dereferences is missing.
struct MineMapWindows : Feature {
  void init() override {
    window<MineInfoView>(EventType::OPEN_CLOSE_MINE_INFO_VIEW, {.mayOpen = [](const OpenClose& how) {
                           return how.get<m_mirror_mining_watch_toc>() != nullptr;
                         }});
    window<MineRewardView>(EventType::OPEN_CLOSE_MINE_REWARD_VIEW, {.mayOpen = [](const OpenClose&) {
                             return MineModel::getInstance().mining_reward_info && isMiningMap();
                           }});
    // The tip asks for myMiner, so it needs a known run but not the mine as its place.
    window<MineRewardTip>(EventType::OPEN_CLOSE_MINE_REWARD_TIP, {.mayOpen = [](const OpenClose&) {
                            return MineModel::getInstance().getMineInfo().has_value();
                          }});
  }
};
const FeatureOf<MineMapWindows> mineMapWindows{"mine/MineController"};

}  // namespace

// Defined here because MineOpView is local to this source, while the controller needs just a Node.
Own<Node> MineController::newMineOpView() { return make<MineOpView>(); }
