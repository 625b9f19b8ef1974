// Positions of a view's widgets, read by key from data/layout/<View>.txt:
//
//   title = 240 330
//   closeBtn = 470 320
//
// While developing, a saved file moves the widgets of open views at once, and Layout("DepotView",
// Layout::edit) opens an editor in which they are dragged about (layout_editor.h).
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "gamecore/ui/names.h"

class Layout {
 public:
  enum Mode { read, edit };
  explicit Layout(std::string_view view, Mode mode = read);

  /// The key's point; a missing key is logged once and lies at (0, 0).
  Vec2 operator[](std::string_view key) const;
  bool has(std::string_view key) const;

  /// Puts the node there, and again whenever the file changes.
  void autoPos(Node&, std::string_view key) const;

  struct Placed {
    Ref<> node;
    std::string key;
  };
  /// What was placed by this view's file and still exists.
  const std::vector<Placed>& placed() const;
  const std::string& view() const;
  /// Changes a point and whatever was placed there; the file stays as it is until save().
  void set(std::string_view key, Vec2 to) const;
  /// Writes this view's file, in one step. False when it can't be written.
  bool save() const;

  /// Reads the files that changed since they were read.
  static void reloadChanged();
  /// What any view's file placed and still exists.
  static std::vector<Placed> allPlaced();
  /// Keys that views asked for in vain, as "View.key".
  static const std::vector<std::string>& missing();

 private:
  struct File;
  static File& file(std::string_view view);
  File* file_;  // lives as long as the process
};
