// The test for advertisements. Its words are never shown or logged.
#include <algorithm>

#include "gamecore/config/tables/chat_config.h"
#include "gamecore/config/tables/chatshield.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/util/strings.h"

namespace {

/// Without blanks. A byte that begins no character is skipped.
std::u32string charactersOf(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) {
    const Utf8Character next = readUtf8(text);
    if (next.length > 0 && next.code != ' ') characters += next.code;
    text.remove_prefix(std::max(next.length, 1));
  }
  return characters;
}

struct ShieldData {
  struct Word {
    std::string_view text;
    std::u32string scattered;  // its characters count in any order; empty for a word in Latin letters
  };

  ShieldData() {
    for (const ChatshieldRow& row : gameconfig::chatshield) {
      std::u32string characters = charactersOf(row.word);
      if (row.is_add != 0) {
        lookAlikes += characters;
      } else if (!characters.empty()) {
        const bool latin = std::ranges::max(characters) < 0x80;
        words.push_back({row.word, latin ? U"" : std::move(characters)});
      }
    }
    if (const ChatConfigRow* row = gameconfig::chat_config["chat_shield_length"])
      limit = wholeNumber(row->value, limit);
  }

  /// Contact numbers and addresses are written with these.
  bool counts(char32_t character) const {
    const bool plain = character < 0x80 && (std::isalnum(static_cast<int>(character)) || character == '@');
    return plain || lookAlikes.find(character) != lookAlikes.npos;
  }

  std::vector<Word> words;
  std::u32string lookAlikes = U"❶❷❸❹❺❻❼❽❾❿０１２３４５６７８９";
  int limit = 6;
};

}  // namespace

bool ChatModel::shieldDeal(std::string_view text, std::optional<int> limit) {
  static const ShieldData shield;
  if (text.empty()) return false;
  const std::u32string characters = charactersOf(text);
  const auto occurs = [&](char32_t character) { return characters.find(character) != characters.npos; };
  for (const ShieldData::Word& word : shield.words) {
    if (text.find(word.text) != text.npos) return true;
    if (!word.scattered.empty() && std::ranges::all_of(word.scattered, occurs)) return true;
  }
  return std::ranges::count_if(characters, [](char32_t one) { return shield.counts(one); }) >=
         limit.value_or(shield.limit);
}
