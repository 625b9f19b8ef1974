// The link router: turns the links of tables and rich text into walks and window openings.
#include <charconv>

#include "gamecore/common/feature.h"
#include "gamecore/common/travel.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/services/configEvent/config_event_events.h"
#include "gamecore/modules/services/configEvent/link_targets.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/util/strings.h"

namespace {

// The whole trimmed piece must be a number: " 2 " gives 2, while "2x", an empty piece, a missing
// one or a value too large for int gives nothing.
std::optional<int> numberAt(const std::vector<std::string_view>& pieces, std::size_t place) {
  if (place >= pieces.size()) return std::nullopt;
  const std::string_view text = trim(pieces[place]);
  int number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

void followHref(const HrefRequest& request) {
  Log::debug("link", "{}", request.href);
  if (request.href.empty()) return Log::debug("link", "无效的超链接href");
  // The pieces are views into request.href, so they mustn't be kept beyond this call.
  const std::vector<std::string_view> pieces = split(request.href, "|");
  const std::string_view kind = pieces.front();
  const std::optional<int> first = numberAt(pieces, 1);
  if (!first) return;
  if (kind == "event:open" || kind == "open") {
    // "event:open|285|2|1" gives code 285, argument 2 and the guide flag. The flag depends on a
    // number being there and not on its value, so a 0 in that place sets it too.
    Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT,
                              {*first, numberAt(pieces, 2), numberAt(pieces, 3).has_value()});
  } else if (kind == "event:npc" || kind == "npc") {
    if (request.callback)
      GameUtil::findNPC(*first, request.callback);
    else
      GameUtil::findNpcAndOpen(*first);
  }
}

// An open link that arrives as DO_HREF or DO_LINK is raised again as DO_CONFIG_EVENT, so all open
// links end in followConfigLink().
struct ConfigEventController : Feature {
  void init() override {
    listen(EventType::DO_HREF, followHref);
    listen(EventType::DO_LINK, [](const Markup& link) { followHref({HtmlUtil::getLinkHref(link)}); });
    listen(EventType::DO_CONFIG_EVENT, followConfigLink);
  }
};
const FeatureOf<ConfigEventController> configEventFeature{"configEvent"};

}  // namespace
