/*
 * Composes wide outdoor scenes from noise and keeps a table of picture paths with painters that
 * run only when their delegate is called. Each scene method builds an Air, a Terrain that gives a
 * height for a ground point, and a Painting, then calls Land, Brush and Settle before it draws
 * trees, buildings or figures. The same Terrain colours the ground and places what stands on it,
 * with Project turning a ground point into a canvas position and a scale. Later strokes cover
 * earlier ones, so things that overlap are drawn from far to near, and Frame comes last.
 */
using System.Numerics;
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>The views behind the login and loading screens.</summary>
static class Landscapes
{
    /// <summary>Path, painter, and the path of a small copy for lists and popups.</summary>
    public static readonly (string Name, Func<Painting> Paint, string? Small)[] All =
    [
        ("UI/LobbyImg/login_background", Login, null),
        ("loading/loading_forest", () => ForestRoad.Paint("/work/tree-loading/artifacts/content/models"), "UI/Dungeon/dungeon_forest"),
        ("loading/loading_siege", () => CastleSiege.Paint("/work/tree-loading/artifacts/content/models"), "UI/Colosseum/colosseum_castle"),
        ("loading/loading_harbour", () => TradersHarbour.Paint("/work/tree-loading/artifacts/content/models"), "UI/Event/event_harbour"),
        ("loading/loading_pass", () => SnowyPass.Paint("/work/tree-loading/artifacts/content/models"), "UI/Dungeon/dungeon_pass"),
        ("loading/loading_ruins", () => RoyalRuins.Paint("/work/tree-loading/artifacts/content/models"), "UI/Dungeon/dungeon_ruins"),
        ("loading/loading_dragon", () => DragonSky.Paint("/work/tree-loading/artifacts/content/models"), "UI/Raid/raid_dragon"),
    ];

    /// <summary>Dusk over a lake: quiet in the middle, where the server list lies.</summary>
    static Painting Login()
    {
        var air = new Air(Tones("#F0A862", "#C9747A", "#7E5488", "#3C4274", "#1E274C", "#11182F"), new(.5f, .585f), Tone("#FFAA58"), 0, 1.15f, Tone("#8A5A7C"), 820)
        {
            Clouds = .42f, CloudLight = Tone("#F0A080"), CloudShade = Tone("#54456E"), Stars = .8f, Seed = 11,
        };
        // Heights are measured against the water level of 0 passed to Land. In the middle of the
        // near view both ramps are 0, which leaves a bed at about -16 under the lake. At the sides
        // the +16 cancels that, and the added 200 lets the mountains begin much closer to the
        // viewer.
        var land = new Terrain((x, z) =>
        {
            // The sine shifts the middle line of the lake by up to 40 units as z grows, so that
            // its shores do not run straight.
            float far = Smooth(380, 760, z), side = Smooth(60, 330, MathF.Abs(x + MathF.Sin(z * .012f) * 40));
            // Ridges reach a factor of 60 near the viewer and 210 in the distance, and only 35
            // percent of that in the middle.
            float mountains = Noise.Ridges(x * .0052f, z * .0052f, 7, 3) * (60 + 150 * far) * (.35f + .65f * side);
            // A bump of 24 centred on (104, 270), the spot where the castle is placed below. It
            // lifts the bed from about -16 to about 8, so the castle has dry ground; move both
            // together.
            float rock = 24 * MathF.Exp(-(Square(x - 104) + Square(z - 270) * .5f) / 1500);
            return mountains * Smooth(120, 420, z + side * 200) - 16 + side * 16 + rock + Noise.Layers(x * .03f, z * .03f, 4, 8) * 3;
        }, new(.05f, .3f, 1));
        var painting = new Painting(air, 630, 16);
        // Noise shifts the height before it picks the colour, so the change from dark to pale
        // between 70 and 130 does not follow a level contour.
        painting.Land(land, (x, z, height) => Vector3.Lerp(Tone("#3A3448"), Tone("#B09CB0"), Smooth(70, 130, height + Noise.Layers(x * .05f, z * .05f, 4) * 30)), Tone("#FF9A62") * 1.2f, Tone("#3C3C60"), water: 0);
        painting.Brush(3);
        painting.Settle();
        // This belt starts at 272, just behind the castle at 270, and must be painted before it.
        // Ground at or below 1 gets no trees, which keeps them out of the lake.
        Woods.Pines(painting, land, Hex("#17162A"), Hex("#4A3450"), 7, (x, z) => land.Height(x, z) is > 1 and < 46 ? .75f : 0, nearest: 272, farthest: 420);
        Castle(painting, land, 104, 270, 40, Hex("#A06A72"), Hex("#2C2744"), Hex("#3C3460"), Hex("#FFC870"));
        // The nearer belt ends at 268 and is painted after the castle, so its trees may overlap
        // the walls. The lower limit of 18 keeps them to the low shore.
        Woods.Pines(painting, land, Hex("#17162A"), Hex("#4A3450"), 7, (x, z) => land.Height(x, z) is > 1 and < 18 ? .6f : 0, nearest: 30, farthest: 268);
        // Runs once the castle and both belts are painted, since the reflection can only take up
        // what is already there.
        painting.Mirror(Tone("#1A1E38"), .92f);
        painting.Frame(.5f);
        return painting;
    }

