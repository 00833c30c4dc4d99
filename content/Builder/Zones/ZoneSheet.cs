/*
 * Draws one PNG of two square pictures side by side: a map from above on the left and a painted
 * view of the models on the right. Draw makes an instance for the zone and hands one canvas to
 * DrawMap, then copies in the bitmap that DrawView returns. The map is built in layers, so ground
 * comes first and paths last, and later layers cover earlier ones. Lines and triangles are placed
 * in metres and reach pixels through At, which turns the z axis so that north is up. DrawPath runs
 * the game's own path finder on the bytes the zone makes for its ground files.
 */
using System.Numerics;
using Builder.Models;
using SkiaSharp;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>
/// Draws a zone and its navmesh for developers.
/// <c>Builder zone-sheet OUT.png ZONE [fromX,fromZ,toX,toZ]</c>
/// </summary>
sealed class ZoneSheet(Zone zone)
{
    /// <summary>Side length of each of the two pictures, in pixels.</summary>
    const int Side = 1600;

    /// <summary>Pixels for each metre.</summary>
    readonly float scale = (float)Side / Math.Max(zone.Terrain.Width, zone.Terrain.Depth);

    /// <param name="pathEnds">"fromX,fromZ,toX,toZ" of a path to draw, or null.</param>
    public static void Draw(Zone zone, string file, string? pathEnds)
    {
        using var sheet = new SKBitmap(Side * 2, Side);
        // The canvas has a block of its own, so it is disposed before the bitmap is encoded below.
        using (var canvas = new SKCanvas(sheet))
        {
            var drawn = new ZoneSheet(zone);
            drawn.DrawMap(canvas, pathEnds);
            using var view = drawn.DrawView();
            canvas.DrawBitmap(view, Side, 0, SKSamplingOptions.Default);
        }
        using var output = File.Create(file);
        sheet.Encode(output, SKEncodedImageFormat.Png, 100);
    }

    void DrawMap(SKCanvas canvas, string? pathEnds)
    {
        DrawGround(canvas);
        // The low alpha values let the ground show through the triangles: 60 of 255 for wet ones,
        // 45 for dry ones.
        using var wet = new SKPaint { Color = new SKColor(0, 60, 120, 60), IsAntialias = true };
        using var edge = new SKPaint { Color = new SKColor(0, 0, 0, 70), IsAntialias = true, IsStroke = true };
        using var dry = new SKPaint { Color = new SKColor(255, 255, 255, 45), IsAntialias = true };
        foreach (var triangle in zone.Mesh.Triangles)
        {
            using var drawn = new SKPathBuilder();
            drawn.AddPoly([.. Enumerable.Range(0, 3).Select(corner => At(zone.Mesh.Corner(triangle, corner)))], close: true);
            using var outline = drawn.Detach();
            canvas.DrawPath(outline, triangle.IsDry ? dry : wet);
            canvas.DrawPath(outline, edge);
        }
        // Draws two sides of each cell. Its neighbours draw the others.
        foreach (var cell in zone.Cells?.Cells ?? [])
            Line(canvas, SKColors.White, 2, [new(cell.Min.X, cell.Max.Z), new(cell.Max.X, cell.Max.Z), new(cell.Max.X, cell.Min.Z)]);
        // A road line is a pair of indexes into Roads.Points, not a pair of positions.
        foreach (var (a, b) in zone.Roads.Lines)
            Line(canvas, SKColors.RoyalBlue, 3, [zone.Roads.Points[a], zone.Roads.Points[b]]);
        // Curves start at index 1, and each shares its last anchor with the next. With 8 points, i
        // = 1 draws points 1 to 4, i = 4 draws points 4 to 7, and i = 7 ends the loop. Point 0 is
        // never drawn, and a route of fewer than 5 points draws nothing.
        foreach (var flight in zone.Flights)
        {
            // vectorPath has two control points between each two anchors.
            for (var i = 1; i + 3 < flight.vectorPath.Count; i += 3)
            {
                const int steps = 20;
                var from = flight.vectorPath[i];
                var to = flight.vectorPath[i + 3];
                // 20 steps need 21 points, at 0, 0.05 and so on up to 1, so that both anchors are
                // on the line. The cast to float prevents an integer division, which would give 0
                // for all steps but the last.
                var curve = Enumerable.Range(0, steps + 1)
                    .Select(step => AstarSplines.CubicBezier(from, flight.vectorPath[i + 1], flight.vectorPath[i + 2], to, (float)step / steps));
                Line(canvas, SKColors.MediumVioletRed, 2, [.. curve.Select(point => new Vector2(point.X, point.Z))]);
            }
        }
        Console.WriteLine($"{zone.Mesh.Triangles.Count} triangles, {zone.Mesh.RegionGates.Count} regions, {zone.Placements.Count} models");
        // The text must hold four numbers, because DrawPath reads indexes 0 to 3.
        if (pathEnds != null)
            DrawPath(canvas, [.. pathEnds.Split(',').Select(float.Parse)]);
    }

