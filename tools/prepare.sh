# Shared by ./play and ./check: what the machine needs, and how to build and bake. Sourced, in the checkout's folder.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en # ./check reads what it says

install() { # Debian's packages, where this user may install them
  local missing=() package
  for package in "$@"; do dpkg -s "$package" >/dev/null 2>&1 || missing+=("$package"); done
  [ ${#missing[@]} -eq 0 ] && return 0
  local root=""
  [ "$(id -u)" -eq 0 ] || root="sudo -n"
  echo "installing ${missing[*]}"
  { $root apt-get update -qq && DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq --no-install-recommends "${missing[@]}"; } >/dev/null 2>&1 ||
    echo "could not install ${missing[*]}; the game may lack letters or graphics" >&2
}

if ! command -v dotnet >/dev/null || [ "$(dotnet --version 2>/dev/null | cut -d. -f1)" -lt 10 ]; then
  echo "Hemline needs the .NET 10 SDK: install the package dotnet-sdk-10.0 of your system, or see https://dotnet.microsoft.com/download" >&2
  exit 4
fi
if command -v dpkg >/dev/null; then install fontconfig fonts-noto-cjk libgl1 libgl1-mesa-dri; fi

build() { # quietly, and only when something changed since the last time
  local stamp=".baked/built-$(basename "$1" .csproj)"
  if [ -e "$stamp" ] && [ -z "$(find engine game bake Directory.*.props "$1" \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' \) -newer "$stamp" -not -path '*/obj/*' -print -quit)" ]; then return 0; fi
  mkdir -p .baked
  echo "building $(dirname "$1")"
  local said
  said=$(dotnet build "$1" -c Release -v q --nologo -clp:ErrorsOnly) || { echo "$said" >&2; exit 5; }
  touch "$stamp"
}

bake() { dotnet bake/bin/Release/net10.0/Bake.dll "$@"; }

is_baked() { # nothing has changed since the last bake without a fault, and none of its files is missing, empty or touched
  local stamp=$PWD/.baked/cache.txt index=$PWD/.baked/index.txt
  [ -s "$stamp" ] && [ -s "$index" ] && [ -z "$(find content .baked/built-Bake "$index" -newer "$stamp" -print -quit)" ] &&
    [ "${HEMLINE_CACHE:-$(<"$stamp")}" = "$(<"$stamp")" ] && [ -z "$({
      cd "$(<"$stamp")" && awk -F'\t' 'NF == 2 { print substr($2, 1, 2) "/" $2 }' "$index" |
        xargs sh -c 'find "$@" -size 0 -o -newer "$0"' "$stamp"
    } 2>&1)" ]
}
