#!/usr/bin/env bash
# tools/run_tests.sh FOLDER PROGRAM...
# Runs test programs at once, the long ones in parts, and prints what fails. The last line reads
# "N passed, N failed".
set -euo pipefail
folder=$1
shift
results=$(mktemp -d)
trap 'rm -rf "$results"' EXIT

declare -A parts=([test_boot]=8 [test_ui]=4 [test_server]=3 [test_battle]=2)

run() {
    local program=$1 part=$2 parts=$3 report=$4
    if GTEST_TOTAL_SHARDS=$parts GTEST_SHARD_INDEX=$part timeout 20m "$program" --gtest_brief=1 \
        --gtest_output=json:"$report.json" > "$report.log" 2>&1; then
        return
    fi
    echo "--- $program, part $((part + 1)) of $parts:"
    tail -n 400 "$report.log"
}
export -f run

for program in "$@"; do
    count=${parts[$program]:-1}
    for ((part = 0; part < count; ++part)); do
        echo "$folder/$program $part $count $results/$program.$part"
    done
done | sort -k3,3nr | xargs -P "$(nproc)" -L 1 bash -c 'run "$@"' run

passed=0 failed=0
for log in "$results"/*.log; do
    read -r p f < <(python3 "$(dirname "$0")/count_tests.py" "${log%.log}.json")
    passed=$((passed + p)) failed=$((failed + f))
done
echo "$passed passed, $failed failed"
