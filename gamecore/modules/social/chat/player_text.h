// What another player said, made safe to show.
//
// The server passes a line on as it was sent, so whatever looks like markup in it may be forged. Three forms
// are known, and each is read and built anew: an expression, a link to an item, a link to a position. Every
// other tag is dropped, and all that remains is plain text that can't be taken for a line of the system.
#pragma once
#include "gamecore/manager/grid.h"
#include "gamecore/ui/text.h"

Markup showPlayerText(std::string_view received);
/// The same without links, for what can't hold a real one: the loudspeaker, and recognised speech.
Markup showPlayerWords(std::string_view received);

/// A line that wraps before "【系】", or what looks like it, could be taken for one of the system's own.
std::string withPlainBrackets(std::string text);

/// "我在[map,x,y]" as a link that leads there.
Markup positionLink(int mapId, std::string_view mapName, MapCell cell);
