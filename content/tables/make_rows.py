#!/usr/bin/env python3
"""Writes the rows that come from formulas and from the cast: make_rows.py FOLDER"""
import sys

import campaign
import cast
import commerce
import ladders
import modes
from rowfiles import Writer

if len(sys.argv) != 2:
    sys.exit(__doc__)
out = Writer(sys.argv[1])
units = cast.Cast()
units.write_skills(out)
units.write_heroes(out)
units.write_monsters(out)
for part in (ladders, campaign, modes, commerce):
    part.write(out)
