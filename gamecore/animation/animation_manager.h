// Animations for whoever wants to show one, and the sheets behind them.
//
//   AnimationManager::showEffect("upgrade", "upgrade", *figure, {}, {.loop = false, .z = 6});
//   auto turn = ui::addChild(*this, AnimationManager::getAnimation(AnimationManager::TYPE_EFFECT, "turn"));
//   turn->startPlay("turn", 4);
//
// Figures of several layers, such as a dressed player, are in animations.h.
#pragma once
#include <string>
#include <vector>

#include "gamecore/animation/animation_names.h"
#include "gamecore/animation/animation_view.h"

struct p_skin;

namespace AnimationManager {

/// An animation that plays nothing yet.
engine::Own<AnimationView> getAnimation(std::string_view typeName, std::string_view fileName);

struct EffectOptions {
  bool loop = true;  // otherwise it is removed after its last frame
  int dir = 4;
  int z = 0;
  bool blend = false;  // light that adds to what is behind
  double timeout = 0;  // a looping one is removed at the end of the round in which these seconds pass
  double elapsed = 0;  // seconds of the first frame that are over already
  std::function<void()> timeoutCallBack = {};  // called before it removes itself
};
/// Plays an effect on the parent. It stays until it removes itself, its owner removes it, or the parent goes.
engine::Ref<AnimationView> showEffect(std::string_view id, std::string_view action, engine::Node& parent,
                                      engine::Vec2 position = {}, EffectOptions options = {});
/// The same for whoever adds it to a node by himself.
engine::Own<AnimationView> newEffect(std::string_view id, std::string_view action,
                                     EffectOptions options = {});

// --- Sheets ---

/// The animation's pictures are loaded.
bool hasResource(std::string_view typeName, std::string_view fileName);
/// They belong to a resource package that is not on the device yet; something else is shown in their place.
bool isPending(std::string_view typeName, std::string_view fileName);

/// One page of an animation's sheets.
struct SheetPage {
  std::string_view typeName;
  std::string fileName, plist;
};
/// The pages that a character in these clothes needs.
std::vector<SheetPage> preload_something(int sex, int category, const p_skin&);
/// Loads a page at once, so that whoever plays it does not wait.
void manualRegister(const SheetPage&);

/// From the first entry into the world on, sheets out of use are let go while textures take too much memory.
void init();
/// Lets go of all that are out of use.
void freeall();

}  // namespace AnimationManager
