/*
 * Stages small scenes on flat ground, each with its subject near z = 12 and larger buildings or
 * walls behind as a backdrop. Every public method hands its colours and a furnish callback to the
 * private Paint, which owns the order of the steps: furnish, shadows, ground, models, copy to the
 * canvas, optional finish, dark edges. Forge and Post use the finish callback to draw sparks and
 * letters over the models. Flags choose grass instead of paving, and cold fires. The caller
 * disposes of the painting.
 */
using System.Numerics;
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>Paints the backgrounds of UI windows. The main subject is in the middle, about 12 m away.</summary>
static class Workplaces
{
    /// <summary>
    /// The smith at x = -.9 is turned by 90, towards greater x, and so faces the anvil. The sparks
    /// start from a point near the anvil, so if it moves, the projected point in the finish
    /// callback must move too.
    /// </summary>
    public static Painting Forge(SceneModels models) => Paint(models, light: "#FF9A4A", shade: "#3A2A34", ground: "#8A6A58", scene =>
    {
        scene.Put("anvil", .45f, 11.6f, turn: 12, size: 1.1f);
        scene.PutFigure("npc_blacksmith", "attack1", time: .3f, -.9f, 12, turn: 90);
        scene.Put("brazier", 1.9f, 12.4f, size: 1.2f);
        scene.PutFire(1.9f, 12.4f, high: 1.1f, size: .8f);
        scene.Put("weapon_rack", -3.6f, 13, turn: 180, size: 1.2f);
        scene.Put("barrel", 3.4f, 12.6f);
        scene.Put("crate", 4.7f, 13, turn: 20);
        scene.Put("weapon_rack", -6.6f, 13.4f, turn: 170, size: 1.2f);
        scene.Put("woodpile", 6.6f, 13.6f, turn: 90);
        scene.Put("smithy", 1, 24, turn: 180, size: 1.3f);
    }, painting =>
    {
        // Sparks that fly up from the anvil
        var (x, y, scale) = painting.Project(.35f, 1.05f, 11.6f);
        // Sizes are multiplied by the scale from Project, which ties the glow to the size of
        // things at the anvil's depth. Screen blending can only brighten what is below.
        painting.Canvas.Soft(Disc(x, y, .5f * scale), Hex("#FFB050").Fade(.7f), .3f * scale, SKBlendMode.Screen);
        for (var i = 0; i < 46; i++)
        {
            // Canvas y grows downwards, so negative angles point up. Noise of .5 gives (.55 -
            // 1.05) * pi = -.5 pi, which is straight up.
            var angle = (Noise.Cell(i, 1, seed: 6) * 1.1f - 1.05f) * MathF.PI;
            // The second argument of Noise.Cell differs for angle, distance and width, so the
            // three vary independently, and the fixed seed repeats the same sparks each time.
            var distance = (.25f + Noise.Cell(i, 2, seed: 6) * 1.15f) * scale;
            float wide = MathF.Cos(angle), high = MathF.Sin(angle);
            // Each spark is a short streak that points away from the anvil, flattened vertically.
            // Invariant formatting keeps a point as the decimal sign, which the path syntax needs
            // in any culture.
            var spark = Path(FormattableString.Invariant($"M{x + wide * distance} {y + high * distance * .7f} L{x + wide * distance * 1.16f} {y + high * distance * .8f}"));
            painting.Canvas.Line(spark, Hex(i % 3 == 0 ? "#FFF0B0" : "#FFB040"), 2 + Noise.Cell(i, 3, seed: 6) * 3);
        }
    });

