/*
 * Draws the tower's window from SanjieTowerModel and turns its buttons into requests; it redraws
 * when the model's update_info fires. updateView moves the selection, header and list to the next
 * layer to fight and then rebuilds the right half, while choosing a layer redraws just two pieces
 * and that half. A sweep is a chain: the button sends a request and takes a key, and each
 * successful notice with that key schedules the next request. A failed notice, a disconnect, a
 * refusal or the window's exit breaks the chain. A sweep counts as running exactly while sweepKey_
 * is set.
 */
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_view.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/missions/sanjieTower/tower_rewards.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size towerListSize = {275, 530};
constexpr float pieceHeight = 80;

/// The list runs from the roof, one above the highest layer, down to the base at 0. The same sum turns a
/// place of the list into its layer and back.
int mirrored(int placeOrLayer) { return SanjieTowerModel::layerCount() + 2 - placeOrLayer; }

Markup inGreen(const Markup& text, int size = 18) { return HtmlUtil::font(text, ui::color::green, size); }

void requestSweep() { ProtoManager::send(m_sanjie_tower_sweeping_tos{}); }

}  // namespace

SanjieTowerView::SanjieTowerView() : BasePanel({.title = "三界塔"}) {
  constexpr int helpText = 179;
  form_.add("listBg", ui::newSpr("#sanjieTower/2.png"));
  form_.add("rightBg", ui::newSpr("#sanjieTower/1.png"));
  form_.add("header", ui::newSpr("#sanjieTower/3.png"));
  header_ = form_.add("header", ui::newLabel("", {.size = 22, .color = ui::color::orange4}));
  form_.add("helpBtn", ui::newWenHaoButton(helpText), At().z(1));
  // Two places more than layers, for the roof and the base. With 50 layers, place 1 becomes 51,
  // the roof, and place 52 becomes 0, the base.
  list_ = form_.add("list", ui::newSimpleTableview({
                                .count = tower_.layerCount() + 2,
                                .view = towerListSize,
                                .cell = {towerListSize.width, pieceHeight},
                                .fill = [this](Node& cell, int place) { fillPiece(cell, mirrored(place)); },
                            }));
  list_->setSelectItemHandler([this](int place) { onSelect(mirrored(place)); });
  // A node of its own for the right half, so that updateRightView can empty it without touching
  // the list or the header.
  right_ = ui::addChild(*this, ui::newNode(getContentSize()));
  updateView();

  keep(tower_.update_info.listen([this] { updateView(); }));
  listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, [this] { updateRightView(); });
  listen(EventType::SANJIE_TOWER_NOTIFY_SWEEP, [this](TowerSweepNotice notice) { notifySweep(notice); });
  // No further answer to a sweep comes after either.
  for (Event<>* failure : {&EventType::GAME_NET_DISCONNECT, &EventType::SERVER_REFUSED}) {
    // If the key stayed set, the window would go on showing a sweep and onSweepBtn would refuse to
    // start another.
    listen(*failure, [this] {
      if (!sweepKey_) return;
      interruptSweep();
      updateView();
    });
  }
}

void SanjieTowerView::onCloseClickedHandler() {
  if (!sweepKey_) return BasePanel::onCloseClickedHandler();
  // The base handler is called by its qualified name; the override would ask the same question
  // again.
  ui::confirm(*this, "当前正在扫荡中，是否确认退出?", [this] { BasePanel::onCloseClickedHandler(); });
}

void SanjieTowerView::onExit() {
  BasePanel::onExit();
  // Ends the waiting timer too, so that a closed window sends no further sweep request.
  interruptSweep();
}

// --- What it shows ---

void SanjieTowerView::updateView() {
  const int current = tower_.getCurrentLayer();
  // With everything cleared the current layer is one above the top, which is the roof and can't be
  // selected.
  selectLayer_ = std::min(current, tower_.layerCount());
  header_->setString(tower_.isFinish() ? "已全部通关" : fmt::format("已挑战到{}层", current));
  const int lowestShown = std::max(current - (tower_.isFinish() ? 6 : 5), 0);
  // Puts the foot of the lowest shown layer at the foot of the view. With 50 layers and 20 next,
  // the lowest is 15, at place 37, so the offset is 37 × 80 - 530 = 2430. When finished, 51 - 6 =
  // 45 keeps five layers below the top in view.
  list_->scrollTo(static_cast<float>(mirrored(lowestShown)) * pieceHeight - towerListSize.height);
  // fillPiece reads selectLayer_ and the model's progress, so the pieces are refreshed after the
  // selection has moved.
  list_->flushView();
  updateRightView();
}

