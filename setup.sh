# For ./play and ./test, which source it with the checkout's folder in $here. `prepare` installs what the system's packages offer,
# names what is missing, and fetches .NET where nobody has it.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

say() { printf '%s\n' "$*" >&2; }
fail() { say "$@"; exit 1; }

# Runs apt-get behind the command in `root`. New machines update themselves in their first minutes, and while they do, apt-get gives up on
# one lock or another.
run_apt() {
    local errors waited
    for (( waited = 0; ; waited += 2 )); do
        errors=$("${root[@]}" env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 >/dev/null) && return
        [[ $errors == *'Could not get lock'* ]] && [ "$waited" -lt 1200 ] || break
        [ "$waited" -ne 0 ] || say "The system is installing or updating something itself. Waiting until it has finished …"
        sleep 2
    done
    say "$errors"
    return 1
}

need_packages() {
    local missing=() package i
    for package in "$@"; do
        # Newer systems have some libraries under a longer name, so one of the two is never found.
        [[ $(dpkg-query -W -f='${Status}\n' "$package" "${package}t64" 2>/dev/null) == *'ok installed'* ]] || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local root=()
    if [ "$(id -u)" -ne 0 ]; then
        command -v sudo >/dev/null || fail "These packages are missing, and only an administrator can install them: ${missing[*]}"
        root=(sudo)
    fi
    say "Installing ${missing[*]} …"
    "${root[@]}" true || fail "These packages are missing, and only an administrator can install them: ${missing[*]}"
    run_apt update || true
    for i in "${!missing[@]}"; do
        if apt-cache show "${missing[i]}t64" >/dev/null 2>&1; then missing[i]+=t64; fi
    done
    run_apt install -y "${missing[@]}" || fail "The system's packages could not be installed: ${missing[*]}"
}

# Other systems have their own names for the packages, but the libraries are the same.
need_libraries() {
    local missing=() library known
    known=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p 2>/dev/null) || return 0
    for library in "$@"; do [[ $known == *"$library "* ]] || missing+=("$library"); done
    [ ${#missing[@]} -eq 0 ] || fail "Please install what brings these libraries: ${missing[*]}"
}

# Some Wayland desktops leave it to each window. What draws it there is a plugin, of which newer systems have several.
need_title_bar() {
    if ! command -v apt-get >/dev/null; then need_libraries libdecor-0.so.0
    elif [[ $(dpkg-query -W -f='${Status}\n' 'libdecor-0-plugin-1-*' 2>/dev/null) != *'ok installed'* ]]; then
        need_packages libdecor-0-plugin-1-cairo
    fi
}

# .NET may lie in a folder of one's own, where built programs do not look for it, or in the one that was fetched.
find_dotnet() {
    local command folder
    [ ! -x "$here/.build/dotnet/dotnet" ] || PATH="$here/.build/dotnet:$PATH"
    command=$(command -v dotnet) || return 0
    folder=$(dirname "$(readlink -f "$command")")
    # What is found may be a script that starts another one, which knows where it lies.
    [ -d "$folder/host/fxr" ] || folder=$(dotnet --list-sdks 2>/dev/null | sed -n '$s|.*\[\(.*\)/sdk\]$|\1|p') || return 0
    [ -n "$folder" ] || return 0
    # Where any of these is set, built programs look nowhere else, and it may be left from an older installation.
    unset "${!DOTNET_ROOT@}"
    export DOTNET_ROOT=$folder
}

# Programs for one version do not run on the next.
has_dotnet() { [[ $'\n'$(dotnet --list-sdks 2>/dev/null) == *$'\n'10.* ]]; }

need_dotnet() {
    has_dotnet && return
    if command -v apt-cache >/dev/null && apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1; then
        need_packages dotnet-sdk-10.0
        find_dotnet
        # An older one of one's own may come first in the PATH.
        has_dotnet && return
    fi
    local version=10.0.401 kind sum by_hand="install the .NET SDK 10 by hand: https://dotnet.microsoft.com/download/dotnet/10.0"
    case $(uname -m) in
        x86_64) kind=linux-x64 sum=51c8b999af9e8dd9998c9edc5944e19a90788862068acd38694e098889054ce8c23d4f0c5cccfa16bf187d044562359e5ee69a9f8ad0bbe913ba90311fbce25b ;;
        aarch64) kind=linux-arm64 sum=58ace73ced6b4360754689a686bdfb8a317f4da6cb8bb416dbc7d0ba9f47e43e3c09f5eb1f1a1cfaacbd10df9558da4882bf2a5e195d6ab56a02c1f9f76102ed ;;
        *) fail "Please $by_hand" ;;
    esac
    command -v curl >/dev/null || { command -v apt-get >/dev/null && need_packages curl ca-certificates; }
    local address="https://builds.dotnet.microsoft.com/dotnet/Sdk/$version/dotnet-sdk-$version-$kind.tar.gz" archive="$here/.build/dotnet.tar.gz"
    say "Fetching the .NET SDK (230 MB) …"
    if ! curl -fsL --retry 2 -o "$archive" "$address"; then rm -rf "$archive"; fail "$address could not be fetched. Try again, or $by_hand"; fi
    if ! sha512sum --status -c <<<"$sum  $archive"; then rm -rf "$archive"; fail "$address is not what it should be. Try again, or $by_hand"; fi
    # Unpacked beside and renamed, so that a kill leaves no half of it.
    rm -rf "$here"/.build/dotnet{,.new} && mkdir "$here/.build/dotnet.new" &&
        tar -xzf "$archive" -C "$here/.build/dotnet.new" && rm "$archive" && mv "$here/.build/dotnet.new" "$here/.build/dotnet" ||
        fail "The .NET SDK could not be unpacked in $here/.build."
    find_dotnet
    if ! has_dotnet; then rm -rf "$here/.build/dotnet"; fail "The .NET SDK does not run here. Please $by_hand"; fi
}

# Arguments: the packages to have, beyond those that every command needs.
prepare() {
    mkdir -p "$here/.build" 2>/dev/null && [ -w "$here/.build" ] ||
        fail "Troupe builds itself in its own folder, and $here cannot be written. Make a copy that is yours."
    # The second line is what the window library looks for while it runs: touches, pointers, keyboards and sound. The other
    # fonts have the brackets, stars, notes and little pictures that the first one lacks.
    # Some systems have dpkg beside their own packages.
    if command -v apt-get >/dev/null; then
        need_packages libcurl4 libgl1 libgl1-mesa-dri libegl1 libfontconfig1 \
            libxi6 libxcursor1 libxrandr2 libxkbcommon0 libasound2 \
            fonts-mplus fonts-droid-fallback fonts-dejavu-core fonts-symbola "$@"
    else
        need_libraries libcurl.so.4 libGL.so.1 libEGL.so.1 libfontconfig.so.1 \
            libXi.so.6 libXcursor.so.1 libXrandr.so.2 libxkbcommon.so.0 libasound.so.2
    fi
    [ -z "${WAYLAND_DISPLAY:-}" ] || (need_title_bar) || say "The game runs without, but some desktops show its window without a title bar."
    need_dotnet
}

find_dotnet