    public static Painting Wardrobe(SceneModels models) => Paint(models, light: "#F0B8B4", shade: "#40304A", ground: "#8C7478", scene =>
    {
        // The ending _f matters: it selects pc_magic_f as the mover, and the other costumes get
        // pc_melee. The fourth name stands at x = 0 because of the offset i - 3, and the row runs
        // from -4.35 to 5.8.
        string[] costumes = ["costume_winter_f", "costume_festival", "costume_captain_f", "costume_lion", "costume_masquerade_f", "costume_hunter", "costume_starwalker_f", "costume_guard"];
        for (var i = 0; i < costumes.Length; i++)
            scene.PutFigure(costumes[i], "idle", time: i * .3f, (i - 3) * 1.45f, 12 + i % 2 * .6f, turn: 180 + (i - 3) * 5, mover: costumes[i].EndsWith("_f") ? "pc_magic_f" : "pc_melee");
        // Gives three pieces, at z = 9, 12.3 and 15.6.
        for (float z = 9; z < 16; z += 3.3f)
            scene.Put("carpet", 0, z, size: 1.4f, lift: .03f);
        for (var i = -2; i <= 2; i++)
            scene.Put("bunting", i * 4, 15, size: 1.1f);
        // The sign turns the left lantern by 180 and the right one by 0, so they mirror each
        // other.
        foreach (var x in (float[])[-5.6f, 5.6f])
            scene.Put("lantern", x, 14, turn: 90 - MathF.Sign(x) * 90);
    });

    public static Painting Stable(SceneModels models) => Paint(models, light: "#FFD890", shade: "#2E4A3E", ground: "#7E9A58", scene =>
    {
        (string Pet, float X, float Z, float Turn)[] pets =
        [
            ("pet_griffin", .2f, 12.8f, 190), ("pet_fox", -1.5f, 11.4f, 150), ("pet_rabbit", 1.7f, 11.2f, 205), ("pet_stag", -3.2f, 13, 160), ("pet_owl", 3.1f, 12, 200),
            ("pet_bear", 4.9f, 13, 210), ("pet_cat", -4.9f, 12, 150), ("pet_wolf", -6.6f, 13, 150), ("pet_panther", 6.8f, 13, 210),
        ];
        // The time follows from x, so the pets are caught in different moments of the animation.
        // Adding 1 keeps it positive: x = -6.6 gives .34.
        foreach (var (pet, x, z, turn) in pets)
            scene.PutFigure(pet, "idle", time: x * .1f + 1, x, z, turn, size: 2.2f);
        // Nine pieces span x = -9.6 to 9.6, behind all the pets, whose z is at most 13.
        for (var i = -4; i <= 4; i++)
            scene.Put("fence", i * 2.4f, 15.4f, size: 1.1f);
        scene.Put("haystack", 5.2f, 17.5f);
        scene.Put("tree_oak", -6, 20, size: 1.3f);
        scene.Put("cottage", 3, 27, turn: 180, size: 1.2f);
        // The constant .6 lets plants grow everywhere in the range, also between the pets.
        scene.Scatter(seed: 4, count: 240, nearest: 8, farthest: 20, size: (.8f, 1.2f), (x, z) => .6f, "grass", "grass", "flowers");
    }, isMeadow: true);

    /// <summary>
    /// The letters are not models. They are drawn after the scene, so they cover whatever lies
    /// behind them and cast no shadows.
    /// </summary>
    public static Painting Post(SceneModels models) => Paint(models, light: "#C0D0E8", shade: "#303C5A", ground: "#8E9098", scene =>
    {
        scene.PutFigure("npc_clerk", "happy", time: .3f, -.1f, 12, turn: 180);
        scene.Put("table", 2.9f, 12.6f, size: 1.1f);
        scene.Put("crate", -2.2f, 12.2f, turn: 12);
        scene.Put("crate", -3.5f, 12.6f, turn: -8, size: 1.1f);
        scene.Put("cart", -6.2f, 13, turn: 60);
        scene.Put("lantern", 1.5f, 13.4f, turn: 180);
        scene.Put("ride_horse", 6.2f, 13.4f, turn: 110);
        scene.Put("inn", 0, 26, turn: 180, size: 1.2f);
    }, painting =>
    {
        // Letters that fly around the clerk
        (float X, float Y, float Turn, float Size)[] letters =
        [
            (-1.1f, 1.5f, -16, 1.2f), (1, 1.75f, 14, 1.3f), (-2.1f, 2.05f, 12, 1), (2.2f, 1.35f, -12, 1.1f), (-3.4f, 1.55f, -20, 1), (3.5f, 1.85f, 18, 1), (4.8f, 1.5f, -8, .9f), (-4.7f, 1.95f, 10, .9f),
        ];
        foreach (var (left, high, turn, size) in letters)
        {
            // Projects at a depth of 11.4, a little nearer than the clerk at 12, so the letters
            // get the scale of things in front of him.
            var (x, y, scale) = painting.Project(left, high, 11.4f);
            // The size is in scene units until it is multiplied by scale: a size of 1.2 makes a
            // letter .744 wide.
            painting.Canvas.Turned(turn, x, y, () => Letter(painting.Canvas, x, y, .62f * size * scale));
        }
    });

