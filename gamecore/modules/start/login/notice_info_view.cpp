/*
 * Builds the notice window and fills it with a vertical scroll list of rich text. Items given to
 * the constructor are shown straight away; otherwise the text is fetched through NoticeUtil and
 * split when it arrives. The button closes the window through the same event that opens it, not by
 * removing the node itself.
 */
#include "gamecore/modules/start/login/notice_info_view.h"

#include "gamecore/modules/start/login/notice_util.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/scroll_view.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr Size kWindow = {830, 475}, kList = {740, 310};
constexpr float kGap = 20;

ui::Form noticeForm(Node& parent) { return {parent, "NoticeInfoview"}; }

}  // namespace

NoticeInfoview::NoticeInfoview(const NoticeItems& contents) : BaseLayer(ui::Touches::swallowed, kWindow) {
  for (const char* sheet : {"allPlist/login.plist", "allPlist/common.plist"}) keep(ui::addPlist(sheet));
  ui::addDimming(*this);
  for (const char* ground : {"#login/2.png", "#login/1.png"})
    ui::addChildEx(*this, ui::new9Spr(ground, kWindow), {0.5f, 0.5f});
  noticeForm(*this).add("bg3", ui::new9Spr("#login/4.png", {820, 85}));
  noticeForm(*this).add("title", ui::newSpr("#login/24.png"));
  noticeForm(*this).add("line", ui::new9Spr("#common/filter.png", {320, 2}));
  ui::addChildEx(*this, ui::asCloseButton(ui::newCustomButton({"#login/15.png"}, "我知道了", {.size = 20})),
                 {0.5f, 0}, {0, 48})
      ->onClick(
          [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NOTICE_VIEW, {.tag = OpenClose::close}); });
  if (!contents.empty()) {
    showContents(contents);
    return;
  }
  // The window may be closed before the reply comes, hence the test of the reference. If the fetch
  // gives up, the frame stays without a list.
  NoticeUtil::fetch([view = refTo(*this)](const std::string& text) {
    if (view) view->showContents(NoticeUtil::itemsOf(text));
  });
}

void NoticeInfoview::showContents(const NoticeItems& contents) {
  // Takes away the list of an earlier call, so that contents do not pile up.
  ui::removeSelf(list_);
  auto all = ui::newNode();
  // Items are stacked upwards from y 10. With heights of 100 and 60, the first stands at 10 and
  // the second at 130; height ends at 210, and the content becomes 200 high, 10 above the top
  // item.
  float height = 10;
  for (const std::string& item : contents) {  // the last one ends up at the top
    auto label = ui::newHtmlLabel(Markup::of(item),
                                  {.width = 700, .size = 22, .color = ui::color::def2, .lineGap = 5});
    const float tall = label->getContentSize().height;
    ui::addChild(*all, std::move(label), at(10, height).anchor(0, 0));
    height += tall + kGap;
  }
  all->setContentSize({kList.width, height - 10});
  list_ = noticeForm(*this).add("scrollView", ui::newScrollview(ui::Dir::VER, std::move(all), kList));
}
