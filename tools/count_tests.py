"""Prints "PASSED FAILED" for a test program's JSON report; a program that died counts as one failure."""
import json
import sys

try:
    with open(sys.argv[1], encoding="utf-8") as report:
        result = json.load(report)
    failed = result["failures"] + result.get("errors", 0)
    ran = sum(test["result"] == "COMPLETED" for suite in result["testsuites"] for test in suite["testsuite"])
    print(ran - failed, failed)
except (ValueError, OSError):
    print(0, 1)
