namespace Builder.Sound;

/// <summary>The instruments of the music. Each public method renders one note.</summary>
static class Instruments
{
    /// <summary>Renders a note as samples.</summary>
    /// <param name="frequency">in hertz</param>
    /// <param name="seconds">how long the note is held before it fades out; plucked, struck and shaken instruments ignore it</param>
    /// <param name="strength">how hard the note is played, 0 to 1</param>
    /// <param name="seed">for random variation</param>
    public delegate float[] Instrument(double frequency, double seconds, double strength, int seed);

    public static float[] Harp(double frequency, double seconds, double strength, int seed) => Pluck(frequency, rings: 4.2, bright: 900 + strength * 4200, place: 0.28, seed);

    /// <summary>Shorter and brighter than the harp, plucked closer to the string's end.</summary>
    public static float[] Lute(double frequency, double seconds, double strength, int seed) => Pluck(frequency, rings: 2.6, bright: 1500 + strength * 5500, place: 0.13, seed);

    /// <summary>A plucked string by Karplus-Strong synthesis: looped noise that a low-pass filter dampens.</summary>
    /// <param name="rings">decay time of a string of 220 Hz, in seconds; higher strings fade sooner</param>
    /// <param name="bright">cutoff frequency of the noise, in hertz</param>
    /// <param name="place">where the string is plucked, as a fraction of its length</param>
    static float[] Pluck(double frequency, double rings, double bright, double place, int seed)
    {
        // High notes need less damping, because they pass through the loop more often.
        var loss = 0.36 * Math.Clamp(Math.Pow(200 / frequency, 0.4), 0.35, 1);
        var period = Wave.Rate / frequency - loss / (1 - loss);
        var length = (int)period;
        // Without this fraction of a sample, high notes would be out of tune.
        var rest = period - length;
        var allpass = (1 - rest) / (1 + rest);
        var loop = Strike(length, place, bright, new SeededRandom(seed));
        var seconds = rings * Math.Clamp(Math.Pow(220 / frequency, 0.45), 0.3, 1.5);
        // Makes the tone 60 dB quieter by its end.
        var keep = Math.Exp(-6.9 / (seconds * frequency));
        double mild = 0, input = 0, output = 0;
        var at = 0;
        return Oscillators.Make(seconds, time =>
        {
            var now = loop[at];
            mild += (now - mild) * (1 - loss);
            output = allpass * (mild * keep - output) + input;
            input = mild * keep;
            loop[at] = output;
            at++;
            if (at == length)
                at = 0;
            return now * Math.Min(1, time / 0.0015) * Math.Min(1, (seconds - time) / 0.05);
        });
    }

    /// <summary>Returns the noise burst that makes a plucked string vibrate, at a fixed loudness.</summary>
    static double[] Strike(int length, double place, double bright, SeededRandom random)
    {
        var noise = new double[length];
        double soft = 0;
        var follows = 1 - Math.Exp(-Math.Tau * bright / Wave.Rate);
        for (var i = 0; i < length; i++)
        {
            soft += (random.Between(-1, 1) - soft) * follows;
            noise[i] = soft;
        }
        // Removes the overtones that have a node where the string is plucked.
        var finger = Math.Max(1, (int)(length * place));
        var plucked = new double[length];
        for (var i = 0; i < length; i++)
            plucked[i] = noise[i] - noise[(i + finger) % length];
        var mean = plucked.Average();
        var power = Math.Sqrt(plucked.Average(sample => sample * sample)) + 1e-9;
        for (var i = 0; i < length; i++)
            plucked[i] = (plucked[i] - mean) / power * 0.4;
        return plucked;
    }

    /// <summary>Distant strings with a slow attack, as a background.</summary>
    public static float[] Pad(double frequency, double seconds, double strength, int seed) =>
        Choir(Bowed(frequency, 1.7 - strength * 0.3), frequency, seconds, attack: 0.7, release: 1.1, seed);

    /// <summary>A string section whose notes begin and end quickly.</summary>
    public static float[] Strings(double frequency, double seconds, double strength, int seed) =>
        Choir(Bowed(frequency, 1.35 - strength * 0.35), frequency, seconds, attack: 0.025, release: 0.14, seed);

