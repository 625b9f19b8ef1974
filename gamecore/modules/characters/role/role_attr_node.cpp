/*
 * Shows a character's attributes as rows of text and bars in two lists. One function turns the
 * character into a flat list of rows; the constructor builds the widgets from it, and each refresh
 * calls it again and writes the new texts into those widgets by position. For an own character,
 * store events trigger the refresh; another player's rows are filled once. The surrounding view
 * adds the tabs and the power plate, which follows its own event.
 */
#include "gamecore/modules/characters/role/role_attr_node.h"

#include "gamecore/common/attribute_line.h"
#include "gamecore/common/by_class.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

using namespace EventType;

namespace {

// The main list has 8 rows of 40, which is 320 of the 360, and the note stands in the 40 left
// below them.
constexpr Size attrRowSize = {404, 40}, attrListSize = {504, 360};
// Must equal the number of rows that attrRowsOf puts before the others; a row added there moves
// the border between the two tabs.
constexpr std::size_t mainAttrCount = 8;

/// What a row shows.
struct AttrRow {
  std::string_view label;
  std::string text;
  std::string_view barImage = {};
  float percent = 0;
  bool plain = false;  // no strip behind the value
};

/// The main attributes, then the others.
std::vector<AttrRow> attrRowsOf(const ShownCharacter& who) {
  const auto bar = [](std::string_view label, int value, int most, std::string_view image) {
    // 50 of 200 gives 25. A maximum of 0 gives an empty bar instead of a division by zero, and a
    // value above its maximum fills the bar while the text still shows the true figures.
    const float percent = most > 0 ? 100.0f * static_cast<float>(value) / static_cast<float>(most) : 0;
    return AttrRow{label, fmt::format("{}/{}", value, most), image, std::clamp(percent, 0.0f, 100.0f)};
  };
  const auto range = [](std::string_view label, int lowest, int highest) {
    return AttrRow{label, fmt::format("{} - {}", lowest, highest)};
  };
  const auto number = [](std::string_view label, int value) { return AttrRow{label, std::to_string(value)}; };
  const auto share = [](std::string_view label, int value) { return AttrRow{label, shareText(value)}; };

  const p_role_fight& fight = who.fight();
  const int category = who.category();
  // The number and order of rows must not depend on the character's values, because refresh
  // matches them to the widgets by position. Where characters differ, as in the eighth row, one
  // row takes the place of another.
  return {
      {.label = "等       级：", .text = std::to_string(who.level()), .plain = true},
      bar("生  命  值：", fight.hp, fight.max_hp, "#role/4_3.png"),
      bar("魔  法  值：", fight.mp, fight.max_mp, "#role/4_2.png"),
      bar("内  功  值：", fight.neigong, fight.max_neigong, "#role/4_1.png"),
      range(ofClass(category, "物理攻击：", "魔法攻击：", "道术攻击："), fight.min_attack, fight.max_attack),
      range("物理防御：", fight.min_phy_defence, fight.max_phy_defence),
      range("魔法防御：", fight.min_magic_defence, fight.max_magic_defence),
      who.roleIndex() == 1 ? share("伤害转移：", fight.damage_transfer) : share("伤害减免：", fight.immune),

      number("神     圣：", fight.god_damage),
      number("速     度：", fight.move_speed),
      number("闪     避：", fight.dodge),
      number("准     确：", fight.hit),
      share("PK伤害：", fight.pk_amplify),
      share("PK免伤：", fight.pk_immune),
      number("幸     运：", fight.luck),
      number("善     恶：", who.other() ? 0 : myRole.pk_points),
      share("暴     击：", fight.crit),
      number("暴     伤：", fight.crit_damage),
  };
}

}  // namespace

