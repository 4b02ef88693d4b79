#!/usr/bin/env bash
# tools/run_tests.sh FOLDER PROGRAM...
# Runs test programs at once, the long ones in parts, and prints what fails. The last line reads
# "N passed, N failed". What has passed is noted in the folder PASSED, if that is set, and doesn't run
# again while the program and all that tests read are the same.
set -euo pipefail
cd "$(dirname "$0")/.."
folder=$1
shift
results=$(mktemp -d)
trap 'rm -rf "$results"' EXIT
passed_before=${PASSED:-$results/passed}
mkdir -p "$passed_before"

declare -A parts=([test_boot]=8 [test_ui]=4 [test_server]=3 [test_battle]=2)

# Each test that failed, or in which the program ended, as one runs it again with the same dice.
name_failed() {
    awk -v program="$1" '
        function name(test) { sub(/,$/, "", test); print "failed: " program " --gtest_filter=" test, dice }
        /^Dice: / { dice = $2 }
        /^\[ RUN / { runs = $4 }
        /^\[ +(OK|FAILED|SKIPPED) / { runs = "" }
        /^\[  FAILED  \] .* ms\)$/ { name($4) }
        / ran\. \(/ { runs = "" }
        END { if (runs) name(runs) }' "$2"
}

run() {
    local program=$1 part=$2 parts=$3 report=$4 note=$5
    if [ -e "$note" ]; then
        cp "$note" "$report.count"
        return
    fi
    if GTEST_TOTAL_SHARDS=$parts GTEST_SHARD_INDEX=$part timeout 20m "$program" \
        --gtest_output=json:"$report.json" > "$report.log" 2>&1; then
        python3 tools/count_tests.py "$report.json" > "$report.count" &&
            cp "$report.count" "$note.new" && mv "$note.new" "$note"  # whole, also if interrupted
        return
    fi
    echo "--- $program, part $((part + 1)) of $parts:"
    grep -v '^\[ RUN  \|^\[       OK \|^\[-----\|^$' "$report.log" | tail -n 400
    name_failed "$program" "$report.log" > "$report.failed"
    python3 tools/count_tests.py "$report.json" > "$report.count"
}
export -f run name_failed

# One thread each: on a busy machine those of the software driver may write to memory that it has freed.
export LP_NUM_THREADS=0

# Of the files that tests read, and the programs that they start; some needn't be built.
files=$({ find content proto spare tests build/{assets,practice,table_rows,fight,tools/tables/pack_tables} \
    -type f ! -name '*.cpp' ! -name '*.h' -print0 2>/dev/null || true; } | sort -z | xargs -0 sha1sum | sha1sum)

for program in "$@"; do
    sum=$(sha1sum "$folder/$program" - <<< "$files" | sha1sum | cut -c 1-40)
    count=${parts[$program]:-1}
    for ((part = 0; part < count; ++part)); do
        echo "$folder/$program $part $count $results/$program.$part $passed_before/$sum.$part"
    done
done | sort -k3,3nr | xargs -P "$(nproc)" -L 1 bash -c 'run "$@"' run

passed=0 failed=0 unchanged=0
for count in "$results"/*.count; do
    read -r p f < "$count"
    passed=$((passed + p)) failed=$((failed + f))
    [ -e "${count%.count}.log" ] || unchanged=$((unchanged + p))
done
cat "$results"/*.failed 2>/dev/null || true
[ $unchanged = 0 ] || echo "$unchanged of them passed before, and nothing has changed for them"
echo "$passed passed, $failed failed"
