#!/usr/bin/env bash
# Compiles sources each by itself, since a build in batches hides what a file forgets to include: those in the
# given files and folders, else those that have changed within a day.
set -euo pipefail
cd "$(dirname "$0")/.."
cmake --preset editor >/dev/null
if [ $# -gt 0 ]; then
  changed=$(git ls-files -- "$@")
else
  changed=$(git log --since='1 day ago' --format= --name-only)
fi
sources=$(grep '\.cpp$' <<<"$changed" | sort -u) || exit 0
cd build/editor
grep -F -f <(sed "s|.*| -c $OLDPWD/&\",|" <<<"$sources") compile_commands.json |
  sed 's/^ *"command": "//; s/",$/ -fsyntax-only/; s/\\"/"/g' |
  xargs -d '\n' -P "$(nproc)" -I{} sh -c '{}'
