// Where an item comes from, in a window of its own: the popup that comes up when a player lacks something,
// and a panel to be put beside others.
//
//   ui::showNewGetWayView2(*this, {.itemId = row.costItem, .callBack = [this] { onCloseClickedHandler(); }});
#pragma once
#include <vector>

#include "gamecore/common/ways_to_obtain.h"
#include "gamecore/ui/base_layer.h"

class LinkView : public ui::BaseLayer {
 public:
  struct Options {
    Size size = {323, 548};
    bool autoRemove = false;  // a touch beside it closes it
    std::string titleBg = "#common/common_bg1.png";
  };
  explicit LinkView(Options options);

  /// Lists the ways to groups of items, one group under the other.
  void createView(const std::vector<int>& itemTypes);

  void onLink(const std::string& cmd);
  /// Called with the link's command in place of following it.
  void setCallBack(std::function<void(const std::string& cmd)> work) { onLink_ = std::move(work); }
  /// Called after a link was followed.
  void setCloseHandle(std::function<void()> work) { onFollowed_ = std::move(work); }

 private:
  Ref<> list_;
  std::function<void(const std::string&)> onLink_;
  std::function<void()> onFollowed_;
};

namespace ui {

struct GetWay {
  int itemId = 0;                       // one item, or
  int itemType = 0;                     // a group of items with one list of ways
  std::function<void()> callBack = {};  // before a link is followed, mostly to close the own window
  Size layerSize = {388, 371};
};
/// An item without listed ways shows where its own row says it comes from. Empty: there is no such item.
Ref<BaseLayer> showNewGetWayView2(Node& owner, GetWay wanted);

inline Own<LinkView> newGetWayView(LinkView::Options options = {}) {
  return make<LinkView>(std::move(options));
}

}  // namespace ui
