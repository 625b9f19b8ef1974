// The red-packet window. Its left half is the honour board with the way to send a packet, its right half the
// packet to grab. While a packet can be grabbed, the right half stands alone.
#pragma once
#include "gamecore/ui/ui.h"

namespace RedPackets {

inline constexpr Size kHalf = {316, 502};

/// One half of the picture that both halves form together.
Own<Node> newHalfBackground(bool right);
Own<Node> newHonourBoard();

}  // namespace RedPackets

class RedLuckyMoneyView : public ui::BasePanel {
 public:
  RedLuckyMoneyView();

 private:
  void addPacketHalf();
  void touchPacket();
  void stopSpin();
  /// As the store has it: ready to grab, or waiting and showing the last grab.
  void showPacket();
  void arrange(bool withBoard);
  void fillLog();
  void showLessGoldAlertView();

  ui::Form form_{*this, "RedLuckyMoneyView"};
  Ref<> left_, right_, joinedBg_, aloneBg_, thanks_, boardLink_;
  Ref<ui::Button> packet_;
  Ref<Label> pool_, countDown_;
  Ref<ui::ScrollView> logView_;
  Ref<ui::LabelContentUtil> log_;
};
