// What a feature is: it hears of messages and events, asks the server, and opens its windows.
//
//   struct DepotController : Feature {
//     void init() override {
//       on<m_depot_list_toc>([](auto& reply) { DepotModel::getInstance().update(reply); });
//       window<DepotView>(EventType::OPEN_CLOSE_DEPOT_VIEW, {.sheets = {"allPlist/depot.plist"}});
//       onGameEnter([] { ProtoManager::send(m_depot_list_tos{}); });
//     }
//   };
//   const FeatureOf<DepotController> registered{"depot"};
//
// Features live from the loading screen to the end of the process.
#pragma once
#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "engine/sheet.h"
#include "gamecore/manager/base_model.h"  // what the store of a feature derives from
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/ui/names.h"

struct WindowOptions {
  std::vector<std::string_view> sheets = {};           // the window does not open without them
  std::function<bool(const OpenClose&)> mayOpen = {};  // says itself why not
  std::function<void(const OpenClose&)> onClosed =
      {};                // the window has gone, by its event or in any other way
  bool dormant = false;  // opens only while Dormant::awake
};

class Feature {
 public:
  virtual ~Feature() = default;
  virtual void init() = 0;

 protected:
  /// Owns a message of the server.
  template <class Message, class Work>
  void on(Work work) {
    hold(ProtoManager::on<Message>(std::move(work)));
  }
  template <class... Args, class Work>
  void listen(Event<Args...>& event, Work work) {
    hold(Dispatcher::addEventListener(event, std::move(work)));
  }
  /// When the player has come into the world, mostly to ask for the feature's state; a moment later, since
  /// all features ask.
  void onGameEnter(std::function<void()> work, double seconds = 1);
  void hold(Subscription subscription) { held_.push_back(std::move(subscription)); }

  /// Opens a window with its event and closes it again; so does its close button. The window takes the
  /// event's argument if its constructor wants it. While it is open, a further opening goes to its
  /// `reopen(const OpenClose&)`, if it has one.
  template <class View>
  void window(WindowEvent& event, WindowOptions options = {}) {
    addWindow({&event,
               [](const OpenClose& how, WindowEvent& event) -> Own<StackView> {
                 Own<View> view;
                 if constexpr (std::is_constructible_v<View, const OpenClose&>)
                   view = make<View>(how);
                 else
                   view = make<View>();
                 if constexpr (requires { view->openedBy(event); }) view->openedBy(event);
                 return view;
               },
               [](StackView& open, const OpenClose& how) {
                 if constexpr (requires(View & view) { view.reopen(how); })
                   static_cast<View&>(open).reopen(how);
               }},
              std::move(options));
  }

 private:
  struct WindowKind {
    WindowEvent* event;
    Own<StackView> (*make)(const OpenClose&, WindowEvent&);
    void (*reopen)(StackView&, const OpenClose&);
  };
  void addWindow(WindowKind, WindowOptions);

  std::vector<Subscription> held_;
};

/// Every feature that this program holds, by the name under which it is started.
struct FeatureEntry {
  std::string_view name;
  std::unique_ptr<Feature> (*make)();
  std::string_view source;  // the file that registered it
};
std::vector<FeatureEntry>& allFeatures();

template <class Controller>
struct FeatureOf {
  explicit FeatureOf(std::string_view name, std::source_location where = std::source_location::current()) {
    allFeatures().push_back({name,
                             []() -> std::unique_ptr<Feature> { return std::make_unique<Controller>(); },
                             where.file_name()});
  }
};
