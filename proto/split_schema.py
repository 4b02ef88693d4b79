#!/usr/bin/env python3
"""Cuts one big .proto into families, so that a C++ file pays only for the messages that it uses.

    split_schema.py SCHEMA FAMILIES OUT [--folder proto] [--texts-as-bytes] [--list]

The families file names each family with its messages; "*" ends a name that stands for many, and an
exact name goes before it. What stands under "Without classes" is left out. All enums make up the
family Enums. With "each" in place of the file every message is a family of its own. Every family
becomes OUT/FOLDER/FAMILY.proto, which imports what it needs.

The copies have the schema's bytes on the wire. A map becomes a list of entries, which keeps the
order of arrival. With --texts-as-bytes a text that isn't valid UTF-8 no longer makes protobuf refuse
the whole message.

With --list it only prints the names of the families.
"""
import argparse
import os
import re
import sys

LEFT_OUT = "Without classes"
MAP = re.compile(r"^(\s*)map<\s*(\w+)\s*,\s*([\w.]+)\s*>\s+(\w+)(\s*=\s*\d+.*;)", re.M)
TYPE = re.compile(r"^\s*(?:repeated\s+)?([\w.]+)\s+\w+\s*=\s*\d+", re.M)
COMMENT = re.compile(r"//[^\n]*|/\*.*?\*/", re.S)


def fail(text):
    sys.exit(f"split_schema: {text}")


def read_families(path):
    """The families in their order: {name: [messages]}."""
    families, current = {}, None
    for number, line in enumerate(open(path, encoding="utf-8"), 1):
        line = line.split("#")[0].rstrip()
        head = re.match(r"(\w[\w ]*):(.*)", line)
        if head:
            current = families.setdefault(head[1], [])
            line = head[2]
        if line.strip() and current is None:
            fail(f"{path}:{number}: messages before the first family")
        if line.strip():
            current += line.split()
    return families


def read_schema(path):
    """The package, and the top-level declarations in their order: {name: (kind, text)}."""
    text = COMMENT.sub("", open(path, encoding="utf-8").read())
    package = re.search(r"^package\s+([\w.]+);", text, re.M)
    if not package:
        fail(f"{path}: no package")
    declarations = {}
    for start in re.finditer(r"^(message|enum)\s+(\w+)\s*\{", text, re.M):
        depth, end = 1, start.end()
        while depth:
            depth += {"{": 1, "}": -1}.get(text[end], 0)
            end += 1
        body = re.sub(r"\n\s*\n", "\n", text[start.start():end])
        declarations[start[2]] = (start[1], body)
    return package[1], declarations


def assign(schema, declarations, families):
    """Which family has which declaration: {name: family}."""
    exact, patterns = {}, []
    for family, members in families.items():
        for member in members:
            if member.endswith("*"):
                patterns.append((member[:-1], family))
            elif member in exact:
                fail(f"{member} is in {exact[member]} and in {family}")
            elif member not in declarations:
                fail(f"{family} names {member}, which {schema} doesn't have")
            else:
                exact[member] = family
    result = {}
    for name, (kind, _) in declarations.items():
        by_pattern = (family for start, family in patterns if name.startswith(start))
        family = "Enums" if kind == "enum" else exact.get(name) or next(by_pattern, None)
        if not family:
            fail(f"{name} of {schema} is in no family")
        result[name] = family
    return result


def entry_list(match):
    """A map field as the list of entries that it is on the wire."""
    indent, key, value, name, number = match.groups()
    entry = "".join(part[:1].upper() + part[1:] for part in name.split("_")) + "Entry"
    return (f"{indent}message {entry} {{\n{indent}    {key} key = 1;\n{indent}    {value} value = 2;\n"
            f"{indent}}}\n{indent}repeated {entry} {name}{number}")


def types_of(body):
    """The names of types that fields of this declaration have."""
    own = set(re.findall(r"\b(?:message|enum)\s+(\w+)", body))
    return {name.split(".")[0] for name in TYPE.findall(body)} - own


def check_order(imports):
    """A circle of families would not compile: name it."""
    done = set()

    def visit(family, path):
        if family in path:
            fail("families import each other: " + " -> ".join(path[path.index(family):] + [family]))
        if family not in done:
            for other in sorted(imports[family]):
                visit(other, path + [family])
            done.add(family)

    for family in imports:
        visit(family, [])


def write_changed(path, text):
    """Leaves an unchanged file alone, so that nothing is built again for it."""
    if os.path.exists(path) and open(path, encoding="utf-8").read() == text:
        return
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w", encoding="utf-8") as file:
        file.write(text)


def main():
    parser = argparse.ArgumentParser()
    parser.add_argument("schema")
    parser.add_argument("families")
    parser.add_argument("out")
    parser.add_argument("--folder", default="proto")
    parser.add_argument("--texts-as-bytes", action="store_true")
    parser.add_argument("--list", action="store_true")
    options = parser.parse_args()

    package, declarations = read_schema(options.schema)
    if options.families == "each":
        owner = {name: name for name in declarations}
    else:
        owner = assign(options.schema, declarations, read_families(options.families))
    families = [name for name in dict.fromkeys(owner.values()) if name != LEFT_OUT]
    if options.list:
        print("\n".join(families))
        return

    imports = {family: set() for family in families}
    bodies = {family: [] for family in families}
    for name, (_, body) in declarations.items():
        family = owner[name]
        if family == LEFT_OUT:
            continue
        body = MAP.sub(entry_list, body)
        for used in types_of(body) & owner.keys():
            if owner[used] == LEFT_OUT:
                fail(f"{name} needs {used}, which has no class")
            imports[family].add(owner[used])
        if options.texts_as_bytes:
            body = re.sub(r"^(\s*(?:repeated\s+)?)string\b(?=\s+\w+\s*=)", r"\1bytes", body, flags=re.M)
        bodies[family].append(body)
    for family, needed in imports.items():
        needed.discard(family)
    check_order(imports)

    for family in families:
        lines = [f'syntax = "proto3";\n\npackage {package};\n']
        lines += [f'import "{options.folder}/{other}.proto";' for other in sorted(imports[family])]
        text = "\n".join(lines + [""] + bodies[family]) + "\n"
        write_changed(os.path.join(options.out, options.folder, family + ".proto"), text)


if __name__ == "__main__":
    main()
