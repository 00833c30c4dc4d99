namespace Builder.Sound;

/// <summary>Adds the reverberation of a room, with comb filters and then allpass filters.</summary>
static class Reverb
{
    /// <summary>Delays of the left channel's comb and allpass filters, in samples. Common factors would make echoes coincide.</summary>
    static readonly int[] Echoes = [1117, 1187, 1283, 1361, 1423, 1487, 1549, 1619], Blurs = [557, 443, 347, 227];

    /// <summary>Samples by which the delays of the right channel are longer.</summary>
    const int OtherSide = 26;

    /// <summary>Cutoff frequencies in hertz. Echoes are weaker below <c>Deep</c> and above <c>Bright</c>.</summary>
    const double Deep = 190, Bright = 4200;

    /// <param name="volume">volume of the echoes, 0 to 1</param>
    /// <param name="roomSize">0 for a chamber, 1 for a cathedral</param>
    public static Wave AddReverb(this Wave wave, double volume, double roomSize = 0.6)
    {
        var left = new float[wave.Left.Length];
        var right = new float[wave.Left.Length];
        Fill(wave, left, longer: 0, roomSize);
        Fill(wave, right, OtherSide, roomSize);
        for (var i = 0; i < left.Length; i++)
        {
            wave.Left[i] = (float)(wave.Left[i] * (1 - volume * 0.5) + left[i] * volume);
            wave.Right[i] = (float)(wave.Right[i] * (1 - volume * 0.5) + right[i] * volume);
        }
        return wave;
    }

    /// <summary>Writes the echoes of a sound, without the sound itself.</summary>
    /// <param name="longer">number of samples that is added to each delay</param>
    static void Fill(Wave wave, float[] room, int longer, double roomSize)
    {
        var feedback = 0.72 + roomSize * 0.25;
        var dark = Math.Exp(-Math.Tau * Bright / Wave.Rate);
        var echoes = Echoes.Select(samples => new Delay(samples + longer)).ToArray();
        var blurs = Blurs.Select(samples => new Delay(samples + longer)).ToArray();
        var damped = new double[echoes.Length];
        double deep = 0;
        var follows = 1 - Math.Exp(-Math.Tau * Deep / Wave.Rate);
        // A loop begins with the echoes of its last four seconds.
        if (wave.Loops)
            Play(from: Math.Max(0, room.Length - 4 * Wave.Rate));
        Play(from: 0);

        void Play(int from)
        {
            for (var i = from; i < room.Length; i++)
            {
                var dry = (wave.Left[i] + wave.Right[i]) * 0.5;
                // Removes the tones below Deep, because their echoes would hum.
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

        /// <summary>Returns a reference to the oldest value, which the caller replaces with the newest.</summary>
        public ref double Next()
        {
            _at++;
            if (_at >= _samples.Length)
                _at = 0;
            return ref _samples[_at];
        }
    }
}
