using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Eyes, brows and mouth, as thin meshes on the skin. Positions are in metres from <see cref="Person.Skull"/>.</summary>
public sealed record Features
{
    static readonly Vector3 White = V(0.84f, 0.86f, 0.90f), Ink = V(0.014f, 0.009f, 0.012f);

    static readonly Vector2 Eye = new(0.0545f, 0.1345f);

    /// <summary>The skin of the head, without hair and beard.</summary>
    public required SdfModel Skull { get; init; }

    /// <summary>Size of the head, relative to a normal one.</summary>
    public float Size { get; init; } = 1;

    public PartMaterial Skin { get; init; }

    /// <summary>Colour of the eyes; null if only the brows are drawn.</summary>
    public PartMaterial? Iris { get; init; }

    public PartMaterial Brows { get; init; }

    /// <summary>Thickness of the brows; 1 is normal. Has no effect if <see cref="HasHiddenBrows"/> is set.</summary>
    public float BrowThickness { get; init; } = 1;

    /// <summary>Distance in metres by which the middle of the brows is higher than normal.</summary>
    public float Arch { get; init; }

    /// <summary>Whether to draw thin brows, because the hair model usually covers them with its own.</summary>
    public bool HasHiddenBrows { get; init; }

    public bool IsWoman { get; init; }

    /// <summary>Droop of the eyelids, 0 to 1, in addition to that of the expression.</summary>
    public float Lids { get; init; }

    public Expression Expression { get; init; } = new();

    float HalfWidth => IsWoman ? 0.0320f : 0.0300f;

    float High => IsWoman ? 0.0325f : 0.0285f;

    float Low => IsWoman ? 0.0260f : 0.0240f;

    public ModelMesh LayOver(ModelMesh mesh, Skeleton skeleton, int level) =>
        new FaceSurface(mesh, Skull, Skin, new((uint)skeleton.IndexOf(Person.HeadBone), Weights: 255)).Lay(Draw(level), IsBehindEye);

    /// <summary>Whether the eye covers the skin at a position.</summary>
    bool IsBehindEye(Vector2 place)
    {
        var at = new Vector2(MathF.Abs(place.X), place.Y - Person.Skull.Y) / Size;
        // Excludes the eye's rim, so that no gap opens at the lids.
        return Iris != null && !Expression.HasShutEyes && IsOpen(Eye + (at - Eye) * 1.15f);
    }

    public IReadOnlyList<Patch> Draw(int level)
    {
        var pen = new Pen(level, Size);
        foreach (var side in (int[])[1, -1])
        {
            pen.Side = side;
            if (Iris is { } iris)
            {
                DrawBlush(pen);
                if (Expression.HasShutEyes)
                    pen.Line(from: -1, pieces: 14, t => new(X(t), LowerLid(t, furtherClosed: 0.30f)), t => 0.0052f * Taper(t, 0.35f), height: 0.0016f, _ => Ink);
                else
                    DrawEye(pen, iris.Linear, side);
            }
            DrawBrow(pen, side);
        }
        pen.Side = 1;
        if (Iris != null)
            DrawMouth(pen);
        return pen.Patches;
    }

    void DrawBlush(Pen pen)
    {
        if (pen.IsCoarsest)
            return;
        var red = IsWoman ? V(1, 0.66f, 0.60f) : V(1, 0.78f, 0.70f);
        pen.Disc(new(0.074f, 0.087f), new(0.031f, 0.022f), pieces: 12, rings: [0, 0.35f, 0.7f, 1], height: 0.0005f, (far, _) => Vector3.Lerp(red, Vector3.One, far * far * (3 - 2 * far)), tintsSkin: true, bulge: 0.0030f);
    }

    /// <summary>Returns an x coordinate in the eye.</summary>
    /// <param name="t">-1 at the inner corner, 1 at the outer one.</param>
    float X(float t) => Eye.X + HalfWidth * t;

    /// <summary>Returns the relative height of the eye's outline: 1 in the middle, 0 at the corners.</summary>
    static float Round(float t) => MathF.Pow(MathF.Max(1 - MathF.Pow(MathF.Abs(t), 2.3f), 0), 0.62f);

