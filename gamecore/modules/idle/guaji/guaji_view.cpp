/*
 * Draws the window of the offline hang from GuaJiModel: the list of maps, the experience pill, the
 * rewards and the button that starts, stops or collects. The only choice it keeps itself is
 * mapIndex_, the map selected in the list. Clicks go out as requests through GuaJiController, and
 * the window changes when the answers reach the model and its signals fire. Closing it during a
 * hang, or with rewards waiting, first asks the player and then waits for the server.
 */
#include "gamecore/modules/idle/guaji/guaji_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/money.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/offline_hang.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/owner.h"
#include "gamecore/util/strings.h"

namespace {

Color colorOfItem(const ItemVoRow& item) { return ui::goodsColor(GameUtil::getIndexByItemColor(item.color)); }
At leftAt(float x, float y) { return at(x, y).anchor(0, 0.5f); }

/// The pills in the bag; without any, one to buy.
class QuickUsedView : public ui::BasePanel {
 public:
  // The table is made without a count; the refresh at the end gives it its rows, after the
  // listener is in place.
  QuickUsedView() : BasePanel({.style = ui::PanelStyle::small, .size = {480, 400}, .title = "快速使用"}) {
    ui::addDimming(*this);
    list_ = ui::addChild(*this,
                         ui::newSimpleTableview({.view = {440, 320},
                                                 .cell = {440, 100},
                                                 .fill = [this](Node& row, int index) { fill(row, index); }}),
                         at(20, 20));
    // The signal comes with a change of a pill in the bag, so a purchase refreshes the list as
    // well as a use. updateBuffInfo emits in turn, which lets the main window redraw its pill.
    keep(GuaJiModel::getInstance().used_good_toc.listen([this] {
      GuaJiModel::getInstance().updateBuffInfo();
      refresh();
    }));
    refresh();
  }

 private:
  void refresh() {
    pills_ = GuaJiModel::getExpAdditionGoods();
    // An empty bag still needs one row, the one that offers a pill for sale.
    list_->flushView(std::max<std::size_t>(1, pills_.size()));
  }

  void fill(Node& row, int index) {
    // Without pills, a goods model of the first type is made just to be shown. Otherwise rows are
    // counted from 1, so row 1 shows pills_[0].
    const GoodsPtr pill =
        pills_.empty() ? std::make_shared<GoodsModel>(GuaJiModel::firstPill) : pills_[index - 1];
    ui::addBackground(row, "#common/shopItemBg.png", 2);
    ui::addChild(row, newGoodsItem(pill, {.clickEnable = true, .bgImgPath = "#common/goodsBj2.png"}),
                 leftAt(10, 50));
    // The format {:g} drops needless zeros: 2.0 hours reads as 2, and 1.5 stays 1.5.
    const std::string name = fmt::format("{}({:g}小时)", pill->itemConfig->name,
                                         GuaJiModel::getExpAdditionGoodDurationByTypeID(pill->typeid_));
    ui::addChild(row, ui::newLabel(name, {.color = colorOfItem(*pill->itemConfig)}), leftAt(100, 70));
    if (!pills_.empty()) {
      ui::addChild(row, ui::newLabel(fmt::format("拥有:{}", pill->num), {.color = ui::color::green}),
                   leftAt(100, 32));
      // The handler shares ownership of the pill, so it stays valid when refresh replaces pills_.
      ui::addChild(row, ui::newBlueButtonSmall("使用"), at(380, 32))->onClick([pill] {
        BagController::useGoods(*pill, false, 1, true);
      });
    } else if (const Shop2Row* offer = gameconfig::quickbuyshop2[GuaJiModel::firstPill]) {
      // The price turns red when the player has less gold than it asks. The colour is only a hint,
      // as the button opens the buying window either way.
      ui::addChild(
          row,
          ui::newMoneyLabel(Money::gold, offer->price,
                            {.color = myRole.gold >= offer->price ? ui::color::def : ui::color::red}),
          at(100, 32));
      ui::addChild(row, ui::newBlueButtonSmall("购买"), at(380, 32))->onClick([offer] {
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = *offer}});
      });
    }
  }

  std::vector<GoodsPtr> pills_;
  Ref<ui::TableView> list_;
};

}  // namespace

