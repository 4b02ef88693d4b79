"""Scores: their notes and chords, read from score/*.txt, and the MIDI file that plays them."""
import math
import re
import struct

PROGRAM = dict(celesta=8, glock=9, musicbox=10, vibes=11, marimba=12, xylophone=13, accordion=21, guitar=24,
               bass=32, violin=40, cello=42, tremolo=44, pizzicato=45, harp=46, timpani=47, strings=48, trumpet=56,
               trombone=57, tuba=58, muted=59, horn=60, bassoon=70, clarinet=71, recorder=74, kalimba=108, taiko=116)
DRUM = dict(kick=36, stick=37, snare=38, clap=39, swirl=40, tom1=41, tom2=43, tom3=45, tom4=47, cymbal=49, tambourine=54,
            bongo1=61, bongo2=60, conga1=64, conga2=63, muteconga=62, shaker=82, maracas=70, block1=77, block2=76, triangle=81)
BRUSHES = 40  # the soft kit on the drum channel

STEP = dict(c=0, d=2, e=4, f=5, g=7, a=9, b=11)
CHORD = {'': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 7, 10), 'm7': (0, 3, 7, 10), 'maj7': (0, 4, 7, 11), '6': (0, 4, 7, 9),
         'm6': (0, 3, 7, 9), 'sus4': (0, 5, 7), 'dim': (0, 3, 6)}
SCALE = dict(major=(0, 2, 4, 5, 7, 9, 11), minor=(0, 2, 3, 5, 7, 8, 10), dorian=(0, 2, 3, 5, 7, 9, 10))


def pitch_class(name):
    return (STEP[name[0].lower()] + name[1:].count('#') - name[1:].count('b')) % 12


def note(text, last=60):
    """'f#4' is that note, 'f#' the one nearest to the last; gives the MIDI number or none."""
    m = re.fullmatch(r'([a-g])([#b]?)(\d?)', text)
    if not m:
        return None
    tone = (STEP[m[1]] + {'#': 1, 'b': -1, '': 0}[m[2]]) % 12
    if m[3]:
        return 12 * (int(m[3]) + 1) + STEP[m[1]] + {'#': 1, 'b': -1, '': 0}[m[2]]
    return last - 5 + (tone - last + 5) % 12


def chord(name):
    root = re.match(r'[A-G][#b]?', name)[0]
    return pitch_class(root), CHORD[name[len(root):]]


def read_score(path):
    """Reads a score: head lines, the band, then parts whose bars are split evenly by their signs."""
    song, part, last = dict(band={}, parts={}, title=''), None, None
    for line in open(path, encoding='utf8'):
        line = re.split(r'\s#\s|^#\s', line.rstrip())[0].rstrip()
        if not line:
            continue
        word, _, rest = line.strip().partition(' ')
        rest = rest.strip()
        if word == 'part':
            name, _, parent = rest.partition(' like ')
            part = song['parts'][name] = {k: list(v) for k, v in song['parts'].get(parent, {}).items()}
        elif part is not None:
            if word == '+':
                part[last] += [b.split() for b in rest.split('|')]
            elif rest == 'silent':
                part.pop(word, None)
            else:
                part[word], last = [b.split() for b in rest.split('|')], word
        elif line[0] == ' ':
            words = rest.split()
            song['band'][word] = dict(inst=words[0], vol=90, pan=64, gate=0.95, at='c3', shift=0, room=40)
            song['band'][word].update({k: v if k == 'at' else float(v) for k, v in zip(words[1::2], words[2::2])})
        elif word != 'band':
            song[word] = rest
    song['tempo'], song['beats'] = float(song['tempo']), int(song['beats'])
    root, mode = song['key'].split()
    song['scale'] = {(pitch_class(root) + s) % 12 for s in SCALE[mode]}
    return song


def up_from(low, pc):
    return low + (pc - low) % 12


