/*
 * Loads a window's sheets, makes the window and shows it in its host or on the window stack.
 */
#include "gamecore/ui/window.h"

namespace ui {

Ref<StackView> showWindow(const OpenClose& how, const WindowOptions& options,
                          const std::function<Own<StackView>()>& create) {
  std::vector<SheetHold> sheets;
  for (const std::string& sheet : options.sheets) {
    sheets.push_back(addPlist(sheet));
    if (!sheets.back()) return {};
  }
  // Made only now, so its constructor can use the sheets.
  Own<StackView> view = create();
  view->keep(std::move(sheets));
  return how.parent ? how.parent->addChild(std::move(view))
                    : PanelManager::pushView(std::move(view), {.isGuide = how.isGuide});
}

}  // namespace ui