    /// <summary>
    /// Chest and hoard flank the auctioneer closely, and the stalls stand 2 further back so that
    /// they frame him without covering him. The hoard is reduced to .6, while Vault shows it at its
    /// full size as the subject.
    /// </summary>
    public static Painting Market(SceneModels models) => Paint(models, light: "#FFC870", shade: "#3E3040", ground: "#A88C64", scene =>
    {
        scene.PutFigure("npc_auctioneer", "onward", time: .5f, .1f, 12, turn: 180);
        scene.Put("chest", -1.5f, 11.8f, turn: 165, size: 1.3f);
        scene.Put("hoard", 1.7f, 12.2f, size: .6f);
        scene.Put("stall", -4.5f, 14, turn: 180, size: 1.2f);
        scene.Put("stall", 4.9f, 14, turn: 180, size: 1.2f);
        scene.Put("barrel", 3.2f, 12.2f);
        scene.Put("crate", -3, 12.4f, turn: 20);
        scene.PutFigure("npc_merchant", "idle", time: .4f, 6.8f, 12.6f, turn: 200);
        scene.PutFigure("npc_housewife", "idle", time: .1f, -6.4f, 12.4f, turn: 150);
        scene.Put("lantern", -2.6f, 15, turn: 180);
        scene.Put("shop", 0, 27, turn: 180, size: 1.3f);
    });

    public static Painting Vault(SceneModels models) => Paint(models, light: "#FFD068", shade: "#342A3C", ground: "#8E7A66", scene =>
    {
        scene.Put("hoard", 0, 12.4f);
        scene.Put("chest", -1.9f, 11.6f, turn: 160, size: 1.4f);
        scene.Put("chest", 2, 11.6f, turn: 200, size: 1.4f);
        foreach (var side in (int[])[-1, 1])
        {
            // Turns the guards by 12 in opposite directions: the left one gets 192, the right one
            // 168.
            scene.PutFigure("npc_guard", "idle", time: .2f, side * 3.6f, 12.4f, turn: 180 - side * 12);
            scene.Put("brazier", side * 5, 12.6f);
            scene.PutFire(side * 5, 12.6f, high: 1, size: .7f);
            scene.Put("crate", side * 6.4f, 12.8f, turn: side * 20, size: 1.2f);
            scene.Put("pillar", side * 5.6f, 17, size: 1.4f);
        }
        scene.Put("tomb_wall", 0, 20, turn: 180, size: 1.6f);
    });

    /// <summary>
    /// The captain stands at x = 0. The guards are 2 apart, but each half of the row is pushed out
    /// by 1.1, so the inner two stand at -2.1 and 2.1 and leave him a gap of 4.2. The standards
    /// form a row of their own behind them.
    /// </summary>
    public static Painting Banners(SceneModels models) => Paint(models, light: "#FFB070", shade: "#30304E", ground: "#8C8490", scene =>
    {
        scene.PutFigure("npc_captain", "idle", time: .3f, 0, 12, turn: 180);
        string[] standards = ["standard_warrior", "standard_archer", "standard_sorcerer", "standard_assassin"];
        // The remainder repeats the four standards twice. Subtracting 3.5 centres the eight of
        // them, from x = -7 to 7.
        for (var i = 0; i < 8; i++)
            scene.Put(standards[i % 4], (i - 3.5f) * 2, 13.4f, turn: 180, size: .95f);
        // Guards in a row, with a gap for the captain
        for (var i = 0; i < 6; i++)
            scene.PutFigure(i % 2 == 0 ? "npc_guardswoman" : "npc_guard", "idle", time: i * .2f, (i - 2.5f) * 2 + (i < 3 ? -1.1f : 1.1f), 12.5f, turn: 180);
        scene.Put("hall", 0, 29, turn: 180, size: 1.3f);
    });

