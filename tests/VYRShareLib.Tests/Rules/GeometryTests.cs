/*
 * Checks the geometry helpers: conversion of positions to whole thousandths, intersections on the
 * ground plane, curves, angles, closest points on a triangle, and the list pool. The cases
 * concentrate on inputs where such code breaks easily, such as zero-length vectors, collinear
 * points and triangles without area. Near is the tolerance where floating-point rounding is
 * expected.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Rules;

public class GeometryTests
{
    const float Near = 1e-4f;

    [Fact]
    public void Positions_are_truncated_to_thousandths()
    {
        // Truncation goes towards zero, so -1.9 thousandths become -1 and not -2, and 2999.9
        // become 2999.
        Assert.Equal(new Int3(-1, 0, 2999), (Int3)new Vector3(-0.0019f, 0, 2.9999f));
        Assert.Equal("( 1, 2, 3)", new Int3(1, 2, 3).ToString());
        // ClosestPointOnLineFactor must not overflow: the square of 60,000 thousandths exceeds 32 bits.
        Assert.Equal(0.5f, VectorMath.ClosestPointOnLineFactor(new Int3(0, 0, 0), new Int3(60_000, 0, 0), new Int3(30_000, 0, 5_000)), Near);

        var vector = new VYRVector(new Vector3(1.2345f, -0.0005f, 2), 359.99f, 7);
        Assert.Equal(1234, vector.X);
        Assert.Equal(0, vector.Y);
        Assert.Equal(2000, vector.Z);
        // Angles are stored in whole tenths of a degree, also cut off: 359.99 gives 3599.
        Assert.Equal(3599, vector._angle);
        // Equality leaves out nodeIndex, so 7 and 0 still compare as equal.
        Assert.Equal(vector, vector with { nodeIndex = 0 });
        Assert.True(new VYRVector(default, -90, 0).GetFoward().Equal(-Vector3.UnitX, Near));
    }

    [Fact]
    public void Segment_intersections_ignore_the_height()
    {
        Vector3 a = new(0, 0, 0), b = new(10, 0, 0);
        // The crossing line has heights 9 and 3, yet the point takes its height of 0 from the
        // first segment.
        var crossing = VectorMath.SegmentIntersectionPointXZ(a, b, new(4, 9, -1), new(4, 3, 1), out var meets);
        Assert.True(meets);
        Assert.True(crossing == new Vector3(4, 0, 0));
        Assert.False(VectorMath.SegmentsIntersectXZ(a, b, new(2, 0, 0), new(8, 0, 0))); // collinear segments do not intersect
        Assert.True(VectorMath.SegmentsIntersectXZ(a, b, b, new(10, 0, 5))); // segments with touching ends intersect
        // A segment shorter than a thousandth counts as a single point, so its start is returned
        // although its end is nearer.
        Assert.Equal(a, VectorMath.ClosestPointOnSegment(a, new(0.0009f, 0, 0), new(5, 0, 0)));
        Assert.Equal(Vector3.Zero, Vector3.Zero.Normalized());
        // A curve parameter above 1 is limited to 1, which gives the end point.
        Assert.Equal(b, AstarSplines.CubicBezier(a, a, a, b, 1.5f));
        // These angles run from +X towards +Z, unlike those of VYRVector above, where -90 faces
        // -X. A zero vector gives 270.
        Assert.Equal([90, 270, 270, 0, 180, 315],
            new Vector3[] { new(0, 0, 1), new(0, 0, -1), default, new(1, 0, 0), new(-1, 0, 0), new(1, 0, -1) }.Select(way => MathF.Round(PathFindManager.GetAngle(way))));
    }

    [Theory]
    [InlineData(2, 5, 2, 2, 0, 2)] // above the triangle: the point below is closest
    [InlineData(-3, 0, -3, 0, 0, 0)] // beyond a corner: the corner is closest
    [InlineData(5, 0, -2, 5, 0, 0)] // beyond an edge: a point on the edge is closest
    [InlineData(-2, 0, 5, 0, 0, 5)]
    [InlineData(10, 0, 10, 5, 0, 5)]
    [InlineData(20, 0, 1, 10, 0, 0)]
    public void ClosestPointOnTriangle_finds_points_inside_on_edges_and_at_corners(float x, float y, float z, float expectedX, float expectedY, float expectedZ)
    {
        // The triangle lies on the ground with its right angle at the origin and two sides of 10.
        // For (10, 0, 10) the closest point is therefore the middle of the long side, (5, 0, 5).
        var closest = Polygon.ClosestPointOnTriangle(default, new(0, 0, 10), new(10, 0, 0), new(x, y, z));
        Assert.True(closest.Equal(new(expectedX, expectedY, expectedZ), Near), closest.ToString());
    }

    [Fact]
    public void A_triangle_without_area_still_has_a_closest_point()
    {
        Vector3 a = new(1, 2, 3), b = new(4, 2, 3), p = new(2, 9, 3);
        // The pairs collapse the triangle to a point, to a line with a doubled corner, or to three
        // different points on one line. A division by its zero area could give NaN, which InRange
        // would reject.
        foreach (var (second, third) in new[] { (a, a), (a, b), (b, a), (b, b), (b, (a + b) / 2) })
            Assert.InRange(Polygon.ClosestPointOnTriangle(a, second, third, p).X, 1, 4);
    }

    [Fact]
    public void ListPool_rejects_a_list_released_twice_and_grows_lists_that_are_too_small()
    {
        // The test class itself is the element type, which gives this test a pool that library
        // code does not use.
        List<GeometryTests> small = ListPool<GeometryTests>.Claim(10), large = ListPool<GeometryTests>.Claim(50);
        ListPool<GeometryTests>.Release(large);
        ListPool<GeometryTests>.Release(small);
        Assert.Throws<InvalidOperationException>(() => ListPool<GeometryTests>.Release(small));
        var claimed = ListPool<GeometryTests>.Claim(100);
        // Neither pooled list can hold 100, so the larger one is reused and grown, although the
        // smaller one was released last.
        Assert.Same(large, claimed);
        Assert.Equal(100, claimed.Capacity);
    }
}
