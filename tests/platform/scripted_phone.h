// The phone's side of the app, in the test's hands: it answers what the script says and remembers every call.
#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/stage.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/android/android_interactive.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/ios_interactive.h"
#include "gamecore/proto/payment.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/html_label.h"
#include "native/message_dispatcher.h"

// Runs the game's platform code without a phone or a visible window. AndroidTest and IosTest start
// the game with a function in place of the native side; it stores the incoming call in calls, then
// looks up the method's name in answers. A method without an entry gets a default-made answer, so
// a test fills answers before the code that calls. PhoneTest resets the shared globals and native
// hooks around each test.
class PhoneTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }

  PhoneTest() {
    // A former test may have left files under the same path; they go first, or this one would
    // start with another's saved data.
    std::filesystem::remove_all(folder);
    engine::files::setWritableFolder(folder);
    GameGlobal = {};
    DataGlobal = {};
    mainRole = {};
    Channel::setIdentifier("velnor_velnor_pemw");
    LayerManager::createLayers();
  }
  // The hooks outlast a single test, while the functions given to them may point into it, so they
  // are taken out here.
  ~PhoneTest() override {
    engine::Stage::clear();
    Sdk::setMaker(nullptr);
    setDevice(nullptr);
    MessageDispatcher::getInstance().device = {};
    AndroidBridge::setSide(nullptr);
    IosBridge::setSide(nullptr);
    GameGlobal = {};
  }

  static void pass(double seconds) {
    // Whole steps of 0.05 seconds, timers first: pass(0.12) makes three. The bound of 0.001 keeps
    // a rounding remainder from adding a step.
    for (double left = seconds; left > 0.001; left -= 0.05) {
      TimerManager::update(0.05);
      engine::Stage::update(0.05f);
    }
  }

  /// How often this text stands on the screen.
  static int shown(std::string_view text, engine::Node& in = engine::Stage::root()) {
    const auto* label = dynamic_cast<engine::Label*>(&in);
    const auto* rich = dynamic_cast<ui::HtmlLabel*>(&in);
    const std::string says = label ? label->getString() : rich ? rich->getString().string() : "";
    // An empty search text would be found in an empty string too, so nodes without text are left
    // out first.
    int count = !says.empty() && says.find(text) != says.npos;
    for (std::size_t i = 0; i < in.getChildrenCount() && count == 0; ++i) count += shown(text, in.childAt(i));
    return count;
  }

  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "client-phone-test";
};

class AndroidTest : public PhoneTest {
 protected:
  AndroidTest() {
    startOnAndroid([this](const AndroidBridge::Call& call) {
      calls.push_back(call);
      const auto answer = answers.find(call.method);
      return answer == answers.end() ? AndroidBridge::Answer() : answer->second;
    });
  }

  /// The methods that were called since the last question.
  std::vector<std::string> called() {
    // Asking empties the list, so record() must be asked before this.
    std::vector<std::string> methods;
    for (const auto& call : calls) methods.push_back(call.method);
    calls.clear();
    return methods;
  }
  /// The record that the last call of this method carried.
  nlohmann::json record(const std::string& method) {
    // Searches from the newest call back. Its first argument has to be a string of JSON, else this
    // throws; a method that wasn't called gives a JSON null.
    for (auto call = calls.rbegin(); call != calls.rend(); ++call)
      if (call->method == method) return nlohmann::json::parse(std::get<std::string>(call->arguments.at(0)));
    return nullptr;
  }
  static void say(const std::string& message) { AndroidCallIn::callIn("javaCallScriptGlobalFun", message); }

  std::vector<AndroidBridge::Call> calls;
  std::map<std::string, AndroidBridge::Answer> answers;
};

class IosTest : public PhoneTest {
 protected:
  IosTest() {
    startOnIos(
        [this](const std::string& className, const std::string& method, const IosBridge::Record& record) {
          calls.push_back({className, method, record});
          const auto answer = answers.find(method);
          return answer == answers.end() ? IosBridge::Answer() : answer->second;
        });
  }

  struct Call {
    std::string className, method;
    IosBridge::Record record;
  };
  // Counts since the test began, as asking doesn't empty the list here, unlike on Android.
  int called(std::string_view method) {
    return static_cast<int>(std::ranges::count(calls, method, &Call::method));
  }

  std::vector<Call> calls;
  std::map<std::string, IosBridge::Answer> answers;
};
