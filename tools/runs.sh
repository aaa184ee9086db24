# Plays the tours that a function "tour" writes by chance, one for each seed, side by side.
#   runs NAME COUNT FIRST_SEED
export steps=$PWD/tests/tours/steps
export DOTNET_EnableDiagnostics=0 # killed games would leave their debuggers' pipes behind

run() {
  local file=$folder/$1.txt log=$folder/$1.log
  RANDOM=$1
  tour "$1" >"$file"
  if timeout 600 dotnet "${GAME:-game/app/bin/Release/net10.0/Hemline.dll}" --tour "$file" --headless >"$log" 2>&1; then
    [ -n "${KEEP:-}" ] || rm -f "$file" "$log" "$folder/$1-"*
    echo passed
  else
    printf '%s failed:\n%s\n' "$file" "$(tail -n 2 "$log" | cut -c1-400)" >&2
    echo failed
  fi
}

cores() { # those that this process may use, but no more games than a small machine's memory holds
  local count
  count=$(nproc 2>/dev/null || getconf _NPROCESSORS_ONLN)
  echo $((count < 8 ? count : 8))
}

side_by_side() { # NAME FUNCTION: the function gets each line of the input, and answers "passed" or "failed"
  local results failed
  results=$(xargs -P "${JOBS:-$(cores)}" -I{} bash -c "$2 \"\$1\"" _ {})
  failed=$(grep -c failed <<<"$results")
  echo "$1: $(grep -c passed <<<"$results") passed, $failed failed"
  [ "$failed" -eq 0 ]
}

runs() {
  export folder=${KEEP:-$(mktemp -d)}
  export -f tour run
  seq "$3" $(($3 + $2 - 1)) | side_by_side "$1" run
  local code=$?
  rmdir --ignore-fail-on-non-empty "$folder"
  return "$code"
}