    /// <summary>Night attack: fires along the wall, smoke against the last light.</summary>
    static Painting Siege()
    {
        var air = new Air(Tones("#F08A42", "#B8503C", "#6A3848", "#38304C", "#1A1C30"), new(.36f, .56f), Tone("#FF8A3C"), 0, .8f, Tone("#8A4A44"), 560)
        {
            Clouds = .62f, CloudLight = Tone("#E8784A"), CloudShade = Tone("#3E2E42"), Seed = 23,
        };
        var land = new Terrain((x, z) =>
        {
            // A hill 40 high around (30, 260) carries the castle, which stands at (30, 250), still
            // almost at the top: 100 * .7 / 9000 takes off less than one percent.
            float hill = 40 * MathF.Exp(-(Square(x - 30) + Square(z - 260) * .7f) / 9000);
            // The ridges grow only beyond a depth of 380, so they form a skyline behind the castle
            // and leave the battlefield to the gentler noise.
            return hill + Noise.Layers(x * .018f, z * .018f, 5, 2) * 8 + Noise.Ridges(x * .005f, z * .005f, 6, 6) * 150 * Smooth(380, 800, z);
        }, new(-.5f, .35f, .9f));
        var painting = new Painting(air, 625, 19);
        painting.Land(land, (x, z, height) => Vector3.Lerp(Tone("#4A3A30"), Tone("#6E5A40"), .5f + Noise.Layers(x * .14f, z * .14f, 4)), Tone("#FF9A5A") * 1.15f, Tone("#4A4058"));
        painting.Brush(3);
        painting.Settle();
        var canvas = painting.Canvas;
        // Both columns of smoke come before the castle, so that its walls stand in front of them.
        Figures.Smoke(canvas, 1000, 450, 150, -3.4f, Hex("#2A2028"));
        Figures.Smoke(canvas, 1240, 470, 130, -2.6f, Hex("#2A2028"));
        Castle(painting, land, 30, 250, 70, Hex("#C88A62"), Hex("#3A2E3A"), Hex("#54404E"), Hex("#FFB050"));
        // The fires lie at a depth of 246, four units in front of the castle's 250, and are
        // therefore drawn after it.
        foreach (var (x, z, size) in ((float, float, float)[])[(3, 246, 5), (50, 246, 7), (60, 246, 5), (17, 246, 4)])
        {
            var (left, foot, scale) = painting.Project(x, land.Height(x, z), z);
            // Canvas y grows downwards, so subtracting 4 * scale raises the flames four ground
            // units above the foot of the wall.
            Figures.Fire(canvas, left, foot - 4 * scale, size * scale);
        }
        Army(painting, land);
        Figures.Trebuchet(canvas, 300, 960, 520, Hex("#1E1518"), Hex("#FF9A50"));
        Figures.Trebuchet(canvas, 1560, 800, 210, Hex("#2A1C1E"), Hex("#FF9A50"));
        Figures.Sparks(canvas, 100, 120, 1820, 900, 150, 2.4f, Hex("#FF9A3C"), 43);
        painting.Frame(.55f);
        return painting;
    }

