#!/usr/bin/env python3
"""Renders the whole sound kit: score/*.txt and effects.txt become ogg/*.ogg and sounds.json.

    python3 render.py            everything
    python3 render.py city tap   only these files
    python3 render.py --check    checks the tunes and measures the finished files, renders nothing

Needs the Debian packages fluidsynth, fluid-soundfont-gm, sox and vorbis-tools.
SOUNDFONT may name another General MIDI soundfont; the balance is tuned for this one.
"""
import array, json, math, os, random, re, struct, subprocess, sys, tempfile
from concurrent.futures import ProcessPoolExecutor

HERE = os.path.dirname(os.path.abspath(__file__))
RATE = 44100
PROGRAM = dict(celesta=8, glock=9, musicbox=10, vibes=11, marimba=12, xylophone=13, accordion=21, guitar=24,
               bass=32, violin=40, cello=42, tremolo=44, pizzicato=45, harp=46, timpani=47, strings=48, trumpet=56,
               trombone=57, tuba=58, muted=59, horn=60, bassoon=70, clarinet=71, recorder=74, kalimba=108, taiko=116)
DRUM = dict(kick=36, stick=37, snare=38, clap=39, swirl=40, tom1=41, tom2=43, tom3=45, tom4=47, cymbal=49, tambourine=54,
            bongo1=61, bongo2=60, conga1=64, conga2=63, muteconga=62, shaker=82, maracas=70, block1=77, block2=76, triangle=81)
BRUSHES = 40  # the soft kit on the drum channel
EVEN = dict(glock=-3, marimba=-3, clarinet=-5, pizzicato=-3, vibes=2, kalimba=2, taiko=-3)  # dB that make effects' instruments alike


# ---------------------------------------------------------------- notes and chords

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


# ---------------------------------------------------------------- scores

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


def soundfont():
    if 'SOUNDFONT' in os.environ:
        return os.environ['SOUNDFONT']
    listed = subprocess.run(['dpkg', '-L', 'fluid-soundfont-gm'], capture_output=True, text=True).stdout.split()
    return next(f for f in listed if f.endswith('GM.sf2'))


def run(*words, **more):
    return subprocess.run([str(w) for w in words], check=True, capture_output=True, **more).stdout


def perform(data, wav):
    with open(wav + '.mid', 'wb') as f:
        f.write(data)
    run('fluidsynth', '-niq', '-g', 0.5, '-r', RATE, '-O', 'float', '-T', 'wav', '-F', wav, '-o', 'synth.polyphony=512',
        '-o', 'synth.reverb.room-size=0.5', '-o', 'synth.reverb.damp=0.5', '-o', 'synth.reverb.width=0.6',
        '-o', 'synth.reverb.level=0.6', soundfont(), wav + '.mid')


# ---------------------------------------------------------------- measuring

def samples(path, *effects, channels=None):
    out = array.array('f')
    out.frombytes(run('sox', path, '-t', 'f32', '-r', RATE, *(['-c', channels] if channels else []), '-', *effects))
    return out


