// The large box of the feedback forms. What was typed counts once the input has ended; it is then shown in
// place of the box, where it can be scrolled, and a touch takes it up again.
#pragma once
#include "gamecore/ui/ui.h"

class TypedTextBox : public Node {
 public:
  struct Options {
    Size size;
    int fontSize = 18;
    int maxLength = 0;  // characters; 0: no limit
    Text hint = {};     // while there is no text
    /// Applied after every change, and to the finished text.
    std::function<std::string(std::string_view)> whileTyping = {}, whenEnded = {};
  };
  explicit TypedTextBox(Options options);

  const std::string& content() const { return content_; }

 private:
  void onEdit(std::string_view event);
  void showContent();

  Options options_;
  std::string content_;
  Ref<ui::InputBox> input_;
  Ref<> display_;
};