    /// <summary>Returns an offset in metres, which slants the eye up towards its outer corner.</summary>
    static float Tilt(float t) => 0.0035f * t;

    /// <summary>Returns the height of the upper lid's edge. For <paramref name="t"/>, see <see cref="X"/>.</summary>
    float UpperLid(float t)
    {
        var lid = Math.Clamp(float.Lerp(Expression.InnerLid, Expression.OuterLid, t * 0.5f + 0.5f) + Lids * 0.6f, 0, 0.9f);
        return Eye.Y + Tilt(t) + float.Lerp(High, -Low, lid) * Round(t);
    }

    /// <summary>Returns the height of the lower lid's edge. For <paramref name="t"/>, see <see cref="X"/>.</summary>
    /// <param name="furtherClosed">Additional closure of the lid, 0 to 1.</param>
    float LowerLid(float t, float furtherClosed = 0)
    {
        var lid = Math.Clamp(Expression.LowerLid + Lids * 0.25f + furtherClosed, 0, 1);
        return Eye.Y + Tilt(t) + float.Lerp(-Low, High, lid) * Round(t);
    }

    bool IsOpen(Vector2 place)
    {
        var t = (place.X - Eye.X) / HalfWidth;
        return MathF.Abs(t) < 1 && place.Y < UpperLid(t) && place.Y > LowerLid(t);
    }

    void DrawEye(Pen pen, Vector3 iris, int side)
    {
        // The white of the eye, darker below the upper lid, which casts a shadow.
        pen.Sheet(pieces: 14, t => new(X(t), LowerLid(t)), t => new(X(t), UpperLid(t)), rows: [0, 0.25f, 0.5f, 0.72f, 1], height: 0.0010f, part => part switch
        {
            > 0.9f => White * 0.42f,
            > 0.7f => White * 0.86f,
            _ => White,
        });

        var look = Eye + new Vector2(-0.0020f, 0.0010f);
        var size = new Vector2(0.0222f, 0.0250f) * (IsWoman ? 1.04f : 0.95f);
        pen.Disc(look, size, pieces: 20, rings: [0, 0.5f, 1], height: 0.0018f, (_, _) => Ink + iris * 0.12f, IsOpen);
        // The lower part of the iris is brightest, because light enters from above.
        pen.Disc(look, size * 0.86f, 20, [0, 0.5f, 1], 0.0024f, (far, up) => iris * float.Lerp(2.1f, 0.40f, Math.Clamp(up * far * 0.62f + 0.50f, 0, 1)), IsOpen);
        if (!pen.IsCoarsest)
            pen.Disc(look + new Vector2(0, 0.0010f), size * 0.42f, 14, [0, 1], 0.0030f, (_, _) => Ink, IsOpen);
        // The highlight, on the same side of the picture in both eyes.
        pen.Disc(look + new Vector2(-0.0078f * side, 0.0088f), new(0.0066f, 0.0074f), 10, [0, 1], 0.0035f, (_, _) => Vector3.One, pen.IsCoarsest ? IsOpen : null);
        if (pen.IsFinest)
        {
            // A second highlight, then a line along each eyelid.
            pen.Disc(look + new Vector2(0.0082f * side, -0.0098f), new(0.0034f, 0.0036f), 8, [0, 1], 0.0035f, (_, _) => Vector3.Lerp(iris * 2, Vector3.One, 0.65f), IsOpen);
            pen.Line(from: -0.75f, pieces: 8, t => new(X(t * 0.95f), LowerLid(t * 0.95f) - 0.0004f), t => 0.0017f * Taper(t, 0.6f), height: 0.0018f, _ => V(0.42f, 0.30f, 0.30f), tintsSkin: true);
            pen.Line(from: -0.80f, pieces: 8, t => new(X(t * 0.94f), MathF.Max(UpperLid(t * 0.94f) + 0.0085f, Eye.Y + High * 0.9f * Round(t))),
                t => 0.0020f * Taper(t, 0.7f), height: 0.0016f, _ => V(0.66f, 0.50f, 0.46f), tintsSkin: true);
        }
        // The part of the lashes beyond the outer corner of the eye.
        var wing = IsWoman ? 0.20f : 0.06f;
        pen.Line(from: -0.95f, pieces: 16, Lashes, LashWidth, height: 0.0036f, _ => Ink);
        if (IsWoman && pen.IsFinest)
            pen.Line(from: 0, pieces: 3, t => Above(0.80f) + new Vector2(0.0100f, 0.0095f) * t, t => 0.0052f * (1 - t), height: 0.0036f, _ => Ink);

        Vector2 Above(float t) => new(X(t), UpperLid(t) + 0.0016f * MathF.Min(t + 1, 1));

        Vector2 Lashes(float t)
        {
            if (t < 1 - wing)
                return Above(t / (1 - wing));
            var beyondEye = (t - 1 + wing) / wing * (IsWoman ? 1 : 0.3f);
            return Vector2.Lerp(Above(1), Above(1) + new Vector2(0.0085f, 0.0080f), beyondEye);
        }

        float LashWidth(float t)
        {
            var thickest = IsWoman ? 0.0078f : 0.0060f;
            if (t < 0.4f)
                return thickest * float.Lerp(0.15f, 1, MathF.Sqrt((t + 1) / 1.4f));
            return thickest * (1 - 0.85f * MathF.Pow((t - 0.4f) / 0.6f, 2.4f));
        }
    }

