// What the client remembers on this device from one start to the next, by key.
#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

/// One file of the writable folder. Every change is on the disk when the call returns, and a power cut leaves
/// the values from before or after it.
class Store {
 public:
  explicit Store(std::string fileName) : name_(std::move(fileName)) {}

  std::string text(std::string_view key, std::string_view otherwise = "");
  int number(std::string_view key, int otherwise = 0);
  bool flag(std::string_view key, bool otherwise = false);

  void setText(std::string_view key, std::string_view value) { set(key, std::string(value)); }
  void setNumber(std::string_view key, int value) { set(key, value); }
  void setFlag(std::string_view key, bool value) { set(key, value); }
  void remove(std::string_view key);

 private:
  using Value = std::variant<std::string, int, bool>;
  template <class T>
  T get(std::string_view key, T otherwise);
  void set(std::string_view key, Value value);
  void read();
  void write() const;

  std::string name_;
  std::filesystem::path file_;  // empty until the first use
  std::map<std::string, Value, std::less<>> values_;
};

/// The client's common store.
Store& deviceStore();

}  // namespace engine
