namespace Builder.Sound;

/// <summary>The room around a sound: echoes that come back ever softer and darker, other ones on each side.</summary>
static class Reverb
{
    // Lengths in samples that have no common factor: their echoes never fall together.
    static readonly int[] Echoes = [1117, 1187, 1283, 1361, 1423, 1487, 1549, 1619], Blurs = [557, 443, 347, 227];

    const int OtherSide = 26;

    /// <summary>Deep tones would fill the room with a hum; each echo loses what is above the bright ones.</summary>
    const double Deep = 190, Bright = 4200;

    /// <param name="share">of the room in what is heard</param>
    /// <param name="length">0 a chamber, 1 a cathedral</param>
    public static Wave In(this Wave wave, double share, double length = 0.6)
    {
        var left = new float[wave.Left.Length];
        var right = new float[wave.Left.Length];
        Fill(wave, left, 0, length);
        Fill(wave, right, OtherSide, length);
        for (var i = 0; i < left.Length; i++)
        {
            wave.Left[i] = (float)(wave.Left[i] * (1 - share * 0.5) + left[i] * share);
            wave.Right[i] = (float)(wave.Right[i] * (1 - share * 0.5) + right[i] * share);
        }
        return wave;
    }

    static void Fill(Wave wave, float[] room, int longer, double length)
    {
        var feedback = 0.72 + length * 0.25;
        var dark = Math.Exp(-Math.Tau * Bright / Wave.Rate);
        var echoes = Echoes.Select(samples => new Delay(samples + longer)).ToArray();
        var blurs = Blurs.Select(samples => new Delay(samples + longer)).ToArray();
        var damped = new double[echoes.Length];
        double deep = 0;
        var follows = 1 - Math.Exp(-Math.Tau * Deep / Wave.Rate);
        // A loop's last four seconds are played twice, so that it begins with the echoes of its end.
        if (wave.Loops)
            Play(Math.Max(0, room.Length - 4 * Wave.Rate));
        Play(0);

        void Play(int from)
        {
            for (var i = from; i < room.Length; i++)
            {
                var dry = (wave.Left[i] + wave.Right[i]) * 0.5;
                deep += (dry - deep) * follows;
                dry -= deep;
                double sum = 0;
                for (var n = 0; n < echoes.Length; n++)
                {
                    ref var slot = ref echoes[n].Next();
                    sum += slot;
                    damped[n] = slot * (1 - dark) + damped[n] * dark;
                    slot = dry + damped[n] * feedback;
                }
                sum /= echoes.Length;
                foreach (var blur in blurs)
                {
                    ref var slot = ref blur.Next();
                    var late = slot;
                    slot = sum + late * 0.5;
                    sum = late - sum * 0.5;
                }
                room[i] = (float)(sum * 1.6);
            }
        }
    }

    sealed class Delay(int samples)
    {
        readonly double[] _samples = new double[samples];
        int _at;

        public ref double Next()
        {
            _at++;
            if (_at >= _samples.Length)
                _at = 0;
            return ref _samples[_at];
        }
    }
}
