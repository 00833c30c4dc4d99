/*
 * Builds the look of a marker when the component wakes, from a generated mesh and an unlit
 * material that is visible from both sides. OnWake reads shape, color and radius only once, so
 * later changes to them have no effect. SkillScopeDraw supplies the disc, and uses MeshOf for its
 * own areas.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Gives a debug marker an unlit mesh in a single colour.</summary>
public class MarkerLook : Component
{
    public enum eShape { Given, Triangle, Disc, Ball }

    public eShape shape;
    public Color color = Color.White;
    public float radius = 1;

    /// <summary>Creates a mesh in which every three vertices form a separate triangle.</summary>
    public static Mesh MeshOf(List<Vector3> corners)
    {
        // Numbers the corners in order: six corners give the triangles 0-1-2 and 3-4-5. The number
        // of corners must therefore be a multiple of three.
        var mesh = new Mesh { Vertices = [.. corners], Triangles = [.. Enumerable.Range(0, corners.Count)] };
        mesh.RecalculateNormals();
        // The list can be empty, for example for a fan with an angle of 0, and then there are no
        // bounds to calculate.
        if (corners.Count > 0)
            mesh.RecalculateBounds();
        return mesh;
    }

    protected override void OnWake()
    {
        var renderer = Object.GetOrAdd<MeshRenderer>();
        renderer.CastsShadows = false;
        renderer.Material = new Material(Name, Shading.Unlit) { Color = color, Blending = Blending.Alpha, IsTwoSided = true };
        var disc = SkillScopeDraw.DrawFan(Vector3.UnitZ, radius, angle: 360);
        renderer.Mesh = shape switch
        {
            eShape.Triangle => MeshOf([new(0, 0, 1.6f * radius), new(radius, 0, -radius), new(-radius, 0, -radius)]),
            eShape.Disc => disc,
            // Approximate the ball by three crossed discs.
            eShape.Ball => MeshPart.Combine(
                [Turned(Matrix4x4.Identity), Turned(Matrix4x4.CreateRotationX(MathF.PI / 2)), Turned(Matrix4x4.CreateRotationZ(MathF.PI / 2))],
                mergeSubmeshes: true),
            _ => null,
        };

        MeshPart Turned(Matrix4x4 rotation) => new(disc, Submesh: 0, rotation);
    }
}
