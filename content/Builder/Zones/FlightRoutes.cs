using System.Numerics;
using System.Text;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>The flights of a zone. A recipe names the places that a flight passes, each with its height and the seconds since the last.</summary>
static class FlightRoutes
{
    const int Version = 5;

    public static List<FlightPath> Of(ZoneElement recipe) => [.. recipe.Children.Where(element => element.Kind == "flight").Select(ToPath)];

    static FlightPath ToPath(ZoneElement element)
    {
        var rows = element.Rows("way", 4);
        if (rows.Length < 2)
            throw element.Mistake("a flight needs two places at least");
        var anchors = rows.Select(row => new Vector3(row[0], row[1], row[2])).ToArray();
        var path = new FlightPath { id = (int)element.Number("id"), name = element.Text("name"), randomRadius = element.Number("radius", 0) };
        for (var i = 0; i < anchors.Length; i++)
        {
            // The way through an anchor runs along the line between its neighbours.
            var along = (anchors[Math.Min(i + 1, anchors.Length - 1)] - anchors[Math.Max(i - 1, 0)]) / 6;
            path.vectorPath.AddRange([anchors[i] - along, anchors[i], anchors[i] + along]);
            // The second of the three entries is the time to the next anchor.
            path.timePath.AddRange([0, 0, i + 1 < anchors.Length ? rows[i + 1][3] : 0]);
        }
        // Without a list of its own for that, the flyer leans into the curves.
        foreach (var row in element.Has("wings") ? element.Rows("wings", 2) : [])
            path.aniTimes.Add(new(row[0], new FlightPath.AnimationData { time = row[0], id = (int)row[1], aniMoveSpeed = 1 }));
        foreach (var row in element.Has("view") ? element.Rows("view", 2) : [])
            path.cameraTimes.Add(new(row[0], new FlightPath.CameraData { time = row[0], fov = row[1] }));
        foreach (var row in element.Has("effects") ? element.Rows("effects", 2) : [])
            path.effectTimes.Add(new(row[0], new FlightPath.EffectData { time = row[0], id = (int)row[1], attachModel = true }));
        foreach (var row in element.Has("talks") ? element.Rows("talks", 2) : [])
            path.eventTimes.Add(new(row[0], new FlightPath.EventData { time = row[0], id = (int)row[1] }));
        path.totalTime = path.timePath.Sum();
        return path;
    }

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
            foreach (var list in new[] { path.timePath, path.roll })
            {
                writer.Write(list.Count);
                foreach (var value in list)
                    writer.Write(value);
            }
            writer.Write(path.aniTimes.Count);
            foreach (var (time, ani) in path.aniTimes)
            {
                writer.Write(time);
                writer.Write(ani.id);
                writer.Write(ani.aniMoveSpeed);
                writer.Write(ani.lockPitch);
            }
            writer.Write(path.effectTimes.Count);
            foreach (var (time, effect) in path.effectTimes)
            {
                writer.Write(effect.id);
                writer.Write(time);
                writer.Write(effect.attachModel);
                for (var i = 0; i < 3; i++)
                    writer.Write(0f); // no position: it plays on the flyer
            }
            writer.Write(path.cameraTimes.Count);
            foreach (var (time, camera) in path.cameraTimes)
            {
                writer.Write(time);
                writer.Write(camera.fov);
                for (var i = 0; i < 6; i++)
                    writer.Write(0f); // neither turned nor moved
            }
            writer.Write(path.eventTimes.Count);
            foreach (var (time, talk) in path.eventTimes)
            {
                writer.Write(time);
                writer.Write(talk.id);
            }
            writer.Write(0); // offsets
        }
        return stream.ToArray();
    }
}
