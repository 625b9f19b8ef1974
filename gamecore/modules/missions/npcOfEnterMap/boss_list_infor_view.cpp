/*
 * Shows the bosses of the loot map in a panel that folds under its title. Half a second after it
 * is built it asks the server for the list; the reply goes to EnterMapModel, whose signals make
 * the table redraw. The rows read the model directly, so their order is that of the store, and a
 * row counts down to the boss's return by itself. A touch on a row looks the boss up there and
 * sends the player to it.
 */
#include "gamecore/modules/missions/npcOfEnterMap/boss_list_infor_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map_model.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/ui/selection.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr float bossTitleHeight = 40, bossRowHeight = 52;  // a finger finds it on a small phone too
constexpr Size bossListSize = {195, 5 * bossRowHeight};    // most maps have no more bosses

// A reference to the store's own vector, so an index is good only for the order of the moment.
// Table indexes start at 1, hence the - 1 at each use.
const std::vector<p_map_boss_info>& listedBosses() { return EnterMapModel::getInstance().getBossListData(); }

}  // namespace

Ref<BossListInforView> BossListInforView::show() {
  // Under two rows of icons and their bubbles, beside the only icon of the third row, and above the chat.
  return ui::addChildEx(*LayerManager::uiLayer, make<BossListInforView>(), {1, 1}, {-350, -216},
                        anchored(1, 1).z(1));
}

BossListInforView::BossListInforView() : Node({bossListSize.width, bossListSize.height + bossTitleHeight}) {
  const auto title = ui::addChildEx(
      *this,
      ui::newCustomButton({"#common/bossInforTitlebg.png"}, "BOSS刷新情况",
                          {.box = {bossListSize.width, bossTitleHeight}, .captionOffset = {-12, 0}}),
      {0.5f, 1}, {}, anchored(0.5f, 1));
  title->onClick([this] { toggle(); });
  arrow_ = ui::addChildEx(title, ui::newSpr("#common/scrollup.png"), {1, 0.5f}, {-22, 0});
  arrow_->setRotation(180);

  body_ =
      ui::addChildEx(*this, ui::new9Spr("#common/bossListBg.png", bossListSize), {1, 0}, {}, anchored(1, 0));
  body_->onTouch({.began = [this](const Touch& touch) { return body_->containsWorldPoint(touch.location); }});
  list_ = ui::addChild(body_,
                       ui::newSimpleTableview({
                           .view = bossListSize,
                           .cell = {bossListSize.width, bossRowHeight},
                           .fill = [this](Node& cell, int index) { fill(cell, listedBosses()[index - 1]); },
                           .highlight = ui::selectionFrame("ui/13_1.png"),
                       }));
  list_->showScrollBar(true);
  list_->setSelectItemHandler([this](int index) { findMonster(index); });

  EnterMapModel& model = EnterMapModel::getInstance();
  keep(model.init_boss_list_data.listen([this] {
    // Must be set before refill, which does nothing until then. A single boss's update that
    // arrives earlier is therefore not drawn.
    listed_ = true;
    refill();
  }));
  keep(model.bossListChanged.listen([this] { refill(); }));
  after(0.5f, [] { ProtoManager::send(m_dabao_fb_boss_tos{}); });
}

void BossListInforView::toggle() {
  // Lets one toggle through for each value of the server time. At time 100 the first tap gets the
  // older value back and stores 100; a second tap at 100 gets 100 back and is dropped.
  if (std::exchange(lastToggle_, GameGlobal.serverTime) == GameGlobal.serverTime) return;
  isOpen_ = !isOpen_;
  // A folded body is invisible, so it has to be shown before it can grow. Stopping the old action
  // keeps its closing step from running in the middle of the new one.
  body_->setVisible(true);
  body_->stopAllActions();
  body_->runAction(action::sequence(action::scaleTo(0.2f, isOpen_ ? 1 : 0.01f, 1), action::call([this] {
                                      body_->setVisible(isOpen_);
                                      arrow_->setRotation(isOpen_ ? 180 : 0);
                                    })));
}

void BossListInforView::refill() {
  if (listed_) list_->flushView(listedBosses().size());
}

void BossListInforView::fill(Node& cell, const p_map_boss_info& boss) {
  constexpr float nameWidth = 108;
  // 359999 seconds, which is 99:59:59.
  constexpr std::int64_t longestWait = 100 * 3600 - 1;  // what two digits of hours hold
  const auto name = ui::addChild(
      cell, ui::newLabel(GameUtil::getMonsterName(boss.typeid_), {.size = 16, .color = ui::color::grey}),
      at(8, bossRowHeight / 2).anchor(0, 0.5f));
  // Long names shrink to fit before the state column: one 135 wide is scaled by 108 / 135 = 0.8.
  if (name->getContentSize().width > nameWidth) name->setScale(nameWidth / name->getContentSize().width);

  const auto state =
      ui::addChild(cell, ui::newLabel("", {.size = 16, .color = ui::color::red}), at(153, bossRowHeight / 2));
  // Runs at once or at the end of the countdown, so it holds the label by value. The text is set
  // first because the underline takes its width from it.
  const auto showAlive = [state] {
    state->setString("可击杀");
    state->setColor(ui::color::green);
    ui::addChildEx(state, ui::drawLine({state->getContentSize().width, 1}, {35, 245, 139}), {0.5f, 0});
  };
  // A boss whose return time has passed counts as alive even if the store still has it as dead, so
  // the row does not wait for the server's update.
  if (EnterMapModel::isAlive(boss) || boss.time <= GameGlobal.serverTime) return showAlive();
  ui::countDownTo(*state, std::min<std::int64_t>(boss.time, GameGlobal.serverTime + longestWait),
                  {.show = GameUtil::secondFormatTime, .done = showAlive});
}

void BossListInforView::findMonster(int index) {
  // The highlight is only a short flash in answer to the touch, and fades from a folding list too.
  list_->after(0.15f, [this] { list_->removeCurHighlight(); });
  // While the body is still shrinking it can be touched, but isOpen_ is already false.
  if (!isOpen_) return;
  const auto fight = [] {
    // Asked on arrival, not at the touch, so a fight that has been switched on meanwhile is left
    // alone.
    if (!BattleModule::isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  };
  SkillModule::findMonster(listedBosses()[index - 1].typeid_, fight, true);
}
