// The cross-server lottery: recharges buy numbers, and at each draw one number wins the prize. Dormant.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/money.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/proto/provisional/instances.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

namespace {

// Shows a lottery that the server runs: one window for the current draw, one for past draws, one
// that leads to recharging. Replies are stored in a shared model, and the windows that show draws
// watch it and redraw, so the reply handlers need not know what is open. Those windows send their
// requests once their watchers are in place. The main window asks again whenever the player's gold
// changes, since new numbers reach it only with a fresh reply.
struct LotteryModel : BaseModel<LotteryModel> {
  Watched<m_cross_lottery_info_toc> draw;
  Watched<m_cross_lottery_history_toc> history;
  Watched<m_cross_lottery_my_history_toc> myHistory;
};

// Lists at most six numbers, each followed by a space, and closes a longer list with its full
// count: the numbers 1 to 8 give "1 2 3 4 5 6 等8个". Six or fewer stand without the count, and an
// empty list gives an empty text.
std::string numbersText(const std::vector<std::int32_t>& numbers) {
  constexpr std::size_t most = 6;
  std::string text;
  for (std::size_t i = 0; i < numbers.size() && i < most; ++i) text += fmt::format("{} ", numbers[i]);
  return numbers.size() > most ? text + fmt::format("等{}个", numbers.size()) : text;
}

// Three tabs over two replies: the general history fills the first, the player's own history the
// other two, where the middle one keeps just the draws he has won.
class LotteryRecordView : public ui::BasePanel {
 public:
  LotteryRecordView()
      : BasePanel({.style = ui::PanelStyle::medium, .size = {720, 480}, .title = "竞夺记录"}) {
    ui::addDimming(*this);
    const ui::Form form(*this, "LotteryRecordView");
    tabs_ = form.add("tabs", ui::newTabBar({.labels = {"往期记录", "中奖记录", "参与记录"}}));
    form.add("listBg", ui::new9Spr("#common/middleBj.png", {680, 360}));
    list_ = form.add("list", ui::newSimpleTableview(
                                 {.view = {668, 348}, .cell = {668, 70}, .fill = [this](Node& cell, int i) {
                                    fill(cell, shown_[i - 1]);
                                  }}));
    empty_ = form.add("empty", ui::newLabel("当前未产生中奖记录", {.color = ui::color::grey}));

    tabs_->onButtonSelectChanged([this](int) { showTab(); });
    keep(LotteryModel::getInstance().history.watch([this] { showTab(); }));
    keep(LotteryModel::getInstance().myHistory.watch([this] { showTab(); }));
    // Shows what the model still holds from an earlier opening; the replies to the requests below
    // then redraw through the watchers above.
    showTab();
    ProtoManager::send(m_cross_lottery_history_tos{});
    ProtoManager::send(m_cross_lottery_my_history_tos{});
  }

 private:
  // Starts at 1 to match the selected index of the tab bar, and must keep the order of the tab
  // labels.
  enum Tab { past = 1, won, joined };

  void showTab() {
    const LotteryModel& lottery = LotteryModel::getInstance();
    const int tab = tabs_->getSelectedIndex();
    // A copy, so that the filter below shortens the shown list and leaves the history in the model
    // whole for the third tab.
    shown_ = tab == past ? lottery.history->list : lottery.myHistory->list;
    if (tab == won) std::erase_if(shown_, [](auto& draw) { return draw.role_id != myRole.role_id; });
    // The cells read shown_ while they are filled, so it must be complete before the table is told
    // its new length.
    list_->flushView(shown_.size());
    empty_->setVisible(shown_.empty());
  }

  static void fill(Node& cell, const p_cross_lottery_log& draw) {
    const auto add = [&cell](const std::string& text, Vec2 place, Color color) {
      ui::addChild(cell, ui::newLabel(text, {.size = 18, .color = color}), at(place).anchor(0, 0.5f));
    };
    ui::addBackground(cell, "#common/itemBG.png", 2);
    add(fmt::format("第{}期 {}", draw.id, GameUtil::getItemName(draw.award_item)), {16, 49},
        ui::color::orange4);
    add(fmt::format("幸运得主:{} {}", draw.server_name, draw.role_name), {330, 49}, ui::color::def);
    add(fmt::format("幸运号码:{}", draw.award_no), {16, 21}, ui::color::green);
    if (!draw.my_no_list.empty()) add("我的号码:" + numbersText(draw.my_no_list), {330, 21}, ui::color::def);
  }

