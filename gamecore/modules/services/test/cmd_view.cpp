/*
 * Turns the rows of the command table into a grid of buttons and a form for the chosen row. A
 * click rebuilds the form with one input per default value; running it gathers the choice and the
 * inputs, in that order, into a list of words. Depending on the row's group, the words open a
 * window locally or go to the server as a command's parameters.
 */
#include "gamecore/modules/services/test/cmd_view.h"

#include <fmt/ranges.h>

#include "gamecore/common/links.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/services/test/dev_test_view.h"
#include "gamecore/modules/services/testModule/test_module.h"
#include "gamecore/proto/gmcmd.h"
#include "gamecore/util/strings.h"

namespace {

// The kinds of rows that are more than a command with parameters.
constexpr std::string_view opensPanel = "quickOpenPanel", freeCommand = "defineCmd";

std::string_view captionOf(const CmdRow& row) { return row.group == freeCommand ? "自定义" : row.lab; }

}  // namespace

CmdView::CmdView() : BasePanel({.title = "GM指令"}) {
  for (const CmdRow& row : gameconfig::cmdConfig) rows_.push_back(&row);
  form_.corner("listBg", ui::new9Spr("#common/panel0_2.png", {740, 560}));
  form_.corner("form", ui::new9Spr("#common/panel0_2.png", {372, 560}));
  const auto fill = [this](Node& place, int index) {
    // The grid counts from 1. row refers to the table's own entry, so the click handler can keep
    // the reference.
    const CmdRow& row = *rows_[index - 1];
    ui::addChildEx(
        place,
        ui::newCustomButton({"#common/btn_blank_1.png"}, captionOf(row), {.size = 18, .box = {138, 46}}),
        {0.5f, 0.5f})
        ->onClick([this, &row] { showForm(row); });
  };
  form_.add("list",
            ui::newGridview({.count = rows_.size(), .view = {720, 540}, .item = {144, 52}, .fill = fill}));
  form_.add("pinBtn", ui::newButton("常驻按钮"))->onClick(DevTestView::testui);
  form_.add("tourBtn", ui::newButton("窗口巡检"))->onClick([this] {
    // Closes this window first, so that it doesn't stay open during the tour.
    onCloseClickedHandler();
    TestModuleControl::getInstance().startUiTest();
  });
  if (!rows_.empty()) showForm(*rows_.front());
}

void CmdView::showForm(const CmdRow& row) {
  ui::removeSelf(page_);
  // The inputs went with the old page; their references must go too, as run reads them and
  // addField places by their number.
  fields_.clear();
  page_ = form_.add("form", ui::newNode({372, 560}));
  form_.in(page_).add("name", ui::newLabel(captionOf(row), {.size = 24, .color = ui::color::yellow}));
  if (row.group == freeCommand)
    addField("指令", row.gm);
  else
    form_.in(page_).add("command", ui::newLabel(row.gm, {.size = 18, .color = ui::color::grey}));
  if (!row.name.empty()) {
    const auto names = split(row.name, "|");
    choice_ = form_.in(page_).add(
        "choice",
        make<ui::DropDownMenu2>(ui::DropDownOptions{
            .labels = {names.begin(), names.end()}, .headsize = {220, 36}, .maxHeight = 240}),
        anchored(0.5f, 0.5f).z(1));
  }
  // The defaults decide the number of inputs: tips "a" with def "1|2" gives a field a with 1 and
  // one named 参数 with 2.
  const auto names = split(row.tips, "|"), values = split(row.def, "|");
  for (std::size_t i = 0; i < values.size(); ++i) addField(i < names.size() ? names[i] : "参数", values[i]);
  form_.in(page_).add("runBtn", ui::newBlueButton("执 行"))->onClick([this, &row] { run(row); });
}

void CmdView::addField(std::string_view name, std::string_view value) {
  // Each further field sits 60 lower: the third is 120 below the first.
  const Vec2 place = form_["field"] + Vec2{0, -60.0f * static_cast<float>(fields_.size())};
  ui::addChild(page_, ui::newLabel(name, {.size = 18}), at(place + Vec2{-10, 0}).anchor(1, 0.5f));
  fields_.push_back(ui::addChild(page_, ui::newEditBox({220, 42}), at(place).anchor(0, 0.5f)));
  fields_.back()->setText(value);
}

void CmdView::run(const CmdRow& row) {
  std::vector<std::string> words;
  if (choice_) {
    const auto values = split(row.index, "|");
    // The menu counts from 1: entry 2 of "5|7|9" adds 7. An entry beyond the values adds nothing.
    if (choice_->getSelectedIndex() <= std::ssize(values))
      words.emplace_back(values[choice_->getSelectedIndex() - 1]);
  }
  for (const auto& field : fields_) words.push_back(field->getText());
  if (row.group == opensPanel) return LinkModelNew::openWin(words.empty() ? 0 : wholeNumber(words.front()));
  std::string name(row.gm);
  // showForm gave such a row a field for the command, so words isn't empty here.
  if (row.group == freeCommand) {
    name = words.front();
    words.erase(words.begin());
  }
  ProtoManager::send(m_gmcmd_do_tos{.cmd_name = name, .cmd_param = fmt::format("{}", fmt::join(words, "|"))});
}
