// What heroes wear, for the icons of equipment. A higher rank adds ornaments.
#include "engine/art/drawing.h"

namespace engine::art {
namespace {

// Each row is a name and its drawing, a list of parts separated by semicolons, in coordinates
// around 0 0 with y growing downward. Outlines use the path letters of SVG. Parts are listed from
// back to front: the shield gives its trim from y = -19 to 20 before the tint from -15 to 16 that
// lies inside it. Neighboring literals join into one string, so a blank before a closing quote
// counts: in the staff, "Q5 " and "10 4 17" would become Q510 without it. Likewise a literal that
// ends with a part needs its semicolon if another follows.
constexpr NamedDrawing gear[] = {
    {"sword",
     "2pale M3 -12L8 -20L9 -12ZM12 -3L20 -8L12 -9Z;pale M20 -20L18 -11L-3 10L-10 3L11 -18Z;"
     "tint M20 -20L18 -11L-3 10L-6.5 6.5Z;~brown 3.8 M-9 9L-15 15;~trim 3.4 M-13 0L0 13;"
     "2trim M-16 -6Q-9 -2 -6 6Q2 9 6 16Q-4 16 -9 9Q-16 4 -16 -6Z;trim o -17 17 3;1red o -7 7 2.4;"
     "3~gold 1 M-1 1L2 0L1 -3L5 -3L5 -7L9 -7L10 -11"},
    {"staff",
     "~brown 3.6 M-18 19L7 -6;1~trim 4.4 M-18 19L-16 17M-3 4L0 1;"
     "trim M2 -17Q-3 -6 3 -2Q7 4 18 -1Q8 0 7 -6Q1 -8 2 -17Z;2trim M-2 -1Q-12 -5 -9 -16Q-6 -7 1 -5Z;"
     "2trim M2 3Q6 13 17 10Q8 7 6 0Z;tint o 11 -10 7.5;shine o 9 -13 2.4;3~red 1.6 M-2 4Q1 11 -1 18M-2 4Q5 "
     "10 4 17"},
    {"sabre",
     "pale M-9 3Q8 -8 13 -21Q22 -12 16 -3Q8 7 -3 10Z;tint M-9 3Q8 -8 13 -21L15 -17Q11 -3 -6 6Z;"
     "~brown 3.8 M-8 9L-14 15;~trim 3.4 M-12 1L-1 13;~trim 2 o -16.5 17 2.6;1red o -6.5 7 2.2;"
     "2~gold 1.3 o 0 -6 2;2~gold 1.3 o 5 -11 2;3~gold 1.3 o 9 -17 2"},
    {"armor",
     "3=red M8 -14L20 -6L18 18L8 14Z;=deep M1 6H11L15 18L3 20Z;tint M-8 -17Q0 -11 8 -17L13 -12L10 8H-10L-13 "
     "-12Z;"
     "=pale M8 -17Q20 -18 20 -5L12 -4Z;2=trim M12 -16L20 -21L18 -11Z;=~trim 1.4 M0 -2Q7 -1 10 -7M12 -4L20 -5;"
     "trim r -11 5 22 4.5 1;1trim o 0 -5 4.4;1red o 0 -5 2.4;2trim M-4 9H4L3 17L0 20L-3 17Z"},
    {"cloth",
     "=deep M8 -16L15 -12L21 6L12 9L8 -2Z;tint M-8 -17Q0 -12 8 -17L9 0L14 19H-14L-9 0Z;"
     "pale M-2 3H2L5 19H-5Z;~trim 2.2 M-7 -16L3 0M7 -16L0 -6;trim r -9.5 0 19 4.5 1;1=~trim 1.8 M20.5 5L12 8;"
     "1red o 0 2.2 2.6;2=trim M6 -18L17 -17L14 -10L8 -11Z;3~gold 1.6 M-13 17H13"},
    {"coat",
     "=deep M7 -16L17 -11L19 3L13 4L9 -4Z;tint M-8 -16H8L10 3L15 16L4 19L0 8L-4 19L-15 16L-10 3Z;"
     "=pale M0 -5L5 -20L13 -17L9 -9Z;~brown 2.6 M-8 -8L9 3;trim r -10 2 20 4 1;1cyan o 0 4 2.6;"
     "2=trim M11 -15L21 -16L17 -8Z;3=~gold 1.5 M14 15L5 17.5"},
    {"necklace",
     "~trim 2 M0 4Q-19 -4 -13 -18M0 4Q19 -4 13 -18;1=pale o 13.5 -9 2.8;1=pale o 8.5 -1 2.8;"
     "2=trim M3 7Q11 2 17 5Q13 13 4 14Z;trim M0 0L9 9L0 21L-9 9Z;tint M0 3.4L6 9.2L0 17L-6 9.2Z;"
     "shine M0 4.5L-4.5 9H0Z;3=tint M14 8L16.5 14L14 18L11.5 14Z"},
    {"belt",
     "2=deep M4 6H11L14 19L7 17Z;tint M-20 -8Q0 -1 20 -8V5Q0 12 -20 5Z;~trim 1.2 M-19 -5.5Q0 1 19 -5.5M-19 "
     "3Q0 9.5 19 3;"
     "1=trim o 14 0 2;3=trim M5 -5L14 -15L13 -4Z;trim M0 -10L8 -6V8L0 13L-8 8V-6Z;deep o 0 1 4.4;1pale o 0 1 "
     "3"},
    {"boot",
     "deep M-16 -18H-4V2Q4 4 5 12H-17Z;tint M-7 -15H7L6 5Q18 7 19 17H-8Z;brown r -9 15.5 29 4 1.5;"
     "trim r -9 -17 18 6 1.5;1~trim 1.5 M-6 -3H5M-6 2H5;2trim M9 7Q18 8 19 16H9Z;2red o 0 -14 2;"
     "3white M-6 8Q-19 6 -20 -6Q-13 -2 -6 0Z"},
    {"helmet",
     "1red M0 -12Q-3 -21 6 -21Q14 -20 14 -12Q9 -18 3 -11Z;2=trim M10 -6Q20 -8 19 -20Q24 -4 13 2Z;"
     "tint M-14 2Q-14 -14 0 -14Q14 -14 14 2L17 16L6 19V4H-6V19L-17 16Z;ink M-9 0H9V5L5 7V16H-5V7L-9 5Z;"
     "trim M-15 -3Q0 -8 15 -3V1Q6 -2 2 0L0 9L-2 0Q-6 -2 -15 1Z;1pale o 0 -7 2.6;3=~gold 1.4 M16 14L7 17"},
    {"ring",
     "~trim 4.6 o 0 7 11;~shine 1.2 M-10 3Q-8 -2 -4 -3;2=trim M4 -3Q15 -4 17 -14Q9 -12 4 -9Z;"
     "tint M-6 -18H6L10 -11L0 -1L-10 -11Z;shine M-5 -17H1L-3 -11H-8.5Z;1=pale o 9 -1 2.4;3red o 0 18 2.4"},
    {"bracelet",
     "~deep 6 M-15 0Q-15 -12 0 -12Q15 -12 15 0;tint M-19 -3Q0 12 19 -3V6Q0 23 -19 6Z;"
     "~trim 1.8 M-19 -3Q0 12 19 -3M-19 6Q0 23 19 6;1=trim o 12 6.5 2.4;2trim M0 -2L7 9L0 20L-7 9Z;"
     "1pale o 0 9.5 3.6;3=trim M17 -3L21 -14L13 -8Z"},
    {"shield",
     "2=trim M10 -8L21 -15Q22 0 12 7Z;trim M0 -19L16 -13V1Q15 13 0 20Q-15 13 -16 1V-13Z;"
     "tint M0 -15L12.5 -10V1Q11 10 0 16Q-11 10 -12.5 1V-10Z;deep M0 -15L12.5 -10V1Q11 10 0 16Z;"
     "1~gold 1.6 M0 -14V15M-12 -2H12;trim o 0 -2 4.6;3red o 0 -2 2.8"},
    {"buckler",
     "2trim M0 -21L5 -14H-5ZM0 21L5 14H-5Z;2=trim M21 0L14 5V-5Z;trim o 0 0 17;tint o 0 0 13.5;"
     "~pale 1.4 M0 -11L9.5 5.5H-9.5ZM0 11L9.5 -5.5H-9.5Z;1pale o 0 0 3.4"},
    {"medal",
     "=tint M1 -4L4 -20H13L7 -2Z;2=trim M7 2L21 -3Q19 10 9 13Z;trim o 0 7 12;tint o 0 7 8.6;"
     "gold M0 0L2 4.6L7 5L3.2 8.4L4.4 13.2L0 10.6L-4.4 13.2L-3.2 8.4L-7 5L-2 4.6Z;3red o 0 -6 2.8"},
    {"talisman",
     "~red 1.8 M0 -21V-15M-3 15L-4 21M3 15L4 21;2=trim M8 -8L18 -13L15 2L8 7Z;trim M0 -18L11 -12V12L0 17L-11 "
     "12V-12Z;"
     "tint M0 -14L8 -10V10L0 13.5L-8 10V-10Z;pale M0 -8Q7 2 4.5 5.5Q0 10 -4.5 5.5Q-7 2 0 -8Z"},
    {"pendant",
     "~trim 1.8 M-12 -20L0 -9L12 -20;2=trim M5 -3Q14 -9 19 -4Q16 5 8 7Z;trim M0 -11Q15 7 9 15Q0 24 -9 15Q-15 "
     "7 0 -11Z;"
     "tint M0 -5Q10 8 6.5 13Q0 19 -6.5 13Q-10 8 0 -5Z;~shine 1.6 M-3 4Q-6 9 -4 12;1red o 0 -10 2.8"},
    {"disc",
     "~red 2 M0 -21V-12M-3 12L-5 21M0 12V21M3 12L5 21;2=trim M10 -8L20 -11Q21 2 11 6Z;1trim o 0 -1 15;"
     "tint o 0 -1 13;~pale 1 o 0 -1 8.5;ink o 0 -1 3.8;~shine 1.6 M-10 -3Q-9 -10 -2 -11"},
    {"earring",
     "=~trim 1.8 M6 -14Q6 -20 11 -19Q15 -17 10 -10V-4;=trim o 10 -5 3;=tint M10 -2Q20 11 15 16Q10 20 5 16Q0 "
     "11 10 -2Z;"
     "=shine o 8 11 1.8"},
    {"bracer",
     "tint M-18 9L4 -18L18 -6L-7 19Z;~trim 3.6 M-17 9L-7 18M4 -17L17 -6;trim M8 -19L20 -20L19 -9Z;"
     "trim o 0 1 5.6;pale o 0 1 3.4"},
    {"seal",
     "tint M-8 1Q-13 -8 -7 -12L-9 -19L-3 -15H3L9 -19L7 -12Q13 -8 8 1Z;=ink o 3.6 -8 1.3;trim r -15 -1 30 5 "
     "1.5;"
     "tint r -14 4 28 12 1;red r -14 15 28 4 1;~pale 1.2 M-9 8H-3V12H-9ZM3 8H9V12H3Z"},
    {"crown",
     "deep M-13 6Q-14 -12 0 -12Q14 -12 13 6Z;gold M-18 -9L-9 1L0 -15L9 1L18 -9L14 12H-14Z;"
     "tint r -15 10 30 6 2;=white o 18 -10 2.6;white o 0 -16 3;tint M0 -2L4 3L0 8L-4 3Z"},
    {"wing",
     "2=deep M2 6Q12 6 16 19Q6 18 1 11Z;=tint M1 3Q3 -13 21 -18Q21 -10 17 -7L20 -6Q19 0 14 1L16 4Q11 11 2 9Z;"
     "=pale M1 3Q3 -13 21 -18Q13 -8 8 -5Q6 2 1 3Z;1trim M0 -3L4 4L0 12L-4 4Z;3red o 0 4 1.8"},
    {"horse",
     "deep M-2 -16Q18 -14 19 8L15 6L18 18H6Z;tint M-9 19Q-8 8 -3 2L-12 6Q-19 6 -19 0L-8 -13L-8 -20L-2 -15Q13 "
     "-10 13 19Z;"
     "ink o -7 -7 1.5;ink o -16 1 1;~trim 1.6 M-13 -5L-9 4M-10 0L1 -7L0 1;2trim M-9 13Q2 17 13 10V16Q2 22 -9 "
     "19Z;"
     "3gold M-11 -11L-19 -20L-8 -14Z"},
    {"flame",
     "2=deep M8 14Q22 8 18 -8Q15 0 10 0Z;tint M1 -21Q4 -10 11 -5Q18 5 11 14Q0 24 -11 14Q-17 6 -11 -6Q-9 -1 "
     "-6 0Q-8 -12 1 -21Z;"
     "pale M1 -6Q10 6 6 13Q0 19 -6 13Q-9 7 -3 3Q0 0 1 -6Z;1white o 0 11 3.2"},
    {"formation",
     "trim M-8 -19H8L19 -8V8L8 19H-8L-19 8V-8Z;deep M-6.6 -16H6.6L16 -6.6V6.6L6.6 16H-6.6L-16 6.6V-6.6Z;"
     "=~pale 1.6 M0 -13H3M0 13H3M13 -3V3M7 -11L11 -7M7 11L11 7;white o 0 0 8.5;"
     "tint M0 -8.5A8.5 8.5 0 0 1 0 8.5A4.2 4.2 0 0 1 0 0A4.2 4.2 0 0 0 0 -8.5Z;white o 0 4.2 1.4;tint o 0 "
     "-4.2 1.4"},
    {"lotus",
     "=deep M0 15Q15 18 21 4Q8 2 0 15Z;=tint M0 14Q17 10 16 -9Q3 -4 0 14Z;pale M0 14Q-14 0 0 -17Q14 0 0 14Z;"
     "1gold r -8 13 16 4 2;2gold o 0 2 2.8"},
    {"spirit",
     "tint M0 -19Q14 -18 14 -3Q14 8 6 13Q0 17 3 21Q-15 14 -14 -3Q-14 -18 0 -19Z;pale o 0 -5 9;"
     "=ink M2 -4L7 -8L6 -2Z;2trim M-8 -16L-6 -22L0 -18L6 -22L8 -16Z"},
};

}  // namespace

// The table has internal linkage, so other files reach it through this function. Its texts are
// string literals that last as long as the program, so a view into them stays valid. A new piece
// needs nothing more than a row above, under a name that is not yet taken there.
std::string_view gearDrawing(std::string_view name) { return findDrawing(gear, name); }

}  // namespace engine::art
