/*
 * Turns texts of the game data into markup and puts rich text into a view that scrolls vertically.
 */
#include "gamecore/ui/long_text.h"

#include "gamecore/config/tables/game_desc.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/util/replace.h"

namespace ui {

Own<ScrollView> newScrollingText(const Markup& text, Size view, HtmlOptions options) {
  // Replaces whatever width the caller's options held.
  options.width = view.width;
  return newScrollview(Dir::VER, newHtmlLabel(text, std::move(options)), view);
}

Markup helpText(int gameDesc) {
  const GameDescRow* row = gameconfig::gameDesc[gameDesc];
  // A row that isn't found gives an empty text.
  return Markup::of(replaceAll(replaceAll(row ? row->desc : "", "&nbsp;", ""), "<img>",
                               HtmlUtil::image("#common/tip_icon.png").string()));
}

Markup cellMarkup(std::string_view cell) { return cell == "0" ? Markup() : Markup::of(std::string(cell)); }

}  // namespace ui
