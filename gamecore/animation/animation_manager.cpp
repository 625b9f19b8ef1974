/*
 * Makes animation views and starts them: showEffect builds on newEffect, which builds on
 * getAnimation, and then gives the view to its parent.
 */
#include "gamecore/animation/animation_manager.h"

namespace AnimationManager {

engine::Own<AnimationView> getAnimation(std::string_view typeName, std::string_view fileName) {
  return engine::make<AnimationView>(typeName, fileName);
}

engine::Own<AnimationView> newEffect(std::string_view id, std::string_view action, EffectOptions options) {
  // The action changes along with the id, since effects name their own actions.
  if (isPending(TYPE_EFFECT, id)) id = action = "skillreplace";
  auto effect = getAnimation(TYPE_EFFECT, id);
  effect->setNeedblend(options.blend);
  effect->timeoutCallBack = std::move(options.timeoutCallBack);
  effect->startPlay(action, options.dir,
                    {.loop = options.loop, .timeout = options.timeout, .elapsed = options.elapsed});
  return effect;
}

engine::Ref<AnimationView> showEffect(std::string_view id, std::string_view action, engine::Node& parent,
                                      engine::Vec2 position, EffectOptions options) {
  // Read first, because the options are moved away in the next line.
  const int z = options.z;
  auto effect = newEffect(id, action, std::move(options));
  effect->setPosition(position);
  return parent.addChild(std::move(effect), z);
}

}  // namespace AnimationManager
