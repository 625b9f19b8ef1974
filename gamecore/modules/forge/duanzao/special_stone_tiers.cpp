// The popup with the bonuses for the levels of all stones together.
#include "gamecore/config/tables/special_stone_level.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/modules/forge/duanzao/duanzao_pages.h"
#include "gamecore/modules/forge/duanzao/special_stone_model.h"
#include "gamecore/modules/forge/forge_widgets.h"

namespace {

// One tier as rich text. With 37 of 50 levels the count "37/50" turns red and the bonuses grey;
// from 50 on they are green and orange. The hp bonus depends on the class.
Markup tierBlock(const SpecialStoneLevelRow& tier, int total, int category, bool isHighest) {
  using HtmlUtil::font;
  const bool reached = total >= tier.level;
  const Color values = reached ? ui::color::orange : ui::color::grey;
  return "<br/>"_markup + font(fmt::format("总符石{}级(", tier.level), "#ea5f08", 16) +
         font(fmt::format("{}/{}", total, tier.level), reached ? "#0edb34" : "#f3100a", 16) +
         font(")", "#ea5f08", 16) +
         (isHighest ? "<br/>"_markup + font("(已最大)", ui::color::green, 16) : Markup()) + "<br/>"_markup +
         font(fmt::format("生命：{}", tier.hp[category]), values, 16) + "<br/>"_markup +
         font(fmt::format("神圣攻击：{}", tier.god_damage), values, 16);
}

}  // namespace

void showStoneLevelTiers(Node& owner, int hero) {
  const int total = SpecialStoneModel::getInstance().getAllStoneLevel(hero);
  const SpecialStoneLevelRow *reached = nullptr, *next = nullptr;
  // Finds the nearest tier on each side of the total without relying on the order of the table.
  // For tiers 10, 20 and 30, a total of 20 gives 20 as reached and 30 as next.
  for (const SpecialStoneLevelRow& tier : gameconfig::specialStoneLevel) {
    if (tier.level <= total && (!reached || tier.level > reached->level)) reached = &tier;
    if (tier.level > total && (!next || tier.level < next->level)) next = &tier;
  }
  const int category = ShownCharacter(hero).category();
  Markup text = HtmlUtil::font("符石等级效果", ui::color::orange, 20);
  // Below the first tier only the next one is shown. Past the last there is no next, and the
  // reached tier is marked as the highest.
  if (reached) text += tierBlock(*reached, total, category, !next);
  if (next) text += tierBlock(*next, total, category, false);
  ForgeWidgets::showFitted(owner, ui::newHtmlLabel(text, {.width = 220, .size = 16, .lineGap = 10}));
}
