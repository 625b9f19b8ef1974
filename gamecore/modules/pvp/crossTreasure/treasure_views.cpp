// The two dialogs of a treasure box: opening it, and taking what it holds. A touch outside closes either.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/cross_box_room.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/pvp/crossTreasure/cross_treasure_events.h"
#include "gamecore/modules/pvp/crossTreasure/cross_treasure_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_box_room.h"

namespace {

// Plays a short opening show before it asks the server to open the box. The click changes nothing
// in the model; the request goes out a second later.
class TreasureOpenView : public ui::BasePanel {
 public:
  TreasureOpenView() : BasePanel({.style = ui::PanelStyle::small, .size = {306, 278}, .closeButton = false}) {
    const ui::Form form(*this, "TreasureOpenView");
    ui::closeOnTouchOutside(*this);
    form.picture("box", "#box/glow.png");
    sparkle_ = form.centred("box", ui::newAnimation(ui::frames("#box/defalut_{}.png", 5), 0.1f));
    form.picture("box", "#box/box.png");
    button_ = form.button("openBtn", ui::newBlueButton("开启宝箱"), [this] { open(); });
  }

 private:
  // The button is disabled for the whole second, so further touches can't queue more requests. The
  // sparkle stops after half of it; at the end the button gets its first caption back and the
  // request is sent.
  void open() {
    button_->enable(false);
    button_->setString("正在开启");
    after(0.5f, [this] { sparkle_->stopAllActions(); });
    // The box id is copied at the click. If the model gets another box during the second, the
    // request still names the one that was clicked.
    after(1, [this, id = CrossTreasureModel::getInstance().box->box_id] {
      button_->enable(true);
      button_->setString("开启宝箱");
      ProtoManager::send(m_cross_box_room_open_tos{id});
    });
  }

  Ref<> sparkle_;
  Ref<ui::Button> button_;
};

// Shows one box's content and the ways to claim it, and builds all of that anew when the model's
// box changes. A claim goes from a button, with a question first if it costs gold, to fetch().
class TreasureFetchView : public ui::BasePanel {
  using Model = CrossTreasureModel;

 public:
  TreasureFetchView()
      : BasePanel({.style = ui::PanelStyle::small, .size = {308, 317}, .closeButton = false}) {
    ui::closeOnTouchOutside(*this);
    form_.picture("item", "#box/glow.png");
    keep(Model::getInstance().box.watch([this] { refresh(); }));
    // Fills the dialog with the box that the model already holds; the watch above serves the
    // changes that come while the dialog is open.
    refresh();
  }

 private:
  void refresh() {
    const auto& box = Model::getInstance().box.get();
    const ui::Form form = form_.renew(offer_);
    // An item that the table doesn't know leaves out the icon, count and name, while the buttons
    // below are still built.
    if (gameconfig::itemVO[box.item_id]) {
      form.centred("item",
                   newGoodsItem(box.item_id, 0, {.clickEnable = true, .bgImgPath = "", .size = {80, 80}}));
      form.add("count", ui::newLabel(box.item_num, {.size = 14, .stroke = true}), anchored(1, 0));
      form.label("name", GameUtil::getItemName(box.item_id), {.color = GameUtil::qualityColor(box.item_id)});
    }

    const CrossBoxRoomRow* prices = Model::getInstance().getBoxConfig();
    // The order matters: a taken box shows a grey button whatever its price. Otherwise a
    // gold_consume of 0 offers a free claim beside a double one for multiple_2, and a gold_consume
    // of 30 offers a single claim for 30. A null row is sorted out before its price is read, and
    // so lands in the last case.
    if (box.box_status == Model::taken) {
      form.centred("singleBtn", ui::newBlueButton("已领取"))->setGrey(true);
    } else if (prices && prices->gold_consume == 0) {
      form.button("freeBtn", ui::newBlueButton("免费领取"), [] { fetch(false); });
      // The captured pointer leads into the config table, not to a local of refresh(), so it still
      // holds when the button is clicked.
      form.button("doubleBtn", ui::newYellowButton("双倍领取"), [this, prices] {
        ask(markup("仅需花费{}获得{}奖励！", gold(prices->multiple_2, ui::color::red),
                   Pvp::tinted("双倍", ui::color::green)),
            true);
      });
      showPrice(form, "doubleCost", prices->multiple_2);
    } else {
      const int price = prices ? prices->gold_consume : 0;
      form.button("singleBtn", ui::newBlueButton("立即领取"),
                  [this, price] { ask(markup("是否花费{}领取奖励", gold(price, ui::color::red)), false); });
      showPrice(form, "singleCost", price);
    }
  }

  static Markup gold(int price, Color color) { return Pvp::tinted(fmt::format("{}元宝", price), color); }

  static void showPrice(const ui::Form& form, std::string_view key, int price) {
    form.centred(key,
                 ui::newHtmlLabel(Pvp::tinted("花费:", ui::color::grey) + gold(price, ui::color::orange)));
  }

  /// The question goes with the offer, so that it can't buy another box than the one it names.
  void ask(const Markup& question, bool doubled) {
    ui::createAlertView(
        *offer_,
        {.desc = question, .btns = {{"取消"}, {"确定", [doubled] { fetch(doubled); }}}, .size = {320, 215}});
  }

  // Notes the kind of claim before sending, so that it is in the model by the time an answer can
  // arrive. The request carries 2 for a double claim and 0 for a single one.
  static void fetch(bool doubled) {
    Model::getInstance().isDoubleFetch = doubled;
    ProtoManager::send(m_cross_box_room_fetch_tos{Model::getInstance().box->box_id, doubled ? 2 : 0});
  }

  ui::Form form_{*this, "TreasureFetchView"};
  Ref<> offer_;
};

// Ties each of the two events to its dialog. Both dialogs draw "#box/" pictures, so both name the
// same sheet.
struct TreasureWindows : Feature {
  void init() override {
    window<TreasureOpenView>(EventType::OPEN_CLOSE_TREASURE_OPEN_VIEW,
                             {.sheets = {CrossTreasureModel::sheet}});
    window<TreasureFetchView>(EventType::OPEN_CLOSE_TREASURE_FETCH_VIEW,
                              {.sheets = {CrossTreasureModel::sheet}});
  }
};
const FeatureOf<TreasureWindows> treasureWindows{"crossTreasure"};

}  // namespace
