// The stored settings, the rewards for resource packages, and both kinds of feedback.
#include "practice/services/settings.h"

#include "gamecore/config/tables/sys_config.h"
#include "gamecore/config/tables/update_reward.h"
#include "gamecore/proto/collect_bug.h"
#include "gamecore/proto/complaints_info.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/system.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Holds what the player has stored, by id of the setting. A missing id means the default, which
// settingOf looks up.
struct StoredSettings {
  std::map<int, int> values;
};

void sendSettings(Player& player) {
  m_system_config_toc stored;
  for (const auto& [id, value] : player.kept<StoredSettings>().values)
    stored.sys_config.push_back({static_cast<std::uint8_t>(id), value});
  player.send(stored);
}

void storeSettings(Player& player, const m_system_config_change_tos& ask) {
  // All ids are looked up before the first value is stored, so one unknown id in the list leaves
  // every setting as it was. If an id comes twice, the later value stays.
  for (const p_sys_config& change : ask.change_list) found(gameconfig::sysConfig[change.id]);
  for (const p_sys_config& change : ask.change_list)
    player.kept<StoredSettings>().values[change.id] = change.value;
  player.send(m_system_config_change_toc{.succ = true});
}

struct PackageRewards {
  Claimed claimed;
};

/// Index 0 only asks, 1 is the reward for all packages, any other that of one package.
void fetchPackageReward(Player& player, const m_role2_packageloaded_tos& ask) {
  // A reference to the kept set, not a copy: the reply below is built from it after the claim.
  // Index 0 skips the claim and so gets just the list.
  Claimed& claimed = player.kept<PackageRewards>().claimed;
  if (ask.index > 0)
    claim(player, claimed, ask.index, true,
          ask.index == 1 ? thingsOf(player, found(gameconfig::update_reward[1]).reward)
                         : Things{boundGold(100)});
  player.send(m_role2_packageloaded_toc{
      .succ = true, .index = ask.index, .loadedpackage = {claimed.begin(), claimed.end()}});
}

struct BugReports {
  std::int32_t nextAt = 0;
};
constexpr int secondsBetweenReports = 60;

// Sends nothing when no time is left, as for a player who has never reported and whose nextAt is
// still 0.
void sendReportCooldown(Player& player) {
  const std::int32_t left = player.kept<BugReports>().nextAt - player.now();
  if (left > 0) player.send(m_collect_bug_cd_toc{.cd = left});
}

// A report at second 1000 sets nextAt to 1060. Another at 1030 is answered with succ false and 30
// seconds left, and leaves nextAt alone, so trying again doesn't lengthen the wait. At 1060 the
// next one is taken.
void takeBugReport(Player& player, const m_collect_bug_content_tos&) {
  std::int32_t& nextAt = player.kept<BugReports>().nextAt;
  const bool taken = player.now() >= nextAt;
  if (taken) nextAt = player.now() + secondsBetweenReports;
  player.send(m_collect_bug_content_toc{.succ = taken});
  sendReportCooldown(player);
}

const Answers settingAnswers = {
    whenLoggedIn(sendSettings),
    on(storeSettings, refusedIn<m_system_config_change_toc>),
    on(fetchPackageReward, refusedIn<m_role2_packageloaded_toc>),
    on([](Player& player, const m_complaints_info_tos&) { player.send(m_complaints_info_toc{}); }),
    whenLoggedIn(sendReportCooldown),
    on(takeBugReport),
};

}  // namespace

// Works on a Character, so a rule can ask without a message from the client. A stored value wins
// even if it equals the default.
int settingOf(Character& character, SettingConstants::Key key) {
  const SysConfigRow& setting = gameconfig::settingByName.at(key);
  const auto& values = character.kept<StoredSettings>().values;
  const auto value = values.find(setting.id);
  return value == values.end() ? setting.default_ : value->second;
}

}  // namespace practice
