/*
 * Holds the two lines and the one pending touch; an offer waits until a touch takes it, and a
 * later offer replaces it.
 */
#include "gamecore/manager/update/update_screen.h"

#include <utility>

void UpdateScreen::updateTips(std::optional<std::string> progressText,
                              std::optional<std::string> promptText) {
  if (progressText) progress = std::move(*progressText);
  if (promptText) prompt = std::move(*promptText);
  waiting = false;
}

void UpdateScreen::offer(std::string promptText, std::function<void()> work) {
  updateTips({}, std::move(promptText));
  clickFunc = std::move(work);
}

void UpdateScreen::touch() {
  if (!clickFunc) return;
  waiting = true;
  // The slot is emptied before the work runs, so an offer made by the work itself stays.
  std::exchange(clickFunc, nullptr)();
}

void UpdateScreen::agree() {
  if (!question) return;
  const auto answered = std::exchange(question, std::nullopt);
  answered->agree();
}
