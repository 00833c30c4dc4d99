using System.Numerics;
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>Who works in a window's trade, and with what: in the evening, by a fire or a lantern. What matters stands in the middle, 12 m away.</summary>
static class Workplaces
{
    public static Painting Forge(SceneModels models) => Paint(models, "#FF9A4A", "#3A2A34", "#8A6A58", pictureScene =>
    {
        pictureScene.Put("anvil", .45f, 11.6f, 12, 1.1f);
        pictureScene.Figure("npc_blacksmith", "attack1", .3f, -.9f, 12, 90);
        pictureScene.Put("brazier", 1.9f, 12.4f, 0, 1.2f);
        pictureScene.Fire(1.9f, 12.4f, 1.1f, .8f);
        pictureScene.Put("weapon_rack", -3.6f, 13, 180, 1.2f);
        pictureScene.Put("barrel", 3.4f, 12.6f);
        pictureScene.Put("crate", 4.7f, 13, 20);
        pictureScene.Put("weapon_rack", -6.6f, 13.4f, 170, 1.2f);
        pictureScene.Put("woodpile", 6.6f, 13.6f, 90);
        pictureScene.Put("smithy", 1, 24, 180, 1.3f);
    }, painting =>
    {
        var (x, y, scale) = painting.Project(.35f, 1.05f, 11.6f);
        painting.Canvas.Soft(Disc(x, y, .5f * scale), Hex("#FFB050").Fade(.7f), .3f * scale, SKBlendMode.Screen);
        for (var i = 0; i < 46; i++)
        {
            float turn = (Noise.Cell(i, 1, 6) * 1.1f - 1.05f) * MathF.PI, way = (.25f + Noise.Cell(i, 2, 6) * 1.15f) * scale, wide = MathF.Cos(turn), high = MathF.Sin(turn);
            painting.Canvas.Line(Path(FormattableString.Invariant($"M{x + wide * way} {y + high * way * .7f} L{x + wide * way * 1.16f} {y + high * way * .8f}")), Hex(i % 3 == 0 ? "#FFF0B0" : "#FFB040"), 2 + Noise.Cell(i, 3, 6) * 3);
        }
    });

    public static Painting Wardrobe(SceneModels models) => Paint(models, "#F0B8B4", "#40304A", "#8C7478", pictureScene =>
    {
        string[] costumes = ["costume_winter_f", "costume_festival", "costume_captain_f", "costume_lion", "costume_masquerade_f", "costume_hunter", "costume_starwalker_f", "costume_guard"];
        for (var i = 0; i < costumes.Length; i++)
            pictureScene.Figure(costumes[i], "idle", i * .3f, (i - 3) * 1.45f, 12 + i % 2 * .6f, 180 + (i - 3) * 5, mover: costumes[i].EndsWith("_f") ? "pc_magic_f" : "pc_melee");
        for (float z = 9; z < 16; z += 3.3f)
            pictureScene.Put("carpet", 0, z, 0, 1.4f, .03f);
        for (var i = -2; i <= 2; i++)
            pictureScene.Put("bunting", i * 4, 15, 0, 1.1f);
        foreach (var x in (float[])[-5.6f, 5.6f])
            pictureScene.Put("lantern", x, 14, 90 - MathF.Sign(x) * 90);
    });

    public static Painting Stable(SceneModels models) => Paint(models, "#FFD890", "#2E4A3E", "#7E9A58", pictureScene =>
    {
        (string Pet, float X, float Z, float Turn)[] pets =
        [
            ("pet_griffin", .2f, 12.8f, 190), ("pet_fox", -1.5f, 11.4f, 150), ("pet_rabbit", 1.7f, 11.2f, 205), ("pet_stag", -3.2f, 13, 160), ("pet_owl", 3.1f, 12, 200),
            ("pet_bear", 4.9f, 13, 210), ("pet_cat", -4.9f, 12, 150), ("pet_wolf", -6.6f, 13, 150), ("pet_panther", 6.8f, 13, 210),
        ];
        foreach (var (pet, x, z, turn) in pets)
            pictureScene.Figure(pet, "idle", x * .1f + 1, x, z, turn, 2.2f);
        for (var i = -4; i <= 4; i++)
            pictureScene.Put("fence", i * 2.4f, 15.4f, 0, 1.1f);
        pictureScene.Put("haystack", 5.2f, 17.5f);
        pictureScene.Put("tree_oak", -6, 20, 0, 1.3f);
        pictureScene.Put("cottage", 3, 27, 180, 1.2f);
        pictureScene.Scatter(4, 240, 8, 20, (.8f, 1.2f), (x, z) => .6f, "grass", "grass", "flowers");
    }, isMeadow: true);

