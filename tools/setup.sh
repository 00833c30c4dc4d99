# Sourced by ./play and ./test: installs what is missing and builds.
#
# Marks in artifacts/ tell what need not be done again:
#   obj/restored-PROJECT  its packages are there: builds skip the restoring until a project file changes
#   obj/built-PROGRAM     program and content are built: ./play starts at once until any source changes
#   ready/PROGRAM/built   the same file as obj/built-PROGRAM while the native code beside it belongs to that build
# Work begins with "begin" and leaves its mark with "finish": what changes in between is newer than the mark.

begin() { mkdir -p artifacts/obj && echo "${2:-}" >"artifacts/obj/$1.begun"; }
finish() { mv "artifacts/obj/$1.begun" "artifacts/obj/$1"; }

# is_fresh MARK TEXT FIND-ARGUMENT ... : whether the mark says TEXT and find names nothing newer. One from a clock that was ahead does not count.
is_fresh() {
  local mark="artifacts/obj/$1" text=$2; shift 2
  [ "$(cat "$mark" 2>/dev/null)" = "$text" ] && [ -n "$(find "$mark" ! -newermt now 2>/dev/null)" ] && [ -z "$(find "$@" -newer "$mark" -print -quit)" ]
}

need_dotnet() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

missing="" is_vital=""

# want COMMAND-OR-FILE PACKAGE ... : remembers the packages when the first argument is not there. The game does without them, only less well.
want() {
  command -v "$1" >/dev/null || compgen -G "$1" >/dev/null || missing="$missing ${*:2}"
}

# need COMMAND-OR-FILE PACKAGE ... : as want, but nothing goes without them.
need() {
  local before=$missing; want "$@"
  [ "$missing" = "$before" ] || is_vital=yes
}

need_window() {
  if [ "$(uname -s)" = Linux ] && [ "$(uname -m)" != x86_64 ]; then
    echo "The window needs a 64-bit PC: there is no build of its drawing library for Linux on $(uname -m). Without a window: ./play --headless, ./test fast" >&2
    exit 1
  fi
  need "/usr/lib/*/libGL.so.1" libgl1 libgl1-mesa-dri
  need "/usr/lib/*/libXext.so.6" libxext6
}

need_virtual_screen() {
  need Xvfb xvfb
  need xauth xauth
  need xdotool xdotool
}

# Also without a window: texts are measured with the fonts, and the builder draws with fontconfig's library.
want_fonts() {
  want "/usr/share/fonts/truetype/nanum" fonts-nanum
  want "/usr/share/fonts/opentype/noto/NotoSansCJK*" fonts-noto-cjk
  need "/usr/lib/*/libfontconfig.so.1" fontconfig
}

# The builder makes the films with it, and the game decodes them.
want_films() {
  want ffmpeg ffmpeg
}

# install_missing: on Debian and Ubuntu, installs what was found missing, or says how to. It ends only when nothing goes without it.
install_missing() {
  [ -n "$missing" ] && command -v apt-get >/dev/null || return 0
  local sudo="" apt="apt-get -qq -o DPkg::Lock::Timeout=300 -o Acquire::http::Timeout=20"
  if [ "$(id -u)" != 0 ]; then
    sudo="sudo -n"
    # Who may, and sits there, is asked for the password.
    if [ -t 0 ] && [[ " $(id -nG) " =~ " sudo "|" admin " ]]; then sudo=sudo; fi
  fi
  if $sudo true 2>/dev/null; then
    echo "Installing$missing"
    $sudo $apt update >/dev/null && $sudo env DEBIAN_FRONTEND=noninteractive $apt install -y --no-install-recommends $missing >/dev/null && return
  fi
  echo "Missing:$missing. As root: apt-get install$missing" >&2
  [ -z "$is_vital" ] || exit 1
}

# one_at_a_time COMMAND ... : waits until no other game or test builds in this folder.
one_at_a_time() {
  local foreign; foreign=$(find artifacts ! -type l ! -writable -print -quit 2>/dev/null || true)
  if [ -n "$foreign" ]; then
    echo "$foreign belongs to $(stat -c %U "$foreign"), who has built here. Delete the folder \"artifacts\" and start again: sudo rm -rf artifacts" >&2
    return 1
  fi
  mkdir -p artifacts/obj
  # Compilers stay in memory: they must not inherit the lock.
  { ! command -v flock >/dev/null || flock 9; "$@" 9>&-; } 9>artifacts/obj/lock
}

# beside COMMAND ... : begins it and goes on. It has a process group of its own, through which end_jobs reaches all that it begins.
beside() { set -m; "$@" & set +m; }
end_jobs() { for job in $(jobs -p); do kill -- "-$job" 2>/dev/null || true; done; }

