using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>What moves in a portrait while it is looked at: eyes that shut, a mouth that opens.</summary>
enum Moves { None, Eyes, Mouth }

/// <summary>
/// What a face shows of its owner's mind: it moves the brows, the mouth and the cheeks of a finished head and paints the eyes.
/// Places are those of <see cref="Person.Head"/>; inner and outer are seen from the nose.
/// </summary>
/// <param name="Name">what follows the person's own in the names of pictures</param>
/// <param name="InnerBrow">by how much it rises, 1 for a centimetre; so do the outer end and the corners of the mouth</param>
/// <param name="InnerLid">how much of the eye the upper lid covers there, 0 to 1</param>
/// <param name="LowerLid">how far the lower one rises</param>
/// <param name="Skew">by how much the brow on the left of the picture stands above the other</param>
/// <param name="Turn">of the head, in degrees: down, to the side and over to the shoulder</param>
sealed record Mood(string Name, float InnerBrow, float OuterBrow, float InnerLid, float OuterLid, float LowerLid, float Corners, float Skew, Vector3 Turn)
{
    public static readonly Mood
        Calm = new("", 0.20f, 0.10f, 0.10f, 0.16f, 0.08f, 0.40f, 0.25f, V(1, 2, 3)),
        Glad = new("_glad", 1.2f, 0.2f, 0.04f, 0.14f, 0.24f, 1.0f, 0, V(-2, 3, 6)),
        Worried = new("_worried", 1.2f, -0.5f, 0.04f, 0.30f, 0.06f, -0.55f, 0.15f, V(5, 0, -6)),
        Stern = new("_stern", -0.9f, 0.5f, 0.36f, 0.10f, 0.16f, -0.45f, 0.1f, V(7, -3, 0));

    /// <summary>Eyes follow whoever looks at the picture, which is taken a little from the side.</summary>
    private const float Gaze = 0.0050f;

    private static readonly Vector3 White = V(0.86f, 0.87f, 0.90f), Lash = V(0.016f, 0.010f, 0.012f);

    /// <summary>Where a point of a resting face goes.</summary>
    public Vector3 Move(Vector3 point)
    {
        var (side, outward) = (MathF.Sign(point.X), MathF.Abs(point.X));
        var half = point with { X = outward };
        var brow = Near(half, V(0.056f, 0.192f, 0.124f), V(0.050f, 0.024f, 0.060f)) * (float.Lerp(InnerBrow, OuterBrow, Math.Clamp((outward - 0.030f) / 0.052f, 0, 1)) + Skew * (side > 0 ? 1 : -0.4f));
        // The middle of the mouth stays where it is.
        var (mouth, bend) = (Near(half, V(0.016f, 0.064f, 0.132f), V(0.046f, 0.032f, 0.050f)), MathF.Min(outward / 0.030f, 1.2f));
        var smile = MathF.Max(Corners, 0);
        var cheek = Near(half, V(0.070f, 0.092f, 0.112f), V(0.034f, 0.030f, 0.060f)) * smile;
        return point + V(side * mouth * bend * smile * 0.010f, brow * 0.010f + mouth * bend * bend * Corners * 0.012f + cheek * 0.003f, cheek * 0.004f - brow * 0.003f);
    }

    /// <summary>The colour of a point of the face as it was before it moved.</summary>
    public Vector3 Paint(Face face, Vector3 point, Vector3 colour, Vector3 skin, Vector3 iris, Moves moves)
    {
        var (side, outward) = (MathF.Sign(point.X), MathF.Abs(point.X));
        var eye = (V(outward, point.Y, point.Z) - V(0.053f, 0.137f, 0.128f)) / V(0.0245f, 0.0350f, 0.0290f);
        if (eye.LengthSquared() <= 1)
        {
            return moves == Moves.Eyes ? Shut(eye, skin) : Open(eye, side, skin, iris, face.Lids);
        }
        var (lash, along) = (V(outward, point.Y, point.Z) - V(0.062f, 0.160f, 0.131f), V(0.024f, 0.011f, -0.023f));
        if (Vector3.Distance(lash, along * Math.Clamp(Vector3.Dot(lash, along) / along.LengthSquared(), 0, 1)) < 0.0115f && colour.X < skin.X * 0.85f)
        {
            // The figure's own lashes would stand alone above lids that have moved.
            return skin;
        }
        var mouth = (point - V(0, 0.060f, 0.140f)) / V(0.0200f, 0.0135f, 0.0500f);
        if (moves == Moves.Mouth && mouth.LengthSquared() <= 1)
        {
            return mouth.Y > 0.45f ? new(0.80f, 0.76f, 0.70f) : new(0.10f, 0.014f, 0.014f);
        }
        return Vector3.Distance(Vector3.Normalize(colour), Vector3.Normalize(skin)) < 0.10f ? colour * face.Tint(point) : colour;
    }

    private static Vector3 Shut(Vector3 eye, Vector3 skin) =>
        MathF.Abs(eye.Y + 0.42f - 0.38f * eye.X * eye.X) < 0.12f ? Lash : skin * 0.94f;

    private Vector3 Open(Vector3 eye, int side, Vector3 skin, Vector3 iris, float lids)
    {
        var top = 1 - 2 * (float.Lerp(InnerLid, OuterLid, Math.Clamp(eye.X * 0.5f + 0.5f, 0, 1)) + lids * 0.7f) - 0.18f * eye.X * eye.X;
        var (low, round) = (LowerLid + lids * 0.5f, eye.X * eye.X + eye.Y * eye.Y);
        var foot = -1 + 2 * low - 0.25f * low * eye.X * eye.X;
        if (eye.Y > top)
        {
            return skin * 0.80f;
        }
        if (eye.Y < foot)
        {
            return skin * 0.94f;
        }
        if (eye.Y > top - 0.20f || (round > 0.80f && eye.Y > -0.15f))
        {
            return Lash;
        }
        if (eye.Y < foot + 0.07f || round > 0.90f)
        {
            return skin * 0.42f;
        }
        // The iris is larger than life, with its light from above left: dark under the lid, bright at its foot.
        var at = V((eye.X - side * Gaze / 0.0245f) / 0.80f, (eye.Y - 0.02f) / 0.68f, 0);
        var far = at.LengthSquared();
        var shine = V(at.X * side - 0.34f, at.Y - 0.40f, 0);
        if (shine.LengthSquared() < 0.085f)
        {
            return V(1, 1, 1) * 1.3f;
        }
        if (far > 1)
        {
            return White * (eye.Y > top - 0.55f ? 0.62f : 1);
        }
        return far < 0.20f || far > 0.84f ? Lash + iris * 0.10f : iris * float.Lerp(1.75f, 0.55f, Math.Clamp(at.Y * 0.7f + 0.5f, 0, 1));
    }

    /// <summary>1 at a place, falling softly to 0 at its borders.</summary>
    private static float Near(Vector3 point, Vector3 place, Vector3 reach)
    {
        var far = MathF.Max(1 - ((point - place) / reach).LengthSquared(), 0);
        return far * far * (3 - 2 * far);
    }
}