    /// <summary>
    /// Draws ranks of walkers from a depth of 190 down to about 52, so that nearer ranks cover
    /// farther ones. Each man is placed by his column and rank, and Noise.Cell gets a different
    /// last number for each decision, so that for instance carrying a staff is not tied to a gap in
    /// the ranks.
    /// </summary>
    static void Army(Painting painting, Terrain land)
    {
        for (float z = 190; z > 52; z -= 2.6f)
        {
            // Depth in tenths makes a whole number for the noise, and one step of 2.6 becomes 26,
            // so row / 26 counts ranks. At z = 190 it is 1900 / 26 = 73, and 73 % 8 = 1 leaves the
            // rank empty; at z = 184.8 it is 71, and 71 % 8 = 7 fills it.
            int row = (int)(z * 10);
            for (int i = 0; i < 110; i++)
            {
                // Columns run from -104.5 to 102.6 around the middle. The jitter of .4 either way
                // is small against the spacing of 1.9, so neighbours cannot change places.
                float x = (i - 55) * 1.9f + (Noise.Cell(i, row, 50) - .5f) * .8f;
                // They stand in companies with lanes between them.
                if (i % 14 < 3 || row / 26 % 8 < 2 || Noise.Cell(i, row, 51) > .86f) continue;
                var (left, foot, scale) = painting.Project(x, land.Height(x, z), z);
                // The margin of 60 keeps men whose foot is just outside the picture but whose body
                // or banner may still reach into it.
                if (left < -60 || left > Painting.Width + 60) continue;
                // Columns with i % 14 == 0 fall into a lane, so the red coat is left to i % 14 ==
                // 7: one file in each company of eleven.
                var coat = painting.Far(Hex(i % 7 == 0 ? "#5A2A24" : "#2A2428"), z, left, foot);
                Figures.Walker(painting.Canvas, left, foot, scale * 2, coat, Hex("#FF9A50"), staff: Noise.Cell(i, row, 52) > .35f);
                if (Noise.Cell(i, row, 53) > .985f) Figures.Banner(painting.Canvas, left, foot, scale * 5, painting.Far(Hex("#A82E24"), z, left, foot), coat);
                if (Noise.Cell(i, row, 54) > .985f) Figures.Fire(painting.Canvas, left + scale * .4f, foot - scale * 2.1f, scale * .6f);
            }
        }
    }

    /// <summary>Golden afternoon over roofs and sails.</summary>
    static Painting Harbour()
    {
        var air = new Air(Tones("#FFE3A8", "#F2C48E", "#B9BFB8", "#7FA8C0", "#4F86B0", "#356C9E"), new(.27f, .4f), Tone("#FFE2A0"), 0, .5f, Tone("#E8C8A0"), 700)
        {
            Clouds = .5f, CloudLight = Tone("#FFF3DC"), CloudShade = Tone("#A9A6B4"), Seed = 31,
        };
        var land = new Terrain((x, z) =>
        {
            // The coast follows x, bent by noise and moved to the right by .12 for each unit of
            // depth. The second ramp holds the value at 0 nearer than 40, which keeps the
            // foreground open water.
            float shore = Smooth(-20, 150, x + Noise.At(z * .02f, 1, 3) * 20 - z * .12f) * Smooth(40, 120, z);
            // Where shore is 0 and the depth is below 520, the height is a flat -7, under the
            // water level of 0. Multiplying the noise by shore stops it from raising stray islets
            // there.
            return shore * 46 - 7 + Noise.Layers(x * .02f, z * .02f, 5, 2) * 9 * shore + Noise.Ridges(x * .006f, z * .006f, 6, 5) * 90 * Smooth(520, 900, z) * Smooth(-300, 200, x);
        }, new(-.7f, .45f, .5f));
        var painting = new Painting(air, 520, 24);
        painting.Land(land, (x, z, height) => Vector3.Lerp(Tone("#C8B083"), Vector3.Lerp(Tone("#6E8A46"), Tone("#A89A5E"), .5f + Noise.Layers(x * .1f, z * .1f, 4)), Smooth(1, 5, height)), Tone("#FFE0A0") * 1.2f, Tone("#6A7E9A"), water: 0);
        painting.Brush(3);
        painting.Settle();
        Town(painting, land);
        // The town is mirrored, but the ships are drawn afterwards, on top of the finished water.
        painting.Mirror(Tone("#2F6A80"), .72f, 1.4f);
        var canvas = painting.Canvas;
        // Listed from the farthest ship to the nearest, because they are drawn in this order. They
        // are projected at height 0, the water level, and not at the height of the bed.
        foreach (var (x, z, size, left) in ((float, float, float, bool)[])[(-250, 620, 30, false), (-70, 420, 28, true), (-128, 230, 30, false), (-30, 128, 25, true)])
        {
            var (at, water, scale) = painting.Project(x, 0, z);
            Figures.Afloat(canvas, at, water, size * scale, painting.Far(Hex("#5A3824"), z, at, water), painting.Far(Hex("#FFF3DC"), z, at, water), painting.Far(Hex("#B89A80"), z, at, water), left);
        }
        Figures.Birds(canvas, 760, 250, 18, 16, Hex("#3A4A5A"));
        painting.Frame(.45f);
        return painting;
    }

