// Sending ingots to the family, and grabbing a share of them.
#include "gamecore/common/formats.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/stores/my_role.h"

namespace {

// Everything about the current packet comes from getNowShowRedPacket(), asked anew for each
// refresh, tick and grab. The page keeps no packet of its own, so it can't go on showing one the
// model has dropped.
class FamilyRedPacketsView : public FamilyUi::Page {
 public:
  FamilyRedPacketsView() : Page("FamilyRedPacketsView") {
    form_.add("envelope", ui::new9Spr("#family/7.png", {380, 532}), anchored(0, 0));
    form_.label("heading", "帮会红包", {.size = 32, .color = ui::color::yellow});
    none_ = form_.label("none", "", {.color = ui::color::yellow});
    // The button and the lines for shares and time are built through this form, so hiding packet_
    // hides them together when there is no packet.
    const ui::Form packet = form_.renew(packet_);
    grab_ = packet.button(
        "grabBtn", ui::newCustomButton({.normal = "#family/8.png", .disabled = "#family/8_1.png"}), [this] {
          // Looked up at the click, so the id belongs to the packet current at that moment, not to
          // the one shown when the page was built.
          if (const auto* shown = model_.getNowShowRedPacket())
            FamilyController::m_family_red_packets_grab_tos(shown->id);
        });
    packet.line("sharesCaption", "剩余个数:", {.color = ui::color::white});
    shares_ = packet.line("shares", "", {.color = ui::color::yellow});
    packet.line("timeCaption", "剩余时间:", {.color = ui::color::white});
    time_ = packet.line("time", "", {.color = ui::color::green});
    packet_->setVisible(false);

    form_.box("logBox", {485, 410}, "#common/middleBj.png");
    log_ = form_.add("log", make<FamilyUi::LogView>(Size{477, 400}, 32.0f, false));
    form_.line("countCaption", "红包数量:", {.size = 20});
    count_ = form_.add("count", make<FamilyUi::AmountBox>(Size{170, 40}, 10));
    form_.line("goldCaption", "元宝总额:", {.size = 20});
    gold_ = form_.add("gold", make<FamilyUi::AmountBox>(Size{170, 40}, 1000));
    form_.button("sendBtn", ui::newRed2Button("发红包"), [this] { send(); });

    // The full data rebuilds the log, while the event below appends one entry without sorting
    // again. Both refresh the packet, whose remaining shares may have changed.
    keep(model_.initRedPacketsData.listen([this] {
      showLog();
      showNowRedPacket();
    }));
    listen(EventType::UPDATE_REDPACKETS_LOG, [this](const p_family_red_packets_log& entry) {
      log_->add(formatRedPacketsMsg(entry));
      showNowRedPacket();
    });
    every(1, [this] { tick(); });
    // Asked for after the listeners are in place, so that the answer finds them.
    FamilyController::m_family_red_packets_info_tos();
  }

 private:
  // An entry that is neither sent nor grabbed yields just the name, with no deed or amount.
  static Markup formatRedPacketsMsg(const p_family_red_packets_log& entry) {
    const Markup name = HtmlUtil::font("【" + entry.role_name + "】", ui::color::orange, 18);
    if (entry.type != FamilyModel::packetLogSent && entry.type != FamilyModel::packetLogGrabbed) return name;
    return name + HtmlUtil::fontTable(
                      {{entry.type == FamilyModel::packetLogSent ? "发了" : "领取了", ui::color::white},
                       {entry.gold, ui::color::yellow},
                       {"元宝", ui::color::white}},
                      18);
  }

  // The time of the packet plus its lifetime, less the server's clock. Zero or less means expired.
  // The first operand is widened so that the sum is done in 64 bits.
  static std::int64_t timeLeft(const p_family_red_packets& packet) {
    return std::int64_t{packet.mtime} + FamilyModel::packetLifetime - GameGlobal.serverTime;
  }

  // Sorts a copy, leaving the model's order alone. Entries of equal time keep their order, and
  // only the newest are shown.
  void showLog() {
    auto entries = model_.getRedPacketsLogs();
    std::ranges::stable_sort(entries, {}, &p_family_red_packets_log::mtime);
    log_->clear();
    for (const auto& entry :
         std::span(entries).last(std::min(entries.size(), FamilyUi::LogView::linesAtOpening)))
      log_->add(formatRedPacketsMsg(entry));
  }

  // Covers the case of no packet as well: the packet part is hidden, the notice takes its place,
  // and the return comes before the pointer is used.
  void showNowRedPacket() {
    const p_family_red_packets* packet = model_.getNowShowRedPacket();
    packet_->setVisible(packet != nullptr);
    none_->setString(packet ? "" : "暂无红包");
    if (!packet) return;
    grab_->enable(packet->status == FamilyModel::packetOpen);
    shares_->setString(packet->remain_num);
    time_->setString(GameUtil::secondFormatTime(timeLeft(*packet)));
  }

  void tick() {
    const p_family_red_packets* packet = model_.getNowShowRedPacket();
    if (!packet) return;
    // The deletion may end the life of the packet behind the pointer, so it isn't used afterwards.
    // showNowRedPacket() asks the model again and shows the next packet or the notice.
    if (timeLeft(*packet) <= 0) model_.deletePacketsByTimeOut(packet->id);
    showNowRedPacket();
  }

  // The first failed check ends the attempt with its own message. Both limits are inclusive: 1000
  // passes and 999 doesn't. The smallest total over the largest count still leaves 1000 / 100 = 10
  // ingots a share on average.
  void send() {
    constexpr int lacksGold = 181001;
    const std::int64_t gold = gold_->amount(), count = count_->amount();
    if (gold < 1000) return ui::showTip("每次发放不低于1000元宝");
    if (gold > 1000000) return ui::showTip("每次发放不高于1000000元宝");
    if (myRole.gold < gold) return void(Helper::errorHandler(lacksGold));
    if (count < 1) return ui::showTip("红包数量不能低于1个");
    if (count > 100) return ui::showTip("红包数量不能多于100个");
    // Captures the checked amounts, so a later edit in the boxes doesn't alter what is sent. The
    // bounds above are what let both numbers fit an int.
    ui::createGoldTip(*this, static_cast<int>(gold), [gold, count] {
      FamilyController::m_family_red_packets_send_tos(static_cast<int>(gold), static_cast<int>(count));
    });
  }

  Ref<> packet_;
  Ref<ui::Button> grab_;
  Ref<Label> none_, shares_, time_;
  Ref<FamilyUi::LogView> log_;
  Ref<FamilyUi::AmountBox> count_, gold_;
};

}  // namespace

Own<Node> FamilyPages::newRedPackets() { return make<FamilyRedPacketsView>(); }
