// The little pictures on the icons of the main screen.
#include "engine/art/drawing.h"

namespace engine::art {
namespace {

constexpr NamedDrawing emblems[] = {
    {"helmet",
     "red M0 -12Q-3 -22 7 -22Q16 -21 15 -11Q9 -18 3 -11Z;"
     "silver M-14 2Q-14 -14 0 -14Q14 -14 14 2L17 16L6 18V4H-6V18L-17 16Z;ink M-9 0H9V5L5 7V17H-5V7L-9 5Z;"
     "gold M-15 -3Q0 -8 15 -3V1Q6 -2 2 0L0 9L-2 0Q-6 -2 -15 1Z;red o 0 -7 2.6"},
    {"scroll",
     "white M-12 -14H12V14H-12Z;brown r -16 -18 32 6 3;brown r -16 12 32 6 3;gold o -17 -15 3;gold o 17 -15 "
     "3;"
     "gold o -17 15 3;gold o 17 15 3;orange M3 -11L-8 2H-1L-4 11L8 -3H1Z"},
    {"anvil",
     "silver M-20 0H16V5Q8 6 7 11L12 17H-10L-5 11Q-6 7 -10 7Q-17 6 -20 0Z;brown M0 -13L19 -21L20 -17L2 -8Z;"
     "gold M-9 -17L0 -21L6 -6L-3 -2Z;~yellow 1.6 M-9 -4L-15 -9M-11 -2L-18 -4M9 -4L14 -7"},
    {"cauldron",
     "orange M0 -22Q11 -13 8 -4H-8Q-11 -10 -5 -16Q-4 -12 -2 -12Q-3 -17 0 -22Z;yellow M1 -14Q6 -9 4 -4H-3Q-4 "
     "-9 1 -14Z;"
     "~bronze 2.6 M-13 -3V-9H-18V-2M13 -3V-9H18V-2;bronze M-12 8L-14 19H-9L-5 11ZM12 8L14 19H9L5 11Z;"
     "bronze M-15 -2H15Q16 14 0 14Q-16 14 -15 -2Z;gold r -17 -5 34 5 2;cyan M0 2L4 6L0 10L-4 6Z"},
    {"crest",
     "gold M-8 -8L-21 -14Q-21 -6 -17 -3L-20 -2Q-18 5 -10 6ZM8 -8L21 -14Q21 -6 17 -3L20 -2Q18 5 10 6Z;"
     "gold M0 -18L13 -12V2Q12 12 0 19Q-12 12 -13 2V-12Z;red M0 -14L9.5 -10V2Q9 9 0 15Q-9 9 -9.5 2V-10Z;"
     "gold M0 -9L2.4 -3L8 -2.5L3.6 1.5L5 7.5L0 4L-5 7.5L-3.6 1.5L-8 -2.5L-2.4 -3Z"},
    {"pouch",
     "bronze M-9 -19Q-4 -15 0 -19Q4 -15 9 -19L5 -9H-5Z;bronze M-5 -10H5Q19 -1 17 11Q15 18 0 18Q-15 18 -17 "
     "11Q-19 -1 -5 -10Z;"
     "red r -8 -12 16 4.5 2;~red 2 M4 -9Q10 -6 10 0;gold o 0 6 7;ink r -2 4 4 4 0"},
    {"gift",
     "red r -14 -3 28 21 2;gold M0 -9Q-16 -24 -13 -11Q-11 -8 0 -9ZM0 -9Q16 -24 13 -11Q11 -8 0 -9Z;red r -17 "
     "-10 34 8 2;"
     "gold r -3.5 -10 7 28 0;gold o 0 -11 3.2"},
    {"stall",
     "brown M-15 -4H-12V10H-15ZM12 -4H15V10H12Z;green o -6 6 4;orange o 7 6 4;yellow o 0 5 4;bronze r -17 8 "
     "34 10 1;"
     "red M-14 -17H14L20 -5Q16 1 12 -5Q8 1 4 -5Q0 1 -4 -5Q-8 1 -12 -5Q-16 1 -20 -5Z;"
     "white M-8.5 -17H-3L-4 -5Q-8 1 -12 -5ZM8.5 -17H3L4 -5Q8 1 12 -5Z"},
    {"chest",
     "red M-17 -5Q-19 -18 -9 -18H9Q19 -18 17 -5Z;gold M-12 -18H-8V-5H-12ZM8 -18H12V-5H8Z;"
     "yellow M-16 2Q-12 -7 -6 -4Q0 -12 6 -4Q12 -7 16 2Z;cyan M-4 -6L0 -2L-4 2L-8 -2Z;red r -18 1 36 16 2;"
     "gold M-13 1H-9V17H-13ZM9 1H13V17H9Z;gold r -4 1 8 9 2;ink o 0 5.5 1.5"},
    {"envelope",
     "gold o 7 -16 5;gold o -5 -17 4;red r -13 -15 26 34 3;orange M-13 -13Q-13 -15 -10 -15H10Q13 -15 13 "
     "-13V-6Q0 3 -13 -6Z;"
     "gold o 0 -1 6;ink r -1.7 -2.7 3.4 3.4 0;~gold 1.2 M-7 11H7M-4 14.5H4"},
    {"cloud",
     "white M-11 6Q-20 6 -20 -2Q-20 -9 -12 -9Q-10 -18 0 -18Q9 -18 11 -10Q20 -10 20 -2Q20 6 11 6Z;"
     "green M-4 -6H4V6H11L0 19L-11 6H-4Z"},
    {"console", "silver r -18 -14 36 28 3;ink r -15 -9 30 20 1;~green 2.6 M-10 -4L-4 1L-10 6M0 7H9"},
    {"lantern",
     "~gold 1.6 M0 -22V-15M-3 14V21M0 14V22M3 14V21;red M-7 -14H7Q18 -11 18 -1Q18 9 7 12H-7Q-18 9 -18 -1Q-18 "
     "-11 -7 -14Z;"
     "~gold 1.1 M-4 -14Q-16 -1 -4 12M4 -14Q16 -1 4 12M0 -14V12;gold r -8 -17 16 4.5 1;gold r -8 11 16 4.5 1"},
    {"swords",
     "silver M-19 -19L-11 -17L9 5L5 9L-17 -11Z;silver M19 -19L11 -17L-9 5L-5 9L17 -11Z;"
     "~red 3.4 M9 9L15 15M-9 9L-15 15;~gold 3 M2 13L13 2M-2 13L-13 2;gold o 16.5 16.5 2.8;gold o -16.5 16.5 "
     "2.8"},
    {"demon",
     "white M-7 -11Q-16 -12 -15 -22Q-24 -11 -12 -2ZM7 -11Q16 -12 15 -22Q24 -11 12 -2Z;"
     "red M0 -14Q14 -14 14 0Q14 8 9 13L0 19L-9 13Q-14 8 -14 0Q-14 -14 0 -14Z;"
     "yellow M-11 -6L-2 -1Q-8 3 -11 -6ZM11 -6L2 -1Q8 3 11 -6Z;ink M-8 6Q0 9 8 6Q6 14 0 14Q-6 14 -8 6Z;"
     "white M-7 6L-3 7.5L-5 12ZM7 6L3 7.5L5 12Z"},
    {"gate",
     "cyan M-10 -4H10V18H-10Z;white M0 1Q6 8 0 16Q-6 8 0 1Z;red M-14 -8H-9V18H-14ZM9 -8H14V18H9Z;gold r -17 "
     "-6 34 4 1;"
     "blue M-21 -14Q-14 -11 -10 -19H10Q14 -11 21 -14Q19 -7 13 -7H-13Q-19 -7 -21 -14Z;gold r -11 -21 22 3 "
     "1.5"},
    {"crown",
     "gold M-18 -9L-9 1L0 -15L9 1L18 -9L14 12H-14Z;yellow r -15 10 30 6 2;white o -18 -10 2.6;white o 18 -10 "
     "2.6;"
     "white o 0 -16 3;red M0 -2L4 3L0 8L-4 3Z"},
    {"rune",
     "grey M-3 -20L12 -15L16 6L8 19H-9L-16 8L-13 -12Z;black M-2 -16L9 -12L12 5L6 15H-7L-12 7L-10 -10Z;"
     "~cyan 2.4 M-4 11V-11L5 -5L-4 1L6 10"},
    {"trophy",
     "~gold 2.6 M-10 -13H-18Q-18 -1 -8 0M10 -13H18Q18 -1 8 0;gold M-3 3H3L5 13H-5Z;gold M-12 -18H12Q13 4 0 "
     "6Q-13 4 -12 -18Z;"
     "brown r -11 12 22 7 1.5;red M0 -14L2 -9.5L6 -9L3 -6L4 -1.5L0 -4L-4 -1.5L-3 -6L-6 -9L-2 -9.5Z"},
    {"boat",
     "white M1 -21Q17 -10 15 4H1Z;red M-2 -15Q-13 -7 -14 4H-2Z;bronze M-20 5H20L12 15H-12Z;"
     "~cyan 2.6 M-18 17Q-13 12 -9 17Q-4 12 0 17Q4 12 9 17Q13 12 18 17"},
    {"ingot",
     "yellow o 0 -3 9.5;gold M-21 -8Q-10 2 0 2Q10 2 21 -8Q19 14 9 14H-9Q-19 14 -21 -8Z;~white 1.4 M-13 3Q-11 "
     "10 -6 10;"
     "white M12 -21L13.5 -16.5L18 -15L13.5 -13.5L12 -9L10.5 -13.5L6 -15L10.5 -16.5Z"},
    {"tag",
     "yellow M1 -18H18V-1L-2 19L-19 2Z;ink o 12 -12 2.4;~red 2.4 M4 -6L-6 10;red o -6.5 -1 2.8;red o 4.5 4 "
     "2.8"},
    {"target",
     "red o -1 2 17;white o -1 2 12.5;red o -1 2 8;yellow o -1 2 3.6;~bronze 2.4 M-1 2L14 -13;"
     "cyan M11 -11L12 -18L17 -22L17 -16L22 -16L18 -11Z"},
    {"jewel",
     "cyan M-10 -15H10L19 -4L0 18L-19 -4Z;white M-10 -15L-7 -4H-19ZM0 -15L7 -4H-7Z;blue M7 -4H19L0 18Z;"
     "~white 1 M-7 -4L0 18"},
    {"coins",
     "gold r -19 10 22 6 3;gold r -18 4 22 6 3;gold r -19 -2 22 6 3;gold r -17 -8 22 6 3;gold r -19 -14 22 6 "
     "3;"
     "yellow o 9 6 11;ink r 6 3 6 6 0"},
    {"calendar",
     "white r -16 -15 32 33 3;red M-16 -12Q-16 -15 -13 -15H13Q16 -15 16 -12V-6H-16Z;~gold 3 M-8 -19V-12M8 "
     "-19V-12;"
     "~red 3.6 M-4 2L1 -1V13"},
    {"sunrise",
     "orange M0 -21L4 -13L12 -17L11 -9L20 -8L14 -1L20 6L11 8L12 16L4 12L0 20L-4 12L-12 16L-11 8L-20 6L-14 "
     "-1L-20 -8L-11 -9L-12 "
     "-17L-4 -13Z;gold o 0 0 11;ink r -3 -3 6 6 0"},
    {"fireworks",
     "~yellow 2.4 M0 -7V-18M7 0H18M-7 0H-18M0 7V18;~pink 2.4 M5 -5L11 -11M-5 -5L-11 -11M5 5L11 11M-5 5L-11 "
     "11;"
     "cyan o 15 -15 2.4;cyan o -15 -15 2.4;cyan o 15 15 2.4;cyan o -15 15 2.4;white o 0 0 3.6"},
    {"rings", "~gold 4.5 o -7 0 11;~cyan 4.5 o 7 0 11;~gold 4.5 M-3 -10.2Q3 -7.5 4 -1"},
    {"drum",
     "~bronze 2.4 M-17 -20L-5 -10M17 -20L5 -10;red M-15 -5H15Q20 5 15 14Q0 21 -15 14Q-20 5 -15 -5Z;"
     "white M-15 -5Q0 -14 15 -5Q0 4 -15 -5Z;gold o -11 4 1.5;gold o -4 6 1.5;gold o 4 6 1.5;gold o 11 4 1.5;"
     "red o -5 -11 2.8;red o 5 -11 2.8"},
    {"ticket",
     "gold M-20 -12H20V-4Q14 0 20 4V12H-20V4Q-14 0 -20 -4Z;~red 2.6 M6 -7L-6 7;red o -6 -4 3;red o 6 4 3"},
    {"book",
     "blue M-20 -10H20V15H4L0 17L-4 15H-20Z;white M-17 -14Q-7 -17 0 -11V13Q-7 8 -17 11ZM17 -14Q7 -17 0 "
     "-11V13Q7 8 17 11Z;"
     "~bronze 1.2 M-13 -8L-4 -6M-13 -3L-4 -1M-13 2L-4 4M13 2L4 4;red M7 -15H12V-2L9.5 -5L7 -2Z"},
    {"bell",
     "bronze o 0 14 4.5;gold o 0 -16 3.4;gold M0 -15Q12 -15 12 -1Q12 7 17 12H-17Q-12 7 -12 -1Q-12 -15 0 -15Z;"
     "red M-12.5 3H12.5L14 7H-14Z"},
    {"rise", "yellow M0 0L16 13V20L0 9L-16 20V13Z;gold M0 -20L18 -3V6L0 -8L-18 6V-3Z"},
    {"whirl",
     "~cyan 3.4 M-16 4A16.5 16.5 0 0 1 6 -15.5M16 -4A16.5 16.5 0 0 1 -6 15.5;"
     "cyan M5 -21L14 -13L3 -10ZM-5 21L-14 13L-3 10Z;silver M0 -13L3.4 -8V4H-3.4V-8Z;~red 2.6 M0 6V11;~gold "
     "2.4 M-6 5H6"},
    {"blade",
     "silver M20 -20L17 -10L-4 10L-10 4L10 -17Z;~white 0.9 M18 -18L-6 6;~red 3.8 M-9 9L-15 15;~gold 3.4 M-13 "
     "0L0 13;"
     "gold o -17 17 3;cyan o -6.5 6.5 2.2"},
    {"pagoda",
     "white M-6 -13H6V-6H8V5H10V18H-10V5H-8V-6H-6Z;red M0 -22Q5 -14 12 -15Q10 -11 7 -11H-7Q-10 -11 -12 "
     "-15Q-5 -14 0 -22Z;"
     "red M-7 -7H7Q11 -3 16 -5Q14 0 10 0H-10Q-14 0 -16 -5Q-11 -3 -7 -7Z;red M-9 4H9Q14 8 20 6Q18 11 13 "
     "11H-13Q-18 11 -20 6Q-14 8 -9 4Z;"
     "ink r -3 12 6 6 0"},
    {"town",
     "silver M-19 1H-14V4H-10V1H10V4H14V1H19V18H-19Z;red r -9 -9 18 10 0;"
     "blue M-7 -19H7Q11 -11 19 -13Q17 -6 11 -6H-11Q-17 -6 -19 -13Q-11 -11 -7 -19Z;ink M-5 18V11Q0 3 5 "
     "11V18Z"},
    {"letter", "white r -19 -13 38 26 2;~bronze 1.4 M-18 12L-5 0M18 12L5 0M-18 -12L0 4L18 -12;red o 0 3 4.5"},
    {"podium",
     "silver r -19 3 13 15 1;bronze r 6 8 13 10 1;gold r -7 -4 14 22 1;"
     "yellow M0 -22L2.4 -16.5L8 -16L3.6 -12L5 -6.5L0 -9.5L-5 -6.5L-3.6 -12L-8 -16L-2.4 -16.5Z"},
    {"heart",
     "pink M0 18Q-22 2 -18 -9Q-12 -21 0 -9Q12 -21 18 -9Q22 2 0 18Z;~white 1.8 M-13 -5Q-12 -11 -7 -10"},
    {"banner",
     "red M-12 -14H12V19L0 11L-12 19Z;gold r -17 -17 34 4 2;gold M0 -23L3 -17H-3Z;gold o 0 -2 6.5;red M0 "
     "-6L4 -2L0 2L-4 -2Z"},
    {"party",
     "cyan o -11 -6 5;cyan M-20 12Q-20 0 -11 0Q-2 0 -2 12Z;green o 11 -6 5;green M20 12Q20 0 11 0Q2 0 2 12Z;"
     "gold M-12 18Q-12 1 0 1Q12 1 12 18Z;gold o 0 -8 7.5"},
    {"talk",
     "cyan M0 -4H15Q19 -4 19 0V9Q19 13 15 13V19L9 13H0Q-4 13 -4 9V0Q-4 -4 0 -4Z;"
     "white M-14 -17H6Q11 -17 11 -12V-1Q11 4 6 4H-6L-14 11V4Q-19 4 -19 -1V-12Q-19 -17 -14 -17Z;"
     "red o -11 -6 2;red o -4 -6 2;red o 3 -6 2"},
    {"trade", "yellow M-16 -13H5V-19L18 -9L5 1V-5H-16Z;cyan M16 5H-5V-1L-18 9L-5 19V13H16Z"},
    {"potion",
     "white M-4 -14H4V-6Q15 -2 15 7Q15 19 0 19Q-15 19 -15 7Q-15 -2 -4 -6Z;red M-12 4Q-6 1 0 4Q6 7 12 4Q14 16 "
     "0 16Q-14 16 -12 4Z;"
     "bronze r -6 -19 12 6 2"},
    {"hourglass",
     "white M-11 -15H11Q11 -4 3 0Q11 4 11 15H-11Q-11 4 -3 0Q-11 -4 -11 -15Z;orange M-7 -8H7L0 -1ZM0 6L9 "
     "14H-9Z;"
     "bronze r -15 -19 30 5 2;bronze r -15 14 30 5 2"},
    {"orb",
     "gold M-12 19L-7 9H7L12 19Z;green o 0 -3 15;~white 2 M-9 -5Q-8 -12 -1 -13;yellow M2 -7L4 -2L9 0L4 2L2 "
     "7L0 2L-5 0L0 -2Z"},
    {"jade",
     "~red 2 M0 -22V-12M-3 13L-4 21M3 13L4 21;green o 0 0 14;ink o 0 0 4.5;~white 1.2 M-10 -1Q-9 -9 -1 -10"},
    {"horn",
     "bronze M-19 9Q-2 9 4 -13L16 3Q2 18 -18 14Z;gold M2 -15L6 -17L19 2L15 5Z;~white 1.8 M12 -16L15 -20M17 "
     "-10L22 -12"},
};

}  // namespace

// The view points into string literals, so it stays valid for the whole run, and the constant
// table can be read on several threads without a lock. An unknown name gives an empty view, which
// the check of the description lines reports as a missing drawing. A new emblem needs a name that
// no earlier entry has, or it is never found; and since anyDrawing() asks gear and goods first, a
// name used there hides the emblem from it, though not from this function.
std::string_view emblemDrawing(std::string_view name) { return findDrawing(emblems, name); }

}  // namespace engine::art
