// The whole client without a screen, with a practice server in the same process and a clock driven by hand.
// There is one a process, since the client's state lives as long as that. Tests use it through game_test.h.
//
// What cannot be done, such as pressing a button that is not there, throws and lists the texts on the screen.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/types.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/codec.h"
#include "tests/support/target.h"

namespace practice {
class Character;
class Player;
class Server;
}  // namespace practice

class WholeClient {
 public:
  /// Who plays, and when. What is not given stays as the practice server has it.
  struct Start {
    bool veteran = false;  // a rich character of a high level instead of a newcomer
    std::optional<int> level = {}, vip = {};
    std::optional<int> gold = {}, boundGold = {};
    std::optional<double> silver = {}, boundSilver = {};
    struct Item {
      int typeId, num = 1;
    };
    std::vector<Item> items = {};  // added to the bag
    int category = 1, sex = 1;
    /// Anything else about the character, before it logs in.
    std::function<void(practice::Character&)> prepare = {};

    std::string date = "2023-11-15 10:00";  // in the server's zone; a Wednesday
    std::optional<int> serverDay = {};      // 1: the server opened today
    bool dormant = false;                   // dormant features are awake
    bool silent = false;  // the server lets the player in and then keeps silent, so features know nothing yet
    engine::Size screen = {1280, 720};
    bool drawn = false;  // pictures are painted when a player's client paints them, not only to be saved
  };

  WholeClient();
  ~WholeClient();

  /// Starts the client and logs in. Afterwards the features have asked for their state and got it.
  void enter(const Start&);
  void enter();
  /// Only starts the client, as a player would; the account has no character yet.
  void launch(const Start&);
  void launch();

  // --- Time. Nothing is drawn unless a picture is saved. ---

  /// So many seconds of play, for the client and the server alike.
  void pass(double seconds);
  /// Plays on until this holds. False when it does not within so many seconds.
  bool until(const std::function<bool()>& holds, double seconds = 20);
  /// The same until the target shows.
  bool comesToSee(const Target&, double seconds = 20);

  // --- The server ---

  /// The client hears this as if the server had sent it.
  template <class Reply>
  void say(const Reply& reply) {
    sayBody(Reply::messageKey, encode(reply));
  }
  void sayBody(MessageKey, std::string_view body);
  /// The requests of this kind since the start or forgetSent(), oldest first.
  template <class Request>
  std::vector<Request> sent() const {
    std::vector<Request> requests;
    for (const std::string_view body : sentBodies(Request::messageKey))
      requests.push_back(decode<Request>(body));
    return requests;
  }
  void forgetSent();

  /// The practice server neither hears nor says anything but heartbeats: the test speaks for it.
  void silence(bool on = true);
  /// The same for one request and the reply of its name.
  template <class Message>
  void silence(bool on = true) {
    silenceKey(Message::messageKey, on);
  }
  practice::Server& server();
  /// The player as the server has it, for the functions in practice/: giveItem(onServer(), ...).
  practice::Player& onServer();

  // --- The player. After each action a moment passes, in which the server answers. ---

  void open(WindowEvent&, const OpenClose& = {});
  template <class Data>
  void open(WindowEventOf<Data>& event, const std::type_identity_t<OpenCloseOf<Data>>& how) {
    open(static_cast<WindowEvent&>(event), how.untyped());
  }
  void close(WindowEvent&);
  /// A real touch in the middle: a grey button refuses it, and whatever lies over the target takes it.
  void press(const Target&, const Beside& = {});
  void touch(engine::Vec2 at);
  /// Replaces the text of an edit box and ends the input.
  void type(const Target& box, std::string_view text);
  /// Scrolls the lists on the screen until the target shows.
  void scrollTo(const Target&);

  static bool sees(const Target&);
  static int count(const Target&);
  static engine::Ref<> find(const Target&, const Beside& = {});
  /// Front to back: all texts on the screen, or those within a node, top to bottom and left to right.
  static std::vector<std::string> texts();
  static std::vector<std::string> texts(const Target& within, const Beside& = {});
  /// Of the target, or of the button whose caption it is.
  static bool isGrey(const Target&, const Beside& = {});
  static bool hasRedPoint(const Target&, const Beside& = {});

  /// Draws the screen and saves it as a PNG file.
  void save(const std::string& file);

 private:
  void settle();
  std::vector<std::string_view> sentBodies(MessageKey) const;
  void silenceKey(MessageKey, bool on);

  struct Inside;
  std::unique_ptr<Inside> in_;
};
