/*
 * Builds a row of icon buttons from the icon table and an arrow that slides the row in and out.
 * Opening and closing both go through setOpen(), which moves the row, tells the chat strip to make
 * room and refreshes what depends on isOpen_. Notice events arrive with a key that is looked up in
 * the table to find the button. The bag's button is handled apart from the others: its dot, count
 * and bubble follow the number of free cells and the bag's contents.
 */
#include "gamecore/modules/hud/mainUI/foot/func_view.h"

#include "gamecore/common/device_memory.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/judgements.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/modules/hud/mainUI/foot/chat_strip.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_config.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/notices.h"

namespace {

constexpr float rowShownY = 16, rowHiddenY = -80, slideSeconds = 0.25f, openSeconds = 30;
constexpr int fewCells = 5, healthStoneBubble = 20, lastTutorialMission = 100007;

bool hasHealthStone() {
  return MainUIModel::getInstance().getActorBuffs().contains(MainUIModel::healthStoneBuffId);
}

// True if the health stone buff is not running, if no healing item is left, if one of the open
// characters 1 to 3 has a better piece to wear, or if some goods carry red_in_bag.
bool bagWantsALook() {
  const BagModel& bag = BagModel::getInstance();
  if (!hasHealthStone() || !bag.isHaveHpItem()) return true;
  for (const int character : {1, 2, 3})
    if (GameUtil::isOpenHero(character) && !GameUtil::getBestEquipKindNum(character).empty()) return true;
  return !bag.getAllBagGoods([](const GoodsModel& goods) { return goods.itemConfig->red_in_bag == 1; })
              .empty();
}

}  // namespace

MainUIFuncView::MainUIFuncView(Ref<MainUIChatView> chatView) : chatView_(std::move(chatView)) {
  constexpr float spacing = 84;
  const auto entries = MainUIConfig::getBottomSystemOpenConfig();
  // Centres the row on x = 0. Six icons give -84 * 5 / 2 = -210, so they stand from -210 to 210
  // and the arrow at -286. The table must not be empty: size() - 1 would wrap, and buttons_.back()
  // below needs a button.
  float x = -spacing * static_cast<float>(entries.size() - 1) / 2;

  arrow_ = ui::addChild(*this, make<FoldArrow>(), at(x - 76, 48));
  arrow_->onClick(
      [this] { GameUtil::isInGuaJiOrPKMap() ? ui::showTip("本地图不能收缩功能图标") : setOpen(!isOpen_); });
  row_ = ui::addChild(*this, ui::newNode(), at(0, rowHiddenY));
  row_->setVisible(false);
  for (const BottomIcon& entry : entries) {
    const auto button = ui::addChild(row_, ui::newCustomButton({std::string(entry.picture)}), at(x, 40));
    // The handler keeps a reference to the table's row, so the rows have to outlive the button.
    button->onClick([&entry] { Dispatcher::dispatchEvent(*entry.opens); });
    buttons_.push_back(button);
    Dispatcher::dispatchEvent(EventType::REG_GUIDE_BTN, {fmt::format("MainUIView_{}", entry.name), *button});
    x += spacing;
  }
  bagDot_ = ui::addChildEx(buttons_.back(), ui::newRedPoint(), {1, 1}, {-11, -11});
  bagCount_ = ui::addChildEx(buttons_.back(), ui::newLabel("", {.size = 18, .color = ui::color::white}),
                             {1, 1}, {-11, -11});

  // The events below report changes, so the present state is fetched once here.
  for (const BottomIcon& entry : entries) updateNoticeHandler(entry.key);
  const auto countCells = [this] { updateBagButton(BagModel::getInstance().getRemainingSpace()); };
  countCells();

  using namespace EventType;
  listen(UPDATE_MAINUI_RED_POINT, [this](std::string_view key) { updateNoticeHandler(key); });
  listen(OPEN_MAIN_UI_FUNC_VIEW, [this] { openPanel(); });
  listen(BAG_IS_FULL_WARN, [this](int freeCells) { updateBagButton(freeCells); });
  listen(QIPAO_TIPS_BAG, countCells);
  listen(BAG_INIT_SUCC, countCells);
}

