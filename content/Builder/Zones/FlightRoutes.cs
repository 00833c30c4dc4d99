using System.Numerics;
using System.Text;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Converts the flight routes of a zone's recipe to the file that the game loads.</summary>
static class FlightRoutes
{
    const int Version = 5;

    public static List<FlightPath> Of(ZoneElement recipe) => [.. recipe.Children.Where(element => element.Kind == "flight").Select(ToPath)];

    static FlightPath ToPath(ZoneElement element)
    {
        // Each row of "way" is a position and the seconds since the previous row.
        var rows = element.Rows("way", 4);
        if (rows.Length < 2)
            throw element.Mistake("a flight needs two places at least");
        var anchors = rows.Select(row => new Vector3(row[0], row[1], row[2])).ToArray();
        var path = new FlightPath { id = (int)element.Number("id"), name = element.Text("name"), randomRadius = element.Number("radius", 0) };
        for (var i = 0; i < anchors.Length; i++)
        {
            // With Catmull-Rom tangents, the Bezier curves meet smoothly at the anchors.
            var tangent = (anchors[Math.Min(i + 1, anchors.Length - 1)] - anchors[Math.Max(i - 1, 0)]) / 6;
            path.vectorPath.AddRange([anchors[i] - tangent, anchors[i], anchors[i] + tangent]);
            // The last of an anchor's three entries is the seconds to the next anchor.
            path.timePath.AddRange([0, 0, i + 1 < anchors.Length ? rows[i + 1][3] : 0]);
        }
        // "wings" has the times at which the flyer's animation changes.
        foreach (var row in OptionalRows(element, "wings"))
            path.aniTimes.Add(new(row[0], new FlightPath.AnimationData { time = row[0], id = (int)row[1], aniMoveSpeed = 1 }));
        foreach (var row in OptionalRows(element, "view"))
            path.cameraTimes.Add(new(row[0], new FlightPath.CameraData { time = row[0], fov = row[1] }));
        foreach (var row in OptionalRows(element, "effects"))
            path.effectTimes.Add(new(row[0], new FlightPath.EffectData { time = row[0], id = (int)row[1], attachModel = true }));
        foreach (var row in OptionalRows(element, "talks"))
            path.eventTimes.Add(new(row[0], new FlightPath.EventData { time = row[0], id = (int)row[1] }));
        path.totalTime = path.timePath.Sum();
        return path;
    }

    /// <summary>Reads pairs of a time in seconds and a value. Empty if the element lacks the attribute.</summary>
    static float[][] OptionalRows(ZoneElement element, string name) => element.Has(name) ? element.Rows(name, 2) : [];

    /// <param name="groundTime">creation time of the zone's navmesh</param>
    public static byte[] Write(List<FlightPath> paths, DateTime groundTime)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(Version);
        writer.Write(groundTime.Ticks);
        writer.Write(paths.Count);
        foreach (var path in paths)
        {
            writer.Write(path.randomRadius);
            writer.Write(Encoding.UTF8.GetByteCount(path.name));
            writer.Write(Encoding.UTF8.GetBytes(path.name));
            writer.Write(path.id);
            writer.Write(path.totalTime);
            writer.Write(path.vectorPath.Count);
            foreach (var point in path.vectorPath)
            {
                writer.Write(point.X);
                writer.Write(point.Y);
                writer.Write(point.Z);
            }
            WriteList(writer, path.timePath);
            WriteList(writer, path.roll);
            WriteEvents(writer, path);
            writer.Write(0); // number of offsets
        }
        return stream.ToArray();
    }

    static void WriteEvents(BinaryWriter writer, FlightPath path)
    {
        writer.Write(path.aniTimes.Count);
        foreach (var (time, animation) in path.aniTimes)
        {
            writer.Write(time);
            writer.Write(animation.id);
            writer.Write(animation.aniMoveSpeed);
            writer.Write(animation.lockPitch);
        }
        writer.Write(path.effectTimes.Count);
        foreach (var (time, effect) in path.effectTimes)
        {
            // Effects store the id before the time, unlike the other lists.
            writer.Write(effect.id);
            writer.Write(time);
            writer.Write(effect.attachModel);
            WriteZeros(writer, 3); // position: the effect plays on the flyer
        }
        writer.Write(path.cameraTimes.Count);
        foreach (var (time, camera) in path.cameraTimes)
        {
            writer.Write(time);
            writer.Write(camera.fov);
            WriteZeros(writer, 6); // position and rotation
        }
        writer.Write(path.eventTimes.Count);
        foreach (var (time, talk) in path.eventTimes)
        {
            writer.Write(time);
            writer.Write(talk.id);
        }
    }

    static void WriteList(BinaryWriter writer, List<float> values)
    {
        writer.Write(values.Count);
        foreach (var value in values)
            writer.Write(value);
    }

    static void WriteZeros(BinaryWriter writer, int count)
    {
        for (var i = 0; i < count; i++)
            writer.Write(0f);
    }
}