    /// <summary>
    /// Walks a grid of plots from the back row to the front, so that nearer houses cover farther
    /// ones. The rows grow wider with depth, as x runs up to .66 of z.
    /// </summary>
    static void Town(Painting painting, Terrain land)
    {
        string[] roofs = ["#B0583A", "#9A4A34", "#C0704A", "#7A5A6A"], walls = ["#F0DDBA", "#E8CFA4", "#D8C8B0", "#F4E6CC"];
        for (float z = 330; z > 86; z -= 7)
            for (float x = -40; x < z * .66f; x += 8.5f)
            {
                // The noise keys come from the grid position before the jitter, so each plot keeps
                // its own set of random choices.
                int i = (int)x, row = (int)z;
                float at = x + Noise.Cell(i, row, 60) * 4, ground = land.Height(at, z);
                // Plots in the water or on the lowest strip of beach stay empty, and a share of
                // the others is dropped to leave gaps between the houses.
                if (ground < 1.2f || Noise.Cell(i, row, 61) > .62f) continue;
                var (left, foot, scale) = painting.Project(at, ground, z);
                if (left > Painting.Width + 60) continue;
                // The factor 3.99 instead of 4 keeps the index at 3 even if the noise returns
                // exactly 1, so it stays inside the arrays of four colours.
                int kind = (int)(Noise.Cell(i, row, 62) * 3.99f);
                var stone = Masonry.At(painting, left, foot, z, Hex(walls[kind]), Hex("#8A7A84"), Hex(roofs[(kind + row) % 4]), SKColors.Transparent);
                // Adding scale to foot sets the building one ground unit lower, so that no gap
                // shows beneath it on a slope.
                if (Noise.Cell(i, row, 63) > .955f) stone.Tower(painting.Canvas, left, foot + scale, scale * 5, scale * 17, scale * 8);
                else stone.House(painting.Canvas, left, foot + scale, scale * (6 + Noise.Cell(i, row, 64) * 3), scale * (5 + Noise.Cell(i, row, 65) * 4), timber: kind % 2 == 0);
            }
    }

    /// <summary>A lonely way between walls of snow.</summary>
    static Painting Pass()
    {
        var air = new Air(Tones("#F6E6DA", "#CFDCEA", "#94B8DC", "#5E92C8", "#3A6CAA", "#2A5490"), new(.7f, .3f), Tone("#FFF0D2"), 0, .5f, Tone("#BCD0E6"), 640)
        {
            Clouds = .44f, CloudLight = Tone("#FFFFFF"), CloudShade = Tone("#9FB4D0"), Seed = 52,
        };
        // Gives the x of the path's middle at a depth. The terrain, the snow colours, the trees
        // and the travellers all use it, so a change here moves them together.
        float Way(float z) => MathF.Sin(z * .016f) * 12 * Smooth(20, 120, z) + MathF.Sin(z * .04f) * 3;
        var land = new Terrain((x, z) =>
        {
            float beside = MathF.Abs(x - Way(z));
            // On the path itself only the slope z * .035 remains, for example 7 at a depth of 200.
            // Banks rise from 3 units beside it and the mountains from 12, which keeps the way
            // free and smooth.
            return Noise.Ridges(x * .0065f, z * .0065f, 8, 14) * 210 * Smooth(12, 250, beside) + Smooth(3, 30, beside) * 7 + z * .035f + Noise.Layers(x * .05f, z * .05f, 4, 3) * 2.4f * Smooth(3, 14, beside);
        }, new(.75f, .55f, .35f));
        var painting = new Painting(air, 500, 15);
        painting.Land(land, (x, z, height) =>
        {
            float steep = 1 - land.Flatness(x, z), path = MathF.Abs(x - Way(z));
            // The edges are given in falling order, so the trodden tone is strongest within 2
            // units of the middle and gone at 3.6.
            var snow = Vector3.Lerp(Tone("#F4F8FF"), Tone("#D8DCE6"), Smooth(3.6f, 2, path) * .8f);
            // Rock replaces snow where the slope is steep, with noise breaking up the border
            // between them.
            return Vector3.Lerp(snow, Vector3.Lerp(Tone("#5A5E70"), Tone("#8A8690"), .5f + Noise.Layers(x * .2f, height * .2f, 4)), Smooth(.34f, .52f, steep + Noise.Layers(x * .09f, z * .09f, 4, 5) * .16f));
        }, Tone("#FFE8CC") * .66f, Tone("#6A88BC") * .85f);
        painting.Brush(2);
        painting.Settle();
        Woods.Pines(painting, land, Hex("#2C4A5C"), Hex("#DCE8F4"), 9, (x, z) => MathF.Abs(x - Way(z)) > 11 && land.Flatness(x, z) > .66f ? Noise.Layers(x * .022f, z * .022f, 2, 8) * .5f : 0, nearest: 40, farthest: 460);
        // Six travellers walk from a depth of 62 down to 36, drawn far to near. They alternate
        // between .7 left and .8 right of the middle, inside the trodden strip.
        for (int i = 0; i < 6; i++)
        {
            float z = 62 - i * 5.2f;
            Traveller(painting, land, Way(z) + (i % 2 == 0 ? -.7f : .8f), z, 2.1f, Hex(i == 0 ? "#A03A2A" : i % 2 == 0 ? "#3A4A70" : "#5A4636"), Hex("#FFF6E6"), staff: i % 2 == 0);
        }
        Figures.Mist(painting.Canvas, 560, 120, Hex("#E6F0FA"), 71);
        Figures.Sparks(painting.Canvas, 0, 0, Painting.Width, Painting.Height, 260, 1.8f, Hex("#FFFFFF"), 44);
        painting.Frame(.42f);
        return painting;
    }

