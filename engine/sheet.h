// Sprite sheets: many pictures in one texture. A sheet is there while anybody holds it.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/picture.h"

namespace engine {

struct Sheet;

/// One hold on a sheet; the last to go releases it. Pictures already taken from it live on.
class SheetHold {
 public:
  SheetHold() = default;
  SheetHold(SheetHold&&) noexcept = default;
  SheetHold& operator=(SheetHold&&) noexcept = default;
  explicit operator bool() const { return sheet_ != nullptr; }

 private:
  friend SheetHold holdOn(std::shared_ptr<Sheet>);
  std::shared_ptr<Sheet> sheet_;
};

/// Loads "allPlist/common.plist" unless it is held already. Empty when its files are broken. A sheet without
/// files counts as loaded: its frames are stand-ins.
SheetHold loadSheet(std::string_view name);
/// The same, read off the main thread and answered on it.
void loadSheet(std::string name, std::function<void(SheetHold)> done);
/// Somebody holds it, and its frames can be used.
bool sheetLoaded(std::string_view name);

/// A frame of the sheets held now; null when there is none.
PictureRef sheetFrame(std::string_view name);

}  // namespace engine