void MainUIFuncView::openPanel() {
  // An open bar is left alone, so its closing timer is not started afresh.
  if (!isOpen_) setOpen(true);
}

Ref<> MainUIFuncView::getFuncBtnByIndex(int index) const {
  // The index counts from 1; with six buttons, 0 and 7 give null.
  if (index < 1 || index > std::ssize(buttons_)) return nullptr;
  return isOpen_ ? Ref<>(buttons_[index - 1]) : Ref<>(arrow_);
}

void MainUIFuncView::setOpen(bool open) {
  isOpen_ = open;
  arrow_->setTurned(open);
  bottomHaveRedDotFunc();
  // Ends a slide under way and also the timer of an earlier opening. Without this, a bar opened at
  // 0 s, closed at 20 s and opened again at 25 s would close at 30 s.
  row_->stopAllActions();
  row_->setVisible(true);
  row_->runAction(action::sequence(action::moveTo(slideSeconds, {0, open ? rowShownY : rowHiddenY}),
                                   open ? action::show() : action::hide()));
  // Where it has to stay open, it closes some time after the player has left.
  if (open)
    row_->runAction(action::forever(action::sequence(action::delay(openSeconds), action::call([this] {
                                                       // On a map where the bar may not fold, the round
                                                       // passes and the test comes again 30 seconds later.
                                                       // When it does close, setOpen() stops this loop
                                                       // along with the row's other actions.
                                                       if (!GameUtil::isInGuaJiOrPKMap()) setOpen(false);
                                                     }))));
  if (chatView_) chatView_->makeRoom(open);
  // The bubble depends on isOpen_, so it is refreshed after the change.
  updateBagBubble();
}

void MainUIFuncView::updateNoticeHandler(std::string_view key) {
  const auto entries = MainUIConfig::getBottomSystemOpenConfig();
  const auto entry = std::ranges::find(entries, key, &BottomIcon::key);
  // Keys without a button are ignored. The bag's dot belongs to updateBagButton().
  if (entry == entries.end() || key == "bag") return;
  const bool on = MainIcons::isNotice(key);
  // Buttons were added in table order, so an entry's place in the table is also its button's
  // index.
  showRimDot(*buttons_[entry - entries.begin()], on);
  // The head layer listens to this and marks the portrait as well.
  if (key == "role") Dispatcher::dispatchEvent(EventType::HEAD_NOTIFY_RED_TIP, on);
  bottomHaveRedDotFunc();
}

void MainUIFuncView::bottomHaveRedDotFunc() {
  const auto marked = [](const Ref<ui::Button>& button) { return button->redPoint().isShown(); };
  // The closed bar hides its buttons, so the arrow shows a dot on their behalf.
  arrow_->redPoint().show(!isOpen_ && std::ranges::any_of(buttons_, marked));
}

void MainUIFuncView::updateBagButton(int freeCells) {
  // With goods in the bag, 6 free cells show no count, 5 show "5" and 0 shows "满".
  const bool nearlyFull = freeCells <= fewCells && BagModel::getInstance().getOpenedBagItemCount() > 0;
  bagCount_->setVisible(nearlyFull);
  if (nearlyFull) bagCount_->setString(freeCells > 0 ? Text(freeCells) : Text("满"));
  bagDot_->setScale(nearlyFull ? 1.4f : 1);
  bagDot_->setVisible(nearlyFull || bagWantsALook());
  updateBagBubble();
}

void MainUIFuncView::updateBagBubble() {
  Node& bag = *buttons_.back();
  Node* bubble = bag.getChildByTag(QiPaoTips::tag);
  if (!isOpen_ || hasHealthStone()) return ui::removeSelf(bubble);
  // One bubble at a time, and not before the main mission has gone past 100007: 100008 is the
  // first id that passes.
  if (!bubble && !GameUtil::getQiPaoByKeys(healthStoneBubble) &&
      MainScreen::guests.mainMissionId() > lastTutorialMission)
    ui::showQiPaoTips(bag, healthStoneBubble);
}
