/*
 * Reads a property list and its texture into frames and serves them by name from one table that
 * the sheets share. The work has two steps: readFiles() does the reading and checking and may run
 * in the background, then take() makes the textures and fills the tables. The table of sheets
 * holds weak pointers, so a sheet lives by its holds alone. When the last hold goes, the sheet's
 * destructor takes its frames out of the shared table.
 */
#include "engine/sheet.h"

#include <SDL2/SDL.h>

#include <pugixml.hpp>

#include "engine/art/art.h"
#include "engine/background.h"
#include "engine/files.h"
#include "engine/image_file.h"
#include "engine/inspection.h"
#include "engine/texture.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

// A frame as the packing tools describe it.
struct Frame {
  std::string name;
  SDL_Rect part = {};  // upright: width and height as seen
  SDL_Rect whole = {};
  float offsetX = 0, offsetY = 0;
  bool turned = false;  // stored a quarter turn clockwise
};

struct SheetFiles {
  bool broken = false;
  art::Surface pixels;  // null: the sheet has no files
  std::vector<Frame> frames;
};

// Never destroyed: some sheets are held until the process ends.
std::map<std::string, std::weak_ptr<Sheet>, std::less<>>& held() {
  static auto& all = *new std::map<std::string, std::weak_ptr<Sheet>, std::less<>>;
  return all;
}

// The sheet pointer tells whose entry this is. It is compared and not followed.
struct Shown {
  PictureRef picture;
  const Sheet* sheet;
};

std::map<std::string, Shown, std::less<>>& shown() {
  static auto& all = *new std::map<std::string, Shown, std::less<>>;
  return all;
}

// Property lists are flat pairs: a key element, then its value.
pugi::xml_node valueOf(const pugi::xml_node& dict, std::string_view key) {
  for (const auto& entry : dict.children("key")) {
    if (entry.child_value() == key) return entry.next_sibling();
  }
  // An empty node has an empty name and value, so lookups can be chained without checks between
  // them.
  return {};
}

// "{{2,3},{40,50}}" and its shorter forms.
std::vector<float> numbers(const char* text) {
  std::vector<float> all;
  while (*text) {
    char* end = nullptr;
    const float number = std::strtof(text, &end);
    // Nothing was read as a number, so one character is skipped. The text "{{2,3},{40,50}}" gives
    // 2, 3, 40, 50, and an empty text gives an empty list.
    if (end == text) {
      ++text;
    } else {
      all.push_back(number);
      text = end;
    }
  }
  return all;
}

// Knows two sets of key names and prefers the first. Only the rectangle is required: without a
// source size the frame counts as untrimmed, and without an offset it sits in the middle.
std::optional<Frame> readFrame(const std::string& name, const pugi::xml_node& dict) {
  const auto either = [&](const char* one, const char* other) {
    const auto node = valueOf(dict, one);
    return numbers((node ? node : valueOf(dict, other)).child_value());
  };
  const auto rect = either("frame", "textureRect");
  const auto offset = either("offset", "spriteOffset");
  const auto whole = either("sourceSize", "spriteSourceSize");
  if (rect.size() != 4) return std::nullopt;
  const auto turned = valueOf(dict, "rotated") ? valueOf(dict, "rotated") : valueOf(dict, "textureRotated");
  // A property list writes a truth value as the name of an element, not as its text. A missing key
  // has an empty name and so counts as false.
  Frame frame{.name = name, .turned = std::string_view(turned.name()) == "true"};
  frame.part = {int(rect[0]), int(rect[1]), int(rect[2]), int(rect[3])};
  frame.whole = {0, 0, frame.part.w, frame.part.h};
  if (whole.size() == 2) frame.whole.w = int(whole[0]), frame.whole.h = int(whole[1]);
  if (offset.size() == 2) frame.offsetX = offset[0], frame.offsetY = offset[1];
  return frame;
}

/// Whether the sheet holds all of the frame, and the picture as it was before packing holds the frame: memory
/// is taken and places are counted for what a file says.
bool isWithin(const SDL_Surface& sheet, const Frame& frame) {
  const auto [x, y, w, h] = frame.part;
  // The sheet holds a turned frame lying on its side: one of 40 by 50 takes up 50 by 40 there.
  const int width = frame.turned ? h : w, height = frame.turned ? w : h;
  const auto fits = [](int part, int whole, float offset) {
    // The offset may use up half the margin, and one pixel more for rounding: a part 40 wide in a
    // whole of 50 may be off by up to 6.
    return whole <= largestSide &&
           std::abs(offset) <= (static_cast<float>(whole) - static_cast<float>(part)) / 2 + 1;
  };
  // Negative values are ruled out first, and the size is compared with the room that is left.
  // Adding x and width instead could overflow with huge numbers from a file.
  return std::min({x, y, width, height}) >= 0 && x <= sheet.w && width <= sheet.w - x && y <= sheet.h &&
         height <= sheet.h - y && fits(w, frame.whole.w, frame.offsetX) &&
         fits(h, frame.whole.h, frame.offsetY);
}

