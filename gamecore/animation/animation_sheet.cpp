/*
 * Keeps one sheet for each animation in a map by folder and id, and counts the views that play it.
 * A view that registers a new sheet starts the loading of its pages; views that come before the
 * last page wait in a list and are then told together. When the count falls to zero the sheet
 * stays in the map until freeResource, run by a timer, or freeall erases it. Pictures of single
 * frames are looked up when first asked for.
 */
#include "gamecore/animation/animation_sheet.h"

#include "engine/canvas.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animation_view.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/util/clock.h"

AnimationSheet::AnimationSheet(const AnimationTable& table)
    : table(table), pictures_(std::make_shared<Pictures>(table.entries.size())) {}

const AnimationSheet::FramePicture& AnimationSheet::picture(const AnimationEntry& entry, std::size_t frame) {
  // The entry's address gives its index, so it must be an element of this sheet's own table and
  // not a copy.
  auto& pictures = (*pictures_)[static_cast<std::size_t>(&entry - table.entries.data())];
  if (pictures.empty()) pictures.resize(entry.frames.size());
  FramePicture& wanted = pictures[frame];
  // While pages are still to come nothing is marked as asked, so the same frame is looked up again
  // later.
  if (wanted.asked || pagesToCome > 0) return wanted;
  wanted.asked = true;
  wanted.picture = engine::sheetFrame(entry.frames[frame].name);
  wanted.arrived = wanted.picture != nullptr;
  // `all` keeps the pictures alive if the sheet is erased before the drawing comes, and `wanted`
  // stays valid because a filled vector isn't resized again.
  if (!wanted.arrived)
    engine::drawStandIn(entry.frames[frame].name, [all = pictures_, &wanted](engine::PictureRef drawn) {
      wanted.picture = std::move(drawn);
      wanted.arrived = true;
    });
  return wanted;
}

namespace AnimationManager {
namespace {

// Textures take more than the one: start to let go; less than the other: enough. In megabytes.
constexpr std::size_t tooMuch = 120, enough = 80;

using Sheets = std::map<std::string, AnimationSheet, std::less<>>;
Sheets& sheets() {
  static auto& all = []() -> Sheets& {
    engine::canvas::onClose(freeall);
    return *new Sheets;  // nodes that end with the process still leave their sheet
  }();
  return all;
}

std::string keyOf(std::string_view typeName, std::string_view fileName) {
  return fmt::format("{}{}", typeName, fileName);
}

std::string plistOf(std::string_view key, int page) { return fmt::format("{}{}.plist", key, page); }

/// Players of one sheet start one after the other, so that a herd does not move in step.
void tellWaiting(AnimationSheet& sheet) {
  int place = 0;
  // The list is emptied before the calls, so a view that registers or leaves during its call
  // doesn't change the list being walked.
  for (AnimationView* view : std::exchange(sheet.wait, {})) {
    // The first view gets 1, the second 3, the hundredth 199; from the next one on they start at
    // 0.
    const int sixtieths = 2 * ++place - 1;
    view->loadResourceFinished(sixtieths <= 200 ? timegapinterval(sixtieths) : 0);
  }
}

/// One sheet at most in a step, so that a crowded map does not stall.
void freeResource() {
  static bool releasing = false;
  const std::size_t taken = engine::textureMemory() >> 20;
  if (!releasing) {
    // The step that starts the release only purges what is unused; sheets go from the next step
    // on, if memory is still at `enough` or above.
    releasing = taken > tooMuch;
    if (releasing) engine::purgeUnused();
    return;
  }
  // Sheets out of use rank above those in use, so if the greatest is in use, there is none to let
  // go.
  const auto last = std::max_element(sheets().begin(), sheets().end(), [](const auto& a, const auto& b) {
    return std::pair(a.second.reference == 0, a.second.validtime) <
           std::pair(b.second.reference == 0, b.second.validtime);
  });
  releasing = taken >= enough && last != sheets().end() && last->second.reference == 0;
  if (releasing) sheets().erase(last);
}

}  // namespace

AnimationSheet& registerAnimation(AnimationView& view, std::string_view typeName, std::string_view fileName,
                                  const AnimationTable& table) {
  const std::string key = keyOf(typeName, fileName);
  auto [place, fresh] = sheets().try_emplace(key, table);
  AnimationSheet& sheet = place->second;
  ++sheet.reference;
  if (fresh) {
    sheet.pagesToCome = table.files;
    for (int page = 0; page < table.files; ++page) {
      // The key is captured instead of the sheet, which may be erased before the page comes.
      engine::loadSheet(plistOf(key, page), [key](engine::SheetHold hold) {
        const auto found = sheets().find(key);
        if (found == sheets().end() || found->second.pagesToCome == 0) return;  // let go meanwhile
        if (hold) found->second.pages.push_back(std::move(hold));
        if (--found->second.pagesToCome == 0) tellWaiting(found->second);
      });
    }
  }
  if (sheet.pagesToCome > 0) sheet.wait.push_back(&view);
  return sheet;
}

void unRegisterAnimation(AnimationView& view, AnimationSheet& sheet) {
  // A view that leaves while it waits must go from the list too, or tellWaiting would call it
  // after its end.
  std::erase(sheet.wait, &view);
  if (--sheet.reference == 0) sheet.validtime = getTimer();
}

bool hasResource(std::string_view typeName, std::string_view fileName) {
  const auto found = sheets().find(keyOf(typeName, fileName));
  return found != sheets().end() && found->second.pagesToCome == 0;
}

bool isPending(std::string_view typeName, std::string_view fileName) {
  // The first page stands for the whole animation: "effect/" and "turn" ask for
  // "effect/turn0.pvr.ccz".
  return !DataGlobal.segCache.empty() &&
         DataGlobal.segCache.contains(fmt::format("{}{}0.pvr.ccz", typeName, fileName));
}

void manualRegister(const SheetPage& page) {
  const AnimationTable* table = animationTable(page.fileName);
  if (!table) return;
  const std::string key = keyOf(page.typeName, page.fileName);
  AnimationSheet& sheet = sheets().try_emplace(key, *table).first->second;
  const bool whole = sheet.pagesToCome > 0 || static_cast<int>(sheet.pages.size()) == table->files;
  if (whole) return;
  if (auto hold = engine::loadSheet(page.plist)) sheet.pages.push_back(std::move(hold));
  // With nobody playing it, the sheet counts as left just now.
  if (sheet.reference == 0) sheet.validtime = getTimer();
}

void init() {
  Dispatcher::addEventListener(EventType::GAME_ENTER, [] {
    if (!TimerManager::hasTimer("animfr")) TimerManager::addTimer("animfr", freeResource, 0.5);
  }).forever();
}

void freeall() {
  std::erase_if(sheets(), [](const auto& pair) { return pair.second.reference == 0; });
}

}  // namespace AnimationManager
