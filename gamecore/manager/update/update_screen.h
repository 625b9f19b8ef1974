// What the update screen shows, and what the next touch does. The update writes it, the screen draws it.
#pragma once
#include <functional>
#include <optional>
#include <string>

struct UpdateScreen {
  std::string progress, prompt;  // the two lines of text
  bool waiting = true;           // the spinner turns
  std::optional<int> percent;    // of the bar, which is not there before the first download

  /// Without Wi-Fi the player decides whether so much is to be downloaded now.
  struct Question {
    std::string size;
    std::function<void()> agree;
  };
  std::optional<Question> question;

  /// Sets the lines that are given, and stops the spinner.
  void updateTips(std::optional<std::string> progressText, std::optional<std::string> promptText = {});

  /// A touch anywhere runs the offered work once.
  void offer(std::string promptText, std::function<void()> work);
  void touch();
  /// The player touched the button of the question.
  void agree();

  std::function<void()> clickFunc;
};
