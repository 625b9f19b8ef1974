// A window with a list of 200 rows: how long it takes to open, and to draw a frame while the list scrolls, in
// software at 1280 x 720. A frame may take 16.6 ms.
#include <benchmark/benchmark.h>

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"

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

void open(benchmark::State& state) {
  prepare();
  for (auto _ : state) {
    const auto view = PanelManager::pushView(make<RankView>());
    frame();
    state.PauseTiming();
    PanelManager::popView(view);
    frame();
    state.ResumeTiming();
  }
}

void scroll(benchmark::State& state) {
  prepare();
  const auto view = PanelManager::pushView(make<RankView>());
  float offset = 0;
  for (auto _ : state) {
    // A fast finger moves 30 points a frame, half a row.
    view->list->scrollTo(offset = offset > 11000 ? 0 : offset + 30);
    frame();
  }
  PanelManager::clearView();
}

BENCHMARK(open)->Unit(benchmark::kMillisecond)->Iterations(1)->Name("open for the first time");
BENCHMARK(open)->Unit(benchmark::kMillisecond)->Name("open again");
BENCHMARK(scroll)->Unit(benchmark::kMillisecond)->Name("a frame while scrolling");

}  // namespace

BENCHMARK_MAIN();
