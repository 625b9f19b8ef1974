/*
 * Runs the red-packet window, which has two states: ready to grab, with the packet and the pool,
 * or waiting, with the last grab and a countdown. Which one applies is asked of the model each
 * time and not stored here. showPacket() sets the content of the right half and arrange() the
 * places of both halves, so a change of state calls them together. A tap only sends the request;
 * the model's signals for a grab or a refusal bring the result.
 */
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_view.h"

#include <numbers>

#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/social/social/menus/role_alter_view.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_model.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/scroll_memory.h"

namespace {

using RedPackets::kHalf;

constexpr int kNeedsVip = 340008, kPacketRules = 168;
// Places for the left edge of a half, in a window of 632. A lone half of 316 is centred at 158;
// beside the opened board the right half stands at 311, five short of its full width, and overlaps
// the board a little.
constexpr float kCentred = kHalf.width / 2, kOverlapping = kHalf.width - 5, kLogWidth = 270;

RedLuckyMoneyModel& packets() { return RedLuckyMoneyModel::getInstance(); }

// Stops a move that is still running first, or two moves would pull the half to different places.
// A half that is already there gets no new one.
void slide(Node& half, float x) {
  half.stopAllActions();
  if (half.getPosition().x != x) half.runAction(action::moveTo(0.1f, {x, 0}));
}

// Type 1 is a packet sent; any other type reads as a grab.
Own<Node> newLogLine(const p_world_redbag_log& entry) {
  return ui::newHtmlLabel(HtmlUtil::font(entry.role_name, ui::color::orange, 16) +
                              HtmlUtil::font(entry.type == 1 ? "发了" : "领取了", ui::color::white, 16) +
                              HtmlUtil::font(Markup(entry.gold) + "元宝", ui::color::yellow, 16),
                          {.width = kLogWidth});
}

}  // namespace

// Both halves cut their part out of the same picture. The right one shifts it left by 316, so the
// clip shows the part that follows on from the left half.
Own<Node> RedPackets::newHalfBackground(bool right) {
  auto half = make<engine::ClipNode>(kHalf);
  ui::addChild(*half, ui::newSpr("#family/11.png"), at(right ? -kHalf.width : 0, 0).anchor(0, 0));
  return half;
}

RedLuckyMoneyView::RedLuckyMoneyView()
    : BasePanel({.style = ui::PanelStyle::plain,
                 .size = {2 * kHalf.width, kHalf.height},
                 .bgImg = "#common/noOpacity.png",
                 .closeButton = false}) {
  // The halves are created where the present state wants them, so that the window doesn't open
  // with a slide.
  const bool waiting = !packets().isFetchable();
  ui::addDimming(*this);
  left_ = ui::addChild(*this, RedPackets::newHonourBoard(), at(waiting ? 0 : kCentred, 0));
  right_ = ui::addChild(*this, ui::newNode(kHalf), at(waiting ? kHalf.width : kCentred, 0));
  addPacketHalf();

  keep(packets().luckyMoneyNum.watch([this](int gold) { pool_->setString(gold); }));
  // Covers a grab just made as well as the full info reply, as both go through setGrab().
  keep(packets().grabChanged.listen([this] {
    showPacket();
    arrange(false);
  }));
  // A refusal changes nothing in the store, so showPacket() isn't called and the spin has to be
  // ended here.
  keep(packets().grabRefused.listen([this](int code) {
    stopSpin();
    if (code == kNeedsVip) showLessGoldAlertView();
  }));
  keep(packets().logsReplaced.listen([this] { fillLog(); }));
  keep(packets().logAdded.listen([this](const p_world_redbag_log& entry) {
    ui::addToLog(*logView_, [&] { log_->addNode(newLogLine(entry)); });
  }));
  // Shows the stored state at once and then asks for a fresh one. The log stays empty until the
  // reply comes, when logsReplaced fills it.
  showPacket();
  arrange(false);
  ProtoManager::send(m_world_redbag_info_tos{});
}

void RedLuckyMoneyView::addPacketHalf() {
  const auto add = [this](auto node, const char* key) {
    return form_.in(right_).add(key, std::move(node), anchored(0.5f, 0.5f).z(1));
  };
  // Two backgrounds lie in the same half, and showPacket() shows one of them: the shared picture
  // beside the board, or the one for the half alone.
  joinedBg_ = right_->addChild(RedPackets::newHalfBackground(true));
  aloneBg_ = ui::addBackground(*right_, "#family/7.png");
  pool_ = add(
      ui::newLabel(packets().luckyMoneyNum.get(), {.size = 40, .color = ui::color::yellow, .stroke = true}),
      "pool");
  packet_ = add(ui::newCustomButton({"#family/8.png"}), "packet");
  add(ui::new9Spr("#common/middleBj.png", {kLogWidth + 16, 130}), "log");
  auto lines =
      make<ui::LabelContentUtil>(ui::LabelContentUtil::Options{.size = {kLogWidth, 120}, .maxHeight = 1920});
  // The reference must be taken before the next line moves the node into the scroll view; after
  // that, lines is empty.
  log_ = refTo(*lines);
  logView_ = add(ui::newScrollview(ui::Dir::VER, std::move(lines), {kLogWidth, 120}), "log");
  // The countdown and the link to the board share one place. showPacket() keeps just one of them
  // visible.
  countDown_ = add(ui::newLabel("", {.color = ui::color::green}), "footer");
  boardLink_ =
      add(make<ui::LblBtnLineView>(
              "荣誉榜", [this] { arrange(true); }, ui::LineButtonOptions{.color = ui::color::yellow}),
          "footer");

  packet_->onClick([this] { touchPacket(); });
  add(ui::asCloseButton(ui::newCustomButton({"#family/9.png"})), "closeBtn")->onClick([this] {
    onCloseClickedHandler();
  });
  add(ui::newCustomButton({"#family/10.png"}), "rulesBtn")->onClick([this] {
    ui::createIntroduceView(*this, kPacketRules);
  });
}

