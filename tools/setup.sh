# Sourced by ./play and ./test: installs what is missing, and starts a built game at once.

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

# The builder makes the films with it, and the game decodes those that others made.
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
    echo "Installing system packages with apt-get, as root:$missing"
    $sudo $apt update >/dev/null && $sudo env DEBIAN_FRONTEND=noninteractive $apt install -y --no-install-recommends $missing >/dev/null && return
  fi
  echo "Missing:$missing. As root: apt-get install$missing" >&2
  [ -z "$is_vital" ] || exit 1
}

# beside COMMAND ... : begins it and goes on. It has a process group of its own, through which end_jobs reaches all that it begins.
beside() { set -m; "$@" & set +m; }
end_jobs() { for job in $(jobs -p); do kill -- "-$job" 2>/dev/null || true; done; }

# build PROJECT-OR-SOLUTION: waits until no other game or test builds here. It leaves the analyzers out unless "analyzes" is set.
build() {
  mkdir -p artifacts
  echo "Building"
  # The content builder tells a terminal how far it is.
  [ ! -t 1 ] || export PROGRESS_TERMINAL=/dev/tty
  # The compiler ends before profiling its own code would pay. It stays in memory, and must not inherit the lock.
  { ! command -v flock >/dev/null || flock 9; DOTNET_TieredPGO=0 dotnet msbuild "$1" -restore -m -p:RunAnalyzers=${analyzes:-false} -v:q -tl:off -nologo 9>&-; } 9>artifacts/build.lock
}

# build_game PROGRAM PROJECT: builds the program and all content, unless both are newer than what they are made of.
build_game() {
  local mark="artifacts/obj/built-$1" made_with
  # A new ffmpeg can make the films that were missing.
  made_with=$(dotnet --list-sdks; command -v ffmpeg || true)
  # Folders count too, so that a deleted file is noticed. A mark from a clock that was ahead does not.
  [ -e "artifacts/bin/$1/debug/$1.dll" ] && [ -e artifacts/data/resources/theme.xml ] && [ "$(cat "$mark" 2>/dev/null)" = "$made_with" ] &&
    [ -n "$(find "$mark" ! -newermt now)" ] && [ -z "$(find src content tests/Showcase tests/Shared tests/Directory.* Directory.* global.json -newer "$mark" -print -quit)" ] && return
  # What changes while it builds is newer than the mark. Each start has its own: two may come at once.
  mkdir -p artifacts/obj && echo "$made_with" >"$mark.$$"
  if build "$2"; then mv "$mark.$$" "$mark"; else rm "$mark.$$"; return 1; fi
}

# compile_ahead: half of a start's work is the compiler's, and takes a minute of the processor's idle time. The log lies beside the program.
compile_ahead() {
  local ready=artifacts/ready/Game mark=artifacts/obj/built-Game
  [ $ready/built -ef $mark ] && return
  mkdir -p artifacts/ready
  exec 8>artifacts/ready/lock
  ! command -v flock >/dev/null || flock -n 8 || return
  rm -rf $ready.new && mkdir $ready.new && ln $mark $ready.new/built || return
  # It restores for one system, into a folder of its own: the build would trip over that.
  nice -n 19 dotnet publish src/Game -r "$(dotnet --info | sed -n 's/^ *RID: *//p')" --self-contained false -o $ready.new -nr:false -p:RestoredFolder="$PWD/artifacts/ready/obj" \
    -p:BuildProjectReferences=false -p:PublishContent=false -p:UseSharedCompilation=false >$ready.new/log 2>&1 8>&- || find $ready.new -name Game.dll -delete
  rm -rf $ready && mv $ready.new $ready
}

# play_script --run FILE OPTION ... : without a display it gets a virtual one.
play_script() {
  local screen=(env)
  [[ " $* " == *" --headless "* ]] || [ -n "${DISPLAY:-}" ] || ! command -v xvfb-run >/dev/null || screen=(env SDL_VIDEO_DRIVER=x11 xvfb-run -a -s "-screen 0 1920x1080x24")
  "${screen[@]}" dotnet artifacts/bin/Showcase/debug/Showcase.dll "$@"
}
