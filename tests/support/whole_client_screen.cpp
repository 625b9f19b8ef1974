// What the player of a WholeClient sees and does.
#include <SDL2/SDL_events.h>
#include <fmt/ranges.h>

#include "engine/edit_box.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/scroll_view.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

namespace {

// The place in the message is where the test wrote the target, not this file, and the texts now on
// the screen follow it.
[[noreturn]] void notFound(const Target& target, std::string_view problem = "is not on the screen") {
  throw std::runtime_error(fmt::format("{}:{}: \"{}\" {}, which says: {}", target.where.file_name(),
                                       target.where.line(), target.name, problem,
                                       fmt::join(player::reads(), " | ")));
}

// The node itself counts too, and the nearest match on the way up to the root wins. Null when
// there is none.
template <class Kind>
Kind* enclosing(Node& node) {
  for (Node* at = &node; at; at = at->getParent())
    if (auto* found = dynamic_cast<Kind*>(at)) return found;
  return nullptr;
}

template <class Kind>
std::vector<Ref<Kind>> shownWithin(Node& node) {
  std::vector<Ref<Kind>> all;
  for (const player::Seen& seen : player::look(node))
    if (auto* found = dynamic_cast<Kind*>(seen.node)) all.push_back(refTo(*found));
  return all;
}

/// From its beginning, a third of the view at a time. A list without the target is put back.
bool scrollsTo(ui::ScrollView& list, const Target& target) {
  const Size view = list.getContentSize();
  // The old offset must be read before the jump to 0, for it is what a failed search goes back to.
  const float step = (list.dir() == ui::Dir::VER ? view.height : view.width) / 3, before = list.offset();
  list.scrollTo(0);
  // Ends once scrollTo no longer moves the list on, so it relies on the list stopping at its end.
  // With a view 300 high and an end at 250 the offsets are 0, 100, 200, 250, and the next try
  // stays at 250. Starting from -1 lets offset 0 be looked at as well.
  for (float last = -1; list.offset() > last; list.scrollTo(last + step)) {
    last = list.offset();
    if (!player::sees(target)) continue;
    // A little further, so that the rest of its row shows too.
    list.scrollTo(last + step);
    // Goes back when the extra step has pushed the target out of view, or when it showed at the
    // very beginning and needed no scrolling.
    if (last == 0 || !player::sees(target)) list.scrollTo(last);
    return true;
  }
  list.scrollTo(before);
  return false;
}

}  // namespace

void WholeClient::settle() { pass(0.1); }

void WholeClient::open(WindowEvent& event, const OpenClose& how) {
  Dispatcher::dispatchEvent(event, how);
  pass(0.5);  // some windows slide in
}

// Closing is the same event with another tag, so it waits the same half second.
void WholeClient::close(WindowEvent& event) { open(event, {.tag = OpenClose::close}); }

// What gets the touch is the spot, not the node found, so a window lying over it takes the touch
// instead.
void WholeClient::press(const Target& target, const Beside& beside) {
  touch(player::boundsOf(*find(target, beside)).center());
}

void WholeClient::touch(Vec2 at) {
  player::tap(at, [this] { pass(0.1); });
  settle();
}

void WholeClient::type(const Target& target, std::string_view text) {
  const Ref<> node = find(target);
  engine::EditBox* box = enclosing<engine::EditBox>(*node);
  // The target may lie in the box, like its text, or around it, like its frame. A box around the
  // target goes before one inside it, and of several inside the first is taken.
  if (const auto within = shownWithin<engine::EditBox>(*node); !box && !within.empty()) box = within[0].get();
  if (!box) notFound(target, "is no edit box on the screen");
  box->beginInput();
  const auto key = [](SDL_Keycode code, Uint16 held) {
    SDL_Event event{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = code, .mod = held}}};
    engine::Stage::handle(event);
  };
  // Selecting everything makes the typed text replace the old one. Empty text types nothing that
  // could replace it, hence the backspace.
  key(SDLK_a, KMOD_CTRL);
  text.empty() ? key(SDLK_BACKSPACE, KMOD_NONE) : player::types(text);
  box->endInput();
  settle();
}

void WholeClient::scrollTo(const Target& target) {
  if (sees(target)) return;
  for (const auto& list : shownWithin<ui::ScrollView>(engine::Stage::root()))
    if (list && scrollsTo(*list, target)) return settle();
  // Reached when no list had the target; each one searched is back at its old offset by then.
  notFound(target, "is in no list on the screen");
}

bool WholeClient::sees(const Target& target) { return count(target) > 0; }

int WholeClient::count(const Target& target) { return static_cast<int>(player::seesAll(target).size()); }

Ref<> WholeClient::find(const Target& target, const Beside& beside) {
  if (Ref<> node = player::sees(target, beside)) return node;
  // When the target shows by itself, it is the neighbour that did not fit, so the message names
  // that one.
  notFound(sees(target) ? beside.neighbour : target);
}

std::vector<std::string> WholeClient::texts() { return player::reads(); }

std::vector<std::string> WholeClient::texts(const Target& within, const Beside& beside) {
  auto all = player::look(*find(within, beside));
  const auto middle = [](const player::Seen& seen) { return player::boundsOf(*seen.node).center(); };
  // Drops nodes without text and those whose middle lies outside the part of them that is open to
  // view.
  std::erase_if(all, [&](auto& seen) {
    return player::textOf(*seen.node).empty() || !seen.open.contains(middle(seen));
  });
  // Y grows upwards, so its negative puts the top first. Rounding keeps one line together: middles
  // at y 400.2, x 300 and y 399.8, x 100 both count as 400, and x puts the second first.
  std::ranges::stable_sort(
      all, {}, [&](auto& seen) { return std::pair(-std::round(middle(seen).y), middle(seen).x); });
  std::vector<std::string> texts;
  for (const player::Seen& seen : all) texts.push_back(player::textOf(*seen.node));
  return texts;
}

bool WholeClient::isGrey(const Target& target, const Beside& beside) {
  const Ref<> node = find(target, beside);
  // Grey may be set on a parent, so the whole way up is checked before the button is asked.
  for (const Node* at = node.get(); at; at = at->getParent())
    if (at->isGreyed()) return true;
  const auto* button = enclosing<ui::Button>(*node);
  return button && !button->isUsable();
}

bool WholeClient::hasRedPoint(const Target& target, const Beside& beside) {
  const Ref<> node = find(target, beside);
  Node* owner = enclosing<ui::Button>(*node);
  // Outside a button, a text has its dot beside it under the same parent, while a node without
  // text is searched itself.
  if (!owner) owner = player::textOf(*node).empty() ? node.get() : node->getParent();
  const engine::PictureRef dot = engine::picture("#common/reddot.png");
  return std::ranges::any_of(shownWithin<engine::Sprite>(*owner),
                             [&](auto& sprite) { return sprite->getPicture() == dot; });
}
