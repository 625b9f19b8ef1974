// What the windows of the family district are built from.
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/modules/family/family/family_controller.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/ui/column_table.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/ui/ui.h"

namespace FamilyUi {

/// A page of the family panel.
class Page : public ui::BaseLayer {
 public:
  static constexpr Size size = {905, 560};

 protected:
  explicit Page(std::string_view view);
  FamilyModel& model_ = FamilyModel::getInstance();
  ui::Form form_;
};

/// A popup over a dimmed screen.
class Dialog : public ui::BasePanel {
 protected:
  Dialog(std::string_view view, const Text& title, Size size);
  FamilyModel& model_ = FamilyModel::getInstance();
  ui::Form form_;
};

/// A panel at the left edge of the map. It goes when another role logs in.
class MapPanel : public ui::SidePanel {
 protected:
  MapPanel(std::string_view view, const Text& title, Size size, int helpRow = 0);
  /// Counts a label down in minutes and seconds to the end that the server gives the map.
  void followMapTime(std::string_view key, const Text& before);
  std::int64_t endTime_ = 0;
  FamilyModel& model_ = FamilyModel::getInstance();
  ui::Form form_;
};

template <class Panel, class... Arguments>
Ref<Panel> showMapPanel(const Arguments&... arguments) {
  return ui::showSidePanel(make<Panel>(arguments...));
}

/// Lines of rich text, the newest at the bottom and in view; the oldest leave after seven views.
class LogView : public ui::ScrollView {
 public:
  static constexpr std::size_t linesAtOpening = 51;
  LogView(Size view, float lineHeight, bool striped);
  void add(const Markup& line);
  void clear();

 private:
  Ref<ui::LabelContentUtil> lines_;
  float lineHeight_;
  bool striped_;
  int count_ = 0;
};

/// Shows a whole number that the player may type over.
class AmountBox : public ui::InputBox {
 public:
  AmountBox(Size size, std::int64_t amount);
  std::int64_t amount() const { return amount_; }

 private:
  std::int64_t amount_;
};

Markup green(const Markup& text, int size = 18);
Markup red(const Markup& text, int size = 18);
/// The item's name in the colour of its quality.
Markup itemName(int typeId, int size = 18, std::string_view before = {}, std::string_view after = {});
/// Shows a refusal's reason, if there is one. True when the reply is a success.
bool succeeded(const auto& reply) {
  if (!reply.succ && !reply.reason.empty()) ui::showTip(reply.reason);
  return reply.succ;
}
/// The name in the box, or nothing after telling the player what is wrong with it.
std::optional<std::string> checkedFamilyName(ui::InputBox& box);

}  // namespace FamilyUi
