#!/usr/bin/env bash
# Installs the Debian packages that this machine lacks: those of packages.txt, or of the list that it is given.
# On a line, " | " stands between alternatives, since Debian's releases differ.
set -euo pipefail
cd "$(dirname "$0")/.."
present=$'\n'$(dpkg-query -W -f='${Package}: ${Status}\n')
installed() {
  local package
  for package; do
    [[ $present == *$'\n'"$package: install ok installed"* ]] || return 1
  done
}
missing=()
while IFS='|' read -ra choices; do
  for choice in "${choices[@]}"; do
    if installed $choice; then continue 2; fi
  done
  missing+=("$(IFS='|'; echo "${choices[*]}")")
done < "${1:-packages.txt}"
[ ${#missing[@]} -eq 0 ] && exit 0
as_root=()
if [ "$(id -u)" -ne 0 ]; then
  command -v sudo >/dev/null || { echo "Run this as root, or install sudo, so that these packages can be installed: ${missing[*]}" >&2; exit 1; }
  as_root=(sudo)
fi
"${as_root[@]}" apt-get update -qq
wanted=()
for line in "${missing[@]}"; do
  IFS='|' read -ra choices <<< "$line"
  for choice in "${choices[@]}"; do
    if apt-get install --simulate $choice >/dev/null 2>&1; then break; fi
  done
  wanted+=($choice)  # the last one when there is none, so that apt-get says what is wrong
done
echo "Installing: ${wanted[*]}"
"${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${wanted[@]}" >/dev/null