def k_weights():
    k = math.tan(math.pi * 1681.974450955533 / RATE)
    q, high = 0.7071752369554196, 10 ** (3.999843853973347 / 20)
    band, a0 = high ** 0.4996667741545416, 1 + k / q + k * k
    one = ((high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
           1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0)
    k, q = math.tan(math.pi * 38.13547087602444 / RATE), 0.5003270373238773
    a0 = 1 + k / q + k * k
    return one, (1, -2, 1, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0)


def loudness(path, *before):
    """(whole, loudest 0.4 s) in LUFS, as heard on two speakers."""
    one, two = k_weights()
    channels = int(run('soxi', '-c', path))
    x = samples(path, *before, 'pad', 0, 0.4, 'biquad', *one, 'biquad', *two)
    step = RATE // 10 * channels
    power = [sum(v * v for v in x[i:i + step]) / (RATE // 10) * (2 if channels == 1 else 1) for i in range(0, len(x), step)]
    blocks = [sum(power[max(0, i - 3):i + 1]) / 4 for i in range(len(power))]
    level = lambda b: -0.691 + 10 * math.log10(sum(b) / len(b) + 1e-12)
    loud = [b for b in blocks if level([b]) > -70]
    loud = [b for b in loud if level([b]) > level(loud) - 10] or [1e-12]
    return level(loud), level([max(blocks)])


def peak(path):
    """The true peak in dB."""
    text = subprocess.run(['sox', path, '-n', 'rate', str(4 * RATE), 'stats'], capture_output=True, text=True).stderr
    return float(re.search(r'Pk lev dB\s+(\S+)', text)[1])


def encode(wav, name, quality, gain):
    os.makedirs(os.path.join(HERE, 'ogg'), exist_ok=True)
    run('sox', '-D', wav, '-b', 16, wav + '.out.wav', 'gain', gain)
    run('oggenc', '-Q', '-q', quality, '-s', 7, '-o', os.path.join(HERE, 'ogg', name + '.ogg'), wav + '.out.wav')


# ---------------------------------------------------------------- music

def render_song(path, folder):
    song = read_score(path)
    notes, dice = play_score(song), random.Random(song['file'])
    played = [(v, swung(song, at) + dice.uniform(0, 0.012), swung(song, at + size) - swung(song, at), p, f + dice.uniform(-4, 4))
              for v, at, size, p, f in notes]
    wav = os.path.join(folder, song['file'] + '.wav')
    perform(midi(song['tempo'], song['band'], played, song['length']), wav)
    loop = round(song['length'] * 60 / song['tempo'] * RATE)
    shape = ('highpass', 50, 'equalizer', 350, '1q', -1.5, 'treble', -3, 5000)
    run('sox', wav, wav + '.shaped.wav', *shape)
    # The end rings on over the beginning, so the loop has no seam.
    run('sox', wav + '.shaped.wav', wav + '.head.wav', 'trim', '0s', f'{loop}s')
    run('sox', wav + '.shaped.wav', wav + '.tail.wav', 'trim', f'{loop}s', 'pad', 0, 1)
    run('sox', '-m', '-v', 1, wav + '.head.wav', '-v', 1, wav + '.tail.wav', wav + '.loop.wav', 'trim', '0s', f'{loop}s')
    encode(wav + '.loop.wav', song['file'], 2, float(song['loud']) - loudness(wav + '.loop.wav')[0])
    return song['id'], dict(files=[song['file']], category='Music', loop=True, gap=0, voices=1)


# ---------------------------------------------------------------- effects: what things are made of

MATERIAL = dict(  # partials: ratio, strength, ringing
    wood=((1, 1, 1), (2.45, .45, .55), (4.1, .2, .35), (6.3, .07, .2)),
    mug=((1, 1, 1), (2.32, .35, .6), (4.25, .1, .35)),
    metal=((1, 1, 1), (1.51, .55, .8), (2.19, .4, .6), (2.94, .2, .45), (3.87, .08, .3)),
    skin=((1, 1, 1), (1.59, .4, .6), (2.14, .2, .4)))
VOWEL = dict(a=(850, 1350, 2700, 1), e=(500, 1950, 2700, .8), i=(330, 2350, 3000, .7), o=(500, 900, 2500, .9),
             u=(350, 780, 2400, .7), m=(270, 1000, 2100, .3), r=(420, 1250, 1650, .6))


def path_at(points, t):
    """The value at t (0 to 1) on a path like 200>340>180."""
    x = t * (len(points) - 1)
    i = min(int(x), len(points) - 2) if len(points) > 1 else 0
    return points[0] if len(points) == 1 else points[i] + (points[i + 1] - points[i]) * (x - i)


def numbers(text):
    return [float(v) for v in str(text).split('>')]


def struck(kind, a, bend, dice):
    f, ring = float(a['f']) * bend, float(a.get('ring', 0.1))
    n = int(RATE * min(4, ring * 1.6 + 0.02))
    out = [0.0] * n
    for ratio, force, stay in MATERIAL[kind]:
        if f * ratio > 9000:
            continue
        phase, drop = 0.0, 0.7 if kind == 'skin' else 0.0
        fall, level, turn = 10 ** (-3 / (ring * stay * RATE)), force, 2 * math.pi * f * ratio / RATE
        for i in range(n):
            out[i] += math.sin(phase) * level
            phase += turn * (1 + drop)
            drop *= 0.9985
            level *= fall
    soft = 0.0
    for i in range(int(0.004 * RATE)):  # the touch itself
        soft += 0.25 * (dice.uniform(-1, 1) - soft)
        out[i] += soft * float(a.get('touch', 0.6)) * (1 - i / (0.004 * RATE))
    return out


def air(a, bend, dice):
    """Wind, cloth, paper, fire: noise through a moving band."""
    size, path, q = float(a['len']), numbers(a['f']), float(a.get('q', 1.2))
    rise, rough = float(a.get('rise', 0.3)), float(a.get('rough', 0))
    n, low, band, soft, out, wobble = int(size * RATE), 0.0, 0.0, 0.0, [], 1.0
    for i in range(n):
        t = i / n
        if i % 64 == 0:
            g = 2 * math.sin(math.pi * min(8000, path_at(path, t) * bend) / RATE)
            shape = math.sin(math.pi / 2 * t / rise) ** 2 if t < rise else math.cos(math.pi / 2 * (t - rise) / (1 - rise)) ** 2
            if rough and i % 1024 == 0:
                wobble = 1 - rough * dice.random()
        low += g * band
        band += g * (dice.uniform(-1, 1) - low - band / q)
        soft += g * 0.8 * (band - soft)  # takes the hiss off
        out.append(1.8 * soft * shape * wobble)
    return out


def tone(a, bend, dice):
    """A round whistle that glides."""
    size, path, rise = float(a['len']), numbers(a['f']), float(a.get('rise', 0.05))
    n, phase, out, reed = int(size * RATE), 0.0, [], float(a.get('reed', 0.15))
    for i in range(n):
        t = i / n
        phase += 2 * math.pi * path_at(path, t) * bend * (1 + float(a.get('shake', 0)) * math.sin(i / RATE * 38)) / RATE
        shape = t / rise if t < rise else math.cos(math.pi / 2 * (t - rise) / (1 - rise))
        out.append((math.sin(phase) + reed * math.sin(2 * phase) + reed * 0.5 * math.sin(3 * phase)) * shape)
    return out


def voice(a, bend, dice):
    """A small wordless throat: harmonics weighted by vowels, like say=u>a>u."""
    size, path, vowels = float(a['len']), numbers(a['f']), [VOWEL[v] for v in a['say'].split('>')]
    n, frame, phase, out = int(size * RATE), 128, 0.0, []
    old, breath, soft = None, float(a.get('breath', 0.04)), 0.0
    for start in range(0, n, frame):
        t = start / n
        f = path_at(path, t) * bend * (1 + float(a.get('shake', 0.012)) * math.sin(start / RATE * 36))
        shape = [path_at([v[k] for v in vowels], t) for k in range(4)]
        env = min(1, t / float(a.get('rise', 0.08)), (1 - t) / 0.2) * shape[3]
        new = []
        for k in range(1, 31):
            hz = k * f
            new.append(0 if hz > 5000 else env / k ** 0.6 * sum(
                w / (1 + ((hz - c) / width) ** 2) for c, width, w in zip(shape, (110, 140, 260), (1, .55, .18))))
        old = old or [0] * 30
        for i in range(frame):
            phase += 2 * math.pi * f / RATE
            x = i / frame
            soft += 0.2 * (dice.uniform(-1, 1) - soft)
            out.append(sum((o + (w - o) * x) * math.sin(k * phase) for k, (o, w) in enumerate(zip(old, new), 1) if o or w)
                       + soft * breath * env)
        old = new
    return out


# ---------------------------------------------------------------- effects: recipes

LOUD = dict(tap=-27, work=-23, reward=-18, jingle=-14, speech=-19, hit=-28, skill=-22)  # loudest 0.4 s, LUFS


def read_effects():
    out = []
    for line in open(os.path.join(HERE, 'effects.txt'), encoding='utf8'):
        if not line.strip() or line[0] == '#':
            continue
        words, _, tune = line.partition(' : ')
        words = words.split()
        if line[0] != ' ':
            out.append(dict(id=words[0], file=words[1], category=words[2], level=words[3], layers=[],
                            **dict(w.split('=') for w in words[4:])))
        else:
            out[-1]['layers'].append((words[0], dict(w.split('=') for w in words[1:]), tune.split()))
    return out


def render_effect(effect, folder):
    files, count = [], int(effect.get('variants', 1))
    for v in range(count):
        name = effect['file'] + (f'-{v + 1}' if count > 1 else '')
        dice = random.Random(name)
        half_tones = 0 if count == 1 else (0, 0.6, -0.6, 1.1)[v]
        bend, mix, players, notes, end = 2 ** (half_tones / 12), [], {}, [], 0
        for place, (kind, a, tune) in enumerate(effect['layers']):
            force, at = 10 ** (float(a.get('vol', 0)) / 20), float(a.get('at', 0))
            if kind in PROGRAM or kind in DRUM:
                step, who = float(a.get('step', 0.1)), f'{kind}{place}'
                players[who] = dict(inst=kind, vol=min(127, 100 * 10 ** ((float(a.get('vol', 0)) + EVEN.get(kind, 0)) / 40)), pan=64, gate=float(a.get('gate', 1)), room=float(a.get('room', 40)))
                held, last, choice = [], 60, ' '.join(tune).split(' / ')
                for i, sign in enumerate(choice[v % len(choice)].split()):
                    if sign == '.':
                        for n in held:
                            n[2] += step
                        continue
                    held = []
                    for s in sign.split('+') if sign != '-' else ():
                        last = p = note(s, last) if kind in PROGRAM else DRUM[kind]
                        held.append([who, at + i * step, step, p, 100])
                    notes += held
                end = max(end, at + (i + 1) * step)
                continue
            gap = float(a.get('gap', 0.1))
            for i in range(int(a.get('n', 1))):
                tilt = bend * float(a.get('drift', 1)) ** i * (1 + dice.uniform(-1, 1) * float(a.get('loose', 0)))
                make = dict(air=air, tone=tone, voice=voice).get(kind)
                sound = make(a, tilt, dice) if make else struck(kind, a, tilt, dice)
                first = int((at + dice.uniform(0, 1) * gap * float(a.get('loose', 0))) * RATE)
                mix += [0.0] * (first + len(sound) - len(mix))
                for j, x in enumerate(sound):
                    mix[first + j] += x * force * 0.3
                at += gap
                gap *= float(a.get('stretch', 1))
        wav = os.path.join(folder, name + '.wav')
        parts = []
        if notes:
            perform(midi(60, players, notes, end), wav + '.band.wav')
            parts.append(wav + '.band.wav')
        if mix:
            with open(wav + '.raw', 'wb') as f:
                array.array('f', mix).tofile(f)
            run('sox', '-t', 'f32', '-r', RATE, '-c', 1, wav + '.raw', '-b', 32, '-e', 'float', wav + '.own.wav')
            parts.append(wav + '.own.wav')
        room = float(effect.get('room', 12))
        finish = ['remix', '-', 'highpass', effect.get('low', 110), 'lowpass', effect.get('high', 8500), 'pad', 0, 0.5]
        finish += ['reverb', room, 60, 30, 100, 0, -3] if room else []
        one = [p if len(parts) == 1 else None for p in parts]
        if one[0]:
            run('sox', one[0], '-b', 32, '-e', 'float', wav, *finish)
        else:
            run('sox', parts[0], parts[0] + '.m.wav', 'remix', '-')
            run('sox', '-m', '-v', 1, parts[0] + '.m.wav', '-v', 1, parts[1], '-b', 32, '-e', 'float', wav, *finish)
        x = samples(wav)
        top = max(map(abs, x))
        first = max(0, next(i for i, s in enumerate(x) if abs(s) > top * 0.02) - 40)
        last = next(i for i in range(len(x) - 1, 0, -1) if abs(x[i]) > top * 0.006)
        length = min((last - first) / RATE + 0.01, float(effect.get('max', 9)))
        run('sox', wav, wav + '.cut.wav', 'trim', f'{first}s', length, 'fade', 't', 0.0005, length, min(0.35 * length, 0.4))
        gain = LOUD[effect['level']] - loudness(wav + '.cut.wav')[1]
        gain = min(gain, -2.5 - peak(wav + '.cut.wav'))
        encode(wav + '.cut.wav', name, 3, gain)
        files.append(name)
    known = dict(files=files, category=effect['category'], loop=False, gap=float(effect.get('gap', 0.05)),
                 voices=int(effect.get('voices', 2)))
    if effect['level'] == 'jingle':
        known['lowersMusic'] = True
    return effect['id'], known


# ---------------------------------------------------------------- checks

def check_tune(path):
    """Range, steps, strong beats outside the chord, parallel fifths and octaves with the bass."""
    song = read_score(path)
    notes, beats = play_score(song), song['beats']
    harmony = [c for name in song['form'].split() for c in song['parts'][name]['chords']]
    def now(beat):
        bar = harmony[int(beat // beats)]
        root, tones = chord(bar[int(beat % beats * len(bar) / beats)])
        return {(root + t) % 12 for t in tones}
    print(f'{song["file"]}: {song["length"] * 60 / song["tempo"]:.1f} s, {len(harmony)} bars')
    bass = [n for n in notes if n[0] == 'bass']
    for who in song['tunes'].split():
        line = sorted((n for n in notes if n[0] == who), key=lambda n: n[1])
        moves = [b[3] - a[3] for a, b in zip(line, line[1:])]
        strong = [n for n in line if n[1] % (2 if beats == 4 else 3) == 0]
        off = [f'bar {int(n[1] // beats) + 1} beat {n[1] % beats + 1:g}' for n in strong if n[3] % 12 not in now(n[1])]
        pairs = []
        for n in strong:
            under = [b for b in bass if b[1] <= n[1] < b[1] + b[2]]
            if under:
                pairs.append((n[1], n[3], under[0][3]))
        same = [f'bar {int(b[0] // beats) + 1}' for a, b in zip(pairs, pairs[1:]) if a[1] != b[1] and a[2] != b[2]
                and (a[1] - a[2]) % 12 == (b[1] - b[2]) % 12 and (b[1] - b[2]) % 12 in (0, 7) and (b[1] > a[1]) == (b[2] > a[2])]
        wide = sum(abs(m) > 7 for m in moves)
        print(f'  {who:9} range {min(n[3] for n in line)}-{max(n[3] for n in line)}, steps {sum(abs(m) < 3 for m in moves) * 100 // len(moves)} %,'
              f' wider than a fifth {wide}, off the chord: {", ".join(off) or "none"}; parallels: {", ".join(same) or "none"}')


def check_file(name):
    path = os.path.join(HERE, 'ogg', name + '.ogg')
    x, channels = samples(path), int(run('soxi', '-c', path))
    size = len(x) / channels
    x = x[::channels]
    top = max(map(abs, x))
    lead = next(i for i, s in enumerate(x) if abs(s) > top * 0.03) / RATE
    quiet = next(i for i, s in enumerate(reversed(x)) if abs(s) > top * 0.003) / RATE
    whole, most = loudness(path)
    phone = loudness(path, 'highpass', 400, 'highpass', 400)[1] - most
    bright = loudness(path, 'highpass', 5000, 'highpass', 5000)[1] - most
    near = sorted(abs(a - b) for a, b in zip(x[:2000], x[1:2000]))  # the jump at the seam, against usual steps beside it
    seam = f'  seam {abs(x[0] - x[-1]) / (near[len(near) * 9 // 10] + 1e-4):4.2f}' if size > 40 * RATE else ''
    return (f'{name:18} {size / RATE:6.2f} s  whole {whole:6.1f}  loudest {most:6.1f}  peak {peak(path):5.1f}  start {lead * 1000:4.0f} ms'
            f'  end {quiet * 1000:4.0f} ms  phone {phone:5.1f}  bright {bright:6.1f}  {os.path.getsize(path) // 1024:4} kB{seam}')


def main():
    wanted = [w for w in sys.argv[1:] if w != '--check']
    scores = sorted(os.path.join(HERE, 'score', f) for f in os.listdir(os.path.join(HERE, 'score')))
    with ProcessPoolExecutor() as pool, tempfile.TemporaryDirectory() as folder:
        if '--check' not in sys.argv:
            for old in os.listdir(os.path.join(HERE, 'ogg')) if not wanted and os.path.isdir(os.path.join(HERE, 'ogg')) else ():
                os.remove(os.path.join(HERE, 'ogg', old))
            jobs = [pool.submit(render_song, s, folder) for s in scores if not wanted or os.path.basename(s)[:-4] in wanted]
            jobs += [pool.submit(render_effect, e, folder) for e in read_effects() if not wanted or e['file'] in wanted]
            index = os.path.join(HERE, 'sounds.json')
            kit = json.load(open(index, encoding='utf8')) if wanted and os.path.exists(index) else {}
            kit.update(j.result() for j in jobs)
            with open(index, 'w', encoding='utf8') as f:
                f.write('{\n' + ',\n'.join(f'{json.dumps(k, ensure_ascii=False)}: {json.dumps(v)}' for k, v in kit.items()) + '\n}\n')
        for s in scores:
            if not wanted or os.path.basename(s)[:-4] in wanted:
                check_tune(s)
        names = sorted(f[:-4] for f in os.listdir(os.path.join(HERE, 'ogg')))
        for row in pool.map(check_file, [n for n in names if not wanted or re.sub(r'-\d$', '', n) in wanted]):
            print(row)


if __name__ == '__main__':
    main()
