/*
 * Lays out a bag window, a message window and a collection of controls in three separate areas, at
 * fixed pixel positions and with fixed sample values. Draw paints no background of its own and
 * hands the same SheetPainter to one method for each area. Inside an area the order of calls is
 * the stacking order: window, then slots or rows, then icons and texts.
 */
using SkiaSharp;

namespace Builder.Art;

/// <summary>Draws sample windows that show how the sprites of the kit fit together.</summary>
static class SampleScreen
{
    /// <summary>
    /// Icon is the rest of a path that starts with "UI/Item", so "Equip/item_bow_3" becomes
    /// "UI/ItemEquip/item_bow_3". Grade picks the slot sprite and must be above 0, because 0 marks
    /// an empty cell.
    /// </summary>
    static readonly (string Icon, int Grade)[] Items =
    [
        ("Equip/item_sword_7", 7), ("Equip/item_shield_4", 4), ("Equip/item_bow_3", 3), ("Equip/item_staff_3", 3), ("Equip/item_axe_2", 2), ("Equip/item_dagger_1", 1), ("Equip/item_chest_2", 2),
        ("Equip/item_ring_4", 4), ("Equip/item_necklace_3", 3), ("Equip/item_boots_2", 2), ("Equip/item_helmet_5", 5), ("Stack/item_potion_hp_m", 1), ("Stack/item_potion_mp_m", 1), ("Stack/item_scroll_weapon", 2),
        ("Stack/item_gem_red", 5), ("Stack/item_key", 2), ("Stack/item_feather", 1), ("Stack/item_egg_dragon", 6),
    ];

    public static void Draw(SheetPainter paint)
    {
        DrawBag(paint);
        DrawMessage(paint);
        DrawControls(paint);
    }

    static void DrawBag(SheetPainter paint)
    {
        paint.Sprite("frame_window", 40, 40, 880, 1000);
        paint.Text("가방", 70, 88, "textL", "pale", "title");
        paint.Text("62 / 100", 150, 86, "textM", "dim");
        paint.Sprite("icon_close", 850, 52, 44, 44);

        string[] tabs = ["전체", "장비", "소모품", "재료", "기타"];
        // Step and width are both 112, so the tabs touch. The second one shows the selected style.
        for (var i = 0; i < tabs.Length; i++)
            paint.Button(i == 1 ? "tabOn" : "tab", tabs[i], 70 + i * 112, 112, 112, 60);
        for (var i = 0; i < 28; i++)
        {
            // Seven columns, filled row by row. Cell 9 is in column 2 of row 1, so x = 90 + 2 *
            // 112 = 314 and y = 200 + 112 = 312.
            int x = 90 + i % 7 * 112, y = 200 + i / 7 * 112;
            // Cells after the last item get the default tuple, with a null icon and grade 0, and
            // so show a plain slot.
            var item = i < Items.Length ? Items[i] : default;
            paint.Sprite(item.Grade == 0 ? "slot" : $"slot_{item.Grade}", x, y);
            if (item.Icon != null)
                paint.Icon("UI/Item" + item.Icon, x, y, 96, 96);
            // Marks the third cell as selected, after its icon so that the marker lies on top.
            if (i == 2)
                paint.Sprite("slot_on", x, y);
        }
        paint.Sprite("frame_inner", 90, 680, 768, 200);
        paint.Sprite("divider", 260, 780, 428, 9);
        paint.Button("normal", "정렬", 470, 950, 200, 64);
        paint.Button("main", "분해", 686, 950, 200, 64);
    }

    static void DrawMessage(SheetPainter paint)
    {
        paint.Sprite("frame_window", 960, 40, 920, 430);
        paint.Text("알림", 990, 88, "textL", "pale", "title");
        paint.Sprite("icon_close", 1810, 52, 44, 44);
        paint.Text("선택한 장비를 강화합니다.", 1420, 190, align: SKTextAlign.Center);
        paint.Text("실패하면 단계가 1 내려갑니다.", 1420, 230, color: "dim", align: SKTextAlign.Center);
        // The two buttons and the gap of 24 pixels between them are centred on x = 1420, the
        // middle of the window and of the texts above.
        paint.Button("normal", "취소", 1208, 340, 200, 64);
        paint.Button("main", "확인", 1432, 340, 200, 64);
    }

    static void DrawControls(SheetPainter paint)
    {
        paint.Button("main", "기본", 960, 496, 200, 64);
        paint.Sprite("badge", 1140, 488);
        paint.Button("normal", "보조", 1176, 496, 200, 64);
        paint.Button("normal", "눌림", 1392, 496, 200, 64, state: "down");
        paint.Button("normal", "사용 불가", 1608, 496, 200, 64, state: "off");
        paint.Sprite("input", 960, 588, 420, 60);
        paint.Text("이름을 입력하세요", 982, 626, color: "dim");
        string[] small = ["check_on", "check_off", "radio_on", "radio_off", "toggle_on", "toggle_off"];
        // Moves toggle_off to the right, because toggle_on is wide.
        for (var i = 0; i < small.Length; i++)
            paint.Sprite(small[i], 1410 + i * 70 + (i > 4 ? 16 : 0), 602);
        (string Bar, float Value)[] bars = [("bar_hp", .72f), ("bar_mp", .48f), ("bar_xp", .23f)];
        for (var i = 0; i < bars.Length; i++)
        {
            // The fill is inset by 2 pixels, so a full bar is 920 - 4 = 916 wide; .72 gives about
            // 660. SampleHud.DrawGauge uses the same inset, so change both together.
            paint.Sprite("bar_back", 960, 670 + i * 32, 920, 22);
            paint.Sprite(bars[i].Bar, 962, 672 + i * 32, 916 * bars[i].Value, 18);
        }
        paint.Sprite("slider_back", 960, 784, 400, 10);
        // The fill ends at 960 + 260 = 1220, and the thumb starts 18 pixels before that. Move both
        // to show another value.
        paint.Sprite("slider_fill", 960, 784, 260, 10);
        paint.Sprite("slider_thumb", 1202, 771);
        paint.Sprite("select_box", 1400, 762, 260, 60);

        paint.Sprite("frame_panel", 960, 840, 560, 200);
        // The rows are 544 wide, which leaves 8 pixels at each side of the panel. The second
        // starts where the first ends, at 852 + 88 = 940.
        paint.Sprite("row_on", 968, 852, 544, 88);
        paint.Sprite("row", 968, 940, 544, 88);
        paint.Sprite("slot_4", 984, 860, 72, 72);
        paint.Icon("UI/ItemEquip/item_shield_4", 984, 860, 72, 72);
        paint.Sprite("common_icon_coin", 1370, 876);
        paint.Text("48,000", 1416, 904);
        paint.Text("수호자의 방패", 1076, 890);
        paint.Text("방어력 412 · 강화 가능", 1076, 918, "textS", "dim");
        paint.Sprite("frame_tooltip", 1560, 840, 300, 120);
        paint.Sprite("toast", 1520, 980, 400, 56);
    }
}
