/*
 * Holds the building blocks that family windows share: bases for pages, dialogs and the side
 * panels of maps, a scrolling log, a box for amounts, and helpers for coloured text and family
 * names. The bases set up their frame and a form_ from the named view. The log and the amount box
 * each keep a little state, the number of rows and the last valid amount, that later input depends
 * on.
 */
#include "gamecore/modules/family/family/family_widgets.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/proto/map.h"
#include "gamecore/ui/scroll_memory.h"
#include "gamecore/util/strings.h"

namespace FamilyUi {
namespace {

/// The first word of the name that the word filter masks; empty when there is none.
std::string refusedWordOf(const std::string& name) {
  if (!WordFilterManager::isNameBanned(name)) return {};
  const std::string masked = WordFilterManager::filter(name);
  // Comparing from both ends finds the masked stretch. For "abXYcd" masked as "ab**cd" the front
  // stops at 2 and the back at 4, which gives "XY". Two masked words come out as one stretch, with
  // the text between them.
  const auto first = std::ranges::mismatch(name, masked).in1;
  const auto last = std::mismatch(name.rbegin(), name.rend(), masked.rbegin(), masked.rend()).first.base();
  // If masking changed nothing, the two ends cross and the whole name is returned, so a banned
  // name never yields an empty word, which the caller would take as accepted.
  return first < last ? std::string(first, last) : name;
}

}  // namespace

// --- Pages, dialogs and panels ---

Page::Page(std::string_view view) : BaseLayer(ui::Touches::ignored, size), form_(*this, view) {
  ui::addBackground(*this, "#common/panel0_2.png");
}

Dialog::Dialog(std::string_view view, const Text& title, Size size)
    : BasePanel({.style = ui::PanelStyle::medium, .size = size, .title = title}), form_(*this, view) {
  ui::addDimming(*this);
}

MapPanel::MapPanel(std::string_view view, const Text& title, Size size, int helpRow)
    : SidePanel({.title = title, .size = size}), form_(*layer(), view) {
  // A help row of 0 means that the panel has no help button.
  if (helpRow != 0) ui::addChildEx(layer(), ui::newWenHaoButton(helpRow), {0, 1}, {24, -20});
  keep(storesRenewed().listen([this] { removeFromParent(); }));
}

void MapPanel::followMapTime(std::string_view key, const Text& before) {
  // The label is made once, in the capture, so later updates write to the same line. The function
  // runs at once with the stored time and again on each UPDATE_SPARE_TIME.
  const auto follow = [this, before, label = form_.line(key, before, {.size = 16, .color = ui::color::red})](
                          const m_map_option_toc& option) {
    endTime_ = option.countdown;
    // The countdown is a point in server time, not a duration. One that has passed is still
    // stored, but starts no countdown.
    if (endTime_ > GameGlobal.serverTime)
      ui::countDownTo(*label, endTime_, {.before = before, .show = GameUtil::getFormatTimes6});
  };
  follow(BossModel::getInstance().getSpareTime());
  listen(EventType::UPDATE_SPARE_TIME, follow);
}

// --- LogView ---

LogView::LogView(Size view, float lineHeight, bool striped)
    : ScrollView(ui::Dir::VER, view), lineHeight_(lineHeight), striped_(striped) {
  auto lines = make<ui::LabelContentUtil>(
      ui::LabelContentUtil::Options{.size = view, .maxHeight = 7 * view.height, .gap = 0});
  // The reference must be taken before the next line moves the pointer away; add and clear reach
  // the lines through it.
  lines_ = Ref<ui::LabelContentUtil>(lines.get());
  setContentLayer(std::move(lines));
}

void LogView::add(const Markup& line) {
  const float width = getContentSize().width;
  auto text = ui::newHtmlLabel(line, {.width = width - 24, .size = 18});
  // A row grows with wrapped text: with a line height of 28, a text 40 high makes a row of 46. The
  // text is 24 narrower than the row, 12 on each side.
  auto row = ui::newNode({width, std::max(lineHeight_, text->getContentSize().height + 6)});
  // The count stands first in the condition so that it advances for every row. The second, fourth
  // and so on are tinted.
  if (++count_ % 2 == 0 && striped_)
    ui::addChild(*row, ui::newLayer(row->getContentSize(), {255, 230, 180, 14}));
  ui::addChildEx(*row, std::move(text), {0, 0.5f}, {12, 0}, anchored(0, 0.5f));
  ui::addToLog(*this, [&] { lines_->addNode(std::move(row)); });
}

void LogView::clear() {
  lines_->clear();
  // Starting again from 0 leaves the first new row untinted.
  count_ = 0;
}

// --- AmountBox ---

AmountBox::AmountBox(Size size, std::int64_t amount) : InputBox(size, {.maxLength = 15}), amount_(amount) {
  setText(amount_);
  onEnded([this] {
    const auto typed = number();
    if (!typed) ui::showTip("请输入整数");
    // Input that is not a number falls back to the last valid amount: after 500, typing "abc"
    // shows the tip and puts 500 back.
    amount_ = typed.value_or(amount_);
    setText(amount_);
  });
}

// --- Texts and items ---

Markup green(const Markup& text, int size) { return HtmlUtil::font(text, "#0edb34", size); }
Markup red(const Markup& text, int size) { return HtmlUtil::font(text, ui::color::red, size); }

Markup itemName(int typeId, int size, std::string_view before, std::string_view after) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  return HtmlUtil::font(Markup(before) + (item ? item->name : "未知物品") + after,
                        GameUtil::qualityColor(typeId), size);
}

std::optional<std::string> checkedFamilyName(ui::InputBox& box) {
  if (box.getText().find_first_of("<>\"") != std::string::npos) {
    ui::showTip("帮会名称不能包含特殊字符'<'或'>'或'\"'");
    box.setText("");
    return {};
  }
  // Characters that cannot be shown do not end the check: the box gets the cleaned name, and the
  // steps below go on with it.
  const auto [filtered, name] = filterNotShowLetter(box.getText());
  if (filtered) {
    ui::showTip("已过滤名字中的不可显示字符");
    box.setText(name);
  }
  // The length is tested after the cleaning, which may have shortened the name or left nothing of
  // it.
  if (name.size() < 2) {
    ui::showTip("帮会名称至少为2个字符");
    return {};
  }
  const std::string word = refusedWordOf(name);
  // The cleaned name is returned, and callers should use it rather than text read from the box
  // earlier. A refused word leaves the box as it is, so that the player can edit it.
  if (word.empty()) return name;
  ui::showTip(fmt::format("新名称不能包含如下文字：[{}]", word));
  return {};
}

}  // namespace FamilyUi
