#include "gamecore/ui/gallery.h"

#include "gamecore/ui/html_label.h"
#include "gamecore/ui/inputs.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/progress.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/ui/table_view.h"

namespace ui {
namespace {

/// A frame with a caption, in which some widgets stand together.
Ref<> section(Node& page, const Text& caption, Rect area) {
  const auto frame =
      addChild(page, new9Spr("#common/panel0_2.png", area.size()), at(area.x, area.y).anchor(0, 0));
  addChild(frame, newLabel(caption, {.size = 18, .color = color::orange2}),
           at(16, area.height - 22).anchor(0, 0.5f));
  return frame;
}

void buttons(Node& page) {
  const auto looks = section(page, "按钮", {0, 280, 730, 270});
  using Make = Own<Button> (*)(const Text&, ButtonOptions);
  const std::pair<const char*, Make> kinds[] = {{"newBlueButton", newBlueButton},
                                                {"newRed2Button", newRed2Button},
                                                {"newRed3Button", newRed3Button},
                                                {"newYellowButton", newYellowButton}};
  float x = 90;
  for (const auto& [name, create] : kinds) {
    addChild(looks, newLabel(name, {.size = 14, .color = color::grey}), at(x, 212));
    addChild(looks, create("领取奖励", {}), at(x, 175));
    auto grey = create("已领取", {});
    grey->setGrey(true);
    addChild(looks, std::move(grey), at(x, 115));
    auto dotted = create("确 定", {});
    dotted->redPoint().show(true);
    addChild(looks, std::move(dotted), at(x, 55));
    x += 180;
  }

  const auto small = section(page, "小按钮", {750, 280, 370, 270});
  addChild(small, newBlueButtonSmall("前 往"), at(80, 185));
  addChild(small, newRedSmallButton("出 售"), at(190, 185));
  addChild(small, newGrayButtonSmall("取 消"), at(300, 185));
  addChild(small, newSmalCloseButton(), at(60, 110));
  addChild(small, newMiddleCloseButton(), at(120, 110));
  addChild(small, newBigCloseButton(), at(190, 110));
  addChild(small, newWenHaoButton(), at(260, 110));
  addChild(small, newRedPoint(), at(320, 110));
  addChild(small, newRedPoint("N"), at(60, 50));
  addChild(small, newRedPoint("99"), at(120, 50));
  addChild(small, newButton("GM指令"), at(250, 50));
}

struct Page {
  const char* name;
  void (*fill)(Node& page);
};
constexpr Page pages[] = {{"按钮", buttons}};

}  // namespace

int GalleryView::pageCount() { return static_cast<int>(std::size(pages)); }

GalleryView::GalleryView() : BasePanel({.title = "控件一览"}) {
  std::vector<Text> names;
  for (const Page& page : pages) names.push_back(page.name);
  tabs_ = ui::addChild(*this, newTabBar({.labels = std::move(names), .button = {112, 41}, .size = 18}),
                       at(30, 560));
  tabs_->onButtonSelectChanged([this](int page) { showPage(page); });
  showPage(1);
}

void GalleryView::showPage(int page) {
  tabs_->onSetButtonSelected(page);
  removeSelf(page_);
  page_ = ui::addChild(*this, newNode({1120, 550}), at(20, 8));
  pages[page - 1].fill(*page_);
}

}  // namespace ui