void SanjieTowerView::fillPiece(Node& cell, int layer) const {
  const bool isRoof = layer > tower_.layerCount();
  const char* picture = isRoof       ? "#sanjieTower/4.png"
                        : layer == 0 ? "#sanjieTower/6.png"
                                     : "#sanjieTower/5.png";
  // A piece may be higher than its cell; the one below then covers its foot.
  cell.setLocalZOrder(-layer);
  const auto piece = ui::addChildEx(cell, ui::newSpr(picture), {0.5f, 1}, {}, anchored(0.5f, 1));
  // The roof follows the same rule: with all 50 layers cleared the current one is 51, the roof's
  // own number, and it gets its colour.
  piece->setGreyed(layer > tower_.getCurrentLayer());
  if (isRoof || layer == 0) return;
  if (layer == selectLayer_) ui::addChildEx(cell, ui::newSpr("#sanjieTower/7.png"), {0.5f, 0.5f});
  const Color color = piece->isGreyed() ? ui::color::grey : ui::color::white;
  ui::addChildEx(cell,
                 ui::newLabel(fmt::format("第{}层", layer), {.size = 22, .color = color, .stroke = true}),
                 {0.5f, 0.5f});
}

void SanjieTowerView::onSelect(int layer) {
  // The base, the roof and the layer already chosen don't react.
  if (layer < 1 || layer > tower_.layerCount() || layer == selectLayer_) return;
  // The exchange stores the new choice and hands back the old one, so this refill draws the old
  // piece without its frame and the next call draws the new one with it.
  list_->updateCell(mirrored(std::exchange(selectLayer_, layer)));
  list_->updateCell(mirrored(layer));
  updateRightView();
}

void SanjieTowerView::updateRightView() {
  // With layer 8 next and selected, the daily money comes from row 7; selecting 5 shows that of
  // row 5. With everything cleared the selection is the top and the current layer lies above it,
  // so the top's own row is used.
  const FbSanjieRow& row = tower_.rowOf(selectLayer_);
  // On the layer to be fought next, the daily reward is that of the highest one cleared.
  const FbSanjieRow& paid = selectLayer_ == tower_.getCurrentLayer() ? tower_.rowOf(selectLayer_ - 1) : row;
  const auto label = [this](const Markup& text, std::string_view key) {
    form_.in(right_).centred(key, ui::newHtmlLabel(text, {.size = 18}));
  };
  // All children are built anew each time, the buttons included, so no reference to one of them
  // may be kept across calls.
  right_->removeAllChildren();
  addBoss(row);
  label(inGreen(row.map_name), "layerName");
  label(fmt::format("推荐攻击：{}", row.min_attack), "attack");
  label(HtmlUtil::font("每日奖励", ui::color::orange4, 20), "dailyTitle");
  label(fmt::format("绑金：{}", paid.reward_money), "dailyMoney");
  label("今日剩余：" + inGreen(tower_.getResetTimes()), "resetsLeft");
  // A missing VIP level takes precedence over the progress of a sweep; with neither there is no
  // note.
  if (myRole.super_vip_level < tower_.rules().quick_vip)
    label(HtmlUtil::font(fmt::format("(VIP{}可用)", tower_.rules().quick_vip), ui::color::red, 18),
          "sweepNote");
  else if (sweepKey_)
    label("正在扫荡：第" + inGreen(tower_.getCurrentLayer()) + "层", "sweepNote");
  form_.in(right_).centred("rewards", newRewardRow(towerRewardsOf(row), {.step = 90}));
  addButtons();
}

void SanjieTowerView::addBoss(const FbSanjieRow& row) {
  const auto boss = gameconfig::numbers(row.boss_bron);
  // The first number of the cell is the monster's id. An empty cell or an unknown id leaves the
  // place of the boss blank.
  const MonsterVoRow* monster = boss.empty() ? nullptr : gameconfig::monsterVO[static_cast<int>(boss[0])];
  if (!monster) return;
  // A row marked with 1 gets a player's figure dressed from the monster's looks; the others get
  // the monster's own animation.
  if (row.is_man_moster != 1) {
    ui::createMonsterAnimation(monster->typeid_, *right_, form_["boss"]);
    return;
  }
  const gameconfig::Figure looks = gameconfig::figureOf(monster->npcPicId);
  auto figure = make<Animations>(AnimationManager::TYPE_PLAYER);
  figure->setBaseInfo(looks.sex, looks.category);
  figure->updateSkin({.skinid = 10000,
                      .weapon = looks.weapon,
                      .clothes = looks.clothes,
                      .fashion_wing = looks.wing,
                      .seal = looks.seal});
  form_.in(right_).add("boss", std::move(figure))->setScale(1.4f);
}

