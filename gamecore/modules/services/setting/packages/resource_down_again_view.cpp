/*
 * Lists the resource packages with their progress and offers to load one again, load all again or
 * delete every download and restart. SegLoadModule holds the state; the rows are only drawn from
 * it in fill(), so whatever changes that state has to redraw its row or the whole list. A timer
 * does this for the running download and an event for a package that has finished, while the ask
 * methods do it after the player has confirmed.
 */
#include "gamecore/modules/services/setting/packages/resource_down_again_view.h"

#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/modules/services/setting/packages/package_reward_model.h"
#include "gamecore/platform/device.h"

ResourceDownAgainView::ResourceDownAgainView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {386, 575}, .title = "资源加载"}) {
  ui::closeOnTouchOutside(*this);
  form_.add("bg", ui::new9Spr("#common/middleBj.png", {350, 440}));
  for (const auto& [head, place] :
       {std::pair("资源包", "packageHead"), {"下载进度", "progressHead"}, {"操作区", "actionHead"}})
    form_.add(place, ui::newLabel(head, {.size = 18, .color = ui::color::orange4}));
  list_ = form_.add("list",
                    ui::newSimpleTableview({.count = SegLoadModule::newsegPackageInfo().size(),
                                            .view = {340, 394},
                                            .cell = {340, 52},
                                            .fill = [this](Node& cell, int number) { fill(cell, number); }}));
  form_.add("allBtn", ui::newBlueButton("一键加载"))->onClick([this] { askReloadAll(); });
  form_.add("repairBtn", ui::newBlueButton("修 复"))->onClick([this] { askRepair(); });
  // The lambda is mutable because it keeps the index and value last drawn between ticks; a row is
  // redrawn only when the pair differs. The index 0 means that nothing has been drawn yet.
  every(1, [this, shown = std::pair(0, 0)]() mutable {
    const auto now = SegLoadModule::getNowProgress();
    if (!now || shown == std::pair(now->index, now->value)) return;
    // When the download moves on, the row it left would keep its last figure. Going from {3, 98}
    // to {4, 0} redraws row 3 first and then row 4.
    if (shown.first != 0 && shown.first != now->index) list_->updateCell(shown.first);
    shown = {now->index, now->value};
    list_->updateCell(now->index);
  });
  // After the last package nothing is on its way, and the timer has nothing to show.
  listen(EventType::ENABLE_PACKAGE_REWARD, [this](int number) { list_->updateCell(number); });
}

void ResourceDownAgainView::fill(Node& cell, int number) {
  // Rows count from 1 and the package list from 0.
  const bool stored = SegLoadModule::newsegPackageInfo()[number - 1].isDownloaded();
  // A stored package counts as 100 whatever its progress says, and a progress above 100 is cut to
  // 100.
  const int progress = stored ? 100 : std::min(SegLoadModule::getProgress(number), 100);
  ui::addBackground(cell, "#common/itemBG.png", 2);
  form_.in(cell).add("number", ui::newLabel(number, {.size = 18}));
  form_.in(cell).add("progress", ui::newLabel(fmt::format("{}%", progress), {.size = 18}));
  const auto button = form_.in(cell).add("reloadBtn", ui::newBlueButtonSmall("重新加载"));
  // The button stays grey until the row shows 100%.
  button->setGrey(progress < 100);
  button->onClick([this, number] { askReload(number); });
}

void ResourceDownAgainView::askReload(int number) {
  ui::confirm(*this, "是否确认要重新加载该资源包？", [this, number] {
    SegLoadModule::forcereloadIndex(number);
    list_->updateCell(number);
  });
}

void ResourceDownAgainView::askReloadAll() {
  const auto reload = [this] {
    // The list is redrawn below in either case, since reloadAllPackages() resets the records even
    // when a running download makes it return false.
    if (!reloadAllPackages()) ui::showTip("正在取消当前的下载任务，请稍侯");
    list_->flushView();
  };
  ui::createAlertView(*this, {.desc = "是否确认要重新加载所有资源包？",
                              .btns = {{"取 消"}, {"确 定", reload}},
                              .closeButton = false});
}

void ResourceDownAgainView::askRepair() {
  ui::confirm(*this, "是否删除所有已下载的资源，重启后重新下载？", [] {
    // This must come before the restart, so that the app comes up again without the downloads.
    startWithoutDownloads();
    device().rebootApp();
  });
}
