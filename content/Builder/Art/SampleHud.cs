/*
 * Paints a mock HUD at fixed pixel positions on a 1920 by 1080 picture. Draw fills the background
 * first, then places sprites, icons and texts through the SheetPainter, with DrawPlayer covering
 * the top left corner and DrawGauge building each framed bar. Later calls paint over earlier ones,
 * so every frame or slot must come before what lies in it.
 */
using SkiaSharp;

namespace Builder.Art;

/// <summary>Draws the sprites of the HUD together, as during play.</summary>
static class SampleHud
{
    static readonly string[] Menu = ["icon_bag", "icon_enchant", "icon_shop", "icon_menu"];
    static readonly (string Icon, float X, float Y)[] Skills = [("skill_guard", 1662, 716), ("skill_whirl", 1782, 712), ("skill_lightning", 1564, 788), ("skill_fireball", 1558, 920)];

    public static void Draw(SKCanvas canvas, SheetPainter paint)
    {
        // The stops at .38 and .4 squeeze one colour change into the rows from about 410 to 432,
        // which reads as a horizon.
        canvas.Fill(Shapes.Box(0, 0, 1920, 1080), Shades.Stops(0, 0, 0, 1080, [Shades.Hex("#8FB8DC"), Shades.Hex("#D4E0D4"), Shades.Hex("#86A05A"), Shades.Hex("#5E7E42")], [0, .38f, .4f, 1]));
        DrawPlayer(paint);
        paint.Text("숲지기 골렘 Lv. 44", 960, 50, align: SKTextAlign.Center);
        DrawGauge(paint, "bar_hp", 700, 62, width: 520, value: .37f);

        for (var i = 0; i < Menu.Length; i++)
        {
            // The 44 pixel icon is centred in the 64 pixel button: (64 - 44) / 2 gives the offset
            // of 10 on both axes.
            paint.Sprite("btn_icon", 1330 + i * 76, 28, 64, 64);
            paint.Sprite(Menu[i], 1340 + i * 76, 38, 44, 44);
        }
        // Sits over the top right corner of the first menu button, which spans x 1330 to 1394, so
        // it must follow the loop.
        paint.Sprite("badge", 1376, 20);
        paint.Text("3", 1390, 41, "textXs", "white", "bold", SKTextAlign.Center);

        paint.Sprite("hud_radar", 1652, 24);
        paint.Sprite("hud_radar_ring", 1644, 16);
        paint.Sprite("icon_player", 1754, 126);
        paint.Sprite("map_icon_town", 1690, 90, 32, 32);
        paint.Text("실로네 초원 · 채널 1", 1772, 296, "textS", align: SKTextAlign.Center);

        foreach (var (icon, x, y) in Skills)
        {
            paint.Sprite("hud_skill", x, y);
            paint.Icon("UI/SkillIcon/" + icon, x + 6, y + 6, 92, 92);
        }
        paint.Sprite("hud_skill_main", 1688, 848);
        paint.Sprite("hud_btn_atk_warrior", 1724, 884);
        paint.Sprite("hud_joystick_base", 90, 700);
        paint.Sprite("hud_joystick_knob", 176, 736);

        // Slots start 108 pixels apart, at 750, 858, 966 and 1074. The icons below repeat the
        // first three positions, and the fourth slot stays empty.
        for (var i = 0; i < 4; i++)
            paint.Sprite(i == 2 ? "slot_2" : "slot", 750 + i * 108, 952);
        paint.Icon("UI/ItemStack/item_potion_hp_m", 750, 952, 96, 96);
        paint.Icon("UI/ItemStack/item_potion_mp_m", 858, 952, 96, 96);
        paint.Icon("UI/ItemStack/item_scroll_return", 966, 952, 96, 96);
        // Ends exactly at the bottom edge, 1072 + 8 = 1080.
        paint.Sprite("bar_xp", 0, 1072, 1230, 8);
        paint.Sprite("notice", 560, 200, 800, 120);
        paint.Text("성물의 행방", 960, 272, "textL", "pale", "title", SKTextAlign.Center);
    }

    static void DrawPlayer(SheetPainter paint)
    {
        paint.Sprite("hud_portrait", 32, 24);
        paint.Sprite("hud_user_class_warrior", 52, 44, 64, 64);
        paint.Sprite("level_plate", 56, 108);
        paint.Text("42", 84, 129, "textS", align: SKTextAlign.Center);
        paint.Text("여명의 기사", 152, 46);
        DrawGauge(paint, "bar_hp", 152, 58, width: 360, value: .82f);
        DrawGauge(paint, "bar_mp", 152, 86, width: 360, value: .6f);
        string[] effects = ["buff_attack", "buff_defence", "buff_speed", "debuff_burn"];
        for (var i = 0; i < effects.Length; i++)
            paint.Icon("UI/SkillIcon/" + effects[i], 152 + i * 46, 116, 40, 40);
        paint.Sprite("hud_chat", 32, 240, 400, 92);
        paint.Text("성물의 행방", 54, 278, "textM", "pale", "title");
        paint.Text("약탈자 처치 7 / 12", 54, 312, "textS");
    }

    /// <summary>
    /// Value is the filled share, from 0 to 1; it is not clamped, so more would run past the back.
    /// The fill keeps a border of 2 pixels on each side: width 520 and value .37 give (520 - 4) *
    /// .37, or about 191 pixels.
    /// </summary>
    static void DrawGauge(SheetPainter paint, string bar, float x, float y, float width, float value)
    {
        paint.Sprite("bar_back", x, y, width, 22);
        paint.Sprite(bar, x + 2, y + 2, (width - 4) * value, 18);
    }
}
