# Sourced by play, test and dev: sees to it that this machine has what the game needs, and gives `program`.
# Where it is root on a Debian system it installs what is missing; elsewhere it names the packages in one line.
set -euo pipefail
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

missing() {
  command -v Xvfb >/dev/null || echo xvfb
  command -v xauth >/dev/null || echo xauth
  command -v npm >/dev/null || echo npm
  local libraries
  libraries=$(ldconfig -p 2>/dev/null || /sbin/ldconfig -p)
  grep -q 'libGL\.so\.1' <<<"$libraries" || echo libgl1
  grep -q 'libEGL\.so\.1' <<<"$libraries" || echo libegl1
  grep -q 'libXcursor\.so\.1' <<<"$libraries" || echo libxcursor1
  grep -q 'libXi\.so\.6' <<<"$libraries" || echo libxi6
  grep -q 'libXrandr\.so\.2' <<<"$libraries" || echo libxrandr2
  grep -q 'libicuuc\.so' <<<"$libraries" || echo libicu-dev
  compgen -G '/usr/lib/*/dri/swrast_dri.so' >/dev/null || compgen -G '/usr/lib/*/libgallium*.so' >/dev/null || echo libgl1-mesa-dri
}

if [ "$(uname)" = Linux ]; then
  packages=$(missing | tr '\n' ' ')
  if [ -n "$packages" ]; then
    if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
      echo "Installing $packages"
      { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends $packages; } >/dev/null 2>/tmp/morvale-setup.log ||
        { tail -n 5 /tmp/morvale-setup.log >&2; exit 1; }
    else
      echo "Missing packages, named as in Debian: $packages" >&2
      command -v apt-get >/dev/null && echo "sudo apt-get install $packages" >&2
      [ "${1-}" = play ] || exit 1
    fi
  fi
fi
command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing." >&2; exit 1; }

# program NAME: builds a program when a source is newer than it, and gives its path.
program() {
  local dll="artifacts/bin/$1/release/$2.dll"
  if [ ! -f "$dll" ] || [ -n "$(find src tools Directory.* -newer "$dll" \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' -o -name '*.glsl' \) -print -quit)" ]; then
    dotnet build -c Release -v quiet "$3" >&2 || return 1
    touch "$dll"
  fi
  echo "$dll"
}
