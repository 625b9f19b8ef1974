// An artifact of either generation as the gallery, the figure pages and the tips show it.
#pragma once
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/ui/ui.h"

struct ShownArtifact {
  int generation = 1, sort = 0, id = 0;
  int open_level = 0;
  std::string_view show = {}, guide = {};
  std::string figure = {};  // its animation
  double scale = 1;

  static int total(int generation);
  /// The one to work on.
  static int shownIndex(int generation);
  static Signal<>& updateInfo(int generation);
  /// Something of the generation waits to be fetched or activated.
  static bool isNotices(int generation);
  /// With id 0 for a place without a row.
  static ShownArtifact at(int generation, int sort);

  bool isActive() const;
  bool isInProgress() const;
  bool canBeActivated() const;
  bool isLocked() const;  // by the player's level

  std::string namePicture() const { return fmt::format("#shenqiShow/show_name_{}.png", id); }
  std::string picture() const { return fmt::format("#shenqiShow/show_{}.png", id); }
};

struct Hovering {
  float first = -8, second = 8;  // the heights between which it floats
  float fadeIn = 0.5f;
};
/// A looping animation that floats up and down around the point.
Ref<> addHoveringFigure(Node& parent, const std::string& effect, Vec2 point, double scale, Hovering how = {});
