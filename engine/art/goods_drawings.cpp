// What lies in the bag besides equipment. Most have a plain middle, where a letter or a symbol can go.
#include "engine/art/drawing.h"

namespace engine::art {
namespace {

// Keeps a table of vector drawings for carried goods, each a name with a string of layers, and
// hands out the string for a name. Semicolons part the layers; a layer gives a colour word before
// a path (M), a rectangle (r) or a circle (o). The shapes surround the origin, about 22 units to
// each side. Neighbouring literals join without a gap: the bottle's "12 3.4 " and "1.5;" need the
// space at the break, or two numbers would run together as 3.41.5. The axe and the treasureMap
// have no tint layer; the others have at least one.
constexpr NamedDrawing goods[] = {
    {"bottle",
     "silver M-4 -14H4V-6Q15 -2 15 7Q15 19 0 19Q-15 19 -15 7Q-15 -2 -4 -6Z;"
     "tint M-12 2Q-6 -1 0 2Q6 5 12 2Q16 17 0 17Q-16 17 -12 2Z;bronze r -6 -19 12 6 2;2gold r -6 -9 12 3.4 "
     "1.5;"
     "~shine 1.8 M-10 5Q-11 10 -8 13;3=gold M6 -8Q18 -14 17 -1Q14 -8 7 -5Z"},
    {"vial",
     "tint M-4 -13H4V-9L11 -4L9 19H-9L-11 -4L-4 -9Z;red M-5 -13L-7 -20L0 -17L7 -20L5 -13Z;"
     "1trim r -10 16 20 4 1;2trim r -6 -11 12 3 1;~shine 1.6 M-7.5 -2L-6.5 12"},
    {"gourd",
     "brown r -2.5 -21 5 6 1;tint o 0 -9 8;tint o 0 8 12.5;red r -6.5 -4.5 13 4 2;~red 1.8 M5 -2Q14 -4 16 "
     "4M5 -2Q17 -9 19 -2;"
     "~shine 1.6 M-9 6Q-9 12 -5 15"},
    {"pill",
     "2=pale M9 -8Q18 -10 16 -20Q23 -8 13 -2Z;brown M-19 9H19Q15 19 0 19Q-15 19 -19 9Z;trim r -20 7 40 4 2;"
     "tint o 0 -3 13;~gold 1.4 M-12 1Q-4 9 3 3Q8 -1 12 1;shine o -5 -9 3"},
    {"pouch",
     "deep M-9 -19Q-4 -15 0 -19Q4 -15 9 -19L5 -9H-5Z;tint M-5 -10H5Q19 -1 17 11Q15 19 0 19Q-15 19 -17 11Q-19 "
     "-1 -5 -10Z;"
     "gold r -8 -12 16 4.5 2;~gold 1.8 M5 -9Q12 -9 14 -4"},
    {"parcel",
     "white M-17 -8L-11 -15H17V9L12 17H-17Z;bronze M12 -8L17 -15V9L12 17Z;~brown 1.4 M-17 -8H12M-2 17V-8L3 "
     "-15;"
     "tint M-2.5 -6L8 4.5L-2.5 15L-13 4.5Z;~brown 1.6 M0 -12Q-9 -22 -7 -13ZM0 -12Q10 -22 8 -13Z"},
    {"scroll",
     "white M-12 -14H12V14H-12Z;~tint 1.2 M-9 -10H9V10H-9Z;tint r -16 -19 32 6 3;tint r -16 13 32 6 3;"
     "=gold o 17 -16 3;=gold o 17 16 3"},
    {"book",
     "white M-11 -16H17V19H-11Z;tint r -16 -19 30 35 2;deep r -16 -19 6 35 1.5;~white 1 M-16 -12H-10M-16 "
     "-2H-10M-16 8H-10;"
     "gold M14 -19V-12L7 -19ZM14 16V9L7 16Z"},
    {"token",
     "~red 2 M-2 15L-4 21M2 15L4 21;trim M0 -20L6 -15L13 -13V11L0 17L-13 11V-13L-6 -15Z;"
     "tint M0 -13L10 -10V9L0 13.5L-10 9V-10Z;ink o 0 -16 1.4"},
    {"charm",
     "tint M-10 -20H10V20L5 17L0 20L-5 17L-10 20Z;~pale 1.2 M-7 -17H7V13H-7Z;~deep 1.4 M-4 -13L0 -10L4 -13;"
     "2=gold M10 -20L16 -17L10 -9Z;3=~red 1.8 M14 -15Q19 -2 15 10"},
    {"tablet",
     "grey M-4 -20L11 -16L17 4L10 19H-9L-17 7L-13 -13Z;deep M-3 -16L8.5 -13L13 4L7.5 15.5H-7L-13 6.5L-10 "
     "-10.5Z;"
     "~tint 1.6 M-3 -16L8.5 -13L13 4L7.5 15.5H-7L-13 6.5L-10 -10.5Z"},
    {"stone",
     "tint M-17 2L-9 -15L7 -18L18 -5L15 13L-3 19Z;pale M-17 2L-9 -15L7 -18L-3 -2Z;deep M-3 -2L15 4L18 -5L15 "
     "13L-3 19Z"},
    {"crystal",
     "deep M-3 16L-17 2L-18 -9L-8 -5L2 10Z;deep M3 16L17 4L19 -7L9 -3L-1 10Z;tint M0 -21L8 -11L5 16H-5L-8 "
     "-11Z;"
     "pale M0 -21V16H-5L-8 -11Z;grey M-14 19L-9 13L0 15L9 12L15 19Z"},
    {"ore",
     "grey M-19 12L-14 -5L-3 -15L11 -11L19 4L15 17H-11Z;tint M-11 -2L-4 -10L2 -4L-4 4Z;tint M5 0L12 -5L15 "
     "5L8 9Z;"
     "tint M-9 9L-1 8L2 14H-7Z;shine M-9 -2L-4 -8L-3 -3Z"},
    {"shard",
     "tint M-16 -9L2 -19L5 -11L13 -12L10 -3L17 2L4 18L-2 11L-12 14L-10 3Z;pale M-16 -9L2 -19L-2 -2L-10 3Z;"
     "1pale M13 12L19 10L17 18Z;2pale M-19 12L-15 18L-20 19Z"},
    {"gem",
     "2gold M-12 -17H12L21 -4L0 21L-21 -4Z;tint M-10 -14H10L17 -4L0 17L-17 -4Z;"
     "pale M-10 -14L-6 -4H-17ZM0 -14L6 -4H-6Z;deep M6 -4H17L0 17Z;~shine 1 M-6 -4L0 16"},
    {"hexgem",
     "2gold M0 -21L18 -10.5V10.5L0 21L-18 10.5V-10.5Z;tint M0 -17L15 -8.5V8.5L0 17L-15 8.5V-8.5Z;"
     "deep M15 -8.5V8.5L0 17L-15 8.5L0 0Z;pale M0 -17L-15 -8.5L0 0Z;tint M0 -11L9.5 -5.5V5.5L0 11L-9.5 "
     "5.5V-5.5Z"},
    {"pearl",
     "2=trim M6 14Q22 10 18 -10Q16 4 8 6Z;1trim M-11 20L-7 10H7L11 20Z;tint o 0 -2 14.5;"
     "~pale 1.8 M-7 4Q0 10 6 3Q9 -4 2 -5Q-3 -4 0 0;~shine 2 M-10 -5Q-8 -12 -1 -13"},
    {"feather",
     "tint M18 -20Q21 -4 9 5L4 4L5 9Q-4 15 -12 12Q-14 2 -7 -6L-4 -3L-3 -10Q6 -18 18 -20Z;"
     "pale M18 -20L-12 12Q-14 2 -7 -6L-4 -3L-3 -10Q6 -18 18 -20Z;~gold 1.6 M-18 19L12 -14"},
    {"key",
     "~tint 4 M-4 4L-17 17M-15 15L-10 20M-10 10L-6 14;tint o 7 -7 12;deep o 7 -7 7;red M7 -12L11 -7L7 -2L3 "
     "-7Z"},
    {"present",
     "tint r -15 -4 30 23 2;gold M0 -10Q-16 -25 -13 -12Q-11 -9 0 -10ZM0 -10Q16 -25 13 -12Q11 -9 0 -10Z;"
     "tint r -18 -11 36 8 2;gold r -3.5 -11 7 30 0;gold o 0 -12 3.2"},
    {"casket",
     "tint M-19 -2Q-20 -16 -9 -16H9Q20 -16 19 -2Z;deep r -19 -2 38 19 2;=trim M10 -16H14V17H10Z;"
     "trim r -20 -4 40 4 1;trim r -4.5 -6 9 11 2;ink o 0 0 1.6;2red o 0 -11 2.6"},
    {"openCasket",
     "tint M-17 -4L-19 -15Q-19 -21 -10 -21H10Q19 -21 19 -15L17 -4Z;deep M-14 -4L-15.5 -14Q-15 -18 -9 "
     "-18H9Q15 -18 15.5 -14L14 -4Z;"
     "=yellow o 11 -2 5;=gold o 5 -5 5;yellow o 0 -8 4.4;cyan M-9 -12L-5 -8L-9 -3L-13 -8Z;red M9 -11L13 -7L9 "
     "-2L5 -7Z;"
     "gold o 0 -1 4.6;tint r -19 1 38 18 2;=trim M10 1H14V19H10Z;trim r -20 0 40 4 1;trim r -4.5 2 9 10 "
     "2;ink o 0 7 1.6;"
     "shine M0 -19L1 -15L5 -14L1 -13L0 -9L-1 -13L-5 -14L-1 -15Z"},
    {"pass",
     "tint r -20 -14 40 28 4;~pale 1 M-16 -10H16V10H-16Z;shine M-8 -14H0L-12 14H-19Z;=pale M20 -14V-7L13 "
     "-14Z"},
    {"bars",
     "tint M-20 17L-17 6H-3L0 17Z;tint M0 17L3 6H17L20 17Z;tint M-10 5L-7 -6H7L10 5Z;"
     "1pale M-7 -7L-5 -16H5L7 -7Z;=~shine 1.2 M5 8H15"},
    {"heart",
     "tint M0 19Q-22 3 -18 -9Q-12 -21 0 -9Q12 -21 18 -9Q22 3 0 19Z;~shine 1.8 M-14 -5Q-13 -12 -7 -11"},
    {"worm",
     "~tint 5.5 M-15 12Q-16 -2 -7 2Q2 12 5 0Q6 -14 14 -9;ink o 14 -10 1;~silver 1.6 M-4 -20V-8Q-4 -2 -10 -5"},
    {"axe", "~brown 3.8 M-15 19L9 -15;silver M-1 -13L6 -17Q11 -8 21 -9Q20 4 8 9Q9 -2 -1 -6Z"},
    {"treasureMap",
     "white M-19 -13L-7 -17L6 -13L19 -17V13L6 17L-7 13L-19 17Z;bronze M-7 -17L6 -13V17L-7 13Z;"
     "~brown 1.3 M-15 10Q-12 -3 -3 3Q4 7 8 -2;~red 2.4 M8 -10L15 -3M15 -10L8 -3"},
};

}  // namespace

// The table is private to this file, so other code reaches the drawings through this lookup, and a
// new drawing needs a row above but no change here. The strings are literals and last as long as
// the program, so a view into them needs no owner. monsterFaceDrawing asks the same findDrawing,
// and faceOf takes an empty answer there to mean that the name has no drawing; a caller here has
// to allow for that answer too.
std::string_view goodsDrawing(std::string_view name) { return findDrawing(goods, name); }

}  // namespace engine::art
