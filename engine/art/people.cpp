// Players and NPCs in five directions, with weapon, wing and mount as layers of their own, and portraits.
#include "engine/art/drawing.h"
#include "engine/art/figures.h"
#include "engine/art/skin.h"

namespace engine::art {
namespace {

// Draws people as separate body, weapon and wing pictures, as one hero picture, or as portraits,
// and passes beasts and showpieces on to other functions. clothesOf turns a job's words into
// colours, and Person turns a moment into a facing and a pose from which shoulders, hands and feet
// follow. Body and weapon compute the hand from the same Person and are drawn under the same
// transform, so the separate pictures fit together. Figures use coordinates with the point on the
// ground at the origin and y growing downwards, so a head lies near -82. Painting order decides
// what lies in front.
constexpr float pi = 3.14159265f;

// Colours and traits worked out once by clothesOf and then read by longHair, head, body and
// drawPortrait, so that a figure and its portrait match.
struct Clothes {
  Color robe, trim, belt, hair, skin;
  bool woman = false, old = false;
  int style = 0;  // the class: armour, robe or coat
};

Clothes clothesOf(const Job& job) {
  static constexpr std::pair<std::string_view, std::string_view> byClass[] = {
      {"brown", "yellow"}, {"red", "gold"}, {"blue", "cyan"}, {"purple", "silver"}};
  const std::string_view style = job.what.value("class");
  Clothes worn;
  // Turns the first digit of the class into a number, so "2" gives 2. No class means 0, the plain
  // clothes whose robe may take its colour from the description.
  worn.style = style.empty() ? 0 : style[0] - '0';
  // A `sex` in the description wins. Otherwise a body picture takes it from its id: "h2001" skips
  // the h and yields "2", a woman. Anything but "2" counts as a man.
  std::string_view sex = job.what.value("sex");
  // The number of what somebody wears begins with it, behind a rider's h.
  if (const std::string_view id = idOf(job.name); sex.empty() && job.what.has("body"))
    sex = id.substr(id.starts_with('h'), 1);
  worn.woman = sex == "2";
  worn.old = job.what.has("old");
  // The clamp keeps the index inside the table, while worn.style keeps its own value for the
  // comparisons elsewhere.
  const auto& [robe, trim] = byClass[std::clamp(worn.style, 0, 3)];
  worn.trim = worn.belt = tone(trim).light;
  // People of the towns wear what their description says, so that their portraits can wear it too.
  worn.robe = (worn.style == 0 ? toneOf(job.what, robe) : tone(robe)).full;
  // Fashion recolours the whole robe. Other clothes leave the class colour of the robe and change
  // just the trim, and with style 0 they change nothing. The belt was set before this and keeps
  // the colour of the class.
  if (const auto good = job.what.has("body") ? goodOf(job) : std::nullopt) {
    if (job.what.has("fashion"))
      worn.robe = good->finish.tint.full;
    else if (worn.style != 0)
      worn.trim = good->finish.tint.light;
  }
  worn.hair = worn.woman ? Color{62, 34, 28} : Color{34, 26, 28};
  if (worn.style == 2) worn.hair = worn.woman ? Color{52, 56, 98} : Color{30, 40, 66};
  if (worn.style == 3) worn.hair = {112, 48, 44};
  // This comes after the hair of the classes, so that age overrides it.
  if (worn.old) worn.hair = {206, 200, 192};
  worn.skin = {250, 212, 176};
  return worn;
}

/// The long hair of women lies behind them when they look at the viewer.
void longHair(Brush& b, Vec2 c, Vec2 face, const Clothes& worn) {
  // The hair moves against the way she looks and narrows from 17 to 13 units a side in profile.
  const float x = c.x - face.x * 7, wide = 17 - std::abs(face.x) * 4;
  b.path(fmt::format("M{} {}Q{} {} {} {}H{}Q{} {} {} {}Z", x - wide + 2, c.y - 4, x - wide - 4, c.y + 24,
                     x - wide + 4, c.y + 36, x + wide - 4, x + wide + 4, c.y + 24, x + wide - 2, c.y - 4),
         b.down(worn.hair, mix(worn.hair, ink, 0.4f)) + stroke(ink.withAlpha(200), 1.4f));
}

/// A head of radius 17 that looks along `face` (x to the right, y towards the viewer).
void head(Brush& b, Vec2 c, Vec2 face, const Clothes& worn) {
  const Look edge = stroke(ink.withAlpha(200), 1.4f);
  b.circle(c, 17, b.down(mix(worn.hair, {255, 255, 255}, 0.18f), worn.hair) + edge);
  // The knot of hair sits 12 units behind the crown in profile and right above it from the front
  // or back.
  b.circle(c + Vec2{-face.x * 12, -16}, worn.woman ? 6.5f : 5, fill(worn.hair) + edge);
  b.line(c + Vec2{-face.x * 12 - 7, -14}, c + Vec2{-face.x * 12 + 7, -14}, stroke(worn.belt, 2.2f));
  // Seen from behind there is no face to draw. Directions 0 and 1 end here, with face.y at -1 and
  // about -0.7; direction 2, with a value near 0, goes on.
  if (face.y < -0.3f) return;
  // The face slides up to 6.5 units the way it looks and shrinks to three quarters of its width,
  // which makes the round head seem turned.
  const float side = face.x * 6.5f, narrow = 1 - std::abs(face.x) * 0.25f;
  b.ellipse(c + Vec2{side, 4}, 13.5f * narrow, 12, fill(worn.skin));
  b.begin(c + Vec2{side, 0}, 0, {narrow, 1});
  b.path("M-14.5 5Q-14 -12 0 -13Q14 -12 14.5 5Q9 -1 5 -5Q-4 -1 -9 -3Q-12 0 -14.5 5Z", fill(worn.hair));
  b.end();
  for (const float eye : {-1.0f, 1.0f}) {
    // From the front the eyes lie 5.6 units to each side of the middle. In a turned face they move
    // with it and draw closer together.
    const Vec2 at = c + Vec2{side * 1.25f + eye * 5.6f * narrow, 5.5f};
    if (face.x > 0.8f && eye < 0) continue;  // in profile one eye is seen
    b.ellipse(at, 1.9f, 3, fill({40, 22, 20}));
    b.circle(at + Vec2{0.5f, -1}, 0.8f, fill({255, 255, 255}));
    b.ellipse(at + Vec2{eye * 2, 4.5f}, 2.4f, 1.3f, fill({240, 130, 110, 110}));
    if (!worn.woman) b.line(at + Vec2{-eye * 2, -3.6f}, at + Vec2{eye * 3, -5}, stroke({40, 22, 20}, 1.1f));
  }
  // In profile the beard and the mouth are left out.
  if (face.x > 0.8f) return;
  if (worn.old && !worn.woman)
    b.path(fmt::format("M{} {}q9 4 18 0q-2 16 -9 20q-7 -4 -9 -20Z", c.x + side - 9, c.y + 10),
           fill(worn.hair) + edge);
  b.path(fmt::format("M{} {}q2 1.6 4 0", c.x + side * 1.25f - 2, c.y + 11.5f), stroke({176, 76, 64}, 1));
}

// Where a person looks and how the limbs are held at one moment. Sides are given as 1 for the
// person's own right and -1 for the left.
struct Person {
  Vec2 face, right;  // along the ground as seen: y counts half
  Pose pose;

