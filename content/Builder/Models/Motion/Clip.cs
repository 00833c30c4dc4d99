using System.Numerics;

namespace Builder.Models;

/// <summary>A movement: what the figure does at each moment from 0 to <see cref="Length"/> seconds.</summary>
public sealed class Clip(string name, float length, Func<float, Pose> at)
{
    public string Name { get; } = name;

    public float Length { get; } = length;

    public Pose At(float time) => at(time);

    public Clip Named(string name) => new(name, Length, at);

    /// <summary>The same movement at another pace: its moment <paramref name="from"/> comes at <paramref name="to"/>.</summary>
    public Clip Timed(string name, float length, float from, float to) =>
        new(name, length, time => at(time < to ? time * from / to : from + (time - to) * (Length - from) / (length - to)));

    /// <summary>The same movement with more on top, by phase from 0 to 1.</summary>
    public Clip And(Action<float, Pose> change) => new(Name, Length, time =>
    {
        var pose = at(time);
        change(time / Length, pose);
        return pose;
    });

    /// <summary>A cycle given by its phase, 0 to 1.</summary>
    public static Clip Cycle(string name, float length, Action<float, Pose> setPose) => new(name, length, time =>
    {
        var pose = new Pose();
        setPose(time / length, pose);
        return pose;
    });

    /// <summary>
    /// A movement from key to key. It begins and ends in the stance unless the first or last key says otherwise; between,
    /// a channel runs smoothly through the keys that name it. Head, hands and all that hangs follow a moment later.
    /// </summary>
    public static Clip Keyed(string name, float length, string stance, params (float Time, string Pose)[] keys)
    {
        var poses = keys.Select(key => (key.Time, Pose: Pose.Read(key.Pose))).ToList();
        if (poses.Count == 0 || poses[0].Time > 0)
            poses.Insert(0, (0, new()));
        if (poses[^1].Time < length)
            poses.Add((length, new()));
        var rest = Pose.Read(stance);
        var tracks = new Dictionary<string, Track>();
        foreach (var channel in poses.SelectMany(pose => pose.Pose.Channels).Concat(rest.Channels).Distinct())
        {
            // A bone that the stance does not stretch has 100 %.
            var atRest = channel.EndsWith('*') && !rest.Has(channel) ? new Vector3(100) : rest[channel];
            var stops = new List<(float, Vector3)>();
            for (var i = 0; i < poses.Count; i++)
            {
                var (time, pose) = poses[i];
                if (pose.Has(channel))
                    stops.Add((time, pose[channel]));
                else if (i == 0 || i == poses.Count - 1)
                    stops.Add((time, atRest));
            }
            tracks[channel] = new(stops);
        }
        return new(name, length, time =>
        {
            var pose = new Pose();
            foreach (var (channel, track) in tracks)
            {
                // All channels end on time.
                var lag = LagOf(channel) * Math.Clamp((length - time) / 0.2f, 0, 1);
                pose[channel] = track.At(MathF.Max(0, time - lag));
            }
            return pose;
        });
    }

    static float LagOf(string channel) => channel switch
    {
        "Head" => 0.03f,
        _ when channel.StartsWith("Forearm", StringComparison.Ordinal) => 0.025f,
        _ when channel.StartsWith("Hand", StringComparison.Ordinal) => 0.04f,
        _ when channel.StartsWith("Cape", StringComparison.Ordinal) || channel.StartsWith("Tail", StringComparison.Ordinal) => 0.09f,
        _ => 0,
    };
}