    /// <summary>
    /// Two pairs of fighter and straw man are matched by position: the fighter at -.9 faces the
    /// target at .9, and the archer at 3.2 the one at 5.2. Their turns of 80 and 85 point towards
    /// greater x, so a target must stay to the right of its attacker.
    /// </summary>
    public static Painting Drill(SceneModels models) => Paint(models, light: "#FFC890", shade: "#3A3452", ground: "#A08C70", scene =>
    {
        scene.Put("straw_man", .9f, 12.2f, turn: 200, size: 1.15f);
        scene.PutFigure("pc_melee", "attack2", time: .3f, -.9f, 11.8f, turn: 80);
        scene.Put("straw_man", 5.2f, 13, turn: 190, size: 1.1f);
        scene.PutFigure("pc_range_f", "attack1", time: .4f, 3.2f, 12.2f, turn: 85);
        scene.Put("weapon_rack", -3.4f, 13.2f, turn: 180, size: 1.2f);
        scene.PutFigure("pc_magic_f", "battle", time: .4f, -5.2f, 12.2f, turn: 150);
        scene.Put("brazier", 2.2f, 13.4f);
        scene.PutFire(2.2f, 13.4f, high: 1, size: .7f);
        for (var i = -4; i <= 4; i++)
            scene.Put("palisade", i * 2.6f, 16);
    });

    public static Painting Hunt(SceneModels models) => Paint(models, light: "#C8E090", shade: "#26403E", ground: "#6E8450", scene =>
    {
        (string Foe, float X, float Turn, float Size)[] foes =
        [
            ("monster_goblin", 0, 180, 1.2f), ("monster_slime", -1.7f, 165, 1.2f), ("monster_wolf", 2, 205, 1.2f), ("monster_boar", -3.8f, 150, 1.2f), ("monster_orc", 4.2f, 200, 1),
            ("monster_spider", -6.2f, 150, 1.1f), ("monster_golem", 6.6f, 200, .9f),
        ];
        // The foes stand in a shallow arc, because z grows with the distance from the middle: 12.2
        // at x = 0, but about 12.99 at x = 6.6.
        foreach (var (foe, x, turn, size) in foes)
            scene.PutFigure(foe, "idle", time: x * .1f + 1, x, 12.2f + MathF.Abs(x) * .12f, turn, size);
        // Trees begin at 17, behind the foes, whereas the low plants start at 8 and may stand in
        // front of them.
        scene.Scatter(seed: 3, count: 90, nearest: 17, farthest: 40, size: (1, 1.5f), (x, z) => .8f, "tree_pine", "tree_oak", "tree_dead");
        scene.Scatter(seed: 4, count: 240, nearest: 8, farthest: 20, size: (.8f, 1.2f), (x, z) => .6f, "grass", "grass", "mushrooms", "rock_small");
    }, isMeadow: true);

    /// <summary>
    /// The winner stands .6 nearer than the other two, who are turned 8 inwards from 180 on either
    /// side. Throne and stands follow at growing depths behind them.
    /// </summary>
    public static Painting Podium(SceneModels models) => Paint(models, light: "#FFD878", shade: "#3C2E50", ground: "#9A8A88", scene =>
    {
        scene.Put("throne", 0, 15, turn: 180, size: 1.2f);
        scene.PutFigure("pc_melee", "win", time: .8f, 0, 11.8f, turn: 180);
        scene.PutFigure("pc_magic_f", "happy", time: .5f, -1.9f, 12.4f, turn: 172);
        scene.PutFigure("pc_range_f", "happy", time: .8f, 1.9f, 12.4f, turn: 188);
        // Two pieces, at z = 9 and 12.3, as the next one would be at 15.6, behind the front of the
        // throne's position at 15.
        for (float z = 9; z < 15; z += 3.3f)
            scene.Put("carpet", 0, z, lift: .03f);
        foreach (var side in (int[])[-1, 1])
        {
            scene.Put("banner", side * 3.6f, 13, turn: 180);
            scene.Put("brazier", side * 5.2f, 12.6f);
            scene.PutFire(side * 5.2f, 12.6f, high: 1, size: .7f);
            scene.Put("banner", side * 6.8f, 13, turn: 180);
        }
        scene.Put("stands", 0, 22, turn: 180, size: 1.2f);
    });