    static double[] Bowed(double frequency, double falloff) => Cycle(frequency, n => 1 / Math.Pow(n, falloff) * (n > 12 ? 0.5 : 1));

    /// <summary>A choir that sings "ah".</summary>
    public static float[] Singers(double frequency, double seconds, double strength, int seed)
    {
        var cycle = Cycle(frequency, n => (n == 1 ? 0.55 : 0) + Mouth(n * frequency) * (0.6 + strength * 0.4));
        return Choir(cycle, frequency, seconds, attack: 0.28, release: 0.6, seed);

        // The formants of the vowel, which are the same for all notes.
        static double Mouth(double tone) => Resonance(tone, frequency: 650, width: 260) + 0.6 * Resonance(tone, 1080, 240) + 0.22 * Resonance(tone, 2700, 500);
    }

    /// <summary>A cello, with vibrato on long notes.</summary>
    public static float[] Cello(double frequency, double seconds, double strength, int seed)
    {
        var cycle = Cycle(frequency, n => Body(n * frequency) / Math.Pow(n, 1.45 - strength * 0.35));
        var random = new SeededRandom(seed);
        double phase = random.Next(), grain = 0;
        return Oscillators.Make(seconds + 0.22, time =>
        {
            var late = Math.Clamp((time - 0.18) / 0.5, 0, 1);
            var vibrato = Math.Sin(time * 5.3 * Math.Tau) * late;
            // The noise of the bow.
            grain += (random.Between(-1, 1) - grain) * 0.06;
            phase += frequency * (1 + 0.0042 * vibrato + 0.002 * grain) / Wave.Rate;
            return Read(cycle, phase) * (1 + 0.1 * vibrato + 0.25 * grain) * Held(time, seconds, attack: 0.09, release: 0.22);
        });

        // The resonances of the wooden body.
        static double Body(double tone) => 0.5 + Resonance(tone, frequency: 230, width: 90) + 0.8 * Resonance(tone, 460, 130) + 0.6 * Resonance(tone, 1500, 600);
    }

    /// <summary>Returns how much a resonance amplifies a tone: 1 at <paramref name="frequency"/>, less elsewhere.</summary>
    static double Resonance(double tone, double frequency, double width) => Math.Exp(-Math.Pow((tone - frequency) / width, 2));

    /// <summary>A horn, whose notes begin bright and then become duller.</summary>
    public static float[] Horn(double frequency, double seconds, double strength, int seed)
    {
        var mild = Cycle(frequency, n => 1 / Math.Pow(n, 2.2));
        var bright = Cycle(frequency, n => 1 / Math.Pow(n, 1.1));
        double phase = 0;
        return Oscillators.Make(seconds + 0.2, time =>
        {
            phase += frequency * (1 + 0.003 * Math.Sin(time * 5.1 * Math.Tau) * Math.Min(1, time / 0.6)) / Wave.Rate;
            var open = Math.Min(1, time / 0.09) * Math.Exp(-time * 0.9) * strength;
            return (Read(mild, phase) * (1 - open) + Read(bright, phase) * open) * Held(time, seconds, attack: 0.06, release: 0.2);
        });
    }

    /// <summary>Plays a tone three times at once, slightly detuned.</summary>
    /// <param name="cycle">one wave of the tone</param>
    static float[] Choir(double[] cycle, double frequency, double seconds, double attack, double release, int seed)
    {
        var random = new SeededRandom(seed);
        double[] phases = [random.Next(), random.Next(), random.Next()];
        double[] apart = [1, 1.0028, 0.9974];
        var wave = random.Next();
        return Oscillators.Make(seconds + release, time =>
        {
            double sum = 0;
            var sway = 1 + 0.0012 * Math.Sin((time * 4.3 + wave) * Math.Tau);
            for (var i = 0; i < phases.Length; i++)
            {
                phases[i] += frequency * apart[i] * sway / Wave.Rate;
                sum += Read(cycle, phases[i]);
            }
            return sum / 3 * Held(time, seconds, attack, release);
        });
    }

