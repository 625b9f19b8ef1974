// Puts a value in place of a word in a text of the game data: replaceAll(row->desc, "bossName", name).
#pragma once
#include <string>
#include <string_view>

/// What was put in is not searched again.
inline std::string replaceAll(std::string_view text, std::string_view word, std::string_view by) {
  std::string replaced;
  for (std::size_t at; !word.empty() && (at = text.find(word)) != text.npos;
       text.remove_prefix(at + word.size()))
    replaced.append(text.substr(0, at)).append(by);
  return replaced.append(text);
}
