/*
 * Makes sprites, lines, animations and particles, and blinks existing nodes. An animation carries
 * its pictures in the sprite and picks one each frame from the time passed, so slow frames skip
 * pictures instead of delaying the whole. Names for it can come from frames().
 */
#include "gamecore/ui/sprite.h"

#include "gamecore/ui/animated_sprite.h"

namespace ui {

Own<Sprite> newSpr(std::string_view image) { return image.empty() ? make<Sprite>() : make<Sprite>(image); }

Own<Node> drawLine(Size size, Color color) {
  auto line = make<Layer>(size, color);
  // Has the layer placed by its anchor, here its centre, as a sprite is.
  line->setAnchorUsed(true);
  line->setAnchorPoint({0.5f, 0.5f});
  return line;
}

Own<Sprite> newAnimation(const std::vector<std::string>& frames, float secondsPerFrame, bool loop) {
  auto sprite = make<AnimatedSprite>();
  std::vector<engine::PictureRef>& pictures = sprite->pictures;
  for (const std::string& frame : frames)
    if (engine::pictureExists(frame)) pictures.push_back(engine::picture(frame));
  // An empty list must end here: the function below divides by the count and subtracts 1 from it.
  if (pictures.empty()) return sprite;
  sprite->setPicture(pictures.front());
  sprite->everyFrame([&sprite = *sprite, secondsPerFrame, loop, passed = 0.0f](float seconds) mutable {
    passed += seconds;
    const std::size_t count = sprite.pictures.size();
    const auto now = static_cast<std::size_t>(passed / std::max(secondsPerFrame, 0.001f));
    // At 0.1 seconds per picture, 0.35 seconds give 3. With three pictures a loop is back at the
    // first, while a single run stays on the last.
    const engine::PictureRef& picture = sprite.pictures[loop ? now % count : std::min(now, count - 1)];
    if (picture != sprite.getPicture()) sprite.setPicture(picture);
  });
  return sprite;
}

std::vector<std::string> frames(std::string_view pattern, int count) {
  std::vector<std::string> names;
  // The pattern "a{:03}.png" with a count of 2 gives a001.png and a002.png.
  for (int i = 1; i <= count; ++i) names.push_back(fmt::format(fmt::runtime(pattern), i));
  return names;
}

Own<engine::Particles> newParticle(std::string_view file) {
  auto spec = engine::readParticles(file);
  return spec ? make<engine::Particles>(std::move(*spec)) : nullptr;
}

void fadeInOut(Node& node, Blink blink) {
  // One round ends at full opacity, so a counted blink leaves the node visible. With the default
  // times three rounds take 3.6 seconds.
  auto once = action::sequence(action::fadeTo(blink.fadeOut, 0), action::fadeTo(blink.fadeIn, 255),
                               action::delay(blink.delay));
  node.runAction(blink.count ? action::repeat(std::move(once), blink.count)
                             : action::forever(std::move(once)));
}

}  // namespace ui
