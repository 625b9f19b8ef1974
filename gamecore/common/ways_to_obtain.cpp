/*
 * Lists the ways to a group of items, with words on the left and a link on the right, inside a
 * scroll view. createView may be called again and replaces the list. A touched link ends up in
 * follow, which reads the callbacks only then, so they may be set before or after the list is
 * made.
 */
#include "gamecore/common/ways_to_obtain.h"

#include "gamecore/common/links.h"
#include "gamecore/ui/scroll_view.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/ui/stack.h"

namespace {
constexpr float titleHeight = 42;
}

Own<Node> newWayLine(const HuoqutujingRow& way, const WayLineOptions& options,
                     std::function<void(const std::string&)> onLink) {
  // The link is made first, because its width decides what is left for the words: in a line of 300
  // a link of 80 leaves 300 - 80 - 8 = 212.
  auto link = ui::newHtmlLabel(HtmlUtil::link(way.title, way.cmd, {.underline = true, .raw = true}),
                               {.size = options.size, .color = options.link, .onLink = std::move(onLink)});
  const Size linkSize = link->getContentSize();
  Markup text = Markup::of(std::string(way.output));
  if (options.icon) text = HtmlUtil::image("#common/tip_icon.png") + " " + text;
  auto desc = ui::newHtmlLabel(
      text, {.width = options.width - linkSize.width - 8, .size = options.size, .color = options.desc});
  // The line is as high as the taller of the two, and both hang from its top edge.
  auto line = ui::newNode({options.width, std::max(desc->getContentSize().height, linkSize.height)});
  ui::addChildEx(*line, std::move(desc), {0, 1}, {}, anchored(0, 1));
  ui::addChildEx(*line, std::move(link), {1, 1}, {}, anchored(1, 1));
  return line;
}

HuoQuTuJingView::HuoQuTuJingView(Options options) : Node(options.size), options_(options) {
  if (!options_.isCreateBG) return;
  const auto [w, h] = options_.size;
  ui::addChild(*this, ui::new9Spr("#common/panel0_2.png", options_.size), at(w / 2, h / 2));
  ui::addChild(*this, ui::new9Spr("#common/common_bg1.png", {w, titleHeight}), at(w / 2, h - 22));
  ui::addChild(*this,
               ui::newLabel("获得方式", {.size = options_.titleFontSize, .color = options_.titleColor}),
               at(w / 2, h - 22));
}

void HuoQuTuJingView::createView(int itemType) {
  ui::removeSelf(list_);
  const float left = options_.leftOffsetX + (options_.isCreateBG ? 8 : 0);
  // With the default sizes lines are 310 - 0 - 8 = 302 wide. A frame moves them in by 8, which
  // leaves 294, and cuts the height from 548 to 494. The scroll view itself keeps the right
  // offset, so links stay clear of its edge.
  const float width = options_.size.width - left - options_.rightOffsetX;
  auto lines = make<ui::LabelContentUtil>(
      ui::LabelContentUtil::Options{.size = {width, 0}, .maxHeight = 1e6f, .gap = options_.verSpace});
  const auto rows = gameconfig::waysToGroup[itemType];
  for (auto row = rows.rbegin(); row != rows.rend(); ++row)
    lines->addNode(newWayLine(**row,
                              {.width = width,
                               .size = options_.fontSize,
                               .desc = options_.descColor,
                               .link = options_.linkColor,
                               .icon = options_.isShowIcon},
                              [this](auto& cmd) { follow(cmd); }));
  const float high = options_.size.height - (options_.isCreateBG ? titleHeight + 12 : 0);
  list_ = ui::addChild(*this,
                       ui::newScrollview(ui::Dir::VER, std::move(lines), {options_.size.width - left, high}),
                       at(left, options_.isCreateBG ? 8 : 0));
}

void HuoQuTuJingView::follow(const std::string& cmd) {
  // A callback set by setCallBack replaces everything else, so the close handle isn't called then.
  // Both functions are copied before use, because following a link may remove this view together
  // with its members.
  if (const auto work = onLink_) return work(cmd);
  const auto followed = onFollowed_;
  LinkModel::onLink(cmd);
  if (followed) followed();
}
