// Short messages that float over the screen and vanish by themselves.
//
//   ui::showTip("背包已满，不能拾取", {.color = ui::color::red});
#pragma once
#include "gamecore/ui/colors.h"
#include "gamecore/ui/text.h"

namespace ui {

struct TipOptions {
  std::optional<Color> color = {};
  float seconds = 1.5f;
  std::string bgImg = {};             // a background in place of the usual one
  Size size = {};                     // of the background; absent: its own
  std::optional<Vec2> position = {};  // of its lower middle; absent: above the middle of the lower edge
  bool mapEntry = false;              // names a map that was just entered; clearMapDes takes it away
};

/// The way to tell the player something in one line.
void showTip(const Markup& text, TipOptions options = {});
void clearMapDes();
/// For a single prominent message.
void showTip3(const Markup& text, TipOptions options = {.seconds = 2.5f});
/// Higher up, above everything: gains, ranks reached.
void showTipOnTop(const Markup& text, Color color = color::green);

}  // namespace ui

/// The stack of notices above the lower edge: the newest pushes the others up.
namespace NotifyOnScreen {

/// `seconds` is the whole life of the notice.
void add(const Markup& text, ui::TipOptions options = {.seconds = 1});
/// A line at the lower left, for what was gained and lost.
void showInfo(const Markup& text);
/// Rises and leaves; inside `parent` when there is one.
void showMsgOnTop(const Markup& text, ui::TipOptions options = {}, Node* parent = nullptr);
/// A label that rises from a point.
struct Rising {
  Vec2 from;
  bool background = true;
  float hold = 0.2f;
  int size = 24;
  Color color = {255, 255, 0};
};
void addxxx(const Markup& text, Rising options);
/// Queues the text on the marquee.
void showBroadcast(const Markup& text);

}  // namespace NotifyOnScreen

/// Tips that come one after the other, however many are added at once.
namespace NotifyOnScreen2 {
void addMsg(const Markup& text, Color color = ui::color::green);
}

/// A second stack, which can be cleared at once.
namespace NotifyOnScreen3 {
/// `seconds` is how long the notice stands still. A position moves the place of later notices, too.
void add(const Markup& text, ui::TipOptions options = {.seconds = 0.5f});
void clearAllTip();
}  // namespace NotifyOnScreen3
