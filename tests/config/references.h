// Follows the ids in the cells of the shipped tables to the rows that they name.
#pragma once
#include <cstdint>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// How a cell names rows.
enum class Names {
  id,       // the cell is an id
  ids,      // every number in it is one
  pairs,    // ids and counts in turn
  rewards,  // a reward cell
};

/// `column` may end in "*" for all columns that are called so with a number behind. 0 names nothing.
struct Reference {
  std::string_view table, column;
  Names form;
  std::string_view target;
};

/// As "shop2.tsv:14: typeId: itemVO has no 24000109", each missing row once.
std::vector<std::string> brokenReferences(std::span<const Reference> references);

/// Every id that the references name.
std::set<std::int64_t> idsNamedBy(std::span<const Reference> references);
