// The title and the text of a mail as they are shown. Only mail of the system and of the game masters may
// bring markup; what a player wrote is shown as it stands.
#pragma once
#include "gamecore/proto/letter.h"
#include "gamecore/ui/text.h"

bool isOfficial(int mailKind);
/// A player may be called like the system.
Text mailSender(std::string_view sender, int mailKind);
/// A title with "img=" is made of parts between bars; "img=gold" is the picture "#common/gold.png".
Markup mailTitle(std::string_view title, int mailKind);
Markup mailContent(const p_letter_info& mail);
/// Opens a web address in the browser, and nothing else.
void followMailLink(std::string_view href);
