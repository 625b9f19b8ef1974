/*
 * Keeps the title data in step with the server: the list reply replaces all owned titles, and the
 * replies to putting on and taking off set the worn one. The data changes first and the signal
 * comes last, because the listeners read the data again when they are called.
 */
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/modules/collections/title/title_view.h"
#include "gamecore/proto/title.h"
#include "gamecore/stores/my_role.h"

namespace {

void storeTitles(const m_title_get_titles_toc& reply) {
  TitleModel& model = TitleModel::getInstance();
  model.titles.clear();
  for (const p_title& title : reply.titles) {
    // Unknown ids are logged and dropped, so the list holds no null and the window can dereference
    // each entry.
    if (const TitleVoRow* row = gameconfig::titleVO[title.id])
      model.titles.push_back(row);
    else
      Log::warn("title", "unknown title {}", title.id);
  }
  model.title_info.emit();
}

/// The map tells the same of my player, but perhaps later.
void wear(int title) {
  mainRole.cur_title = title;
  TitleModel::getInstance().cur_title_change.emit();
}

struct TitleController : Feature {
  void init() override {
    window<TitleView>(EventType::OPEN_CLOSE_TITLE_VIEW);
    on<m_title_get_titles_toc>(storeTitles);
    on<m_title_load_title_toc>([](const auto& reply) { wear(reply.id); });
    // 0 stands for no title.
    on<m_title_unload_title_toc>([](const auto&) { wear(0); });
  }
};
const FeatureOf<TitleController> titleFeature{"title"};

}  // namespace
