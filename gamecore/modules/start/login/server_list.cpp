/*
 * Builds the address for requesting the server list, reads the reply and answers questions about
 * servers. readServerList() tells two formats apart; both readers turn records into Offers, which
 * collect() filters by client build and sorts. An unusable reply comes back as a ServerListFault.
 * pickWeightedServer() and find() search one list, while getFkCurrentServerInfo() searches the
 * servers gathered in DataGlobal.
 */
#include "gamecore/modules/start/login/server_list.h"

#include <algorithm>
#include <charconv>
#include <ctime>
#include <nlohmann/json.hpp>

#include "engine/store.h"
#include "gamecore/common/login_memory.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/colors.h"
#include "native/http.h"
#include "native/message_dispatcher.h"

namespace {

using Reply = std::variant<ServerList, ServerListFault>;

constexpr int kBuildsServed = 20;                 // a server serves the builds this close to its own
constexpr std::size_t kLongestServerName = 1000;  // bytes; a longer one is no name

/// A server with the build of the client that it serves; 0: any.
struct Offer {
  ServerEntry server;
  int build = 0;
};

// from_chars leaves its target alone when it finds no number or one that does not fit, so the
// fallback survives. Trailing text is ignored: "8080x" gives 8080.
int numberOr(std::string_view text, int otherwise) {
  std::from_chars(text.data(), text.data() + text.size(), otherwise);
  return otherwise;
}

int clientBuild() {
  const std::string& version = clientSettings().currentVersion;
  const auto parts = split(version, ".");
  return parts.size() < 4 ? 0 : numberOr(parts[2], 0) * 1'000'000 + numberOr(parts[3], 0);
}

ServerList collect(std::vector<Offer> offers) {
  ServerList list;
  const int client = clientBuild();
  for (Offer& offer : offers) {
    // A zero on either side switches the check off. Otherwise client 3000045 sees builds 3000026
    // to 3000064, as the difference must stay below 20.
    const bool serves = offer.build == 0 || client == 0 || std::abs(client - offer.build) < kBuildsServed;
    if (serves && offer.server.name.size() <= kLongestServerName)
      list.servers.push_back(std::move(offer.server));
  }
  // Latest first, compared as text, so the times must be written alike. Servers with equal times
  // keep the order they came in.
  std::ranges::stable_sort(list.servers, std::greater(), &ServerEntry::time);
  return list;
}

// --- Two ways to write it: JSON, and a compact one ---

std::string textOf(const nlohmann::json& record, const char* name, std::string otherwise = {}) {
  // A field that is absent, null, an object or an array counts as not given.
  const auto at = record.find(name);
  if (at == record.end() || at->is_null() || at->is_structured()) return otherwise;
  // Numbers and booleans come back as their JSON text, so a port may be written as 8080 or "8080".
  return at->is_string() ? at->get<std::string>() : at->dump();
}

Reply readJson(std::string_view text) {
  // With false as the last argument, bad JSON gives a discarded value instead of an exception.
  const auto root = nlohmann::json::parse(text, nullptr, false);
  if (root.is_discarded()) return ServerListFault::unreadable;
  if (!root.contains("list") || !root["list"].is_object()) return ServerListFault::noList;
  std::vector<Offer> offers;
  for (const auto& [name, record] : root["list"].items()) {
    if (!record.is_object()) continue;
    offers.push_back({{.name = name,
                       .ip = textOf(record, "ip"),
                       .port = numberOr(textOf(record, "port"), 0),
                       .status = textOf(record, "status"),
                       .time = textOf(record, "time", "0")},
                      numberOr(trim(textOf(record, "clientver")), 0)});
  }
  // This format sets no maintainText. It stays empty, and ServerChoice::take() then keeps the text
  // it had.
  ServerList list = collect(std::move(offers));
  if (root.contains("weight") && root["weight"].is_object())
    for (const auto& [name, rate] : root["weight"].items())
      list.recommend.push_back({name, std::strtod(textOf(root["weight"], name.c_str()).c_str(), nullptr)});
  list.defaultName = textOf(root, "default");
  return list;
}

/// Numbers are two bytes, the high one first; texts follow their length.
class Reader {
 public:
  // Holds only a view, so the bytes must outlive the reader.
  explicit Reader(std::string_view bytes) : left_(bytes) {}