    void DrawBrow(Pen pen, int side)
    {
        var thick = (IsWoman ? 0.0088f : 0.0125f) * (HasHiddenBrows ? 0.4f : BrowThickness);
        var skew = 0.010f * Expression.Skew * (side > 0 ? 1 : -0.4f);
        var inner = new Vector2(0.0250f, 0.1870f + 0.010f * Expression.InnerBrow + skew);
        var outer = new Vector2(0.0920f, 0.1840f + 0.010f * Expression.OuterBrow + skew);
        var height = HasHiddenBrows ? 0.0009f : 0.0026f;
        pen.Line(from: 0, pieces: 12, Arc, Width, height, _ => Brows.Linear, bulge: HasHiddenBrows ? 0 : 0.0030f);

        Vector2 Arc(float t) => Vector2.Lerp(inner, outer, t) + new Vector2(0, (0.0105f + Arch) * MathF.Sin(MathF.PI * MathF.Pow(t, 1.25f)));

        float Width(float t) => thick * (t < 0.15f ? 0.72f + 0.28f * t / 0.15f : 1 - 0.80f * MathF.Pow((t - 0.15f) / 0.85f, 1.7f));
    }

    void DrawMouth(Pen pen)
    {
        var wide = 0.0290f + 0.0050f * MathF.Max(Expression.Corners, 0) - 0.0060f * MathF.Min(Expression.Parted, 1);
        var parted = 0.020f * Expression.Parted;
        // The line of the closed mouth.
        float Rest(float t) => 0.0600f + 0.0062f * Expression.Corners * (t * t - 0.25f) + 0.0045f * Expression.Smirk * MathF.Max(t, 0) * t;
        // The upper and the lower edge of an open mouth.
        Vector2 Top(float t) => new(wide * t, Rest(t) + 0.30f * parted * (1 - t * t));
        Vector2 Foot(float t) => new(wide * t, Rest(t) - 0.70f * parted * (1 - t * t));
        var lips = IsWoman ? V(0.80f, 0.34f, 0.34f) : V(0.80f, 0.56f, 0.50f);
        var line = IsWoman ? V(0.30f, 0.08f, 0.09f) : V(0.30f, 0.15f, 0.13f);
        float UpperLip(float t) => (IsWoman ? 0.0068f : 0.0050f) * MathF.Pow(1 - t * t, 0.8f) - 0.0016f * MathF.Exp(-t * t * 40);
        float LowerLip(float t) => (IsWoman ? 0.0092f : 0.0072f) * MathF.Pow(1 - t * t, 0.7f);
        if (parted > 0)
        {
            // The dark inside of the mouth, and the upper teeth.
            pen.Sheet(pieces: 12, Foot, Top, rows: [0, 0.52f], height: 0.0008f, _ => V(0.11f, 0.016f, 0.018f));
            pen.Sheet(12, Foot, Top, [0.52f, 1], 0.0010f, _ => V(0.84f, 0.80f, 0.75f));
        }
        if (!pen.IsCoarsest)
        {
            pen.Sheet(12, t => Top(t * 0.92f), t => Top(t * 0.92f) + new Vector2(0, UpperLip(t)), [0, 0.45f, 1], 0.0010f, _ => lips, tintsSkin: true, bulge: 0.0016f);
            pen.Sheet(12, t => Foot(t * 0.80f) - new Vector2(0, LowerLip(t)), t => Foot(t * 0.80f), [0, 0.5f, 1], 0.0010f, part => lips * (part > 0.7f ? 0.94f : 1.06f), tintsSkin: true, bulge: 0.0026f);
        }
        // The line between the lips.
        if (parted <= 0 || pen.IsFinest)
            pen.Line(from: -1, pieces: 14, t => Top(t * 1.06f), t => 0.0032f * Taper(t, 0.75f), height: 0.0024f, _ => line, tintsSkin: true);
    }