  explicit Person(const Moment& m) : pose(poseOf(m)) {
    // A direction is an eighth of a turn: 0 looks away from the viewer, 2 to the right and 4
    // towards the viewer. `right` is `face` turned a quarter, so for direction 4 it is (-1, 0),
    // the left of the picture.
    const float turn = static_cast<float>(m.direction) * pi / 4;
    face = {std::sin(turn), -std::cos(turn)};
    right = {-face.y, face.x};
  }
  Vec2 shoulder(float side) const { return {right.x * side * 12, -60 + right.y * side * 3}; }
  /// `swing` from -1 (behind) over 0 (hanging) to 2 (overhead).
  Vec2 hand(float side) const {
    const float swing = side > 0 ? pose.rightArm : pose.leftArm;
    // A swing of 0 hangs the hand 24 below the shoulder, 1 holds it 22 forward at shoulder height,
    // 2 raises it 24 above, and -1 holds it 22 behind.
    const float reach = std::sin(swing * pi / 2) * 22, drop = std::cos(swing * pi / 2) * 24;
    return shoulder(side) + Vec2{face.x * reach + right.x * side * 4, face.y * reach * 0.5f + drop};
  }
};

// The wider dark line goes first and leaves an outline of 1.2 units on each side of the colour.
void limb(Brush& b, Vec2 from, Vec2 to, float width, Color color) {
  b.line(from, to, stroke(ink.withAlpha(200), width + 2.4f));
  b.line(from, to, stroke(color, width));
}

void body(Brush& b, const Person& who, const Clothes& worn, bool riding) {
  // Tells which shoulder is closer to the viewer: 1, -1, or 0 from the front and back. The margin
  // of 0.1 is needed because the sine of a half turn isn't exactly 0 in floats.
  const float nearSide = who.right.y > 0.1f ? 1.0f : who.right.y < -0.1f ? -1.0f : 0.0f;
  const auto arm = [&](float side) {
    limb(b, who.shoulder(side), who.hand(side), 7.5f, mix(worn.robe, ink, 0.18f));
    b.circle(who.hand(side), 4, fill(worn.skin) + stroke(ink.withAlpha(200), 1.2f));
  };
  const Vec2 top = {who.face.x * 2, -82 + who.pose.nod};
  if (worn.woman && who.face.y > -0.3f) longHair(b, top, who.face, worn);
  for (const float side : {-1.0f, 1.0f}) {
    const float step = who.pose.step * side;
    const Vec2 hip = {who.right.x * side * 6, -30 + who.right.y * side * 2};
    // `step` has the opposite sign for the two feet, so one goes forward as the other goes back.
    // `lift` raises just one: a positive value the right foot, a negative one the left.
    Vec2 foot = {who.right.x * side * 7 + who.face.x * step * 11,
                 who.face.y * step * 5 - std::max(0.0f, who.pose.lift * side) * 5 - 3};
    // A rider's feet ignore the step and hang wide apart, to either side of the mount.
    if (riding) foot = {who.right.x * side * 15 + who.face.x * 6, -14};
    limb(b, hip, foot, 8.5f, mix(worn.robe, ink, 0.55f));
    b.ellipse(foot + Vec2{who.face.x * 3, 1}, 6, 3.8f, fill({52, 32, 28}) + stroke(ink, 1));
  }
  // Arms behind the robe are drawn before it: the far one when the person is turned, both when
  // facing the viewer. The matching branch after the robe draws the rest, so each arm appears
  // once.
  if (nearSide != 0)
    arm(-nearSide);
  else if (who.face.y > 0)
    arm(-1), arm(1);
  // The hem is a height above the ground: -8 for the long robe of style 2, -13 for other women and
  // -20 for other men, whose legs show more.
  const float skirt = worn.style == 2 || worn.woman ? 17.0f : 13.5f, hem = worn.style == 2 ? -8.0f
                                                                           : worn.woman    ? -13.0f
                                                                                           : -20.0f;
  const Look cloth = b.across(mix(worn.robe, ink, 0.25f), mix(worn.robe, {255, 255, 255}, 0.14f),
                              mix(worn.robe, ink, 0.35f));
  b.path(fmt::format("M-12 -65Q0 -70 12 -65L11 -42L{0} {1}Q0 {2} -{0} {1}L-11 -42Z", skirt, hem, hem + 4),
         cloth + stroke(ink.withAlpha(200), 1.5f));
  b.path("M-11.5 -43H11.5", stroke(worn.belt, 4));
  b.path(fmt::format("M-{0} {1}Q0 {2} {0} {1}", skirt - 1, hem - 1.5f, hem + 2.5f), stroke(worn.trim, 2));
  if (who.face.y > -0.3f) {
    b.path(fmt::format("M{0} -66L{1} -50L{2} -66", -6 + who.face.x * 5, who.face.x * 8, 6 + who.face.x * 5),
           stroke(worn.trim, 2.4f));
  }
  // The shoulder pieces of styles 1 and 3 come before the near arm, which therefore lies over
  // them.
  if (worn.style == 1 || worn.style == 3) {
    for (const float side : {-1.0f, 1.0f})
      b.ellipse(who.shoulder(side) + Vec2{0, 1}, 7.5f, 5.5f,
                b.down(worn.trim, mix(worn.trim, ink, 0.5f)) + stroke(ink, 1));
  }
  if (nearSide != 0)
    arm(nearSide);
  else if (who.face.y < 0)
    arm(-1), arm(1);
  // From behind the hair has to cover the back, so it follows the robe. The limit of -0.3 matches
  // the one above, so the hair is drawn once.
  if (worn.woman && who.face.y <= -0.3f) longHair(b, top, who.face, worn);
  head(b, top, who.face, worn);
}

void weapon(Brush& b, const Person& who, const Job& job) {
  const std::string_view style = job.what.value("class");
  const std::optional<Good> good = goodOf(job);
  const Tone t = good ? good->finish.tint : toneOf(job.what, "silver");
  const Vec2 hand = who.hand(1);
  const float swing = who.pose.rightArm;
  // The angle of a weapon at rest leans with the view and the swing of the arm. In profile with a
  // hanging arm it is 45 * 0.5, or 22.5 degrees; facing the viewer it is -20, away from the body.
  // Above a swing of 1 that outward lean is dropped.
  const float held =
      std::atan2(who.face.x, 1.0f) * 180 / pi * (0.5f + swing * 0.7f) + (swing > 1 ? 0 : 20 * who.right.x);
  // The angle of a stroke counts in full in profile and by 0.6 from the front or back, where it
  // turns to the side of the right hand: a blade of 90 becomes -54 when facing the viewer.
  const float struck = who.pose.blade * (who.face.x + (1 - std::abs(who.face.x)) * 0.6f * who.right.x);
  // A `blade` of exactly 0 means that no stroke is under way.
  const float angle = who.pose.blade == 0 ? held : struck;
  // The hand becomes the origin, so the shapes below have their grip near 0 and point up along
  // negative y. They turn about the hand.
  b.begin(hand, job.what.has("pick") ? angle + 20 : angle);
  const Look edge = stroke(ink, 1.4f);
  // This test comes first, so a pick is drawn whatever the class is.
  if (job.what.has("pick")) {
    b.rect({-2, -36, 4, 46}, 2, fill({130, 84, 46}) + edge);
    b.path("M-18 -28Q0 -46 18 -28Q0 -36 -18 -28Z", b.down({226, 232, 238}, {118, 126, 138}) + edge);
  } else if (style == "2") {  // a staff
    b.rect({-2, -48, 4, 66}, 2, b.down({150, 100, 60}, {84, 48, 30}) + edge);
    b.circle({0, -52}, 13, b.glow(t.light.withAlpha(190), t.light.withAlpha(0)));
    b.circle({0, -52}, 6, b.down({255, 255, 255}, t.full) + edge);
  } else {
    // Class 3 carries a broader blade; the others that reach this branch share the narrow one.
    const float broad = style == "3" ? 5.5f : 3.6f;
    b.path(fmt::format("M-{0} -8L-{0} -50L0 -60L{0} -50V-8Z", broad),
           b.across(t.light, {255, 255, 255}, t.full) + edge);
    b.line({0, -10}, {0, -50}, stroke(t.dark.withAlpha(120), 1));
    b.rect({-9, -9, 18, 4}, 2, b.down(goldLight, goldDark) + edge);
    b.rect({-2, -6, 4, 13}, 1.5f, fill({92, 40, 30}) + edge);
  }
  b.end();
}

}  // namespace

void drawWings(Brush& b, const Moment& moment, const Tone& t) {
  const Person who(moment);
  const float beat = who.pose.beat;
  for (const float side : {-1.0f, 1.0f}) {
    // Seen from the side the two wings lie nearly behind each other.
    const float spread = who.right.x * side * (0.75f + beat * 0.25f) - who.face.x * 0.45f;
    // The feathers are drawn towards positive x, so the sign of `spread` decides the side on which
    // a wing opens. Facing the viewer without a beat, the two are -0.75 and 0.75; in profile to
    // the right both are about -0.45 and trail behind the back.
    b.begin({who.right.x * side * 5 - who.face.x * 6, -58}, 0, {spread, 1});
    for (int feather = 0; feather < 4; ++feather) {
      // From the first feather to the fourth the reach falls from 62 to 35 while the start moves
      // down by 14 each time, so shorter ones overlap longer ones.
      const float out = 62 - static_cast<float>(feather) * 9, low = static_cast<float>(feather) * 14;
      b.path(fmt::format("M0 {}Q{} {} {} {}Q{} {} 0 {}Z", low * 0.3f, out * 0.5f, -34 + low, out,
                         -24 + low - beat * 8, out * 0.6f, 2 + low, 12 + low * 0.5f),
             b.across(t.full.withAlpha(230), t.light.withAlpha(235),
                      mix(t.light, {255, 255, 255}, 0.5f).withAlpha(235)) +
                 stroke(t.dark.withAlpha(200), 1));
    }
    b.end();
  }
}

/// Words: body, weapon, wing, mount, npc, monster, or hero for a large body with wings and a weapon of the
/// given colour; riding, old, fashion for clothes of one colour; sex=, class=, shape=, and foot= for the
/// point on the ground, counted from the upper left corner.
void drawFigure(Job& job) {
  Brush& b = job.brush;
  // A hero combines the layers in one picture: wings at the back, then the body, then the weapon.
  // The scale is 1 at a height of 126.
  if (job.what.has("hero")) {
    const Person who(momentOf(job.name));
    b.begin(footOf(job.what) + Vec2{0, who.pose.bob}, 0, Vec2{1, 1} * (b.height() / 126));
    drawWings(b, momentOf(job.name), toneOf(job.what, "gold"));
    body(b, who, clothesOf(job), false);
    weapon(b, who, job);
    return b.end();
  }
  const bool large = job.what.has("large");
  const Moment moment = momentOf(job.name);
  // These go before the plain figure is set up, because drawShowpiece does its own drawing.
  if (large && (job.what.has("mount") || job.what.has("wing") || job.what.has("weapon")))
    return drawShowpiece(job, moment);
  const Person who(moment);
  Vec2 foot = footOf(job.what);
  float scale = 1;
  // A large figure ignores the foot point of the description and stands near the bottom. At a
  // height of 236 the scale is 2 and the foot lies at about 229.
  if (large) {
    scale = b.height() / 118;
    foot = {b.width() / 2, b.height() * 0.97f};
  } else if (job.what.has("npc")) {
    scale = 1.1f;
  }
  const bool riding = job.what.has("riding");
  // Beasts get the foot point chosen above but not the scale. Returning before begin leaves no
  // transform open.
  if (job.what.has("monster") || job.what.has("mount")) return drawBeast(job, moment, foot);
  // Who falls lies across his foot point, a little smaller, so that the picture holds him.
  const float fallen = job.what.has("wing") ? 0 : who.pose.fallen;
  // At a fall of 1 the figure moves 50 to the left and 8 up, turns by 84 degrees and shrinks to
  // 0.91. A rider sits 38 higher. Body and weapon pictures share this line, so a change made for
  // just one of them would pull the hand and the weapon apart.
  b.begin(foot + Vec2{-50 * std::sin(fallen * pi / 2), who.pose.bob * scale - (riding ? 38 : 0) - 8 * fallen},
          fallen * 84, Vec2{1, 1} * (scale * (1 - fallen * 0.09f)));
  if (job.what.has("weapon")) {
    weapon(b, who, job);
  } else if (job.what.has("wing")) {
    // Without a good, a default Good supplies the tint, so the wings are still drawn.
    drawWings(b, moment, goodOf(job).value_or(Good{}).finish.tint);
  } else {
    body(b, who, clothesOf(job), riding);
  }
  b.end();
}

/// A head and shoulders. Words: sex=, class=, old, monster, half (a tall half figure), bare (without a
/// ground).
void drawPortrait(Job& job) {
  Brush& b = job.brush;
  const Vec2 c = job.middle();
  const float size = std::min(b.width(), b.height());
  // The two circles differ by 2 units in radius, which leaves a gold ring around the dark ground.
  if (!job.what.has("bare") && !job.what.has("half")) {
    b.circle(c, size / 2 - 1, b.down(goldLight, goldDark));
    b.circle(c, size / 2 - 3, b.glow({120, 84, 62}, {44, 26, 22}));
  }
  if (job.what.has("monster")) {
    return drawMonsterFace(b, idOf(job.name), c, size * 0.72f);
  }
  const Clothes worn = clothesOf(job);
  // A scale of 1 belongs to a picture of 62, or to a half figure 84 high.
  const float scale = job.what.has("half") ? b.height() / 84 : size / 62;
  b.begin({c.x, job.what.has("half") ? b.height() * 0.36f : c.y - size * 0.02f}, 0, Vec2{1, 1} * scale);
  // The robe of a half figure runs past the lower edge: 0.36 of the height plus 56/84 is about
  // 1.03, so its straight end isn't seen.
  const float low = job.what.has("half") ? 56 : 27;
  if (worn.woman) longHair(b, {}, {0.35f, 0.9f}, worn);
  b.path(fmt::format("M-8 14Q-{0} 16 -{0} {1}H{0}Q{0} 16 8 14Z", job.what.has("half") ? 27 : 21, low),
         b.across(mix(worn.robe, ink, 0.3f), worn.robe, mix(worn.robe, ink, 0.4f)) +
             stroke(ink.withAlpha(200), 1.2f));
  b.path("M-9 15L0 27L9 15", stroke(worn.trim, 3));
  // The head comes last, over the neck and the collar. It looks a little to the right, below the
  // limit of 0.8 for a profile, so both eyes and the mouth are drawn.
  head(b, {0, 0}, {0.35f, 0.9f}, worn);
  b.end();
}

}  // namespace engine::art
