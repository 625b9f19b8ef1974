/*
 * Offers two sets of resources and a label that opens the login. A choice changes the engine's
 * search paths at once, and touching the label opens the login and takes this layer away. Each
 * choice starts from the paths recorded in the constructor, so switching back and forth doesn't
 * pile up folders.
 */
#include "gamecore/modules/start/update/select_res.h"

#include "engine/files.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/ui/choices.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/place.h"

namespace {

constexpr Color kChoiceText{252, 250, 175};

void login() {
  if (WindowEvent* event = WindowEvent::named("OPEN_CLOSE_LOGIN_VIEW")) Dispatcher::dispatchEvent(*event);
}

}  // namespace

SelectRes::SelectRes() : Layer({1280, 720}), recorded_(engine::files::searchPaths()) {
  const ui::Form form(*this, "SelectRes");
  coverDisplay(form.add("background", make<Sprite>("platform/loading.jpg")));
  const auto box = form.add("box", make<Layer>(Size{200, 100}, Color{100, 100, 100, 200}));
  auto choices = make<ui::ChoiceGroup>(ui::ChoiceGroup::Options{
      .captions = {"default", "sibling"},
      .dir = ui::Dir::VER,
      .gap = 6,
      .box = {.color = kChoiceText, .off = "other/checkBtn2.png", .on = "other/checkBtn1.png"},
  });
  choices->onButtonSelectChanged([this](int option) { choose(option); });
  form.in(box).add("choices", std::move(choices));

  const auto enter =
      form.centred("enter", ui::newLabel("点击进入游戏", {.size = 24, .color = kChoiceText, .stroke = true}));
  enter->onTouch({.began = [this, enter](const Touch& touch) {
    if (!enter->containsWorldPoint(touch.location)) return false;
    login();
    // Put off until the touch handler has returned, since removal may destroy the label and this
    // very callback.
    after(0, [this] { removeFromParent(); });
    return true;
  }});
}

void SelectRes::choose(int option) {
  // Options count from 1 in the order of the captions: 1 is "default", 2 "sibling".
  if (GameGlobal.isWindows) engine::files::setSearchPaths(option == 1 ? recorded_ : withSibling(recorded_));
}

std::vector<std::string> withSibling(std::vector<std::string> paths) {
  // Searched in place of `paths`, which grows at the front during the loop.
  const std::vector<std::string> own = paths;
  for (const std::string folder : {"res/", "config/"}) {
    const std::string part = "../../" + folder;
    // Searches from the back, so the last path with the folder is copied. "x/../../res/" becomes
    // "x/../../sibling/res/". As "config/" comes second and is also put in front, it ends up
    // before "res/".
    const auto last = std::find_if(own.rbegin(), own.rend(),
                                   [&](const auto& path) { return path.find(part) != path.npos; });
    if (last == own.rend()) continue;
    std::string copy = *last;
    copy.replace(copy.find(part), part.size(), "../../sibling/" + folder);
    paths.insert(paths.begin(), std::move(copy));
  }
  return paths;
}
