#include "gamecore/modules/start/update/select_res.h"

#include "engine/files.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/ui/choices.h"
#include "gamecore/ui/place.h"

namespace {

constexpr Color kChoiceText{252, 250, 175};

void login() {
  if (WindowEvent* event = WindowEvent::named("OPEN_CLOSE_LOGIN_VIEW")) Dispatcher::dispatchEvent(*event);
}

}  // namespace

SelectRes::SelectRes() : Layer({1280, 720}), recorded_(engine::files::searchPaths()) {
  static const Layout layout("SelectRes");
  coverDisplay(ui::addChildAuto(layout, *this, make<Sprite>("platform/loading.jpg"), "background"));
  const auto box =
      ui::addChildAuto(layout, *this, make<Layer>(Size{200, 100}, Color{100, 100, 100, 200}), "box");
  auto choices = make<ui::ChoiceGroup>(ui::ChoiceGroup::Options{
      .captions = {"default", "sibling"},
      .dir = ui::Dir::VER,
      .gap = 6,
      .box = {.color = kChoiceText, .off = "other/checkBtn2.png", .on = "other/checkBtn1.png"},
  });
  choices->onButtonSelectChanged([this](int option) { choose(option); });
  ui::addChildAuto(layout, box, std::move(choices), "choices");

  const auto enter = ui::addChildAuto(
      layout, *this, ui::newLabel("点击进入游戏", {.size = 24, .color = kChoiceText, .stroke = true}),
      "enter", anchored(0.5f, 0.5f));
  enter->onTouch({.began = [this, enter](const Touch& touch) {
    if (!enter->containsWorldPoint(touch.location)) return false;
    login();
    after(0, [this] { removeFromParent(); });
    return true;
  }});
}

void SelectRes::choose(int option) {
  if (GameGlobal.isWindows) engine::files::setSearchPaths(option == 1 ? recorded_ : withSibling(recorded_));
}

std::vector<std::string> withSibling(std::vector<std::string> paths) {
  const std::vector<std::string> own = paths;
  for (const std::string folder : {"res/", "config/"}) {
    const std::string part = "../../" + folder;
    const auto last = std::find_if(own.rbegin(), own.rend(),
                                   [&](const auto& path) { return path.find(part) != path.npos; });
    if (last == own.rend()) continue;
    std::string copy = *last;
    copy.replace(copy.find(part), part.size(), "../../sibling/" + folder);
    paths.insert(paths.begin(), std::move(copy));
  }
  return paths;
}