    /// <summary>A wooden flute: nearly a sine, with some breath, and vibrato on long notes.</summary>
    public static float[] Flute(double frequency, double seconds, double strength, int seed)
    {
        var cycle = Cycle(frequency, n => n switch { 1 => 1, 2 => 0.22 + strength * 0.14, 3 => 0.12, 4 => 0.04, 5 => 0.02, _ => 0 });
        var random = new SeededRandom(seed);
        var breath = new Filter();
        double phase = 0;
        return Oscillators.Make(seconds + 0.12, time =>
        {
            var late = Math.Clamp((time - 0.25) / 0.5, 0, 1);
            var vibrato = Math.Sin(time * 4.9 * Math.Tau) * late;
            // At the start the tone slides up to its frequency.
            phase += frequency * (1 + 0.0035 * vibrato - 0.012 * Math.Exp(-time / 0.025)) / Wave.Rate;
            breath.Step(random.Between(-1, 1), frequency * 2, sharpness: 3);
            var air = breath.Band * (0.035 + 0.16 * Math.Exp(-time / 0.04));
            return (Read(cycle, phase) * (1 + 0.08 * vibrato) + air) * Held(time, seconds, attack: 0.055, release: 0.12);
        });
    }

    public static float[] Bell(double frequency, double seconds, double strength, int seed) => Oscillators.Ring(frequency, 2.4, 1, 2.005, 2.76, 4.07, 5.4);

    /// <summary>A hand drum. Low ones sound longer.</summary>
    /// <param name="seconds">not used, because the tone of a drum cannot be held</param>
    public static float[] Drum(double frequency, double seconds, double strength, int seed)
    {
        var skin = Oscillators.Glide(from: frequency * (1.5 + strength * 0.5), frequency, seconds: 0.35 + 25 / frequency, timeConstant: 0.03);
        var hand = Oscillators.Air(seed, seconds: 0.06, _ => frequency * 9, time => Oscillators.Fall(time, decay: 0.05) * (0.3 + strength * 0.5), sharpness: 0.8);
        for (var i = 0; i < hand.Length; i++)
            skin[i] += hand[i];
        return skin;
    }

    public static float[] Marimba(double frequency, double seconds, double strength, int seed) =>
        Oscillators.Ring(frequency, 0.55 * Math.Clamp(Math.Sqrt(440 / frequency), 0.6, 1.8), 1, 3.93, 9.24);

    public static float[] Shaker(double frequency, double seconds, double strength, int seed) =>
        Oscillators.Air(seed, seconds: 0.12, _ => 6500, time => Oscillators.Fall(time, decay: 0.09, attack: 0.012), sharpness: 1.2);

    /// <summary>The envelope of a note that is held for <paramref name="seconds"/> and then released.</summary>
    static double Held(double time, double seconds, double attack, double release) =>
        Ease(time / attack) * (time < seconds ? 1 : Ease(1 - (time - seconds) / release));

    static double Ease(double part)
    {
        if (part >= 1)
            return 1;
        return part <= 0 ? 0 : part * part * (3 - 2 * part);
    }

    /// <summary>Returns one wave of a tone with its audible overtones.</summary>
    /// <param name="overtone">returns the volume of the n-th harmonic; the first harmonic is the fundamental tone</param>
    static double[] Cycle(double frequency, Func<int, double> overtone)
    {
        var cycle = new double[1024];
        var last = Math.Min(40, (int)(15000 / frequency));
        for (var n = 1; n <= last; n++)
        {
            var gain = overtone(n);
            if (gain <= 0)
                continue;
            for (var i = 0; i < cycle.Length; i++)
                cycle[i] += Math.Sin((double)i * n / cycle.Length * Math.Tau) * gain;
        }
        // Makes notes close to a resonance as loud as others.
        var power = Math.Sqrt(cycle.Average(sample => sample * sample));
        for (var i = 0; i < cycle.Length; i++)
            cycle[i] *= 0.75 / power;
        return cycle;
    }

    /// <summary>Returns the value of a wave at a phase in cycles. Ignores whole cycles.</summary>
    static double Read(double[] cycle, double phase)
    {
        var at = (phase - Math.Floor(phase)) * cycle.Length;
        var i = (int)at;
        var from = cycle[i % cycle.Length];
        var to = cycle[(i + 1) % cycle.Length];
        return from + (to - from) * (at - i);
    }
}
