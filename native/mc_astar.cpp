#include "native/mc_astar.h"

#include <algorithm>
#include <cstdlib>

namespace {

struct Step {
  int dx, dy, cost;
};
// Straight and diagonal steps in tenths of a cell.
constexpr int kStraight = 10, kDiagonal = 14;
constexpr Step kSteps[] = {{0, -1, kStraight}, {1, 0, kStraight}, {0, 1, kStraight},  {-1, 0, kStraight},
                           {1, -1, kDiagonal}, {1, 1, kDiagonal}, {-1, 1, kDiagonal}, {-1, -1, kDiagonal}};

// Walking through somebody costs as much as this detour. So ways lead around people where there is room, and
// through them where they close a bridge or stand around a goal.
constexpr int kThroughSomebody = 6 * kStraight;

// A step never raises the estimate of the whole way by more than this, so the open cells fit in a ring of
// buckets and need no sorting.
constexpr int kBuckets = 2 * kDiagonal + kThroughSomebody + 1;

// What a cell of the grid is. Somebody may have been pushed into a wall, which stays one.
constexpr std::uint8_t kGround = 1, kTaken = 2;

int estimate(int dx, int dy) {
  dx = std::abs(dx);
  dy = std::abs(dy);
  return kStraight * std::max(dx, dy) + (kDiagonal - kStraight) * std::min(dx, dy);
}

}  // namespace

MCAstar& MCAstar::getInstance() {
  static MCAstar ways;
  return ways;
}

void MCAstar::setGrid(int columns, int rows, const std::vector<bool>& walkable) {
  columns_ = std::clamp(columns, 0, kLargest);
  rows_ = std::clamp(rows, 0, kLargest);
  walkable_.assign(static_cast<std::size_t>(columns_) * rows_, 0);
  for (int ty = 0; ty < rows_; ty++) {
    for (int tx = 0; tx < columns_; tx++) {
      const std::size_t given = static_cast<std::size_t>(ty) * columns + tx;
      walkable_[at(tx, ty)] = given < walkable.size() && walkable[given] ? kGround : 0;
    }
  }
  nodes_.assign(walkable_.size(), {});
  open_.resize(kBuckets);
}

void MCAstar::setWalkable(int tx, int ty, bool walkable) {
  if (!inside(tx, ty)) return;
  std::uint8_t& cell = walkable_[at(tx, ty)];
  cell = (cell & kGround) | (walkable ? 0 : kTaken);
}

bool MCAstar::isWalkable(int tx, int ty) const { return inside(tx, ty) && walkable_[at(tx, ty)] == kGround; }

std::optional<MapCell> MCAstar::getValidNodeByPos(int tx, int ty, int radius) const {
  std::optional<MapCell> best;
  int nearest = 0;
  for (int y = ty - radius; y <= ty + radius; y++) {
    for (int x = tx - radius; x <= tx + radius; x++) {
      const int distance = (x - tx) * (x - tx) + (y - ty) * (y - ty);
      if (!isWalkable(x, y) || (best && distance >= nearest)) continue;
      best = MapCell{x, y};
      nearest = distance;
    }
  }
  return best;
}

std::vector<MapCell> MCAstar::findPath(int fromTx, int fromTy, int toTx, int toTy, bool considerEnd,
                                       int maxSteps) {
  if (!inside(fromTx, fromTy) || !inside(toTx, toTy)) return {};
  if (considerEnd && !isWalkable(toTx, toTy)) return {};
  const std::uint32_t start = at(fromTx, fromTy), goal = at(toTx, toTy);
  if (start == goal || !search(start, goal)) return {};

  std::vector<MapCell> way;
  for (std::uint32_t cell = goal; cell != start;) {
    const int tx = static_cast<int>(cell) % columns_, ty = static_cast<int>(cell) / columns_;
    way.push_back({tx, ty});
    const Step& step = kSteps[nodes_[cell].step];
    cell = at(tx - step.dx, ty - step.dy);
  }
  if (way.size() > static_cast<std::size_t>(maxSteps)) way.clear();
  return way;
}

bool MCAstar::search(std::uint32_t start, std::uint32_t goal) {
  search_++;
  for (auto& bucket : open_) bucket.clear();
  const int goalX = static_cast<int>(goal) % columns_, goalY = static_cast<int>(goal) / columns_;
  const auto ahead = [&](int tx, int ty) { return estimate(goalX - tx, goalY - ty); };
  const auto isGround = [&](int tx, int ty) { return walkable_[at(tx, ty)] & kGround; };

  int total = ahead(static_cast<int>(start) % columns_, static_cast<int>(start) / columns_);
  nodes_[start] = {search_, 0, 0, false};
  open_[total % kBuckets].push_back(start);
  for (int empty = 0; empty < kBuckets;) {
    auto& bucket = open_[total % kBuckets];
    if (bucket.empty()) {
      total++;
      empty++;
      continue;
    }
    empty = 0;
    const std::uint32_t cell = bucket.back();
    bucket.pop_back();
    Node& node = nodes_[cell];
    if (node.closed) continue;
    node.closed = true;
    if (cell == goal) return true;

    const int tx = static_cast<int>(cell) % columns_, ty = static_cast<int>(cell) / columns_;
    for (std::uint8_t i = 0; i < std::size(kSteps); i++) {
      const Step& step = kSteps[i];
      const int x = tx + step.dx, y = ty + step.dy;
      if (!inside(x, y)) continue;
      const std::uint32_t next = at(x, y);
      if (!isGround(x, y) && next != goal) continue;
      // No diagonal step between two walls that touch at their corners.
      if (step.cost == kDiagonal && !isGround(x, ty) && !isGround(tx, y)) continue;
      Node& other = nodes_[next];
      const int cost = node.cost + step.cost + (walkable_[next] & kTaken ? kThroughSomebody : 0);
      if (other.search == search_ && (other.closed || other.cost <= cost)) continue;
      other = {search_, cost, i, false};
      open_[(cost + ahead(x, y)) % kBuckets].push_back(next);
    }
  }
  return false;
}
