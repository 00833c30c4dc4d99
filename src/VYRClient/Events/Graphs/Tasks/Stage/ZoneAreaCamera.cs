using System.Numerics;
using VYRDataLib;

namespace VYRClient;

/// <summary>Samples a camera's path. Each section between two key points takes the same time, whatever its length.</summary>
public class ZoneAreaCamera
{
    const int slices = 100;

    Vector3[] camLine = [], targetLine = [];

    public SyncCameraPath camPath { get; private set; }

    public void SetPath(SyncCameraPath path)
    {
        camPath = path;
        if (path.points is not { Count: >= 2 } points)
            return;
        camLine = Line([.. points.Select(key => key.point)]);
        targetLine = Line([.. points.Select(key => key.target)]);
    }

    /// <param name="ratio">fraction of the camera movement's duration, 0 to 1</param>
    public SyncCameraPoint GetPosition(float ratio)
    {
        var at = (camLine.Length - 1) * ratio;
        var before = (int)at;
        var after = (int)MathF.Ceiling(at);
        return new SyncCameraPoint
        {
            point = Vector3.Lerp(camLine[before], camLine[after], at - before),
            target = Vector3.Lerp(targetLine[before], targetLine[after], at - before),
        };
    }

    Vector3[] Line(Vector3[] keys)
    {
        if (camPath.smooth)
            return [.. RemoteController.NewCatmullRom(keys, slices, camPath.loop)];
        return camPath.loop ? [.. keys, keys[0]] : keys;
    }
}