GuaJiView::GuaJiView() : BasePanel({.title = "挂机"}) {
  put(ui::newCustomButton({"#common/n3.png"}, "普通挂机"), "tab");
  put(ui::newWenHaoButton(176), "helpBtn");
  // The frame of a heading and its text are put under the same key.
  for (const auto& [title, key, heading] :
       {std::tuple{"经验加成", "bonus", "bonusTitle"}, {"挂机收益", "gathered", "gatheredTitle"}}) {
    put(ui::new9Spr("#common/panel0_2.png", {540, 220}), key);
    put(ui::new9Spr("#common/common_bg1.png", {532, 36}), heading);
    put(ui::newLabel(title, {.color = ui::color::orange4}), heading);
  }
  put(ui::newHtmlLabel("离线挂机收益最多累积" + HtmlUtil::font("8小时", ui::color::green, 18),
                       {.size = 18, .color = ui::color::grey}),
      "limit");
  // The cell's number is passed to fillMap as the id of a row. The ids of offline_hang must
  // therefore run from 1 without gaps if each row is to appear.
  maps_ = put(ui::newSimpleTableview({.count = gameconfig::offline_hang.size(),
                                      .view = {560, 506},
                                      .cell = {560, 92},
                                      .fill = [this](Node& cell, int id) { fillMap(cell, id); }}),
              "maps", anchored(0, 0));
  maps_->scrollToIndex(mapIndex_);
  // The frame around the chosen map is drawn by fillMap, so a new choice has to refill the cells
  // to move it.
  maps_->setSelectItemHandler([this](int id) {
    mapIndex_ = id;
    maps_->flushView();
  });

  pill_ = put(ui::newNode(), "pill", At());
  put(ui::newBlueButton("快速获得"), "quickBtn")->onClick([this] {
    ui::closeWith(*this, PanelManager::pushView(make<QuickUsedView>()));
  });
  const auto world = put(ui::newNode(), "world", At());
  world->addChild(ui::newSpr("icon/goods/shijiejingyan.png"));
  ui::addChild(world, ui::newLabel("世界等级加成", {.size = 18, .color = ui::color::purple}), leftAt(56, 16));
  ui::addChild(world, ui::newLabel("--时--分--秒", {.size = 18, .color = ui::color::grey}), leftAt(56, -16));
  rewards_ = put(ui::newNode(), "rewards", At());
  start_ = put(ui::newBlueButton(model_.getBtnString()), "startBtn");
  start_->onClick([this] { onGuaJiClick(); });
  running_ = put(ui::newLabel("离线后挂机仍会继续", {.size = 18, .color = ui::color::red}), "running");

  // A wish to close may be left over from an earlier window whose stop was never answered; without
  // this reset, the next stop would close the new window too.
  model_.needClose = false;
  keep(model_.update_status.listen([this] { updateStatus(); }));
  keep(model_.update_data.listen([this] { maps_->flushView(); }));
  keep(model_.update_buff.listen([this] { showPill(); }));
  keep(model_.updateReward.listen([this] { showRewards(); }));
  // This emits update_buff and so draws the pill through the listener above, which is why it must
  // come after it. Rewards and status have no such signal at opening and are drawn directly. By
  // now the nodes that they fill must exist.
  model_.updateBuffInfo();
  showRewards();
  updateStatus();
}

void GuaJiView::fillMap(Node& cell, int id) const {
  const OfflineHangRow* row = gameconfig::offline_hang[id];
  if (!row) return;
  // Caption and value share one label: the caption stays grey, and the value takes the colour
  // passed in.
  const auto figure = [&cell](const char* caption, const Markup& value, Color color, At place) {
    ui::addChild(
        cell,
        ui::newHtmlLabel(caption + HtmlUtil::font(value, color, 18), {.size = 18, .color = ui::color::grey}),
        place);
  };
  ui::addBackground(cell, "#common/shopItemBg.png", 2);
  // Red marks a condition that the player does not meet, here the level and further down the
  // attack. The row can still be selected, as the colour does not block anything.
  ui::addChild(cell,
               ui::newLabel(fillText("%s(%s级)", row->map_name, row->min_level),
                            {.color = myRole.level >= row->min_level ? ui::color::orange4 : ui::color::red}),
               leftAt(20, 64));
  figure("经验:", row->reward_exp, ui::color::green, leftAt(300, 64));
  figure("开启条件:", fmt::format("攻击≥{}", row->min_attack),
         myRole.max_attack >= row->min_attack ? ui::color::green : ui::color::red, leftAt(20, 28));
  figure("内力:", row->reward_neili, ui::color::green, leftAt(300, 28));
  // This frame marks the player's choice and the sprite below the map where the hang runs; the two
  // can be on different cells.
  if (id == mapIndex_) ui::addChildEx(cell, ui::new9Spr("ui/13_1.png", cell.getContentSize()), {0.5f, 0.5f});
  // The index alone is not enough, since status and map arrive in separate messages and can
  // disagree for a moment.
  if (id == model_.mapIndex && model_.getStatus() == GuaJiModel::hanging)
    ui::addChild(cell, ui::newSpr("effect/guajizhong.png"), at(505, 46));
}

