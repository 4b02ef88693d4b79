"""What plays, measures and writes sounds: the programs fluidsynth, sox and oggenc."""
import array
import math
import os
import re
import subprocess

HERE = os.path.dirname(os.path.abspath(__file__))
RATE = 44100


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