# build PROJECT-OR-SOLUTION: quiet when all is well, whole when not. It leaves the analyzers out unless "analyzes" is set.
build() {
  local log restore="" restored; restored="restored-$(basename "$1")" log=$(mktemp)
  if is_fresh "$restored" "" . -name artifacts -prune -o \( -name '*.csproj' -o -name '*.props' -o -name '*.slnx' \); then restore=--no-restore; else begin "$restored"; fi
  # Build nodes that are not reused start cold each time, which costs more than they help.
  if dotnet build "$1" $restore ${MSBUILDDISABLENODEREUSE:+-m:1} -p:RunAnalyzers=${analyzes:-false} -v q --nologo -clp:NoSummary >"$log" 2>&1; then
    rm -f "$log"
    [ -n "$restore" ] || finish "$restored"
  elif [ -n "$restore" ] && grep -qE "error (NU|NETSDK)" "$log"; then
    # The packages are gone, or another restore has failed since.
    rm -f "$log" "artifacts/obj/$restored"
    build "$1"
  else
    { echo; sort -u "$log" | grep -E "error|warn" | head -60 || cat "$log"; } >&2
    rm -f "$log"
    return 1
  fi
}

# build_all PROJECT-OR-SOLUTION ... : the content grows while these compile. One of them brings the GraphBuilder.
build_all() {
  local project content failed=0
  build content/Builder/Builder.csproj || return
  # It collects less often this way, which saves a tenth of its time.
  beside env DOTNET_GCgen0size=0x4000000 DOTNET_EnableWriteXorExecute=0 dotnet artifacts/bin/Builder/debug/Builder.dll; content=$!
  trap 'end_jobs; exit 130' INT TERM
  for project; do build "$project" || failed=1; done
  [ $failed = 1 ] || dotnet artifacts/bin/GraphBuilder/debug/GraphBuilder.dll content artifacts/events || failed=1
  wait $content || failed=1
  trap - INT TERM
  return $failed
}

# build_game PROGRAM PROJECT: builds the program and all content, unless both are newer than what they are made of.
build_game() {
  # A new ffmpeg can make the films that were missing.
  local made_with; made_with=$(dotnet --list-sdks; command -v ffmpeg || true)
  is_built "$@" && return
  one_at_a_time build_unless_built "$@"
}

# Folders count too, so that a deleted file is noticed.
is_built() {
  [ -e "artifacts/bin/$1/debug/$1.dll" ] && [ -e artifacts/patch/VersionInfo.txt ] &&
    is_fresh "built-$1" "$made_with" src content tests/Showcase tests/Directory.* Directory.* global.json
}

build_unless_built() {
  # Another game may just have done it.
  is_built "$@" && return
  begin "built-$1" "$made_with"
  build_all "$2" content/GraphBuilder/GraphBuilder.csproj && finish "built-$1"
}

# program_of PROGRAM: what build_game has built, as native code once compile_ahead is done with this very build.
program_of() {
  local ready="artifacts/ready/$1"
  if [ "$ready/built" -ef "artifacts/obj/built-$1" ] && [ -e "$ready/$1.dll" ]; then echo "$ready/$1.dll"; else echo "artifacts/bin/$1/debug/$1.dll"; fi
}

# compile_ahead PROGRAM PROJECT: half of a start's work is the compiler's. It takes a minute of the processor's idle time.
# What it said is in artifacts/ready/PROGRAM/log. When it fails, as without a network, it tries again after the next build.
compile_ahead() {
  local ready="artifacts/ready/$1" system new
  [ "$ready/built" -ef "artifacts/obj/built-$1" ] && return
  mkdir -p artifacts/ready || return
  exec 8>artifacts/ready/lock
  ! command -v flock >/dev/null || flock -n 8 || return
  system=$(dotnet --info | sed -n 's/^ *RID: *//p')
  # What a machine that was switched off left behind.
  find artifacts/ready -maxdepth 1 -name "$1.*" -mmin +60 -exec rm -rf {} +
  new=$(mktemp -d "$ready.XXXXXX") && ln "artifacts/obj/built-$1" "$new/built" || return
  # It restores for one system, into a folder of its own: the build would trip over that.
  nice -n 19 dotnet publish "$2" -c Debug -r "$system" --self-contained false -p:PublishReadyToRun=true -p:BuildProjectReferences=false \
    -p:RestoredFolder="$PWD/artifacts/ready/obj" -nr:false -o "$new" >"$new/log" 2>&1 8>&- || find "$new" -name "$1.dll" -delete
  rm -rf "$ready" && mv "$new" "$ready"
}

# play_script --run FILE OPTION ... : without a display it gets a virtual one.
play_script() {
  local screen=()
  [[ " $* " == *" --headless "* ]] || [ -n "${DISPLAY:-}" ] || screen=(env SDL_VIDEO_DRIVER=x11 xvfb-run -a -s "-screen 0 1920x1080x24")
  "${screen[@]}" dotnet artifacts/bin/Showcase/debug/Showcase.dll "$@"
}
