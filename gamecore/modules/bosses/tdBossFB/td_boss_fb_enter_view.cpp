/*
 * Draws the page on which the player enters the guard instance, completes it quickly or claims the
 * experience of a run. The constructor lays out the lines that stay and asks the server for the
 * record; the controller stores the answer in the model and sends UPDATE_TD_INFO, upon which
 * refresh() picks one of two faces. Experience that waits brings the claim face, none brings the
 * entry face. The buttons check the conditions here before they send a request, and they leave the
 * model's experience alone: its new value comes back through the controller and the same event.
 */
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_enter_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/price.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

namespace {

constexpr int guardMapId = TDBossFBModel::mapId;
constexpr int guardVipOffer = 3;  // of the dialogs that sell VIP levels and cards

// The least level for entry: a player exactly at it passes both the colouring in the constructor
// and the check in enter().
int guardEntryLevel() { return gameconfig::mapClientVO.at(guardMapId).turnMapAble; }
int guardEntriesLeft() { return DungeonModel::getInstance().getFBRemainNumByMapId(guardMapId); }

// Shows the tip itself, so a caller only has to return on false.
bool checkGuardEntries() {
  if (guardEntriesLeft() <= 0) ui::showTip("副本次数不足！");
  return guardEntriesLeft() > 0;
}

// The amount is the second of exactly two numbers: a cell with 1 and 50 gives 50. A cell of
// another length gives 0, which newChoice() takes as no price to show.
Price priceOfSweep(const FengmolingRow& way) {
  const auto cell = gameconfig::numbers(way.weituo_item);
  return {.amount = cell.size() == 2 ? static_cast<int>(cell[1]) : 0};
}

}  // namespace

TDBossFBEnterView::TDBossFBEnterView() : DailyPage("fengmoling", "任务目标:", "任务奖励:") {
  // The countdown is in seconds and the division drops the rest: 1800 and 1850 both show 30
  // minutes.
  const int level = guardEntryLevel(), minutes = gameconfig::mapServerVO.at(guardMapId).countdown / 60;
  form_.left("conditions", ui::newLabel("副本条件:", {.color = ui::color::orange2}));
  form_.left("level", ui::newValueLine("进入等级:", fmt::format("{}级", level),
                                       ui::greenOrRed(myRole.level >= level)));
  form_.left("timeLimit", ui::newValueLine("副本时间限制:", fmt::format("{}分钟", minutes)));
  form_.left("maxTimes", ui::newValueLine("每日最大进入次数:", instance_.max_times));
  form_.centred("picture", ui::newSpr("#dailyFB/6.png"));
  form_.centred("helpBtn", ui::newWenHaoButton(26));
  showGoal("尽可能多地消灭每一波怪物");
  showEntries();

  followPrivileges([this] { refresh(); });
  listen(EventType::UPDATE_TD_INFO, [this] { refresh(); });
  listen(EventType::UPDATE_DAILY_FUBEN_TIME, [this] { showEntries(); });
  // Sent after the listeners are in place, so that the answer finds them.
  ProtoManager::send(m_td_info_tos{guardMapId});
}

void TDBossFBEnterView::onExit() {
  // The base class finishes first. The answer to the request is taken by the controller, so the
  // model is brought up to date even though this page has closed.
  DailyPage::onExit();
  ProtoManager::send(m_td_info_tos{guardMapId});
}

// Kept apart from refresh(), because the number of entries changes with an event of its own and
// its line belongs to neither face.
void TDBossFBEnterView::showEntries() {
  showRemaining(guardEntriesLeft(), instance_.freeNum,
                DungeonModel::getInstance().getFBRecoverTimeByMapId(guardMapId));
}

void TDBossFBEnterView::refresh() {
  const int waiting = TDBossFBModel::getInstance().getData().got_exp;
  // The dialog's counts and colours were worked out when it was opened, so it is closed rather
  // than left with old ones.
  ui::removeSelf(choices_);
  // With 5000 waiting the cell shows 5000, and the claim face follows; with 0 it shows the
  // configured total that a run can bring.
  showRewards(
      newAmountCell("#common/icon_exp.png", waiting > 0 ? waiting : TDBossFBModel::config().total_exp));
  // Both faces place a leftBtn and a rightBtn, so the former face has to give way before the next
  // one is filled.
  const ui::Form form = form_.renew(face_);
  waiting > 0 ? showClaimFace(form) : showEntryFace(form);
}

