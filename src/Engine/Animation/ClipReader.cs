using System.Numerics;

namespace Engine;

/// <summary>
/// Reads a clip that is written by hand: "track"s with a "node" and "key"s (t, pos, angles, scale), and "event"s
/// (t, name, arg). For small animations such as a door or a rising number; models contain their own clips.
/// </summary>
public static class ClipReader
{
    public static AnimationClip Read(string name, string text)
    {
        var root = TemplateNode.Parse(name, text);
        var lastKey = root.Children.SelectMany(t => t.Children).Select(k => k.Number("t", 0)).DefaultIfEmpty(0).Max();
        var length = root.Number("length", lastKey);
        var tracks = root.Children.Where(c => c.Element == "track").Select(t => Track(t, length)).ToArray();
        var events = root.Children.Where(c => c.Element == "event")
            .Select(e => new ClipEvent(e.Number("t", 0), e.Get("name") ?? throw e.Error("an event needs a name"), e.Get("arg") ?? ""))
            .OrderBy(e => e.Time).ToArray();
        return new AnimationClip(root.Get("name") ?? name, length, root.Get("loop") == "1", tracks, events);
    }

    static ClipTrack Track(TemplateNode track, float length)
    {
        var count = AnimationClip.KeyCount(length);
        return new ClipTrack(track.Get("node") ?? "",
            Resample(track, "pos", count, static v => v.ToVector3(), Vector3.Lerp),
            Resample(track, "angles", count, static v => v.ToRotation(), Quaternion.Slerp),
            Resample(track, "scale", count, static v => v.ToVector3(), Vector3.Lerp));
    }

    /// <summary>Interpolates the written keys at the clip's fixed rate, easing in and out of each.</summary>
    static T[]? Resample<T>(TemplateNode track, string part, int count, Func<TemplateValue, T> read, Func<T, T, float, T> mix)
    {
        var keys = ReadKeys(track, part, read);
        if (keys.Count == 0)
            return null;
        var samples = new T[count];
        for (var i = 0; i < count; i++)
        {
            var time = i / AnimationClip.Rate;
            var next = keys.FindIndex(k => k.Time > time);
            if (next == 0)
                samples[i] = keys[0].Value;
            else if (next < 0)
                samples[i] = keys[^1].Value;
            else
            {
                var share = (time - keys[next - 1].Time) / (keys[next].Time - keys[next - 1].Time);
                var eased = share * share * (3 - 2 * share);
                samples[i] = mix(keys[next - 1].Value, keys[next].Value, eased);
            }
        }
        return samples;
    }

    /// <summary>Returns the keys of a track that set a part, such as "pos", in the order of their times.</summary>
    static List<(float Time, T Value)> ReadKeys<T>(TemplateNode track, string part, Func<TemplateValue, T> read)
    {
        var build = new TemplateBuild();
        var keys = new List<(float Time, T Value)>();
        foreach (var key in track.Children)
        {
            if (key.Get(part) is { } text)
                keys.Add((key.Number("t", 0), read(new TemplateValue(build, key, part, text))));
        }
        return [.. keys.OrderBy(key => key.Time)];
    }
}