    /// <summary>
    /// The craftsman is turned to 130 rather than 180, partly towards the crate at his side, where
    /// he works. The shop is set off to x = 2, so it is not hidden straight behind him.
    /// </summary>
    public static Painting Workbench(SceneModels models) => Paint(models, light: "#FFC080", shade: "#3A3040", ground: "#98826A", scene =>
    {
        scene.PutFigure("npc_craftsman", "interaction", time: .5f, -.7f, 12, turn: 130);
        scene.Put("crate", .5f, 11.6f, turn: 8, size: 1.1f);
        scene.Put("barrel", 1.9f, 12);
        scene.Put("table", 4.2f, 12.6f, size: 1.1f);
        scene.Put("woodpile", -3.4f, 12.8f, turn: 90);
        scene.Put("cart", -6.4f, 13, turn: 50);
        scene.Put("anvil", 6.9f, 12.4f, turn: 12);
        scene.Put("lantern", -1.9f, 14);
        scene.Put("shop", 2, 26, turn: 180, size: 1.2f);
    });

    /// <summary>
    /// The signpost and the elder share the middle, with travellers, a horse and a camp around
    /// them. This view is also saved in a large version, so its details have to hold up at both
    /// sizes.
    /// </summary>
    public static Painting Journey(SceneModels models) => Paint(models, light: "#FFDC98", shade: "#34506A", ground: "#94A058", scene =>
    {
        scene.Put("signpost", .9f, 12.6f, turn: 180, size: 1.15f);
        scene.PutFigure("npc_elder", "onward", time: .5f, -.5f, 11.9f, turn: 170);
        scene.PutFigure("pc_melee", "idle", time: .3f, 2.3f, 12, turn: 215);
        scene.Put("ride_horse", 4.4f, 12.8f, turn: 120);
        scene.PutFigure("pc_magic_f", "idle", time: .6f, -2.6f, 12.2f, turn: 150);
        scene.Put("tent", -5.2f, 14, turn: 160);
        scene.Put("campfire", -4, 12.4f);
        // The flame starts at .2, close to the ground, since a campfire has no stand like the
        // braziers, whose fires are about 1 high.
        scene.PutFire(-4, 12.4f, high: .2f, size: .6f);
        scene.Put("menhir", 7, 13.6f, turn: 180);
        // Leaves a strip of 4 on either side of the middle free of trees, which opens the view
        // into the distance.
        scene.Scatter(seed: 3, count: 70, nearest: 20, farthest: 60, size: (1, 1.5f), (x, z) => MathF.Abs(x) > 4 ? .8f : 0, "tree_oak", "tree_birch", "tree_pine");
        scene.Scatter(seed: 4, count: 240, nearest: 8, farthest: 20, size: (.8f, 1.2f), (x, z) => .6f, "grass", "grass", "flowers");
    }, isMeadow: true);

    /// <summary>
    /// The model brazier_cold and the isCold flag belong together: one chooses the bowl, the other
    /// the kind of fire for the whole scene.
    /// </summary>
    public static Painting Tomb(SceneModels models) => Paint(models, light: "#8AB0E8", shade: "#2A2A4C", ground: "#7C80A0", scene =>
    {
        scene.PutFigure("monster_skeleton", "idle", time: .4f, 0, 12, turn: 180, size: 1.1f);
        foreach (var side in (int[])[-1, 1])
        {
            scene.Put("brazier_cold", side * 1.9f, 12.8f, size: 1.2f);
            scene.PutFire(side * 1.9f, 12.8f, high: 1.1f, size: .8f);
            scene.Put("coffin", side * 3.8f, 13, turn: 180 + side * 60);
            scene.Put("statue", side * 5.8f, 14.6f, turn: 180);
            scene.Put("gravestone", side * 7, 12.4f, turn: 180);
            scene.Put("pillar", side * 3, 17, size: 1.3f);
        }
        scene.Put("bones", 1.1f, 11.4f);
        scene.Put("tomb_wall", 0, 20, turn: 180, size: 1.6f);
    }, isCold: true);

