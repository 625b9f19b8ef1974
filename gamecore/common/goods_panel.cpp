/*
 * Lays out an item's description as one framed panel of fixed width. The constructor builds three
 * columns, head, center and foot, and measures them before it can fix its own height and place
 * them. The helpers in goodsPanel fill the columns from two sources: the config row tells what
 * kind of item it is, and the GoodsModel tells the state of this piece, such as binding,
 * reinforcement and end time. Both head and foot dereference goods.itemConfig unchecked, so the
 * item must have a config row.
 */
#include "gamecore/common/goods_panel.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/config/tables/school.h"
#include "gamecore/manager/constants.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/progress.h"
#include "gamecore/ui/scroll_view.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr int fontSize = 16;

Own<Label> newText(const Text& text, Color color, bool stroke = false) {
  return ui::newLabel(text, {.size = fontSize, .color = color, .stroke = stroke});
}

}  // namespace

GoodsPanel::GoodsPanel(const GoodsModel& goods, GoodsPanelOptions options) {
  auto head = goodsPanel::head(goods);
  auto center = goodsPanel::center(goods, options);
  // The buttons are moved out of options here, after center has read it; the later test of
  // isCompare is not touched by that move.
  auto foot = goodsPanel::foot(goods, std::move(options.btns));
  // The 18 are 10 above the head, where it is placed below, and 8 between it and the center. The
  // foot's 16 are the margin under it.
  const float headHeight = head->getContentSize().height + 18;
  const float footHeight = foot->getContentSize().height + 16;
  const float centerHeight = center->getContentSize().height;
  // With a head of 200, a foot of 60 and a center of 500 the sum is 218 + 76 + 500 = 794, so the
  // panel stops at 633 and the center gets 633 - 218 - 76 = 339 to scroll in. Below the limit the
  // room is just the center's own height.
  const float height = std::min(headHeight + footHeight + centerHeight, maxHeight);
  const Size size = {width, height};
  setContentSize(size);
  setAnchorPoint({0.5f, 0.5f});

  ui::addChild(*this, ui::new9Spr("#common/bg5.png", size), at(0, 0).anchor(0, 0));
  ui::addChild(*this, std::move(head), at(20, height - 10).anchor(0, 1));
  const float room = height - headHeight - footHeight;
  if (centerHeight > room)
    ui::addChild(*this, ui::newScrollview(ui::Dir::VER, std::move(center), {width - 26, room}),
                 at(20, footHeight));
  else
    ui::addChild(*this, std::move(center), at(20, footHeight));
  ui::addChild(*this, std::move(foot), at(20, 16));
  // The stamp has z 10 so that it stays above the head, whose upper right corner it shares.
  if (options.isCompare)
    ui::addChild(*this, ui::newSpr("#common/statu_equip.png"),
                 at(width - 10, height - 26).anchor(1, 1).z(10));
}