def play_score(song):
    """The score as notes: (voice, start in beats, length in beats, MIDI number, strength)."""
    out, start, beats = [], 0, song['beats']
    order = song['form'].split()
    for place, name in enumerate(order):
        part = song['parts'][name]
        bars = part['chords']
        following = song['parts'][order[(place + 1) % len(order)]]['chords'][0][0]
        for voice, lines in part.items():
            if voice == 'chords':
                continue
            player, last, held, shadow = song['band'][voice], 60, None, None
            if lines[0][0] == 'below':  # a second voice made from another one
                shadow, lines = lines[0][1], part[lines[0][1]]
            low = note(player['at'])
            for b in range(len(bars)):
                signs = lines[b % len(lines)]
                for i, sign in enumerate(signs):
                    at = (start + b) * beats + i * beats / len(signs)
                    size = beats / len(signs)
                    now = bars[b][i * len(bars[b]) // len(signs)]
                    root, tones = chord(now)
                    if sign == '.':
                        if held:
                            for n in held:
                                n[2] += size
                        continue
                    held = None
                    if sign == '-':
                        continue
                    force = 12 if sign[-1] == '!' else -16 if sign[-1] == '?' else 0
                    sign = sign.rstrip('!?')
                    if player['inst'] in DRUM:
                        pitches = [DRUM[player['inst']]]
                    elif sign == 'x':      # the whole chord, close together
                        pitches = sorted(up_from(low, (root + t) % 12) for t in tones)
                    elif sign in 'RTF':    # root, third, fifth within one octave
                        pitches = [up_from(low, (root + tones['RTF'.index(sign)]) % 12)]
                    elif sign.isdigit():   # the n-th chord note, counted up from the root
                        n = int(sign) - 1
                        pitches = [up_from(low, root) + tones[n % 3] + 12 * (n // 3)]
                    elif sign == '>':      # a step into the next chord's root
                        later = bars[b + 1][0] if b + 1 < len(bars) else following
                        goal = up_from(low, chord(later)[0])
                        pitches = [next((goal + s for s in (-1, -2, 2) if (goal + s) % 12 in song['scale']), goal - 1)]
                    else:
                        p = note(sign, last)
                        if p is None:
                            sys.exit(f'{song["file"]}: part {name}, {voice}, bar {b + 1}: what is "{sign}"?')
                        last = p
                        if shadow:         # the nearest chord note at least a third below, else a third of the key
                            good = {(root + t) % 12 for t in tones}
                            pool = good if p % 12 in good else song['scale']
                            p = next(p - s for s in range(3, 13) if (p - s) % 12 in pool)
                        pitches = [p]
                    strong = 8 if i == 0 else 3 if (i * 2) % len(signs) == 0 and beats == 4 else 0 if (i * beats) % len(signs) == 0 else -6
                    arc = 5 * math.sin(math.pi * (b % 8) / 8)
                    held = [[voice, at, size, p + int(player['shift']), 78 + strong + arc + force] for p in pitches]
                    out += held
        start += len(bars)
    song['length'] = start * beats
    return out


def swung(song, beat):
    """Moves the second half of each beat back a little."""
    s, (part, whole) = float(song.get('swing', 50)) / 100, math.modf(beat + 1e-9)
    return whole + (part * 2 * s if part < 0.5 else s + (part - 0.5) * 2 * (1 - s))


def midi(tempo, players, notes, length):
    """A MIDI file: players by name; notes as (name, start, length, number, strength); times in beats."""
    events, channel = [], {}
    for name, p in players.items():
        drum = p['inst'] in DRUM
        c = channel[name] = 9 if drum else [c for c in range(16) if c != 9][sum(1 for v in channel.values() if v != 9)]
        events.append((0, 0, bytes([0xC0 | c, BRUSHES if drum else PROGRAM[p['inst']]])))
        if not drum:
            for control, value in (7, p['vol']), (10, p['pan']), (91, p['room']), (93, 0):
                events.append((0, 0, bytes([0xB0 | c, control, int(value)])))
    for control, value in (7, 127), (91, 30), (93, 0):
        events.append((0, 0, bytes([0xB9, control, value])))
    for name, at, size, number, force in notes:
        p, c = players[name], channel[name]
        force = force * (p['vol'] / 100 if c == 9 else 1)
        t = max(0, round(at * 480))
        events.append((t, 2, bytes([0x90 | c, int(number), max(1, min(127, round(force)))])))
        events.append((max(t + 10, round((at + size * p['gate']) * 480)), 1, bytes([0x80 | c, int(number), 0])))
    events.append((round((length + 5 * tempo / 60) * 480), 3, bytes([0xB0, 1, 0])))  # room for the last notes to ring
    body, now = b'\0\xff\x51\x03' + struct.pack('>I', round(60e6 / tempo))[1:], 0
    for t, _, data in sorted(events, key=lambda e: e[:2]):
        wait, now, code = t - now, t, []
        while True:
            code.insert(0, wait & 127 | (128 if code else 0))
            wait >>= 7
            if not wait:
                break
        body += bytes(code) + data
    body += b'\0\xff\x2f\0'
    return b'MThd' + struct.pack('>IHHH', 6, 0, 1, 480) + b'MTrk' + struct.pack('>I', len(body)) + body