  // The bytes 1 and 44 give 1 * 256 + 44 = 300. The casts keep bytes above 127 from counting as
  // negative where char is signed.
  std::size_t number() {
    const std::string_view two = take(2);
    return two.size() < 2 ? 0 : static_cast<std::uint8_t>(two[0]) * 256u + static_cast<std::uint8_t>(two[1]);
  }
  std::string text() { return std::string(take(number())); }
  bool ended() const { return ended_; }  // sooner than its own numbers say

 private:
  std::string_view take(std::size_t count) {
    // Once a read runs short, all later ones give nothing: number() returns 0 and text() an empty
    // string. Callers can therefore read on and test ended() afterwards.
    ended_ = ended_ || count > left_.size();
    if (ended_) return {};
    const std::string_view taken = left_.substr(0, count);
    left_.remove_prefix(count);
    return taken;
  }
  std::string_view left_;
  bool ended_ = false;
};

// The order of the reads is the format: the shares as pairs of name and rate, the default name,
// the number of servers, the maintenance text, then seven texts for each server.
Reply readBinary(std::string_view bytes) {
  Reader reader(bytes);
  std::vector<ServerShare> recommend;
  // Testing ended() stops the loop early when the count promises more than the reply holds.
  for (std::size_t left = reader.number(); left > 0 && !reader.ended(); --left) {
    std::string name = reader.text();
    recommend.push_back({std::move(name), std::strtod(reader.text().c_str(), nullptr)});
  }
  std::string defaultName = reader.text();
  const std::size_t count = reader.number();
  std::string maintainText = restorehtmlspecialchars(reader.text());
  std::vector<Offer> offers;
  while (offers.size() < count && !reader.ended()) {
    Offer& offer = offers.emplace_back();
    offer.server.name = reader.text();
    offer.server.ip = reader.text();
    offer.server.port = numberOr(reader.text(), 0);
    offer.server.status = reader.text();
    offer.server.time = reader.text();
    offer.build = numberOr(trim(reader.text()), 0);
    // Still has to be read, or the next server would start one text too early.
    reader.text();  // kept free
  }
  // A reply cut short is refused as a whole, so no half-read server gets into the list.
  if (reader.ended()) return ServerListFault::unreadable;
  ServerList list = collect(std::move(offers));
  list.recommend = std::move(recommend);
  list.defaultName = std::move(defaultName);
  list.maintainText = std::move(maintainText);
  return list;
}

}  // namespace

// The name must match exactly. The pointer leads into servers and holds only until that vector
// changes or goes away.
const ServerEntry* ServerList::find(std::string_view name) const {
  const auto at = std::ranges::find(servers, name, &ServerEntry::name);
  return at == servers.end() ? nullptr : &*at;
}

// The first source that applies wins: a manual selection, the client's settings, a developer
// device, then the channel. The name stored on the device is used only if it starts with one of
// two developer prefixes.
std::string webPlatform() {
  if (!DataGlobal.manualSelectPlatform.empty()) return DataGlobal.manualSelectPlatform;
  if (const auto& name = clientSettings().platform_name) return *name == "debugrelease" ? "debug" : *name;
  if (DataGlobal.isDevelopDevice) return "developer";
  const std::string& channel = DataGlobal.gamePlatForm;
  if (channel == "all") return "developer";
  if (channel == "debugiosany") return "iosdev";
  if (channel == "weixin") return "qq";
  const std::string chosen = engine::deviceStore().text("ccplatformname");
  // A view into chosen, which must stay alive until the result is built.
  const std::string_view name = trim(chosen);
  return std::string(name.starts_with("develo") || name.starts_with("iosdev") ? name : channel);
}

// On Windows there is no phone system to report, so the platform's name decides between the two.
std::string_view getPlatFormStr(std::string_view platform) {
  if (GameGlobal.isAndroid) return "android";
  if (GameGlobal.iosPlat) return "ios";
  if (!GameGlobal.isWindows) return "all";
  return platform.find("iosappstore") != platform.npos ? "ios" : "android";
}