namespace goodsPanel {

// --- Lines ---

Own<Lines> newLines() {
  // The column starts without height and its limit of a million is far beyond any real text, so
  // nothing is cut here. The constructor needs the full height to decide about scrolling.
  return make<Lines>(Lines::Options{.size = {GoodsPanel::textWidth, 0}, .maxHeight = 1e6f});
}

void addDivider(Lines& lines) { lines.addNode(ui::new9Spr("ui/filter.png", {GoodsPanel::textWidth, 4})); }

void addText(Lines& lines, const Text& text, Color color, float indent) {
  lines.addNode(newText(text, color), 0, indent);
}

// The indent is taken off the width, so that wrapped lines still end at the column's right edge:
// an indent of 20 leaves 293 of 313.
void addMarkup(Lines& lines, std::string_view markup, Color color, float indent) {
  lines.addNode(ui::newHtmlLabel(Markup::of(std::string(markup)),
                                 {.width = GoodsPanel::textWidth - indent, .size = fontSize, .color = color}),
                0, indent);
}

// --- Head ---

namespace {

ui::Form form(Node& parent) { return {parent, "GoodsTip2"}; }

/// A label before what it names: 类型：装备.
void addFact(Node& parent, const char* key, const Text& label, const Text& value) {
  // The form has two places for each fact, found by the key with 1 for the label and 2 for the
  // value: "kind" fills "kind1" and "kind2". A new fact needs both.
  form(parent).corner(fmt::format("{}1", key), newText(label, ui::color::orange3));
  form(parent).corner(fmt::format("{}2", key), newText(value, ui::color::green));
}

Own<Node> newNameRow(const GoodsModel& goods) {
  const ItemVoRow& type = *goods.itemConfig;
  auto row = ui::newNode({GoodsPanel::textWidth, 18});
  ui::addChild(*row, newText(type.name, ui::goodsColor(GameUtil::getIndexByItemColor(type.color))),
               at(0, 0).anchor(0, 0));
  // A piece of category 10 tells before it is bound that wearing will bind it. A bound one shows
  // the short text, whatever its category.
  const bool warGod = type.category_limit == 10;
  if (goods.bind || warGod) {
    const auto label =
        form(*row).corner("bindlabel", newText(goods.bind ? "绑定" : "装备后绑定", ui::color::red));
    // The longer text for an unbound piece needs more room, so it is moved 50 to the left of the
    // place meant for the short one.
    if (!goods.bind) ui::setOffset(*label, {-50, 0});
  }
  return row;
}

// All positions count from the icon's own size; x values beyond its width put the time stamp to
// the right of it, among the facts. The label on the right starts empty and is filled by the
// countdown.
void addTimeLimit(Node& block, std::int64_t endTime) {
  const float width = block.getContentSize().width;
  ui::addChild(block, newText("限时", ui::color::red, true), at(width - 4, 2).anchor(1, 0).z(1));
  ui::addChild(block, ui::newSpr("#common/xianshi.png"), at(width + 228, 45).anchor(1, 0.5f));
  form(block).corner("limitTime1", newText("生效时间：", ui::color::orange3));
  const auto left = form(block).corner("limitTime2", newText("", ui::color::red));
  ui::countDownTo(*left, endTime, {.show = GameUtil::getFormatTimes});
}

Own<Node> newIconBlock(const GoodsModel& goods) {
  const ItemVoRow& type = *goods.itemConfig;
  auto block = ui::newSpr("#common/goodsBj2.png");
  const auto [w, h] = block->getContentSize();
  const auto middle = at(w / 2, h / 2);
  // The suit decides the glow before the color does: suit_type 3 with colorlndex 5 takes
  // item_light_3. When both are 0 there is no glow, and no image is looked up.
  const int light = type.suit_type > 0 ? type.suit_type : type.colorlndex;
  if (goods.isEquipGoods() && light > 0)
    ui::addChild(*block, ui::newSpr(fmt::format("#common/item_light_{}.png", light)), middle);
  ui::addChild(*block, ui::newSpr(GoodsModel::getImgPathByTypeid(goods.typeid_)), middle);
  // The badges take a corner each: stars upper left, reinforcement upper right, zhuling lower
  // right, the lock lower left.
  if (itemKind::isThunderEquip(type.kind))
    ui::addChild(*block, ui::newSpr(fmt::format("icon/goods/star{}.png", type.level)),
                 at(2, h - 2).anchor(0, 1));
  if (goods.reinforce_result > 0)
    ui::addChild(*block, newText(fmt::format("+{}", goods.reinforce_result), ui::color::green, true),
                 at(w - 6, h - 4).anchor(1, 1));
  if (goods.zhuling > 0)
    ui::addChild(*block, newText(fmt::format("+{}", goods.zhuling), ui::color::blue, true),
                 at(w - 6, 4).anchor(1, 0));
  if (goods.bind) ui::addChild(*block, ui::newSpr("#common/lock.png"), at(2, 2).anchor(0, 0));

  addFact(*block, "kind", "类型：", goods.isEquipGoods() ? "装备" : "道具");
  const int level = type.level > 0 ? type.level : std::max(type.levelNeed, 1);  // most goods have no level
  // A gradeNeed other than 0 hides the level: with gradeNeed 2 and level 80 the fact reads 2转,
  // with gradeNeed 0 it reads 80级. If level and levelNeed are both 0, it reads 1级.
  addFact(*block, "level", "等级：",
          type.gradeNeed != 0 ? fmt::format("{}转", type.gradeNeed) : fmt::format("{}级", level));
  if (goods.isEquipGoods())
    addFact(*block, "category", "职业：", GameConstants::categoryName(type.category_limit));
  if (type.sex != 0) addFact(*block, "sex", "性别：", type.sex == 1 ? "男" : "女");
  // For this kind max_attack serves as the capacity that exp fills. The share turns green once exp
  // has reached it and is red until then.
  if (type.kind == itemKind::neigongyu) {
    const Text share = fmt::format("{}/{}", static_cast<std::int64_t>(goods.exp), type.max_attack);
    form(*block).corner(
        "specialLabel",
        ui::newHtmlLabel(
            Markup("存储内功:") +
                HtmlUtil::font(share, type.max_attack <= goods.exp ? ui::color::green : ui::color::red,
                               fontSize),
            {.size = fontSize}));
  }
  if (goods.end_time > 0) addTimeLimit(*block, goods.end_time);
  return block;
}

/// As many as fit are drawn one by one; more are counted.
Own<Node> createStar(int count) {
  constexpr int drawn = 10;
  auto row = ui::newNode({0, 20});
  float x = 0;
  // A count of 3 puts stars at x 0, 23 and 46. A count of 12 draws one star and then "× 12" at x
  // 27. Ten stars take 230, which still fits beside the label of a row; a count below 1 draws one
  // star.
  for (int i = 0; i < (count > drawn ? 1 : std::max(count, 1)); ++i) {
    auto star = ui::newSpr("#common/star.png");
    star->setScale(22 / star->getContentSize().height);
    ui::addChild(*row, std::move(star), at(x, 10).anchor(0, 0.5f));
    x += 23;
  }
  if (count > drawn)
    ui::addChild(*row, newText(fmt::format("× {}", count), ui::color::orange), at(x + 4, 10).anchor(0, 0.5f));
  return row;
}

// The content starts at x 48 whatever the label's length, so stars and bars of different rows line
// up. Longer labels would run into it.
void addRow(Lines& lines, const Text& label, Color color, Own<Node> content) {
  auto row = ui::newNode({GoodsPanel::textWidth, 22});
  ui::addChild(*row, newText(label, color), at(0, 11).anchor(0, 0.5f));
  ui::addChild(*row, std::move(content), at(48, 11).anchor(0, 0.5f));
  lines.addNode(std::move(row));
}

Own<Node> newZhuLingBar(int level, int highest) {
  // The divisor is at least 1, so a highest level of 0 does not divide by zero. Level 3 of 12
  // fills 25 percent.
  auto bar = ui::newProgress(
      "#common/progressBlack2.png",
      {.percent = 100.0f * static_cast<float>(level) / static_cast<float>(std::max(highest, 1)),
       .background = "#common/progressBlack3.png"});
  ui::addChildEx(*bar, newText(fmt::format("{}/{}", level, highest), ui::color::white, true), {0.5f, 0.5f},
                 {}, At().z(2));
  return bar;
}

}  // namespace

Own<Lines> head(const GoodsModel& goods) {
  const ItemVoRow& type = *goods.itemConfig;
  auto lines = newLines();
  lines->addNode(newNameRow(goods));
  lines->addNode(newIconBlock(goods));
  if (goods.reinforce_result > 0)
    addRow(*lines, "强化：", ui::color::orange3, createStar(goods.reinforce_result));
  if (goods.zhuling > 0)
    addRow(*lines, "注灵：", ui::color::blue, newZhuLingBar(goods.zhuling, type.maxZhuLingLevel));
  // The school table is asked for kind 610 alone. Without a row, or with a star of 0, the line is
  // left out.
  if (const SchoolRow* step = type.kind == 610 ? gameconfig::school[goods.typeid_] : nullptr;
      step && step->star > 0)
    addRow(*lines, "星级：", ui::color::orange3, createStar(step->star));
  addDivider(*lines);
  return lines;
}

// --- Foot ---

namespace {

/// What recycling the item would give; "" while it can't be recycled.
std::string recycleText(const GoodsModel& goods) {
  const EquipRecycleRow* row = gameconfig::equipRecycle[goods.typeid_];
  if (!row || !itemPorts.getItemOpenRecycle(goods)) return {};
  std::vector<std::int64_t> reward = gameconfig::numbers(row->reward);
  // Padding with zeros makes all three numbers readable even if the config gives fewer or none.
  reward.resize(3);
  // The second number has two meanings. As 29 or 31 it selects what is gained and the third is the
  // amount; otherwise the first is an item id and the second its count. So 500, 2 with silver 100
  // reads as 100绑金 and two of item 500.
  if (reward[1] == 29) return fmt::format("分解可获得:{}符文兑换积分", reward[2]);
  if (reward[1] == 31) return fmt::format("分解可获得:{}神话碎片", reward[2]);
  const ItemVoRow* item = gameconfig::itemVO[static_cast<int>(reward[0])];
  // Without a known item the silver is all there is to name, even when it is 0.
  if (!item) return fmt::format("回收可获得：{}绑金", row->silver);
  if (row->silver == 0) return fmt::format("回收可获得：{}{}", reward[1], item->name);
  return fmt::format("回收可获得：{}绑金+{}{}", row->silver, reward[1], item->name);
}

}  // namespace

Own<Lines> foot(const GoodsModel& goods, Own<Node> btns) {
  const ItemVoRow& type = *goods.itemConfig;
  auto lines = newLines();
  // The divider comes with the first line of text, so a foot with nothing but buttons has none.
  // For that reason the buttons must be added after the last call of say.
  const auto say = [&lines](const Text& text, Color color) {
    if (lines->getChildrenCount() == 0) addDivider(*lines);
    addText(*lines, text, color);
  };
  if (goods.isEquipGoods()) {
    if (type.combatPower > 0) say(fmt::format("战力:{}", type.combatPower), ui::color::orange3);
    if (type.family_cont > 0 && goods.id != 0 && !goods.bind)
      say(fmt::format("捐献帮会可获得：{}贡献", type.family_cont), ui::color::green);
    if (const std::string text = recycleText(goods); !text.empty()) say(text, ui::color::green);
  }
  if (btns) lines->addNode(std::move(btns));
  return lines;
}

}  // namespace goodsPanel