    public static Painting Post(SceneModels models) => Paint(models, "#C0D0E8", "#303C5A", "#8E9098", pictureScene =>
    {
        pictureScene.Figure("npc_clerk", "happy", .3f, -.1f, 12, 180);
        pictureScene.Put("table", 2.9f, 12.6f, 0, 1.1f);
        pictureScene.Put("crate", -2.2f, 12.2f, 12);
        pictureScene.Put("crate", -3.5f, 12.6f, -8, 1.1f);
        pictureScene.Put("cart", -6.2f, 13, 60);
        pictureScene.Put("lantern", 1.5f, 13.4f, 180);
        pictureScene.Put("ride_horse", 6.2f, 13.4f, 110);
        pictureScene.Put("inn", 0, 26, 180, 1.2f);
    }, painting =>
    {
        (float X, float Y, float Turn, float Size)[] letters =
        [
            (-1.1f, 1.5f, -16, 1.2f), (1, 1.75f, 14, 1.3f), (-2.1f, 2.05f, 12, 1), (2.2f, 1.35f, -12, 1.1f), (-3.4f, 1.55f, -20, 1), (3.5f, 1.85f, 18, 1), (4.8f, 1.5f, -8, .9f), (-4.7f, 1.95f, 10, .9f),
        ];
        foreach (var (left, high, turn, size) in letters)
        {
            var (x, y, scale) = painting.Project(left, high, 11.4f);
            painting.Canvas.Turned(turn, x, y, () => Letter(painting.Canvas, x, y, .62f * size * scale));
        }
    });

    public static Painting Market(SceneModels models) => Paint(models, "#FFC870", "#3E3040", "#A88C64", pictureScene =>
    {
        pictureScene.Figure("npc_auctioneer", "onward", .5f, .1f, 12, 180);
        pictureScene.Put("chest", -1.5f, 11.8f, 165, 1.3f);
        pictureScene.Put("hoard", 1.7f, 12.2f, 0, .6f);
        pictureScene.Put("stall", -4.5f, 14, 180, 1.2f);
        pictureScene.Put("stall", 4.9f, 14, 180, 1.2f);
        pictureScene.Put("barrel", 3.2f, 12.2f);
        pictureScene.Put("crate", -3, 12.4f, 20);
        pictureScene.Figure("npc_merchant", "idle", .4f, 6.8f, 12.6f, 200);
        pictureScene.Figure("npc_housewife", "idle", .1f, -6.4f, 12.4f, 150);
        pictureScene.Put("lantern", -2.6f, 15, 180);
        pictureScene.Put("shop", 0, 27, 180, 1.3f);
    });

    public static Painting Vault(SceneModels models) => Paint(models, "#FFD068", "#342A3C", "#8E7A66", pictureScene =>
    {
        pictureScene.Put("hoard", 0, 12.4f, 0, 1);
        pictureScene.Put("chest", -1.9f, 11.6f, 160, 1.4f);
        pictureScene.Put("chest", 2, 11.6f, 200, 1.4f);
        foreach (var side in (int[])[-1, 1])
        {
            pictureScene.Figure("npc_guard", "idle", .2f, side * 3.6f, 12.4f, 180 - side * 12);
            pictureScene.Put("brazier", side * 5, 12.6f);
            pictureScene.Fire(side * 5, 12.6f, 1, .7f);
            pictureScene.Put("crate", side * 6.4f, 12.8f, side * 20, 1.2f);
            pictureScene.Put("pillar", side * 5.6f, 17, 0, 1.4f);
        }
        pictureScene.Put("tomb_wall", 0, 20, 180, 1.6f);
    });

