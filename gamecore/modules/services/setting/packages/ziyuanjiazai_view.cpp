/*
 * Shows a row for each resource package with its progress and a button for its reward, and a
 * button to load all packages again. Each row combines two sources in fill(): SegLoadModule for
 * the download and PackageRewardModel for what has been paid. A timer and two events redraw the
 * rows when either source changes; a click on a reward only sends the request, and the row changes
 * when the reply has updated the list.
 */
#include "gamecore/modules/services/setting/packages/ziyuanjiazai_view.h"

#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/modules/services/setting/packages/package_reward_model.h"
#include "gamecore/modules/services/setting/setting_events.h"

ZiyuanjiazaiView::ZiyuanjiazaiView() : BaseLayer(ui::Touches::swallowed, {765, 530}) {
  form_.left("libVersion", ui::newLabel(fmt::format("库版本号：{}", getWiVersion())));
  form_.left("version", ui::newLabel("当前版本：" + clientSettings().currentVersion));
  form_.add("bg", ui::new9Spr("#common/middleBj.png", {738, 400}));
  const auto head = form_.add("head", ui::new9Spr("#common/titleBg.png", {745, 50}));
  // The headings take their x from the row layout, so they stand above the columns that fill()
  // places.
  for (const auto& [text, column] :
       {std::pair("资源包", "number"), {"下载进度", "progress"}, {"奖励", "reward"}, {"操作区", "getBtn"}})
    ui::addChild(head, ui::newLabel(text, {.color = ui::color::orange4}), at(rowForm_[column].x, 25));
  list_ = form_.add("list",
                    ui::newSimpleTableview({.count = SegLoadModule::newsegPackageInfo().size(),
                                            .view = {745, 390},
                                            .cell = {745, 62},
                                            .fill = [this](Node& cell, int number) { fill(cell, number); }}));
  form_.add("reloadBtn", ui::newBlueButton("重新加载", {.size = 24}))->onClick([this] { askReloadAll(); });

  // Redraws the row of the running download, and only if its index or value differs from what the
  // lambda remembers from an earlier tick.
  every(1, [this, shown = std::pair(0, 0)]() mutable {
    const auto now = SegLoadModule::getNowProgress();
    if (!now || shown == std::pair(now->index, now->value)) return;
    shown = {now->index, now->value};
    list_->updateCell(now->index);
  });
  // A new list of paid rewards can concern any row, so all are redrawn; the event below names a
  // single one.
  listen(EventType::UPDATE_PACKAGE_LOADED, [this] { list_->flushView(); });
  listen(EventType::ENABLE_PACKAGE_REWARD, [this](int number) { list_->updateCell(number); });
}

void ZiyuanjiazaiView::fill(Node& cell, int number) {
  const SegPackage& package = SegLoadModule::newsegPackageInfo()[number - 1];
  // At 100 a package still has to be unpacked.
  const int progress = SegLoadModule::getProgress(number);
  // Either sign is enough: the package is recorded as downloaded, or its progress has passed 100.
  const bool finished = package.isDownloaded() || progress > 100;
  ui::addBackground(cell, "#common/itemBG.png", 4);
  rowForm_.in(cell).add("number", ui::newLabel(number));
  // An unfinished package is held at 99%: a progress of 100 shows 99% while it is being unpacked,
  // and 101 shows 100%.
  rowForm_.in(cell).add("progress",
                        ui::newLabel(fmt::format("{}%", finished ? 100 : std::min(progress, 99))));
  rowForm_.in(cell).add("reward", ui::newLabel("100绑定元宝", {.color = ui::color::yellow}));
  const auto button = rowForm_.in(cell).add("getBtn", ui::newBlueButton("免费领取", {.size = 24}));
  // Grey while the package is unfinished and again after its reward was paid.
  button->setGrey(!finished || PackageRewardModel::getInstance().isRewarded(package.rewardId));
  button->onClick([id = package.rewardId] { getPackageRewardOrQuery(id); });
}

void ZiyuanjiazaiView::askReloadAll() {
  const auto reload = [this] {
    // False means that a running download must end first. The records are reset by then, so the
    // list is redrawn either way.
    if (!reloadAllPackages()) NotifyOnScreen::add("正在取消当前的下载任务，请稍后");
    list_->flushView();
  };
  ui::createAlertView(
      *this,
      {.desc = "你确定要重新加载资源包吗？", .btns = {{"取 消"}, {"确 定", reload}}, .closeButton = false});
}
