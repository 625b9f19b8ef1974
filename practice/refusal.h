// Refusing a request. A refusal is thrown, ends the answer, and reaches the client as m_common_error_toc
// unless the answer names a reply for it (`refusedIn`). Check everything before changing anything.
#pragma once
#include <string>
#include <vector>

namespace practice {

/// The general rows of the table errorCode. It has rows for most features too: use their numbers.
namespace Error {
constexpr int system = 1, badRequest = 2, noSuchRow = 3, gold = 4, silver = 5, other = 6, bagFull = 7;
constexpr int material = 8;  // parameter: the item's type id
constexpr int boundGold = 21, highestLevel = 23, doneToday = 24, claimedOrUnearned = 25;
constexpr int level = 27, grade = 28;  // parameter: what is needed
constexpr int cooldown = 29, notOpen = 35, noSuchMap = 1101;
}  // namespace Error

struct Refusal {
  int code = Error::other;
  std::vector<std::string> params;
  std::string text;  // shown in place of the table's text

  /// `text`, or the table's text with the parameters filled in.
  std::string reason() const;
};

[[noreturn]] void refuse(int code);
[[noreturn]] void refuse(int code, std::int64_t param);
/// For refusals that the table has no row for.
[[noreturn]] void refuse(std::string text);

/// Refuses, with the arguments of `refuse`, unless the condition holds.
template <class Condition, class... Why>
void require(const Condition& holds, Why... why) {
  if (!holds) refuse(why...);
}

/// What a pointer points to; refuses when it is null: `auto& row = found(gameconfig::shop2[ask.id]);`
template <class T>
T& found(T* pointer, int code = Error::noSuchRow) {
  require(pointer, code);
  return *pointer;
}

}  // namespace practice
