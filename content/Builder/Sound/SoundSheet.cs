using System.Numerics;
using SkiaSharp;

namespace Builder.Sound;

/// <summary>Draws and measures sounds: <c>Builder sound-sheet OUT.png [NAME ...]</c>.</summary>
static class SoundSheet
{
    /// <summary>Size of each sound's picture in pixels.</summary>
    const int Width = 1500, Height = 150;

    /// <summary>Number of samples for a spectrum.</summary>
    const int Window = 1024;

    /// <param name="names">draws only sounds whose path contains one of these texts; if empty, all sounds</param>
    public static void Draw(string file, string[] names)
    {
        var recipes = SoundStep.Recipes.Where(recipe => names.Length == 0 || names.Any(recipe.Path.Contains)).ToArray();
        using var sheet = new SKBitmap(Width, Height * recipes.Length);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 14);
        using var white = new SKPaint { Color = SKColors.White };
        var waves = recipes.AsParallel().AsOrdered().Select(recipe => recipe.Make()).ToArray();
        for (var i = 0; i < recipes.Length; i++)
        {
            var figures = $"{recipes[i].Path}: {Describe(waves[i])}";
            Console.WriteLine(figures);
            DrawWave(sheet, i * Height, waves[i]);
            canvas.DrawText(figures, 8, i * Height + 18, SKTextAlign.Left, font, white);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    static string Describe(Wave wave)
    {
        double peak = wave.Left.Concat(wave.Right).Max(sample => Math.Abs(sample));
        // A loop's seam is audible if neighbouring samples differ most there.
        double seam = Math.Abs(wave.Left[0] - wave.Left[^1]);
        double steps = wave.Left.Zip(wave.Left.Skip(1), (a, b) => Math.Abs(a - b)).Max();
        return $"{wave.Seconds:0.00} s, peak {Decibels(peak):0.0} dB, {Loudness.Of(wave):0.0} LUFS, step at the seam {seam:0.0000} of at most {steps:0.0000}";
    }

    static double Decibels(double amplitude) => 20 * Math.Log10(amplitude + 1e-9);

    static void DrawWave(SKBitmap sheet, int top, Wave wave)
    {
        const int loud = Height / 3, tones = Height - loud - 4;
        for (var x = 0; x < Width; x++)
        {
            var from = (int)((long)x * wave.Left.Length / Width);
            var to = Math.Max(from + 1, (int)((long)(x + 1) * wave.Left.Length / Width));
            float peak = 0;
            for (var i = from; i < to; i++)
                peak = Math.Max(peak, Math.Abs(wave.Left[i] + wave.Right[i]) / 2);
            for (var y = 0; y < loud; y++)
                sheet.SetPixel(x, top + loud - y, y <= peak * loud ? new SKColor(230, 180, 90) : new SKColor(30, 26, 22));
            var spectrum = Spectrum(wave.Left, from);
            for (var y = 0; y < tones; y++)
            {
                // Eight octaves above 40 Hz, from bottom to top.
                var frequency = 40 * Math.Pow(2, 8.0 * y / tones);
                var bin = Math.Min(Window / 2 - 1, (int)(frequency * Window / Wave.Rate));
                // 0 at -70 dB or less, 1 at 0 dB.
                var level = Math.Clamp((Decibels(spectrum[bin]) + 70) / 70, 0, 1);
                sheet.SetPixel(x, top + Height - 2 - y, new SKColor((byte)(255 * Math.Pow(level, 0.8)), (byte)(220 * level * level), (byte)(40 + 110 * level * (1 - level))));
            }
        }
    }

    static double[] Spectrum(float[] samples, int from)
    {
        var data = new Complex[Window];
        // Applies a Hann window. The samples after the sound's end stay 0.
        for (var i = 0; i < Window && from + i < samples.Length; i++)
            data[i] = samples[from + i] * (0.5 - 0.5 * Math.Cos(i * Math.Tau / Window));
        Transform(data);
        // Scales the spectrum, so that a sine of amplitude 1 gets the magnitude 1.
        return [.. data.Take(Window / 2).Select(value => value.Magnitude / (Window / 4))];
    }

    /// <summary>Replaces the data by its fast Fourier transform. The length must be a power of 2.</summary>
    static void Transform(Complex[] data)
    {
        if (data.Length == 1)
            return;
        var even = new Complex[data.Length / 2];
        var odd = new Complex[data.Length / 2];
        for (var i = 0; i < even.Length; i++)
        {
            even[i] = data[2 * i];
            odd[i] = data[2 * i + 1];
        }
        Transform(even);
        Transform(odd);
        for (var i = 0; i < even.Length; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.Tau * i / data.Length);
            data[i] = even[i] + turned;
            data[i + even.Length] = even[i] - turned;
        }
    }
}
