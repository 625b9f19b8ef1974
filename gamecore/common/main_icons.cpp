/*
 * Keeps the rules of all features in one multimap and answers a question by asking every entry
 * under the key. isOpen joins the answers with "and"; the other questions take the first answer
 * that differs from the type's default.
 */
#include "gamecore/common/main_icons.h"

#include "gamecore/log/log.h"

namespace MainIcons {
namespace {

struct Added : Subscription::Entry {
  Rules rules;
  // Emptying the rules silences the entry, as ask skips absent functions. It stays in the map, so
  // iterators there remain valid.
  void end() override { rules = {}; }
};

auto& added() {
  // Built on first use, so rules can be added during static initialisation in any order.
  static std::multimap<std::string, std::shared_ptr<Added>, std::less<>> all;
  return all;
}

template <class Answer, class Take>
void ask(std::string_view key, std::function<Answer()> Rules::*rule, Take take) {
  // Equal keys keep the order in which they were added, which decides whose answer is first. Each
  // rule is guarded by itself, so one that throws does not stop the others.
  for (auto [at, end] = added().equal_range(key); at != end; ++at)
    if (const auto& answer = at->second->rules.*rule) Log::guard(key, [&] { take(answer()); });
}

template <class Answer>
Answer firstAnswer(std::string_view key, std::function<Answer()> Rules::*rule) {
  Answer first{};
  ask(key, rule, [&](Answer answer) {
    // The remaining rules are still called after an answer is found; their results are dropped.
    if (first == Answer{}) first = std::move(answer);
  });
  return first;
}

}  // namespace

Subscription add(std::string_view key, Rules rules) {
  const auto entry = std::make_shared<Added>();
  entry->rules = std::move(rules);
  added().emplace(key, entry);
  return Subscription(entry);
}

std::optional<bool> isOpen(std::string_view key) {
  std::optional<bool> open;
  // Starts from true, so true and false give false. Without a rule the result stays empty, which
  // differs from false.
  ask(key, &Rules::openFunc, [&](bool answer) { open = open.value_or(true) && answer; });
  return open;
}

bool isNotice(std::string_view key) { return firstAnswer(key, &Rules::isNotice); }
bool lighton(std::string_view key) { return firstAnswer(key, &Rules::lightonFunc); }
std::int64_t getEndTime(std::string_view key) { return firstAnswer(key, &Rules::getEndTime); }
std::string getBtnTip(std::string_view key) { return firstAnswer(key, &Rules::getBtnTip); }
std::string getIconPath(std::string_view key) { return firstAnswer(key, &Rules::getIconPath); }

}  // namespace MainIcons
