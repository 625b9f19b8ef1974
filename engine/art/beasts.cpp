// Monsters and mounts.
#include <charconv>

#include "engine/art/drawing.h"
#include "engine/art/figures.h"
#include "gamecore/util/fraction.h"

namespace engine::art {
namespace {

constexpr float pi = 3.14159265f;

// Reads digits from `at` up to the first character that is none, so "07" gives 7. A position past
// the end, or text without a number, gives 0.
int numberAt(std::string_view text, std::size_t at) {
  int number = 0;
  if (at < text.size()) std::from_chars(text.data() + at, text.data() + text.size(), number);
  return number;
}

// What the drawers below share for one picture. They draw with y growing downward and the feet
// near y = 0, so heights are negative. `face` is the direction of view: x to the right, y towards
// the viewer.
struct Beast {
  Brush& b;
  Tone skin;
  Vec2 face;
  Pose pose;
  int rank = 1;  // of a mount
  Look edge = stroke(ink.withAlpha(220), 1.6f);

  void eyes(Vec2 at, float apart, float size, Color color) {
    // From behind there are no eyes. The diagonals have y = ±0.707, so a limit of -0.3 cuts off
    // the three directions that look away and keeps pure profile, where y is about 0.
    if (face.y < -0.3f) return;
    for (const float side : {-1.0f, 1.0f}) {
      // Looking straight right shows one eye, at 1.6 times `apart`; the diagonals, with x = 0.707,
      // stay below the limit and keep both.
      if (face.x > 0.8f && side < 0) continue;
      const Vec2 eye = at + Vec2{side * apart * (1 - face.x * 0.4f) + face.x * apart, 0};
      b.circle(eye, size * 1.9f, b.glow(color.withAlpha(150), color.withAlpha(0)));
      b.circle(eye, size, fill(color));
    }
  }
};

/// Four legs, a body between them and a head at its front.
void quadruped(Beast& me, std::string_view shape) {
  const bool horse = shape == "horse", boar = shape == "boar", ridden = horse || shape == "cat";
  Brush& b = me.b;
  const Vec2 f = me.face;
  // The body is foreshortened: half its length is 12 when seen from the front and 29 in profile.
  const float half = 12 + 17 * std::abs(f.x), high = ridden ? 40 : boar ? 25 : 32;
  // In profile the two ends lie 23 to either side. Towards the viewer both have x = 0, and the
  // front sits 10 lower on the screen than the back, which gives the depth.
  const Vec2 front = {f.x * half * 0.8f, -high + f.y * 5}, back = {-f.x * half * 0.8f, -high - f.y * 5};
  const auto leg = [&](Vec2 hip, float side, float phase) {
    const float step = std::sin(phase * pi) * me.pose.step;
    // `high` cancels out against the height of the hip, so feet end near the ground for every leg
    // length. Seen from the front the pairs stand apart, in profile they nearly overlap.
    const Vec2 top = hip + Vec2{side * 8 * std::abs(f.y) + side * 2, 4},
               low = {top.x + f.x * step * 10, hip.y + high - 2 + f.y * step * 4};
    // A wide dark line under a narrower coloured one leaves an outline of 1.25 on either side. The
    // limbs of the other creatures are drawn the same way, and the order matters.
    b.line(top, low, stroke(ink.withAlpha(220), 9.5f));
    b.line(top, low, stroke(side < 0 ? me.skin.dark : mix(me.skin.full, me.skin.dark, 0.4f), 7));
  };
  // Phases of plus and minus a half make the sine 1 and -1. A back leg shares its phase with the
  // front leg of the other side, so diagonal pairs swing together. Legs come before the body,
  // which covers the hips.
  for (const float side : {-1.0f, 1.0f}) leg(back, side, side * 0.5f), leg(front, side, -side * 0.5f);
  b.path(fmt::format("M{} {}Q{} {} {} {}", back.x, back.y - 6, back.x - f.x * 16, back.y - 10,
                     back.x - f.x * 22 + me.pose.beat * 4, back.y + 14),
         stroke(me.skin.dark, horse ? 7 : 5));
  // Bristles go in before the body so that its ellipse hides their bases and leaves the tips
  // standing out.
  if (boar)
    for (const float along : {-0.6f, -0.2f, 0.2f, 0.6f})
      b.shape({{along * half - 7, -high - 14}, {along * half, -high - 28}, {along * half + 7, -high - 14}},
              fill(me.skin.dark) + me.edge);
  b.ellipse({0, -high}, half + 9, boar ? 20 : 16, b.down(me.skin.light, me.skin.dark) + me.edge);
  // A lambda because the moment of drawing depends on the view: under the head when the mount
  // looks at the viewer, over the neck otherwise.
  const auto saddle = [&] {
    const Tone cloth = tone("red");
    b.path(fmt::format("M-14 {0}Q0 {1} 14 {0}L12 {2}H-12Z", -high - 13, -high - 20, -high + 2),
           b.down(cloth.full, cloth.dark) + stroke(gold, 2));
  };
  // Who looks at the viewer holds his head below the rider, who would hide it.
  const bool before = ridden && f.y > 0.3f;
  if (before) saddle();
  // The square makes the bow grow quickly towards the front view: a horse lowers its head by 15 on
  // the diagonal and by 30 head-on. Head-on its y is then -40 - 30 + 6 + 30 = -34, against -70 in
  // profile.
  const float bow = before ? f.y * f.y * (horse ? 30.0f : 12.0f) : 0;
  const Vec2 head = horse ? Vec2{f.x * (half + 14), -high - 30 + f.y * 6 + bow}
                          : Vec2{f.x * (half + 11), -high - (boar ? 2 : 12) + f.y * 9 + bow};
  if (horse)
    b.line(front + Vec2{0, -6}, head + Vec2{-f.x * 3, 4}, stroke(ink.withAlpha(220), 19)),
        b.line(front + Vec2{0, -6}, head + Vec2{-f.x * 3, 4}, stroke(me.skin.full, 16));
  // The cat borrows a ready face, which has its own features, and leaves early; so the saddle must
  // be put on here as well. From behind it falls through to the plain head below.
  if (shape == "cat" && f.y > -0.3f) {
    drawDrawing(b, monsterFaceDrawing("cat"), head + Vec2{f.x * 4, 0}, 36, {me.skin, me.rank});
    if (!before) saddle();
    return;
  }
  // The ears move closer together in profile, where their distance from the middle shrinks from 8
  // to 4. The head drawn afterwards covers their lower ends.
  for (const float side : {-1.0f, 1.0f}) {
    const float x = head.x + side * 8 * (1 - std::abs(f.x) * 0.5f) - f.x * 3;
    b.shape({{x - 4, head.y - 6}, {x + side * 2, head.y - 19}, {x + 5, head.y - 5}},
            fill(me.skin.dark) + me.edge);
  }
  b.ellipse(head, 12, 11.5f, b.down(me.skin.light, me.skin.full) + me.edge);
  b.ellipse(head + Vec2{f.x * 9, 4 + f.y * 3}, 7, 5.5f, fill(mix(me.skin.light, cream, 0.3f)) + me.edge);
  if (boar && f.y > -0.3f)
    for (const float side : {-1.0f, 1.0f}) {
      const Vec2 root = head + Vec2{f.x * 10 + side * 7 * (1 - std::abs(f.x) * 0.6f), 8 + f.y * 3};
      b.shape({root + Vec2{-2.5f, 0}, root + Vec2{side * 4 + f.x * 4, -12}, root + Vec2{2.5f, 0}},
              fill(cream) + stroke(ink, 1));
    }
  me.eyes(head + Vec2{0, -2}, 5, 1.8f, horse ? Color{40, 20, 20} : Color{255, 70, 40});
  // The front view already has its saddle, from before the head was drawn.
  if (ridden && !before) saddle();
}

// Wings first, then body and ears over their roots. `bob` is added to each part, so all of them
// rise and sink together.
void bat(Beast& me) {
  Brush& b = me.b;
  const float beat = me.pose.beat * 18;
  for (const float side : {-1.0f, 1.0f}) {
    // One wing is described once and mirrored by a negative width; in profile it narrows to 0.7.
    // Each begin needs its end, or the next wing would inherit this placement.
    b.begin({0, -56 + me.pose.bob}, 0, {side * (1 - std::abs(me.face.x) * 0.3f), 1});
    b.path(fmt::format("M4 0Q30 {} 62 {}L54 {}L40 {}L32 16L20 12L8 18Z", -32 - beat, -14 - beat,
                       6 - beat * 0.4f, 4 + beat * 0.2f),
           b.across(me.skin.full, me.skin.dark, me.skin.full) + me.edge);
    b.end();
  }
  b.ellipse({0, -52 + me.pose.bob}, 13, 18, b.down(me.skin.light, me.skin.dark) + me.edge);
  for (const float side : {-1.0f, 1.0f})
    b.shape({{side * 4, -66 + me.pose.bob}, {side * 12, -84 + me.pose.bob}, {side * 13, -62 + me.pose.bob}},
            fill(me.skin.full) + me.edge);
  me.eyes({0, -58 + me.pose.bob}, 5, 2, {255, 220, 60});
}

void bird(Beast& me) {
  Brush& b = me.b;
  const Vec2 f = me.face;
  // This outer frame carries the bob for the whole bird; the wings open their own frames inside
  // it.
  b.begin({0, me.pose.bob});
  b.path(fmt::format("M-6 -42L{0} -12L{1} -18L{2} -12L6 -42Z", -10 - f.x * 10, -f.x * 10, 10 - f.x * 10),
         fill(me.skin.dark) + me.edge);
  for (const float side : {-1.0f, 1.0f}) {
    b.begin({0, -60}, 0, {side * (1 - std::abs(f.x) * 0.3f), 1});
    // Four layers of feathers, the lowest and shortest first, so that longer ones overlap them:
    // the tips reach x = 38, 46, 54 and 62.
    for (float low = 24; low >= 0; low -= 8)
      b.path(fmt::format("M4 {}Q{} {} {} {}Q{} {} 4 {}Z", low * 0.4f, 30 - low * 0.5f,
                         -34 + low - me.pose.beat * 14, 62 - low, -18 + low - me.pose.beat * 18,
                         38 - low * 0.6f, 4 + low, 10 + low * 0.6f),
             b.across(me.skin.full, me.skin.light, me.skin.dark) + me.edge);
    b.end();
  }
  b.ellipse({0, -50}, 12, 18, b.down(me.skin.light, me.skin.dark) + me.edge);
  const Vec2 head = {f.x * 12, -70 + f.y * 4};
  b.circle(head, 10, b.down(cream, mix(cream, me.skin.full, 0.4f)) + me.edge);
  if (f.y > -0.3f) {
    // The base of the beak lies across the view: 8 wide and level when seen from the front, 8 high
    // and upright in profile.
    const Vec2 root = head + Vec2{f.x * 8, 2}, across = Vec2{1 - std::abs(f.x), std::abs(f.x)} * 4;
    b.shape({root - across, head + Vec2{f.x * 18, 8 + f.y * 5}, root + across},
            fill({250, 186, 60}) + me.edge);
  }
  me.eyes(head + Vec2{0, -2}, 4.5f, 1.7f, {40, 20, 20});
  b.end();
}

void worm(Beast& me) {
  Brush& b = me.b;
  const Vec2 f = me.face;
  // Segments run from tail to head, so each covers part of the one behind it. The radius grows
  // from 7.8 to 18, and the first two segments are lifted to form the raised head.
  for (int i = 6; i >= 0; --i) {
    const float back = static_cast<float>(i), wave = std::sin(back * 1.1f + me.pose.beat * pi) * 5;
    const float radius = 18 - back * 1.7f, rise = i == 0 ? 30 : i == 1 ? 18 : 0;
    // In profile the segments line up along x and the wave vanishes, as it is weighted with f.y.
    // Head-on they share one x apart from the wave, and the tail climbs the screen by 4 a segment.
    b.circle({f.x * (24 - back * 9) + f.y * wave, -radius - 4 - rise - f.y * back * 4 - (f.y < 0 ? 20 : 0)},
             radius, b.down(me.skin.light, me.skin.dark) + me.edge);
  }
  me.eyes({f.x * 29, -54}, 7, 2.6f, {255, 90, 60});
  if (f.y > -0.3f)
    b.path(fmt::format("M{} -44Q{} -36 {} -44", f.x * 33 - 7, f.x * 33, f.x * 33 + 7), stroke(ink, 2.4f));
}

void scorpion(Beast& me) {
  Brush& b = me.b;
  const Vec2 f = me.face;
  for (const float side : {-1.0f, 1.0f}) {
    for (int leg = 0; leg < 3; ++leg) {
      // Each leg is two radians ahead of its neighbour, so the knees do not rise together as
      // `step` changes.
      const float x = static_cast<float>(leg - 1) * 11,
                  lift = std::sin(static_cast<float>(leg) * 2 + me.pose.step * 3) * 3;
      b.path(fmt::format("M{} -20L{} {}L{} -2", x, x + side * 24, -28 + lift, x + side * 33),
             stroke(me.skin.dark, 4));
    }
    const Vec2 claw = {side * 24 + f.x * 24, -24 + f.y * 14};
    b.line({side * 10, -22}, claw, stroke(me.skin.dark, 6));
    b.ellipse(claw, 11, 8, b.down(me.skin.light, me.skin.full) + me.edge);
  }
  b.ellipse({0, -23}, 25, 15, b.down(me.skin.light, me.skin.dark) + me.edge);
  // The sting follows the striking arm. In the third attack frame the arm is 2.2 and the beat 1.2,
  // which throws the tip 7.2 + 22 = 29.2 to the side.
  const float sway = me.pose.beat * 6 + me.pose.rightArm * 10;
  b.path(fmt::format("M{} -28Q{} -78 {} -74", -f.x * 20, -f.x * 40, sway), stroke(ink, 11));
  b.path(fmt::format("M{} -28Q{} -78 {} -74", -f.x * 20, -f.x * 40, sway), stroke(me.skin.full, 8));
  b.shape({{sway - 6, -76}, {sway + f.x * 8, -58}, {sway + 7, -78}}, fill({255, 200, 80}) + me.edge);
  me.eyes({f.x * 14, -27}, 5, 2, {255, 70, 40});
}

void bug(Beast& me) {
  Brush& b = me.b;
  const Vec2 f = me.face;
  for (const float side : {-1.0f, 1.0f}) {
    for (int leg = -1; leg <= 1; ++leg)
      b.path(fmt::format("M{} -46L{} -30L{} -12", leg * 8, leg * 10 + side * 20, leg * 12 + side * 17),
             stroke(me.skin.dark, 2.6f));
    // Angle and width both carry the sign of the side, which makes the wings mirror images. A beat
    // from -1 to 1 tilts them between 2 and 34 degrees.
    b.begin({0, -62}, side * (18 + me.pose.beat * 16), {side, 1});
    b.ellipse({34, 0}, 32, 10,
              b.across({230, 244, 250, 130}, {255, 255, 255, 190}, {200, 224, 236, 110}) +
                  stroke({120, 140, 150, 200}, 1));
    b.end();
  }
  // The body trails behind the head and stretches from a circle of radius 12 in front view to a
  // half-width of 24 in profile.
  b.ellipse({-f.x * 16, -48 - f.y * 4}, 12 + 12 * std::abs(f.x), 12,
            b.down(me.skin.light, me.skin.dark) + me.edge);
  const Vec2 head = {f.x * 16, -58 + f.y * 8};
  b.line(head, head + Vec2{f.x * 24, 22}, stroke(ink, 3));
  b.circle(head, 11, b.down(me.skin.light, me.skin.full) + me.edge);
  me.eyes(head, 6, 3.4f, {230, 40, 40});
}

/// A trunk on its roots, with boughs for arms and a crown in the monster's colour.
void tree(Beast& me) {
  Brush& b = me.b;
  // The bark stays brown whatever the monster's tone, which goes to the crown alone.
  const Tone bark = tone("brown");
  for (const float side : {-1.0f, 1.0f}) {
    // Negative arm values, as in the hurt pose, leave the boughs hanging at rest instead of
    // pushing them down.
    const float swing = std::max(0.0f, side > 0 ? me.pose.rightArm : me.pose.leftArm);
    for (const auto& [from, to] :
         {std::pair(Vec2{side * 6, -18}, Vec2{side * (15 + me.pose.step * side * 6), -3}),
          std::pair(Vec2{side * 10, -50}, Vec2{side * 31, -34 - swing * 18})}) {
      b.line(from, to, stroke(ink.withAlpha(220), 10));
      b.line(from, to, stroke(bark.full, 7));
    }
  }
  b.path("M-12 -70H12Q11 -36 16 -13Q0 -7 -16 -13Q-11 -36 -12 -70Z",
         b.across(bark.dark, bark.light, bark.dark) + me.edge);
  for (const Vec2 leaves : {Vec2{-19, -76}, Vec2{19, -76}, Vec2{0, -91}, Vec2{0, -75}})
    b.ellipse(leaves + Vec2{me.pose.beat * 1.5f, 0}, 19, 15, b.down(me.skin.light, me.skin.dark) + me.edge);
  me.eyes({0, -48}, 5.5f, 2.4f, {255, 230, 90});
  if (me.face.y > -0.3f) b.ellipse({me.face.x * 5, -35}, 5, 4, fill(ink));
}

void ghost(Beast& me) {
  Brush& b = me.b;
  // With a beat between -1 and 1 the lowest point of the hem floats 8 to 16 above the ground. The
  // ghost leans up to 8 degrees towards where it looks.
  b.begin({0, me.pose.beat * 4 - 12}, me.face.x * 8, {1, 1}, 0.88f);
  for (const float side : {-1.0f, 1.0f})
    b.ellipse({side * 25, -42 - std::max(0.0f, me.pose.rightArm) * 10}, 10, 6, fill(me.skin.light) + me.edge);
  b.path("M-21 -58Q-21 -88 0 -88Q21 -88 21 -58L24 -8L13 -18L5 0L-4 -16L-13 -4L-24 -14Z",
         b.down(me.skin.light, me.skin.dark) + me.edge);
  if (me.face.y > -0.3f) b.ellipse({me.face.x * 7, -63}, 14, 13, fill(ink));
  me.eyes({0, -64}, 6, 2.4f, {150, 240, 255});
  b.end();
}

/// Upright monsters: ghouls, giants and guards.
void upright(Beast& me, std::string_view shape, std::string_view id) {
  Brush& b = me.b;
  const Vec2 f = me.face;
  const bool giant = shape == "giant", guard = shape == "guard";
  // Breadth grows for giants while the heights stay, so they look massive within the same 100 or
  // so units.
  const float broad = giant ? 1.5f : 1;
  for (const float side : {-1.0f, 1.0f}) {
    // The feet move against each other through `side`: along x in profile, up and down the screen
    // in front view.
    const Vec2 foot = {side * 9 * broad + f.x * me.pose.step * side * 9, f.y * me.pose.step * side * 4 - 3};
    b.line({side * 7 * broad, -32}, foot, stroke(ink.withAlpha(220), 13 * broad));
    b.line({side * 7 * broad, -32}, foot, stroke(me.skin.dark, 10 * broad));
  }
  b.path(fmt::format("M-{0} -70Q0 -82 {0} -70L{1} -24Q0 -16 -{1} -24Z", 17 * broad, 13 * broad),
         b.across(me.skin.dark, me.skin.light, me.skin.dark) + me.edge);
  if (guard) {
    b.path("M-15 -68L0 -58L15 -68M-14 -46H14M-13 -34H13", stroke(gold, 2.6f));
  } else {
    b.path("M-8 -58Q0 -53 8 -58M-8 -50Q0 -45 8 -50", stroke(me.skin.dark, 2));
    b.path(fmt::format("M-{0} -38H{0}L{1} -20L7 -24L0 -13L-7 -24L-{1} -20Z", 14 * broad, 15 * broad),
           b.down({110, 70, 44}, {52, 30, 22}) + me.edge);
    b.line({-14 * broad, -38}, {14 * broad, -38}, stroke(gold, 3.5f));
  }
  for (const float side : {-1.0f, 1.0f}) {
    const float swing = side > 0 ? me.pose.rightArm : me.pose.leftArm;
    // The hand hangs 30 below the shoulder and rises with the swing. At 2.2 a ghoul's hand ends
    // 27.2 above the shoulder, while a guard's, held by the spear, still hangs 21.2 below. The
    // forward reach stops growing at a swing of 1.
    const Vec2 shoulder = {side * 17 * broad, -66},
               hand = shoulder + Vec2{side * 8 + f.x * std::min(swing, 1.0f) * 5,
                                      30 - std::max(0.0f, swing) * (guard ? 4 : 26)};
    b.line(shoulder, hand, stroke(ink.withAlpha(220), 11 * broad));
    b.line(shoulder, hand, stroke(me.skin.full, 8.5f * broad));
    if (giant)
      b.path(fmt::format("M{} -60Q{} -84 {} -72L{} -82L{} -62Z", side * 17, side * 19, side * 31, side * 39,
                         side * 36),
             b.down(goldLight, goldDark) + me.edge);
    if (guard && side > 0) {
      // The spear gets its own frame with the origin in the hand, so it follows the arm and leans
      // forward by at most 12 degrees.
      b.begin(hand, f.x * std::min(swing, 1.0f) * 12);
      b.rect({-2, -50, 4, 74}, 2, fill({110, 70, 40}) + stroke(ink, 1));
      b.path("M0 -70L6 -54L0 -48L-6 -54Z", b.down({240, 244, 250}, {130, 140, 152}) + stroke(ink, 1.2f));
      b.end();
    } else if (!guard) {
      for (const float claw : {-3.0f, 0.0f, 3.0f})
        b.line(hand + Vec2{claw, 2}, hand + Vec2{claw * 1.6f, 10}, stroke(cream, 2));
    }
  }
  const Vec2 head = {f.x * 4, -84 + me.pose.nod};
  // All but guards take their face from the id and end here; what follows is the guard's head with
  // its helmet.
  if (!guard) {
    drawMonsterFace(b, id, head + Vec2{f.x * 3, 0}, 44);
    // From behind, horns, ears and crown stand out around the back of the head.
    if (f.y < -0.3f) b.ellipse(head + Vec2{f.x * 3, 2}, 16, 17, b.down(me.skin.full, me.skin.dark) + me.edge);
    return;
  }
  b.circle(head, 14, b.down({226, 198, 150}, me.skin.full) + me.edge);
  b.path(fmt::format("M{} {}Q{} {} {} {}Z", head.x - 15, head.y - 1, head.x, head.y - 32, head.x + 15,
                     head.y - 1),
         b.down(gold, goldDark) + me.edge);
  me.eyes(head + Vec2{f.x * 4, 3}, 5.5f, 2.2f, {255, 240, 190});
}

}  // namespace

// Takes a name apart from its end. "walk_d3_07" gives frame 7, action "walk" and direction 3.
// Folders are dropped first. Without an underscore the defaults stay; without a "_d" part that has
// something behind it, the frame is still set but action and direction keep their defaults.
Moment momentOf(std::string_view name) {
  Moment m;
  const std::string_view file = name.substr(name.find('/') == name.npos ? 0 : name.rfind('/') + 1);
  const std::size_t last = file.rfind('_');
  if (last == file.npos) return m;
  m.frame = numberAt(file, last + 1);
  // Searching from before the last underscore keeps that one from being taken for the start of the
  // direction.
  const std::size_t turn = file.rfind("_d", last - 1);
  if (turn == file.npos || turn + 2 >= last) return m;
  m.action = file.substr(0, turn);
  m.direction = numberAt(file, turn + 2) % 8;
  return m;
}

// Frames of one animation must share an id, so for them it is the folder: "h012/walk_d3_07" gives
// "h012". Other names give their last part, and a name without a slash gives itself.
std::string_view idOf(std::string_view name) {
  const std::string_view folder = name.substr(0, name.find('/'));
  const bool animation =
      folder.find_first_not_of("h0123456789_") == folder.npos || name.find("/defalut_") != name.npos;
  return animation ? folder : name.substr(name.rfind('/') + 1);
}

Pose poseOf(const Moment& m) {
  Pose pose;
  const float frame = static_cast<float>(m.frame);
  if (m.action == "walk" || m.action == "run") {
    // Eight frames make a full stride; running takes the same number with wider swings. The arms
    // move against each other at half the step.
    const float round = frame * pi / 4, wide = m.action == "run" ? 1.35f : 1;
    pose.step = std::sin(round) * wide;
    pose.lift = std::cos(round) * wide;
    pose.rightArm = -pose.step * 0.5f, pose.leftArm = pose.step * 0.5f;
    // The body is highest, at -2, when the step is 0 and the feet pass each other, which happens
    // twice in a stride.
    pose.bob = -std::abs(std::cos(round)) * 2;
    pose.beat = std::sin(round);
  } else if (m.action == "attack") {
    // Both tables are read with the same frame and must keep eight entries. The blade goes back to
    // -55 as the arm reaches its peak of 2.2, then sweeps forward to 110 two frames later.
    static constexpr float arm[] = {0.8f, 1.7f, 2.2f, 1.4f, 0.9f, 0.7f, 0.5f, 0.2f};
    static constexpr float blade[] = {0, -35, -55, 50, 110, 100, 65, 30};
    pose.rightArm = arm[m.frame % 8], pose.leftArm = 0.5f;
    pose.blade = blade[m.frame % 8];
    pose.step = 0.6f;
    pose.beat = pose.rightArm - 1;
  } else if (m.action == "magic") {
    // Rises from 0 to nearly 1 around the fourth frame and is back at about 0 in the eighth. Later
    // frames hold that end instead of starting again.
    const float up = std::sin(std::min(frame, 7.0f) / 7 * pi);
    pose.rightArm = pose.leftArm = 0.5f + up * 1.3f;
    pose.bob = -up * 3;
    pose.beat = up;
  } else if (m.action == "hurt") {
    pose.fallen = 0.12f, pose.rightArm = pose.leftArm = -0.6f;
  } else if (m.action == "dead") {
    // Falls in quarters: 0.25, 0.5, 0.75, then 1 from the fourth frame on.
    pose.fallen = std::min(1.0f, (frame + 1) / 4);
  } else {
    // Any other action, an empty one included, breathes in a cycle of six frames.
    const float breath = std::sin(frame * pi / 3);
    pose.nod = breath * 1.2f;
    pose.rightArm = 0.12f + breath * 0.05f, pose.leftArm = -0.05f;
    pose.beat = breath;
  }
  return pose;
}

Vec2 footOf(const Description& what) {
  // Unless "foot=x,y" says otherwise, the feet stand in the middle, nine tenths of the way down:
  // 40, 90 in a picture of 80 by 100. Text without a comma keeps this too.
  Vec2 foot = {what.size.width / 2, what.size.height * 0.9f};
  const std::string_view text = what.value("foot");
  const std::size_t comma = text.find(',');
  if (comma == text.npos) return foot;
  readFraction(text.substr(0, comma), foot.x);
  readFraction(text.substr(comma + 1), foot.y);
  return foot;
}

/// About 100 high, with its feet on the origin.
static void drawCreature(Brush& b, std::string_view shape, const Finish& skin, const Moment& m,
                         std::string_view id) {
  // Direction 0 looks away from the viewer, 2 to the right, 4 at the viewer and 6 to the left,
  // with the diagonals between them.
  const float turn = static_cast<float>(m.direction) * pi / 4;
  Beast me{b, skin.tint, {std::sin(turn), -std::cos(turn)}, poseOf(m), skin.rank};
  if (shape == "horse" || shape == "cat" || shape == "wolf" || shape == "boar") return quadruped(me, shape);
  if (shape == "tree") return tree(me);
  if (shape == "ghost") return ghost(me);
  if (shape == "bat") return bat(me);
  if (shape == "bird") return bird(me);
  if (shape == "worm") return worm(me);
  if (shape == "scorpion") return scorpion(me);
  if (shape == "bug") return bug(me);
  // Shapes without a drawer of their own end here as well and get the ghoul's build.
  upright(me, shape, id);
}

void drawBeast(Job& job, const Moment& m, Vec2 foot) {
  Brush& b = job.brush;
  const bool mount = job.what.has("mount");
  std::string_view shape = job.what.value("shape");
  Finish skin = {monsterSkin(job.what, idOf(job.name))};
  // Mounts take shape and finish from the good they belong to instead of the monster's skin.
  // Whatever is not a cat becomes a horse, even when no good is found.
  if (mount) {
    const Good ridden = goodOf(job).value_or(Good{});
    shape = ridden.shape == "cat" ? "cat" : "horse";
    skin = ridden.finish;
  }
  const bool fourLegs = shape == "wolf" || shape == "boar";
  // How far each kind reaches to the side and upward.
  const float wide = shape == "bat" || shape == "bird" || shape == "bug" ? 128
                     : shape == "scorpion"                               ? 118
                     : fourLegs                                          ? 112
                     : shape == "worm"                                   ? 96
                                                                         : 80;
  const float high = shape == "scorpion" ? 84 : fourLegs ? 74 : shape == "worm" ? 70 : 110;
  // The tighter of width and height decides, where height counts from the feet up. A ghoul in 80
  // by 100 with its feet at 90 gets min(80 / 80, 90 / 110) = 0.82. Mounts keep their size.
  const float scale = mount ? 1 : std::min(b.width() / wide, std::min(foot.y, b.height()) / high);
  // Capped at half the picture, so that the lower bound of the clamp below cannot exceed the upper
  // one, which std::clamp does not allow.
  const float half = std::min(wide * scale, b.width()) / 2;
  const Vec2 ground = {mount ? foot.x : std::clamp(foot.x, half, b.width() - half),
                       std::min(foot.y, b.height() - 3)};

  // Who walks upright falls on his side, as long as the picture is wide; the others end on their backs.
  const float fallen = poseOf(m).fallen;
  if (shape == "ghoul" || shape == "giant" || shape == "guard" || shape == "tree") {
    // Shrinks a body that is longer than the picture is wide. The ghoul above is 90 long, so in a
    // width of 80 it lies at 72 / 90 = 0.8 of its size.
    const float lying = std::min(1.0f, (b.width() - 8) / (high * scale)), turn = fallen * 84;
    // Half the width that the tilted body covers. Turning happens about the feet, so they must
    // move left by this much for the body to end centred: here about 36, from x = 40 to x = 4.
    const float middle = high * scale * lying / 2 * std::sin(turn * pi / 180);
    // The lift makes up for the body's thickness, which would sink below the ground once it lies
    // on its side. It grows with the fall, and giants need more.
    b.begin({std::lerp(ground.x, b.width() / 2, fallen) - middle,
             ground.y - (shape == "giant" ? 34 : 22) * scale * lying * fallen},
            turn, Vec2{1, 1} * (scale * std::lerp(1.0f, lying, fallen)));
  } else {
    // The height factor runs from 1, standing, to -1, upside down.
    const float over = 1 - 2 * fallen;
    // Halfway through the fall the factor would be 0 and the creature would vanish, so it is kept
    // at 0.3 there. Once it turns negative the picture hangs below its origin, and the ground
    // point is raised to bring it back up.
    b.begin({ground.x, ground.y - high * 0.72f * scale * std::max(0.0f, -over)}, 0,
            Vec2{1, std::abs(over) < 0.3f ? 0.3f : over} * scale);
  }
  drawCreature(b, shape, skin, m, idOf(job.name));
  b.end();
}

}  // namespace engine::art
