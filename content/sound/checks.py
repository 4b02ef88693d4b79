"""Checks the tunes, and measures the finished files."""
import os

from scores import chord, play_score, read_score
from studio import HERE, RATE, loudness, peak, run, samples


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
