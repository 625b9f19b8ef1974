// The expressions six to a row. A touch beside it closes it and goes on to what lies there.
#pragma once
#include "gamecore/ui/ui.h"

class ExpressionPanel : public Node {
 public:
  enum Kind { forChat, forLoudspeaker };  // thirty still pictures; all of them, moving
  /// `picked` gets the code, "$01" and so on.
  ExpressionPanel(Kind kind, std::function<void(const std::string& code)> picked);

 private:
  Size cell() const;
  void addGrid();

  int rows_;
};
