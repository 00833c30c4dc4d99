# Functions of ./play, ./test and the scripts in tools: install missing packages, build when sources have changed, and play scripts.

# show_help: prints the comment at the top of the script that calls it.
show_help() { sed -n '2,/^set /s/^# *//p' "$(basename "$0")"; }

need_dotnet() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

needed="" optional="" installs=""

# want COMMAND-OR-FILE PACKAGE ... : marks the packages as missing if the command or file does not exist. The game runs without them, but with less.
want() { exists "$1" || optional="$optional ${*:2}"; }

# need COMMAND-OR-FILE PACKAGE ... : as want, for packages without which the game cannot run.
need() { exists "$1" || needed="$needed ${*:2}"; }

exists() { command -v "$1" >/dev/null || compgen -G "$1" >/dev/null; }

need_window() {
  need "/usr/lib/*/libGL.so.1" libgl1 libgl1-mesa-dri
  need "/usr/lib/*/libXext.so.6" libxext6
}

need_virtual_screen() {
  need Xvfb xvfb
  need xauth xauth
  need xdotool xdotool
}

# Needed without a window too: texts are measured with these fonts, and the content builder draws with fontconfig's library.
want_fonts() {
  want "/usr/share/fonts/truetype/nanum" fonts-nanum
  want "/usr/share/fonts/opentype/noto/NotoSansCJK*" fonts-noto-cjk
  need "/usr/lib/*/libfontconfig.so.1" fontconfig
}

# The content builder makes the films with ffmpeg, and the game decodes all other films with it.
want_films() {
  want ffmpeg ffmpeg
}

# install_missing: installs the missing packages on Debian and Ubuntu, or prints the command for it. It exits only if a needed package is missing.
# The first build takes a minute, so the optional packages are installed meanwhile.
install_missing() {
  [ -n "$needed$optional" ] && command -v apt-get >/dev/null || return 0
  local sudo=""
  if [ "$(id -u)" != 0 ]; then
    sudo="sudo -n"
    # Asks for the password if the user may use sudo and sits at a terminal.
    if [ -t 0 ] && [[ " $(id -nG) " =~ " sudo "|" admin " ]]; then
      sudo=sudo
      echo "sudo may ask for your password, to install:$needed$optional"
    fi
  fi
  if ! $sudo true 2>/dev/null; then
    name_missing $needed $optional
  elif [ -d artifacts ]; then
    run_apt $needed $optional
  else
    run_apt $needed
    # In the background, sudo cannot ask for the password again.
    installs=yes sudo=${sudo:+sudo -n}
    beside run_apt $optional </dev/null
  fi
}

# run_apt PACKAGE ... : installs the packages with $sudo. It locks artifacts/packages.lock meanwhile: the content builder waits for that lock before it needs fonts or ffmpeg.
run_apt() {
  [ $# != 0 ] || return 0
  local apt="apt-get -qq -o DPkg::Lock::Timeout=300 -o Acquire::http::Timeout=20"
  echo "Installing system packages with apt-get, as root: $*"
  mkdir -p artifacts
  { flock 9; { $sudo $apt update && $sudo env DEBIAN_FRONTEND=noninteractive $apt install -y --no-install-recommends "$@"; } >/dev/null 9>&-; } 9>artifacts/packages.lock || name_missing "$@"
}

# name_missing PACKAGE ... : prints the command that installs the packages, and exits if $needed names any.
name_missing() {
  echo "Missing: $*. As root: apt-get install $*" >&2
  [ -z "$needed" ] || exit 1
}

# beside COMMAND ... : runs the command in the background, in a process group of its own, so that end_jobs ends its child processes too.
beside() { set -m; "$@" & set +m; }
end_jobs() { for job in $(jobs -p); do kill -- "-$job" 2>/dev/null || true; done; }

# build PROJECT-OR-SOLUTION: waits for other builds in this folder, builds, then waits for the packages that install_missing installs in the background. The analyzers run only if $analyzes is "true".
build() {
  mkdir -p artifacts
  echo "Building"
  # The content builder shows its progress on this terminal.
  [ ! -t 1 ] || export PROGRESS_TERMINAL=/dev/tty
  # TieredPGO=0: the compiler ends before profiling its own code would pay off. 9>&-: its server stays in memory and must not inherit the lock.
  { ! command -v flock >/dev/null || flock 9; DOTNET_TieredPGO=0 dotnet msbuild "$1" -restore -m -p:RunAnalyzers=${analyzes:-false} -v:q -tl:off -nologo 9>&-; } 9>artifacts/build.lock && wait
}

# list_tools: prints what a build depends on besides its sources. A newly installed ffmpeg can make the films that the last build left out.
list_tools() { dotnet --list-sdks; command -v ffmpeg || true; }

# build_game PROGRAM PROJECT: builds the program and all content, unless both are newer than their sources.
build_game() {
  local mark="artifacts/obj/built-$1" tools
  tools=$(list_tools)
  # "find" compares folders too: a deleted file changes only its folder. A mark with a time in the future is ignored.
  [ -e "artifacts/bin/$1/debug/$1.dll" ] && [ -e artifacts/data/resources/theme.xml ] && [ "$(cat "$mark.tools" 2>/dev/null)" = "$tools" ] &&
    [ -n "$(find "$mark" ! -newermt now)" ] && [ -z "$(find src content tests/Showcase tests/Shared tests/Directory.* Directory.* global.json -newer "$mark" -print -quit)" ] && return
  # Created before the build, so that files changed meanwhile are newer. Its name has the process id, because two builds may start at once.
  mkdir -p artifacts/obj && touch "$mark.$$"
  build "$2" || { rm "$mark.$$"; return 1; }
  mv "$mark.$$" "$mark"
  # The build has used the ffmpeg that install_missing installed meanwhile.
  [ -z "$installs" ] || tools=$(list_tools)
  echo "$tools" >"$mark.tools"
}

# compile_ahead: compiles the game to native code, because half of a start's work is the JIT compiler's. It takes a minute of idle processor time. The log lies beside the program.
compile_ahead() {
  local ready=artifacts/ready/Game mark=artifacts/obj/built-Game
  [ $ready/built -ef $mark ] && return
  mkdir -p artifacts/ready
  exec 8>artifacts/ready/lock
  ! command -v flock >/dev/null || flock -n 8 || return
  rm -rf $ready.new && mkdir $ready.new && ln $mark $ready.new/built || return
  # Restores for one runtime identifier, into a folder of its own: the normal build would fail on those files.
  nice -n 19 dotnet publish src/Game -r "$(dotnet --info | sed -n 's/^ *RID: *//p')" --self-contained false -o $ready.new -nr:false -p:RestoredFolder="$PWD/artifacts/ready/obj" \
    -p:BuildProjectReferences=false -p:PublishContent=false -p:UseSharedCompilation=false >$ready.new/log 2>&1 8>&- || find $ready.new -name Game.dll -delete
  rm -rf $ready && mv $ready.new $ready
}

# play_script --run FILE OPTION ... : plays the script, on a virtual screen if there is no display.
play_script() {
  local screen=(env)
  [[ " $* " == *" --headless "* ]] || [ -n "${DISPLAY:-}" ] || ! command -v xvfb-run >/dev/null || screen=(env SDL_VIDEO_DRIVER=x11 xvfb-run -a -s "-screen 0 1920x1080x24")
  "${screen[@]}" dotnet artifacts/bin/Showcase/debug/Showcase.dll "$@"
}
