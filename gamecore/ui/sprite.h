// Plain nodes and pictures, and what is done to them. "#common/gold.png" names a frame of a loaded sheet, any
// other name a file. Change a picture with its own setImage() or change().
#pragma once
#include <vector>

#include "engine/particles.h"
#include "engine/sheet.h"
#include "gamecore/ui/names.h"

using engine::SheetHold;

namespace ui {

inline Own<Node> newNode(Size size = {}) { return make<Node>(size); }
inline Own<Layer> newLayer(Size size = {}, Color fill = {0, 0, 0, 0}) { return make<Layer>(size, fill); }

/// Without a name an empty sprite, to be given a picture later.
Own<Sprite> newSpr(std::string_view image = {});
/// Stretched to the size with borders that keep their width.
inline Own<Sprite9> new9Spr(std::string_view image, Size size = {}, Rect insets = {}) {
  return make<Sprite9>(image, size, insets);
}

/// A filled line, placed by its anchor like a sprite.
Own<Node> drawLine(Size size, Color color);

/// Plays the pictures one after the other; those that do not exist are skipped.
Own<Sprite> newAnimation(const std::vector<std::string>& frames, float secondsPerFrame, bool loop = true);
/// The pictures of a numbered animation, from 1 on: frames("#bossScore/actived/{:07}.png", 12).
std::vector<std::string> frames(std::string_view pattern, int count);

/// Null when the file is missing or wrong, which is logged.
Own<engine::Particles> newParticle(std::string_view file);

/// Holds a sheet for as long as the result lives, mostly with the window that shows it:
/// keep(ui::addPlist("allPlist/depot.plist")).
inline SheetHold addPlist(std::string_view sheet) { return engine::loadSheet(sheet); }

/// Blinks the node: out and in again, so many times; 0: for ever.
struct Blink {
  int count = 0;
  float fadeIn = 0.6f, fadeOut = 0.6f, delay = 0;
};
void fadeInOut(Node& node, Blink blink = {});

/// Tints for the figures of the map, by quality and for the chosen one. Grey is Node::setGreyed.
namespace SpriteFilter {
inline constexpr Color select{255, 240, 170}, red{255, 130, 120}, green{140, 255, 140}, blue{140, 190, 255},
    yellow{255, 230, 110}, darkPurple{170, 110, 210};
}

}  // namespace ui
