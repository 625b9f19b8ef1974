// The dialog of the island's daily demon hunt: accept it, go on with it, claim its reward.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/price.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_expmission.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_expmission.h"

namespace {

// The constructor draws what stays the same. refresh draws the rest again whenever the mission
// data changes, so a button only sends its request and the server's answer changes the dialog.
class YuanYangDaoFuMoView : public ui::BasePanel {
  using Model = CrossExpeditionModel;

 public:
  YuanYangDaoFuMoView()
      : BasePanel({.style = ui::PanelStyle::plain,
                   .size = {580, 440},
                   .bgImg = "#npctalk/bg.png",
                   .title = "远洋伏魔"}) {
    ui::addDimming(*this);
    form_.box("wordsBg", {540, 88});
    form_.line("rewardTitle", "任务奖励", {.color = ui::color::orange});
    form_.link("rules", "刷怪规则", [this] { ui::createIntroduceView(*this, 182); });
    keep(Model::getInstance().fuMoMissionData.watch([this] { refresh(); }));
    // Drawn once by hand, as the data may have come long before the dialog was opened.
    refresh();
  }

  /// Null when there is no hunt to show.
  static const CrossExpmissionRow* currentRow() {
    // Null when today's hunts are done, or when the table has no row for the current id. The
    // window's mayOpen and refresh both ask here, so the dialog can't open on a state that would
    // close it at once.
    const auto& mission = Model::getInstance().getFuMoMissionData();
    return mission.current_status == Model::doneToday ? nullptr
                                                      : gameconfig::cross_expmission[mission.current_id];
  }

 private:
  void refresh() {
    const CrossExpmissionRow* row = currentRow();
    // This is also how the dialog ends after the last claim: the new status leaves no row.
    if (!row) return onCloseClickedHandler();
    const auto& mission = Model::getInstance().getFuMoMissionData();
    // Whatever depends on the mission goes into state_, which is renewed here; the title and the
    // links of the constructor stay.
    const ui::Form form = form_.renew(state_);
    // Widened first, so that the subtraction is done in 64 bits: 5 hunts with 2 done leave 3.
    form.line("timesLeft", fmt::format("剩余次数:{}", std::int64_t{mission.max_times} - mission.succ_times),
              {.color = ui::color::orange});
    showRewards(form, *row);
    // With levelTooLow neither branch is taken, and the player sees the rewards without any
    // button.
    if (mission.current_status == Model::claimable)
      offerClaims(form, *row);
    else if (mission.current_status == Model::acceptable || mission.current_status == Model::hunting)
      offerHunt(form, *row, mission);
  }

  static void describe(const ui::Form& form, const Markup& words) {
    form.paragraph("words", words, {.width = 500, .color = {188, 179, 162}});
  }

  static void showRewards(const ui::Form& form, const CrossExpmissionRow& row) {
    std::vector<GoodsPtr> items;
    for (const auto& reward : gameconfig::rewards(row.reward2))
      items.push_back(goodsFrom(reward.item, static_cast<double>(reward.num), true));
    // The whole reward part, with the extra line, is left out unless there is both experience and
    // at least one item.
    if (row.reward1 == 0 || items.empty()) return;
    form.centred("experience", newAmountCell("#common/icon_exp.png", row.reward1));
    form.add("items", newRewardRow(items), anchored(0, 0.5f));

    Markup extra = fmt::format("完成{}次额外奖励：", row.reward_times);
    // The separator is empty for the first item and "、" from then on. Two of A and one of B read
    // "A*2、B", since an amount is written only above 1.
    const char* separator = "";
    for (const auto& reward : gameconfig::rewards(row.extra_reward1)) {
      extra += std::exchange(separator, "、") + GameUtil::coloredItemName(reward.item, 21);
      if (reward.num > 1) extra += fmt::format("*{}", reward.num);
    }
    form.paragraph("extra", extra, {.width = 510, .size = 21, .color = ui::color::grey});
  }

