# For the scripts beside it, which source it with the packages that they need. It builds the trial window and runs the script again in a
# session of its own, with an empty home. There, all that is said goes to a log, and the answers to 9.
set -euo pipefail
here=$(cd "$(dirname "$0")/.." && pwd)

if [ -z "${trial:-}" ]; then
    source "$here/setup.sh"
    ! command -v dpkg-query >/dev/null || for package in dbus "$@"; do
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=" $package"
    done
    [ -z "${missing:-}" ] || fail "More packages are needed: apt-get install --no-install-recommends$missing"
    # Wayland desktops may leave the title bar to the window; what draws it is installed only there.
    WAYLAND_DISPLAY=any prepare
    home=$(mktemp -d) log="$here/.build/desktops.log"
    # Some of what is started stays behind, like an input method's server. Asked to end, a display removes its lock.
    stop() { grep -lzx "HOME=$home" /proc/[0-9]*/environ 2>/dev/null | cut -d / -f 3 | xargs -r kill "$1" 2>/dev/null || true; }
    trap 'trap "" INT; stop -TERM; sleep 1; stop -KILL; rm -rf "$home"' EXIT
    dotnet build "$here/desktops" -c Release -v q >"$log" || fail "$(cat "$log")"
    mkdir -m 700 "$home/run"
    # No desktop runs for root.
    as=()
    [ "$(id -u)" -ne 0 ] || as=(unshare --map-user=1000 --map-group=1000)
    "${as[@]}" env -i trial="$here/.build/bin/Desktops/release/trial" PATH="$PATH" DOTNET_ROOT="$DOTNET_ROOT" LANG=C.UTF-8 \
        HOME="$home" TMPDIR="$home" XDG_CACHE_HOME="$home/.cache" XDG_RUNTIME_DIR="$home/run" \
        dbus-run-session -- "$0" 9>&1 >"$log" 2>&1 ||
        fail "What the desktop said is in $log."
    exit
fi

# Tries a command for half a minute.
try() {
    local end=$((SECONDS + 30))
    until "$@"; do [ "$SECONDS" -lt "$end" ] || return 1; sleep 0.5; done
}

# Whether this is what the window has told last.
told() { [ "$(tail -n 1 "$HOME/told")" = "$1" ]; }

expect() { if try told "$1"; then echo "yes: $2" >&9; else echo "no: $2" >&9; exit 1; fi; }
