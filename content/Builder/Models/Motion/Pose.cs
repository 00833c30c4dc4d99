using System.Globalization;
using System.Numerics;

namespace Builder.Models;

/// <summary>
/// A pose of a figure, as a vector for each channel:
/// <list type="bullet">
/// <item>A bone's name, such as "Spine": rotation in degrees.</item>
/// <item>Rotation x swings trunk and limbs forward, bends shins back, and lifts the toes.</item>
/// <item>Rotation y twists limbs outward, and the trunk to the right.</item>
/// <item>Rotation z spreads limbs, and tips the trunk to the left.</item>
/// <item>A bone's name with ".move": offset in centimetres. x: outward, or to the right for middle bones. y: up. z: forward.</item>
/// <item>A bone's name with ".scale": scale in percent.</item>
/// <item>"FeetOffGround": 0 if the figure stands on its feet, 1 if its legs hang freely.</item>
/// <item>"LeftGrip" puts the left hand on the right hand's weapon. x: weight, 0 to 1. y: centimetres along the weapon from the right hand.</item>
/// <item>"LevelR" and "LevelL" (0 to 1) keep the object in the right or left hand upright.</item>
/// </list>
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

    /// <summary>Sets a channel. <see cref="Pose"/> lists the channels and their units.</summary>
    public void Set(string channel, float x, float y = 0, float z = 0) => _channels[channel] = new(x, y, z);

    public void Add(string channel, float x, float y = 0, float z = 0) => _channels[channel] = this[channel] + new Vector3(x, y, z);

    /// <summary>Sets the offset of a bone in centimetres.</summary>
    public void Move(string bone, float x, float y = 0, float z = 0) => Set(bone + ".move", x, y, z);

    /// <summary>Adds to the offset of a bone, in centimetres.</summary>
    public void MoveFurther(string bone, float x, float y = 0, float z = 0) => Add(bone + ".move", x, y, z);

    public bool Has(string channel) => _channels.ContainsKey(channel);

    /// <summary>Returns the text of a pose with some channels replaced or added.</summary>
    public static string Change(string pose, string changes) => string.Join(", ",
        $"{changes},{pose}".Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).DistinctBy(entry => entry.Split(' ')[0]));

    /// <summary>Reads a pose such as "Spine 10 5, Pelvis.move 0 -3". Missing numbers are 0.</summary>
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
