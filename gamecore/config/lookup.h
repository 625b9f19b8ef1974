// Lookups beside a table: the same rows, found by other columns than the key. Each is declared in its table's
// header and built on its first use:
//
//   inline const ListBy<&Shop2Row::shopId> shopIds{shop2};        for (auto* row : gameconfig::shopIds[3001])
//   inline const RowBy<&Row::level, &Row::star> achieve_medal{..};   gameconfig::achieve_medal[level][star]
//   inline const List<Row> worldMapTable{worldMapList, {.order = ascending<&Row::index>}};
#pragma once
#include <algorithm>
#include <map>
#include <span>
#include <vector>

#include "gamecore/config/table.h"

namespace gameconfig {

/// Which rows a lookup takes and in which order; without a wish it takes all, in the order of the file.
template <class Row>
struct Choice {
  bool (*where)(const Row&) = nullptr;
  bool (*order)(const Row&, const Row&) = nullptr;
  bool firstWins = false;  // of several rows with one key RowBy keeps the last, or with this the first
};

template <auto column>
bool ascending(const RowOf<column>& left, const RowOf<column>& right) {
  return left.*column < right.*column;
}
template <auto column>
bool descending(const RowOf<column>& left, const RowOf<column>& right) {
  return right.*column < left.*column;
}

template <class Row>
using RowList = std::span<const Row* const>;

/// The rows of one table that `choice` takes.
template <class Row>
std::vector<const Row*> choose(const Rows<Row>& source, const Choice<Row>& choice) {
  std::vector<const Row*> rows;
  for (const Row& row : source) {
    if (!choice.where || choice.where(row)) rows.push_back(&row);
  }
  if (choice.order) {
    std::stable_sort(rows.begin(), rows.end(),
                     [&](const Row* left, const Row* right) { return choice.order(*left, *right); });
  }
  return rows;
}

/// What a lookup holds, made on first use and, like the tables, never freed.
template <class Row, class Content>
class Lookup {
 public:
  constexpr Lookup(const Rows<Row>& source, Choice<Row> choice = {}) : source_(source), choice_(choice) {}
  Lookup(const Lookup&) = delete;

  auto begin() const { return content().begin(); }
  auto end() const { return content().end(); }
  std::size_t size() const { return content().size(); }
  bool empty() const { return size() == 0; }

 protected:
  const Content& content() const {
    if (!content_) {
      auto* made = new Content;
      for (const Row* row : choose(source_, choice_)) file(*made, row);
      content_ = made;
    }
    return *content_;
  }
  const Rows<Row>& source() const { return source_; }

 private:
  void file(Content& content, const Row* row) const {
    if constexpr (requires { content.push_back(row); }) {
      content.push_back(row);
    } else {
      content.file(row, choice_.firstWins);
    }
  }

  const Rows<Row>& source_;
  Choice<Row> choice_;
  mutable const Content* content_ = nullptr;
};

/// One list of rows.
template <class Row>
class List : public Lookup<Row, std::vector<const Row*>> {
 public:
  using Lookup<Row, std::vector<const Row*>>::Lookup;
  const Row* operator[](std::size_t place) const { return this->content()[place]; }
};

template <auto column>
struct ListsByValue : std::map<ValueOf<column>, std::vector<const RowOf<column>*>> {
  void file(const RowOf<column>* row, bool) { (*this)[row->*column].push_back(row); }
};

/// The rows that share a value of one column. A walk meets pairs of value and rows, by rising value.
template <auto column>
class ListBy : public Lookup<RowOf<column>, ListsByValue<column>> {
 public:
  using Row = RowOf<column>;
  using Lookup<Row, ListsByValue<column>>::Lookup;
  RowList<Row> operator[](ValueOf<column> value) const {
    const auto found = this->content().find(value);
    return found == this->content().end() ? RowList<Row>{} : RowList<Row>{found->second};
  }
};

template <auto column, auto... more>
class RowTree;
template <auto column, auto... more>
struct TreeEntry {
  using Type = RowTree<more...>;
};
template <auto column>
struct TreeEntry<column> {
  using Type = const RowOf<column>*;
};

/// Rows by one column after another; every step gives something to ask further, or in the end a row or null.
template <auto column, auto... more>
class RowTree {
 public:
  using Row = RowOf<column>;
  using Key = ValueOf<column>;
  using Entry = typename TreeEntry<column, more...>::Type;

  const Entry& operator[](Key key) const {
    static const Entry none{};
    const auto found = entries_.find(key);
    return found == entries_.end() ? none : found->second;
  }
  /// The highest key, for ladders; its type's zero when nothing is here.
  Key highest() const { return entries_.empty() ? Key{} : entries_.rbegin()->first; }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }
  std::size_t size() const { return entries_.size(); }

  void file(const Row* row, bool firstWins) {
    if constexpr (sizeof...(more) == 0) {
      const Row*& entry = entries_[row->*column];
      if (!entry || !firstWins) entry = row;
    } else {
      entries_[row->*column].file(row, firstWins);
    }
  }

 private:
  std::map<Key, Entry> entries_;
};

/// One row a value, or a value of each of several columns. A walk meets pairs of value and entry.
template <auto column, auto... more>
class RowBy : public Lookup<RowOf<column>, RowTree<column, more...>> {
 public:
  using Tree = RowTree<column, more...>;
  using Lookup<RowOf<column>, Tree>::Lookup;
  const typename Tree::Entry& operator[](ValueOf<column> value) const { return this->content()[value]; }
  /// The row without which the caller can't go on: throws when it's missing.
  const RowOf<column>& at(ValueOf<column> value, ValueOf<more>... rest) const {
    return presentRow(this->source(), find(this->content(), value, rest...), value, rest...);
  }
  ValueOf<column> highest() const { return this->content().highest(); }

 private:
  static const RowOf<column>* find(const auto& tree, auto value, auto... rest) {
    if constexpr (sizeof...(rest) == 0) {
      return tree[value];
    } else {
      return find(tree[value], rest...);
    }
  }
};

}  // namespace gameconfig
