using System.Text;

namespace Builder.Sound;

/// <summary>A stereo sound. Voices that outlast a loop continue at its beginning.</summary>
sealed class Wave(double seconds, bool loops = false)
{
    /// <summary>Samples per second.</summary>
    public const int Rate = 44100;

    /// <summary>Maximum amplitude, which leaves room for several sounds at once.</summary>
    const double MaxAmplitude = 0.5;

    public float[] Left { get; } = new float[(int)(seconds * Rate)];
    public float[] Right { get; } = new float[(int)(seconds * Rate)];
    public bool Loops { get; } = loops;
    public double Seconds => (double)Left.Length / Rate;

    /// <summary>Mixes a voice into the sound.</summary>
    /// <param name="at">start in seconds</param>
    /// <param name="side">panning: -1 left, 1 right</param>
    public Wave Add(float[] voice, double at = 0, double gain = 1, double side = 0)
    {
        var start = (int)Math.Round(at * Rate);
        var first = Math.Max(0, -start);
        var count = Loops ? voice.Length : Math.Min(voice.Length, Left.Length - start);
        // Constant-power panning keeps the total power the same at each position.
        var angle = (side + 1) * Math.PI / 4;
        var left = (float)(gain * Math.Cos(angle) * Math.Sqrt(2));
        var right = (float)(gain * Math.Sin(angle) * Math.Sqrt(2));
        var to = (start + first) % Left.Length;
        for (var i = first; i < count; i++)
        {
            Left[to] += voice[i] * left;
            Right[to] += voice[i] * right;
            to++;
            if (to == Left.Length)
                to = 0;
        }
        return this;
    }

    /// <summary>Mixes both channels to mono, for sounds that the game plays at a position in the world.</summary>
    public Wave FromOnePlace()
    {
        for (var i = 0; i < Left.Length; i++)
        {
            var middle = (Left[i] + Right[i]) / 2;
            Left[i] = middle;
            Right[i] = middle;
        }
        return this;
    }

    /// <summary>Changes the volume to a given loudness, and compresses the peaks that would be too high.</summary>
    /// <param name="loudness">in LUFS: for a loop its mean loudness, for other sounds that of the loudest 400 ms</param>
    public Wave Level(double loudness)
    {
        const double knee = MaxAmplitude * 0.6;
        // Compressed peaks make the sound quieter, so it is measured again.
        for (var round = 0; round < 3; round++)
        {
            var missing = loudness - Loudness.Of(this);
            if (round > 0 && Math.Abs(missing) < 0.1)
                break;
            var gain = Math.Pow(10, missing / 20);
            Each(sample => (float)(Math.Sign(sample) * Compress(Math.Abs(sample * gain))));
        }
        return this;

        static double Compress(double loud) => loud < knee ? loud : knee + (MaxAmplitude - knee) * Math.Tanh((loud - knee) / (MaxAmplitude - knee));
    }

    /// <summary>Roughly halves the differences in loudness between a loop's passages.</summary>
    public Wave EvenLoudness()
    {
        // Half the length of a passage: one second, in steps of 10 ms.
        const int around = 100;
        var energy = Loudness.Energy(this);
        var gains = new double[energy.Length];
        var mean = energy.Average();
        var near = Enumerable.Range(-around, 2 * around).Sum(At);
        for (var i = 0; i < gains.Length; i++)
        {
            // Corrects half of the difference in decibels. The square root of the energy ratio would correct all of it.
            // Math.Max limits how much quiet passages are amplified.
            gains[i] = Math.Pow(mean * 2 * around / Math.Max(near, mean), 0.25);
            near += At(i + around) - At(i - around);
        }
        for (var i = 0; i < Left.Length; i++)
        {
            var step = (double)i / Loudness.Step;
            var from = gains[(int)step];
            var to = gains[((int)step + 1) % gains.Length];
            var gain = from + (to - from) * (step % 1);
            Left[i] *= (float)gain;
            Right[i] *= (float)gain;
        }
        return this;

        double At(int i) => energy[(i + energy.Length) % energy.Length];
    }

    /// <summary>Fades the sound out linearly over its last seconds.</summary>
    public Wave FadeEnd(double seconds)
    {
        var length = Math.Min(Left.Length, (int)(seconds * Rate));
        for (var i = 0; i < length; i++)
        {
            var at = Left.Length - 1 - i;
            Left[at] *= (float)i / length;
            Right[at] *= (float)i / length;
        }
        return this;
    }

    /// <summary>Writes a 16-bit WAV file, in mono if the left and right channels are equal.</summary>
    public void Write(string path)
    {
        var isStereo = !Left.AsSpan().SequenceEqual(Right);
        var channels = isStereo ? 2 : 1;
        var size = Left.Length * channels * 2;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16); // length of the format
        file.Write((short)1); // PCM
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        for (var i = 0; i < Left.Length; i++)
        {
            file.Write(ToShort(Left[i]));
            if (isStereo)
                file.Write(ToShort(Right[i]));
        }
    }

    static short ToShort(float sample) => (short)Math.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);

    void Each(Func<float, float> change)
    {
        for (var i = 0; i < Left.Length; i++)
        {
            Left[i] = change(Left[i]);
            Right[i] = change(Right[i]);
        }
    }
}
