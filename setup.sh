# Sourced by ./play and ./test: installs what the system's packages offer, names what is missing, builds.
# Arguments: the packages to have, beyond those that every command needs.

say() { printf '%s\n' "$*" >&2; }

need_packages() {
    local missing=() package i
    command -v dpkg-query >/dev/null || { say "Troupe installs its libraries with Debian's or Ubuntu's packages; this system has neither."; exit 1; }
    for package in "$@"; do
        # Newer systems have some libraries under a longer name, so one of the two is never found.
        [[ $(dpkg-query -W -f='${Status}\n' "$package" "${package}t64" 2>/dev/null) == *'ok installed'* ]] || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local root=()
    if [ "$(id -u)" -ne 0 ]; then
        command -v sudo >/dev/null || { say "These packages are missing, and only an administrator can install them: ${missing[*]}"; exit 1; }
        root=(sudo)
    fi
    say "Installing ${missing[*]} …"
    "${root[@]}" apt-get update -qq >/dev/null || true
    for i in "${!missing[@]}"; do
        if apt-cache show "${missing[i]}t64" >/dev/null 2>&1; then missing[i]+=t64; fi
    done
    DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq "${missing[@]}" >/dev/null ||
        { say "The system's packages could not be installed: ${missing[*]}"; exit 1; }
}

need_dotnet() {
    dotnet --list-sdks 2>/dev/null | grep -q '^1[0-9]\.' && return
    if apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1; then need_packages dotnet-sdk-10.0; return; fi
    say "Troupe needs the .NET SDK 10, which this system's packages do not offer: https://dotnet.microsoft.com/download/dotnet/10.0"
    exit 1
}

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
# The second line is what the window library looks for while it runs: touches, pointers, keyboards and sound. The last two
# fonts have the brackets, stars and notes that the first one lacks.
need_packages libcurl4 libgl1 libgl1-mesa-dri libegl1 libfontconfig1 \
    libxi6 libxcursor1 libxrandr2 libxkbcommon0 libasound2 \
    fonts-mplus fonts-droid-fallback fonts-dejavu-core "$@"
need_dotnet
