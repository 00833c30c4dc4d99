namespace Builder.Sound;

/// <summary>Measures the loudness of stereo sounds in LUFS (ITU-R BS.1770), which weighs frequencies as the ear does.</summary>
static class Loudness
{
    /// <summary>Length of a section whose loudness is measured: 400 ms, in samples.</summary>
    const int Window = Wave.Rate * 4 / 10;

    /// <summary>Length of a measuring step: 10 ms, in samples.</summary>
    public const int Step = Wave.Rate / 100;

    /// <returns>loudness in LUFS: the mean of loops, the loudest 400 ms of other sounds</returns>
    public static double Of(Wave wave)
    {
        var energy = Energy(wave);
        var power = wave.Loops ? energy.Sum() / wave.Left.Length : LoudestWindow(energy);
        return -0.691 + 10 * Math.Log10(power + 1e-12);
    }

    /// <summary>Returns the mean power of the loudest 400 ms. Shorter sounds are extended with silence.</summary>
    /// <param name="energy">for each 10 ms of the sound, the sum of the squared samples</param>
    static double LoudestWindow(double[] energy)
    {
        double loudest = 0;
        for (var from = 0; from < energy.Length; from++)
            loudest = Math.Max(loudest, energy.Skip(from).Take(Window / Step).Sum() / Window);
        return loudest;
    }

    /// <summary>Returns the energy of each 10 ms, weighted by the ear's sensitivity.</summary>
    public static double[] Energy(Wave wave)
    {
        var energy = new double[(wave.Left.Length + Step - 1) / Step];
        Weigh(wave.Left, energy);
        Weigh(wave.Right, energy);
        return energy;
    }

    /// <summary>Applies the K-weighting of ITU-R BS.1770 to a channel's samples, and adds their energy to <paramref name="energy"/>.</summary>
    static void Weigh(float[] samples, double[] energy)
    {
        // A listener's head amplifies frequencies above about 1,700 Hz by 4 dB.
        var head = Shelf(frequency: 1681.97, decibels: 3.99984, sharpness: 0.70718);
        // Frequencies below about 40 Hz are hardly heard.
        var deep = HighPass(frequency: 38.1355, sharpness: 0.50033);
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = deep.Step(head.Step(samples[i]));
            energy[i / Step] += heard * heard;
        }
    }

    /// <summary>Creates the filter that raises high frequencies.</summary>
    static Biquad Shelf(double frequency, double decibels, double sharpness)
    {
        // Computes the coefficients, because ITU-R BS.1770 lists them only for 48 kHz.
        var k = Math.Tan(Math.PI * frequency / Wave.Rate);
        var high = Math.Pow(10, decibels / 20);
        var band = Math.Pow(high, 0.49967);
        var a0 = 1 + k / sharpness + k * k;
        var b0 = (high + band * k / sharpness + k * k) / a0;
        var b1 = 2 * (k * k - high) / a0;
        var b2 = (high - band * k / sharpness + k * k) / a0;
        return new Biquad(b0, b1, b2, a1: 2 * (k * k - 1) / a0, a2: (1 - k / sharpness + k * k) / a0);
    }

    static Biquad HighPass(double frequency, double sharpness)
    {
        var k = Math.Tan(Math.PI * frequency / Wave.Rate);
        var a0 = 1 + k / sharpness + k * k;
        return new Biquad(b0: 1, b1: -2, b2: 1, a1: 2 * (k * k - 1) / a0, a2: (1 - k / sharpness + k * k) / a0);
    }

    sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double _first, _second;

        public double Step(double sample)
        {
            var result = b0 * sample + _first;
            _first = b1 * sample - a1 * result + _second;
            _second = b2 * sample - a2 * result;
            return result;
        }
    }
}