  std::vector<p_cross_lottery_log> shown_;
  Ref<ui::TabBar> tabs_;
  Ref<ui::TableView> list_;
  Ref<> empty_;
};

class LotteryOfferView : public ui::BasePanel {
 public:
  LotteryOfferView() : BasePanel({.style = ui::PanelStyle::medium, .size = {560, 320}, .title = "我要抽奖"}) {
    // The offers below must be multiples of this, as the division drops a remainder: 6, 30 and 198
    // yuan give 1, 5 and 33 numbers.
    constexpr int yuanPerNumber = 6;
    ui::addDimming(*this);
    const auto row = ui::addChildEx(*this, make<ui::AutoCenterPanel>(14), {0.5f, 0.45f});
    for (const int yuan : {6, 30, 198}) {
      const auto card = row->addNode(ui::new9Spr("#common/middleBj.png", {160, 220}));
      ui::addChild(card, ui::newSpr("#common/bigGold.png"), at(80, 155));
      ui::addChild(card, ui::newLabel(fmt::format("送{}个抽奖号码", yuan / yuanPerNumber), {.size = 18}),
                   at(80, 85));
      ui::addChild(card, ui::newBlueButton(fmt::format("充值{}元", yuan)), at(80, 38))->onClick([this] {
        // The offer closes first, and what follows uses nothing of it. The amount is not passed
        // on: the button just opens the recharge window.
        onCloseClickedHandler();
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW);
      });
    }
  }
};

class CrossDuBaoView : public ui::BasePanel {
 public:
  CrossDuBaoView() : BasePanel({.style = ui::PanelStyle::medium, .size = {720, 480}, .title = "跨服夺宝"}) {
    ui::addDimming(*this);
    form_.add("body", ui::new9Spr("#common/middleBj.png", {680, 340}));
    // Holds what depends on the reply, so that a new one can clear it without touching the buttons
    // and the frame.
    draw_ = ui::addChild(*this, ui::newNode());
    form_.add("ruleBtn", ui::newBlueButton("规则说明"))->onClick([] { ui::showRuleDesc(137); });
    form_.add("recordBtn", ui::newBlueButton("竞夺记录"))->onClick([this] {
      ui::closeWith(*this, PanelManager::pushView(make<LotteryRecordView>()));
    });
    form_.add("joinBtn", ui::newRed2Button("我要抽奖"))->onClick([this] {
      ui::closeWith(*this, PanelManager::pushView(make<LotteryOfferView>()));
    });
    keep(LotteryModel::getInstance().draw.watch(
        [this](const m_cross_lottery_info_toc& draw) { showDraw(draw); }));
    const auto ask = [] { ProtoManager::send(m_cross_lottery_info_tos{}); };
    listen(EventType::ROLE_GOLD_CHANGED, ask);  // a recharge brings numbers
    ask();
  }

 private:
  Ref<Label> addLine(const Text& text, std::string_view key, Color color = ui::color::def) {
    return form_.in(draw_).left(key, ui::newLabel(text, {.color = color}));
  }

  void showDraw(const m_cross_lottery_info_toc& draw) {
    // Without this, each reply would lay another set of labels over the last one.
    draw_->removeAllChildren();
    if (gameconfig::itemVO[draw.item])
      form_.in(draw_).centred("prize",
                              newGoodsItem(draw.item, draw.num, {.clickEnable = true, .isShowNum = true}));
    addLine(fmt::format("竞夺物品:{}", GameUtil::getItemName(draw.item)), "prizeName", ui::color::orange4);
    form_.in(draw_).add("price", ui::newMoneyLabel(Money::gold, draw.price));
    const auto bar =
        form_.in(draw_).add("sold", ui::newValueBar(draw.sold, draw.offered, {.size = {520, 24}}));
    // Taken from the bar, so that text and bar agree. It is rounded to whole percents: 99.6 reads
    // as 100%.
    addLine(fmt::format("{:.0f}%", bar->getPercentage()), "percent", ui::color::green);
    addLine("幸运得主:" + (draw.last_winner.empty() ? "虚位以待" : draw.last_winner), "winner");
    ui::countDownTo(*addLine("", "drawTime"), draw.draw_time, {.before = "揭晓倒计时:"});
    ui::countDownTo(*addLine("", "nextTime"), draw.next_time, {.before = "下期倒计时:"});
    addLine(draw.my_no_list.empty() ? "你还没有参加哦，快试试吧，万一中了呢？"
                                    : "我的号码:" + numbersText(draw.my_no_list),
            "mine", ui::color::yellow);
  }

  ui::Form form_{*this, "CrossDuBaoView"};
  Ref<> draw_;
};

struct CrossLottery : Feature {
  void init() override {
    window<CrossDuBaoView>(EventType::OPEN_CLOSE_CROSS_DUBAO_VIEW,
                           {.sheets = {"allPlist/crossduobao.plist"}, .dormant = true});
    // Registered with the feature and not with a window, so a window opened later finds the last
    // reply in the model.
    on<m_cross_lottery_info_toc>([](auto& reply) { LotteryModel::getInstance().draw.setModel(reply); });
    on<m_cross_lottery_history_toc>([](auto& reply) { LotteryModel::getInstance().history.setModel(reply); });
    on<m_cross_lottery_my_history_toc>(
        [](auto& reply) { LotteryModel::getInstance().myHistory.setModel(reply); });
  }
};
const FeatureOf<CrossLottery> crossLotteryFeature{"dungeon"};

}  // namespace
