/*
 * Gives the server's version fields to the reader and turns its answer into one line of text,
 * either a refusal or what has to be updated. In the version field the parts between # stand for
 * the version, maintenance, installer, common patch and platform patch. The second test cuts
 * addresses down to their parent.
 */
#include "gamecore/manager/update/version_record.h"

#include <gmock/gmock.h>

#include <fmt/ranges.h>

namespace {

using testing::HasSubstr;

// What the server says, and what the client makes of it: the text for the player, or what is to be done.
TEST(VersionRecord, Decides) {
  const std::string malformed = "服务器版本文件格式错误";
  // A refusal reads as text, prompt and whether to try again. Maintenance wins over the short
  // version beside it. An unreadable number counts as 0, and a flag of 2 isn't taken for an
  // installer. Patches without an installer need a list in which each entry is a pair,
  // newer/older: " 2116 / 2110 " becomes 2110-2116, and the steps come out with the oldest first.
  const struct {
    HeadTab fields;
    std::string text;
  } cases[] = {
      {{}, malformed + "|点击重试|1"},
      {{{"cs_error", "账号不可用"}}, "账号不可用|点击重试|1"},
      {{{"cs_version", "1.0.0.2116#0#0#0"}}, malformed + "|点击重试|1"},
      {{{"cs_version", "1.0#1#1#1#1"}}, "服务器维护中||0"},
      {{{"cs_version", "1.0.0#0#0#0#0"}}, malformed + "||1"},
      {{{"cs_version", "1.0.x.2120#0#0#0#0"}}, "1.0.0.2120 "},
      {{{"cs_version", "1.0.0.2120#0#1#1#1"}}, "1.0.0.2120 installer common platform "},
      {{{"cs_version", "1.0.0.2120#0#2#1.0#x"}, {"cs_update_list", " 2116 / 2110 #2120/2116"}},
       "1.0.0.2120 common 2110-2116 2116-2120 "},
      {{{"cs_version", "1.0.0.2120#0#0#1#0"}}, malformed + "|点击重试|1"},
      {{{"cs_version", "1.0.0.2120#0#0#1#0"}, {"cs_update_list", "2116"}}, malformed + "|点击重试|1"},
      {{{"cs_version", "1.0.0.2120#0#0#0#1"}, {"cs_update_list", "../../2116"}}, malformed + "|点击重试|1"},
  };
  for (const auto& [fields, text] : cases) {
    const auto answer = readVersionRecord(fields);
    std::string got;
    if (const auto* refusal = std::get_if<VersionRefusal>(&answer)) {
      got = fmt::format("{}|{}|{:d}", refusal->text, refusal->prompt, refusal->again);
    } else {
      const auto& record = std::get<VersionRecord>(answer);
      got = fmt::format("{} ", fmt::join(record.version, "."));
      if (record.installer) got += "installer ";
      if (record.commonPatch) got += "common ";
      if (record.platformPatch) got += "platform ";
      for (const PatchStep& step : record.steps) got += step.from + "-" + step.to + " ";
    }
    EXPECT_EQ(got, text) << headField(fields, "cs_version");
  }
}

TEST(VersionRecord, ParentAddressKeepsTheHost) {
  // With or without a slash at the end, /a/b leads to /a/. At the host nothing more is cut off.
  const std::pair<std::string, std::string> cases[] = {
      {"http://host/a/b/", "http://host/a/"}, {"http://host/a/b", "http://host/a/"},
      {"http://host/a", "http://host/"},      {"http://host:80/", "http://host:80/"},
      {"cdn.host/a/", "cdn.host/"},           {"cdn.host", "cdn.host/"},
  };
  for (const auto& [address, parent] : cases) EXPECT_EQ(parentAddress(address), parent);
}

}  // namespace