RoleAttrNode::RoleAttrNode(ShownCharacter who) : Node(attrListSize), who_(std::move(who)) {
  const std::vector<AttrRow> rows = attrRowsOf(who_);
  const auto addRows = [this](Node& list, std::span<const AttrRow> shown) {
    // left is 50, valueLeft 170 and valueMiddle 312. The strip of 284 around 312 reaches from 170
    // to 454, which is also the right end of a row.
    constexpr float left = (attrListSize.width - attrRowSize.width) / 2, valueLeft = left + 120,
                    valueMiddle = left + 262;
    float y = list.getContentSize().height - attrRowSize.height / 2;
    for (const AttrRow& row : shown) {
      // This reference holds only for the present turn of the loop: the next emplace_back may move
      // the vector's elements.
      Row& made = rows_.emplace_back();
      ui::addChild(list, ui::newLabel(row.label, {.size = 18, .color = ui::color::black2}),
                   at(left, y).anchor(0, 0.5f));
      if (!row.plain) ui::addChild(list, ui::new9Spr("#role/4.png", {284, 30}), at(valueMiddle, y));
      if (!row.barImage.empty())
        made.bar = ui::addChild(list, ui::newProgress(row.barImage), at(valueMiddle, y));
      made.value =
          ui::addChild(list, ui::newLabel("", {.size = 18, .color = ui::color::white}),
                       row.plain ? at(valueLeft, y).anchor(0, 0.5f) : at(valueMiddle, y).anchor(0.5f, 0.5f));
      // The text is still empty here; the refresh at the end of the constructor fills it in.
      ui::setStroke(*made.value, ui::color::black, 2);
      y -= attrRowSize.height;
    }
  };

  // The main rows have to be added before the others, so that rows_ has the order of attrRowsOf.
  lists_[0] = addChild(ui::newNode(attrListSize));
  addRows(*lists_[0], std::span(rows).first(mainAttrCount));
  const char* note = who_.roleIndex() == 1 ? "玩家所受伤害有几率转移到英雄身上，穿戴英雄装备可增加转移几率"
                                           : "穿戴英雄装备可增加英雄的伤害减免";
  ui::addChild(lists_[0], ui::newLabel(note, {.size = 16}), at(attrListSize.width / 2, 30).anchor(0.5f, 1));

  const auto others = std::span(rows).subspan(mainAttrCount);
  // Ten rows of 40 make 400, more than the 360 that can be seen, so this list scrolls.
  auto content = ui::newNode({attrListSize.width, attrRowSize.height * static_cast<float>(others.size())});
  addRows(*content, others);
  auto scrolling = ui::newScrollview(ui::Dir::VER, std::move(content), attrListSize);
  scrolling->showScrollBar(true);
  lists_[1] = ui::addChild(*this, std::move(scrolling), at(0, 0).anchor(0, 0));

  changeView(1);
  refresh();
  if (!who_.other()) followStores();
}

void RoleAttrNode::changeView(int index) {
  lists_[0]->setVisible(index == 1);
  lists_[1]->setVisible(index != 1);
}

// Level, PK points and the general flush concern each own character. For health, inner force and
// the fight record the main role and the heroes have separate events, so only the matching set is
// followed.
void RoleAttrNode::followStores() {
  const auto follow = [this](auto&... signals) { (keep(signals.listen([this] { refresh(); })), ...); };
  follow(ROLE_LEVEL_CHANGED, ROLE_PKPOINT_CHANGED, FLUSH_ROLE_ATTR_VIEW);
  if (who_.roleIndex() == 1)
    follow(ROLE_MP_HP_CHANGED, ROLE_NEIGONG_CHANGED, RoleModel::getInstance().fightChanged);
  else
    follow(HERO_MP_HP_CHANGED, HERO_NEIGONG_CHANGED, HERO_FIGHT_CHANGED);
}

// Works out all rows anew, whichever signal came, and walks rows_ alongside them. A label is
// touched only if its text differs, which spares redrawing the many rows that a single change
// leaves alone.
void RoleAttrNode::refresh() {
  for (auto row = rows_.begin(); const AttrRow& now : attrRowsOf(who_)) {
    if (row->value->getString() != now.text) row->value->setString(now.text);
    if (row->bar) row->bar->setPercentage(now.percent);
    ++row;
  }
}

RoleAttrView::RoleAttrView(const ShownCharacter& who) {
  const ui::Form form(*this, "OtherRoleAttrNodeView");
  const auto power = form.add("power", make<RolePowerPlate>(who.fight().combat_power));
  form.corner("attrBg", ui::new9Spr("#common/middleBj.png", {524, 376}));
  const auto lists = form.add("attrNode", make<RoleAttrNode>(who));
  form.corner("tabBar", ui::newTabBar({.labels = {"主要属性", "其他属性"}, .button = {114, 37}}))
      ->onButtonSelectChanged([lists](int index) { lists->changeView(index); });
  // The event carries the total of all characters, so its values are ignored and this character's
  // own power is read instead. `who` is captured by value because the listener is called after the
  // constructor's argument may be gone.
  if (!who.other())
    keep(ROLE_COMBAT_POWER_CHANGED.listen([power, who] { power->setPower(who.fight().combat_power); }));
}

RolePowerPlate::RolePowerPlate(std::int64_t power) : Node({300, 44}) {
  setAnchorPoint({0.5f, 0.5f});
  setPower(power);
}

// Builds the plate anew each time, so the old children must go first or the numbers would pile up.
// The panel centres title and number together, whatever the number of digits. A negative power is
// shown as 0.
void RolePowerPlate::setPower(std::int64_t power) {
  removeAllChildren();
  ui::addBackground(*this, "#common/light_bg_2.png");
  const auto row = ui::addChildEx(*this, make<ui::AutoCenterPanel>(), {0.5f, 0.5f});
  row->addNode(ui::newSpr("#common/headPowerTitle.png"));
  row->addNode(ui::newLabelAtlas(std::max<std::int64_t>(power, 0), "number/mainui_power.png", {17, 27}));
}