    /// <summary>Moonlight on what an older people left behind.</summary>
    static Painting Ruins()
    {
        var air = new Air(Tones("#5A86A8", "#3A5E8C", "#243F6C", "#152A50", "#0B1836", "#070F24"), new(.66f, .2f), Tone("#DDEBFF"), .027f, .5f, Tone("#2F5478"), 420)
        {
            Clouds = .42f, CloudLight = Tone("#8AA8CC"), CloudShade = Tone("#223A60"), Stars = 2, Seed = 64,
        };
        // Both the bumps and their ramp vanish within 6 units of the middle, so the paved way lies
        // level until the ridges begin at a depth of 300.
        var land = new Terrain((x, z) => Noise.Layers(x * .016f, z * .016f, 5, 5) * 8 * Smooth(6, 60, MathF.Abs(x)) + Noise.Ridges(x * .005f, z * .005f, 7, 21) * 170 * Smooth(300, 760, z), new(.5f, .7f, .6f));
        var painting = new Painting(air, 590, 7);
        painting.Land(land, (x, z, height) =>
        {
            // Slabs measure 2.6 by 3.4 units. The distance to the nearest whole number finds the
            // joint: x = 2.6 gives 1 and a distance of 0, so a joint, while x = 1.3 gives .5, the
            // middle of a slab.
            bool joint = MathF.Abs(x) < 8 && (MathF.Abs(x / 2.6f - MathF.Round(x / 2.6f)) < .05f || MathF.Abs(z / 3.4f - MathF.Round(z / 3.4f)) < .05f);
            var grass = Vector3.Lerp(Tone("#2E4A4A"), Tone("#4F6E62"), .5f + Noise.Layers(x * .2f, z * .2f, 4));
            return Vector3.Lerp(joint ? Tone("#2E3A48") : Tone("#7A8698") * (.85f + Noise.Layers(x * .8f, z * .8f, 3) * .4f), grass, Smooth(6.4f, 8.4f, MathF.Abs(x) + Noise.Layers(x * .4f, z * .3f, 3, 2) * 4));
        }, Tone("#B8D2F4") * .9f, Tone("#2A4470"));
        painting.Brush(3);
        painting.Settle();
        Colonnade.Draw(painting, land);
        Figures.Mist(painting.Canvas, 640, 110, Hex("#7AA4C8"), 72);
        Figures.Sparks(painting.Canvas, 120, 380, 1800, 960, 90, 2.4f, Hex("#8AF0D8"), 45);
        painting.Frame(.5f);
        return painting;
    }

