using System.Numerics;
using Engine;
using Engine.Desktop;

namespace ClientTests.Fx;

public sealed class VoiceTests
{
    [Theory]
    [InlineData("mono.wav", "sin(880*PI*t)/2", 1)]
    [InlineData("left.wav", "sin(880*PI*t)/2|0", 0)]
    [InlineData("left.ogg", "sin(880*PI*t)/2|0", 0)]
    public void A_looped_tone_goes_on_without_a_step(string name, string channels, float right)
    {
        const int Rate = 44100;
        const float Start = 0.3f, Pitch = 1.5f;
        Assert.SkipUnless(Builder.Ffmpeg.IsInstalled, "ffmpeg makes the tone");
        var folder = Directory.CreateTempSubdirectory("voice-").FullName;
        var file = Path.Combine(folder, name);
        Builder.Ffmpeg.Make(file, "-f", "lavfi", "-i", $"aevalsrc={channels}:s=22050:d=1");
        var clip = new AudioClip(name, File.ReadAllBytes(file));
        Directory.Delete(folder, true);

        var sound = new DecodedSound(clip);
        Assert.True(SpinWait.SpinUntil(() => sound.HasBegun && sound.At(sound.Length - 1) != Vector2.Zero, TimeSpan.FromSeconds(20)));
        var voice = new Voice(clip, sound, 1, Start) { Gain = new Vector2(0.5f, 1), Pitch = Pitch, Loops = true };
        var mix = new Vector2[Rate * 2];
        // As the device asks for it.
        for (var done = 0; done < mix.Length; done += Rate / 10)
            voice.AddTo(mix.AsSpan(done, Rate / 10), Rate);

        for (var i = 0; i < mix.Length; i++)
        {
            var expected = (float)Math.Sin(880 * Math.PI * (Start + (double)i * Pitch / Rate)) / 2;
            Assert.Equal(expected / 2, mix[i].X, 0.04f);
            Assert.Equal(expected * right, mix[i].Y, 0.04f);
        }
    }
}
