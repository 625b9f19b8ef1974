// How a feature joins the server: a list of what it answers and what it listens to, in a file of its own.
//
//   const Answers mail = {
//       on([](Player& player, const m_mail_list_tos&) { player.send(player.kept<m_mail_list_toc>()); }),
//       whenLoggedIn([](Player& player) { ... }),
//       when([](Player& player, const Killed& kill) { ... }),
//   };
//
// Requests that nobody answers are ignored. Listeners of one event run in no particular order.
#pragma once
#include <functional>
#include <initializer_list>
#include <typeindex>

#include "practice/player.h"

namespace practice {

/// One entry of a feature's list.
struct Answer {
  std::function<void()> enlist;
};

struct Answers {
  Answers(std::initializer_list<Answer>);
};

namespace detail {

struct RequestRule {
  MessageKey key;
  std::function<void(Player&, std::string_view body)> take;
  std::function<bool(Player&, std::string_view body)> applies;  // empty: always
  bool needsCharacter = true;
};
Answer answering(RequestRule);
Answer hearing(MessageKey, std::function<void(Player&, std::string_view body)>);
Answer listening(std::type_index event, std::function<void(void* subject, void* event)>);
void notify(std::type_index, void* subject, void* event, Player* refused, bool mayRefuse);

struct CommonError {
  void operator()(Player& player, const auto&, const Refusal& refusal) const { player.sendError(refusal); }
};

template <class Ask, class Refused = CommonError>
RequestRule ruleOf(std::function<void(Player&, const Ask&)> work, Refused refused = {}) {
  return {Ask::messageKey, [work = std::move(work), refused](Player& player, std::string_view body) {
            const Ask ask = decode<Ask>(body);
            try {
              work(player, ask);
            } catch (const Refusal& refusal) {
              refused(player, ask, refusal);
            }
          }};
}

template <class Subject, class Event>
Answer listenerOf(std::function<void(Subject&, Event&)> work) {
  return listening(typeid(void(Subject*, std::remove_const_t<Event>*)),
                   [work = std::move(work)](void* subject, void* event) {
                     work(*static_cast<Subject*>(subject), *static_cast<Event*>(event));
                   });
}

}  // namespace detail

// --- Requests ---

/// `work(player, request)` answers the request that it names, once the player has a character. A refusal goes
/// to `refused(player, request, refusal)`, by default into m_common_error_toc.
template <class Work, class Refused = detail::CommonError>
Answer on(Work work, Refused refused = {}) {
  return detail::answering(detail::ruleOf(std::function(work), refused));
}

/// For a request that several features share: where `applies(player, request)`, this answers instead of `on`.
template <class Applies, class Work, class Refused = detail::CommonError>
Answer onIf(Applies applies, Work work, Refused refused = {}) {
  return [&]<class Ask>(std::function<void(Player&, const Ask&)> typed) {
    detail::RequestRule rule = detail::ruleOf(std::move(typed), refused);
    rule.applies = [applies](Player& player, std::string_view body) {
      return applies(player, decode<Ask>(body));
    };
    return detail::answering(std::move(rule));
  }(std::function(work));
}

/// Like `on`, but also before a character is chosen.
template <class Work, class Refused = detail::CommonError>
Answer onAnyTime(Work work, Refused refused = {}) {
  detail::RequestRule rule = detail::ruleOf(std::function(work), refused);
  rule.needsCharacter = false;
  return detail::answering(std::move(rule));
}

/// `on(buy, refusedIn<m_shop_buy_toc>)` puts a refusal into that reply's code and reason, and echoes the
/// request's `id`, `type` and `hero_seq`.
template <class Reply>
inline constexpr auto refusedIn = [](Player& player, const auto& ask, const Refusal& refusal) {
  Reply reply;
  if constexpr (requires { reply.err_code; }) reply.err_code = refusal.code;
  if constexpr (requires { reply.error_code; }) reply.error_code = refusal.code;
  if constexpr (requires { reply.reason_code; }) reply.reason_code = refusal.code;
  if constexpr (requires { reply.reason.size(); })
    reply.reason = refusal.reason();
  else if constexpr (requires { reply.reason; })
    reply.reason = refusal.code;
  if constexpr (requires { reply.id = ask.id; }) reply.id = ask.id;
  if constexpr (requires { reply.type = ask.type; }) reply.type = ask.type;
  if constexpr (requires { reply.hero_seq = ask.hero_seq; }) reply.hero_seq = ask.hero_seq;
  player.send(reply);
};

// --- Events: any struct. A feature declares its own in its header. ---

/// `work(Player&, const Event&)` or `work(Server&, const Event&)`; without const for events that collect.
template <class Work>
Answer when(Work work) {
  return detail::listenerOf(std::function(work));
}

/// Tells all listeners. One that refuses or fails stops neither the others nor the caller.
template <class Event>
void happen(Player& player, Event&& event) {
  detail::notify(typeid(void(Player*, std::remove_reference_t<Event>*)), &player, &event, &player, false);
}
template <class Event>
void happen(Server& server, Event&& event) {
  detail::notify(typeid(void(Server*, std::remove_reference_t<Event>*)), &server, &event, nullptr, false);
}
/// Like `happen`, but a listener's refusal becomes the caller's.
template <class Event>
void consult(Player& player, Event&& event) {
  detail::notify(typeid(void(Player*, std::remove_reference_t<Event>*)), &player, &event, &player, true);
}

enum class Moment {
  created,
  veteran,
  companion,
  loggedIn,
  entered,
  second,
  companionSecond,
  newDay,
  dayEnds,
  leaving,
  loggingOut
};
using PlayerWork = std::function<void(Player&)>;
Answer at(Moment, PlayerWork);
void happen(Player&, Moment);

// While a character is created it is on no map and hears nothing.
/// For every new character.
inline Answer whenCreated(PlayerWork work) { return at(Moment::created, std::move(work)); }
/// After that, for veterans and companions: give them the state of somebody who has played for weeks.
inline Answer forVeteran(PlayerWork work) { return at(Moment::veteran, std::move(work)); }
/// After that, for companions only.
inline Answer forCompanion(PlayerWork work) { return at(Moment::companion, std::move(work)); }

// The following are for clients only.
/// Behind the reply that lets the player into a map, on every map.
inline Answer whenEntered(PlayerWork work) { return at(Moment::entered, std::move(work)); }
/// After that, on the first map of a login: the place to push a feature's state.
inline Answer whenLoggedIn(PlayerWork work) { return at(Moment::loggedIn, std::move(work)); }
/// Once for each day on which the character plays: at midnight, or just before `whenLoggedIn`. The records of
/// `today` and `thisWeek` are fresh by then.
inline Answer whenNewDay(PlayerWork work) { return at(Moment::newDay, std::move(work)); }
/// For every character, online or not, in the last second of each day, while `today` still holds it: the
/// place to hand over what was reached and can't be claimed tomorrow. Also for the days that the server has
/// slept through.
inline Answer whenDayEnds(PlayerWork work) { return at(Moment::dayEnds, std::move(work)); }
/// While the player is on a map.
inline Answer everySecond(PlayerWork work) { return at(Moment::second, std::move(work)); }
/// Before a map is left, also by logging out.
inline Answer whenLeaving(PlayerWork work) { return at(Moment::leaving, std::move(work)); }
inline Answer whenLoggingOut(PlayerWork work) { return at(Moment::loggingOut, std::move(work)); }

// Events of the server.
struct ServerStarted {};
struct ServerSecond {};
struct ServerNewDay {};

// --- Companions ---

inline Answer everyCompanionSecond(PlayerWork work) { return at(Moment::companionSecond, std::move(work)); }

/// `work(companion, message)` runs a second after a companion was sent that message.
template <class Work>
Answer whenCompanionHears(Work work) {
  return [&]<class Message>(std::function<void(Player&, const Message&)> typed) {
    return detail::hearing(Message::messageKey, [typed](Player& self, std::string_view body) {
      typed(self, decode<Message>(body));
    });
  }(std::function(work));
}

// --- For the server itself ---

/// False when nobody answers this request.
bool answerRequest(Player&, MessageKey, std::string_view body);
void tellCompanion(Player&, MessageKey, std::string_view body);
/// Runs work; a failure is logged, and a refusal is sent to the player if there is one.
void guarded(Player*, std::string_view what, const std::function<void()>& work);

}  // namespace practice
