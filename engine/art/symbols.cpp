// Icons and marks: symbols with a meaning, seals with letters, lights.
#include <charconv>

#include "engine/art/figures.h"
#include "engine/art/skin.h"
#include "engine/text.h"

namespace engine::art {
namespace {

// Path data in a square of 40 by 40 around the origin, filled unless it begins with '~', which is a line.
constexpr std::pair<std::string_view, std::string_view> signs[] = {
    {"plus", "M-5 -16H5V-5H16V5H5V16H-5V5H-16V-5H-5Z"},
    {"minus", "M-16 -5H16V5H-16Z"},
    {"question", "~M-8 -7Q-8 -15 0 -15Q9 -15 9 -7Q9 -1 0 2V6M0 13V14"},
    {"mail", "M-17 -11H17L0 3ZM-17 -7V12H17V-7L0 7Z"},
    {"talk", "M-17 -12H17V8H0L-8 16V8H-17Z"},
    {"clock", "~M0 -15A15 15 0 1 1 -0.1 -15M0 -9V1L7 5"},
    {"signal", "M-15 6H-9V14H-15ZM-5 -1H1V14H-5ZM5 -9H11V14H5Z"},
    {"gear",
     "M-4 -18H4L5 -12L10 -14L15 -9L12 -5L18 -4V4L12 5L14 10L9 15L5 12L4 18H-4L-5 12L-10 14L-15 9L-12 5L-18 "
     "4V-4L-12 -5L-14 -10L-9 -15L-5 -12ZM0 -6A6 6 0 1 0 0.1 -6Z"},
    {"speaker", "M-16 -5H-8L2 -14V14L-8 5H-16ZM6 -7Q12 0 6 7L9 9Q17 0 9 -9Z"},
    {"mute", "M-16 -5H-8L2 -14V14L-8 5H-16ZM6 -6L8 -8L17 6L15 8Z"},
    {"mic",
     "M-5 -16Q0 -20 5 -16V2Q0 7 -5 2ZM-10 -2H-7V3Q0 12 7 3V-2H10V5Q6 11 2 11V15H7V18H-7V15H-2V11Q-6 11 -10 "
     "5Z"},
    {"dice", "M-13 -13H13V13H-13ZM-7 -9A3 3 0 1 0 -6.9 -9ZM7 3A3 3 0 1 0 7.1 3ZM0 -3A3 3 0 1 0 0.1 -3Z"},
    {"sword", "M12 -18L17 -17L18 -12L-3 9L0 12L-3 15L-7 11L-14 18L-18 14L-11 7L-15 3L-12 0L-9 3Z"},
    {"shield", "M0 -18L15 -13V0Q14 12 0 19Q-14 12 -15 0V-13Z"},
    {"flame", "M0 -19Q14 -6 12 6Q10 18 0 18Q-12 18 -12 6Q-12 0 -7 -6Q-6 0 -3 1Q-6 -10 0 -19Z"},
    {"bolt", "M4 -19L-12 3H-2L-6 19L13 -5H3Z"},
    {"ice", "M0 -19L6 -6L18 0L6 6L0 19L-6 6L-18 0L-6 -6Z"},
    {"leaf", "M-16 16Q-18 -14 16 -17Q18 14 -8 11L-12 18Z"},
    {"moon", "M6 -17A17 17 0 1 0 16 9A14 14 0 0 1 6 -17Z"},
    {"sun", "M0 -10A10 10 0 1 0 0.1 -10ZM-2 -19H2V-13H-2ZM-2 13H2V19H-2ZM-19 -2H-13V2H-19ZM13 -2H19V2H13Z"},
    {"skull",
     "M0 -17Q15 -17 15 -3Q15 5 9 8V16H-9V8Q-15 5 -15 -3Q-15 -17 0 -17ZM-6 -5A4 4 0 1 0 -5.9 -5ZM6 -5A4 4 0 1 "
     "0 6.1 -5Z"},
    {"hand", "M-10 18L-14 2L-10 0L-7 6V-12H-3V0H-1V-16H3V0H5V-13H9V2H11V-8H15V8L9 18Z"},
    {"foot",
     "M-12 18Q-16 2 -6 -2Q2 -4 8 4L12 18ZM-10 -8A3 3 0 1 0 -9.9 -8ZM-3 -14A3 3 0 1 0 -2.9 -14ZM5 -13A3 3 0 1 "
     "0 5.1 -13Z"},
    {"people",
     "M-7 -15A6 6 0 1 0 -6.9 -15ZM8 -12A5 5 0 1 0 8.1 -12ZM-18 14Q-17 0 -7 0Q3 0 4 14ZM6 14Q6 6 3 1Q18 -3 19 "
     "14Z"},
    {"flag", "M-12 -18H-8V18H-12ZM-6 -16Q4 -20 14 -14L9 -7L14 0Q4 -6 -6 -2Z"},
    {"bag", "M-6 -17H6L4 -10Q17 -2 15 10Q14 18 0 18Q-14 18 -15 10Q-17 -2 -4 -10Z"},
    {"book", "M-17 -13Q-8 -16 0 -11Q8 -16 17 -13V12Q8 9 0 14Q-8 9 -17 12Z"},
    {"crown", "M-17 -10L-8 0L0 -16L8 0L17 -10L14 14H-14Z"},
    {"fish", "M-18 -9L-8 -2Q4 -14 17 0Q4 14 -8 2L-18 9ZM9 -3A2 2 0 1 0 9.1 -3Z"},
    {"wing", "M-4 17Q-18 2 -17 -16Q-4 -14 2 -2Q6 -12 17 -14Q14 6 -4 17Z"},
    {"horse", "M-14 18L-8 2L-16 4L-18 -2L-6 -15L-4 -19L0 -14Q14 -10 14 18Z"},
    {"cloth", "M-7 -16Q0 -10 7 -16L18 -8L13 1L9 -1V17H-9V-1L-13 1L-18 -8Z"},
    {"token", "M0 -19L13 -10V11L0 19L-13 11V-10ZM-5 -5V5H5V-5Z"},
    {"ring", "M0 -8A13 13 0 1 0 0.1 -8ZM0 -3A8 8 0 1 1 -0.1 -3ZM-5 -18H5L8 -12L0 -6L-8 -12Z"},
    {"hammer", "M-16 -15H10L16 -9V-3H-16ZM-4 -2H4V18H-4Z"},
    {"gift", "M-16 -4H16V16H-16ZM-18 -11H18V-5H-18ZM-2 -11Q-14 -20 -10 -11ZM2 -11Q14 -20 10 -11Z"},
    {"map", "M-17 -11L-6 -15L6 -11L17 -15V11L6 15L-6 11L-17 15Z"},
    {"door", "M-12 -17H12V17H-12ZM-8 -13V13H8V-13ZM3 0A2 2 0 1 0 3.1 0Z"},
    {"rocket", "M0 -19Q9 -8 7 5L12 13L6 12L0 18L-6 12L-12 13L-7 5Q-9 -8 0 -19Z"},
    {"cart", "M-18 -12H-12L-9 -6H17L12 7H-8L-13 -9ZM-6 10A3 3 0 1 0 -5.9 10ZM9 10A3 3 0 1 0 9.1 10Z"},
    {"pick", "M-18 -6Q0 -20 18 -6L16 -3Q8 -9 3 -9V18H-3V-9Q-8 -9 -16 -3Z"},
    {"lever", "M0 -19A7 7 0 1 0 0.1 -19ZM-2 -5H2V11H-2ZM-8 11H8V19H-8Z"},
    {"cleave",
     "M-3 -19H3L4 -2L0 5L-4 -2ZM-9 -15H9V-12H-9ZM-19 8H-5L-8 12L-3 14L-6 19H-15ZM19 8H5L2 12L7 14L3 "
     "19H15ZM-17 -3L-8 2L-10 5ZM17 -3L8 2L10 5Z"},
    {"charge", "M-1 -16L18 0L-1 16L5 0ZM-11 -11L1 0L-11 11L-7 0ZM-19 -6L-12 0L-19 6L-17 0Z"},
    {"roar",
     "M-19 -9Q-10 -17 1 -11L-2 -4L-5 -7L-11 0L-5 7L-2 4L1 11Q-10 17 -19 9ZM4 -8Q11 0 4 8Q7 0 4 -8ZM9 -15Q25 "
     "0 9 15Q17 0 9 -15Z"},
    {"sweep",
     "M-18 10Q-12 -16 14 -17Q-6 -8 -18 10ZM-13 16Q-4 -9 19 -9Q0 -1 -13 16ZM-4 19Q4 1 19 1Q6 7 -4 19Z"},
    {"swords",
     "M-17 -17L-10 -16L10 6L14 3L16 6L13 9L18 15L15 18L9 13L6 16L3 14L6 10L-16 -10ZM17 -17L16 -10L7 -1L1 "
     "-7L10 -16ZM-7 1L-1 7L-6 10L-3 14L-6 16L-9 13L-15 18L-18 15L-13 9L-16 6L-14 3L-10 6Z"},
    {"snow", "~M0 -17V17M-15 -8L15 8M-15 8L15 -8M-5 -15L0 -10L5 -15M-5 15L0 10L5 15"},
    {"ray", "M-11 4A7 7 0 1 0 -10.9 4ZM-6 2L14 -19L19 -14L-2 6ZM-12 0L-9 -15L-7 -1ZM0 12L15 9L1 7Z"},
    {"comet", "M18 -18L9 -2L15 -3L3 14Q-6 22 -14 14Q-22 6 -14 -3L3 -15L2 -9ZM-6 1A5 5 0 1 0 -5.9 1Z"},
    {"drop", "M0 -19Q13 -1 13 6Q12 18 0 18Q-12 18 -13 6Q-13 -1 0 -19Z"},
    {"storm",
     "M-12 0Q-20 -2 -17 -9Q-15 -13 -10 -12Q-6 -20 3 -17Q8 -16 9 -11Q19 -12 18 -4Q17 0 12 0ZM-2 2H6L2 8H7L-5 "
     "20L-2 11H-7Z"},
    {"face",
     "M0 -17A17 17 0 1 0 0.1 -17ZM-7 -6A3 3 0 1 1 -7.1 -6ZM7 -6A3 3 0 1 1 6.9 -6ZM-9 5Q0 15 9 5Q0 11 -9 5Z"},
};

/// Letters in a square block: one, two side by side, or two rows.
void block(Brush& b, std::string_view text, Vec2 center, float size) {
  // The views point into text, so nothing is copied and they are used only while text lives.
  std::vector<std::string_view> letters;
  // A character may take several bytes, so nextCharacter moves at past a whole one and from keeps
  // its start. The loop ends only because at moves on each time.
  for (std::size_t at = 0, from = 0; at < text.size(); from = at) {
    nextCharacter(text, at);
    letters.push_back(text.substr(from, at - from));
  }
  // Six is the most that two rows of three hold; further letters are dropped.
  if (letters.size() > 6) letters.resize(6);
  // The division rounds up, so that the first row is the fuller one: 3 letters give 2 rows with 2
  // per row, 5 give 2 rows with 3. Empty text gives 1 row with 0 per row.
  const std::size_t rows = letters.size() > 2 ? 2 : 1, perRow = (letters.size() + rows - 1) / rows;
  // The cell must fit across the row and down the block. One letter is held to 0.72 of size, two
  // side by side get half each, five get a third. The max keeps empty text from dividing by zero.
  const float each = std::min(size / static_cast<float>(std::max<std::size_t>(perRow, 1)),
                              size * (rows == 1 ? 0.72f : 0.5f));
  for (std::size_t i = 0; i < letters.size(); ++i) {
    // The last row may be short and is centred by its own count. Of 5 letters the second row holds
    // 2, which stand half a cell left and right of the middle.
    const std::size_t row = i / perRow, inRow = std::min(perRow, letters.size() - row * perRow);
    const float x = (static_cast<float>(i % perRow) - static_cast<float>(inRow - 1) / 2) * each;
    const float y = (static_cast<float>(row) - static_cast<float>(rows - 1) / 2) * each * 1.04f;
    // Letters fill 0.96 of their cell, which keeps neighbours apart. The outline grows with the
    // cell but stays at least 1.5, so that small letters keep a visible edge.
    lettering(b, letters[i], center + Vec2{x, y}, each * 0.96f, {255, 250, 228}, {250, 206, 120},
              std::max(1.5f, each * 0.12f));
  }
}

}  // namespace

// Returns the data as it stands in the table, with its leading '~' if it has one, so a caller must
// cut that off before drawing. An unknown name gives an empty view.
std::string_view signPath(std::string_view name) {
  for (const auto& [known, data] : signs) {
    if (known == name) return data;
  }
  return {};
}

void sign(Brush& b, std::string_view name, Vec2 center, float size, const Tone& t) {
  const std::string_view data = signPath(name);
  // The signs are drawn in units of a square of 40, so a size of 60 scales them by 1.5. Both
  // branches below rely on this, and end() closes it for both.
  b.begin(center, 0, Vec2{1, 1} * (size / 40));
  if (data.starts_with('~')) {
    // The same line is drawn twice: the dark one is 9 wide and the light one 5, which leaves a
    // dark edge of 2 on either side. The order matters, as the wide line would cover the narrow
    // one.
    b.path(data.substr(1), stroke(ink.withAlpha(220), 9));
    b.path(data.substr(1), stroke(t.light, 5));
  } else {
    // Half of the 4.5 wide stroke lies outside the shape, so an edge of 2.25 remains visible when
    // the coloured shape is laid over it.
    b.path(data, stroke(ink.withAlpha(220), 4.5f) + fill(ink.withAlpha(220)));
    b.path(data, b.down(t.light, t.full));
  }
  b.end();
}

/// A medallion with a symbol (sign=) or with letters (text=). Words: square, bare (letters alone).
void drawIcon(Job& job) {
  Brush& b = job.brush;
  static constexpr std::string_view colors[] = {"red", "blue", "green", "purple", "brown", "orange"};
  // The name picks the colour to fall back on, so that icons without a colour word still differ.
  // The 6 must match the length of colors, as the result is used as an index.
  const Tone t = toneOf(job.what, colors[pick(job.name, 6)]);
  const float size = std::min(b.width(), b.height());
  const Vec2 c = job.middle();
  if (job.what.has("square")) {
    rimmed(b, {c.x - size / 2, c.y - size / 2, size, size}, size * 0.14f, 2, b.glow(t.full, t.dark));
  } else if (!job.what.has("bare")) {
    // The one unit taken off leaves room for the shadow, which is moved down by 1 and so just
    // touches the lower edge.
    const float radius = size / 2 - 1;
    b.circle(c + Vec2{0, 1}, radius, fill(ink.withAlpha(150)));
    b.circle(c, radius - 0.5f, b.down(goldLight, goldDark));
    b.circle(c, radius * 0.9f, fill(ink));
    b.circle(c, radius * 0.87f, b.down(t.full, t.dark));
    b.ellipse({c.x, c.y - radius * 0.42f}, radius * 0.66f, radius * 0.36f,
              b.down({255, 255, 255, 80}, {255, 255, 255, 0}));
  }
  const std::string_view symbol = job.what.value("sign"), text = job.what.value("text");
  // Without a symbol the letters take its place in the middle and get more room than they would
  // below one.
  if (symbol.empty()) return block(b, text, c, size * 0.78f);
  // The symbol stays in the middle in both cases, and only shrinks when letters are to be set over
  // its lower part.
  sign(b, symbol, c, size * (text.empty() ? 0.62f : 0.5f), tone("gold"));
  if (!text.empty()) {
    // The size counts bytes, not characters: with three bytes to a character, 3 / bytes is one
    // share of the width for each. At a width and size of 62, four such characters get 60 * 3 / 12
    // = 15, below the limit of 16.7. Text is not empty here, so the division holds.
    const float letter = std::min(size * 0.27f, (b.width() - 2) * 3 / static_cast<float>(text.size()));
    // The centre lies 0.62 of a letter above the lower edge, a little more than half a letter, so
    // the outline has room too.
    lettering(b, text, {c.x, c.y + size / 2 - letter * 0.62f}, letter, {255, 250, 228}, {250, 214, 130},
              2.5f);
  }
}

/// A symbol without a ground. Words: a colour.
void drawSign(Job& job) {
  // There is no ground or rim to leave room for, so the symbol's square takes the whole shorter
  // side.
  sign(job.brush, job.what.value("sign"), job.middle(), std::min(job.brush.width(), job.brush.height()),
       toneOf(job.what, "gold"));
}

/// Skills and buffs: their number chooses the symbol and its colour.
void drawSkill(Job& job) {
  // Each name must stand in the table of signs, or the skill would be left without a symbol. The
  // count given to pick below must follow the length of this list, and likewise for colors.
  static constexpr std::string_view shapes[] = {"sword", "flame", "bolt",  "ice",    "leaf",
                                                "moon",  "sun",   "skull", "shield", "wing"};
  static constexpr std::string_view colors[] = {"red", "orange", "blue", "cyan", "green", "purple", "yellow"};
  Brush& b = job.brush;
  const std::string file = std::string(idOf(job.name));
  // The added word gives the colour a key of its own, so that symbol and colour are not picked by
  // the same text.
  const Tone t = tone(colors[pick(file + "color", 7)]);
  const float size = std::min(b.width(), b.height());
  const Vec2 c = job.middle();
  rimmed(b, {c.x - size / 2, c.y - size / 2, size, size}, size * 0.16f, 2,
         b.glow(t.full, mix(t.dark, ink, 0.5f)));
  b.circle(c, size * 0.33f, stroke(t.light.withAlpha(90), size * 0.05f));
  // The symbol gets a tone one step lighter than the ground: it runs from nearly white to t.light,
  // while the ground begins at t.full. In the same colours it would sink into the ground.
  sign(b, shapes[pick(file, 10)], c, size * 0.66f, {{255, 255, 240}, t.light, t.full});
}

/// An emoticon; its folder is its number, which chooses eyes and mouth.
void drawFace(Job& job) {
  // As with the signs, '~' marks a line and the rest is filled. The eyes and mouths are indexed
  // modulo 6, so both lists must keep six entries.
  static constexpr std::string_view eyes[] = {"~M-9 -5V-3M9 -5V-3",
                                              "~M-12 -3Q-9 -8 -6 -3M6 -3Q9 -8 12 -3",
                                              "~M-12 -6L-6 -3M12 -6L6 -3",
                                              "M-9 -9Q-5 -12 -4 -7Q-6 -2 -9 0Q-12 -2 -14 -7Q-13 -12 -9 -9ZM9 "
                                              "-9Q13 -12 14 -7Q12 -2 9 0Q6 -2 4 -7Q5 -12 9 -9Z",
                                              "~M-12 -7L-6 -1M-6 -7L-12 -1M6 -7L12 -1M12 -7L6 -1",
                                              "~M-12 -4H-6M6 -4H12"};
  static constexpr std::string_view mouths[] = {"~M-8 7Q0 14 8 7",  "M-9 5H9Q7 16 0 16Q-7 16 -9 5Z",
                                                "~M-7 11Q0 4 7 11", "M0 5A4 5 0 1 0 0.1 5Z",
                                                "~M-7 9H7",         "~M-8 8Q-4 13 0 8Q4 13 8 8"};
  Brush& b = job.brush;
  // A frame is named "5/1001.png", the still picture of the same face "expression/1005.png".
  constexpr std::string_view still = "expression/1";
  // For a still picture the leading 1 is skipped as well, so that "expression/1005.png" reads 005
  // and gives face 5, the same as the folder in "5/1001.png".
  const std::size_t numberAt = job.name.starts_with(still) ? still.size() : 0;
  int number = 0;
  // Reading stops at the first character that is not a digit, here '/' or '.'. If there is no
  // digit at all, number stays 0.
  std::from_chars(job.name.data() + numberAt, job.name.data() + job.name.size(), number);
  // The last digit before the four characters of ".png" sets the phase of the swing. Frame 1001
  // gives sin(0.9) = 0.78, which moves the face down by 0.78 and tilts it by about 5.5 degrees; a
  // last digit of 0 leaves it upright.
  const float sway =
      std::sin(static_cast<float>(job.name.back() == 'g' ? job.name[job.name.size() - 5] - '0' : 0) * 0.9f);
  static constexpr std::string_view skins[] = {"yellow", "orange", "pink"};
  // Multiples of 7 are tested first, so 35 is pink although 5 divides it too, and 0 is pink as
  // well.
  const Tone t = tone(skins[number % 7 == 0 ? 2 : number % 5 == 0 ? 1 : 0]);
  // The face reaches 19.8 units from its middle with its outline, and 44 units for the shorter
  // side give it 22, which leaves a margin for the sway.
  b.begin(job.middle() + Vec2{0, sway}, sway * 7, Vec2{1, 1} * (std::min(b.width(), b.height()) / 44));
  b.circle({0, 0}, 19, b.down(t.light, t.full) + stroke(t.dark, 1.6f));
  b.ellipse({0, -11}, 11, 5, fill({255, 255, 255, 90}));
  // The remainder chooses the eyes and the quotient the mouth, so 36 numbers pass before a pair
  // returns. Face 8 has eyes 2 and mouth 1.
  for (const std::string_view part : {eyes[number % 6], mouths[number / 6 % 6]}) {
    if (part[0] == '~')
      b.path(part.substr(1), stroke({92, 44, 16}, 3));
    else
      b.path(part, fill(number % 6 == 3 ? Color{214, 40, 50} : Color{92, 44, 16}));
  }
  b.end();
}

/// Word: grey (not reached).
void drawStar(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "yellow");
  b.begin(job.middle(), 0, Vec2{1, 1} * (std::min(b.width(), b.height()) / 40));
  constexpr std::string_view star = "M0 -18L5 -6L18 -5L8 4L11 17L0 10L-11 17L-8 4L-18 -5L-5 -6Z";
  // The dark stroke reaches 2 units outwards and the toned one over it only 0.75, so a dark rim of
  // 1.25 remains around the star.
  b.path(star, stroke(ink.withAlpha(200), 4));
  b.path(star, b.down(t.light, t.full) + stroke(t.dark, 1.5f));
  // This is the left half of the star alone; the paler half makes a crease down the middle.
  b.path("M0 -18L0 10L-11 17L-8 4L-18 -5L-5 -6Z", fill({255, 255, 255, 60}));
  b.end();
}

