#include "practice/refusal.h"

#include "gamecore/config/tables/error_code.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/util/strings.h"

namespace practice {

std::string Refusal::reason() const {
  const auto* row = gameconfig::errorCode[code];
  if (!text.empty() || !row) return text;
  // Placeholders stand between bars: "人物等级未到达|string|级".
  const auto pieces = split(row->codeReason, "|");
  std::string filled;
  for (std::size_t i = 0; i < pieces.size(); i++) {
    if (i % 2 == 0) {
      filled += pieces[i];
    } else if (i / 2 < params.size()) {
      const ItemVoRow* item = pieces[i] == "item" ? gameconfig::itemVO[wholeNumber(params[i / 2])] : nullptr;
      filled += item ? item->name : std::string_view(params[i / 2]);
    }
  }
  return filled;
}

void refuse(int code) { throw Refusal{.code = code}; }
void refuse(int code, std::int64_t param) { throw Refusal{.code = code, .params = {std::to_string(param)}}; }
void refuse(std::string text) { throw Refusal{.text = std::move(text)}; }

}  // namespace practice
