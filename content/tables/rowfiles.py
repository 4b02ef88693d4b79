"""Row files: the first line names the columns, cells stand between "|"."""
import os


class Row(dict):
    """The cells of a line by column; a fault in them names file and line."""

    def __init__(self, cells, place):
        super().__init__(cells)
        self.place = place

    def fault(self, text):
        raise SystemExit("%s: %s" % (self.place, text))

    def need(self, column, words):
        if self[column] not in words:
            self.fault("%s: no %s among %s" % (column, self[column], " ".join(words)))


def read(path):
    """The rows of a file."""
    rows, columns = [], None
    for number, line in enumerate(open(path, encoding="utf-8"), 1):
        if not line.strip() or line.startswith("#"):
            continue
        cells = [cell.strip() for cell in line.split("|")]
        if columns is None:
            columns = cells
            continue
        if len(cells) != len(columns):
            raise SystemExit("%s:%d: %d cells under %d columns" % (path, number, len(cells), len(columns)))
        rows.append(Row(zip(columns, cells), "%s:%d" % (path, number)))
    return rows


def cell(value):
    if isinstance(value, float):
        return "%.9g" % value
    if isinstance(value, (list, tuple)):
        return " ".join(map(cell, value))
    return str(value)


class Writer:
    """Writes the made rows of each table into one folder."""

    def __init__(self, folder):
        self.folder = folder
        os.makedirs(folder, exist_ok=True)

    def write(self, table, columns, rows):
        lines = [columns.split()] + [[cell(value) for value in row] for row in rows]
        for line in lines[1:]:
            assert len(line) == len(lines[0]), (table, line)
        with open(os.path.join(self.folder, table + ".txt"), "w", encoding="utf-8") as out:
            out.writelines(" | ".join(line) + "\n" for line in lines)
