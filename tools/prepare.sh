# Shared by ./play and ./check: what the machine needs, and how to build and bake. Sourced just after going to the checkout's folder.
[[ ${HEMLINE_CACHE:-/} == /* ]] || export HEMLINE_CACHE=$OLDPWD/$HEMLINE_CACHE # a relative one counts from where the caller stands
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en # ./check reads what it says
export DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false # a game needs neither, and the check complains where .NET belongs to root
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 # .NET's tools crash without libicu else

stop() {
  printf '%s\n' "$@" >&2
  exit 4
}

install() { # Debian's packages. Who may not install them is told once what to type
  local missing=() package root=""
  for package in "$@"; do dpkg -s "$package" >/dev/null 2>&1 || missing+=("$package"); done
  [ ${#missing[@]} -eq 0 ] && return
  if [ "$(id -u)" -ne 0 ]; then
    grep -qsxF "${missing[*]}" .baked/told && return
    root="sudo -n"
    if [ -t 0 ]; then root=sudo; fi # somebody can type the password
  fi
  echo "installing ${missing[*]}"
  { $root apt-get update -qq && $root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}"; } >/dev/null 2>&1 && return
  printf '%s\n' "They could not be installed, and the game may lack letters or graphics. This line installs them:" \
    "  sudo apt-get install --no-install-recommends ${missing[*]}" >&2
  { mkdir -p .baked && echo "${missing[*]}" >>.baked/told; } 2>/dev/null || true
}

need() { # LIBRARY PACKAGE
  local known
  known=$(/sbin/ldconfig -p 2>/dev/null | grep '=>' || true)
  if [ -z "$known" ] || grep -q "$1" <<<"$known"; then return; fi
  rm -f .baked/told # the next start says again what to type
  stop "Hemline cannot start without the library $1. The system's package for it is called $2, or much like it."
}

writable() {
  if [ -w . ] && { [ ! -e .baked ] || [ -w .baked ]; }; then return; fi
  stop "The game builds itself in this folder, but you may not write to it: $PWD" "Clone or copy it into a folder of your own."
}

sdk=$(dotnet --version 2>/dev/null | cut -d. -f1 || true)
[ "${sdk:-0}" -ge 10 ] || stop "Hemline needs the .NET 10 SDK: install the package dotnet-sdk-10.0 of your system, or see https://dotnet.microsoft.com/download"
if command -v dpkg >/dev/null; then install ca-certificates fontconfig fonts-noto-cjk libgl1 libgl1-mesa-dri; fi
need libfontconfig.so fontconfig
need libssl.so openssl

sources() { # PROJECT [TEST…]: what it is built from, as far as "find" says yes to the tests
  find engine game bake Directory.*.props "$1" \( -name '*.cs' -o -name '*.glsl' -o -name '*.csproj' -o -name '*.props' \) "${@:2}" -not -path '*/obj/*' | LC_ALL=C sort
}

build() { # quietly, and only when something changed since the last time
  local project=$(basename "$1" .csproj)
  local stamp=.baked/built-$project begun=.baked/building-$project
  if [ -z "$(sources "$1" -newer "$stamp" 2>&1)" ] && [ "$(sources "$1")" = "$(<"$stamp")" ]; then return 0; fi
  writable
  compgen -G ".baked/built-*" >/dev/null || echo "The first start fetches libraries, builds the game and bakes its pictures: that takes some minutes."
  mkdir -p .baked
  echo "building $(dirname "$1")"
  local said
  sources "$1" >"$begun" # what is edited during the build is newer, and what is removed stands in the list
  said=$(dotnet build "$1" -c Release -v q --nologo -clp:ErrorsOnly) || { echo "$said" >&2; exit 5; }
  mv "$begun" "$stamp"
}

bake() {
  writable
  dotnet bake/bin/Release/net10.0/Bake.dll "$@"
}

is_baked() { # nothing has changed since the last bake without a fault, and none of its files is missing, empty or touched
  local stamp=$PWD/.baked/cache.txt index=$PWD/.baked/index.txt
  [ -s "$stamp" ] && [ -s "$index" ] && [ -z "$(find content .baked/built-Bake "$index" -newer "$stamp" -print -quit)" ] &&
    [ "${HEMLINE_CACHE:-$(<"$stamp")}" = "$(<"$stamp")" ] && [ -z "$({
      cd "$(<"$stamp")" && awk -F'\t' 'NF == 2 { print substr($2, 1, 2) "/" $2 }' "$index" |
        xargs sh -c 'find "$@" -size 0 -o -newer "$0"; touch -ac "$@" 2>/dev/null' "$stamp" # what is only played is in use too
    } 2>&1)" ]
}
