// What has happened in the family, a dated line for each event.
#include "gamecore/common/formats.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"

namespace {

/// The part of a line behind its date; empty for an unknown kind or one that lacks its arguments.
Markup describeFamilyEvent(const p_family_log& entry) {
  using namespace FamilyNews;
  const Markup name = HtmlUtil::font(entry.role_name, Color{239, 203, 127}, 18);
  const auto& args = entry.args;
  const auto title = [](int number) {
    const auto look = FamilyModel::getNameAndColorByTitle(number);
    return HtmlUtil::font(look.name, look.color, 18);
  };
  // Serves the kinds that name just an item. With no arguments it gives empty markup, so args[0]
  // is read only when present.
  const auto withItem = [&](const char* deed) {
    return args.empty() ? Markup() : name + deed + FamilyUi::itemName(args[0], 18, "【", "】");
  };
  switch (entry.type) {
    case joined:
      return name + FamilyUi::green("加入了帮会。");
    case left:
      return name + FamilyUi::red("退出了本帮会。 ");
    case expelled:
      if (args.empty()) break;
      return name + "被" + title(args[0]) + "踢出了帮会，真是可惜！";
    // args[1] is the new title and args[2] the title of whoever gave it. A new title of plain
    // member reads as a dismissal, not as an appointment.
    case appointed:
      if (args.size() < 3) break;
      return name + "被" + title(args[2]) +
             (args[1] == FamilyTitle::member ? Markup("解除了职务！") : "任命为" + title(args[1]));
    // args[0] picks the currency, 0 for ingots and another number for coins. args[1] is the amount
    // given, args[3] what the family funds gained.
    case donated:
      if (args.size() < 4) break;
      return name + "捐献了" + args[1] + (args[0] == 0 ? "元宝，获得" : "金币，获得") + "帮会资金增加" +
             args[3];
    case gave:
      return withItem("捐献了");
    case exchanged:
      return withItem("兑换了");
    case destroyed:
      return withItem("销毁了帮会仓库里的");
    case cleaned:
      return FamilyUi::green("帮会仓库已满，自动清理最后一页装备");
    case impeached:
      return "本次弹劾结束，" + name + "成为了帮主。";
  }
  // Reached by the breaks above too. The caller then adds a line with a date and nothing behind
  // it.
  return {};
}

class FamilyNoteView : public FamilyUi::Page {
 public:
  FamilyNoteView() : Page("FamilyNoteView") {
    form_.label("heading", "帮会消息", {.size = 24, .color = ui::color::orange4});
    form_.box("box", {877, 482}, "#common/middleBj.png");
    log_ = form_.add("log", make<FamilyUi::LogView>(Size{869, 470}, 47.0f, true));
    listen(EventType::UPDATE_FAMILY_LOGS, [this](bool whole, const std::vector<p_family_log>& entries) {
      updateFamilyNote(whole, entries);
    });
    FamilyController::requestFamilyNoteHandler();
  }

 private:
  // Taken by value, since the sort below reorders the entries. A whole log replaces the lines
  // shown, a partial one is added after them.
  void updateFamilyNote(bool whole, std::vector<p_family_log> entries) {
    if (whole) log_->clear();
    std::ranges::stable_sort(entries, {}, &p_family_log::time);
    // span::last needs a count no larger than the span, hence the min. After the ascending sort
    // the newest entries are the ones kept.
    for (const auto& entry :
         std::span(entries).last(std::min(entries.size(), FamilyUi::LogView::linesAtOpening))) {
      // The offsets rely on a four-digit year and two-digit month and day: 2024:03:05 gives 2024,
      // 03 and 05.
      const std::string stamp = GameUtil::secondFormatTime2(entry.time);  // 2024:03:05:...
      log_->add(fmt::format("{}年{}月{}日   ", stamp.substr(0, 4), stamp.substr(5, 2), stamp.substr(8, 2)) +
                describeFamilyEvent(entry));
    }
  }

  Ref<FamilyUi::LogView> log_;
};

}  // namespace

Own<Node> FamilyPages::newLog() { return make<FamilyNoteView>(); }
