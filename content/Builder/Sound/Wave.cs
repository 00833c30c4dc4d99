using System.Text;

namespace Builder.Sound;

/// <summary>A sound while it is made: two channels, into which others are mixed. What goes on after the end of a loop is heard at its beginning.</summary>
sealed class Wave(double seconds, bool loops = false)
{
    public const int Rate = 22050;
    const double Loudest = 0.89;

    public float[] Left { get; } = new float[(int)(seconds * Rate)];
    public float[] Right { get; } = new float[(int)(seconds * Rate)];
    public bool Loops { get; } = loops;
    public double Seconds => (double)Left.Length / Rate;

    /// <param name="side">-1 left, 1 right</param>
    public Wave Add(float[] voice, double at = 0, double gain = 1, double side = 0)
    {
        int start = (int)Math.Round(at * Rate), count = Loops ? voice.Length : Math.Min(voice.Length, Left.Length - start);
        // The power of both together stays the same on the way from one side to the other.
        double angle = (side + 1) * Math.PI / 4;
        float left = (float)(gain * Math.Cos(angle) * Math.Sqrt(2)), right = (float)(gain * Math.Sin(angle) * Math.Sqrt(2));
        for (int i = Math.Max(0, -start); i < count; i++)
        {
            int to = (start + i) % Left.Length;
            Left[to] += voice[i] * left;
            Right[to] += voice[i] * right;
        }
        return this;
    }

    /// <summary>Makes the highest peak as loud as a file may be, times the level.</summary>
    public Wave Level(double level = 1)
    {
        float peak = 1e-9f;
        for (int i = 0; i < Left.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
        return Each(sample => (float)(sample * Loudest * level / peak));
    }

    /// <summary>Gives pieces of music the same loudness, and rounds off what would then be too loud.</summary>
    /// <param name="decibels">the mean, below the loudest that a file can hold</param>
    public Wave Even(double decibels)
    {
        const double knee = 0.6;
        double mean = Math.Sqrt((Left.Sum(sample => (double)sample * sample) + Right.Sum(sample => (double)sample * sample)) / (2 * Left.Length));
        double gain = Math.Pow(10, decibels / 20) / mean;
        return Each(sample =>
        {
            double loud = Math.Abs(sample * gain);
            return (float)(Math.Sign(sample) * (loud < knee ? loud : knee + (Loudest - knee) * Math.Tanh((loud - knee) / (Loudest - knee))));
        });
    }

    /// <summary>Lets a sound that is cut off end in silence.</summary>
    public Wave FadeEnd(double seconds)
    {
        int length = Math.Min(Left.Length, (int)(seconds * Rate));
        for (int i = 0; i < length; i++)
        {
            int at = Left.Length - 1 - i;
            Left[at] *= (float)i / length;
            Right[at] *= (float)i / length;
        }
        return this;
    }

    /// <summary>A WAV file with 16 bits a sample.</summary>
    public void Write(string path, bool stereo)
    {
        int channels = stereo ? 2 : 1, size = Left.Length * channels * 2;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        for (int i = 0; i < Left.Length; i++)
        {
            if (stereo)
            {
                file.Write(ToShort(Left[i]));
                file.Write(ToShort(Right[i]));
            }
            else
                file.Write(ToShort((Left[i] + Right[i]) / 2));
        }
    }

    static short ToShort(float sample) => (short)Math.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);

    Wave Each(Func<float, float> change)
    {
        for (int i = 0; i < Left.Length; i++)
        {
            Left[i] = change(Left[i]);
            Right[i] = change(Right[i]);
        }
        return this;
    }
}
