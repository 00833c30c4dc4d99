# Sourced by ./play and ./test: installs what is missing and builds.

need_dotnet() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

# need_packages COMMAND-OR-FILE PACKAGE ... : on Debian and Ubuntu, installs the packages when the first argument is not there.
need_packages() {
  local sign=$1; shift
  command -v "$sign" >/dev/null && return
  compgen -G "$sign" >/dev/null && return
  command -v apt-get >/dev/null || return 0
  local sudo=""; [ "$(id -u)" = 0 ] || sudo=sudo
  echo "Installing $*"
  # Another installation may be going on.
  local apt="apt-get -qq -o DPkg::Lock::Timeout=300"
  $sudo $apt update >/dev/null && $sudo env DEBIAN_FRONTEND=noninteractive $apt install -y "$@" >/dev/null
}

need_window() {
  need_packages "/usr/lib/*/libGL.so.1" libgl1 libgl1-mesa-dri
  need_packages "/usr/lib/*/libXext.so.6" libxext6
}

# Also without a window: texts are measured with them.
need_fonts() {
  need_packages "/usr/share/fonts/truetype/nanum" fonts-nanum
  need_packages "/usr/share/fonts/opentype/noto/NotoSansCJK*" fonts-noto-cjk
  need_packages fc-match fontconfig
}

# The builder makes the films with it, and the game decodes them.
need_films() {
  need_packages ffmpeg --no-install-recommends ffmpeg
}

need_virtual_screen() {
  need_packages Xvfb xvfb
  need_packages xauth xauth
  need_packages xdotool xdotool
}

# build PROJECT-OR-SOLUTION: quiet when all is well, whole when not.
build() {
  local log restore="" restored="artifacts/obj/restored-$(basename "$1")"; log=$(mktemp)
  # Packages are looked for again only when a project has changed.
  [ -e "$restored" ] && [ -z "$(find . -name artifacts -prune -o \( -name '*.csproj' -o -name '*.props' -o -name '*.slnx' \) -newer "$restored" -print -quit)" ] && restore=--no-restore
  # Build nodes that are not reused start cold each time, which costs more than they help.
  if ! dotnet build "$1" $restore ${MSBUILDDISABLENODEREUSE:+-m:1} -v q --nologo -clp:NoSummary >"$log" 2>&1; then
    sort -u "$log" | grep -E "error|warn" | head -60 >&2 || cat "$log" >&2
    rm -f "$log"; return 1
  fi
  rm -f "$log"; touch "$restored"
}

build_content() {
  dotnet artifacts/bin/GraphBuilder/debug/GraphBuilder.dll content artifacts/events && dotnet artifacts/bin/Builder/debug/Builder.dll
}

# build_game PROGRAM PROJECT: builds the program and all content, unless both are newer than what they are made of.
build_game() {
  local stamp="artifacts/obj/built-$1" sdks
  sdks=$(dotnet --list-sdks)
  # Folders count too, so that a deleted file is noticed.
  [ -e "artifacts/bin/$1/debug/$1.dll" ] && [ -e artifacts/patch/VersionInfo.txt ] && [ "$(cat "$stamp" 2>/dev/null)" = "$sdks" ] &&
    [ -z "$(find src content tests/Showcase tests/Directory.* Directory.* global.json -newer "$stamp" -print -quit)" ] && return
  mkdir -p artifacts/obj
  # What changes while this builds is newer than the stamp.
  echo "$sdks" >"$stamp.begun"
  build "$2" && build content/Builder/Builder.csproj && build content/GraphBuilder/GraphBuilder.csproj && build_content && mv "$stamp.begun" "$stamp"
}

# program_of PROGRAM: what build_game has built, as native code once compile_ahead is done with this very build.
program_of() {
  local ready="artifacts/ready/$1"
  if [ "$ready/built" -ef "artifacts/obj/built-$1" ]; then echo "$ready/$1.dll"; else echo "artifacts/bin/$1/debug/$1.dll"; fi
}

# compile_ahead PROGRAM PROJECT: half of a start's work is the compiler's. It takes a minute of the processor's idle time.
compile_ahead() {
  local ready="artifacts/ready/$1" system new
  [ "$ready/built" -ef "artifacts/obj/built-$1" ] && return
  system=$(dotnet --info | sed -n 's/^ *RID: *//p')
  # What a machine that was switched off left behind.
  [ ! -d artifacts/ready ] || find artifacts/ready -maxdepth 1 -name "$1.*" -mmin +60 -exec rm -rf {} +
  mkdir -p artifacts/ready && new=$(mktemp -d "$ready.XXXXXX") || return
  ln "artifacts/obj/built-$1" "$new/built" &&
    nice -n 19 dotnet publish "$2" -c Debug -r "$system" --self-contained false -p:PublishReadyToRun=true -p:BuildProjectReferences=false -nr:false -o "$new" &&
    rm -rf "$ready" && mv "$new" "$ready"
  rm -rf "$new"
}

# play_script --run FILE OPTION ... : without a display it gets a virtual one.
play_script() {
  local screen=()
  [[ " $* " == *" --headless "* ]] || [ -n "${DISPLAY:-}" ] || screen=(xvfb-run -a -s "-screen 0 1920x1080x24")
  "${screen[@]}" dotnet artifacts/bin/Showcase/debug/Showcase.dll "$@"
}