    /// <summary>
    /// Paints one pixel for each square metre of terrain and then stretches the picture to the
    /// map's scale, which keeps the loop independent of the size of the sheet.
    /// </summary>
    void DrawGround(SKCanvas canvas)
    {
        // Points towards the sun, which stands to the upper left of the map.
        var sun = Vector3.Normalize(new Vector3(-0.5f, 0.8f, 0.3f));
        using var picture = new SKBitmap(zone.Terrain.Width, zone.Terrain.Depth);
        for (var x = 0; x < zone.Terrain.Width; x++)
        {
            for (var z = 0; z < zone.Terrain.Depth; z++)
            {
                // Slopes that face away from the sun keep 0.55 of their colour, and one that faces
                // it fully gets 0.55 + 0.6 = 1.15.
                var light = 0.55f + 0.6f * MathF.Max(0, Vector3.Dot(zone.Terrain.Normal(x, z), sun));
                var colour = zone.Terrain.Height(x, z) < 0 ? new Vector3(0.2f, 0.5f, 0.65f) : zone.Terrain.Colour(x, z) * light;
                var shown = SoilMaps.OnScreen(colour);
                // Row 0 of a bitmap is at the top, so z is turned round: with a depth of 200, z =
                // 0 goes to row 199. At does the same for lines, and the two must agree.
                picture.SetPixel(x, zone.Terrain.Depth - 1 - z, new SKColor(shown[0], shown[1], shown[2]));
            }
        }
        // The longer side fills the square. A terrain of 400 by 200 metres has a scale of 4 and
        // covers 1600 by 800 pixels, and the rest below stays empty.
        canvas.DrawBitmap(picture, SKRect.Create(0, 0, zone.Terrain.Width * scale, zone.Terrain.Depth * scale), new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>Draws the shortest path between two points, and the path along roads, as the game finds them.</summary>
    /// <param name="way">fromX, fromZ, toX and toZ</param>
    void DrawPath(SKCanvas canvas, float[] way)
    {
        var files = zone.GroundFiles().ToDictionary(file => file.Ending, file => file.Bytes);
        var mesh = new Quillmarks { name = zone.Name }; // the game's class for a navmesh
        // The navmesh file has no suffix, unlike the files of roads and flight routes.
        mesh.LoadFileNavMeshWithTrigger(new MemoryStream(files[""]));
        if (files.TryGetValue("_pathLine", out var roads))
            mesh.LoadFileLinePathData(new MemoryStream(roads));
        var paths = PathFindManager.Instance;
        paths.AddNavMesh(mesh);
        // Moves both ends to walkable ground within the radius, and gives up if either has none.
        if (!paths.GetNearest(zoneId: 0, new Vector3(way[0], 0, way[1]), out var start, authLevel: ulong.MaxValue, walk: true, radius: 5)
            || !paths.GetNearest(zoneId: 0, new Vector3(way[2], 0, way[3]), out var end, authLevel: ulong.MaxValue, walk: true, radius: 5))
        {
            Console.WriteLine("no ground there");
            return;
        }
        // Both searches write to this list, so the first path must be drawn before the second
        // search.
        var found = new List<NNInfo>();
        Console.WriteLine($"shortest: {paths.CalculatePath(zoneId: 0, start, end, ulong.MaxValue, found, shortenPath: 0)}");
        Line(canvas, SKColors.OrangeRed, 4, [.. found.Select(info => new Vector2(info.clampedPosition.X, info.clampedPosition.Z))]);
        Console.WriteLine($"by road: {paths.CalculatePathByLinePath(zoneId: 0, start, end, ulong.MaxValue, found, shortenPath: 0, rightSideDepth: -1)}");
        Line(canvas, SKColors.Gold, 4, [.. found.Select(info => new Vector2(info.clampedPosition.X, info.clampedPosition.Z))]);
    }

    /// <summary>
    /// Takes points in metres, with z in Y, and joins each to the one before it. Fewer than two
    /// points draw nothing.
    /// </summary>
    void Line(SKCanvas canvas, SKColor colour, float width, Vector2[] points)
    {
        using var paint = new SKPaint { Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width };
        for (var i = 1; i < points.Length; i++)
            canvas.DrawLine(At(points[i - 1]), At(points[i]), paint);
    }

    SKPoint At(GroundPoint point) => At(new Vector2(point.X, point.Z) / GroundPoint.PerMetre);

    /// <summary>
    /// With a scale of 4 and a depth of 200, the place (10, 30) lands on pixel (40, 680).
    /// </summary>
    SKPoint At(Vector2 place) => new(place.X * scale, (zone.Terrain.Depth - place.Y) * scale);

    /// <summary>Draws the zone from the south, with the models' coarse levels of detail.</summary>
    SKBitmap DrawView()
    {
        var middle = new Vector3(zone.Terrain.Width / 2f, 3, zone.Terrain.Depth / 2f - 6);
        var painter = new SoftwarePainter(Side, middle, zone.Terrain.Width * 0.36f, turn: 170, tilt: 32);
        foreach (var tile in GroundModels.Of(zone.Terrain))
            painter.Draw(tile.Levels[0], skin: null, Matrix4x4.Identity, tint: Vector3.One);
        // Keeps each built mesh by model name, so a model that stands in many places is built once
        // and only its matrix changes.
        var known = new Dictionary<string, ModelMesh>();
        foreach (var placement in zone.Placements)
        {
            if (!known.TryGetValue(placement.Model, out var mesh))
            {
                mesh = Models.Model.Build(Recipes.Find(placement.Model)).Levels[1];
                known.Add(placement.Model, mesh);
            }
            painter.Draw(mesh, skin: null, placement.Matrix, tint: Vector3.One);
        }
        return painter.Finish();
    }
}
