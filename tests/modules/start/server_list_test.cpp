/*
 * Feeds server list replies to the reader, both as JSON and as binary with length prefixes, and
 * checks what becomes of them. binaryList() is the shared sample: it is read whole, cut short at
 * each length, and used again for the weighted pick and for the player's remembered choice. Most
 * checks go through readList(), which keeps only success or failure; the kind of fault is read
 * straight from readServerList().
 */
#include "gamecore/modules/start/login/server_list.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gamecore/common/login_memory.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/modules/start/login/server_choice.h"

namespace {

using testing::ElementsAre;

std::vector<std::string> namesOf(const ServerList& list) {
  std::vector<std::string> names;
  for (const ServerEntry& server : list.servers) names.push_back(server.name);
  return names;
}

// The reader returns either a list or a fault. The fault is dropped here, so a test that cares
// which one it was has to call readServerList() itself.
std::optional<ServerList> readList(std::string_view reply) {
  auto read = readServerList(reply);
  auto* list = std::get_if<ServerList>(&read);
  return list ? std::optional(std::move(*list)) : std::nullopt;
}

// Puts a two-byte length, high byte first, before each text: "30" becomes 0, 2, '3', '0'. Lengths
// count bytes and not characters, and must stay below 65536.
std::string packed(std::initializer_list<std::string_view> texts) {
  std::string bytes;
  for (const std::string_view text : texts) {
    bytes += static_cast<char>(text.size() / 256);
    bytes += static_cast<char>(text.size() % 256);
    bytes += text;
  }
  return bytes;
}

/// Two servers by chance, a default, a maintenance text, three servers.
std::string binaryList() {
  using namespace std::string_literals;
  // The s suffix matters, as a plain literal would end at its first zero byte. The count of three
  // stands before the maintenance text, not directly before the servers, and each server is seven
  // texts.
  return "\0\2"s + packed({"1服", "30", "2服", "50", "3服"}) + "\0\3"s + packed({"维护&amp;升级"}) +
         packed({"1服", "10.0.0.1%%one.example", "9001", "0", "2024-01-01 00:00:00", "", ""}) +
         packed({"2服", "10.0.0.2", "9002", "1", "2024-03-01 00:00:00", "2100", ""}) +
         packed({"3服", "10.0.0.3", "9003", "2", "2024-02-01 00:00:00", "", ""});
}

TEST(ServerListReply, IsReadInBothForms) {
  const auto json = readList(
      R"( { "list" : { "1服" : {"ip":"10.0.0.1","port":9001,"status":0,"time":"2024-01-01 00:00:00"},
    "2服":{"ip":"10.0.0.2","port":"9002","status":"1","time":"2024-03-01 00:00:00"}}, "default" : "1服" })");
  ASSERT_TRUE(json);
  // The newest opening time comes first, whatever the order in the reply: March before January
  // here, and March, February, January in the binary list.
  EXPECT_THAT(namesOf(*json), ElementsAre("2服", "1服"));
  EXPECT_EQ(json->servers[1].port, 9001);
  // The JSON gives this status as a number and the other as a string; both forms are accepted, as
  // they are for the port.
  EXPECT_EQ(json->servers[1].status, "0");
  EXPECT_EQ(json->defaultName, "1服");

  const auto binary = readList(binaryList());
  ASSERT_TRUE(binary);
  EXPECT_THAT(namesOf(*binary), ElementsAre("2服", "3服", "1服"));
  EXPECT_EQ(binary->servers[2].ip, "10.0.0.1%%one.example");
  EXPECT_EQ(binary->maintainText, "维护&升级");
}

TEST(ServerListReply, IsRefusedWhenItEndsTooSoon) {
  const std::string whole = binaryList();
  // Even the last two bytes count: they are the length of an empty text, and without them the list
  // is refused.
  for (std::size_t length = 0; length < whole.size(); ++length)
    EXPECT_FALSE(readList(std::string_view(whole).substr(0, length))) << length;
  // Fault 1 is the plain word "error", 2 is text that cannot be parsed, and 3 is valid JSON
  // without a usable list, such as an array where an object belongs.
  for (const auto& [text, fault] :
       {std::pair{"error", 1}, {"", 2}, {"{", 2}, {"<html>", 2}, {"{}", 3}, {R"({"list":[]})", 3}})
    EXPECT_EQ(static_cast<int>(std::get<ServerListFault>(readServerList(text))), fault) << text;
}

TEST(ServerListReply, AValueNestedWithoutEndIsNoAddress) {
  // A reader that goes one call deeper for each bracket could run out of stack here. The server
  // itself stays in the list, only with an empty address.
  const std::string nested = std::string(200'000, '[') + std::string(200'000, ']');
  EXPECT_EQ(readList(R"({"list":{"1服":{"ip":)" + nested + "}}}").value().servers.at(0).ip, "");
}

TEST(ServerListReply, LeavesOutServersForOtherBuilds) {
  // The builds below are chosen around 2116, so they have to move when the version does. 2135 is
  // 19 above and stays; 2136 and 2096 are 20 away and are left out. No build at all means no
  // restriction.
  ASSERT_EQ(clientSettings().currentVersion, "1.0.0.2116");
  for (const auto& [build, kept] :
       {std::pair{"2100", true}, {"2135", true}, {"2136", false}, {"2096", false}, {"", true}}) {
    const auto list = readList(fmt::format(R"({{"list":{{"1服":{{"clientver":"{}"}}}}}})", build));
    ASSERT_TRUE(list);
    EXPECT_EQ(list->servers.size(), kept ? 1u : 0u) << build;
  }
}

// The sample gives 1服 a share of 30 and 2服 one of 50. So chances up to 30 go to the first, those
// up to 80 to the second, and the rest to the default, 3服.
TEST(ServerListReply, SpreadsNewcomersByTheirShares) {
  const ServerList list = *readList(binaryList());
  for (const auto& [chance, name] :
       {std::pair{0.0, "1服"}, {29.9, "1服"}, {30.1, "2服"}, {79.9, "2服"}, {80.1, "3服"}})
    EXPECT_EQ(pickWeightedServer(list, chance)->name, name) << chance;
  EXPECT_EQ(pickWeightedServer({}, 50), nullptr);
}

TEST(ServerChoiceTest, KeepsWhatThePlayerPicked) {
  // The recent servers and DataGlobal outlive a test, so both are emptied before the one recent
  // server is saved.
  DataGlobal = {};
  GameUtil::clearLastLoginServerList();
  GameUtil::saveCurrServerToRecentList("老3服");
  const ServerList list = *readList(binaryList());

  ServerChoice choice;
  choice.take(list);
  ASSERT_TRUE(choice.current());
  EXPECT_EQ(choice.current()->name, "3服") << "the one used last, under its new name";
  // The last entry is 1服, the oldest. Its status is "0" in this list and "1" in the next, which
  // shows that take() keeps the choice by name but takes over the new entry.
  choice.pick(list.servers.back());
  ServerList later = list;
  later.servers.back().status = "1";
  choice.take(later);
  EXPECT_EQ(choice.current()->name, "1服");
  EXPECT_EQ(choice.current()->status, "1") << "what the later list says of it";
  EXPECT_EQ(DataGlobal.server_maintain_str, "维护&升级");
}

}  // namespace
