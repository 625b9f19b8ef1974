/*
 * Lays out item cells in strips that are centred when short and scroll when long. newRewardRow
 * puts all cells into one node and wraps it in a scroll view if needed; newSmallRewardRow scales
 * the result. ShowGoodsTableView works out its size and corner marks in the constructor, then lets
 * a table view call fill for each line, which takes its cells from newCell.
 */
#include "gamecore/common/reward_strip.h"

#include "gamecore/ui/sprite.h"
#include "gamecore/ui/table_view.h"

namespace {

constexpr float cellSize = 80;
/// Lights reach beyond their cell.
constexpr float rim = 8;

}  // namespace

Own<Node> newRewardRow(const std::vector<GoodsPtr>& goods, RewardRowOptions options) {
  if (options.cell.size == Size{}) options.cell.size = {cellSize, cellSize};
  const Size cell = options.cell.size;
  // Four goods at step 88 with cells of 80 make 3 * 88 + 80 = 344. In a width of 400 they start at
  // 28; in 300 they scroll.
  const float length = goods.empty() ? 0 : options.step * static_cast<float>(goods.size() - 1) + cell.width;
  const bool scrolls = options.width > 0 && length > options.width;
  const float from = scrolls ? rim : std::max(0.0f, (options.width - length) / 2);
  auto row = ui::newNode({scrolls ? length + 2 * rim : std::max(length, options.width), cell.height});
  const float low = scrolls ? rim : 0;
  for (std::size_t i = 0; i < goods.size(); ++i)
    ui::addChild(*row, newGoodsItem(goods[i], options.cell),
                 at(from + options.step * static_cast<float>(i) + cell.width / 2, low + cell.height / 2));
  if (!scrolls) return row;

  row->setContentSize({length + 2 * rim, cell.height + 2 * rim});
  auto frame = ui::newNode({options.width, cell.height});
  ui::addChild(*frame,
               ui::newScrollview(ui::Dir::HOR, std::move(row), {options.width, cell.height + 2 * rim}),
               at(0, -rim));
  return frame;
}

Own<Node> newSmallRewardRow(const std::vector<GoodsPtr>& goods, float scale, float width) {
  // The row is built before scaling: a wanted width of 210 at 0.7 asks for 300. The scale must not
  // be 0.
  auto row = newRewardRow(goods, {.width = width / scale});
  const Size size = row->getContentSize();
  // Scaling leaves a node's content size as it was, so the frame carries the scaled size for the
  // layout around it.
  auto frame = ui::newNode({size.width * scale, size.height * scale});
  frame->addChild(std::move(row))->setScale(scale);
  return frame;
}

ShowGoodsTableView::ShowGoodsTableView(Options options) : options_(std::move(options)) {
  if (!options_.rewardStr.empty()) options_.item_list = GameUtil::parseReward(options_.rewardStr);
  // A mark that doesn't consist of exactly two numbers is skipped.
  for (const std::string_view mark : gameconfig::pieces(options_.customJiaoBiao, ','))
    if (const auto numbers = gameconfig::numbers(mark); numbers.size() == 2)
      marks_[static_cast<std::size_t>(numbers[0])] = static_cast<int>(numbers[1]);

  const bool across = options_.dir == ui::Dir::HOR;
  const float step = cellSize + options_.space;
  const float length = 40 + step * static_cast<float>(options_.showNum);
  const float depth = step * static_cast<float>(options_.multiSize) - options_.space;
  setContentSize(across ? Size{length, depth} : Size{depth, length});
  setAnchorPoint({0.5f, 0.5f});
  if (options_.item_list.empty()) return;

  // Rounded up: five goods, two to a line, need three lines.
  const int lines = (getGoodsCount() + options_.multiSize - 1) / options_.multiSize;
  const float used = step * static_cast<float>(lines) - options_.space;
  // Each table cell holds half the space on either side of its item, hence the last term. Two
  // lines in a strip for three: length 295, used 165, so the table starts at 62.5 and the first
  // item at 65.
  const float from = lines <= options_.showNum ? (length - used) / 2 - options_.space / 2 : 0;
  const float wide = depth + 2 * rim;
  ui::addChild(*this,
               ui::newSimpleTableview({.dir = options_.dir,
                                       .count = lines,
                                       .view = across ? Size{length - from, wide} : Size{wide, length - from},
                                       .cell = across ? Size{step, wide} : Size{wide, step},
                                       .fill = [this](Node& line, int index) { fill(line, index); }}),
               across ? at(from, -rim) : at(-rim, 0));
}

void ShowGoodsTableView::fill(Node& line, int index) {
  const Size size = line.getContentSize();
  const float step = cellSize + options_.space;
  for (int i = 0; i < options_.multiSize; ++i) {
    const auto place = static_cast<std::size_t>((index - 1) * options_.multiSize + i);
    // The last line may be only partly filled.
    if (place >= options_.item_list.size()) return;
    const float aside = rim + cellSize / 2 + step * static_cast<float>(i);
    ui::addChild(
        line, newCell(place),
        options_.dir == ui::Dir::HOR ? at(size.width / 2, size.height - aside) : at(aside, size.height / 2));
  }
}

Own<GoodsItem> ShowGoodsTableView::newCell(std::size_t place) const {
  const gameconfig::Reward& entry = options_.item_list[place];
  auto cell =
      newGoodsItem(entry.item, 0,
                   {.clickEnable = true, .bgImgPath = "#common/goodsBj3.png", .size = {cellSize, cellSize}});
  // Item 0 stays a bare cell without number, lights or mark.
  if (entry.item == 0) return cell;
  if (entry.num > 1)
    ui::addChild(*cell, ui::newLabel(entry.num, {.size = 18, .color = ui::color::white, .stroke = true}),
                 at(74, 3).anchor(1, 0).z(50));
  if (options_.isShowEff) {
    cell->showIconMask(true);
    cell->showEff(options_.isOnlyEquipmentEff);
  }
  // Marks count places from 1, the list from 0.
  if (const auto mark = marks_.find(place + 1); mark != marks_.end() && mark->second > 0) {
    cell->showIconMask(false);
    ui::addChild(*cell, ui::newSpr(fmt::format("#common/goodMark_hero{}.png", mark->second)),
                 at(0, cellSize).anchor(0, 1).z(10055));
  }
  return cell;
}
