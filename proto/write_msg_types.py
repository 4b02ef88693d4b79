#!/usr/bin/env python3
"""Writes what the schemas name as plain C++, which costs a file nothing to include: msg_type.proto as
an enum with its names, and a declaration of each message and enum of msg.proto.

    write_msg_types.py msg_type.proto msg.proto MsgType.h MsgNames.inc Named.h
"""
import os
import re
import sys

schema, messages, header, names, named = sys.argv[1:]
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

declarations = re.findall(r"^(message|enum) (\w+)", open(messages, encoding="utf-8").read(), re.M)
text = "#pragma once\n\n// For headers that only pass messages on.\nnamespace Msg {\n\n"
text += "".join(f"class {name};\n" for kind, name in declarations if kind == "message")
text += "".join(f"enum {name} : int;\n" for kind, name in declarations if kind == "enum")
text += "\n}  // namespace Msg\n"
if not os.path.exists(named) or open(named, encoding="utf-8").read() != text:
    with open(named, "w", encoding="utf-8") as file:  # else nothing is built again for it
        file.write(text)
