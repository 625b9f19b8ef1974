// A window with a list of 200 rows: how long it takes to open, and to draw a frame while the list scrolls, in
// software at 1280 x 720.
#include "gamecore/ui/ui.h"
#include "bench/figures.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/layer_manager.h"

namespace {

using namespace engine;

class RankView : public ui::BasePanel {
 public:
  RankView() : BasePanel({.title = "排行榜"}) {
    ui::addDimming(*this);
    list = ui::addChild(*this,
                        ui::newSimpleTableview({
                            .count = 200,
                            .view = {1080, 540},
                            .cell = {1080, 60},
                            .fill = [this](Node& cell, int index) { fill(cell, index); },
                            .scrollBar = true,
                        }),
                        at(40, 20));
  }
  Ref<ui::TableView> list;

 private:
  static void fill(Node& cell, int index) {
    ui::addChildEx(cell, ui::new9Spr("#common/itemBG.png", {1076, 56}), {0.5f, 0.5f});
    ui::addChild(cell, ui::newLabel(index, {.color = ui::color::yellow}), at(60, 30));
    ui::addChild(cell, ui::newLabel(fmt::format("玩家{}", index)), at(240, 30));
    ui::addChild(cell, ui::newHtmlLabel(HtmlUtil::font(fmt::format("{}级", 200 - index), "#18d757", 18)),
                 at(440, 30));
    ui::addChild(cell, ui::newLabel(1280000 - index * 977), at(640, 30));
    ui::addChild(cell, ui::newSpr("#common/gold.png"), at(800, 30));
    ui::addChild(cell, ui::newBlueButtonSmall("查 看"), at(980, 30));
  }
};

void frame() {
  Stage::update(1 / 60.0f);
  Stage::draw();
}

/// A client that has been running: its font is open, and it has drawn full screens, though none of what the
/// window shows.
void prepare() {
  canvas::open({.onScreen = false});
  LayerManager::createLayers();
  const auto login = ui::addChild(*LayerManager::fullLayer, ui::newNode(canvas::size()));
  ui::addBackground(*login, "#common/panel0_2.png");
  ui::addChild(login, ui::newLabel("登录", {.size = 30}));
  for (int i = 0; i < 5; ++i) frame();
  login->removeFromParent();
}

}  // namespace

int main() {
  using namespace figures;
  heading("ui");
  prepare();
  Ref<RankView> view;
  const auto open = [&] { view = PanelManager::pushView(make<RankView>()), frame(); };
  const auto close = [&] { PanelManager::popView(view), frame(); };
  atMost("opening a list of 200 rows for the first time", millisecondsOf(open), 30, "ms");
  close();
  atMost("opening it again", medianOf(threadMilliseconds, open, close), 16, "ms");

  open();
  float offset = 0;
  const auto scroll = [&] {
    view->list->scrollTo(offset += 30);  // a fast finger moves half a row a frame
    frame();
  };
  atMost("a frame while it scrolls", medianOf(threadMilliseconds, scroll), 16, "ms");
  PanelManager::clearView();
}
