/*
 * Rebuilds a received chat line as new Markup, so that no tag of the sender gets through.
 * showPlayerText cuts the line to length, walks it from one opening bracket to the next, and hands
 * each complete link to rebuildLink, which formats it anew or refuses it. The stretches between
 * accepted links go through showPlayerWords, which strips tags before it turns expression codes
 * into markup. The length limit, the stripping and the link search share leadingTag, so they agree
 * on what counts as a tag.
 */
#include "gamecore/modules/social/chat/player_text.h"

#include <cctype>

#include "gamecore/common/game_names.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/util/clean_text.h"
#include "gamecore/util/replace.h"
#include "gamecore/util/strings.h"

namespace {

/// The tag that the text begins with; empty when its "<" is just a sign.
std::string_view leadingTag(std::string_view text) {
  // The shortest tag is one letter between brackets. The cast in the next test is needed because
  // isalpha is undefined for negative values, which bytes of Chinese text can be.
  if (text.size() < 3 || text[0] != '<') return {};
  if (text[1] != '/' && !std::isalpha(static_cast<unsigned char>(text[1]))) return {};
  // Stops at either bracket: when another opening one comes first, this one was only a sign, and
  // it can't swallow the tag behind it.
  const std::size_t end = text.find_first_of("<>", 1);
  return end != text.npos && text[end] == '>' ? text.substr(0, end + 1) : std::string_view();
}

/// Players can type 90 bytes; recognised speech is longer.
std::string_view withinLimit(std::string_view received) {
  constexpr std::size_t longest = 2048;  // bytes; five item links and a full text take half of it
  constexpr int mostSeen = 180;          // characters outside of tags; an expression's code has three
  received = received.substr(0, longest);
  int seen = 0;
  for (std::size_t at = 0; at < received.size();) {
    const std::size_t tag = leadingTag(received.substr(at)).size();
    // In UTF-8 the bytes after a character's first have the form 10xxxxxx, so a Chinese character
    // of three bytes counts once, and the cut falls before the 181st character, not within one.
    const bool begins = (received[at] & 0xc0) != 0x80;
    if (tag == 0 && begins && ++seen > mostSeen) return received.substr(0, at);
    at += std::max<std::size_t>(tag, 1);
  }
  return received;
}

/// The quoted value of the first attribute of that name.
std::string_view attributeIn(std::string_view markup, std::string_view nameAndEquals) {
  const std::size_t name = markup.find(nameAndEquals);
  if (name == markup.npos) return {};
  markup.remove_prefix(name + nameAndEquals.size());
  if (!markup.starts_with('"') && !markup.starts_with('\'')) return {};
  // The opening quote is still at the front, so the value must end with the same kind of quote. A
  // missing, unquoted or unclosed value is empty.
  const std::size_t end = markup.find(markup.front(), 1);
  return end == markup.npos ? std::string_view() : markup.substr(1, end - 1);
}

/// Without tags, and on one line.
std::string wordsIn(std::string_view text) {
  std::string words;
  while (!text.empty()) {
    const std::size_t tag = leadingTag(text).size();
    if (tag == 0) words += text.front();
    text.remove_prefix(std::max<std::size_t>(tag, 1));
  }
  return cleanLine(words);
}

bool isHexColor(std::string_view code) {
  // The search starts behind the "#", so a second one is refused. The code is later put between
  // quotes in a font tag, and only hex digits can get there.
  return code.size() == 7 && code[0] == '#' &&
         code.find_first_not_of("0123456789abcdefABCDEF", 1) == code.npos;
}

/// "mappos_map_x_y". The text is made from the numbers, so it can't name another place than it leads to.
std::optional<Markup> rebuildPosition(std::string_view target) {
  const auto parts = split(target, "_");
  if (parts.size() != 4) return {};
  const int mapId = wholeNumber(parts[1]);
  // The fallback -1 lies outside 0 to 255, so a coordinate that is no number is refused instead of
  // passing as cell 0.
  const MapCell cell{wholeNumber(parts[2], -1), wholeNumber(parts[3], -1)};
  const std::string_view mapName = GameUtil::getMapName(mapId);
  const auto onMap = [](int coordinate) { return coordinate >= 0 && coordinate <= 255; };
  if (mapName.empty() || !onMap(cell.tx) || !onMap(cell.ty)) return {};
  return positionLink(mapId, mapName, cell);
}

/// "chat_item=id=owner=1". Touching it only asks the server for that item.
std::optional<Markup> rebuildItem(std::string_view target, std::string_view inside,
                                  std::string_view outerColor) {
  const auto parts = split(target, "=");
  // "chat_item=57=9=1" splits into four parts, of which only 57 is used. The owner is dropped from
  // the new target.
  const int goodsId = parts.size() > 1 ? wholeNumber(parts[1]) : 0;
  if (goodsId <= 0) return {};
  const std::string_view innerColor = attributeIn(inside, "color=");
  // A colour inside the link wins over that of the font around it. When neither is a hex code, the
  // name goes without a font.
  const std::string_view color = isHexColor(innerColor) ? innerColor : outerColor;
  const Markup name = withPlainBrackets(wordsIn(inside));
  return HtmlUtil::link(isHexColor(color) ? markup("<font color='{}'>{}</font>", color, name) : name,
                        fmt::format("chat_item={}", goodsId), {.underline = true});
}

// Nothing means "not a known link", and showPlayerText then keeps the words as plain text.
std::optional<Markup> rebuildLink(std::string_view target, std::string_view inside, std::string_view color) {
  if (target.starts_with("event:")) target.remove_prefix(6);
  if (target.starts_with("mappos_")) return rebuildPosition(target);
  if (target.starts_with("chat_item=")) return rebuildItem(target, inside, color);
  return {};
}

}  // namespace

