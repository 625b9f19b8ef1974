/*
 * Turns the parts of a mail into what the mail window draws. isOfficial() decides for title, text
 * and sender alike whether a string is read as markup or taken literally.
 */
#include "gamecore/modules/social/social/mail/mail_text.h"

#include "engine/picture.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/util/clean_text.h"
#include "gamecore/util/replace.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

bool isOfficial(int mailKind) { return mailKind == MailKind::SYSTEM || mailKind == MailKind::GM; }

Text mailSender(std::string_view sender, int mailKind) {
  return isOfficial(mailKind) ? Text(sender) : Text("玩家" + quotedName(sender));
}

Markup mailTitle(std::string_view title, int mailKind) {
  constexpr std::string_view pictureMark = "img=";
  if (!isOfficial(mailKind)) return title;
  // Without a picture the title isn't split, so a bar in it stays visible.
  if (title.find(pictureMark) == title.npos) return Markup::of(std::string(title));
  Markup shown;
  // "img=gold|Gift" gives the picture and then "Gift"; the bar is dropped.
  for (const std::string_view part : split(title, "|")) {
    if (part.find(pictureMark) == part.npos) {
      shown += Markup::of(std::string(part));
      continue;
    }
    const std::string picture = fmt::format("#common/{}.png", replaceAll(part, pictureMark, ""));
    // A picture that doesn't exist is left out, and the rest of the title still shows.
    if (engine::pictureExists(picture)) shown += HtmlUtil::image(picture);
  }
  return shown;
}

Markup mailContent(const p_letter_info& mail) {
  return isOfficial(mail.type) ? Markup::of(mail.letter_content) : Markup(mail.letter_content);
}

void followMailLink(std::string_view href) {
  // The match minds case, so a scheme in capitals opens nothing.
  if (href.starts_with("http://") || href.starts_with("https://"))
    MessageDispatcher::getInstance().device.openUrl(std::string(href));
}
