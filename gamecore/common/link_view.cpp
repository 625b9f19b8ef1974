/*
 * Builds two windows that list the ways to obtain items: a panel with one headed list per item
 * group, and a popup for a single item or group. Both look their ways up in gameconfig, stack the
 * lines in a folding menu and put that into a scroll view. A line hands its command back when it
 * is used: the panel passes it to LinkModel unless a callback takes it over, the popup closes
 * first and passes it to LinkModelNew.
 */
#include "gamecore/common/link_view.h"

#include <set>

#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/links.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/frames.h"
#include "gamecore/ui/scroll_view.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/ui/stack.h"

namespace {

constexpr float wayGap = 12;  // between two ways

Own<Node> newHead(const Text& text, float width) {
  auto label = ui::newLabel(text, {.color = ui::color::orange3});
  auto head = ui::newNode({width, label->getContentSize().height});
  ui::addChildEx(*head, std::move(label), {0, 0.5f}, {}, anchored(0, 0.5f));
  return head;
}

/// Where the item itself says that it comes from.
Own<Node> newOriginLine(const ItemVoRow& type, float width) {
  // An output of "0" counts as empty, so it shows the fallback text and not a lone 0.
  const bool says = !type.output.empty() && type.output != "0";
  return ui::newHtmlLabel(says ? Markup::of(std::string(type.output)) : Markup("暂无获得途径"),
                          {.width = width, .size = 18, .color = ui::color::grey, .align = Align::center});
}

}  // namespace

LinkView::LinkView(Options options)
    : BaseLayer(options.autoRemove ? ui::Touches::swallowed : ui::Touches::heard, options.size) {
  if (options.autoRemove) ui::closeOnTouchOutside(*this);
  const auto [w, h] = options.size;
  ui::addChild(*this, ui::new9Spr("#common/bg5.png", options.size), at(w / 2, h / 2));
  ui::addChild(*this, ui::new9Spr(options.titleBg, {w - 6, 42}), at(w / 2, h - 24));
  ui::addChild(*this, ui::newLabel("获得方式", {.color = ui::color::orange3}), at(w / 2, h - 22));
}

void LinkView::createView(const std::vector<int>& itemTypes) {
  // The previous list goes first, so that a second call replaces it and does not lay a new one
  // over it.
  ui::removeSelf(list_);
  // The default size of 323 x 548 gives a list of 299 x 486. Placed at (12, 10), it ends 52 below
  // the top edge, clear of the title strip, which reaches down to 45.
  const Size view = {getContentSize().width - 24, getContentSize().height - 62};
  auto lines = make<ui::FoldingMenuItem>(wayGap);
  for (const int type : itemTypes) {
    const auto ways = gameconfig::waysToGroup[type];
    // Skipping an empty group also keeps ways.front() below valid.
    if (ways.empty()) continue;
    lines->addNode(newHead(fmt::format("获得{}", ways.front()->name), view.width));
    for (const HuoqutujingRow* way : ways)
      lines->addNode(newWayLine(*way, {.width = view.width}, [this](auto& cmd) { onLink(cmd); }));
  }
  list_ = ui::addChild(*this, ui::newScrollview(ui::Dir::VER, std::move(lines), view), at(12, 10));
}

void LinkView::onLink(const std::string& cmd) {
  // With a callback set, neither LinkModel nor the close handle runs.
  if (const auto work = onLink_) return work(cmd);
  // Copied before the link is followed, since that may close this window, and its members must not
  // be read afterwards.
  const auto followed = onFollowed_;
  LinkModel::onLink(cmd);
  if (followed) followed();
}

namespace ui {

Ref<BaseLayer> showNewGetWayView2(Node& owner, GetWay wanted) {
  const auto ways =
      wanted.itemType ? gameconfig::waysToGroup[wanted.itemType] : gameconfig::waysToItem[wanted.itemId];
  // The popup shows one item: for a group, that of its first way. Without ways it is the wanted
  // itemId, which is 0 if the caller gave only a group.
  const int item = ways.empty() ? wanted.itemId : ways.front()->itemId;
  const ItemVoRow* type = gameconfig::itemVO[item];
  // Checked before the popup is made, so an unknown item leaves no empty window behind.
  if (!type) return {};
  const auto [w, h] = wanted.layerSize;

  const Ref<BaseLayer> popup = createBlockView(owner, wanted.layerSize);
  addChild(popup, new9Spr("#common/title_bg.png", {w, 32}), at(w / 2, h - 6).anchor(0.5f, 1));
  addChild(popup, newLabel("获得途径", {.color = color::orange4}), at(w / 2, h - 23));
  addChild(popup, newSmallCloseButton(), at(w - 5, h - 8))->onClick([popup] {
    popup->onCloseClickedHandler();
  });
  // The lines keep their distance from the top, while the list below takes its height from h / 2.
  // At the default height of 371 the lower line is at 186 and the list ends at 165.5.
  for (const float y : {h - 39, h - 185})
    addChild(popup, new9Spr("#common/newline.png", {w - 10, 4}), at(w / 2, y));

  addChild(popup, newGoodsItem(item, 0, {.clickEnable = true, .bgImgPath = "#common/goodsBj3.png"}),
           at(w / 2, h / 2 + 88));
  addChild(
      popup,
      newLabel(type->name,
               {.size = 18, .color = goodsColor(GameUtil::getIndexByItemColor(type->color)), .stroke = true}),
      at(w / 2, h / 2 + 27));

  const auto follow = [popup, before = std::move(wanted.callBack)](const std::string& cmd) {
    // The command may belong to a line of the popup, which is about to be closed, so a copy is
    // followed.
    const std::string link = cmd;
    if (before) before();
    // The caller's callback has just run and may have closed the popup already, hence the test.
    if (popup) popup->onCloseClickedHandler();
    LinkModelNew::onLink(link);
  };
  const Size view = {w - 40, h / 2 - 40};
  auto lines = make<FoldingMenuItem>(wayGap);
  std::set<std::string_view> listed;  // an item has a way twice when its group has it too
  // The set compares the text of output and not the rows, so of two rows with equal output the
  // first is listed.
  for (const HuoqutujingRow* way : ways)
    if (listed.insert(way->output).second)
      lines->addNode(newWayLine(*way, {.width = view.width, .icon = false}, follow));
  if (ways.empty()) lines->addNode(newOriginLine(*type, view.width));
  addChild(popup, newScrollview(Dir::VER, std::move(lines), view), at(20, 20));
  return popup;
}

}  // namespace ui
