# What ./play and ./test share: installing what is missing, and building. Sourced from the project's root.

fail() {
    echo "${0##*/}: $*" >&2
    exit 1
}

# The lines of packages.txt that one of the given users (play, test) needs and this machine lacks.
missing_packages() {
    local installed name user purpose
    installed=$(dpkg-query -W -f='${db:Status-Abbrev}${Package}\n' $(awk '/^[^#]/ {print $1}' packages.txt) 2>/dev/null)
    while read -r name user purpose; do
        [[ $name != \#* && " $* " == *" $user "* ]] || continue
        [[ $installed$'\n' == *"i $name"$'\n'* ]] || printf '  %-22s %s\n' "$name" "$purpose"
    done <packages.txt
}

# Elsewhere than on Debian and its kin nothing is installed: the build then names what it can't find.
install_packages() {
    command -v dpkg-query >/dev/null || return 0
    local missing as_root=()
    missing=$(missing_packages "$@")
    [[ -n $missing ]] || return 0

    printf 'Installing these packages:\n%s\n' "$missing"
    if ((EUID != 0)); then
        command -v sudo >/dev/null || fail "there is no sudo here: install the packages above as root, then try again."
        echo "That takes the rights of root, so sudo may ask for your password."
        as_root=(sudo)
    fi
    # Under one sudo, so that a refused password isn't asked for again. A new desktop's own updates may take minutes.
    "${as_root[@]}" sh -c '
        apt-get update -qq || echo "The package lists could not be renewed; going on with the old ones." >&2
        DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends \
            -o DPkg::Lock::Timeout=600 "$@"' \
        sh $(awk '{print $1}' <<<"$missing") || fail "the packages above could not be installed."
}

# set_up PRESET [OPTION...]: looks for Java anew, since an upgrade of the system may have taken the one found before.
set_up() {
    cmake --preset "$@" -U 'J*' || fail "the build could not be set up; the reason stands above."
}

# build PRESET [-DNAME:TYPE=VALUE]: brings build/PRESET up to date, with that setting. Until descriptor 9 is closed,
# others wait here: they would write the same files, or change the tests that run.
build() {
    local cache=build/$1/CMakeCache.txt
    mkdir -p "build/$1" && exec 9<"build/$1" || fail "build/$1 can't be used; the reason stands above."
    flock --nonblock 9 || { echo "${0##*/}: waiting for another one that is at work in build/$1." >&2 && flock 9; }
    # A power cut can leave an empty file.
    if [[ ! -s build/$1/build.ninja || ! -d $(sed -n 's/^JAVA_INCLUDE_PATH:PATH=//p' "$cache") ]] ||
        { (($# > 1)) && ! grep -qxF "${2#-D}" "$cache"; }; then
        set_up "$@"
    fi
    ninja -C "build/$1" -j "${CMAKE_BUILD_PARALLEL_LEVEL:-$(nproc)}" || fail "the build failed; the reason stands above."
}

# Java reads a folder's name by the locale. Only where it has to change, since that also turns a Korean game English.
if [[ $PWD == *[![:ascii:]]* && $(locale charmap 2>/dev/null) != UTF-8 ]]; then
    export LC_ALL=C.UTF-8
fi

# A project that was moved or copied with its builds: they still name the old folder, and would build what lies there.
for cache in build/*/CMakeCache.txt; do
    [[ -w $cache ]] || continue
    old=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache")
    [[ -z $old || $old -ef . ]] && continue
    text=$(<"$cache")
    for end in / $'\n'; do  # Not in the names of other folders that only begin alike.
        text=${text//"=$old$end"/"=$PWD$end"}
    done
    echo "$text" >"$cache.$$" && mv -f "$cache.$$" "$cache"  # In one step: two may start at once.
    rm -f "${cache%/*}/build.ninja"  # So that the next build sets itself up anew.
done
