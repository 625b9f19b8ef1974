// The fields of a plain struct in their order: their types and their names.
#pragma once
#include <array>
#include <boost/pfr/core.hpp>
#include <string_view>
#include <utility>

namespace fields {

struct Anything {
  template <class T>
  operator T() const;
};
template <class T, std::size_t... I>
constexpr bool takes(std::index_sequence<I...>) {
  return requires { T{(static_cast<void>(I), Anything{})...}; };
}

// The library can count too, but begins its search at eight times the size of the struct, which would take
// half of the time that a protocol module needs to compile.
template <class T, std::size_t N = 0>
constexpr std::size_t count() {
  if constexpr (takes<T>(std::make_index_sequence<N + 1>())) {
    return count<T, N + 1>();
  } else {
    return N;
  }
}

/// The types of the fields, and pointers to those of an object that is never made.
template <class... Field>
struct List {
  std::array<const void*, sizeof...(Field)> pointers;
};

template <class T>
struct Holder {
  T value;
};
template <class T>
extern Holder<T> neverMade;

template <class T>
constexpr auto list() {
  if constexpr (count<T>() == 0) {
    return List<>();
  } else {
    using namespace boost::pfr::detail;
    const auto all = tie_as_tuple(neverMade<T>.value, size_t_<count<T>()>());
    const auto listed = [&]<std::size_t... I>(std::index_sequence<I...>) {
      return List<std::remove_reference_t<decltype(sequence_tuple::get<I>(all))>...>{
          {&sequence_tuple::get<I>(all)...}};
    };
    return listed(std::make_index_sequence<count<T>()>());
  }
}
template <class T>
using Types = decltype(list<T>());

// The compiler's text for a template function ends with the name of what it was made for: of a struct, or of
// the field behind a pointer.
template <class T>
consteval auto nameOf() {
  std::string_view name = __PRETTY_FUNCTION__;
  name.remove_prefix(name.rfind(' ') + 1);
  return name.substr(0, name.size() - 1);
}
template <auto pointer>
consteval auto nameBehind() {
  std::string_view name = __PRETTY_FUNCTION__;
  name.remove_prefix(name.find_last_of(":.") + 1);
  return name.substr(0, name.find_first_of(")]"));
}

/// The name of the struct, then those of its fields.
template <class T>
inline constexpr auto names = [] {
  constexpr auto pointers = list<T>().pointers;
  const auto named = [&]<std::size_t... I>(std::index_sequence<I...>) {
    return std::array<std::string_view, 1 + pointers.size()>{nameOf<T>(), nameBehind<pointers[I]>()...};
  };
  return named(std::make_index_sequence<pointers.size()>());
}();

}  // namespace fields
