// Widgets that windows offer to guides, by the window's name and a key.
#pragma once
#include <map>
#include <string>

#include "gamecore/ui/names.h"

namespace GuideObjects {

inline std::map<std::pair<std::string, std::string>, Ref<>> registered;

inline void setGuideObject(std::string viewName, Node& widget, std::string key) {
  registered[{std::move(viewName), std::move(key)}] = refTo(widget);
}

/// Empty when there is none, or its window has gone.
inline Ref<> getGuideObject(std::string viewName, std::string key) {
  const auto found = registered.find({std::move(viewName), std::move(key)});
  return found == registered.end() ? Ref<>() : found->second;
}

}  // namespace GuideObjects
