using System.Numerics;

namespace Builder.Models;

/// <summary>An animation clip: the pose of a figure at each time from 0 to <see cref="Length"/> seconds.</summary>
public sealed class Clip(string name, float length, Func<float, Pose> at)
{
    public string Name { get; } = name;

    public float Length { get; } = length;

    public Pose At(float time) => at(time);

    public Clip Named(string name) => new(name, Length, at);

    /// <summary>Returns a copy with another length, in which the pose at <paramref name="poseAt"/> seconds comes at <paramref name="movesTo"/> seconds.</summary>
    public Clip Retimed(string name, float newLength, float poseAt, float movesTo) => new(name, newLength, time =>
    {
        if (time < movesTo)
            return at(time * poseAt / movesTo);
        return at(poseAt + (time - movesTo) * (Length - poseAt) / (newLength - movesTo));
    });

    /// <summary>Returns a copy with changed poses. The function receives the phase of the clip, 0 to 1.</summary>
    public Clip And(Action<float, Pose> change) => new(Name, Length, time =>
    {
        var pose = at(time);
        change(time / Length, pose);
        return pose;
    });

    /// <summary>Creates a clip from a function of its phase, 0 to 1.</summary>
    public static Clip Cycle(string name, float length, Action<float, Pose> setPose) => new(name, length, time =>
    {
        var pose = new Pose();
        setPose(time / length, pose);
        return pose;
    });

    /// <summary>Creates a clip from key poses, which <see cref="Pose.Read"/> parses. Channels that a key omits are interpolated.</summary>
    /// <param name="stance">Pose in which the clip starts and ends, except for channels with a key at that time.</param>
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
            // Scale channels default to 100 %, all others to 0.
            var atRest = channel.EndsWith(".scale", StringComparison.Ordinal) && !rest.Has(channel) ? new Vector3(100) : rest[channel];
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
                // Fades out the lag, so that all channels reach their last value.
                var lag = LagOf(channel) * Math.Clamp((length - time) / 0.2f, 0, 1);
                pose[channel] = track.At(MathF.Max(0, time - lag));
            }
            return pose;
        });
    }

    /// <summary>Returns the delay in seconds with which a channel follows the body.</summary>
    static float LagOf(string channel) => channel switch
    {
        "Head" => 0.03f,
        _ when channel.StartsWith("Forearm", StringComparison.Ordinal) => 0.025f,
        _ when channel.StartsWith("Hand", StringComparison.Ordinal) => 0.04f,
        _ when channel.StartsWith("Cape", StringComparison.Ordinal) || channel.StartsWith("Tail", StringComparison.Ordinal) => 0.09f,
        _ => 0,
    };
}
