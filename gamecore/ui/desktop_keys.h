// The keys that people try on a computer.
//
// Escape closes the front window as a touch would. A window that a touch cannot dismiss stays.
// The close buttons of button.h and closeOnTouchOutside() take part by themselves.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/inputs.h"

namespace ui {

/// For a popup that closes by a touch rule of its own.
void closeOnEscape(BaseLayer& popup);
void closeOnEscape(Node& popup, std::function<void()> close);
/// For a close button with pictures of its own.
Own<Button> asCloseButton(Own<Button> button);

void listenForEscape();

/// Enter was pressed while the player typed into this box, whose input has ended by now.
void onEnterKey(InputBox& input, std::function<void()> work);
/// Enter was pressed while this is the front window or a page of it.
void onEnterKey(BaseLayer& view, std::function<void()> work);

}  // namespace ui
