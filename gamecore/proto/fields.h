// The fields of a plain struct in their order: their number, types and names, and a reference to each.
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
constexpr std::size_t countFields() {
  if constexpr (takes<T>(std::make_index_sequence<N + 1>())) {
    return countFields<T, N + 1>();
  } else {
    return N;
  }
}
template <class T>
inline constexpr std::size_t count = countFields<std::remove_const_t<T>>();

/// Calls `work(field...)` with all fields at once.
template <class T, class Work>
constexpr auto apply(T& value, const Work& work) {
  if constexpr (count<T> == 0) {
    return work();
  } else {
    auto all = boost::pfr::detail::tie_as_tuple(value, std::integral_constant<std::size_t, count<T>>());
    return [&]<std::size_t... I>(std::index_sequence<I...>) {
      return work(boost::pfr::detail::sequence_tuple::get<I>(all)...);
    }
    (std::make_index_sequence<count<T>>());
  }
}

template <class... Field>
struct List {};
template <class T>
using Types = decltype(apply(
    std::declval<T&>(), [](auto&... field) { return List<std::remove_reference_t<decltype(field)>...>(); }));

// A name is what the compiler calls a pointer to the field of an object that is never made.
template <class T>
struct Holder {
  T value;
};
template <class T>
extern Holder<T> neverMade;

template <auto pointer>
consteval auto nameBehind() {
  std::string_view name = __PRETTY_FUNCTION__;
  name.remove_prefix(name.rfind(':') + 1);
  return name.substr(0, name.find_first_of(")]"));
}
template <class T>
consteval auto names() {
  constexpr auto pointers = apply(neverMade<T>.value, [](auto&... field) {
    return std::array<const void*, sizeof...(field)>{static_cast<const void*>(&field)...};
  });
  return [&]<std::size_t... I>(std::index_sequence<I...>) {
    return std::array<std::string_view, count<T>>{nameBehind<pointers[I]>()...};
  }
  (std::make_index_sequence<count<T>>());
}

}  // namespace fields
