/*
 * Draws the hunting page from FindTreasureModel. The constructor requests the score and the hunt
 * data, then builds the page from what the model already holds; huntData later refreshes the pool,
 * the special offer, the records and the marks on the buttons. A hunt button just sends its
 * request: the effect starts with the success event, and the new finds come through huntData
 * again. Gold and score follow signals of their own.
 */
#include "gamecore/modules/commerce/findTreasure/find_treasure_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_controller.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_hub.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/scroll_memory.h"
#include "gamecore/util/strings.h"

FindTreasureView::FindTreasureView() : BaseLayer(ui::Touches::ignored, FindTreasureView0::pageSize) {
  ExchangeShopController::m_role_score_query_tos(ExchangeShopModel::BAOZHANG);
  FindTreasureController::m_hunt_info_tos();

  ui::addBackground(*this, "#findTreasure/2.png");
  AnimationManager::showEffect("xunbao", "daily", *this, form_["anim2"]);
  form_.add("anim2", ui::newSpr("#findTreasure/7.png"));
  form_.add("ownTitle", ui::newSpr("#findTreasure/30.png"));
  form_.add("allTitle", ui::newSpr("#findTreasure/31.png"));
  addRecords(FindTreasureModel::PERSONAL, "own");
  addRecords(FindTreasureModel::ALLSERVER, "all");
  addPurse();
  // The buttons are kept by their number of draws for markFreeHunts. place runs from 1 to 3 and
  // picks the form keys and the pictures 17, 18 and 19.
  for (int place = 1; const int draws : {1, 10, 20}) {
    buttons_[draws] =
        form_.add(fmt::format("huntBtn{}", place), ui::newYellowButton(fmt::format("寻宝{}次", draws)));
    buttons_[draws]->onClick([draws] { FindTreasureController::m_hunt_fetch_tos(draws); });
    form_.add(fmt::format("desc{}", place), ui::newSpr(fmt::format("#findTreasure/{}.png", 16 + place)));
    ++place;
  }
  showPool();
  markFreeHunts();

  listen(EventType::NOTIFY_TREASURE_HUNT_SUCC, [this] {
    // The previous effect is taken away first, so that hunts in quick succession do not pile up
    // effects.
    ui::removeSelf(huntEffect_);
    huntEffect_ =
        AnimationManager::showEffect("xunbao", "dianji", *this, form_["anim2"], {.loop = false, .z = 5});
  });
  keep(FindTreasureModel::getInstance().huntData.listen([this] {
    showPool();
    showSpecialOffer();
    markFreeHunts();
  }));
}

void FindTreasureView::addPurse() {
  const ExchangeShopModel& scores = ExchangeShopModel::getInstance();
  const auto add = [this](std::string_view icon, std::string_view key, const Text& amount) {
    const auto picture = form_.add(key, ui::newSpr(icon));
    return ui::addChildEx(picture, ui::newLabel(amount, {.color = ui::color::orange4}), {1, 0.5f}, {8, 0},
                          anchored(0, 0.5f));
  };
  const auto gold = add("#findTreasure/21.png", "gold", changeNumToFloat(myRole.gold));
  const auto score = add("#findTreasure/20.png", "score", scores.getScoreByType(scores.BAOZHANG));
  listen(EventType::ROLE_GOLD_CHANGED, [gold] { gold->setString(changeNumToFloat(myRole.gold)); });
  keep(scores.update_score.listen([score](ScoreTotal total) {
    if (total.type == ExchangeShopModel::BAOZHANG) score->setString(total.score);
  }));
}

// records refers to the model's own deque, so fill and the listener see later changes without
// fetching it again. The newest stands first there but last in the list: with 5 records row 1
// reads records[4] and row 5 records[0].
void FindTreasureView::addRecords(FindTreasureModel::RecordStyle style, std::string_view key) {
  const auto& records = FindTreasureModel::getInstance().getRecordByStyle(style);
  const auto fill = [this, &records](Node& row, int index) {
    addTreasureRecord(row, *this, records[records.size() - index], "寻到:");
  };
  const auto list =
      form_.add(key, ui::newSimpleTableview({.view = {280, 208}, .cell = {280, 26}, .fill = fill}));
  keep(FindTreasureModel::getInstance().huntData.listen([list, &records] {
    ui::addToLog(*list, [&] { list->flushView(records.size()); });
    ui::hintIfEmpty(*list, "暂无记录");
  }));
}

// With 12 free hunts the buttons for 1 and 10 are marked, the one for 20 is not.
void FindTreasureView::markFreeHunts() {
  const double free = FindTreasureModel::getInstance().getFreeTimes();
  for (const auto& [draws, button] : buttons_) GameUtil::setRedEffOnBtn(*button, free >= draws);
}

void FindTreasureView::showPool() {
  const std::vector<int>& pool = FindTreasureModel::getInstance().getFindItemList();
  // The pool is drawn once per page. Emptiness is tested first, so a call before the data arrive
  // does not use up that one time.
  if (pool.empty() || std::exchange(poolShown_, true)) return;
  for (int place = 1; const int typeId : pool) {
    const std::string key = fmt::format("itembg{}", place++);
    // The form decides how many places there are; items beyond its last key are left out.
    if (!form_.has(key)) break;
    const auto cell = form_.add(key, OfferWidgets::newCell(typeId, 0, GameUtil::comesBound(typeId)));
    AnimationManager::showEffect("goods_colour_5", "goods_colour_5", *cell, ui::pointIn(*cell, {0.5f, 0.5f}),
                                 {.z = 1});
  }
}

// Each call replaces the former node. An end time equal to the server time counts as over and
// gives the plain tip. When a running countdown ends, the node is removed, and the tip does not
// appear until the next huntData.
void FindTreasureView::showSpecialOffer() {
  const p_special_hunt& special = FindTreasureModel::getInstance().getSpecialItem();
  const bool runs = special.end_time > GameGlobal.serverTime;
  ui::removeSelf(offer_);
  offer_ = form_.add(runs ? "spenode" : "tip1", ui::new9Spr("ui/16_1.png", {580, 36}), At().z(10));
  const auto line = ui::addChildEx(offer_, make<ui::AutoCenterPanel>(), {0.5f, 0.5f});
  line->addNode(ui::newSpr(runs ? "#findTreasure/16_2.png" : "#findTreasure/16.png"));
  if (!runs) return;

  // An item without data loses its link, but the countdown is still shown.
  if (gameconfig::itemVO[special.item_id])
    line->addNode(OfferWidgets::newLink(*this, special.item_id, ui::color::red));
  auto time = ui::newLabel("", {.size = 16, .color = ui::color::green});
  // The countdown is set up while time still owns the label; after the move below it can no longer
  // be dereferenced.
  ui::countDownTo(
      *time, special.end_time,
      {.show = [](int left) { return fillText("(剩余时间：%s)", GameUtil::getFormatTimes(left)); },
       .done = [this] { ui::removeSelf(offer_); }});
  line->addNode(std::move(time));
}
