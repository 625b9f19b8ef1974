/*
 * Opens a page by dispatching its event with a new node as the parent, then returns that node.
 */
#include "gamecore/ui/hosted_page.h"

namespace ui {

Own<Node> newHostedPage(WindowEvent& event, OpenClose how, Size size) {
  auto place = make<Node>(size);
  how.parent = place.get();
  Dispatcher::dispatchEvent(event, how);
  return place;
}

std::function<Own<Node>()> pageOf(WindowEvent& event, OpenClose how, Size size) {
  // The event is held by reference and must outlive this function; each call makes a new place.
  return [&event, how, size] { return newHostedPage(event, how, size); };
}

}  // namespace ui
