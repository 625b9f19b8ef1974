// People who fill the leaderboards and the families and are never online. They have no saved character: each
// is a weaker copy of a companion, whose equipment and heroes he shows when he is looked up.
#pragma once
#include <algorithm>
#include <cstdint>
#include <span>
#include <string_view>

namespace practice {

struct Stranger {
  std::string_view name;
  std::size_t model;  // index of the companion
  int behind;         // how many steps weaker
  std::string_view family = {};

  double id() const { return 900'000'000 + 100.0 * static_cast<double>(model) + behind; }
  int level(int ofModel) const { return std::max(80, ofModel - 2 * behind); }
  /// For rebirths, wings and ranks.
  int grade(int ofModel) const { return std::max(1, ofModel - (behind + 1) / 2); }
  std::int64_t power(std::int64_t ofModel) const { return ofModel * (1000 - 37 * behind) / 1000; }
};

inline constexpr Stranger kRankedStrangers[] = {
    {"苏晚照", 0, 1, "听雨楼"}, {"秦若霜", 0, 2, "沧海阁"},
    {"孔念慈", 0, 4, "沧海阁"}, {"半城烟雨", 0, 5},
    {"唐小棠", 0, 7, "桃花坞"}, {"小鱼干", 0, 9},
    {"白露为霜", 0, 11},        {"萧别离", 1, 1, "听雨楼"},
    {"一剑封喉", 1, 3},         {"陆惊鸿", 1, 4, "听雨楼"},
    {"醉卧沙场", 1, 6},         {"铁无双", 1, 8, "铁血盟"},
    {"老刀把子", 1, 11},        {"韩千山", 1, 13, "铁血盟"},
    {"叶知秋", 2, 1, "凌霄殿"}, {"江采薇", 2, 3, "桃花坞"},
    {"青灯古卷", 2, 4},         {"温如玉", 2, 6, "凌霄殿"},
    {"聂无涯", 3, 1, "沧海阁"}, {"山中客", 3, 3},
};
inline constexpr Stranger kUnrankedStrangers[] = {
    {"白小楼", 0, 14, "听雨楼"}, {"宋远山", 0, 15, "凌霄殿"}, {"沈听澜", 1, 14, "听雨楼"},
    {"段长河", 1, 15, "沧海阁"}, {"顾长歌", 2, 12, "听雨楼"}, {"楚狂人", 2, 14, "铁血盟"},
    {"步青云", 3, 12, "沧海阁"}, {"林惊鹊", 3, 14, "凌霄殿"},
};

/// By a member, such as &Stranger::name. Null when there is none.
inline const Stranger* findStranger(auto member, const auto& value) {
  for (const std::span<const Stranger> list :
       {std::span<const Stranger>(kRankedStrangers), {kUnrankedStrangers}})
    if (const auto found = std::ranges::find(list, value, member); found != list.end()) return &*found;
  return nullptr;
}

}  // namespace practice
