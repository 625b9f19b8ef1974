/*
 * Builds three small boxes: two check boxes that hide parts of the figure, and two tips on the
 * bonuses of the official rank and of the rebirth grade. All share one frame that closes on a
 * touch outside. A tip is gathered as one marked-up text, first the block for the present step and
 * then the one for the next, and is put into a box at the end. The values are read once when a box
 * is made, so an open tip does not follow changes.
 */
#include "gamecore/modules/characters/role/window/role_popups.h"

#include "gamecore/modules/growth/guanWei/guan_wei.h"
#include "gamecore/modules/growth/realm/realm.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

// The anchor is the lower left corner, so whoever places the box gives the position of that
// corner.
Own<ui::BaseLayer> newPopupBox(Size size) {
  auto box = make<ui::BaseLayer>(ui::Touches::swallowed, size);
  box->setAnchorUsed(true);
  box->setAnchorPoint({0, 0});
  ui::addBackground(*box, "#common/tipsPanel.png");
  ui::closeOnTouchOutside(*box);
  return box;
}

/// The text of a tip under its title: a block for what holds now, and a grey one for the next step.
class BuffTipText {
 public:
  // Also sets the colour for the attribute lines that follow, so it has to come before
  // addAttributes. The small blank line goes between blocks and is left out before the first.
  void beginBlock(const char* header, bool current) {
    current_ = current;
    if (!text_.empty()) text_ += "<br/>"_markup + HtmlUtil::font(" ", ui::color::def, 8) + "<br/>"_markup;
    append(header, ui::color::orange);
  }
  // Continues the current line; addLine starts a new one.
  void append(const Text& words, Color color) { text_ += HtmlUtil::font(words, color, 16); }
  void addLine(const Text& words, Color color) {
    text_ += "<br/>"_markup;
    append(words, color);
  }
  void addAttributes(const std::vector<AttributeLine>& lines) {
    for (const auto& [str, num] : lines)
      addLine(fmt::format("{}：{}", str, num), current_ ? ui::color::def : ui::color::grey);
  }

  Own<Node> inBox(const Text& title, Size size) const {
    auto box = newPopupBox(size);
    ui::addChildEx(*box, ui::newLabel(title, {.size = 18, .color = ui::color::orange}), {0.5f, 1}, {0, -26},
                   anchored(0.5f, 0.5f));
    // The text is 44 narrower than the box, 22 at either side: in a box 265 wide it wraps at 221.
    ui::addChildEx(*box, ui::newHtmlLabel(text_, {.width = size.width - 44, .size = 16}), {0, 1}, {22, -44},
                   anchored(0, 1));
    return box;
  }

 private:
  Markup text_;
  bool current_ = true;
};

void addRankBlock(BuffTipText& text, LevelStar step, bool current) {
  text.beginBlock(current ? "当前官职:" : "下一级官职:", current);
  const GuanweiRow* row = GuanWeiSteps::getConfigById(step);
  // A step without a row has no name or attributes to show. The block then ends with a single
  // remark: fully raised if the step counts as the maximum, otherwise none.
  if (!row) return text.addLine(GuanWeiSteps::isMax(step) ? "(已满级)" : "(无)", ui::color::green);
  text.append(row->name, current ? ui::color::green : ui::color::grey);
  text.addLine(row->name, ui::color::blue);
  text.append(current ? "(已激活)" : "(未激活)", current ? ui::color::green : ui::color::red);
  text.addAttributes(GuanWeiSteps::getAtrConfig(step));
}

void addGradeBlock(BuffTipText& text, int grade, bool current) {
  text.beginBlock(current ? "当前等级:" : "下一级等级:", current);
  text.append(fmt::format("{}级", grade), current ? ui::color::orange : ui::color::grey);
  if (current && RealmGrades::isLastGrade(grade)) text.append("(已满级)", ui::color::green);
  // Grade 0 still shows its number in the heading, with the remark that it gives nothing; whatever
  // attributes the table lists for it would follow.
  if (grade == 0) text.addLine("(无)", ui::color::green);
  text.addAttributes(RealmGrades::getAtrConfig(grade));
}

}  // namespace

Own<Node> newRoleHideOptions() {
  auto box = newPopupBox({150, 100});
  const auto add = [&](const Text& caption, std::string_view key, float y) {
    // A setting other than 0 means hidden, so a ticked box hides the part.
    const bool hidden = SettingModel::getInstance().getSetting(key) != 0;
    ui::addChild(*box, ui::newCheckBoxButton(caption, {.selected = hidden}), at(16, y).anchor(0, 0.5f))
        ->onClick([key](bool on) {
          // The setting is stored before the sync is requested, so the new value is in place when
          // the request is handled.
          SettingModel::getInstance().updateSetting(key, on);
          Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
        });
  };
  add("隐藏神剑", SettingConstants::YINCANGSHENJIAN, 69);
  add("隐藏神甲", SettingConstants::YINCANGSHENJIA, 31);
  return box;
}

Own<Node> newGuanWeiBuffTip() {
  const LevelStar now = {myRole.guanwei_level, myRole.guanwei_star};
  BuffTipText text;
  addRankBlock(text, now, true);
  // Added at the maximum too, unlike the next grade in the rebirth tip.
  addRankBlock(text, GuanWeiSteps::getNextLevel(now), false);
  // The lower box is for the two ends, level 0 and the maximum, where one of the blocks is
  // expected to be short; in between both list attributes and need 400.
  return text.inBox("官位附加属性", {265, now.level == 0 || GuanWeiSteps::isMax(now) ? 280.0f : 400.0f});
}

Own<Node> newRealmBuffTip() {
  const bool last = RealmGrades::isLastGrade(myRole.grade);
  BuffTipText text;
  addGradeBlock(text, myRole.grade, true);
  // At the last grade there is no next block, and the box is the lower one; at grade 0 it is lower
  // as well, though both blocks are there.
  if (!last) addGradeBlock(text, myRole.grade + 1, false);
  return text.inBox("转生属性", {240, myRole.grade == 0 || last ? 280.0f : 420.0f});
}