    /// <summary>Returns a factor that makes a line thinner towards its ends, by up to <paramref name="loss"/>.</summary>
    static float Taper(float t, float loss) => 1 - loss * t * t;

    /// <summary>Draws shapes as patches: thin meshes on the skin. A higher <paramref name="level"/> gives them fewer triangles.</summary>
    sealed class Pen(int level, float size)
    {
        public List<Patch> Patches { get; } = [];

        /// <summary>Whether this is the level of detail for figures that are close.</summary>
        public bool IsFinest => level == 0;

        /// <summary>Whether this is the level of detail for figures that are far away.</summary>
        public bool IsCoarsest => level >= 2;

        /// <summary>1 draws at the given positions, -1 mirrors them.</summary>
        public int Side { get; set; } = 1;

        /// <summary>Factor for heights above the skin. Without it, coarse skin would cover the eyes, brows and mouth.</summary>
        float Clear => level switch { 0 => 1, 1 => 1.6f, _ => 3.2f };

        int PiecesAtLevel(int finest) => Math.Max(level switch { 0 => finest, 1 => finest / 2, _ => finest / 4 }, 2);

        Spot At(Vector2 place, float height, Vector3 colour, bool tintsSkin) =>
            new(new Vector2(place.X * Side, place.Y) * size + new Vector2(0, Person.Skull.Y), height * size * Clear, colour, tintsSkin);

        /// <summary>Fills the area between two curves, whose parameter goes from -1 to 1.</summary>
        /// <param name="pieces">Number of pieces along the curves in the finest level of detail.</param>
        /// <param name="rows">Positions of the vertex rows between the curves, 0 to 1.</param>
        /// <param name="height">Height above the skin, in metres.</param>
        /// <param name="tintsSkin">Whether <paramref name="colour"/> multiplies the skin's colour, instead of replacing it.</param>
        /// <param name="bulge">Additional height of the middle, in metres.</param>
        public void Sheet(int pieces, Func<float, Vector2> low, Func<float, Vector2> high, float[] rows,
            float height, Func<float, Vector3> colour, bool tintsSkin = false, float bulge = 0)
        {
            var count = PiecesAtLevel(pieces);
            var kept = IsCoarsest ? [rows[0], rows[^1]] : rows;
            Patches.Add(new([.. kept.Select(row => Enumerable.Range(0, count + 1).Select(i =>
            {
                // Points are closer together at both ends, where the curves bend most.
                var t = -MathF.Cos(MathF.PI * i / count);
                return At(Vector2.Lerp(low(t), high(t), row), height + bulge * 4 * row * (1 - row) * (1 - t * t), colour(IsCoarsest ? 0 : row), tintsSkin);
            }).ToArray())], IsRaised: bulge > 0 && !IsCoarsest));
        }

