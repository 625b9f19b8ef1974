// Mounts and wings as windows show them: large, from the side or the front, with more detail than on the map.
#include "engine/art/drawing.h"
#include "engine/art/figures.h"

namespace engine::art {
namespace {

// drawShowpiece looks these up by name, so a renamed entry must be renamed there as well.
// Neighbouring literals are joined with nothing between them: line breaks mean nothing, but a
// blank at the end of a piece can be what keeps two numbers apart.
constexpr NamedDrawing showpieces[] = {
    {"horse",
     "deep M-14 -2Q-23 -5 -22 5Q-22 11 -26 14Q-17 13 -16 3Z;"
     "deep M-9 3H-4L-6 10L-4 18H-6.6L-9.5 10Z;deep M7 2L12 1L18 6L16 13L13.6 12L14.6 7.4L8 7Z;trim M13.2 "
     "11.6L16.6 12.6L15.6 15L12.4 13.6Z;"
     "trim r -7 17 3.8 2.4 0.6;deep M13 -17Q5 -17 3 -11Q-1 -9 -2 -4L7 -3Z;"
     "tint M-10 -4Q-3 -2 3 -4.5Q7 -13 13 -16L13.6 -20L16.4 -16L23 -8Q23.6 -5 20.4 -5L15 -8Q13 -5 13 0Q13 5 "
     "9.6 7L8.6 12L9 18H6.2L5.4 12L4.6 7.6"
     "Q-2 9 -8 6.4L-12.6 11.4L-12 18H-14.8L-16 10.6L-14.6 6Q-19 -3 -10 -4Z;"
     "deep M15 -17Q11 -18 12 -12.6Q14 -15 16.6 -14.6Z;trim r 5.8 17 4 2.4 0.6;trim r -15.2 17 4 2.4 0.6;ink "
     "o 17 -12 0.8;ink o 21.6 -7.2 0.45;"
     "red M-7 -4H3L2.4 4.4Q-2 6 -7 4Z;~gold 0.7 M-7 4Q-2 6 2.4 4.4;brown M-7 -6.6Q-2 -2.6 2.6 -7L2.4 -2Q-2 0 "
     "-6.4 -2Z;"
     "~gold 0.6 M20.6 -10.4L18.6 -6.4M19 -7.4L14.6 -13M18.6 -6.6Q10 -1 2.6 -5;1~gold 1 M3 -2Q8 4 13 1;1red o "
     "11.6 3.4 1.5;"
     "2gold M3 -2L6 -7Q9 -2 13 -2V1Q8 4 3 -2ZM-15 -2Q-11 -5.6 -7 -4V2Q-12 3 -15 -2Z;"
     "3~gold 1.1 M14.6 -17L10 -22L6 -22.4M12 -20L12.6 -23M17 -16L19.6 -21;3orange M-15 17Q-20 16 -20 11Q-18 "
     "14 -15.6 13ZM6 17Q1 16 1 11Q3 14 5.6 13Z"},
    {"cat",
     "~tint 2.2 M-16 0Q-25 2 -23 -7Q-22 -11 -25 -13;deep M-10 4H-3L-6 12L-3 16V19H-8L-10 12Z;deep M9 3L14 "
     "2L17 14L20 16V19H14Z;"
     "3white M1 -3Q-4 -20 -19 -22Q-17 -17 -14 -15L-17 -14Q-14 -10 -10 -9L-12 -7Q-6 -3 1 -3Z;"
     "tint M-11 -3Q-3 -1 4 -4Q14 -7 14 3L10 9L9 15L12 16.6V19H5L4 9Q-3 10 -8 7.4L-13.6 13L-13 16L-11 "
     "17V19H-16.6L-18 12L-16 7Q-20 -2 -11 -3Z;"
     "~deep 0.9 M-14 -1L-12 3M-11 -2.4L-9.6 2M-16 5L-13 6M5.4 11H8M5 7H8;"
     "red M-7.6 -3H2.6L2 5.4Q-2 7 -7.6 5Z;~gold 0.7 M-7.6 5Q-2 7 2 5.4;brown M-7.6 -5.6Q-2 -1.6 2.4 -6L2.2 "
     "-1Q-2 1 -7 -1Z;"
     "2gold M3 0Q8 -2 12 3Q10 8 5 7Z"},
    {"wings",
     "2=deep M2 7Q12 8 15 20Q9 18 7 15L7 19Q2 15 1 9Z;"
     "=tint M2 3Q14 3 20 13Q10 13 2 7Z;=tint M2 1Q16 -2 26 6Q13 10 2 6Z;=tint M2 0Q16 -9 29 -3Q16 5 2 5Z;"
     "=tint M2 0Q14 -15 30 -12Q19 -1 2 4Z;=tint M2 1Q6 -16 28 -20Q20 -7 2 4Z;"
     "=pale M2 3Q4 -12 19 -16Q17 -12 15 -11L20 -9Q17 -5 13 -4L18 -1Q14 2 10 2L13 6Q7 8 2 6Z;"
     "1=gold M1 5Q1 -13 20 -18Q8 -11 6 -4Q9 -5 9 -2Q5 0 4 5Z;1gold M0 -3L3.6 3L0 11L-3.6 3Z;1red o 0 3 1.6;"
     "3=gold M9 -14L8 -20L13 -16Z"},
};

}  // namespace

// Paints a weapon, wings or a mount, in that order of preference. Each branch opens its own begin,
// which moves the origin to about the middle of the picture, and the one end at the bottom closes
// it; a new branch must call begin exactly once too.
void drawShowpiece(Job& job, const Moment& moment) {
  Brush& b = job.brush;
  // Without a good, a default one supplies shape and finish. The references stay valid because
  // they bind to the temporary that value_or returns, which lives as long as they do.
  const auto& [shape, finish] = goodOf(job).value_or(Good{});
  const float breath = poseOf(moment).beat;
  if (job.what.has("weapon")) {
    const std::string_view style = job.what.value("class");
    b.begin(job.middle() + Vec2{0, breath * 3}, -32);
    drawDrawing(b,
                gearDrawing(style == "2"   ? "staff"
                            : style == "3" ? "sabre"
                                           : "sword"),
                {}, std::min(b.width(), b.height() * 0.62f), finish);
  } else if (job.what.has("wing")) {
    // Only the width follows the breath, so the wings seem to open and close: a beat of 1 gives
    // full width, 0 gives 0.97.
    b.begin(job.middle(), 0, {0.97f + breath * 0.03f, 1});
    drawDrawing(b, findDrawing(showpieces, "wings"), {}, std::min(b.width() * 0.63f, b.height() * 0.94f),
                finish);
  } else {
    // Any shape other than cat is shown as the horse, the default one included.
    const bool cat = shape == "cat";
    const float size = b.height() * 0.88f;
    b.begin(job.middle() + Vec2{0, size * 0.05f}, 0, {1, 1 + breath * 0.008f});
    drawDrawing(b, findDrawing(showpieces, cat ? "cat" : "horse"), {}, size, finish);
    // The face goes on after the body and inside the same begin, so it moves with the breath. For
    // a size of 176 its centre is about 65 to the right and 30 up, at a size of 88.
    if (cat) drawDrawing(b, monsterFaceDrawing("cat"), Vec2{0.37f, -0.17f} * size, size * 0.5f, finish);
  }
  b.end();
}

}  // namespace engine::art
