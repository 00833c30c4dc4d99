using System.Numerics;

namespace VYRClient;

/// <summary>The input of a triangulation: points, segments that must become edges, and a point within each hole.</summary>
public sealed class InputGeometry
{
    public List<Vector2> Points { get; } = [];
    public List<(int From, int To, int Mark)> Segments { get; } = [];
    public List<Vector2> Holes { get; } = [];
}