        /// <summary>Draws a filled ellipse, such as an iris.</summary>
        /// <param name="pieces">Number of pieces around the rim in the finest level of detail.</param>
        /// <param name="rings">Positions of the rings between middle and rim, 0 to 1.</param>
        /// <param name="colour">Returns the colour for a distance from the middle (0 to 1) and a direction (-1 down, 1 up).</param>
        /// <param name="isOpen">Whether a position is visible between the lids; null if all are.</param>
        /// <param name="height">Height above the skin, in metres.</param>
        /// <param name="tintsSkin">Whether <paramref name="colour"/> multiplies the skin's colour, instead of replacing it.</param>
        /// <param name="bulge">Additional height of the middle, in metres.</param>
        public void Disc(Vector2 middle, Vector2 radii, int pieces, float[] rings, float height, Func<float, float, Vector3> colour,
            Func<Vector2, bool>? isOpen = null, bool tintsSkin = false, float bulge = 0)
        {
            var count = Math.Max(PiecesAtLevel(pieces), 5);
            var kept = IsCoarsest ? [rings[0], rings[^1]] : rings;
            // The rings start below the middle if the upper lid covers it.
            var visibleMiddle = middle;
            while (isOpen != null && !isOpen(visibleMiddle))
            {
                visibleMiddle.Y -= radii.Y * 0.1f;
                if (middle.Y - visibleMiddle.Y > radii.Y)
                    return;
            }
            Patches.Add(new([.. kept.Select(ring => Enumerable.Range(0, ring > 0 ? count + 1 : 1).Select(i =>
            {
                var (across, up) = MathF.SinCos(MathF.Tau * i / count);
                var rim = middle + radii * new Vector2(across, up);
                var place = Vector2.Lerp(visibleMiddle, rim, OpenPart(visibleMiddle, rim, isOpen) * ring);
                var fromMiddle = (place - middle) / radii;
                var distance = fromMiddle.Length();
                var upwards = distance > 0.01f ? fromMiddle.Y / distance : 0;
                // Uses ring if isOpen is null: it is the same distance, without rounding errors.
                return At(place, height + bulge * (1 - ring * ring), colour(isOpen == null ? ring : distance, upwards), tintsSkin);
            }).ToArray())]));
        }

        /// <summary>Returns the fraction of the line to the rim that no eyelid covers.</summary>
        static float OpenPart(Vector2 from, Vector2 rim, Func<Vector2, bool>? isOpen)
        {
            if (isOpen == null || isOpen(rim))
                return 1;
            var open = 0f;
            var shut = 1f;
            var middle = 0.5f;
            for (var round = 0; round < 12; round++)
            {
                middle = (open + shut) / 2;
                if (isOpen(Vector2.Lerp(from, rim, middle)))
                    open = middle;
                else
                    shut = middle;
            }
            return middle;
        }

        /// <summary>Draws a line along a curve.</summary>
        /// <param name="pieces">Number of pieces along the curve in the finest level of detail.</param>
        /// <param name="way">Returns the position on the curve for a parameter between <paramref name="from"/> and 1.</param>
        /// <param name="height">Height above the skin, in metres.</param>
        /// <param name="tintsSkin">Whether <paramref name="colour"/> multiplies the skin's colour, instead of replacing it.</param>
        /// <param name="bulge">Height of the line's centre above its edges, in metres.</param>
        public void Line(float from, int pieces, Func<float, Vector2> way, Func<float, float> width, float height,
            Func<float, Vector3> colour, bool tintsSkin = false, float bulge = 0)
        {
            var count = PiecesAtLevel(pieces);
            float[] rows = bulge > 0 && !IsCoarsest ? [-0.5f, 0, 0.5f] : [-0.5f, 0.5f];
            Patches.Add(new([.. rows.Select(row => Enumerable.Range(0, count + 1).Select(i =>
            {
                var t = float.Lerp(from, 1, i / (float)count);
                var along = Vector2.Normalize(way(MathF.Min(t + 0.01f, 1)) - way(MathF.Max(t - 0.01f, from)));
                var across = new Vector2(-along.Y, along.X);
                return At(way(t) + across * row * width(t) * (IsCoarsest ? 1.25f : 1), height + (row == 0 ? bulge : 0), colour(t), tintsSkin);
            }).ToArray())], IsRaised: bulge > 0 && !IsCoarsest));
        }
    }
}
