// What the server answers, one file a protocol area. A feature adds a file of its own:
//
//   const Answers mail = {
//       on([](Player& player, const m_mail_list_tos&) { player.send(player.kept<m_mail_list_toc>()); }),
//   };
//
// Requests that nobody answers are ignored.
#pragma once
#include <functional>
#include <initializer_list>

#include "practice/player.h"

namespace practice {

struct Answer {
  MessageKey key;  // zero: not a request but a moment
  std::function<void(Player&, std::string_view body)> take;
  enum class Moment { none, enteredMap, everySecond, leaves } moment = Moment::none;
};

template <class Ask>
Answer answerOf(std::function<void(Player&, const Ask&)> work) {
  return {Ask::messageKey, [work = std::move(work)](Player& player, std::string_view body) {
            work(player, decode<Ask>(body));
          }};
}
/// `work(player, request)` answers the request that it names.
template <class Work>
Answer on(Work work) {
  return answerOf(std::function(work));
}

inline Answer at(Answer::Moment moment, std::function<void(Player&)> work) {
  return {{}, [work = std::move(work)](Player& player, std::string_view) { work(player); }, moment};
}
/// Behind the reply that lets the player into a map.
inline Answer whenEntered(std::function<void(Player&)> work) {
  return at(Answer::Moment::enteredMap, std::move(work));
}
/// While the player is on a map.
inline Answer everySecond(std::function<void(Player&)> work) {
  return at(Answer::Moment::everySecond, std::move(work));
}
/// Before the connection or the map is left.
inline Answer whenLeaving(std::function<void(Player&)> work) {
  return at(Answer::Moment::leaves, std::move(work));
}

class Answers {
 public:
  Answers(std::initializer_list<Answer>);

  /// False when nobody answers this request.
  static bool give(Player&, MessageKey, std::string_view body);
  static void tell(Player&, Answer::Moment);
};

}  // namespace practice