    public static Painting Banners(SceneModels models) => Paint(models, "#FFB070", "#30304E", "#8C8490", pictureScene =>
    {
        pictureScene.Figure("npc_captain", "idle", .3f, 0, 12, 180);
        string[] standards = ["standard_warrior", "standard_archer", "standard_sorcerer", "standard_assassin"];
        for (var i = 0; i < 8; i++)
            pictureScene.Put(standards[i % 4], (i - 3.5f) * 2, 13.4f, 180, .95f);
        for (var i = 0; i < 6; i++)
            pictureScene.Figure(i % 2 == 0 ? "npc_guardswoman" : "npc_guard", "idle", i * .2f, (i - 2.5f) * 2 + (i < 3 ? -1.1f : 1.1f), 12.5f, 180);
        pictureScene.Put("hall", 0, 29, 180, 1.3f);
    });

    public static Painting Drill(SceneModels models) => Paint(models, "#FFC890", "#3A3452", "#A08C70", pictureScene =>
    {
        pictureScene.Put("straw_man", .9f, 12.2f, 200, 1.15f);
        pictureScene.Figure("pc_melee", "attack2", .3f, -.9f, 11.8f, 80);
        pictureScene.Put("straw_man", 5.2f, 13, 190, 1.1f);
        pictureScene.Figure("pc_range_f", "attack1", .4f, 3.2f, 12.2f, 85);
        pictureScene.Put("weapon_rack", -3.4f, 13.2f, 180, 1.2f);
        pictureScene.Figure("pc_magic_f", "battle", .4f, -5.2f, 12.2f, 150);
        pictureScene.Put("brazier", 2.2f, 13.4f);
        pictureScene.Fire(2.2f, 13.4f, 1, .7f);
        for (var i = -4; i <= 4; i++)
            pictureScene.Put("palisade", i * 2.6f, 16);
    });

    public static Painting Hunt(SceneModels models) => Paint(models, "#C8E090", "#26403E", "#6E8450", pictureScene =>
    {
        (string Foe, float X, float Turn, float Size)[] foes =
        [
            ("monster_goblin", 0, 180, 1.2f), ("monster_slime", -1.7f, 165, 1.2f), ("monster_wolf", 2, 205, 1.2f), ("monster_boar", -3.8f, 150, 1.2f), ("monster_orc", 4.2f, 200, 1),
            ("monster_spider", -6.2f, 150, 1.1f), ("monster_golem", 6.6f, 200, .9f),
        ];
        foreach (var (foe, x, turn, size) in foes)
            pictureScene.Figure(foe, "idle", x * .1f + 1, x, 12.2f + MathF.Abs(x) * .12f, turn, size);
        pictureScene.Scatter(3, 90, 17, 40, (1, 1.5f), (x, z) => .8f, "tree_pine", "tree_oak", "tree_dead");
        pictureScene.Scatter(4, 240, 8, 20, (.8f, 1.2f), (x, z) => .6f, "grass", "grass", "mushrooms", "rock_small");
    }, isMeadow: true);

    public static Painting Podium(SceneModels models) => Paint(models, "#FFD878", "#3C2E50", "#9A8A88", pictureScene =>
    {
        pictureScene.Put("throne", 0, 15, 180, 1.2f);
        pictureScene.Figure("pc_melee", "win", .8f, 0, 11.8f, 180);
        pictureScene.Figure("pc_magic_f", "happy", .5f, -1.9f, 12.4f, 172);
        pictureScene.Figure("pc_range_f", "happy", .8f, 1.9f, 12.4f, 188);
        for (float z = 9; z < 15; z += 3.3f)
            pictureScene.Put("carpet", 0, z, lift: .03f);
        foreach (var side in (int[])[-1, 1])
        {
            pictureScene.Put("banner", side * 3.6f, 13, 180);
            pictureScene.Put("brazier", side * 5.2f, 12.6f);
            pictureScene.Fire(side * 5.2f, 12.6f, 1, .7f);
            pictureScene.Put("banner", side * 6.8f, 13, 180);
        }
        pictureScene.Put("stands", 0, 22, 180, 1.2f);
    });

