// The resource packages of this edition, and which resources each of them holds.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

struct SegPackage {
  std::int64_t size;
  int index;             // its place among the packages of its kind
  std::string stateKey;  // under which the device remembers that it is there
  std::string listFile;
  std::string archive;
  int rewardId;
  bool googleOnly;

  bool isDownloaded() const;
  void setDownloaded(bool) const;
};

/// In the order in which they are downloaded; editions of the Google store begin with packages of their own.
std::vector<SegPackage> packagesOfEdition();

/// Calls `use` with the path of every resource in the package. A missing list names none.
void eachResource(const SegPackage&, const std::function<void(std::string_view path)>& use);

/// Desktop builds have everything, unless a developer wants to see what a phone without packages shows.
bool hasAllResources();

/// Marks in `DataGlobal.segCache` the resources that are still to come, so that their readers use a
/// substitute. Before anything plays a sound or shows a sprite.
void buildSegCache();
