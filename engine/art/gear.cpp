// What heroes wear, for the icons of equipment.
#include "engine/art/skin.h"

namespace engine::art {
namespace {

// What the painters below share for one picture. Members are initialized in the order of their
// declaration, so b has to stay ahead of metal, which calls it. Piece{b, t} fills the first two
// and leaves edge and metal to their defaults, so new members belong behind those two. The brush
// is held by reference and must outlive the piece.
struct Piece {
  Brush& b;
  Tone t;
  Look edge = stroke(ink.withAlpha(230), 2), metal = b.down(goldLight, goldDark);

  Look cloth() const { return b.down(t.light, t.dark); }
  // The stone covers the inner 62 percent of a metal disc, whose remainder is the setting: a size
  // of 6 gives a stone of 3.72.
  void jewel(Vec2 at, float size) {
    b.circle(at, size, metal + edge);
    b.circle(at, size * 0.62f, b.down({255, 255, 255}, t.full));
  }
};

// Drawn upright around the origin and tilted as a whole by 42 degrees. Guard, grip and pommel
// follow the blade so that each covers the end of the part before it.
void sword(Piece& p) {
  p.b.begin({0, 0}, 42);
  p.b.path("M-5 10L-5 -22L0 -31L5 -22L5 10Z", p.b.across({246, 250, 255}, p.t.light, p.t.full) + p.edge);
  p.b.line({0, 8}, {0, -22}, stroke(p.t.dark.withAlpha(130), 1.5f));
  p.b.path("M-14 8Q0 14 14 8L12 14Q0 19 -12 14Z", p.metal + p.edge);
  p.b.rect({-3, 15, 6, 12}, 2, fill({104, 48, 34}) + p.edge);
  p.jewel({0, 29}, 4);
  p.b.end();
}

void robe(Piece& p) {
  p.b.path("M-11 -24Q0 -16 11 -24L27 -13L20 2L14 -2L16 25H-16L-14 -2L-20 2L-27 -13Z", p.cloth() + p.edge);
  p.b.path("M-11 -24L0 -4L11 -24M0 -4V24", stroke(goldLight, 3));
  p.b.path("M-14 7H14V12H-14Z", p.metal);
  p.jewel({0, 9.5f}, 4.5f);
}

void necklace(Piece& p) {
  for (int i = 0; i <= 12; ++i) {
    // The 13 beads run from 0.85 to 2.15 half turns. The first lies at about 19 11, the seventh at
    // the top at 0 -21, the last at about -19 11. The arc that stays open at the bottom is where
    // the pendant hangs.
    const float angle = (static_cast<float>(i) / 12 * 1.3f + 0.85f) * 3.14159f;
    p.b.circle({std::cos(angle) * -21, std::sin(angle) * 22 + 1}, 3.4f,
               p.metal + stroke(ink.withAlpha(200), 1));
  }
  p.b.path("M0 6L10 16L0 29L-10 16Z", p.cloth() + stroke(gold, 2.4f));
  p.b.path("M0 9L5 16L0 20Z", fill({255, 255, 255, 140}));
}

void belt(Piece& p) {
  p.b.path("M-29 -9Q0 1 29 -9V8Q0 18 -29 8Z", p.cloth() + p.edge);
  p.b.path("M-28 -6Q0 4 28 -6M-28 5Q0 15 28 5", stroke(gold, 1.6f));
  p.b.rect({-10, -8, 20, 24}, 4, p.metal + p.edge);
  p.jewel({0, 4}, 6);
}

void boots(Piece& p) {
  // The boots overlap: the left one spans x from -17 to 8, the right one from -1 to 24. The right
  // one is painted second and so stands in front.
  for (const float x : {-9.0f, 7.0f}) {
    p.b.path(fmt::format("M{} -22H{}L{} 8Q{} 10 {} 22H{}Z", x - 8, x + 7, x + 6, x + 17, x + 17, x - 8),
             p.cloth() + p.edge);
    p.b.path(fmt::format("M{} -22H{}V-15H{}Z", x - 8, x + 7, x - 8), p.metal);
    p.b.path(fmt::format("M{} 22H{}", x - 8, x + 17), stroke({58, 34, 26}, 3.5f));
  }
}

void helmet(Piece& p) {
  p.b.path("M0 -31Q9 -24 3 -17H-3Q-9 -24 0 -31Z", fill({200, 50, 40}) + p.edge);
  p.b.path("M0 -19Q23 -17 22 8V22L12 25V6Q0 0 -12 6V25L-22 22V8Q-23 -17 0 -19Z", p.cloth() + p.edge);
  p.b.path("M-21 6Q0 -8 21 6", stroke(gold, 4));
  p.jewel({0, -4}, 5);
}

void ring(Piece& p) {
  // The wider dark stroke goes first, and the narrower gold one on the same circle leaves a dark
  // edge on both sides of it. The bracelet is built in the same way.
  p.b.circle({0, 8}, 17, stroke(ink, 9));
  p.b.circle({0, 8}, 17, stroke(gold, 6));
  p.b.path("M-14 1A17 17 0 0 1 -4 -8", stroke(goldLight, 3));
  p.b.path("M-10 -25H10L15 -17L0 -4L-15 -17Z", p.cloth() + p.edge);
  p.b.path("M-9 -23H2L-4 -17H-13Z", fill({255, 255, 255, 140}));
}

void bracelet(Piece& p) {
  p.b.ellipse({0, 0}, 23, 17, stroke(ink, 15));
  p.b.ellipse({0, 0}, 23, 17, stroke(p.t.full, 11));
  p.b.ellipse({0, -3}, 23, 17, stroke(p.t.light.withAlpha(150), 3));
  for (const Vec2 at : {Vec2{-19, 10}, Vec2{0, 17}, Vec2{19, 10}}) p.jewel(at, 4.5f);
}

void shield(Piece& p) {
  // The second outline is the first one drawn smaller, so the metal stays visible as a rim around
  // the colored field.
  p.b.path("M0 -27L23 -19V2Q21 19 0 29Q-21 19 -23 2V-19Z", p.metal + p.edge);
  p.b.path("M0 -20L17 -14V2Q15 14 0 22Q-15 14 -17 2V-14Z", p.cloth());
  p.b.path("M0 -20V22M-17 -2H17", stroke(gold, 2.4f));
  p.jewel({0, -2}, 6);
}

void medal(Piece& p) {
  p.b.path("M-13 -28H-2L4 -6H-6ZM13 -28H2L-4 -6H6Z", p.cloth() + p.edge);
  p.b.circle({0, 9}, 18, p.metal + p.edge);
  p.b.circle({0, 9}, 13, p.cloth() + stroke(goldDark, 1));
  p.b.path("M0 -1L3 6L11 6L5 11L7 18L0 14L-7 18L-5 11L-11 6L-3 6Z", fill(goldLight));
}

// Connects the shape names used in descriptions to their painters; a name may differ from its
// function, as cloth does from robe. A painter that is not listed here is not reached by drawGear.
constexpr std::pair<std::string_view, void (*)(Piece&)> pieces[] = {
    {"sword", sword},   {"cloth", robe}, {"necklace", necklace}, {"belt", belt},     {"boot", boots},
    {"helmet", helmet}, {"ring", ring},  {"bracelet", bracelet}, {"shield", shield}, {"medal", medal}};

}  // namespace

// Paints the named piece and returns true, or returns false with nothing drawn, so that a caller
// can turn to something else. The painters work around the origin and reach roughly 30 units to
// each side, so the brush has to be moved and scaled beforehand.
bool drawGear(Brush& b, std::string_view shape, const Tone& t) {
  for (const auto& [known, paint] : pieces) {
    if (known != shape) continue;
    Piece piece{b, t};
    paint(piece);
    return true;
  }
  return false;
}

}  // namespace engine::art
