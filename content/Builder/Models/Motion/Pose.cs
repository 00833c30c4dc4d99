using System.Globalization;
using System.Numerics;

namespace Builder.Models;

/// <summary>
/// What a figure does at one moment, by channel. "Spine" turns a bone by degrees: x leans or swings forward (a shin bends
/// back, a foot lifts its toes), y turns outward, z leans outward; both sides of a body read alike. "Pelvis@" moves a bone
/// by centimetres; for a foot that stands, it moves the place where it stands. "Body*" stretches a bone in percent.
/// "Loose" (0 to 1) lets the legs hang from the hips in place of standing, "Grip" puts the left hand on the weapon in the
/// right one (weight, then centimetres along the weapon), "LevelR" keeps what a hand holds upright.
/// </summary>
public sealed class Pose
{
    readonly Dictionary<string, Vector3> _channels = [];

    public IEnumerable<string> Channels => _channels.Keys;

    public Vector3 this[string channel]
    {
        get => _channels.GetValueOrDefault(channel);
        set => _channels[channel] = value;
    }

    public void Set(string channel, float x, float y = 0, float z = 0) => _channels[channel] = new(x, y, z);

    public void Add(string channel, float x, float y = 0, float z = 0) => _channels[channel] = this[channel] + new Vector3(x, y, z);

    public bool Has(string channel) => _channels.ContainsKey(channel);

    /// <summary>The text of a pose in which some channels read otherwise.</summary>
    public static string Change(string pose, string changes) => string.Join(", ",
        $"{changes},{pose}".Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).DistinctBy(entry => entry.Split(' ')[0]));

    /// <summary>Reads "Spine 10 5, ArmR 40, Pelvis@ 0 -3".</summary>
    public static Pose Read(string text)
    {
        var pose = new Pose();
        foreach (var entry in text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = entry.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var numbers = words.Skip(1).Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
            if (numbers.Length is 0 or > 3)
                throw new FormatException($"\"{entry}\" in a pose needs one to three numbers.");
            if (pose.Has(words[0]))
                throw new FormatException($"A pose has the channel {words[0]} twice.");
            pose.Set(words[0], numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
        }
        return pose;
    }
}