void SanjieTowerView::addButtons() {
  const int current = tower_.getCurrentLayer();
  const auto challenge = form_.in(right_).add("challengeBtn", ui::newRed2Button("挑 战"));
  // onChallengeBtn checks the layer again itself and tells the player why it can't be fought.
  challenge->setGreyEffect(selectLayer_ != current);
  challenge->onClick([this] { onChallengeBtn(); });
  form_.in(right_).add("resetBtn", ui::newBlueButton("重 置"))->onClick([this] { onResetBtn(); });
  form_.in(right_).add("sweepBtn", ui::newBlueButton(sweepKey_ ? "扫荡中..." : "扫 荡"))->onClick([this] {
    onSweepBtn();
  });

  // No reward button before the first layer is cleared, nor on a layer other than the one
  // updateView selects.
  if (current == 1 || selectLayer_ != std::min(current, tower_.layerCount())) return;
  const bool waits = tower_.has_reward();
  const auto reward = form_.in(right_).add("rewardBtn", ui::newYellowButton(waits ? "领取奖励" : "已领取"));
  reward->setGlow(waits);
  reward->setGreyEffect(!waits);
  // waits is the state at the time of drawing; the next updateRightView makes a new button with
  // the new state.
  reward->onClick([waits] {
    if (!waits) return ui::showTip("奖励已领取");
    ProtoManager::send(m_sanjie_tower_daily_reward_tos{});
  });
}

// --- What it does ---

void SanjieTowerView::onChallengeBtn() {
  if (selectLayer_ > tower_.getCurrentLayer()) return ui::showTip("本层未解锁，无法挑战");
  if (selectLayer_ < tower_.getCurrentLayer()) return ui::showTip("本层已通关，无法挑战");
  // The number is treated as entries still left, so 0 ends the day's challenges.
  if (tower_.getEnterTimes() <= 0) return ui::showTip("超过每日挑战最大次数");
  ProtoManager::send(m_sanjie_tower_enter_tos{.is_create = 0, .layer = selectLayer_});
}

void SanjieTowerView::onResetBtn() {
  if (tower_.getCurrentLayer() == 1) return ui::showTip("没有可重置的关卡");
  if (tower_.getResetTimes() <= 0) return ui::showTip("今日重置次数已用完");
  // What a reset would forfeit: with layer 8 next, the money of row 7. It is 0 once today's reward
  // is taken, and the warning then leaves that clause out.
  const int reward = tower_.has_reward() ? tower_.rowOf(tower_.getCurrentLayer() - 1).reward_money : 0;
  ui::confirm(*this,
              "重置后将从第" + inGreen("1", 20) + "层重新开始挑战" +
                  (reward > 0 ? "，并失去今日未领取的" + HtmlUtil::font(reward, ui::color::red, 20) + "绑金"
                              : Markup()) +
                  ", 是否确认?" + "<br/>"_markup +
                  HtmlUtil::font("(购买至尊特权可增加重置次数)", ui::color::red, 18),
              [] { ProtoManager::send(m_sanjie_tower_reset_tos{}); });
}

void SanjieTowerView::onSweepBtn() {
  if (myRole.super_vip_level < tower_.rules().quick_vip) {
    ui::showTip("VIP等级不足");
    return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
  }
  // This asks for the best layer ever, not today's progress, so a player who has just reset may
  // sweep from the first layer.
  if (tower_.getHistoryLayer() <= 0) return ui::showTip("当前没有通关，不能扫荡");
  if (tower_.isFinish()) return ui::showTip("已达最高关卡，不能扫荡");
  if (sweepKey_) return ui::showTip("正在扫荡中");
  requestSweep();  // first: a press that may not ask yet ends there
  // A fresh key keeps late notices of an earlier, interrupted sweep from driving this one.
  sweepKey_ = tower_.get_sweep_key();
  updateRightView();
}

void SanjieTowerView::notifySweep(TowerSweepNotice notice) {
  constexpr double secondsPerLayer = 3;
  // An empty sweepKey_ equals no number, so notices are also dropped while no sweep runs.
  if (notice.key != sweepKey_) return;
  // The next request waits three seconds, and nextSweep_ holds the timer so that interruptSweep
  // can end it.
  if (notice.succ)
    nextSweep_ = TimerManager::after(secondsPerLayer, requestSweep);
  else
    sweepKey_.reset();
  updateView();
}

void SanjieTowerView::interruptSweep() {
  nextSweep_.end();
  // Clears the key and tests its old value in one step, so leaving an idle window shows no tip.
  if (std::exchange(sweepKey_, std::nullopt)) ui::showTip("扫荡中断");
}
