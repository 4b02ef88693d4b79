#!/usr/bin/env python3
"""Writes msg_type.proto as a plain C++ enum with its names, which costs a file nothing to include.

    write_msg_types.py msg_type.proto MsgType.h MsgNames.inc
"""
import re
import sys

schema, header, names = sys.argv[1:]
values = re.findall(r"^\s*The(\w+) = (\d+);", open(schema, encoding="utf-8").read(), re.M)
if [int(number) for _, number in values] != list(range(len(values))):
    sys.exit(f"{schema}: the ids must count up from 0 without a gap")

with open(header, "w", encoding="utf-8") as file:
    file.write("#pragma once\n\n#include <cstdint>\n\nnamespace Msg {\n\n")
    file.write("enum MsgType : uint16_t {\n")
    file.writelines(f"    The{name} = {number},\n" for name, number in values)
    file.write("};\n\n}  // namespace Msg\n")
with open(names, "w", encoding="utf-8") as file:
    file.writelines(f'"{name}",\n' for name, _ in values)
