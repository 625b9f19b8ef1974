// Text in the game's font: measured, cut into lines and drawn as pictures that equal texts share.
#pragma once
#include <compare>
#include <string>
#include <string_view>
#include <vector>

#include "engine/picture.h"

namespace engine {

struct Font {
  int size = 18;  // in points
  bool bold = false;

  friend auto operator<=>(Font, Font) = default;
};

/// Takes the character at `at` and moves on behind it; what is no UTF-8 counts byte by byte.
char32_t nextCharacter(std::string_view text, std::size_t& at);
std::size_t characterCount(std::string_view text);

float textWidth(std::string_view text, Font);
float lineHeight(Font);

/// How many bytes of the text fit into the width, whole characters only.
std::size_t fittingText(std::string_view text, Font, float width);

/// The smallest piece that stays on one line: a word, or one Chinese character with the punctuation that
/// belongs to it.
struct Piece {
  std::size_t end;
  float width;
};
/// It ends early as soon as it is broader than `most`, where it has to be cut anyway: so however long a word
/// is, laying it out takes time in proportion to its length.
Piece nextPiece(std::string_view text, std::size_t from, Font, float most);
/// Whether a line may end between these two characters.
bool mayBreak(char32_t before, char32_t after);

/// The lines of a text at this width; 0: it breaks at newlines only.
std::vector<std::string_view> wrapText(std::string_view text, Font, float width);

/// One line in white, to be coloured when it is drawn. An outline makes it larger by itself on every side.
/// Null for an empty line.
PictureRef textPicture(std::string_view line, Font, int outline = 0);
/// One line in its final colours, whose transparency is left to whoever draws it. Drawing it takes an eighth
/// of the time that an outline and a text take which are coloured each time.
struct Ink {
  Color color;
  int outline = 0;
  Color outlineColor = {};
};
PictureRef inkedText(std::string_view line, Font, Ink);

/// The font's file as it was read into memory.
const std::string& fontBytes();

/// Forgets the lines that nobody shows; with `all` the others too.
void purgeText(bool all = false);

}  // namespace engine
