// The faces of monsters, for portraits, cards and the heads of those that walk upright.
#include "engine/art/drawing.h"

namespace engine::art {
namespace {

// Holds the layer strings of the monster faces and settles which face, skin and rank a monster
// gets. drawMonsterFace finds the description for an id, faceOf turns it into layers, monsterSkin
// into a tone, and drawDrawing paints the two with a rank. What the description leaves open is
// chosen from the id through choose. Each face has a tint layer. Layers marked with = describe a
// feature at an x of zero or more, such as the eye on that side, so new eyes, ears or horns marked
// this way are written for that side.
constexpr NamedDrawing monsterFaces[] = {
    {"demon",
     "2=deep M10 -8L20 -3L16 3L20 9L12 11L12 19L0 15Z;=white M6 -11Q15 -12 14 -21Q23 -10 12 -2Z;"
     "tint M0 -14Q14 -14 14 0Q14 8 9 13L0 19L-9 13Q-14 8 -14 0Q-14 -14 0 -14Z;=yellow M11 -5L2 0Q8 4 11 -5Z;"
     "=~ink 1.8 M12 -7L2 -1;ink M-8 7Q0 10 8 7Q6 15 0 15Q-6 15 -8 7Z;=white M7 7L3 8.5L5 13Z;"
     "1gold M0 -12L2.6 -8L0 -4L-2.6 -8Z;3white M-3 -13L0 -22L3 -13Z"},
    {"skull",
     "2deep M0 -21Q19 -18 19 19H-19Q-19 -18 0 -21Z;white M0 -15Q14 -15 14 -2Q14 6 8 8V17H-8V8Q-14 6 -14 "
     "-2Q-14 -15 0 -15Z;"
     "=ink M2 0L11 -5Q12 5 5 4Z;=tint o 7 0.5 1.8;ink M0 4L2.2 9H-2.2Z;=~ink 1 M0 12V17M4 12V17M0 12H7;"
     "1gold M-13 -9L-14 -19L-7 -14L0 -21L7 -14L14 -19L13 -9Z;3tint o 0 -13 2.4"},
    {"wolf",
     "=deep M4 -11L16 -21L16 -3Z;=pink M9 -10L14 -16L14 -7Z;"
     "tint M0 -13Q12 -13 15 -3L20 5L14 6L16 11L7 13L0 19L-7 13L-16 11L-14 6L-20 5L-15 -3Q-12 -13 0 -13Z;"
     "pale M0 -3L4 4L8 10L0 18L-8 10L-4 4Z;=yellow M12 -4L4 0Q10 3 12 -4Z;=~ink 1.6 M13 -5L4 -1;"
     "ink M-3.4 7H3.4L0 11Z;=white M5.5 13L2.5 15L4.5 19.5Z;1deep M0 -13L3 -8L0 -4L-3 -8Z;2gold M0 -14L3.4 "
     "-9L0 -4L-3.4 -9Z"},
    {"bull",
     "=white M8 -6Q22 -5 19 -21Q16 -12 7 -13Z;=deep M10 -5L20 -1L11 3Z;tint M0 -14Q12 -14 12 -3L9 10H-9L-12 "
     "-3Q-12 -14 0 -14Z;"
     "pale r -10 5 20 12 6;=ink o 4 10 1.7;=red M10 -5L3 -1Q8 2 10 -5Z;=~ink 1.6 M11 -6L3 -2;"
     "1~gold 1.8 M-4 13Q-5 20 0 20Q5 20 4 13;2deep M-7 -13Q0 -21 7 -13L0 -6Z"},
    {"boar",
     "=deep M7 -12L20 -17L16 -2Z;1deep M-6 -12L-3 -20L0 -16L3 -21L6 -12Z;tint M0 -14Q16 -14 17 3Q16 17 0 "
     "17Q-16 17 -17 3Q-16 -14 0 -14Z;"
     "pink r -7 2 14 10 5;=ink o 3 7 1.5;=white M7 15Q17 14 15 1Q13 9 8 10Z;=yellow M12 -6L4 -2Q10 1 12 -6Z;"
     "=~ink 1.6 M13 -7L4 -3;2gold r -12 -13 24 3.4 1.5"},
    {"dragon",
     "=gold M4 -11L8 -21L10 -16L16 -20L11 -8Z;=deep M9 -8L21 -9L16 -3L21 2L15 4L17 11L8 9Z;"
     "tint M0 -13Q12 -13 12 -3L8 6V15Q0 22 -8 15V6L-12 -3Q-12 -13 0 -13Z;pale r -7 5 14 8 4;=ink o 3 8 1.2;"
     "=yellow M11 -6L3 -1Q9 2 11 -6Z;=~ink 1.6 M12 -7L3 -2;=white M6 14L3 15L5 20Z;=~gold 1.1 M7 10Q16 11 15 "
     "19;"
     "1red o 0 -8 2.2"},
    {"bird",
     "deep M-7 -10L-9 -20L-3 -16L0 -22L3 -16L9 -20L7 -10Z;2=deep M10 -6L21 -12L18 4Z;"
     "tint M0 -14Q15 -14 15 2L18 14L10 12L7 19L0 15L-7 19L-10 12L-18 14L-15 2Q-15 -14 0 -14Z;"
     "=white M13 -6L3 -1Q10 6 13 -6Z;=ink o 8.5 -1 1.5;=~ink 1.8 M14 -7L3 -2;yellow M0 -2Q9 4 0 17Q-9 4 0 "
     "-2Z;"
     "1red o 0 -9 2.2"},
    {"insect",
     "=~deep 2 M4 -12Q9 -22 18 -17;2=~deep 2.4 M13 -2L20 -7L21 3M13 4L19 7L19 15;=white M4 10Q15 11 3 21Q7 "
     "15 1 13Z;"
     "tint M0 -14Q16 -14 15 0Q12 13 0 14Q-12 13 -15 0Q-16 -14 0 -14Z;deep M0 -14L4 -6L0 2L-4 -6Z;=red o 8 0 "
     "4.4;"
     "=shine o 7 -1.5 1.3;1=red o 3 7 1.8;1=red o 9 -8 1.8"},
    {"golem",
     "1=pale M7 -12L15 -21L15 -7Z;tint M-11 -16H9L16 -8V10L10 18H-10L-16 10V-9Z;deep M-16 -7H16V-2L0 1L-16 "
     "-2Z;"
     "=yellow M4 1.5L12 0V4H4Z;ink M-8 9H8L9 14H-9Z;=tint r 1.5 8 4 3.4 0;~ink 0.9 M-3 -16L-1 -12L-4 -8M12 "
     "6L10 9;"
     "2cyan M0 -15L3 -11L0 -7L-3 -11Z"},
    {"warlord",
     "1red M0 -12Q-4 -22 6 -22Q15 -21 15 -12Q9 -18 3 -11Z;2=gold M9 -8Q19 -9 18 -21Q24 -5 13 1Z;"
     "tint M-14 2Q-14 -14 0 -14Q14 -14 14 2L19 16L7 19H-7L-19 16Z;ink M-11 -1H11V6L6 17H-6L-11 6Z;"
     "=yellow M9.5 1L2.5 3.4Q7 7 9.5 1Z;deep M-8 9L0 7L8 9L5 18H-5Z;=~ink 0.9 M2 11V16;"
     "gold M-15 -4Q0 -9 15 -4V0Q6 -3 2 -1L0 6L-2 -1Q-6 -3 -15 0Z"},
    {"witch",
     "deep M0 -17Q16 -17 15 2L20 19H-20L-15 2Q-16 -17 0 -17Z;white M-10 -5Q0 -14 10 -5Q11 9 0 15Q-11 9 -10 "
     "-5Z;"
     "=tint M0 -16Q14 -16 13 6Q10 -5 0 -9Z;=tint M9 0L2.5 2Q7 6 9 0Z;=~ink 1.2 M9.5 -1L2.5 1.5;red M-3 9Q0 8 "
     "3 9Q0 13 -3 9Z;"
     "1gold M-10 -13L-12 -21L-5 -17L0 -22L5 -17L12 -21L10 -13Q0 -17 -10 -13Z;2red o 0 -5 1.4"},
    {"cat",
     "2deep M0 -19L8 -16L18 -13L17 -4L21 4L16 10L14 18L5 18L0 21L-5 18L-14 18L-16 10L-21 4L-17 -4L-18 -13L-8 "
     "-16Z;"
     "=tint o 11 -12 5;=deep o 11 -12 2.4;tint M0 -14Q15 -14 16 3Q13 16 0 17Q-13 16 -16 3Q-15 -14 0 -14Z;"
     "=white o 4 9 5;=~ink 1.3 M0 -11H4M0 -8H3M0 -5.5H4M0 -11V-5.5M15 3L11 5M14 8L11 8.5;=yellow M12 -4L4 "
     "0Q10 3 12 -4Z;"
     "=~ink 1.5 M13 -5L4 -1;ink M-3 4H3L0 8Z;=white M6 13L3 14L4.6 19Z"},
};

/// What beasts are called whose shape is no face by itself.
constexpr std::pair<std::string_view, std::string_view> facesOfShapes[] = {
    {"guard", "warlord"}, {"ghost", "skull"}, {"scorpion", "insect"}, {"bug", "insect"}};

// The word in front of the id gives the choices of kind, skin and rank separate keys, such as
// "kind1021" and "skin1021", so one doesn't simply follow from another. The result is used as an
// array index, so it has to stay from 0 to `count` - 1.
int choose(std::string_view what, std::string_view id, std::size_t count) {
  return pick(fmt::format("{}{}", what, id), static_cast<int>(count));
}

std::string_view faceOf(const Description& figure, std::string_view id) {
  // A face named outright wins over the shape. If both are missing the name stays empty and the id
  // decides below.
  std::string_view name = figure.value("face");
  if (name.empty()) name = figure.value("shape");
  // The loop goes on after a match, so a replaced name is compared with the later rows as well. No
  // face in the list is also a shape there, so a name changes at most once; a row that broke this
  // could chain. A `face` of ghost is turned into skull just as a `shape` would be.
  for (const auto& [shape, face] : facesOfShapes)
    if (shape == name) name = face;
  const std::string_view layers = monsterFaceDrawing(name);
  // A name without a drawing, or no name, falls back to one of the twelve faces by id. The size of
  // the table goes into the choice, so adding a face can change the look of monsters that depend
  // on this fallback.
  return layers.empty() ? monsterFaces[choose("kind", id, std::size(monsterFaces))].second : layers;
}

}  // namespace

// faceOf calls this from above to learn whether a name has a face, and relies on an empty view
// when it has none.
std::string_view monsterFaceDrawing(std::string_view name) { return findDrawing(monsterFaces, name); }

// The description goes to toneOf together with one of eight colour names picked by id. The length
// of the list is part of the pick, so adding a colour can give existing ids another one.
Tone monsterSkin(const Description& figure, std::string_view id) {
  static constexpr std::string_view skins[] = {"red",  "blue",   "green", "purple",
                                               "cyan", "orange", "grey",  "bronze"};
  return toneOf(figure, skins[choose("skin", id, std::size(skins))]);
}

void drawMonsterFace(Brush& b, std::string_view id, Vec2 center, float size) {
  // Cuts the id at its first dot, so "1021.png" becomes "1021". Without a dot, find returns npos
  // and substr keeps the whole id. This has to come before the lookup and the choices, so that
  // both spellings give the same monster.
  id = id.substr(0, id.find('.'));
  // One empty description serves the ids that have none. Being static, it outlives the reference
  // taken to it below.
  static const Description unknown;
  // Descriptions are looked up by the name of a picture, here the standing one, such as
  // "1021/stand_d4_0.png". A null answer is allowed and leads to `unknown`, where the id makes the
  // choices.
  const Description* known = describe(fmt::format("{}/stand_d4_0.png", id));
  const Description& figure = known ? *known : unknown;
  // The count is topRank + 1 because ranks start at 0 and topRank itself may be chosen.
  drawDrawing(b, faceOf(figure, id), center, size,
              {monsterSkin(figure, id), choose("rank", id, topRank + 1)});
}

}  // namespace engine::art
