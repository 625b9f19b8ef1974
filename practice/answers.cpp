#include "practice/answers.h"

#include <unordered_map>

#include "gamecore/log/log.h"
#include "gamecore/proto/catalogue.h"

namespace practice {
namespace {

struct All {
  std::unordered_map<std::uint32_t, Answer> byKey;
  std::vector<Answer> moments;
};
All& all() {
  static All all;
  return all;
}

}  // namespace

Answers::Answers(std::initializer_list<Answer> answers) {
  for (const Answer& answer : answers) {
    if (answer.moment != Answer::Moment::none)
      all().moments.push_back(answer);
    else if (!all().byKey.emplace(answer.key.value(), answer).second)
      Log::error("practice", "two answers to {}/{}", answer.key.module, answer.key.method);
  }
}

bool Answers::give(Player& player, MessageKey key, std::string_view body) {
  const auto found = all().byKey.find(key.value());
  if (found == all().byKey.end()) return false;
  Log::guard(ccprotoName::sendjustForDebug(key), [&] { found->second.take(player, body); });
  return true;
}

void Answers::tell(Player& player, Answer::Moment moment) {
  for (const Answer& answer : all().moments) {
    if (answer.moment == moment) Log::guard("a practice answer", [&] { answer.take(player, {}); });
  }
}

}  // namespace practice