std::string serverListAddress() {
  const std::string platform = webPlatform();
  // Only this channel, and only without a platform name in the settings, sends its channel number;
  // the others send "all".
  const bool named = DataGlobal.gamePlatForm == "xx_xx_xx" && !clientSettings().platform_name;
  std::string address =
      GameGlobal.isWindows
          ? fmt::format("{}/debugserverlists/{}/", clientSettings().WindowUrl, urlEncode(platform))
          : MessageDispatcher::getInstance().callBackForScript(NativeQuery::updateServer);
  address +=
      fmt::format("/newnewserverlists.php?platform={}&channelnumber={}&device={}&version={}&uuid={}",
                  urlEncode(platform), urlEncode(named ? ChannelNumber : "all"), getPlatFormStr(platform),
                  urlEncode(clientSettings().currentVersion), urlEncode(deviceId()));
  address += fmt::format("&libver={}&iosAudit={}", getWiVersion(), GameGlobal.iosAudit ? 1 : 0);
  if (const ChannelSdk* sdk = Sdk::getCurSdk(); sdk && GameGlobal.isAndroid)
    address += fmt::format("&sdkChannel={}&sdkAppId={}", urlEncode(sdk->getSdkChannel()),
                           urlEncode(sdk->getSdkAppId()));
  return address;
}

Reply readServerList(std::string_view reply) {
  if (reply.starts_with("error")) return ServerListFault::noAnswer;
  // Blanks before the brace are allowed for JSON. The binary reader gets the reply untrimmed,
  // because every byte counts there.
  return trim(reply).starts_with('{') ? readJson(reply) : readBinary(reply);
}

// Lays the rates end to end and takes the one that chance falls into. With rates 30 and 50, a
// chance of 10 takes the first, 45 the second, and 90 lies beyond both and leaves the default
// name.
const ServerEntry* pickWeightedServer(const ServerList& list, double chance) {
  std::string_view name = list.defaultName;
  double below = 0;
  for (const ServerShare& share : list.recommend) {
    if (chance >= below && chance < below + share.rate) {
      name = share.name;
      break;
    }
    below += share.rate;
  }
  // The name may be missing from the list, for instance when collect() has dropped that server;
  // the front one then stands in. Null means that the list is empty.
  if (const ServerEntry* server = list.find(name)) return server;
  return list.servers.empty() ? nullptr : &list.servers.front();
}

// The status goes before the age. An open server is new up to one day, smooth up to three days and
// full after that; an opening time still ahead gives a negative age and counts as new.
ServerState stateOf(const ServerEntry& server) {
  if (server.status == "1") return ServerState::maintenance;
  if (server.status == "2") return ServerState::announced;
  const std::int64_t age = std::time(nullptr) - parseOpenTime(server.time);
  return age <= 86400 ? ServerState::fresh : age <= 3 * 86400 ? ServerState::smooth : ServerState::full;
}

bool isOpen(ServerState state) {
  return state != ServerState::maintenance && state != ServerState::announced;
}

// Takes six numbers in the order year to second, whatever separates them. Fields that the text
// does not reach keep the defaults of Date.
std::int64_t parseOpenTime(std::string_view text) {
  DateUtil::Date date;
  for (int* field : {&date.year, &date.month, &date.day, &date.hour, &date.min, &date.sec}) {
    // Without another digit, find_first_of() gives npos; min() turns that into the rest of the
    // text, which is then empty.
    text.remove_prefix(std::min(text.find_first_of("0123456789"), text.size()));
    const char* end = std::from_chars(text.data(), text.data() + text.size(), *field).ptr;
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
  }
  return DateUtil::getSecondsByDate(date);
}

// The state's value is the index, so the rows must stay in the order of ServerState. The table is
// static, so the reference stays valid.
const ServerLook& lookOf(ServerState state) {
  static constexpr ServerLook looks[] = {
      {"维护", ui::color::grey, "#login/9.png", ""},
      {"预告", ui::color::grey, "#login/9.png", "#login/11_1.png"},
      {"新服", ui::color::green, "#login/8.png", "#login/11.png"},
      {"流畅", ui::color::green, "#login/8.png", "#login/11_0.png"},
      {"爆满", ui::color::red, "#login/7.png", "#login/10.png"},
  };
  return looks[static_cast<int>(state)];
}

// Tries the exact name first, then scans for one that equalServerName() accepts. The pointer leads
// into DataGlobal.serverlist, or is null when nothing matches.
const ServerEntry* getFkCurrentServerInfo(std::string_view name) {
  const auto& known = DataGlobal.serverlist;
  auto at = known.find(std::string(name));
  if (at == known.end())
    at = std::ranges::find_if(known,
                              [&](const auto& one) { return GameUtil::equalServerName(one.first, name); });
  return at == known.end() ? nullptr : &at->second;
}
