"""write_effects.py FOLDER: the templates of all skills, from skills.txt beside this script."""
import os
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
# The shape of each camp, its colour and the light one of its three tones.
CAMPS = {"water": ("drop", "#3E95D2", "#C9F4FF"), "fire": ("flame", "#F6862F", "#FFE07A"),
         "wood": ("leaf", "#71B14B", "#D6F29A"), "light": ("spark", "#F4B945", "#FFF3D9"),
         "dark": ("moon", "#7E59BC", "#DCC8FF")}
FLIGHTS = {"cast": "Cast", "shot": "Shot", "arc": "Arc", "volley": "Volley"}
LANDINGS = {"bursts": "Bursts", "cuts": "Cuts", "falls": "Falls", "rises": "Rises", "gives": "Gives",
            "slams": "Slams", "hurls": "Hurls", "stamps": "Stamps"}


def rows():
    with open(os.path.join(HERE, "skills.txt"), encoding="utf-8") as lines:
        for number, line in enumerate(lines, 1):
            if line.startswith("#") or not line.strip():
                continue
            row = [cell.strip() for cell in line.split("|")]
            if len(row) != 5 or row[1] not in CAMPS or row[2] not in FLIGHTS or row[3] not in LANDINGS:
                sys.exit("skills.txt:%d: no figure | camp | flight | landing | thing" % number)
            yield row


def replace(path, text):
    """At once, and only what differs: a game may be running that reads it."""
    if os.path.exists(path):
        with open(path, encoding="utf-8") as file:
            if file.read() == text:
                return
    with open(path + ".new", "w", encoding="utf-8") as file:
        file.write(text)
    os.replace(file.name, path)


def main(folder):
    os.makedirs(folder, exist_ok=True)
    for figure, camp, flight, landing, thing in rows():
        sign, color, pale = CAMPS[camp]
        sign = "Effects/spark" if sign == "spark" else "Effects/%s-shape" % sign

        flies, _, arrives = thing.partition(" ")

        def write(name, kind, thing=flies, **more):
            values = dict(thing=thing, sign=sign, color=color, pale=pale, **more)
            text = '<template> <use template="Effects/Kind/%s" %s/> </template>\n' % (
                kind, " ".join('%s="%s"' % value for value in values.items()))
            replace(os.path.join(folder, name + ".xml"), text)

        path = "Effects/Skill/" + figure
        write(figure + "-lands", LANDINGS[landing], thing=arrives or flies)
        if flight == "volley":
            write(figure + "-shot", "Shot", lands=path + "-lands")
            write(figure, "Volley", shot=path + "-shot")
        else:
            write(figure, FLIGHTS[flight], lands=path + "-lands")


if __name__ == "__main__":
    main(sys.argv[1])
