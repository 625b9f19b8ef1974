// The progress of the resource package that is being downloaded. Nothing in the live game opens this window.
#include "gamecore/common/feature.h"
#include "gamecore/modules/services/sourceLoading/source_loading_events.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace {

// Shows how far a download has come. The constructor creates the changing labels and the bar
// empty, and update() then fills them, both for the state passed on opening and for each later
// event, so the two can't be displayed differently.
class SourceLoadingView : public ui::BasePanel {
 public:
  explicit SourceLoadingView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {455, 295}}) {
    form_.add("title", ui::newSpr("#sourceLoad/title.png"));
    form_.left("desc1", ui::newLabel("继续体验新的内容需要下载资源扩展包，下载\n将消耗",
                                     {.size = 21, .color = ui::color::white}));
    cost_ = form_.left("desc", ui::newHtmlLabel({}));
    status_ = form_.add("tips", ui::newLabel("", {.color = ui::color::green}));
    form_.add("pbg", ui::newSpr("#sourceLoad/1.png"));
    bar_ = form_.add("progress", ui::newProgress("#sourceLoad/2.png"));
    sizes_ = form_.add("progressLabel", ui::newLabel("", {.size = 16}));

    // The opener may pass no progress; a default PackageProgress then stands in, so the labels
    // still get their wording.
    const auto* info = how.get<PackageProgress>();
    update(info ? *info : PackageProgress{});
    listen(EventType::UPDATE_SOURCE_LOADING, [this](const PackageProgress& now) { update(now); });
  }

 private:
  // The total size appears twice, in the sentence about the data used and after the slash of
  // "now/total", and is therefore formatted once. At a percent of 40 the status line ends in "40%"
  // and the bar stands at 40.
  void update(const PackageProgress& now) {
    const std::string total = bit2Kbit(now.totalsize);
    cost_->setString(HtmlUtil::fontTable(
        {{total, ui::color::green}, {"的流量（wifi环境下自动下载）", ui::color::white}}, 21));
    status_->setString(fmt::format("当前更新进度{}%", now.percent));
    bar_->setPercentage(static_cast<float>(now.percent));
    sizes_->setString(bit2Kbit(now.nowsize) + "/" + total);
  }

  ui::Form form_{*this, "SourceLoadingView"};
  // These are assigned in the constructor before its first call of update(), which uses them
  // unchecked.
  Ref<ui::HtmlLabel> cost_;
  Ref<Label> status_, sizes_;
  Ref<ui::ProgressBar> bar_;
};

// Ties the window to its event, whose PackageProgress the view reads as it is built.
struct SourceLoadingController : Feature {
  void init() override {
    window<SourceLoadingView>(EventType::OPEN_CLOSE_SOURCEEXTEND_VIEW,
                              {.sheets = {"allPlist/sourceLoad.plist"}, .dormant = true});
  }
};
const FeatureOf<SourceLoadingController> sourceLoadingFeature{"sourceLoading"};

}  // namespace