    public static Painting Festival(SceneModels models) => Paint(models, light: "#FFB088", shade: "#3C3468", ground: "#A08C80", scene =>
    {
        // The three dancers share one animation but have different times, so they are not caught
        // in the same pose.
        scene.PutFigure("npc_fiddler", "dance", time: .5f, -.2f, 11.8f, turn: 180);
        scene.PutFigure("npc_dairymaid", "dance", time: .9f, 1.8f, 12.2f, turn: 200);
        scene.PutFigure("npc_villager", "dance", time: .2f, -2.2f, 12.2f, turn: 150);
        scene.PutFigure("npc_child", "happy", time: .4f, 3.4f, 12, turn: 200);
        scene.Put("stall", -5.2f, 13.6f, turn: 180, size: 1.1f);
        scene.Put("stall", 6, 13.6f, turn: 180, size: 1.1f);
        scene.Put("fountain", 0, 18, size: 1.2f);
        for (var i = -2; i <= 2; i++)
            scene.Put("bunting", i * 4, 15.5f);
        scene.Put("inn", 0, 30, turn: 180, size: 1.2f);
    });

    /// <summary>
    /// The main boss is nearest, at z = 12.4, and the other two stand back at 15 and 14.4, so that
    /// they do not compete with him. The two fires burn behind him, at 13.6.
    /// </summary>
    public static Painting Lair(SceneModels models) => Paint(models, light: "#FF9048", shade: "#3A2430", ground: "#7A6058", scene =>
    {
        scene.PutFigure("boss_grizzek", "idle", time: .4f, 0, 12.4f, turn: 180, size: 1.1f);
        foreach (var side in (int[])[-1, 1])
        {
            scene.Put("hoard", side * 2.9f, 12.8f, turn: side * 40, size: .6f);
            scene.Put("brazier", side * 1.8f, 13.6f, size: 1.1f);
            scene.PutFire(side * 1.8f, 13.6f, high: 1, size: .8f);
            scene.Put("ribs", side * 7.4f, 16);
        }
        scene.PutFigure("boss_golem", "idle", time: .2f, 5.6f, 15, turn: 200);
        scene.PutFigure("boss_frostmane", "idle", time: .6f, -5.4f, 14.4f, turn: 160);
        scene.Put("dragon_skull", 0, 20, turn: 180, size: 1.4f);
    });

    /// <summary>
    /// Works like the row in Banners: the inner guards stand at -1.75 and 1.75. The two standards
    /// at -1.2 and 1.2 fit into this gap, behind the leader.
    /// </summary>
    public static Painting Siege(SceneModels models) => Paint(models, light: "#FFB070", shade: "#3C3450", ground: "#8A7C70", scene =>
    {
        scene.PutFigure("pc_sword_f", "battle", time: .3f, 0, 12, turn: 180);
        string[] army = ["npc_guard", "npc_guardswoman", "npc_guard", "npc_guardswoman", "npc_guard", "npc_guardswoman"];
        // A row of guards, with a gap for their leader
        for (var i = 0; i < army.Length; i++)
            scene.PutFigure(army[i], "battle", time: i * .2f, (i - 2.5f) * 1.9f + (i < 3 ? -.8f : .8f), 12.6f, turn: 180);
        scene.Put("standard_warrior", -1.2f, 13, turn: 180, size: .95f);
        scene.Put("standard_archer", 1.2f, 13, turn: 180, size: .95f);
        scene.Put("trebuchet", -8.5f, 18, turn: 150);
        scene.PutCastle(0, 46, size: 1);
    });

