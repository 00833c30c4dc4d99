/*
 * Assembles town buildings from boxes, wedges, balls and drums that are added to one SdfModel per
 * house. A house method usually stacks a Footing, one or two Storeys and a roof made by Gable or
 * Eaves, then adds door, chimney, sign and ornaments; Temple is put together from single shapes
 * instead. Heights are absolute, so the parts must be given matching values: storeys start at 0.4
 * and 3.05, and roofs at 3.05 or about 5.7. Neighbouring parts overlap slightly, which leaves no
 * gaps between them.
 */
using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The houses of towns, such as the inn, the smithy and the temple. Doors face +z.</summary>
public static class Houses
{
    static readonly PartMaterial Slate = 0x55708F, Thatch = 0xCDA552, Moss = 0x4F8068, Marble = 0xEEE8DA, Gold = 0xE0B654, Iron = 0x4A4F59, Red = 0xB5443C;

    /// <summary>
    /// Each recipe wraps its method in Figure.Of, which supplies the model to fill. All of them
    /// keep flat faces, because walls and roofs consist of planes with sharp edges. The larger
    /// buildings use a coarser Step, up to 0.09.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("cottage", Step: 0.07f, Triangles: 400, () => Figure.Of(Cottage)) { KeepsFlatFaces = true },
        new("townhouse", 0.07f, 200, () => Figure.Of(Townhouse)) { KeepsFlatFaces = true },
        new("inn", 0.08f, 650, () => Figure.Of(Inn)) { KeepsFlatFaces = true },
        new("smithy", 0.07f, 500, () => Figure.Of(Smithy)) { KeepsFlatFaces = true },
        new("shop", 0.07f, 600, () => Figure.Of(Shop)) { KeepsFlatFaces = true },
        new("temple", 0.09f, 2200, () => Figure.Of(Temple)) { KeepsFlatFaces = true },
        new("hall", 0.09f, 1100, () => Figure.Of(Hall)) { KeepsFlatFaces = true },
    ];

    /// <summary>Adds a storey with plastered walls, timber posts, and windows in its sides and back.</summary>
    /// <param name="fields">number of panels into which the posts divide the front</param>
    /// <param name="windows">indices of the front panels that have a window</param>
    static void Storey(SdfModel to, float low, float halfX, float halfZ, PartMaterial plaster, int fields, params int[] windows)
    {
        // Half the height of a storey. A storey at low 0.4 ends at 3.0, and the timber band on top
        // reaches 0.4 + 2.53 + 0.13 = 3.06, so it covers the joint with a storey that starts at
        // 3.05. Changing this value means moving the upper storeys and roofs of all houses.
        const float half = 1.3f;
        to.Add(SharpBox(V(0, low + half, 0), V(halfX, half, halfZ)), plaster);
        to.Add(SharpBox(V(0, low + 2 * half - 0.07f, 0), V(halfX + 0.15f, 0.13f, halfZ + 0.15f)), Timber);
        // Width of one panel. The cottage has 6 / 3 = 2, so panels 0 and 2 are centred on x = -2
        // and 2, where its flower boxes hang.
        var field = 2 * halfX / fields;
        // The sign serves two axes at once: it places the posts on the front and back walls, and
        // the window on the left and right ones.
        BothSides((s, _) =>
        {
            // Runs to fields inclusive, since n panels need n + 1 posts; the first and last stand
            // on the corners.
            for (var i = 0; i <= fields; i++)
            {
                to.Add(SharpBox(V(-halfX + i * field, low + half, s * halfZ), V(0.13f, half, 0.13f)), Timber);
            }
            Window(to, V(s * (halfX + 0.02f), low + 1.5f, 0), facesX: true);
        });
        // Panels that are not listed stay plain, which is how the callers leave room for a door.
        foreach (var i in windows)
        {
            Window(to, V(-halfX + (i + 0.5f) * field, low + 1.5f, halfZ + 0.02f), facesX: false);
        }
        // The back gets one window. Integer division picks the middle panel when fields is odd (3
        // gives panel 1, at x = 0), and the one right of the middle when it is even (2 gives panel
        // 1, at half of halfX).
        Window(to, V(-halfX + (fields / 2 + 0.5f) * field, low + 1.5f, -halfZ - 0.02f), facesX: false);
    }

    /// <summary>Adds a gable that faces z, with its roof.</summary>
    static void Gable(SdfModel to, Vector3 foot, float halfX, float halfZ, float rise, PartMaterial plaster, PartMaterial tile)
    {
        // The roof reaches 0.5 beyond the wall, so its drop must grow by 0.5 * pitch to keep the
        // slope of the wedge below. For the townhouse, 2.7 / 2.55 is about 1.06, and the drop of
        // 3.23 over a span of 3.05 gives the same slope.
        var pitch = rise / halfX;
        to.Add(Wedge(foot, halfX, rise, halfZ), plaster);
        Roof(to, foot + V(0, rise + 0.14f, 0), halfSpan: halfX + 0.5f, drop: rise + 0.5f * pitch, halfLength: halfZ + 0.45f, tile);
        BothSides((s, _) =>
        {
            // A post from the foot to 0.92 of the rise, and a tie beam across it. At 0.42 of the
            // rise the wall is still 0.58 of halfX wide to each side, so the beam with 0.56 ends
            // just under the roof.
            to.Add(SharpBox(foot + V(0, rise * 0.46f, s * halfZ), V(0.11f, rise * 0.46f, 0.11f)), Timber);
            to.Add(SharpBox(foot + V(0, rise * 0.42f, s * halfZ), V(halfX * 0.56f, 0.11f, 0.1f)), Timber);
        });
    }

    /// <summary>Adds a roof whose ridge runs along x, parallel to the front.</summary>
    static void Eaves(SdfModel to, float low, float halfX, float halfZ, float rise, PartMaterial plaster, PartMaterial tile)
    {
        // Builds an ordinary gable in a scratch model and copies its parts, each turned by 90
        // degrees about the y axis. The turn swaps x and z, hence halfZ and halfX are passed in
        // reverse. It goes around the origin, so this works only for a roof centred on x = z = 0.
        var turned = new SdfModel();
        Gable(turned, V(0, low, 0), halfZ, halfX, rise, plaster, tile);
        foreach (var part in turned.Parts)
        {
            to.Add(part.Shape.Turn(Vector3.Zero, 0, 90, 0), part.PartMaterial);
        }
    }

    /// <summary>
    /// Reaches from y = -0.7 to 0.5. The lower part is sunk below zero, and the top overlaps the
    /// storey that starts at 0.4.
    /// </summary>
    static void Footing(SdfModel to, float halfX, float halfZ) => to.Add(SharpBox(V(0, -0.1f, 0), V(halfX + 0.18f, 0.6f, halfZ + 0.18f)), Stone);

    /// <summary>
    /// Both heights are absolute. The low end must lie inside the roof or the shaft would float:
    /// the cottage's starts at 4, while its roof is at about 4.9 there. The cap is centred on high
    /// and adds 0.12 above it.
    /// </summary>
    static void Chimney(SdfModel to, float x, float z, float low, float high, float half = 0.36f)
    {
        to.Add(SharpBox(V(x, (low + high) / 2, z), V(half, (high - low) / 2, half)), Stone);
        to.Add(SharpBox(V(x, high, z), V(half + 0.1f, 0.12f, half + 0.1f)), Stone * 0.8f);
    }

    static void FlowerBox(SdfModel to, Vector3 at, PartMaterial petals)
    {
        to.Add(SharpBox(at, V(0.55f, 0.13f, 0.18f)), Plank);
        to.Add(Ball(at + V(0, 0.12f, 0.03f), V(0.58f, 0.19f, 0.22f)), 0x4E8440);
        // Gives seven blossoms: -2, 0 and 2 hang low in front, the odd ones sit high. The test
        // against 0 also holds for negative numbers, where -3 % 2 is -1 in C#.
        for (var i = -3; i <= 3; i++)
        {
            // Every second blossom hangs over the edge.
            var place = i % 2 == 0 ? V(i * 0.15f, 0.17f, 0.20f) : V(i * 0.15f, 0.31f, 0.04f);
            to.Add(Ball(at + place, 0.11f), petals);
        }
    }

    /// <summary>Adds a hanging sign, and returns the position for its emblem.</summary>
    static Vector3 Sign(SdfModel to, float x, float y, float wall, PartMaterial board)
    {
        // The wall parameter is the z of the front wall. The bar sticks out from it, the hanger
        // links bar and board, and the returned point lies 0.03 behind the board's face, so an
        // emblem must be deeper than that to show.
        to.Add(SharpBox(V(x, y + 0.75f, wall + 0.48f), V(0.06f, 0.06f, 0.48f)), Iron);
        to.Add(SharpBox(V(x, y + 0.6f, wall + 0.85f), V(0.05f, 0.15f, 0.05f)), Iron);
        to.Add(SharpBox(V(x, y, wall + 0.85f), V(0.6f, 0.52f, 0.08f)), board);
        return V(x, y, wall + 0.9f);
    }

    static void Cottage(SdfModel to)
    {
        Footing(to, halfX: 3, halfZ: 2.1f);
        Storey(to, low: 0.4f, 3, 2.1f, 0xF1E8D4, fields: 3, windows: [0, 2]);
        Eaves(to, low: 3.05f, halfX: 3, halfZ: 2.1f, rise: 2.2f, 0xF1E8D4, Thatch);
        // Fills the middle panel, which the storey leaves without a window; z is 0.05 in front of
        // the wall.
        Door(to, V(0, 0.4f, 2.15f), half: 0.52f, high: 1.9f);
        Chimney(to, x: -2, z: -0.5f, low: 4, high: 6);
        BothSides((s, _) => FlowerBox(to, V(s * 2, 1.15f, 2.35f), 0xE8627A));
    }

    static void Townhouse(SdfModel to)
    {
        Footing(to, halfX: 2.3f, halfZ: 2.4f);
        Storey(to, low: 0.4f, 2.3f, 2.4f, 0xD5CFC2, fields: 2, windows: [1]);
        // The upper storey is wider and deeper than the lower one and so juts out by 0.3 at the
        // front. The roof and the flower box follow its measurements, the door those of the lower
        // storey.
        Storey(to, low: 3.05f, 2.55f, 2.7f, 0xF0D79A, fields: 3, windows: [0, 1, 2]);
        Gable(to, V(0, 5.7f, 0), halfX: 2.55f, halfZ: 2.7f, rise: 2.7f, 0xF0D79A, Slate);
        Door(to, V(-1.15f, 0.4f, 2.38f), half: 0.52f, high: 1.9f);
        Chimney(to, x: 1.3f, z: -1.2f, low: 6.4f, high: 8.6f);
        FlowerBox(to, V(0, 3.8f, 2.95f), 0xF2F0E6);
    }

    static void Inn(SdfModel to)
    {
        Footing(to, halfX: 4.8f, halfZ: 2.9f);
        Storey(to, low: 0.4f, 4.8f, 2.9f, 0xD9CDB4, fields: 5, windows: [0, 1, 3, 4]);
        Storey(to, low: 3.05f, 5, 3.2f, Plaster, fields: 5, windows: [0, 1, 2, 3, 4]);
        Eaves(to, low: 5.7f, halfX: 5, halfZ: 3.2f, rise: 3, Plaster, Tile);
        // A smaller gable that grows out of the main roof above the door. Its ridge at 7.94 stays
        // below the main ridge at 8.84, so its rear end vanishes inside the roof.
        Gable(to, V(0, 5.8f, 1.9f), halfX: 1.9f, halfZ: 1.5f, rise: 2, Plaster, Tile);
        Door(to, V(0, 0.4f, 2.95f), half: 0.7f, high: 2);
        Chimney(to, x: 3.4f, z: -0.6f, low: 7, high: 9.6f, half: 0.45f);
        BothSides((s, _) => FlowerBox(to, V(s * 2, 3.8f, 3.45f), 0xE8524A));
        // A sign with a mug: the body, the handle and the foam.
        var mug = Sign(to, x: -4, y: 3.1f, wall: 3.2f, Moss);
        to.Add(Box(mug - V(0.06f, 0.08f, 0), V(0.22f, 0.26f, 0.14f), round: 0.05f), Gold);
        // A ring lies flat by default. Turning it by 90 degrees about its own centre stands it up
        // to face the street as a handle.
        to.Add(Ring(mug + V(0.24f, -0.06f, 0.05f), 0.16f, 0.07f).Turn(mug + V(0.24f, -0.06f, 0.05f), 90, 0, 0), Gold);
        to.Add(Ball(mug + V(-0.06f, 0.24f, 0), V(0.3f, 0.14f, 0.18f)), Marble);
    }

    static void Smithy(SdfModel to)
    {
        Footing(to, halfX: 2.4f, halfZ: 2.4f);
        Storey(to, low: 0.4f, 2.4f, 2.4f, 0x9A948C, fields: 2, windows: [0]);
        Gable(to, V(0, 3.05f, 0), halfX: 2.4f, halfZ: 2.4f, rise: 2.1f, Plank, 0x565A64);
        Door(to, V(1.2f, 0.4f, 2.45f), half: 0.56f, high: 1.9f);
        // The forge, with a roof of its own.
        to.Add(SharpBox(V(4.4f, 3, 0.2f), V(2, 0.1f, 2.6f)).Turn(V(4.4f, 3, 0), 0, 0, -12), Plank * 0.85f);
        BothSides((s, _) => to.Add(SharpBox(V(6, 1.2f, 0.2f + s * 2.3f), V(0.13f, 1.45f, 0.13f)), Timber));
        // The ball cut from the front of the block leaves a hollow, and the glowing ball sits in
        // it as embers. The chimney starts at 2, just inside the block's top at 2.1.
        to.Add(Box(V(4.2f, 0.9f, -0.6f), V(1.15f, 1.2f, 1), round: 0.1f).Cut(Ball(V(4.2f, 1.1f, 0.4f), V(0.75f, 0.65f, 0.9f))), Stone * 0.85f);
        to.Add(Ball(V(4.2f, 0.85f, -0.2f), V(0.66f, 0.5f, 0.5f)), new PartMaterial(new(1f, 0.46f, 0.12f)).Glow());
        Chimney(to, x: 4.2f, z: -0.8f, low: 2, high: 6.2f, half: 0.55f);
        var hammer = Sign(to, x: -1.2f, y: 3.2f, wall: 2.4f, Red);
        to.Add(Box(hammer + V(0, 0.2f, 0), V(0.34f, 0.14f, 0.13f), round: 0.02f), Marble);
        to.Add(Box(hammer - V(0, 0.12f, 0), V(0.08f, 0.3f, 0.11f), round: 0.02f), Gold);
    }

    static void Shop(SdfModel to)
    {
        Footing(to, halfX: 3, halfZ: 2.4f);
        Storey(to, low: 0.4f, 3, 2.4f, 0xEBD2C0, fields: 3, windows: [0, 1]);
        Storey(to, low: 3.05f, 3.1f, 2.55f, Plaster, fields: 3, windows: [0, 1]);
        Gable(to, V(0, 5.7f, 0), halfX: 3.1f, halfZ: 2.55f, rise: 2.5f, Plaster, Moss);
        Door(to, V(2, 0.4f, 2.45f), half: 0.52f, high: 1.9f);
        // A striped awning with goods below it.
        for (var i = 0; i < 7; i++)
        {
            // Stripes are 0.62 wide at a spacing of 0.6, so they overlap without gaps. Each turns
            // about its own middle, and as the middles share y and z, the stripes form one slanted
            // plane. The goods sink slightly into the counter, whose top is at 1.0.
            var middle = V(-2.8f + i * 0.6f, 2.75f, 3.15f);
            to.Add(Box(middle, V(0.31f, 0.08f, 0.85f), round: 0.04f).Turn(middle, 22, 0, 0), i % 2 == 0 ? Red : Marble);
            to.Add(Ball(V(-2.6f + i * 0.53f, 1.15f, 3), 0.21f), (i % 3) switch { 0 => 0xD8483C, 1 => 0xE8B83C, _ => 0x5C9AD8 });
        }
        to.Add(SharpBox(V(-1, 0.45f, 2.95f), V(1.9f, 0.55f, 0.4f)), Plank);
        var flask = Sign(to, x: 2.05f, y: 3.9f, wall: 2.55f, Slate);
        to.Add(Ball(flask - V(0, 0.12f, 0), V(0.28f, 0.28f, 0.17f)), 0xF05A6E);
        to.Add(Box(flask + V(0, 0.24f, 0), V(0.1f, 0.16f, 0.12f), round: 0.03f), Marble);
    }

    /// <summary>
    /// Five cones start at the centre, each turned by a further 72 degrees about z. The first
    /// points up, and the star faces the front.
    /// </summary>
    static void Star(SdfModel to, Vector3 at, float radius)
    {
        for (var i = 0; i < 5; i++)
        {
            to.Add(Cone(at, at + V(0, radius, 0), radius * 0.3f, 0.05f).Turn(at, 0, 0, i * 72), Gold);
        }
    }

    /// <summary>Adds a window with three rows of panes to a wall that faces x.</summary>
    static void TallWindow(SdfModel to, Vector3 at)
    {
        // The layers share one centre and grow in depth from 0.09 to 0.115 and 0.135, so that the
        // glass shows in front of the frame and the bars in front of the glass. With equal depths
        // they would hide each other. Being symmetric, the window fits the left and the right wall
        // alike.
        to.Add(Box(at, V(0.09f, 1.2f, 0.46f), round: 0.03f), Timber);
        to.Add(Box(at, V(0.115f, 1.1f, 0.36f), round: 0.01f), Lit);
        to.Add(Box(at, V(0.135f, 1.12f, 0.035f), round: 0.01f), Timber);
        to.Add(Box(at + V(0, 0.37f, 0), V(0.13f, 0.035f, 0.38f), round: 0.01f), Timber);
        to.Add(Box(at - V(0, 0.37f, 0), V(0.13f, 0.035f, 0.38f), round: 0.01f), Timber);
        to.Add(Box(at - V(0, 1.24f, 0), V(0.17f, 0.06f, 0.54f), round: 0.03f), Timber);
    }

    static void Temple(SdfModel to)
    {
        // Two steps and the hall.
        to.Add(SharpBox(V(0, -0.2f, 0.4f), V(4.3f, 0.5f, 5.2f)), Stone * 1.15f);
        to.Add(SharpBox(V(0, 0.3f, 0.2f), V(3.9f, 0.3f, 4.8f)), Stone * 1.25f);
        // The hall is shorter than its base: its front wall is at z = 2.2, while the pillars stand
        // at 4.2, which makes a porch. The door follows the wall, not the pillars.
        to.Add(SharpBox(V(0, 2.9f, -1), V(3.3f, 2.4f, 3.2f)), Marble);
        // The pillars of the front, and the gable above them.
        foreach (var x in (float[])[-3.1f, -1.25f, 1.25f, 3.1f])
        {
            to.Add(Drum(V(x, 0.5f, 4.2f), height: 4.5f, bottomRadius: 0.38f, topRadius: 0.3f), Marble);
            to.Add(SharpBox(V(x, 4.85f, 4.2f), V(0.45f, 0.14f, 0.45f)), Gold);
        }
        to.Add(SharpBox(V(0, 5.25f, 0.2f), V(3.7f, 0.28f, 4.6f)), Marble * 0.92f);
        to.Add(Wedge(V(0, 5.5f, 0.2f), halfX: 3.6f, rise: 1.65f, halfZ: 4.4f), Marble);
        Roof(to, V(0, 7.3f, 0.2f), halfSpan: 4.05f, drop: 1.85f, halfLength: 4.75f, Blue);
        // The dome.
        to.Add(Drum(V(0, 6, -1.2f), 2.4f, 2, 2), Marble);
        // The intersection with a box that starts at y = 8.4 keeps just the upper half of the
        // ball. It sits on the drum, which ends there, and the gold ring hides the seam. The top
        // is at 10.6, low enough for the star's lower rays to touch.
        to.Add(Ball(V(0, 8.4f, -1.2f), V(2.05f, 2.2f, 2.05f)).And(SharpBox(V(0, 10, -1.2f), V(3, 1.6f, 3))), Blue);
        to.Add(Ring(V(0, 8.4f, -1.2f), 2.05f, 0.17f), Gold);
        Star(to, V(0, 11.2f, -1.2f), 0.85f);
        Star(to, V(0, 6.2f, 4.65f), 0.6f);
        Door(to, V(0, 0.6f, 2.25f), half: 0.9f, high: 2.9f);
        BothSides((s, _) =>
        {
            TallWindow(to, V(s * 3.32f, 3, 0.4f));
            TallWindow(to, V(s * 3.32f, 3, -2.4f));
        });
    }

    static void Hall(SdfModel to)
    {
        Footing(to, halfX: 6, halfZ: 3.2f);
        // Panels 2 to 4 have no windows because the tower stands in front of them, from x = -1.75
        // to 1.75.
        Storey(to, low: 0.4f, 6, 3.2f, 0xBDB6A8, fields: 7, windows: [0, 1, 5, 6]);
        Storey(to, low: 3.05f, 6.1f, 3.3f, Plaster, fields: 7, windows: [0, 1, 5, 6]);
        Eaves(to, low: 5.7f, halfX: 6.1f, halfZ: 3.3f, rise: 3, Plaster, Slate);
        // The tower with its roof and its clock.
        to.Add(SharpBox(V(0, 4.8f, 2.7f), V(1.75f, 5.4f, 1.6f)), Stone * 1.15f);
        foreach (var y in (float[])[3.5f, 7, 10.2f])
        {
            to.Add(SharpBox(V(0, y, 2.7f), V(1.93f, 0.15f, 1.78f)), Stone * 0.9f);
        }
        to.Add(Drum(V(0, 10.3f, 2.7f), height: 3.8f, bottomRadius: 2.4f, topRadius: 0.08f), Slate);
        Star(to, V(0, 14.5f, 2.7f), 0.6f);
        var dial = V(0, 8.6f, 4.3f);
        to.Add(Ball(dial, V(1, 1, 0.16f)), Marble);
        to.Add(Ring(dial, 1, 0.13f).Turn(dial, 90, 0, 0), Gold);
        // One tube through three points draws both hands. Its middle point is further forward,
        // since the dial bulges by 0.16 at the centre.
        to.Add(Tube(0.09f, 0.09f, dial + V(0, 0.7f, 0.16f), dial + V(0, 0, 0.2f), dial + V(0.45f, -0.2f, 0.16f)), Iron);
        Door(to, V(0, 0.2f, 4.35f), half: 0.9f, high: 2.6f);
        Window(to, V(0, 5.3f, 4.35f), facesX: false);
        BothSides((s, _) =>
        {
            // A banner.
            to.Add(SharpBox(V(s * 2.3f, 4, 3.5f), V(0.42f, 1.4f, 0.09f)), Red);
            Star(to, V(s * 2.3f, 4.25f, 3.6f), 0.34f);
        });
    }
}
