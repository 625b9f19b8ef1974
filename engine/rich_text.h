// Text of many styles with pictures and links in it, broken into lines together.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/label.h"

namespace engine {

/// A stretch in one style; a newline in its text breaks the line.
struct TextRun {
  std::string text;
  Font font;
  Color color;
  std::optional<Color> colorBelow;  // the colour runs into this one from top to bottom
  int outline = 0;
  Color outlineColor = {0, 0, 0, 255};
  bool underline = false;
  std::string link;  // what a touch on it reports; empty: none
  Own<Node> node;    // shown in the line in place of text
};

class RichText : public Node {
 public:
  RichText() { setAnchorPoint({0.5f, 0.5f}); }

  /// Lays the runs out anew. The width wraps them; 0: lines break at newlines only.
  void setRuns(std::vector<TextRun> runs, float width = 0, float lineGap = 0, Align align = Align::start);

  /// What a reader sees, without styles and pictures.
  std::string plainText() const;

  /// Null where no link is; a finger need not hit it exactly.
  const std::string* linkAt(Vec2 own) const;
  /// Called with the link that was touched. Touches beside links go on to what lies behind.
  void onLink(std::function<void(const std::string& link)> work);

  void draw(Painter&) override;

 private:
  // A piece of a run on one line.
  struct Item {
    std::size_t run;
    std::string_view text;  // of the run
    Ref<> node;
    Rect place;
    PictureRef picture = nullptr, outline = nullptr;  // drawn when first seen, for a text may be long
  };
  struct Lines;

  std::vector<TextRun> runs_;
  std::vector<Item> items_;
  std::function<void(const std::string&)> linkWork_;
};

}  // namespace engine