void TDBossFBEnterView::showEntryFace(const ui::Form& form) {
  // This column of the daily table is a flag, unlike the column of the same name in FengmolingRow,
  // which holds a list of numbers.
  const bool needsCard = instance_.weituo_item == 1;
  const bool lacksCard = needsCard && myRole.tequan_vip <= 0;
  const auto sweep = form.centred("leftBtn", ui::newBlueButton("一键双倍"));
  // The privilege is checked again at the click; lacksCard only tells how things stood when the
  // face was drawn.
  sweep->onClick([this, needsCard] {
    if (!needsCard || checkPrivilege(guardVipOffer)) openChoices();
  });
  if (lacksCard) form.centred("leftNote", ui::newLabel("(至尊特权)", {.size = 18, .color = ui::color::red}));
  const auto entry = form.centred("rightBtn", ui::newBlueButton("进入副本"));
  entry->onClick([this] { enter(); });
  if (PlayerGuideModule::getInstance().isGuideFengShenGu) ui::newGuideTip(*entry);

  // Neither button is highlighted when the instance is closed to the player or no entry is left.
  if (!GameUtil::checkSystemOpen("fengmoling") ||
      !EnterMapController::isOpenDaysEnoughEnterMap(guardMapId, true) || guardEntriesLeft() <= 0)
    return;
  const auto* cheapest = gameconfig::fengmoling[1];
  // Just one button gets the effect: the quick completion if the card is no obstacle and the price
  // of row 1 is payable, otherwise the entry. A missing row 1 also leads to the entry. Tokens are
  // not considered here; choose() checks them.
  GameUtil::addLingQuEffToBtn(!lacksCard && cheapest && priceOfSweep(*cheapest).isPayable() ? *sweep
                                                                                            : *entry);
}

void TDBossFBEnterView::showClaimFace(const ui::Form& form) {
  form.centred("leftBtn", ui::newBlueButton("免费领取"))->onClick([] {
    // The last field is the multiple: 1 for the free claim, 2 in claimDouble().
    if (checkPlace(TDBossFBModel::npcId)) ProtoManager::send(m_td_exp_tos{guardMapId, 1});
  });
  const auto twice = form.centred("rightBtn", ui::newBlueButton("2倍领取"));
  twice->onClick([this] { claimDouble(); });
  GameUtil::addLingQuEffToBtn(*twice);

  // The note under the button names either the VIP level that is lacking or the price. With
  // muti_vip at 3, a player of level 2 reads VIP3 and sees no price, hence the return.
  if (myRole.super_vip_level < instance_.muti_vip) {
    form.centred("rightNote", ui::newLabel(fmt::format("VIP{}可领取", instance_.muti_vip),
                                           {.size = 18, .color = ui::color::red}));
    return;
  }
  using Part = ui::MultiLabel::Part;
  const auto price = Price::of(TDBossFBModel::config().mult1);
  form.centred("rightNote",
               ui::newMultiLabel({.size = 18}, Part{"消耗："},
                                 Part{.node = ui::newSpr(price.money == Money::bgold ? "#common/bgold.png"
                                                                                     : "#common/gold.png")},
                                 Part{price.amount, ui::greenOrRed(price.isCovered())}));
}

// Nothing is closed or reset until all conditions hold, so a refused player keeps the page.
void TDBossFBEnterView::enter() {
  if (!EnterMapController::isOpenDaysEnoughEnterMap(guardMapId) || !checkPlace(TDBossFBModel::npcId) ||
      !checkGuardEntries())
    return;
  if (myRole.level < guardEntryLevel())
    return ui::showTip(fillText("等级达到%d级后才可以进入封神谷", guardEntryLevel()));
  if (!Instances::EntryCost::ofMap(guardMapId).isMet()) return ui::showTip("没有足够的副本卷轴");
  closePanel();
  // Must come before the request: a start flag or wave number left from the last run would make
  // the side panel skip the countdown to the start. Unclaimed experience survives the reset.
  TDBossFBModel::getInstance().prepareEntry();
  BossController::m_copy_enter_tos(guardMapId);
}

