/*
 * Builds the left half of the red-packet window: the ten ranks, the reward links and the box for
 * sending a packet. The board reads names, rank and total from RedLuckyMoneyModel and redraws when
 * the model reports a change. Sending goes straight to the server and changes nothing in the
 * model; the new totals come back with the reply. The amount to send is held apart from the text
 * of the input box, and setAmount() keeps the two in step.
 */
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_events.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_model.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_view.h"

namespace {

constexpr int kLargestPacket = 10000;

// Opens the reward window with the rank as its type. The link for the floor reward passes
// kFloorReward, which lies above the ten ranks and so leads to the floor row.
Own<Node> newRewardLink(int rank, Color color) {
  return make<ui::LblBtnLineView>(
      "奖励详情",
      [rank] {
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW, {.type = rank});
      },
      ui::LineButtonOptions{.fontSize = 16, .color = color});
}

class HonourBoard : public Node {
 public:
  HonourBoard() : Node(RedPackets::kHalf) {
    // The form is needed only while the constructor places the nodes, so it is a local, and the
    // lambda may refer to it.
    const ui::Form form(*this, "RedLuckyMoneyView");
    const auto add = [&](auto node, const char* key) { return form.left(key, std::move(node)); };
    addChild(RedPackets::newHalfBackground(false));
    add(ui::new9Spr("#common/middleBj.png", {288, 350}), "board");
    // The number of rows is fixed at kRanks, whether or not the ranks are taken, so a change of
    // names only needs a redraw.
    const auto ranks = form.add(
        "ranks",
        ui::newSimpleTableview(
            {.count = RedLuckyMoneyModel::kRanks, .view = {280, 300}, .cell = {280, 40}, .fill = fillRank}));
    add(ui::newHtmlLabel("捐" + HtmlUtil::font("100元宝得保底奖励", ui::color::green, 18), {.size = 18}),
        "floor");
    add(newRewardLink(RedLuckyMoneyModel::kFloorReward, ui::color::grey3), "floorLink");
    amount_ = add(ui::newEditBox({160, 40}), "amountBox");
    add(ui::newCustomButton({"#common/btn_red_1.png"}, "发红包"), "sendBtn")->onClick([this] { send(); });
    sent_ = add(ui::newLabel("", {.size = 18}), "sent");
    rank_ = add(ui::newLabel("", {.size = 18}), "rank");

    amount_->onEnded([this] { chooseAmount(); });
    RedLuckyMoneyModel& model = RedLuckyMoneyModel::getInstance();
    keep(model.ranksChanged.listen([ranks] { ranks->flushView(); }));
    // Either value redraws both labels. The call at the end of the constructor gives them their
    // first text.
    keep(model.has_send.watch([this] { showOwnState(); }));
    keep(model.rank.watch([this] { showOwnState(); }));
    setAmount(0);
    showOwnState();
  }

 private:
  // The row number, counted from 1, is the rank itself. The first three ranks have colours of
  // their own, and the reward link takes the same colour as the rank.
  static void fillRank(Node& row, int rank) {
    const Color color = rank == 1   ? ui::color::orange2
                        : rank == 2 ? ui::color::purple
                        : rank == 3 ? ui::color::blue
                                    : ui::color::grey3;
    const auto& names = RedLuckyMoneyModel::getInstance().rankNames;
    // rankNames holds just the ranks that are taken; a rank without an entry shows the text for a
    // vacant place.
    const auto sender = names.find(rank);
    ui::addBackground(row, "#common/lababg.png", 2);
    ui::addChild(row, ui::newLabel(fmt::format("第{}名", rank), {.size = 18, .color = color}),
                 at(10, 20).anchor(0, 0.5f));
    ui::addChild(row,
                 ui::newCustomButton({}, sender == names.end() ? "虚位以待" : sender->second,
                                     {.size = 18, .color = ui::color::def, .box = {120, 36}}),
                 at(138, 20))
        ->onClick([rank] { ui::showTip(fmt::format("第{}名用户", rank)); });
    ui::addChild(row, newRewardLink(rank, color), at(270, 20).anchor(1, 0.5f));
  }

  void showOwnState() {
    const RedLuckyMoneyModel& model = RedLuckyMoneyModel::getInstance();
    sent_->setString(fmt::format("您已发红包: {}元宝", model.has_send.get()));
    rank_->setString("您的排行: " + (model.rank == 0 ? "未上榜" : std::to_string(model.rank)));
  }

  // The chosen amount is shown as the placeholder while the text is emptied, so the next input
  // starts from an empty box. send() reads sendGoldNum_ and never the box; a change to one without
  // the other would show a sum that isn't the one sent.
  void setAmount(int gold) {
    sendGoldNum_ = gold;
    amount_->setText("");
    amount_->setPlaceHolder(gold);
    amount_->box().setPlaceholderColor(ui::color::white);
  }

  // Turns the typed text into an amount from 0 to 10000. Typing 250 gives 250; 25000 shows the tip
  // and gives 10000; -5 or text that isn't a number shows the other tip and gives 0.
  void chooseAmount() {
    const auto typed = amount_->number();
    if (!typed || *typed < 0) {
      ui::showTip("请输入整数");
      return setAmount(0);  // not the former amount, which the input has hidden
    }
    if (*typed > kLargestPacket) ui::showTip("单次红包最大不能超过10000元宝！", {.color = ui::color::red});
    // The limit is applied to the 64-bit value before the cast, so a very long number can't
    // overflow the int.
    setAmount(static_cast<int>(std::min<std::int64_t>(*typed, kLargestPacket)));
  }

  // An amount of 0 means that nothing was chosen. Going back to 0 after sending makes a second tap
  // show the tip instead of sending the same packet again.
  void send() {
    if (sendGoldNum_ == 0) return ui::showTip("请输入元宝数量!");
    ProtoManager::send(m_world_redbag_send_tos{sendGoldNum_});
    setAmount(0);
  }

  Ref<ui::InputBox> amount_;
  Ref<Label> sent_, rank_;
  int sendGoldNum_ = 0;
};

}  // namespace

// Hands out the board as a plain Node, so the class can stay private to its source.
Own<Node> RedPackets::newHonourBoard() { return make<HonourBoard>(); }
