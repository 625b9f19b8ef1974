// The whole widget library in one include, with an index of it. docs/ui.md shows how a window is built.
#pragma once
#include "gamecore/ui/alert_view.h"      // dialogs: createAlertView, confirm
#include "gamecore/ui/base_panel.h"      // windows; base_layer.h: popups and pages
#include "gamecore/ui/broadcast.h"       // announcements that run over the screen
#include "gamecore/ui/choices.h"         // check boxes, tabs, pages behind tabs
#include "gamecore/ui/controls.h"        // sliders, texts to touch
#include "gamecore/ui/drop_down_menu.h"  // menus, boxes that unfold
#include "gamecore/ui/fill.h"            // "%s" in texts of the game data
#include "gamecore/ui/form.h"            // a window's widgets, placed by a layout file
#include "gamecore/ui/frames.h"          // backgrounds, title bars, covers
#include "gamecore/ui/help.h"            // "?" buttons and their texts
#include "gamecore/ui/hosted_page.h"     // pages of other features
#include "gamecore/ui/html_label.h"      // rich text; html_util.h builds it
#include "gamecore/ui/inputs.h"          // typing, numbers, pages
#include "gamecore/ui/notices.h"         // showTip and other short messages
#include "gamecore/ui/place.h"           // addChild, at
#include "gamecore/ui/progress.h"        // bars, countdowns
#include "gamecore/ui/sprite.h"          // nodes, pictures, animations, sheets
#include "gamecore/ui/stack.h"           // rows, columns, logs
#include "gamecore/ui/table_view.h"  // lists, grids, pages; chat_content_view.h: rows of different heights

namespace ui {

/// Called when the client starts: the rooms below get to show tips, and the kit's own windows hear of their
/// events and names.
void start();

}  // namespace ui
