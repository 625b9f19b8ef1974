// Where a kind of item comes from: a line for each way, with a link that takes the player there.
//
//   auto ways = form_.add("ways", make<HuoQuTuJingView>());
//   ways->setCloseHandle([this] { onCloseClickedHandler(); });
//   ways->createView(itemType);
#pragma once
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

struct WayLineOptions {
  float width = 300;
  int size = 18;
  Color desc = ui::color::grey, link = ui::color::green;
  bool icon = true;  // before the line
};
/// One way in words, and at the right end the link that takes the player there.
Own<Node> newWayLine(const HuoqutujingRow& way, const WayLineOptions& options,
                     std::function<void(const std::string& cmd)> onLink);

class HuoQuTuJingView : public Node {
 public:
  struct Options {
    Size size = {310, 548};
    int fontSize = 18;
    Color descColor = ui::color::grey, linkColor = ui::color::green;
    bool isShowIcon = true;   // before each line
    bool isCreateBG = false;  // a frame with the title "获得方式"
    float rightOffsetX = 8;   // right of the links
    float leftOffsetX = 0;    // left of the lines
    float verSpace = 10;      // between the lines
    int titleFontSize = 20;
    Color titleColor = ui::color::orange3;
  };
  HuoQuTuJingView() : HuoQuTuJingView(Options{}) {}
  explicit HuoQuTuJingView(Options options);

  /// Lists the ways to a group of items; the last in the game data comes first.
  void createView(int itemType);

  /// Called with the link's command in place of following it.
  void setCallBack(std::function<void(const std::string& cmd)> work) { onLink_ = std::move(work); }
  /// Called after a link was followed, mostly to close the window.
  void setCloseHandle(std::function<void()> work) { onFollowed_ = std::move(work); }

 private:
  void follow(const std::string& cmd);

  Options options_;
  Ref<> list_;
  std::function<void(const std::string&)> onLink_;
  std::function<void()> onFollowed_;
};