    public static Painting Workbench(SceneModels models) => Paint(models, "#FFC080", "#3A3040", "#98826A", pictureScene =>
    {
        pictureScene.Figure("npc_craftsman", "interaction", .5f, -.7f, 12, 130);
        pictureScene.Put("crate", .5f, 11.6f, 8, 1.1f);
        pictureScene.Put("barrel", 1.9f, 12);
        pictureScene.Put("table", 4.2f, 12.6f, 0, 1.1f);
        pictureScene.Put("woodpile", -3.4f, 12.8f, 90);
        pictureScene.Put("cart", -6.4f, 13, 50);
        pictureScene.Put("anvil", 6.9f, 12.4f, 12);
        pictureScene.Put("lantern", -1.9f, 14, 0);
        pictureScene.Put("shop", 2, 26, 180, 1.2f);
    });

    public static Painting Journey(SceneModels models) => Paint(models, "#FFDC98", "#34506A", "#94A058", pictureScene =>
    {
        pictureScene.Put("signpost", .9f, 12.6f, 180, 1.15f);
        pictureScene.Figure("npc_elder", "onward", .5f, -.5f, 11.9f, 170);
        pictureScene.Figure("pc_melee", "idle", .3f, 2.3f, 12, 215);
        pictureScene.Put("ride_horse", 4.4f, 12.8f, 120);
        pictureScene.Figure("pc_magic_f", "idle", .6f, -2.6f, 12.2f, 150);
        pictureScene.Put("tent", -5.2f, 14, 160);
        pictureScene.Put("campfire", -4, 12.4f);
        pictureScene.Fire(-4, 12.4f, .2f, .6f);
        pictureScene.Put("menhir", 7, 13.6f, 180);
        pictureScene.Scatter(3, 70, 20, 60, (1, 1.5f), (x, z) => MathF.Abs(x) > 4 ? .8f : 0, "tree_oak", "tree_birch", "tree_pine");
        pictureScene.Scatter(4, 240, 8, 20, (.8f, 1.2f), (x, z) => .6f, "grass", "grass", "flowers");
    }, isMeadow: true);

    public static Painting Tomb(SceneModels models) => Paint(models, "#8AB0E8", "#2A2A4C", "#7C80A0", pictureScene =>
    {
        pictureScene.Figure("monster_skeleton", "idle", .4f, 0, 12, 180, 1.1f);
        foreach (var side in (int[])[-1, 1])
        {
            pictureScene.Put("brazier_cold", side * 1.9f, 12.8f, 0, 1.2f);
            pictureScene.Fire(side * 1.9f, 12.8f, 1.1f, .8f);
            pictureScene.Put("coffin", side * 3.8f, 13, 180 + side * 60);
            pictureScene.Put("statue", side * 5.8f, 14.6f, 180, 1);
            pictureScene.Put("gravestone", side * 7, 12.4f, 180);
            pictureScene.Put("pillar", side * 3, 17, 0, 1.3f);
        }
        pictureScene.Put("bones", 1.1f, 11.4f);
        pictureScene.Put("tomb_wall", 0, 20, 180, 1.6f);
    }, isCold: true);

    public static Painting Festival(SceneModels models) => Paint(models, "#FFB088", "#3C3468", "#A08C80", pictureScene =>
    {
        pictureScene.Figure("npc_fiddler", "dance", .5f, -.2f, 11.8f, 180);
        pictureScene.Figure("npc_dairymaid", "dance", .9f, 1.8f, 12.2f, 200);
        pictureScene.Figure("npc_villager", "dance", .2f, -2.2f, 12.2f, 150);
        pictureScene.Figure("npc_child", "happy", .4f, 3.4f, 12, 200);
        pictureScene.Put("stall", -5.2f, 13.6f, 180, 1.1f);
        pictureScene.Put("stall", 6, 13.6f, 180, 1.1f);
        pictureScene.Put("fountain", 0, 18, 0, 1.2f);
        for (var i = -2; i <= 2; i++)
            pictureScene.Put("bunting", i * 4, 15.5f);
        pictureScene.Put("inn", 0, 30, 180, 1.2f);
    });