void GuaJiView::showPill() {
  // The buff counts as working while its end lies after the server's time. Otherwise the pill seen
  // last is shown, or the first one, in grey and under a general name.
  const bool working = model_.getBuffTime() > GameGlobal.serverTime;
  const auto pill = std::make_shared<GoodsModel>(model_.getBuffItemID());
  // The node is emptied and filled anew each time, which also discards the label with the old
  // countdown.
  pill_->removeAllChildren();
  ui::addChild(pill_, newGoodsItem(pill, {.clickEnable = true, .bgImgPath = "#common/goodsBj2.png"}),
               at(0, 0).anchor(0.5f, 0.5f));
  // The pill is veiled only if no buff runs and the bag holds none either.
  if (!working && GuaJiModel::getExpAdditionGoods().empty())
    pill_->addChild(ui::new9Spr("#common/panel0_2.png", {76, 76}))->setOpacity(150);
  ui::addChild(
      pill_,
      ui::newLabel(working ? pill->itemConfig->name : "多倍经验丹",
                   {.size = 18, .color = working ? colorOfItem(*pill->itemConfig) : ui::color::grey}),
      leftAt(56, 16));
  const auto time =
      ui::addChild(pill_, ui::newLabel("", {.size = 18, .color = working ? ui::color::red : ui::color::grey}),
                   leftAt(56, -16));
  // The label starts empty and gets its text from `show`. An end time of 0 or in the past leaves
  // nothing to count and reads as unused.
  ui::countDownTo(*time, model_.getBuffTime(),
                  {.show = [](int left) { return left > 0 ? GameUtil::getBuffTimeFormat(left) : "未使用"; }});
}

void GuaJiView::showRewards() {
  rewards_->removeAllChildren();
  for (int slot = 0; slot < 10; ++slot) {
    // Five slots make a row, by whole-number division: slot 7 is column 2 of row 1 and lies at
    // (200, -86).
    const Vec2 place{100.0f * static_cast<float>(slot % 5), -86.0f * static_cast<float>(slot / 5)};
    ui::addChild(rewards_, ui::newSpr("#common/goodsBj.png"), at(place));
    // The background above is drawn for ten slots whatever the list holds, so short lists leave
    // empty ones; rewards after the tenth are not shown.
    if (slot >= std::ssize(model_.getRewardList())) continue;
    const GuaJiModel::Reward& reward = model_.getRewardList()[slot];
    ui::addChild(rewards_, ui::newSpr(reward.imgPath), at(place))->setScale(0.9f);
    ui::addChild(rewards_, ui::newLabel(StringUtil::formatNum(reward.item_num), {.size = 16, .stroke = true}),
                 at(place + Vec2{30, -31}).anchor(1, 0));
  }
}

void GuaJiView::updateStatus() {
  start_->setString(model_.getBtnString());
  running_->setVisible(model_.getStatus() == GuaJiModel::hanging);
  // The mark of the running hang in the list depends on the status, so the cells are refilled too.
  maps_->flushView();
}

void GuaJiView::onGuaJiClick() {
  // Stopping a running hang asks first, while collecting sends the same request at once. When
  // resting, the selected map must have a row before a start is requested.
  if (model_.getStatus() == GuaJiModel::hanging) return askToStop(false);
  if (model_.getStatus() == GuaJiModel::toCollect) return GuaJiController::m_offline_hang_stop_tos();
  if (!gameconfig::offline_hang[mapIndex_]) return ui::showTip("请选择挂机地图");
  GuaJiController::m_offline_hang_start_tos(*this, mapIndex_);
}

void GuaJiView::askToStop(bool closing) {
  const auto stop = [this, closing] {
    // The flag is set only on confirmation and before the request, so the reply finds it and
    // closes the window. A plain stop sets it to false and thereby withdraws an earlier wish to
    // close.
    model_.needClose = closing;
    GuaJiController::m_offline_hang_stop_tos();
  };
  // The second text appears only on closing, because the button collects without a question.
  ui::createAlertView(*this, {.desc = model_.getStatus() == GuaJiModel::hanging ? "停止挂机并领取奖励？"
                                                                                : "关闭界面并领取奖励？",
                              .btns = {{"取消"}, {"确定", stop}}});
}

void GuaJiView::onCloseClickedHandler() {
  // Only a resting window closes directly. Otherwise it stays open until the server has confirmed
  // the stop, and cancelling the question leaves everything as it was.
  model_.getStatus() == GuaJiModel::resting ? BasePanel::onCloseClickedHandler() : askToStop(true);
}
