/*
 * Checks how a voice mixes a decoded sound into a stereo buffer. Both tests wrap bytes in a clip,
 * start a decoder on it, wait until its outcome shows, and only then mix. One compares each looped
 * sample with the sine that was encoded, the other expects silence and a log entry.
 */
using System.Numerics;
using Engine;
using Engine.Desktop;

namespace ClientTests;

public sealed class VoiceTests
{
    [Theory]
    [InlineData("mono.wav", "sin(880*PI*t)/2", 1)]
    [InlineData("left.wav", "sin(880*PI*t)/2|0", 0)]
    [InlineData("left.ogg", "sin(880*PI*t)/2|0", 0)]
    public void A_looped_sound_has_no_gap_or_click(string name, string channels, float right)
    {
        const int Rate = 44100;
        const float Start = 0.3f, Pitch = 1.5f;
        Assert.SkipUnless(Builder.Ffmpeg.IsInstalled, "ffmpeg makes the tone");
        var folder = Directory.CreateTempSubdirectory("voice-").FullName;
        var file = Path.Combine(folder, name);
        Builder.Ffmpeg.Make(file, "-f", "lavfi", "-i", $"aevalsrc={channels}:s=22050:d=1");
        var clip = new AudioClip(name, File.ReadAllBytes(file));
        Directory.Delete(folder, recursive: true);

        var sound = new DecodedSound(clip);
        // Decoding goes on in the background. The tone's last sample is about -0.06, so a value
        // other than zero there means that the end has arrived.
        Assert.True(SpinWait.SpinUntil(() => sound.HasBegun && sound.At(sound.Length - 1) != Vector2.Zero, TimeSpan.FromSeconds(20)));
        var voice = new Voice(clip, sound, 1, Start) { Gain = new Vector2(0.5f, 1), Pitch = Pitch, Loops = true };
        // Two seconds at pitch 1.5 play three seconds of the one-second clip, from 0.3 to 3.3, and
        // so cross the loop point three times.
        var mix = new Vector2[Rate * 2];
        // Mixes blocks of 0.1 s, like the sound device.
        for (var done = 0; done < mix.Length; done += Rate / 10)
            voice.AddTo(mix.AsSpan(done, Rate / 10), Rate);

        for (var i = 0; i < mix.Length; i++)
        {
            // The tone has 440 whole periods a second, so the formula runs on across the loop
            // point.
            var expected = (float)Math.Sin(880 * Math.PI * (Start + (double)i * Pitch / Rate)) / 2;
            Assert.Equal(expected / 2, mix[i].X, 0.04f);
            Assert.Equal(expected * right, mix[i].Y, 0.04f);
        }
    }

    [Fact]
    public void A_clip_that_cannot_be_decoded_is_silent_and_logged()
    {
        var warning = "";
        void Keep(LogLevel level, string text) => Volatile.Write(ref warning, text);
        // A WAV file with an unknown format, 44100 bytes a second and 4 bytes of sound.
        byte[] file =
        [
            .. "RIFF\u0028\0\0\0WAVEfmt \u0010\0\0\0"u8, 0x34, 0x12, 1, 0, 0x44, 0xAC, 0, 0, 0x44, 0xAC, 0, 0, 1, 0, 8, 0,
            .. "data\u0004\0\0\0"u8, 1, 2, 3, 4,
        ];
        var clip = new AudioClip("broken", file);
        // Subscribed before decoding starts, so that an early warning is not missed.
        Log.Written += Keep;
        try
        {
            var sound = new DecodedSound(clip);
            Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref warning).Length > 0, TimeSpan.FromSeconds(20)));
            var mix = new Vector2[100];
            new Voice(clip, sound, 1, 0) { Gain = Vector2.One, Pitch = 1, Loops = true }.AddTo(mix, 44100);
            Assert.All(mix, sample => Assert.Equal(Vector2.Zero, sample));
        }
        finally
        {
            Log.Written -= Keep;
        }
        Assert.Contains("The sound broken cannot be decoded", warning);
    }
}
