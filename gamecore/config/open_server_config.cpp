/*
 * Selects the event rows of one version and keeps them in a single object, which each reload
 * replaces as a whole. References from openServerConfig stay valid and show the new choice, but
 * iterators into its lists do not survive a reload. The rows themselves stay in their tables; only
 * pointers are held.
 */
#include "gamecore/config/open_server_config.h"

#include "gamecore/config/lookup.h"

namespace gameconfig {
namespace {

OpenServerConfig current;

/// The rows of one version by the rising value of a column.
template <auto column, class Row>
std::vector<const Row*> ofVersion(const Rows<Row>& table, int version) {
  auto rows = choose(table, {.order = ascending<column>});
  std::erase_if(rows, [&](const Row* row) { return row->version != version; });
  return rows;
}

constexpr int advancement = 2;

// The listed types share group 2; every other type is its own group.
int groupOf(int type) {
  static constexpr int races[] = {2, 3, 4, 18, 19, 20, 21, 27};
  return std::ranges::count(races, type) ? advancement : type;
}

std::map<int, OpenServerGroup> groups(int version) {
  std::map<int, OpenServerGroup> all;
  for (const auto* row : ofVersion<&OpenServerActivityRow::id>(openServerActivity, version)) {
    OpenServerGroup& group = all[groupOf(row->type)];
    // The first row sets the start outright, because the initial 0 would win every comparison.
    // This must come before the row is added.
    group.startDay = group.rows.empty() ? row->startDay : std::min(group.startDay, row->startDay);
    group.endDay = std::max(group.endDay, row->endDay);
    group.rows.push_back(row);
  }
  // Rows were added by rising id, so this group alone ends up by falling id.
  if (const auto races = all.find(advancement); races != all.end()) std::ranges::reverse(races->second.rows);
  return all;
}

/// An agent with any offer of its own has no part in the default ones.
std::map<int, const NewServerTehuiRow*> offers(int version, std::string_view agentName) {
  std::map<int, const NewServerTehuiRow*> own, common;
  for (const auto* row : ofVersion<&NewServerTehuiRow::serial>(new_server_tehui, version)) {
    // Rows come by rising serial, so the highest serial of a type wins.
    if (row->agent_name == agentName) own[row->type] = row;
    if (row->agent_name == "default") common[row->type] = row;
  }
  return own.empty() ? common : own;
}

}  // namespace

std::optional<int> OpenServerGroup::startId(int day) const {
  std::optional<int> start;
  for (const auto* row : rows) {
    // Takes the lowest running id, whatever the order of the rows: with 11, 12 and 13 running the
    // result is 10, and 12 is in place 2.
    if (row->startDay <= day && day <= row->endDay)
      start = std::min(start.value_or(row->id - 1), row->id - 1);
  }
  return start;
}

const OpenServerConfig& openServerConfig() { return current; }

void reloadOpenServerConfig(int version, std::string_view agentName) {
  current = {groups(version), ofVersion<&RechargeCarnivalRow::day>(recharge_carnival, version),
             offers(version, agentName),
             ofVersion<&NewServerFirstKillBossRow::serial>(new_server_first_kill_boss, version)};
}

}  // namespace gameconfig
