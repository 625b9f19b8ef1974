// Texts of the game data that fill a part of a window.
#pragma once
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/scroll_view.h"

namespace ui {

/// Rich text as wide as the view, which scrolls when it is higher.
Own<ScrollView> newScrollingText(const Markup& text, Size view,
                                 HtmlOptions options = {.size = 18, .lineGap = 6});

/// A row of gameDesc as running text: without its indents, and with bullets for its empty pictures.
Markup helpText(int gameDesc);

/// A cell of rich text in which "0" stands for none.
Markup cellMarkup(std::string_view cell);

}  // namespace ui
