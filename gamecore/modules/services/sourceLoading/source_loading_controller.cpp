// The progress of the resource package that is being downloaded. Nothing in the live game opens this window.
#include "gamecore/common/feature.h"
#include "gamecore/modules/services/sourceLoading/source_loading_events.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace {

class SourceLoadingView : public ui::BasePanel {
 public:
  explicit SourceLoadingView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {455, 295}}) {
    ui::addChildAuto(layout_, *this, ui::newSpr("#sourceLoad/title.png"), "title");
    ui::addChildAuto(layout_, *this,
                     ui::newLabel("继续体验新的内容需要下载资源扩展包，下载\n将消耗",
                                  {.size = 21, .color = ui::color::white}),
                     "desc1", anchored(0, 0.5f));
    cost_ = ui::addChildAuto(layout_, *this, ui::newHtmlLabel({}), "desc", anchored(0, 0.5f));
    status_ = ui::addChildAuto(layout_, *this, ui::newLabel("", {.color = ui::color::green}), "tips");
    ui::addChildAuto(layout_, *this, ui::newSpr("#sourceLoad/1.png"), "pbg");
    bar_ = ui::addChildAuto(layout_, *this, ui::newProgress("#sourceLoad/2.png"), "progress");
    sizes_ = ui::addChildAuto(layout_, *this, ui::newLabel("", {.size = 16}), "progressLabel");

    const auto* info = how.get<PackageProgress>();
    update(info ? *info : PackageProgress{});
    listen(EventType::UPDATE_SOURCE_LOADING, [this](const PackageProgress& now) { update(now); });
  }

 private:
  void update(const PackageProgress& now) {
    const std::string total = bit2Kbit(now.totalsize);
    cost_->setString(HtmlUtil::fontTable(
        {{total, ui::color::green}, {"的流量（wifi环境下自动下载）", ui::color::white}}, 21));
    status_->setString(fmt::format("当前更新进度{}%", now.percent));
    bar_->setPercentage(static_cast<float>(now.percent));
    sizes_->setString(bit2Kbit(now.nowsize) + "/" + total);
  }

  Layout layout_{"SourceLoadingView"};
  Ref<ui::HtmlLabel> cost_;
  Ref<Label> status_, sizes_;
  Ref<ui::ProgressBar> bar_;
};

struct SourceLoadingController : Feature {
  void init() override {
    window<SourceLoadingView>(EventType::OPEN_CLOSE_SOURCEEXTEND_VIEW,
                              {.sheets = {"allPlist/sourceLoad.plist"}, .dormant = true});
  }
};
const FeatureOf<SourceLoadingController> sourceLoadingFeature{"sourceLoading"};

}  // namespace
