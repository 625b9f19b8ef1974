/*
 * Builds the middle part of an item's tip as a list of lines. center() decides by the item's type
 * whether the many sections of an equipment or just a description are due, and adds what concerns
 * every type around them. The helpers append to the same Lines, so the order of the calls is the
 * order on the screen. Numbers come from the config row of the type, from the item's own record
 * and, for the slot that a piece is worn in, from itemPorts.
 */
#include "gamecore/common/goods_panel.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/wearer.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/taozhuang.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace goodsPanel {
namespace {

constexpr int treasureMap = 1110037;
constexpr float indent = 15;
constexpr Color paper{188, 179, 162};

// Dividing by 100.0 and not by 100 keeps the fraction: 1250 becomes 12.5 before the sign is
// appended.
Text percent(int tenThousandths) { return Text(Text(tenThousandths / 100.0).string() + "%"); }

void addValue(Lines& lines, const Text& label, const Text& value, Color labelColor, Color valueColor) {
  lines.addNode(ui::newMultiLabel({.size = 16}, ui::MultiLabel::Part{label, labelColor},
                                  ui::MultiLabel::Part{value, valueColor}),
                0, indent);
}

void addHeading(Lines& lines, const Text& heading) {
  addDivider(lines);
  addText(lines, heading, ui::color::black2);
}

/// An item gives each class another amount of life: that of the class that it is made for, or else of the
/// character whom the tip is for.
int classFor(const ItemVoRow& type, int roleIndex = 1) {
  // Any limit outside 1 to 3 names no single class and leaves the choice to the character.
  if (type.category_limit >= 1 && type.category_limit <= 3) return type.category_limit;
  const auto& heroes = HeroList::getInstance().hero_list;
  // Roles count from 1 but hero_list is keyed from 0, so role 1 is found under key 0. If the hero
  // is missing, the player's own class is used. The clamp keeps the result usable as an index of
  // the per-class columns: 0 becomes 1.
  const auto hero = heroes.find(roleIndex - 1);
  return std::clamp<int>(hero == heroes.end() ? myRole.category : hero->second.base.category, 1, 3);
}

// Columns are named by pointers to members, so another attribute needs just another entry in one
// of the two tables. `category` indexes hp and has to come from classFor, which keeps it within 1
// to 3.
void addAttributes(Lines& lines, const ItemVoRow& type, int category) {
  using Column = int ItemVoRow::*;
  struct Range {
    const char* label;
    Column min, max;
  };
  static constexpr Range ranges[] = {{"物理攻击：", &ItemVoRow::min_attack, &ItemVoRow::max_attack},
                                     {"魔法攻击：", &ItemVoRow::min_magic, &ItemVoRow::max_magic},
                                     {"道术攻击：", &ItemVoRow::min_daoshu, &ItemVoRow::max_daoshu},
                                     {"物理防御：", &ItemVoRow::min_defence, &ItemVoRow::max_defence},
                                     {"魔法防御：", &ItemVoRow::min_mofang, &ItemVoRow::max_mofang}};
  struct Single {
    const char* label;
    Column value;
    bool isShare = false;
  };
  static constexpr Single singles[] = {{"内功值：", &ItemVoRow::neigong},
                                       {"暴击伤害：", &ItemVoRow::crit_damage},
                                       {"PK伤害：", &ItemVoRow::pk_amplify, true},
                                       {"PK免伤：", &ItemVoRow::pk_immune, true},
                                       {"暴击率：", &ItemVoRow::crit, true},
                                       {"基础生命：", &ItemVoRow::max_hp_rate, true},
                                       {"免伤率：", &ItemVoRow::immune, true},
                                       {"魔法：", &ItemVoRow::mp},
                                       {"命中：", &ItemVoRow::hit},
                                       {"神圣攻击：", &ItemVoRow::god_damage}};

  // These two tests repeat the conditions of the loops below, so that the heading appears only
  // when at least one line follows it. Whoever changes a condition there must change it here too.
  const auto given = [&type](auto& one) { return type.*one.value > 0; };
  const auto anyOf = [&type](auto& one) { return type.*one.min > 0 || type.*one.max > 0; };
  if (std::ranges::none_of(ranges, anyOf) && std::ranges::none_of(singles, given) && type.hp[category] <= 0)
    return;
  addText(lines, "基础属性", ui::color::black2);
  // One positive end is enough: 0 and 12 are shown as "0-12", and a range with both ends at 0 is
  // left out.
  for (const Range& range : ranges)
    if (const int min = type.*range.min, max = type.*range.max; min > 0 || max > 0)
      addValue(lines, range.label, fmt::format("{}-{}", min, max), ui::color::def, ui::color::def);
  if (const int hp = type.hp[category]; hp > 0)
    addValue(lines, "生命：", hp, ui::color::black2, ui::color::white);
  // isShare marks values kept in ten-thousandths: a crit of 250 is written as 2.5 percent, while a
  // hit of 250 stays 250.
  for (const Single& one : singles)
    if (const int value = type.*one.value; value > 0)
      addValue(lines, one.label, one.isShare ? percent(value) : Text(value), ui::color::red, ui::color::red);
}

// Shows what the slot adds, not the piece itself: the levels and bonuses are asked from itemPorts
// for the role, and the record's own reinforce_result plays no part.
void addSlot(Lines& lines, const GoodsModel& goods, int roleIndex) {
  addHeading(lines, "部位强化属性");
  const int strong = itemPorts.getEquipStrongLevel(goods, roleIndex);
  const int zhuling = itemPorts.getZhuLingLevel(goods, roleIndex);
  // Both labels go into one row node of fixed height, because Lines takes one node for each line.
  // The left one belongs to strengthening, the right one to zhuling.
  const auto addPair = [&lines](const Text& left, const Text& right) {
    auto row = ui::newNode({GoodsPanel::textWidth, 20});
    ui::addChild(*row, ui::newLabel(left, {.size = 16, .color = ui::color::green}),
                 at(indent, 0).anchor(0, 0));
    ui::addChild(*row, ui::newLabel(right, {.size = 16, .color = ui::color::zhuling}),
                 at(160, 0).anchor(0, 0));
    lines.addNode(std::move(row));
  };
  addPair(fmt::format("强化等级: {}", strong), fmt::format("注灵等级: {}", zhuling));
  addPair(fmt::format("最大攻击 +{}", itemPorts.getStrongMaxAttack(goods, roleIndex)),
          fmt::format("最大攻击 +{}", itemPorts.getZhuLingMaxAttack(goods, roleIndex)));
}

/// The stones in the slot that the item is worn in.
void addSlotStones(Lines& lines, const GoodsModel& goods, const GoodsPanelOptions& options) {
  // Stones handed over in the options win over those of the player's own role. If neither source
  // applies, the list stays empty and the section is left out.
  std::vector<p_special_stone> slots;
  if (options.otherStones)
    slots = *options.otherStones;
  else if (options.place == GoodsPlace::inrole)
    slots = itemPorts.getSpecialStones(options.roleIndex);

  auto row = ui::newNode({GoodsPanel::textWidth, 52});
  float x = indent;
  for (const p_special_stone& slot : slots) {
    // The list covers several slots; the piece's loadposition picks the one it sits in.
    if (slot.type != goods.loadposition) continue;
    for (const p_stone_hole& hole : slot.stones) {
      // Empty holes are skipped without moving x, so the icons close up: the first two stones
      // stand at 15 and 70 whichever holes they are in.
      if (hole.stone_id <= 0) continue;
      auto icon = ui::newSpr(GoodsModel::getImgPathByTypeid(hole.stone_id));
      ui::addChildEx(*icon, ui::newLabel(GoodsModel(hole.stone_id).itemConfig->level, {.stroke = true}),
                     {1, 0}, {-2, 10}, anchored(1, 0.5f));
      icon->setScale(0.8f);
      ui::addChild(*row, std::move(icon), at(x, 0).anchor(0, 0));
      x += 55;
    }
  }
  // An x that never moved means that no icon was placed. The row is then dropped, and no divider
  // is left standing alone.
  if (x == indent) return;
  addDivider(lines);
  lines.addNode(std::move(row));
}

/// Side by side, as many as fit into a line.
void addInRows(Lines& lines, std::vector<Own<Label>> labels) {
  Own<Node> row;
  float x = indent;
  for (Own<Label>& label : labels) {
    // Measured before the label is moved into the row, after which the pointer here can no longer
    // be used.
    const Size size = label->getContentSize();
    // Only an existing row can be full, so a label wider than a whole line still gets a row to
    // itself instead of being held back. Moving the row out leaves it empty, which makes the next
    // line start a new one.
    if (row && x + size.width > GoodsPanel::textWidth) lines.addNode(std::move(row));
    // A row takes its height from its first label, which suits labels of one font size. With a
    // first label 60 wide, the next one starts at 15 + 60 + 12 = 87.
    if (!row) row = ui::newNode({GoodsPanel::textWidth, size.height}), x = indent;
    ui::addChild(*row, std::move(label), at(x, 0).anchor(0, 0));
    x += size.width + 12;
  }
  if (row) lines.addNode(std::move(row));
}

void addSuit(Lines& lines, const ItemVoRow& type) {
  const TaozhuangRow* suit = gameconfig::taozhuang[type.taozhuang];
  if (!suit) return;
  // The class decides both which pieces the suit consists of and whose equipment is searched for
  // them, so the two must come from the same value.
  const int category = classFor(type);
  const RoleModel& wearer = RoleModel::getInstance(roleIndexOfClass(category));
  addHeading(lines, suit->name.empty() ? "套装" : suit->name);

  int worn = 0;
  std::vector<Own<Label>> labels;
  // Each cell stands for one piece of the suit and may list several type ids for it. Wearing any
  // of them counts as having the piece, and the first id supplies the text that is shown.
  for (const std::string_view cell : gameconfig::pieces(suit->taozhuang_[category])) {
    const auto bySex = gameconfig::numbers(cell);
    if (bySex.empty()) continue;
    const int piece = static_cast<int>(bySex[0]);
    const bool has = std::ranges::any_of(
        bySex, [&wearer](std::int64_t id) { return wearer.getIsEquipByZhuZaiTypeId(static_cast<int>(id)); });
    // Adds 1 for a piece and not for each id, because the tiers below compare their number with
    // pieces.
    worn += has;
    labels.push_back(ui::newLabel(GoodsModel(piece).itemConfig->describe,
                                  {.size = 16, .color = has ? ui::color::green : ui::color::grey}));
  }
  addInRows(lines, std::move(labels));

  // Tiers not reached yet are listed as well, only in other colours. With 3 pieces worn, a tier of
  // 2 is active and a tier of 4 is grey.
  for (const TaozhuangPropertyRow* tier : RoleModel::getTaozhuanAttrList(type.taozhuang)) {
    const bool active = tier->num <= worn;
    const Color color = active ? ui::color::yellow : ui::color::grey;
    addText(lines, fmt::format("{}件激活", tier->num), active ? ui::color::yellow : ui::color::black2);
    const auto add = [&](const char* label, const Text& value) {
      addText(lines, fmt::format("{}+{}", label, value.string()), color, indent);
    };
    if (const int hp = tier->max_hp[category]; hp != 0) add("生命上限：", hp);
    if (tier->ng_recover_rate != 0) add("内力恢复：", percent(tier->ng_recover_rate));
    if (tier->crit != 0) add("暴击：", percent(tier->crit));
  }
}

// The game data writes an absent text either as an empty cell or as "0".
bool has(std::string_view cell) { return !cell.empty() && cell != "0"; }

/// What a piece gains by being deified.
void addDeified(Lines& lines, const GoodsModel& goods) {
  // Every key that getEquipDeifyAttr gives with a positive value must be listed here, because at()
  // throws for an unknown one.
  static const std::map<std::string_view, const char*> labels = {
      {"attack", "攻击："}, {"magic", "魔法："}, {"daoshu", "道术："}, {"defense", "防御："},
      {"mofang", "魔防："}, {"hp", "生命："},    {"mp", "魔法值："}};
  const auto attributes = goods.getEquipDeifyAttr();
  if (!attributes.empty()) addHeading(lines, "神化属性");
  for (const auto& [key, value] : attributes)
    if (value > 0)
      addValue(lines, labels.at(key), fmt::format("+{}", value), ui::color::blue, ui::color::blue);
}

void addEquipment(Lines& lines, const GoodsModel& goods, const GoodsPanelOptions& options) {
  const ItemVoRow& type = *goods.itemConfig;
  addAttributes(lines, type, classFor(type, options.roleIndex));
  addDeified(lines, goods);
  // Slot levels are shown only in the tip of a worn piece; the same item in another place has no
  // slot to speak of.
  if (options.place == GoodsPlace::inrole && goods.isEquippedInSlot())
    addSlot(lines, goods, options.roleIndex);
  if (itemKind::isFuwenEquip(type.kind)) {
    addText(lines, "极品属性", ui::color::black2);
    // The row's key is composed from the kind: kind 12 would be looked up as "fuwen_type_12".
    if (const FuwenEtcRow* row = gameconfig::fuwen_etc[fmt::format("fuwen_type_{}", type.kind)])
      addText(lines, fmt::format("{}{}%", row->comment, row->value), ui::color::white, indent);
  }
  if (goods.luck > 0)
    addValue(lines, "幸  运  值：", fmt::format("+{}", goods.luck), ui::color::red, ui::color::red);
  addSlotStones(lines, goods, options);
  if (has(type.jineng)) {
    addHeading(lines, "附加技能");
    addMarkup(lines, type.jineng, ui::color::green, indent);
  }
  if (type.taozhuang > 0) addSuit(lines, type);
  if (type.suit_type > 0 && type.neigong > 0) {
    addHeading(lines, "附加效果");
    addMarkup(lines, type.desc, ui::color::def, indent);
  }
  if (has(type.desc)) {
    addDivider(lines);
    addMarkup(lines, type.desc, paper);
  }
}

}  // namespace

// The item must have its itemConfig, which is read without a test.
Own<Lines> center(const GoodsModel& goods, const GoodsPanelOptions& options) {
  const ItemVoRow& type = *goods.itemConfig;
  auto lines = newLines();
  // use_pos holds the map's id and then the two coordinates, so fewer than three numbers cannot be
  // shown. For an unknown map the name stays empty and the coordinates are still written.
  if (goods.typeid_ == treasureMap && goods.use_pos.size() >= 3) {
    const MapClientVoRow* map = gameconfig::mapClientVO[goods.use_pos[0]];
    addText(*lines,
            fmt::format("藏宝坐标：{}({},{})", map ? map->mapName : "", goods.use_pos[1], goods.use_pos[2]),
            ui::color::green);
  }
  // addEquipment writes the description itself, at the end of its sections, so only other types
  // get it here.
  if (type.type == 1)
    addEquipment(*lines, goods, options);
  else if (has(type.desc))
    addMarkup(*lines, type.desc, paper);
  if (has(type.output)) {
    addDivider(*lines);
    addMarkup(*lines, type.output, ui::color::blue);
  }
  return lines;
}

}  // namespace goodsPanel