    /// <summary>Sunrise over a green valley that has a lord of its own.</summary>
    static Painting Dragon()
    {
        var air = new Air(Tones("#FFE6B0", "#F6C49A", "#C8B4C0", "#86A6CC", "#5484BC", "#3A68A4"), new(.3f, .44f), Tone("#FFDFA0"), 0, .5f, Tone("#E6C4AC"), 560)
        {
            Clouds = .54f, CloudLight = Tone("#FFF0D8"), CloudShade = Tone("#A896B0"), Seed = 83,
        };
        float River(float z) => MathF.Sin(z * .013f) * 34 - 12;
        var land = new Terrain((x, z) =>
        {
            float beside = MathF.Abs(x - River(z));
            // In the river's middle all ramps are 0 and the height is -2, below the water level of
            // 0. Banks rise from 5 units beside it and mountains from 50, so the valley floor
            // stays open.
            return Noise.Ridges(x * .0055f, z * .0055f, 7, 33) * 190 * Smooth(50, 330, beside) * (.5f + Smooth(100, 700, z)) + Smooth(5, 90, beside) * 14 - 2 + Noise.Layers(x * .03f, z * .03f, 4, 6) * 3 * Smooth(10, 50, beside);
        }, new(-.75f, .42f, .45f));
        var painting = new Painting(air, 500, 46);
        painting.Land(land, (x, z, height) =>
        {
            var meadow = Vector3.Lerp(Tone("#5E8A3A"), Tone("#A8B45A"), .5f + Noise.Layers(x * .07f, z * .07f, 5));
            var rock = Vector3.Lerp(Tone("#7A6E6A"), Tone("#A89A8E"), .5f + Noise.Layers(x * .2f, height * .3f, 4));
            var ground = Vector3.Lerp(meadow, rock, Smooth(.3f, .46f, 1 - land.Flatness(x, z)));
            // Snow needs both height and gentle ground: it sets in between 118 and 150, and fades
            // out as the steepness goes from .36 to .5, which leaves cliffs bare.
            return Vector3.Lerp(ground, Tone("#FFFFFF"), Smooth(118, 150, height + Noise.Layers(x * .05f, z * .05f, 4) * 30) * Smooth(.5f, .36f, 1 - land.Flatness(x, z)));
        }, Tone("#FFE2AC") * 1.15f, Tone("#6A80A8") * .9f, water: 0);
        painting.Brush(3);
        painting.Settle();
        // The wood is split around the castle at 405: this half lies behind it, and the same
        // planting rule runs again after it for depths up to 404.
        Woods.Pines(painting, land, Hex("#24503E"), Hex("#9AB45A"), 7, (x, z) => land.Height(x, z) > 4 && land.Flatness(x, z) > .74f ? .34f + Noise.Layers(x * .03f, z * .03f, 2, 4) : 0, nearest: 410, farthest: 560);
        Castle(painting, land, -150, 405, 62, Hex("#F4DDBC"), Hex("#7A7088"), Hex("#5E7AA0"), SKColors.Transparent);
        Woods.Pines(painting, land, Hex("#24503E"), Hex("#9AB45A"), 7, (x, z) => land.Height(x, z) > 4 && land.Flatness(x, z) > .74f ? .34f + Noise.Layers(x * .03f, z * .03f, 2, 4) : 0, nearest: 50, farthest: 404);
        // Comes before the dragon and the birds, so they are not on the canvas yet when the river
        // takes its reflection.
        painting.Mirror(Tone("#5A8AA0"), .85f);
        Figures.Dragon(painting.Canvas, 1090, 330, 400, 16, Hex("#3E1A1C"), Hex("#A8402E"), Hex("#FFD9A0"));
        Figures.Birds(painting.Canvas, 560, 300, 13, 14, Hex("#4A4A5A"));
        painting.Frame(.45f);
        return painting;
    }

    /// <summary>
    /// Takes x, z and size in ground units. The projected scale converts the size, so a castle
    /// shrinks with its distance.
    /// </summary>
    static void Castle(Painting painting, Terrain land, float x, float z, float size, SKColor lit, SKColor shade, SKColor roof, SKColor window)
    {
        var (left, foot, scale) = painting.Project(x, land.Height(x, z), z);
        Masonry.At(painting, left, foot, z, lit, shade, roof, window).Castle(painting.Canvas, left, foot, size * scale);
    }

    static void Traveller(Painting painting, Terrain land, float x, float z, float size, SKColor cloak, SKColor rim, bool staff)
    {
        var (left, foot, scale) = painting.Project(x, land.Height(x, z), z);
        Figures.Walker(painting.Canvas, left, foot, size * scale, cloak, rim, staff);
    }

    static float Square(float value) => value * value;
}