  // Serves both a hunt not yet accepted and one under way. The two differ in the caption and in
  // whether a request is sent.
  void offerHunt(const ui::Form& form, const CrossExpmissionRow& row,
                 const m_cross_expmission_info_toc& mission) {
    describe(form, markup("在{}打败{}只怪物，获得大量血符碎片", Pvp::tinted("远洋岛", ui::color::green),
                          Pvp::tinted(mission.need_kill, ui::color::red)));
    const bool accepts = mission.current_status == Model::acceptable;
    // The button keeps its own copy of accepts, so what it sends always matches the caption it was
    // drawn with.
    form.button("huntBtn", ui::newBlueButton(accepts ? "接受任务" : "继续任务", {.size = 18}),
                [this, accepts] {
                  // Option 1 accepts the hunt. Going on with a running hunt sends nothing: it
                  // gives the hint and closes the dialog.
                  if (accepts) ProtoManager::send(m_cross_expmission_do_tos{.option = 1});
                  ui::showTip("请寻找并击杀远洋岛怪物", {.color = ui::color::yellow});
                  onCloseClickedHandler();
                });
    // The button keeps a reference to the row, which belongs to the config table and not to this
    // drawing.
    if (Dormant::awake)
      form.button("quickBtn", ui::newBlueButton("快速完成", {.size = 18}),
                  [this, &row] { askQuickFinish(row); });
  }

  // Three ways to claim the same reward. The triple and double claims cost what the row says and
  // ask first; the single one is free and is sent at once.
  void offerClaims(const ui::Form& form, const CrossExpmissionRow& row) {
    describe(form, "除魔卫道，伟业不止");
    offerPaidClaim(form, "threeBtn", "threeCost", "三倍领取", 3, row.three_finish);
    offerPaidClaim(form, "twoBtn", "twoCost", "两倍领取", 2, row.two_finsh);
    form.button("oneBtn", ui::newBlueButton("一倍领取", {.size = 18}),
                [] { ProtoManager::send(m_cross_expmission_fetch_tos{1}); });
  }

  // `times` is both the factor shown to the player and the value sent to the server.
  void offerPaidClaim(const ui::Form& form, std::string_view buttonKey, std::string_view costKey,
                      const Text& caption, std::uint8_t times, int price) {
    // Only the colour of the cost depends on this. The button is there either way, and the price
    // goes along to the confirmation.
    const bool affordable = Price{.amount = price}.isPayable();
    form.label(costKey, fmt::format("消耗{}元宝", price),
               {.size = 16, .color = affordable ? ui::color::orange : ui::color::red});
    form.button(buttonKey, ui::newBlueButton(caption, {.size = 18}), [this, times, price] {
      ui::confirm(
          *this,
          markup("是否花费{}领取{}倍？", Pvp::tinted(fmt::format("{}元宝", price), ui::color::red),
                 int{times}),
          [times] { ProtoManager::send(m_cross_expmission_fetch_tos{times}); },
          fmt::format("crossThreeRewards{}", times), price);
    });
  }

  // Only the first entry of quick_pay is charged for in the question; with an empty cell nothing
  // is asked.
  void askQuickFinish(const CrossExpmissionRow& row) {
    const auto costs = gameconfig::rewards(row.quick_pay);
    if (costs.empty()) return;
    const int item = costs.front().item;
    // Option 2, the quick finish, is sent only by the second button.
    const auto alert = ui::createAlertView(
        *this,
        {.desc = markup("消耗{}个{}直接完成，是否继续？", Pvp::tinted(costs.front().num, ui::color::green),
                        GameUtil::coloredItemName(item)),
         .btns = {{"取 消"}, {"确 定", [] { ProtoManager::send(m_cross_expmission_do_tos{.option = 2}); }}},
         .size = {340, 215}});
    // The link below is placed inside the alert, so there has to be one.
    if (!alert) return;
    // Closes the alert and not the dialog, so the player can still choose otherwise afterwards.
    form_.in(*alert).link("obtain", fmt::format("获得{}", GameUtil::getItemName(item)), [alert] {
      Pvp::warn("可在远洋岛击杀BOSS获得");
      alert->onCloseClickedHandler();
    });
  }

  // Places widgets by the layout of this name, also those of the alert.
  ui::Form form_{*this, "YuanYangDaoFuMoView"};
  Ref<> state_;
};

struct FuMoWindow : Feature {
  void init() override {
    // Asked before a view exists, which is why currentRow is static and reads only the model.
    window<YuanYangDaoFuMoView>(EventType::OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW,
                                {.sheets = {"allPlist/npctalk.plist"}, .mayOpen = [](const OpenClose&) {
                                   return YuanYangDaoFuMoView::currentRow() != nullptr;
                                 }});
  }
};
const FeatureOf<FuMoWindow> fuMoWindow{"crossExpedition"};

}  // namespace