void RedLuckyMoneyView::touchPacket() {
  if (packets().luckyMoneyNum <= 0) return ui::showTip("红包已经被抢光啦！");
  // While the player waits, the packet shows the sender's portrait, and a tap opens the menu for
  // that player instead of grabbing.
  if (!packets().isFetchable())
    return showRoleAlterView(*this, packets().lastGrab.role_id, packets().lastGrab.role_name);
  // A further tap before the reply starts the spin afresh instead of adding a second one. The
  // width follows the cosine of the angle, from 1 through -1 and back, and ends at 1 because 8 pi
  // is a whole number of turns.
  stopSpin();
  // Four turns about the upright axis.
  packet_->runAction(action::progress(3, 0, 8 * std::numbers::pi_v<float>,
                                      [this](float angle) { packet_->setScaleX(std::cos(angle)); }));
  // The reply ends the spin either way: a grab through showPacket(), a refusal through its own
  // listener.
  ProtoManager::send(m_world_redbag_grab_tos{});
}

// A spin can be cut off with the packet narrow or mirrored, so the scale is led back to 1.
void RedLuckyMoneyView::stopSpin() {
  packet_->stopAllActions();
  packet_->runAction(action::scaleTo(0.1f, 1));
}

void RedLuckyMoneyView::showPacket() {
  const bool waiting = !packets().isFetchable();
  const RedLuckyMoneyModel::Grab& grab = packets().lastGrab;
  stopSpin();
  // Removes the details of the former grab before the early return below, so that they go in the
  // ready state too and never pile up.
  ui::removeSelf(thanks_);
  packet_->changeBtnImg({waiting ? packets().getRoleHeadPath() : "#family/8.png"});
  packet_->setPosition(form_[waiting ? "head" : "packet"]);
  pool_->setVisible(!waiting);
  boardLink_->setVisible(!waiting);
  countDown_->setVisible(waiting);
  joinedBg_->setVisible(waiting);
  aloneBg_->setVisible(!waiting);
  if (!waiting) return;

  // The details of the grab hang on one node, which lets the next call remove them together. It
  // must exist before the lambda below is used.
  thanks_ = right_->addChild(ui::newNode());
  const auto add = [this](auto node, const char* key) { form_.in(thanks_).centred(key, std::move(node)); };
  add(ui::newSpr("#family/13.png"), "head");
  add(ui::newLabel(grab.role_name, {.size = 22, .color = ui::color::orange4}), "sender");
  add(ui::newLabel("谢谢土豪,加为好友!"), "thanks");
  add(ui::newLabel(fmt::format("{}元宝", grab.gold),
                   {.size = 40, .color = ui::color::yellow, .stroke = true}),
      "grabbed");
  // When the time is up, the window changes to the ready state without a message from the server.
  // The board is visible during the wait, so passing its visibility on keeps it open.
  ui::countDownTo(*countDown_, grab.next_time,
                  {.show = [](int left) { return GameUtil::getFormatTimes2(left) + "秒后可再抢"; },
                   .done =
                       [this] {
                         showPacket();
                         arrange(left_->isVisible());
                       }});
}

// While waiting, both halves stand side by side at 0 and 316, whatever withBoard says. When ready,
// the board shows only on request, with the right half at 311, else at 158. The hidden board goes
// to 158 as well, so that it slides out from behind the packet next time. Visibility is set first
// because the line after it reads it.
void RedLuckyMoneyView::arrange(bool withBoard) {
  const bool waiting = !packets().isFetchable();
  left_->setVisible(waiting || withBoard);
  slide(*left_, left_->isVisible() ? 0 : kCentred);
  slide(*right_, waiting ? kHalf.width : withBoard ? kOverlapping : kCentred);
}

// Rebuilds the log from the store. Entries run from oldest to newest, so the view goes to the
// bottom to show the latest.
void RedLuckyMoneyView::fillLog() {
  log_->clear();
  for (const auto& entry : packets().logs) log_->addNode(newLogLine(entry));
  logView_->scrollToBottom();
}

void RedLuckyMoneyView::showLessGoldAlertView() {
  ui::createBecomeVipAlertView(*this, "充值任意金额成为VIP，即可抢红包哦！");
}