Markup showPlayerText(std::string_view received) {
  constexpr std::string_view linkEnd = "</a>";
  // The limit holds for the whole line here. showPlayerWords applies it again to each stretch,
  // which is never longer and so stays uncut.
  received = withinLimit(received);
  Markup shown;
  std::string_view color;  // of the font that is open; an item's link may stand in one
  std::size_t plainFrom = 0;
  const auto addPlain = [&](std::size_t to) {
    shown += showPlayerWords(received.substr(plainFrom, to - plainFrom));
  };
  for (std::size_t at = received.find('<'); at != received.npos; at = received.find('<', at + 1)) {
    const std::string_view tag = leadingTag(received.substr(at));
    // A closing font tag has no colour attribute, so this also resets color. Fonts aren't stacked:
    // after an inner one closes, the outer colour is not restored.
    if (tag.starts_with("<font") || tag.starts_with("</font")) color = attributeIn(tag, "color=");
    if (!tag.starts_with("<a ")) continue;
    const std::size_t inside = at + tag.size(), end = received.find(linkEnd, inside);
    // Without a closing tag from here on, no later link can be complete either, so the rest is
    // plain.
    if (end == received.npos) break;
    const auto link = rebuildLink(attributeIn(tag, "href="), received.substr(inside, end - inside), color);
    // plainFrom stays where it was, so the words of a refused link join the next plain stretch.
    // The search goes on inside it.
    if (!link) continue;
    addPlain(at);
    shown += *link;
    plainFrom = end + linkEnd.size();
    // Stands on the closing tag, and the search resumes one byte later, behind its bracket.
    at = end;
  }
  addPlain(received.size());
  return shown;
}

Markup showPlayerWords(std::string_view received) {
  return HtmlUtil::createHtmlExpression(withPlainBrackets(wordsIn(withinLimit(received))));
}

std::string withPlainBrackets(std::string text) {
  // "【系】" becomes "[系]". These brackets take several bytes each in UTF-8, so they are replaced as
  // strings, not as single chars.
  for (const char* opening : {"【", "〖", "［", "〔"}) text = replaceAll(text, opening, "[");
  for (const char* closing : {"】", "〗", "］", "〕"}) text = replaceAll(text, closing, "]");
  return text;
}

Markup positionLink(int mapId, std::string_view mapName, MapCell cell) {
  // The target has the form that rebuildPosition reads, four parts between underscores such as
  // "mappos_3_120_45". The two must change together.
  return HtmlUtil::link(fmt::format("我在[{},{},{}]", mapName, cell.tx, cell.ty),
                        fmt::format("mappos_{}_{}_{}", mapId, cell.tx, cell.ty), {.underline = true});
}
