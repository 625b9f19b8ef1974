/*
 * Shows the prisoners by grade, marks the one on offer and lets the player refresh him or start
 * the escort. The cards are built once from the table, and updateView() then redraws whatever
 * depends on the offer and the counters. Buttons only send requests: the replies change the model
 * in the controller, whose signal leads back to updateView(). Opening the window also asks for
 * fresh counters.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/value_line.h"

Own<Node> newYasongRewards(const YasongRow& row, std::string_view tile, bool counts) {
  constexpr float step = 80;
  // Wide enough for two items and the prestige: with a step of 80 the line is 240 wide and the
  // tiles have their middles at 40, 120 and 200.
  auto line = ui::newNode({3 * step, step});
  float x = step / 2;
  const auto add = [&](const std::string& icon, std::int64_t count) {
    const auto cell = ui::addChild(*line, ui::newSpr(tile), at(x, step / 2));
    ui::addChildEx(cell, ui::newSpr(icon), {0.5f, 0.5f})->setScale(counts ? 0.75f : 1);
    if (counts)
      ui::addChildEx(cell, ui::newLabel(count, {.size = 16, .stroke = true}), {1, 0}, {-6, 4},
                     anchored(1, 0));
    x += step;
  };
  // An item that the table lacks is skipped without leaving a gap, because the position advances
  // only when a tile is added.
  for (const gameconfig::Reward& reward : YasongModel::getRewards(row))
    if (const ItemVoRow* item = gameconfig::itemVO[reward.item])
      add(fmt::format("icon/goods/{}.png", item->itemPicTempName), reward.num);
  add("icon/goods/shengwang.png", row.succ_gift_shengwang);
  return line;
}

YasongView::YasongView() : BasePanel({.title = "押送囚犯"}) {
  using namespace ActivityUi;
  using Part = ui::MultiLabel::Part;
  // May be null, in which case the rules stay blank.
  const GameDescRow* rules = gameconfig::gameDesc[148];
  auto ingot = ui::newSpr("#common/bgold.png");
  ingot->setScale(0.6f);

  name_ = form_.centred("name", ui::newValueLine("当前押送的囚犯：", "一级犯人", ui::color::yellow, 20));
  initTarget();
  form_.corner("rulesBg", ui::new9Spr("#common/panel0_2.png", {486, 198}));
  form_.centred("rulesTitle", ui::newBiaoTiFrame("规则说明", 470));
  form_.corner("rules", ui::newScrollingText(Markup::of(std::string(rules ? rules->desc : "")), {450, 142},
                                             {.size = 16, .lineGap = 4}));
  form_.corner("rewardBg", ui::new9Spr("#common/panel0_2.png", {626, 198}));
  form_.centred("rewardTitle", ui::newBiaoTiFrame("押送奖励", 610));
  // Whole minutes: 1800 seconds read 30, and a remainder is cut off.
  form_.left("time", ui::newValueLine("押送时间：", fmt::format("{}分钟", YasongModel::getTotalTime() / 60)));
  form_.left("rewardsCaption", ui::newLabel("押送奖励：", {.size = 18}));
  freeRefreshes_ =
      form_.centred("refreshNote", ui::newValueLine("免费刷新次数：", "0/0", ui::color::green, 16));
  // Shares its place on the form with the free refreshes, so updateView() shows one of the two. It
  // starts hidden, as the counters may not have come yet.
  price_ = form_.centred("refreshNote",
                         ui::newMultiLabel({.size = 16}, Part{"消耗："}, Part{.node = std::move(ingot)},
                                           Part{YasongModel::getFlushCost()}));
  price_->setVisible(false);
  escorts_ = form_.centred("startNote", ui::newValueLine("今日剩余次数：", "0/0", ui::color::green, 16));
  form_.centred("refreshBtn", ui::newBlueButton("刷新囚犯"))->onClick([this] { refresh(); });
  start_ = form_.centred("startBtn", ui::newRed2Button("开始押送"));
  // The window stays open until the controller hears that the escort has begun and closes it.
  start_->onClick([] { ProtoManager::send(m_escort_prisoner_start_tos{}); });

  // The listener stands before the request, and the counters already in the model are drawn
  // meanwhile.
  keep(model_.basic_info_change.listen([this] { updateView(); }));
  updateView();
  ProtoManager::send(m_escort_prisoner_info_tos{});
}

void YasongView::initTarget() {
  for (const YasongRow& row : gameconfig::yasong) {
    // Places the card by grade and not by table order: grade 1 stands at the first card's place,
    // grade 3 is 444 to its right.
    const Vec2 middle = form_["firstCard"] + Vec2{222 * static_cast<float>(row.level - 1), 0};
    const auto card = ui::addChild(*this, ui::newSpr("#yasong/1.png"), at(middle));
    ui::addChildEx(card, ui::newSpr(fmt::format("#yasong/send_0{}.png", row.level)), {0.5f, 0.56f});
    ui::addChildEx(
        card, ui::newLabel(row.monsterName, {.size = 22, .color = ui::goodsColor(row.level), .stroke = true}),
        {0.5f, 0}, {0, 36});
    // updateView() finds the cards by monster, so this has to be filled before its first call.
    targetNodes_[row.monsterID] = card;
  }
}

void YasongView::updateView() {
  const YasongRow* offered = model_.prisoner();
  // Until an offer and its counters are known, the starting texts such as 0/0 remain.
  if (!offered || !model_.basic_info) return;
  const m_escort_prisoner_info_toc& info = *model_.basic_info;
  name_->setString(offered->monsterName);
  freeRefreshes_->setString(fmt::format("{}/{}", info.remain_refresh_times, info.max_refresh_times));
  freeRefreshes_->setVisible(info.remain_refresh_times > 0);
  price_->setVisible(info.remain_refresh_times == 0);
  escorts_->setString(fmt::format("{}/{}", info.remain_times, info.max_times));

  for (const auto& [monster, card] : targetNodes_)
    card->setImage(monster == offered->monsterID ? "#yasong/0.png" : "#yasong/1.png");
  // The frame is a child of the offered card, so it's removed and built anew when the offer moves
  // to another one.
  ui::removeSelf(frame_);
  frame_ = ui::addChildEx(targetNodes_.at(offered->monsterID),
                          ui::new9Spr("#common/btnEffImg.png", {217, 317}), {0.5f, 0.5f});
  // The start button gets its effect only for the top grade, the one that refresh() won't replace.
  YasongModel::isTopGrade(*offered) ? GameUtil::addLingQuEffToBtn(*start_)
                                    : GameUtil::removeLingQuEffToBtn(*start_);
  ui::removeSelf(rewards_);
  rewards_ = form_.left("rewards", newYasongRewards(*offered, "#yasong/3.png", true));
}

// A top grade is refused first, so no one pays to lose it. A free refresh is sent at once, and
// otherwise the price has to be confirmed.
void YasongView::refresh() {
  const YasongRow* offered = model_.prisoner();
  if (offered && YasongModel::isTopGrade(*offered)) return ui::showTip("已达到最高等级犯人");
  const auto send = [] { ProtoManager::send(m_escort_prisoner_refresh_tos{}); };
  if (model_.basic_info && model_.basic_info->remain_refresh_times > 0) return send();
  ui::createBoundGoldTip(*this, YasongModel::getFlushCost(), send);
}