void drawLock(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "gold");
  b.begin(job.middle(), 0, Vec2{1, 1} * (std::min(b.width(), b.height()) / 40));
  // The shackle comes before the body, which begins at -3 and so hides the open ends at -2. Its
  // dark line is twice as wide as the light one and leaves an edge of 2 on each side.
  b.path("M-9 -2V-8Q-9 -17 0 -17Q9 -17 9 -8V-2", stroke(ink, 8));
  b.path("M-9 -2V-8Q-9 -17 0 -17Q9 -17 9 -8V-2", stroke({206, 212, 220}, 4));
  b.rect({-14, -3, 28, 20}, 4, b.down(t.light, t.dark) + stroke(ink, 2));
  // The arc ends 0.1 beside its start, because an arc whose ends are the same point does not
  // define a circle.
  b.path("M0 3A3 3 0 1 0 0.1 3ZM-1.5 7H1.5V13H-1.5Z", fill(ink));
  b.end();
}

/// A soft light. Words: a colour, ring; edges for one that fades inwards from the borders.
void drawLight(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "yellow");
  const Vec2 c = job.middle();
  if (job.what.has("edges")) {
    // A third of the shorter side keeps the innermost frame wider than nothing. Below 3 pixels the
    // depth is 0 and nothing is drawn.
    const float depth = std::floor(std::min(b.width(), b.height()) / 3);
    // Frames of width 1 are set at half steps, so each fills one row of pixels and neighbours do
    // not overlap, which would double their alpha.
    for (float in = 0.5f; in < depth; ++in) {
      // The square makes the light fall quickly near the border. At a depth of 30 the alpha is 212
      // for the first frame, 51 halfway in and 0 for the last.
      const auto alpha = static_cast<std::uint8_t>(220 * std::pow(1 - in / depth, 2));
      b.rect({in, in, b.width() - 2 * in, b.height() - 2 * in}, 0, stroke(t.full.withAlpha(alpha), 1));
    }
    return;
  }
  // The middle is also half the width and height, so the ellipse touches all four borders, where
  // its colour has faded out. With a ring the inside stays faint, so that the ring stands out.
  b.ellipse(c, c.x, c.y, b.glow(t.light.withAlpha(job.what.has("ring") ? 30 : 200), t.full.withAlpha(0)));
  if (job.what.has("ring")) {
    // Three strokes on the same line, from wide and faint to narrow and solid, look like one
    // glowing line. The widest reaches 4.5 outwards, so the 6 taken off the radii keeps it inside
    // the picture.
    for (const auto& [width, alpha] : {std::pair{9.0f, 40}, {4.0f, 120}, {1.5f, 255}}) {
      b.ellipse(c, c.x - 6, c.y - 6, stroke(t.light.withAlpha(static_cast<std::uint8_t>(alpha)), width));
    }
  }
}

// The two radii follow width and height separately, so a flat picture gives a flat shadow. It is
// darkest in the middle and never quite black, as the alpha there is 170.
void drawShadow(Job& job) {
  job.brush.ellipse(job.middle(), job.brush.width() / 2, job.brush.height() / 2,
                    job.brush.glow({0, 0, 0, 170}, clear));
}

}  // namespace engine::art
