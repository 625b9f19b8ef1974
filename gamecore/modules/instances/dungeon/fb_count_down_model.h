// The one large countdown in the middle of the screen, with which an instance warns of its start or its end.
// It lies over the main screen and under the windows.
//
//   FBCountDownModel::showCountDown(*this, {.totalNum = 30, .offsetY = 200, .atZero = [this] { start(); }});
#pragma once
#include <functional>
#include <string>

#include "engine/node.h"

namespace FBCountDownModel {

inline constexpr const char* startWord = "#common/countdown_start.png";
inline constexpr const char* endWord = "#common/countdown_end.png";

struct Params {
  int totalNum = 60;  // seconds; with none, `atZero` runs at once
  std::string wordUrl = endWord;
  float offsetX = 0, offsetY = 0;  // from the middle of the screen
  std::string numUrl = "number/endnum.png";
  float numW = 18, numH = 23;
  std::function<void()> atZero = {};
};

/// Takes the place of the countdown before, whose `atZero` never runs. It goes with its owner.
void showCountDown(engine::Node& owner, Params params = {});
void removeCountDown();
bool isRunning();

}  // namespace FBCountDownModel
