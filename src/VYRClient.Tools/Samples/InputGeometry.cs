using System.Numerics;

namespace VYRClient;

/// <summary>What is to be triangulated: points, segments between them that must be edges, and a marker in each hole.</summary>
public sealed class InputGeometry
{
    public List<Vector2> Points { get; } = [];
    public List<(int From, int To, int Mark)> Segments { get; } = [];
    public List<Vector2> Holes { get; } = [];
}