    public static Painting Lair(SceneModels models) => Paint(models, "#FF9048", "#3A2430", "#7A6058", pictureScene =>
    {
        pictureScene.Figure("boss_grizzek", "idle", .4f, 0, 12.4f, 180, 1.1f);
        foreach (var side in (int[])[-1, 1])
        {
            pictureScene.Put("hoard", side * 2.9f, 12.8f, side * 40, .6f);
            pictureScene.Put("brazier", side * 1.8f, 13.6f, 0, 1.1f);
            pictureScene.Fire(side * 1.8f, 13.6f, 1, .8f);
            pictureScene.Put("ribs", side * 7.4f, 16);
        }
        pictureScene.Figure("boss_golem", "idle", .2f, 5.6f, 15, 200);
        pictureScene.Figure("boss_frostmane", "idle", .6f, -5.4f, 14.4f, 160);
        pictureScene.Put("dragon_skull", 0, 20, 180, 1.4f);
    });

    public static Painting Siege(SceneModels models) => Paint(models, "#FFB070", "#3C3450", "#8A7C70", pictureScene =>
    {
        pictureScene.Figure("pc_sword_f", "battle", .3f, 0, 12, 180);
        string[] army = ["npc_guard", "npc_guardswoman", "npc_guard", "npc_guardswoman", "npc_guard", "npc_guardswoman"];
        for (var i = 0; i < army.Length; i++)
            pictureScene.Figure(army[i], "battle", i * .2f, (i - 2.5f) * 1.9f + (i < 3 ? -.8f : .8f), 12.6f, 180);
        pictureScene.Put("standard_warrior", -1.2f, 13, 180, .95f);
        pictureScene.Put("standard_archer", 1.2f, 13, 180, .95f);
        pictureScene.Put("trebuchet", -8.5f, 18, 150);
        pictureScene.Castle(0, 46, 1);
    });

    static Painting Paint(SceneModels models, string light, string shade, string ground, Action<PictureScene> furnish, Action<Painting>? finish = null, bool isMeadow = false, bool isCold = false)
    {
        var glow = Tone(light);
        var dusk = Tone(shade);
        var air = new Air([glow * .8f, Vector3.Lerp(glow, dusk, .45f), dusk, dusk * .6f], new(.5f, .46f), glow, 0, .9f, Vector3.Lerp(glow, dusk, .5f), 90);
        var land = new Terrain((x, z) => 0, new(-.55f, .62f, -.5f));
        var pictureScene = new PictureScene(land, models) { HasColdFires = isCold };
        furnish(pictureScene);
        pictureScene.CastShadows();
        var painting = new Painting(air, 560, 2.5f);
        painting.Land(land, (x, z, height) => Tone(ground) * (isMeadow ? .85f + Noise.Layers(x * .5f, z * .5f, 4) * .3f : Pavement.At(x, z, 1.3f, 1.3f)), Vector3.Lerp(glow, Vector3.One, .3f) * .8f, Vector3.Lerp(dusk, new(dusk.Length() / 1.73f), .4f) * 1.2f + new Vector3(.12f), pictureScene: pictureScene);
        painting.Brush(2);
        pictureScene.Draw(painting);
        painting.Settle();
        finish?.Invoke(painting);
        painting.Frame(.3f);
        return painting;
    }

    /// <summary>A folded letter with its seal.</summary>
    static void Letter(SKCanvas canvas, float x, float y, float wide)
    {
        float high = wide * .64f, left = x - wide / 2, top = y - high / 2;
        canvas.Soft(Box(left, top + high * .1f, wide, high, 3), SKColors.Black.Fade(.4f), wide * .08f);
        canvas.Fill(Box(left, top, wide, high, 3), Down(top, top + high, Hex("#FFF4D8"), Hex("#E2CDA0")));
        canvas.Line(Path(FormattableString.Invariant($"M{left} {top} L{x} {y + high * .08f} L{left + wide} {top}")), Hex("#A08050"), wide * .03f);
        canvas.Fill(Disc(x, y + high * .1f, wide * .13f), Hex("#B82E26"));
        canvas.Fill(Disc(x - wide * .03f, y + high * .06f, wide * .05f), Hex("#E8685A"));
    }
}
