namespace Builder.Sound;

/// <summary>The room around a sound: echoes that come back ever softer and darker, other ones on each side.</summary>
static class Reverb
{
    // Lengths in samples that have no common factor: their echoes never fall together.
    static readonly int[] Echoes = [557, 593, 641, 677, 709, 743, 773, 809], Blurs = [277, 223, 173, 113];
    const int OtherSide = 13;
    /// <summary>Deep tones would fill the room with a hum.</summary>
    const double Deep = 190;

    /// <param name="share">of the room in what is heard</param>
    /// <param name="length">0 a chamber, 1 a cathedral</param>
    public static Wave In(this Wave wave, double share, double length = 0.6, double dark = 0.35)
    {
        var (left, right) = (new float[wave.Left.Length], new float[wave.Left.Length]);
        Fill(wave, left, 0, length, dark);
        Fill(wave, right, OtherSide, length, dark);
        for (int i = 0; i < left.Length; i++)
        {
            wave.Left[i] = (float)(wave.Left[i] * (1 - share * 0.5) + left[i] * share);
            wave.Right[i] = (float)(wave.Right[i] * (1 - share * 0.5) + right[i] * share);
        }
        return wave;
    }

    static void Fill(Wave wave, float[] room, int longer, double length, double dark)
    {
        double back = 0.72 + length * 0.25;
        var echoes = Echoes.Select(samples => new double[samples + longer]).ToArray();
        var blurs = Blurs.Select(samples => new double[samples + longer]).ToArray();
        var damped = new double[echoes.Length];
        double deep = 0, follows = 1 - Math.Exp(-Math.Tau * Deep / Wave.Rate);
        // A loop begins in a room that is still full of its end.
        for (int round = wave.Loops ? 0 : 1, step = 0; round < 2; round++)
        {
            for (int i = 0; i < room.Length; i++, step++)
            {
                double dry = (wave.Left[i] + wave.Right[i]) * 0.5, sum = 0;
                deep += (dry - deep) * follows;
                dry -= deep;
                for (int n = 0; n < echoes.Length; n++)
                {
                    ref double slot = ref echoes[n][step % echoes[n].Length];
                    sum += slot;
                    damped[n] = slot * (1 - dark) + damped[n] * dark;
                    slot = dry + damped[n] * back;
                }
                sum /= echoes.Length;
                foreach (var blur in blurs)
                {
                    ref double slot = ref blur[step % blur.Length];
                    double late = slot;
                    slot = sum + late * 0.5;
                    sum = late - sum * 0.5;
                }
                room[i] = (float)(sum * 1.6);
            }
        }
    }
}
