namespace Builder.Sound;

/// <summary>Generates the basic sounds of which most others consist. Times are in seconds, frequencies in hertz.</summary>
static class Oscillators
{
    /// <summary>Frequencies of a struck material's tones, as multiples of the lowest one.</summary>
    public static readonly double[] Steel = [1, 1.47, 2.09, 2.56, 3.39, 4.08, 5.2], Glass = [1, 2.32, 4.25, 6.63], Wood = [1, 2.57, 4.9];

    public static float[] Make(double seconds, Func<double, double> sample)
    {
        var voice = new float[(int)(seconds * Wave.Rate)];
        for (var i = 0; i < voice.Length; i++)
            voice[i] = (float)sample((double)i / Wave.Rate);
        return voice;
    }

    /// <summary>An envelope that decays exponentially. After <paramref name="decay"/> a thousandth of the amplitude is left.</summary>
    public static double Fall(double time, double decay, double attack = 0.002) => Math.Min(time / attack, 1) * Math.Exp(-6.9 * time / decay);

    /// <summary>An envelope that rises and falls over the whole length.</summary>
    /// <param name="top">time of the maximum, as a fraction of <paramref name="length"/></param>
    public static double Swell(double time, double length, double top = 0.5)
    {
        var part = time / length;
        if (part <= 0 || part >= 1)
            return 0;
        if (part < top)
            return Math.Pow(Math.Sin(part / top * Math.PI / 2), 2);
        return Math.Pow(Math.Cos((part - top) / (1 - top) * Math.PI / 2), 2);
    }

    /// <summary>A sine whose frequency glides, like the sound of a drum or a drop.</summary>
    /// <param name="timeConstant">seconds after which a third of the difference in frequency is left</param>
    public static float[] Glide(double from, double to, double seconds, double timeConstant = 0.05)
    {
        double phase = 0;
        return Make(seconds, time =>
        {
            phase += (to + (from - to) * Math.Exp(-time / timeConstant)) / Wave.Rate;
            return Math.Sin(phase * Math.Tau) * Fall(time, seconds);
        });
    }

    /// <summary>A struck piece of metal, glass or wood. Higher overtones are shorter and quieter.</summary>
    /// <param name="ratios">frequencies of the overtones as multiples of <paramref name="frequency"/>, such as <see cref="Steel"/></param>
    public static float[] Ring(double frequency, double seconds, params double[] ratios)
    {
        var voice = new float[(int)(seconds * Wave.Rate)];
        for (var n = 0; n < ratios.Length; n++)
        {
            var tone = frequency * ratios[n];
            var decay = seconds / (1 + n * 0.45);
            var gain = 1.0 / (1 + n * 0.6);
            // Tones near or above half the sample rate would be distorted.
            if (tone > Wave.Rate * 0.45)
                continue;
            for (var i = 0; i < voice.Length; i++)
            {
                var time = (double)i / Wave.Rate;
                voice[i] += (float)(Math.Sin(time * tone * Math.Tau) * Fall(time, decay) * gain);
            }
        }
        return voice;
    }

    /// <summary>Band-pass noise, which sounds like moving air. Its centre frequency may change over time.</summary>
    /// <param name="sharpness">how narrow the band is</param>
    public static float[] Air(int seed, double seconds, Func<double, double> frequency, Func<double, double> loudness, double sharpness = 1.5)
    {
        var random = new SeededRandom(seed);
        var filter = new Filter();
        return Make(seconds, time =>
        {
            filter.Step(random.Noise(), frequency(time), sharpness);
            return filter.Band * loudness(time);
        });
    }

    /// <summary>Noise below a frequency, like earth, fire and thunder.</summary>
    public static float[] Rumble(int seed, double seconds, double frequency, Func<double, double> loudness)
    {
        var random = new SeededRandom(seed);
        var first = new Filter();
        var second = new Filter();
        return Make(seconds, time =>
        {
            first.Step(random.Noise(), frequency);
            second.Step(first.Low, frequency);
            return second.Low * loudness(time) * 3;
        });
    }

    /// <summary>Adds the given number of short sounds at random times, with random volume and panning.</summary>
    public static Wave Strew(this Wave wave, int seed, int count, double from, double to, Func<SeededRandom, float[]> make, double gain = 1)
    {
        var random = new SeededRandom(seed);
        for (var i = 0; i < count; i++)
        {
            var at = random.Between(from, to);
            var loud = random.Between(0.3, 1);
            var side = random.Between(-0.6, 0.6);
            wave.Add(make(random), at, gain * loud, side);
        }
        return wave;
    }
}