// Touches no renderer, so that it may run off the main thread.
SheetFiles readFiles(const std::string& name) {
  SheetFiles read;
  const auto description = files::find(name);
  // No description is not an error: the result is unbroken and without pixels, and take() makes a
  // sheet without frames of it.
  if (!description) return read;
  pugi::xml_document document;
  // Set before the first step that can fail and cleared after the last, so each early return in
  // between reports a broken sheet.
  read.broken = true;
  if (const auto result = document.load_file(description->c_str()); !result) {
    Log::error("sheet", "{}: {}", name, result.description());
    return read;
  }
  const auto root = document.child("plist").child("dict");
  const auto frames = valueOf(root, "frames");
  for (const auto& key : frames.children("key")) {
    if (auto frame = readFrame(key.child_value(), key.next_sibling())) {
      read.frames.push_back(std::move(*frame));
    } else {
      Log::error("sheet", "{}: the frame {} has no place", name, key.child_value());
    }
  }
  const auto texture =
      description->parent_path() / valueOf(valueOf(root, "metadata"), "textureFileName").child_value();
  read.pixels = readImage(texture);
  if (!read.pixels) {
    Log::error("sheet", "{}: {}", name, SDL_GetError());
    return read;
  }
  // Frames that don't fit are dropped one by one; the rest of the sheet stays usable. What
  // turnedBack() later copies has passed this check.
  const auto outside =
      std::erase_if(read.frames, [&](const Frame& frame) { return !isWithin(*read.pixels, frame); });
  if (outside > 0) Log::error("sheet", "{}: {} frames reach beyond the picture", name, outside);
  read.broken = false;
  return read;
}

// Copies the frame as it lies in the sheet, height and width swapped, then turns it upright pixel
// by pixel. Both surfaces have four bytes a pixel, which the pixel access below relies on; the
// blit converts other formats.
art::Surface turnedBack(SDL_Surface& sheet, const SDL_Rect& part) {
  art::Surface packed(SDL_CreateRGBSurfaceWithFormat(0, part.h, part.w, 32, SDL_PIXELFORMAT_ARGB8888));
  art::Surface upright(SDL_CreateRGBSurfaceWithFormat(0, part.w, part.h, 32, SDL_PIXELFORMAT_ARGB8888));
  SDL_Rect from = {part.x, part.y, part.h, part.w};
  // With blending on, the blit would mix half transparent pixels into the empty surface instead of
  // copying them with their alpha.
  SDL_SetSurfaceBlendMode(&sheet, SDL_BLENDMODE_NONE);
  SDL_BlitSurface(&sheet, &from, packed.get(), nullptr);
  const auto pixel = [](SDL_Surface& s, int x, int y) -> Uint32& {
    return *reinterpret_cast<Uint32*>(static_cast<Uint8*>(s.pixels) + y * s.pitch + x * 4);
  };
  for (int y = 0; y < part.h; ++y) {
    // The upper left corner of the upright frame lies at the upper right of the packed one. For a
    // frame 2 wide and 3 high, (0, 0) comes from (2, 0) and (1, 2) from (0, 1).
    for (int x = 0; x < part.w; ++x) pixel(*upright, x, y) = pixel(*packed, part.h - 1 - y, x);
  }
  return upright;
}

}  // namespace

struct Sheet {
  std::string name;

  ~Sheet() {
    // A frame name that a later sheet has taken over carries that sheet's pointer, so it stays.
    std::erase_if(shown(), [this](const auto& frame) { return frame.second.sheet == this; });
  }
};

SheetHold holdOn(std::shared_ptr<Sheet> sheet) {
  SheetHold hold;
  hold.sheet_ = std::move(sheet);
  return hold;
}

namespace {

SheetHold take(const std::string& name, const SheetFiles& read) {
  // Two background reads of one sheet may both get here: the first makes it, the second shares it
  // and its own files are dropped. For a new name the lookup leaves an empty entry, which counts
  // as not loaded.
  if (auto there = held()[name].lock()) return holdOn(std::move(there));
  if (read.broken) return {};
  auto sheet = std::make_shared<Sheet>(name);
  if (read.pixels) {
    const auto texture = std::make_shared<Texture>(read.pixels.get());
    for (const Frame& frame : read.frames) {
      // The offset lies between the middles, the trim counts from the edge: a part 40 wide in a
      // whole of 50 with offset 3 gets (50 - 40) / 2 + 3 = 8.
      Picture picture{.texture = texture,
                      .part = frame.part,
                      .size = {float(frame.whole.w), float(frame.whole.h)},
                      .trim = {(frame.whole.w - frame.part.w) / 2.0f + frame.offsetX,
                               (frame.whole.h - frame.part.h) / 2.0f + frame.offsetY}};
      if (frame.turned) {
        // A turned frame gets a small upright texture of its own, so its part starts at zero.
        picture.texture = std::make_shared<Texture>(turnedBack(*read.pixels, frame.part).get());
        picture.part = {0, 0, frame.part.w, frame.part.h};
      }
      shown()[frame.name] = {std::make_shared<Picture>(std::move(picture)), sheet.get()};
    }
  }
  held()[name] = sheet;
  return holdOn(std::move(sheet));
}

}  // namespace

SheetHold loadSheet(std::string_view name) {
  const std::string own(name);
  // For a held sheet the files are not read again; take() finds the sheet before it looks at the
  // empty result.
  return take(own, sheetLoaded(name) ? SheetFiles{} : readFiles(own));
}

void loadSheet(std::string name, std::function<void(SheetHold)> done) {
  background::run(
      [name = std::move(name), done = background::shared(std::move(done))]() -> background::Answer {
        // The reading happens here, in the background; textures and tables wait for the returned
        // function, which runs on the main thread.
        auto read = std::make_shared<SheetFiles>(readFiles(name));
        return [=] { done(take(name, *read)); };
      });
}

bool sheetLoaded(std::string_view name) {
  const auto found = held().find(name);
  // Entries outlive their sheets, so finding the name is not enough.
  return found != held().end() && !found->second.expired();
}

std::vector<std::string> heldSheets() {
  std::vector<std::string> names;
  for (const auto& [name, sheet] : held())
    if (!sheet.expired()) names.push_back(name);
  return names;
}

PictureRef sheetFrame(std::string_view name) {
  const auto found = shown().find(name);
  return found == shown().end() ? nullptr : found->second.picture;
}

}  // namespace engine