void TDBossFBEnterView::claimDouble() {
  if (!checkPlace(TDBossFBModel::npcId)) return;
  // The same limit as in showClaimFace(), so the note and the click agree. The request is only
  // handed over as a callback, and nothing is sent unless the price dialog calls it.
  if (myRole.super_vip_level >= instance_.muti_vip) {
    const auto price = Price::of(TDBossFBModel::config().mult1);
    const auto claim = [] { ProtoManager::send(m_td_exp_tos{guardMapId, 2}); };
    ui::createPriceTip(*this, price, claim);
  } else {
    ui::createVipFuncAlertView(ui::VipFunction::doubleReward, guardVipOffer);
    ui::showTip(fmt::format("VIP{}才可双倍领取", instance_.muti_vip));
  }
}

// --- The quick completion ---

void TDBossFBEnterView::openChoices() {
  choices_ = ui::createBlockView(*this, {620, 440}, {.bgImg = "#dailyFB/8.png"});
  const ui::Form form = form_.in(*choices_);
  // The type makes the key of the place, so type 2 goes to choice2. The loop must not copy the
  // rows, since each button keeps a reference to its own.
  for (const FengmolingRow& way : gameconfig::fengmoling)
    form.centred(fmt::format("choice{}", way.type), newChoice(way));
  form.left("choiceEntries",
            ui::newValueLine("当前剩余次数:", fmt::format("{}/{}", guardEntriesLeft(), instance_.freeNum),
                             ui::greenOrRed(guardEntriesLeft() > 0)));
  form.centred("backBtn", ui::newBlueButton("返回"))->onClick([this] { ui::removeSelf(choices_); });
}

Own<Node> TDBossFBEnterView::newChoice(const FengmolingRow& way) {
  auto row = ui::newNode({580, 104});
  const ui::Form form = form_.in(*row);
  ui::addBackground(*row, "#dailyFB/7.png");
  form.centred("choiceName", ui::newSpr(fmt::format("#common/pass{}.png", way.type)));
  form.centred("choiceExp", newAmountCell("#common/icon_exp.png", way.exp));
  form.centred("equals", ui::newLabel("=", {.size = 26}));
  // An amount of 0 leaves the price out, and an item of 0 below leaves out the tokens together
  // with their plus sign. The item cost1 is not drawn; choose() asks for it.
  if (const auto price = priceOfSweep(way); price.amount > 0)
    form.corner("choicePrice",
                ui::newMoneyLabel(Money::gold, price.amount, {.color = ui::greenOrRed(price.isPayable())}));
  if (const Instances::EntryCost tokens{way.cost2, way.cost_num2}; tokens.item > 0) {
    form.centred("plus", ui::newLabel("+", {.size = 26}));
    const auto cell = form.centred("choiceTokens", newGoodsItem(tokens.item, 0, {.clickEnable = true}));
    ui::addChildEx(
        cell, ui::newLabel(tokens.num, {.size = 18, .color = ui::greenOrRed(tokens.isMet()), .stroke = true}),
        {1, 0}, {-6, 4}, anchored(1, 0).z(100));
  }
  form.centred("chooseBtn", ui::newBlueButtonSmall("选 择"))->onClick([this, &way] { choose(way); });
  return row;
}

void TDBossFBEnterView::choose(const FengmolingRow& way) {
  // The costs are checked one after another and the first that is lacking ends the attempt, so the
  // player hears of one shortage at a time.
  if (!EnterMapController::isOpenDaysEnoughEnterMap(guardMapId) || !checkGuardEntries()) return;
  if (!Instances::EntryCost{way.cost1, way.cost_num1}.isMet()) {
    ui::showNewGetWayView2(*this, {.itemId = way.cost1, .callBack = closePanel});
    return ui::showTip("你的斧头不足，无法快速完成");
  }
  // Type 2 is told of low guard tokens, another type of high ones.
  if (!Instances::EntryCost{way.cost2, way.cost_num2}.isMet())
    return ui::showTip(fmt::format("你的{}守卫令牌不足，无法快速完成", way.type == 2 ? "低级" : "高级"));
  if (!priceOfSweep(way).isPayable()) return offerIngots();
  // The dialog stays open here. The controller answers a finished sweep with UPDATE_TD_INFO, and
  // refresh() then closes it.
  BossController::m_copy_sweep_tos(2, guardMapId, 2, way.type);
}
