"""Effects: what things are made of, and the recipes of effects.txt."""
import array
import math
import os
import random

from scores import DRUM, PROGRAM, midi, note
from studio import HERE, RATE, encode, loudness, peak, perform, run, samples

EVEN = dict(glock=-3, marimba=-3, clarinet=-5, pizzicato=-3, vibes=2, kalimba=2, taiko=-3)  # dB that make effects' instruments alike

# ---------------------------------------------------------------- what things are made of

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


# ---------------------------------------------------------------- recipes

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