    /// <param name="light">Colour of the sun and the lower sky.</param>
    /// <param name="shade">Colour of the upper sky, which lights the shadows.</param>
    /// <param name="furnish">Places models and fires.</param>
    /// <param name="finish">Draws over the scene, before the edges are darkened.</param>
    static Painting Paint(SceneModels models, string light, string shade, string ground, Action<PictureScene> furnish,
        Action<Painting>? finish = null, bool isMeadow = false, bool isCold = false)
    {
        var glow = Tone(light);
        var dusk = Tone(shade);
        // The tones run from the horizon upwards, from the light colour to a darkened shade. The
        // haze is an even mix of both, so that distant things blend into the sky.
        var air = new Air([glow * .8f, Vector3.Lerp(glow, dusk, .45f), dusk, dusk * .6f], Sun: new(.5f, .46f),
            SunColor: glow, SunSize: 0, Glow: .9f, Haze: Vector3.Lerp(glow, dusk, .5f), Distance: 90);
        // Flat ground at height 0 lets every scene place models by x and z alone.
        var land = new Terrain((x, z) => 0, sun: new(-.55f, .62f, -.5f));
        var scene = new PictureScene(land, models) { HasColdFires = isCold };
        // All models and fires must be placed here, before the shadows are cast and the ground is
        // drawn with them.
        furnish(scene);
        scene.CastShadows();
        var painting = new Painting(air, horizon: 560, eye: 2.5f);
        // Moves the light 30 % towards white, so that a strong colour does not swallow the models'
        // own. A channel of 0 still ends up at .24.
        var sunlight = Vector3.Lerp(glow, Vector3.One, .3f) * .8f;
        // A gray as bright as dusk, to reduce the skylight's saturation
        var gray = new Vector3(dusk.Length() / 1.73f);
        // Dividing the length by 1.73, about the root of 3, gives a gray of equal length. The
        // added .12 is a lower limit: even a black shade leaves some light in the shadows.
        var skylight = Vector3.Lerp(dusk, gray, .4f) * 1.2f + new Vector3(.12f);
        painting.DrawLand(land, GroundAt, sunlight, skylight, scene: scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        // Runs after the copy because the callbacks draw on the canvas, and before the darkening,
        // so their drawings fade towards the edges too.
        finish?.Invoke(painting);
        painting.DarkenEdges(.3f);
        return painting;

        Vector3 GroundAt(float x, float z, float height)
        {
            // Grass varies softly around .85 with the noise, while paving gets slabs of 1.3 by 1.3
            // with dark joints. Both are factors for the ground colour.
            var pattern = isMeadow ? .85f + Noise.Layers(x * .5f, z * .5f, octaves: 4) * .3f : Pavement.At(x, z, wide: 1.3f, deep: 1.3f);
            return Tone(ground) * pattern;
        }
    }

    /// <summary>Draws a folded letter with its seal.</summary>
    static void Letter(SKCanvas canvas, float x, float y, float wide)
    {
        // The given point is the centre. A width of 100 makes the letter 64 high, with its top 32
        // above y.
        float high = wide * .64f, left = x - wide / 2, top = y - high / 2;
        // The shadow is drawn first and a little lower, so only its soft rim shows around the
        // paper.
        canvas.Soft(Box(left, top + high * .1f, wide, high, round: 3), SKColors.Black.Fade(.4f), wide * .08f);
        canvas.Fill(Box(left, top, wide, high, round: 3), Down(top, top + high, Hex("#FFF4D8"), Hex("#E2CDA0")));
        // The flap is a V from the upper corners to just below the centre. The seal is drawn later
        // and covers its tip: for a width of 100 the tip is 5.1 below y, and the seal reaches from
        // 6.6 above to 19.4 below.
        canvas.Line(Path(FormattableString.Invariant($"M{left} {top} L{x} {y + high * .08f} L{left + wide} {top}")), Hex("#A08050"), wide * .03f);
        canvas.Fill(Disc(x, y + high * .1f, wide * .13f), Hex("#B82E26"));
        // A small, lighter disc up and to the left of the seal's centre makes it look raised.
        canvas.Fill(Disc(x - wide * .03f, y + high * .06f, wide * .05f), Hex("#E8685A"));
    }
}
