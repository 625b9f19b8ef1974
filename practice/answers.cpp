/*
 * Keeps one registry of handlers and runs them. Building an Answers list calls each entry's
 * closure, which files a handler under a message key, an event type or a moment. Afterwards
 * answerRequest picks one rule for a request, while notify, happen and tellCompanion go through
 * the handlers under theirs. Refusals travel as exceptions: those that reach guarded go to the
 * player or the log, and notify with mayRefuse lets them through to its caller.
 */
#include "practice/answers.h"

#include <unordered_map>

#include "gamecore/log/log.h"
#include "gamecore/proto/catalogue.h"

namespace practice {
namespace {

constexpr double kCompanionDelay = 1;

struct Registry {
  std::unordered_map<std::uint32_t, std::vector<detail::RequestRule>> requests;  // conditional ones first
  std::unordered_map<std::uint32_t, std::vector<std::function<void(Player&, std::string_view)>>> hearers;
  std::unordered_map<std::type_index, std::vector<std::function<void(void*, void*)>>> listeners;
  std::unordered_map<Moment, std::vector<PlayerWork>> moments;
};
// Built on first use: the lists are globals of other files, whose order of construction isn't
// fixed.
Registry& registry() {
  static Registry all;
  return all;
}

}  // namespace

Answers::Answers(std::initializer_list<Answer> answers) {
  for (const Answer& answer : answers) answer.enlist();
}

Answer detail::answering(RequestRule rule) {
  return {[rule = std::move(rule)] {
    auto& rules = registry().requests[rule.key.value()];
    // Rules with a condition go to the front, the newest first, and the one without stays last; so
    // a look at the back finds a second plain `on`, which is logged and dropped.
    if (!rule.applies && !rules.empty() && !rules.back().applies)
      Log::error("practice", "two answers to {}/{}: remove one, or use onIf", rule.key.module,
                 rule.key.method);
    else
      rules.insert(rule.applies ? rules.begin() : rules.end(), rule);
  }};
}

Answer detail::hearing(MessageKey key, std::function<void(Player&, std::string_view)> work) {
  return {[key, work = std::move(work)] { registry().hearers[key.value()].push_back(work); }};
}

Answer detail::listening(std::type_index event, std::function<void(void*, void*)> work) {
  return {[event, work = std::move(work)] { registry().listeners[event].push_back(work); }};
}

void detail::notify(std::type_index type, void* subject, void* event, Player* refused, bool mayRefuse) {
  for (const auto& listener : registry().listeners[type]) {
    // Unguarded, a refusal also keeps the listeners behind it from running.
    if (mayRefuse)
      listener(subject, event);
    else
      guarded(refused, "a practice listener", [&] { listener(subject, event); });
  }
}

Answer at(Moment moment, PlayerWork work) {
  return {[moment, work = std::move(work)] { registry().moments[moment].push_back(work); }};
}

void happen(Player& player, Moment moment) {
  // A listener may send the player to another map; the rest of these rely on being on one.
  const bool needsMap = moment == Moment::entered || moment == Moment::second;
  for (const PlayerWork& work : registry().moments[moment]) {
    if (needsMap && !player.map) return;
    guarded(&player, "a practice listener", [&] { work(player); });
  }
}

bool answerRequest(Player& player, MessageKey key, std::string_view body) {
  bool answered = false;
  guarded(&player, ccprotoName::sendjustForDebug(key), [&] {
    for (const detail::RequestRule& rule : registry().requests[key.value()]) {
      if (rule.needsCharacter && !player.character) continue;
      if (rule.applies && !rule.applies(player, body)) continue;
      // Set before the work, so a request that is refused still counts as answered.
      answered = true;
      return rule.take(player, body);
    }
  });
  return answered;
}

void tellCompanion(Player& companion, MessageKey key, std::string_view body) {
  // The body is copied, as the view may be gone when the delay is over.
  for (const auto& hear : registry().hearers[key.value()])
    companion.after(kCompanionDelay, [hear, body = std::string(body)](Player& self) { hear(self, body); });
}

void guarded(Player* player, std::string_view what, const std::function<void()>& work) {
  try {
    Log::guard(what, work);
  } catch (const Refusal& refusal) {
    // Null for events of the server, which have nobody to tell.
    if (player)
      player->sendError(refusal);
    else
      Log::warn("practice", "{} refused: {}", what, refusal.reason());
  }
}

}  // namespace practice
