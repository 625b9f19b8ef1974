/*
 * Shows a long list with few nodes: a scroll works out the first and last entry in sight, frees
 * the cells outside that range and fills free ones for entries that came in. Entries count from 1,
 * so index 0 can stand for a free cell, no selection or no hit. A grid is such a list with rows of
 * items as entries, a pager one whose entries are as large as the view.
 */
#include "gamecore/ui/table_view.h"

#include "gamecore/ui/meaning.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/scroll_memory.h"

namespace ui {

// --- TableView ---

TableView::TableView(ListOptions options)
    : ScrollView(options.dir, options.view), options_(std::move(options)), selected_(options_.selected) {
  content_ = setContentLayer(make<Node>());
  resize();
  showScrollBar(options_.scrollBar);
  // Behind its cells: a touch that a button in a cell takes selects nothing.
  onTouch({.began = [this](const Touch& touch) { return select_ && indexAt(touch.location) != 0; },
           .ended =
               [this](const Touch& touch) {
                 const int index = indexAt(touch.location);
                 if (index == 0 || index != indexAt(touch.start)) return;
                 if (entryAt(touch.location) != entryAt(touch.start)) return;  // another item of a grid's row
                 setDefaultIndex(index);
                 notify(select_, index);
               },
           .meaning =
               [this](Vec2 at) {
                 const Ref<> entry = entryAt(at);
                 return entry ? meaningOfEntry(*entry) : engine::Meaning{};
               }});
}

void TableView::resize() {
  const float length = step() * static_cast<float>(options_.count);
  const Size view = getContentSize();
  content_->setContentSize(dir() == Dir::VER ? Size{view.width, length} : Size{length, view.height});
  place(std::clamp(offset(), 0.0f, longest()));
}

// Gives 0 outside the view, past either end, or where valid_ refuses the point. As y counts
// upwards, a vertical list measures from the top: in a content of height 750 with cells of 75, y =
// 610 is 140 along, which is entry 2.
int TableView::indexAt(Vec2 world) const {
  if (!containsWorldPoint(world)) return 0;
  const Vec2 at = content_->convertToNodeSpace(world);
  const float along = dir() == Dir::VER ? content_->getContentSize().height - at.y : at.x;
  const int index = 1 + static_cast<int>(std::floor(along / step()));
  if (index < 1 || index > options_.count) return 0;
  const Ref<> cell = getCellByIndex(index);
  if (cell && valid_ && !valid_(index, cell->convertToNodeSpace(world))) return 0;
  return index;
}

Ref<> TableView::entryAt(Vec2 world) const { return getCellByIndex(indexAt(world)); }

void TableView::fill(Cell& cell, int index) {
  // A fresh node: the timers and listeners of the former entry end with the old one.
  removeSelf(cell.node);
  cell = {content_->addChild(make<Node>(options_.cell)), index};
  const Ref<> node = cell.node;
  const float from = step() * static_cast<float>(index - 1);
  if (dir() == Dir::VER)
    node->setPosition(0, content_->getContentSize().height - from - options_.cell.height);
  else
    node->setPosition(from, 0);
  options_.fill(*node, index);
  if (options_.highlight) options_.highlight(*node, index == selected_);
}

void TableView::onScrolled() {
  // Before the content layer exists there is nothing to fill, and a step of 0 would divide by zero
  // below.
  if (!content_ || step() <= 0) return;
  // At offset 100 with a step of 75 and 540 visible, first is 2 and last is ceil(640 / 75) = 9, so
  // entries partly in sight count too.
  const int first = std::max(1, 1 + static_cast<int>(std::floor(offset() / step())));
  const int last =
      std::min<int>(options_.count, static_cast<int>(std::ceil((offset() + visible()) / step())));
  // This comes before the search for free cells below, so the vector grows only when more entries
  // show at once than before.
  for (Cell& cell : cells_)
    if (cell.index && (cell.index < first || cell.index > last)) removeSelf(std::exchange(cell, {}).node);
  for (int index = first; index <= last; ++index) {
    if (getCellByIndex(index)) continue;
    auto free = std::find_if(cells_.begin(), cells_.end(), [](const Cell& cell) { return cell.index == 0; });
    fill(free == cells_.end() ? cells_.emplace_back() : *free, index);
  }
}

void TableView::flushView() { flushView(options_.count); }

void TableView::flushView(Count count) {
  // Read before the count changes, as are the place and the shown entries: the later steps
  // overwrite or drop what they come from.
  const bool wasEmpty = options_.count == 0;
  if (isRunning() && count == 0) rememberPlace(*this);
  // Where one entry fills the view, the player has turned pages rather than scrolled.
  const bool maySwitch = offset() > 0 && step() < visible();
  const ShownEntries before = maySwitch ? shownEntries(*this) : ShownEntries();

  options_.count = std::max<int>(0, count);
  if (selected_ > options_.count) selected_ = 0;
  // Even entries that keep their index are filled anew, since their data may differ and a vertical
  // position depends on the total length.
  for (Cell& cell : cells_) removeSelf(std::exchange(cell, {}).node);
  resize();

  if (maySwitch && !isSameList(before, shownEntries(*this))) scrollTo(0);
  if (isRunning() && wasEmpty) resumePlace(*this);
}

// Free cells have index 0, so without the second test 0 would match them.
void TableView::updateCell(int index) {
  for (Cell& cell : cells_)
    if (cell.index == index && index) fill(cell, index);
}

Ref<> TableView::getCellByIndex(int index) const {
  for (const Cell& cell : cells_)
    if (cell.index == index && index) return cell.node;
  return {};
}

std::vector<Ref<>> TableView::getCurShowItems() const {
  std::vector<Ref<>> shown;
  for (const Cell& cell : cells_)
    if (cell.index) shown.push_back(cell.node);
  return shown;
}

// The old node is looked up before selected_ changes. An entry off the screen needs no call here,
// as fill marks it when it scrolls in.
void TableView::setDefaultIndex(int index) {
  const Ref<> before = getCellByIndex(selected_);
  selected_ = index;
  if (!options_.highlight) return;
  if (before) options_.highlight(*before, false);
  if (const Ref<> now = getCellByIndex(index)) options_.highlight(*now, true);
}

// Moves no further than needed: with a step of 75 and 540 visible from offset 0, entry 9 ends at
// 675, so the list goes to 135.
void TableView::scrollToIndex(int index) {
  const float from = step() * static_cast<float>(index - 1);
  if (from < offset()) scrollTo(from);
  if (from + step() > offset() + visible()) scrollTo(from + step() - visible());
}

Own<TableView> newSimpleTableview(ListOptions options) { return make<TableView>(std::move(options)); }

// --- GridView ---

namespace {

int lines(int items, int perLine) { return (items + perLine - 1) / perLine; }

}  // namespace

GridView::GridView(Options options) : GridView(options, std::make_shared<int>(options.count)) {}

// The base class gets the row filler before items_ exists, so the filler holds its own share of
// the count and sees what flushView writes later.
GridView::GridView(Options grid, std::shared_ptr<int> count)
    : TableView({.count = lines(grid.count, grid.perLine),
                 .view = grid.view,
                 .cell = {grid.item.width * static_cast<float>(grid.perLine), grid.item.height},
                 .fill =
                     [grid, count](Node& row, int line) {
                       for (int column = 0; column < grid.perLine; ++column) {
                         const int index = (line - 1) * grid.perLine + column + 1;
                         if (index > *count) break;
                         const float x = grid.item.width * static_cast<float>(column);
                         grid.fill(*ui::addChild(row, make<Node>(grid.item), at(x, 0)), index);
                       }
                     },
                 .scrollBar = grid.scrollBar}),
      items_(std::move(count)),
      perLine_(grid.perLine),
      itemWidth_(grid.item.width) {}

void GridView::setSelectItemHandler(std::function<void(int index)> work) {
  setCellValid([this](int line, Vec2 point) {
    const int column = static_cast<int>(point.x / itemWidth_);
    touched_ = (line - 1) * perLine_ + column + 1;
    return column < perLine_ && touched_ <= *items_;
  });
  TableView::setSelectItemHandler([this, work = std::move(work)](int) { notify(work, touched_); });
}

Ref<> GridView::entryAt(Vec2 world) const {
  const Ref<> row = TableView::entryAt(world);
  for (std::size_t i = 0; row && i < row->getChildrenCount(); ++i)
    if (row->childAt(i).containsWorldPoint(world)) return refTo(row->childAt(i));
  return {};
}

// The item count changes first, because the rows filled by the base class read it.
void GridView::flushView(Count count) {
  *items_ = count;
  TableView::flushView(lines(count, perLine_));
}

Own<GridView> newGridview(GridView::Options options) { return make<GridView>(std::move(options)); }

// --- PageView ---

PageView::PageView(Options options)
    : TableView({.dir = Dir::HOR,
                 .count = options.count,
                 .view = options.page,
                 .cell = options.page,
                 .fill = std::move(options.fill)}) {
  jumpToPage(options.first);
}

void PageView::onScrolled() {
  // The cells are brought up to date first, so a handler can use getCurPageView.
  TableView::onScrolled();
  const int page = 1 + static_cast<int>(std::lround(offset() / visible()));
  if (page == page_ || page < 1 || page > count()) return;
  page_ = page;
  if (changed_) changed_(page);
}

float PageView::restFor(float offset, float speed) const {
  const float pages = offset / visible();
  // A flick faster than 300 goes on in its direction, a slower one to the nearest page: from 1.1
  // pages, speed 500 rests at 2 and speed 0 at 1.
  const float page = speed > 300 ? std::ceil(pages) : speed < -300 ? std::floor(pages) : std::round(pages);
  return std::clamp(page * visible(), 0.0f, longest());
}

void PageView::jumpToPage(int page) { scrollTo(visible() * static_cast<float>(page - 1)); }
void PageView::turnToPage(int page) {
  glideTo(visible() * static_cast<float>(std::clamp(page, 1, std::max(count(), 1)) - 1));
}

Own<PageView> newPageTableview(PageView::Options options) { return make<PageView>(std::move(options)); }

}  // namespace ui
