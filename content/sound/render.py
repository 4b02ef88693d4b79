#!/usr/bin/env python3
"""Renders the whole sound kit: score/*.txt and effects.txt become ogg/*.ogg and sounds.json.

    python3 render.py            everything
    python3 render.py city tap   only these files
    python3 render.py --check    checks the tunes and measures the finished files, renders nothing

Needs the Debian packages fluidsynth, fluid-soundfont-gm, sox and vorbis-tools.
SOUNDFONT may name another General MIDI soundfont; the balance is tuned for this one.
"""
import json
import os
import random
import re
import shutil
import sys
import tempfile
from concurrent.futures import ProcessPoolExecutor

from checks import check_file, check_tune
from effects import read_effects, render_effect
from scores import midi, play_score, read_score, swung
from studio import HERE, RATE, encode, loudness, perform, run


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


def main():
    missing = [program for program in ('fluidsynth', 'sox', 'oggenc') if not shutil.which(program)]
    if missing:
        sys.exit(f'render.py needs {", ".join(missing)}: the packages are named in its first lines')
    wanted = [w for w in sys.argv[1:] if w != '--check']
    scores = sorted(os.path.join(HERE, 'score', f) for f in os.listdir(os.path.join(HERE, 'score')))
    unknown = set(wanted) - {os.path.basename(s)[:-4] for s in scores} - {e['file'] for e in read_effects()}
    if unknown:
        sys.exit(f'no score and no effect is called {", ".join(unknown)}')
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
