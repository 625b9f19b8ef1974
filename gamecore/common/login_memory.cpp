/*
 * Keeps login data as texts in the device's memory, one per key. The server and hero lists are
 * records packed into a single text: a change reads the list, alters it and writes the whole text
 * back. The account name is stored as it is, without escaping.
 */
#include "gamecore/common/login_memory.h"

#include "engine/store.h"
#include "gamecore/common/device_memory.h"
#include "gamecore/util/strings.h"

namespace GameUtil {
namespace {

constexpr std::string_view kAccount = "lastLoginName", kServers = "lastLoginServerInfo",
                           kHeroes = "allLoginServerHeroInfo";

// The fields of a record stand between "#", the records between ";". A name may hold either.
using Record = std::vector<std::string>;

// "%" is escaped along with the separators, or a name holding "%23" would come back with "#".
// "A#1" becomes "A%231". The hex digits must stay upper case, as unpacked compares them literally.
std::string packed(std::string_view field) {
  std::string text;
  for (const char c : field) {
    if (c == '%' || c == '#' || c == ';')
      text += fmt::format("%{:02X}", static_cast<int>(c));
    else
      text += c;
  }
  return text;
}

std::string unpacked(std::string_view field) {
  std::string text;
  for (std::size_t i = 0; i < field.size(); ++i) {
    const std::string_view code = field.substr(i, 3);
    // Only the three codes that packed writes are decoded; any other "%" stays as it stands. Near
    // the end substr returns fewer characters, which match no code.
    const char c = code == "%25" ? '%' : code == "%23" ? '#' : code == "%3B" ? ';' : '\0';
    text += c ? c : field[i];
    // Skips the rest of the code, so decoded text is not decoded again: "%2523" gives "%23" and
    // not "#".
    if (c) i += 2;
  }
  return text;
}

std::vector<Record> loadRecords(std::string_view key) {
  std::vector<Record> records;
  const std::string text = getDeviceText(key);
  for (const std::string_view record : split(text, ";")) {
    records.emplace_back();
    // Fields are unpacked after both splits, while separators inside names are still escaped.
    for (const std::string_view field : split(record, "#")) records.back().push_back(unpacked(field));
    // Dropping records without fields lets the callers read record[0] unchecked.
    if (records.back().empty()) records.pop_back();
  }
  return records;
}

void storeRecords(std::string_view key, const std::vector<Record>& records) {
  std::string text;
  for (const Record& record : records) {
    if (!text.empty()) text += ";";
    for (std::size_t i = 0; i < record.size(); ++i) text += (i ? "#" : "") + packed(record[i]);
  }
  setDeviceText(key, text);
}

int numberOf(const Record& record, std::size_t at, int otherwise) {
  return at < record.size() ? wholeNumber(record[at], otherwise) : otherwise;
}

}  // namespace

std::string getLastLoginName() {
  std::string name = getDeviceText(kAccount);
  // Without a saved account, the keys name_10 down to name_1 are tried, and the first that is not
  // empty wins.
  for (int i = 10; name.empty() && i >= 1; --i) name = engine::deviceStore().text(fmt::format("name_{}", i));
  return name;
}

void saveLoginName(std::string_view name) { setDeviceText(kAccount, name); }

std::vector<std::string> getLastLoginServers() {
  std::vector<std::string> names;
  for (Record& record : loadRecords(kServers)) names.push_back(std::move(record[0]));
  return names;
}

void saveCurrServerToRecentList(std::string_view serverName) {
  std::vector<Record> records = {{std::string(serverName)}};
  // The new server stands in front, followed by the first different one. After A, B, saving C
  // leaves C, A, and saving B leaves B, A.
  for (std::string& other : getLastLoginServers())
    if (other != serverName && records.size() < 2) records.push_back({std::move(other)});
  storeRecords(kServers, records);
}

void clearLastLoginServerList() { setDeviceText(kServers, ""); }

std::vector<ServerHero> getAllServerHeroInfo() {
  std::vector<ServerHero> heroes;
  for (const Record& record : loadRecords(kHeroes))
    heroes.push_back({record[0], numberOf(record, 1, 1), numberOf(record, 2, 1)});
  return heroes;
}

void saveCurrHeroInfoToRecord(std::string_view serverName, int category, int level) {
  std::vector<Record> records = loadRecords(kHeroes);
  // Removing the old record before appending keeps one per server and moves it to the end. Names
  // are compared as whole texts here, not by equalServerName.
  std::erase_if(records, [&](const Record& record) { return record[0] == serverName; });
  records.push_back({std::string(serverName), std::to_string(category), std::to_string(level)});
  storeRecords(kHeroes, records);
}

void clearAllServerHeroInfo() { setDeviceText(kHeroes, ""); }

// Digits from anywhere in the name are joined: "S12-3" gives "123".
std::string serverDigits(std::string_view name) {
  std::string digits;
  for (const char c : name)
    if (c >= '0' && c <= '9') digits += c;
  return digits;
}

bool equalServerName(std::string_view a, std::string_view b) {
  const std::string digits = serverDigits(a);
  // Names without digits equal nothing, not even themselves; otherwise all of them would count as
  // one server.
  return !digits.empty() && digits == serverDigits(b);
}

}  // namespace GameUtil
