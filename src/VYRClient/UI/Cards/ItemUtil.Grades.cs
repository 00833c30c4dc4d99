using Engine;
using VYRShareLib;

namespace VYRClient;

// Names and colours of item grades, and paths of item icons.
public static partial class ItemUtil
{
    readonly record struct GradeLook(string Text, string Bg, string EquipBg, string Outline, string Fill);

    static readonly GradeLook[] Grades =
    [
        new(UIName.itemNameColorRank1, "", "", "#4e5665ff", "#000000ff"),
        new(UIName.itemNameColorRank1, "", "grade_equip0", "#4e5665ff", "#000000ff"),
        new(UIName.itemNameColorRank2, "txt_grade01", "grade_equip1", "#508e2eff", "#168538ff"),
        new(UIName.itemNameColorRank3, "txt_grade02", "grade_equip2", "#4a6faeff", "#282eacff"),
        new(UIName.itemNameColorRank4, "txt_grade03", "grade_equip3", "#5f247dff", "#b710c2ff"),
        new(UIName.itemNameColorRank5, "txt_grade04", "grade_equip4", "#d93131ff", "#e31a1aff"),
        new(UIName.itemNameColorRank6, "txt_grade05", "grade_equip5", "#dd7800ff", "#ffd200ff"),
        new(UIName.itemNameColorRank7, "txt_grade06", "grade_equip6", "#e05e07ff", "#ff8400ff"),
    ];

    public static string GetItemGradeToString(eItemGrade grade) => grade switch
    {
        eItemGrade.None => "-",
        >= eItemGrade.Normal and <= eItemGrade.Unique => Localization.Get($"UI_ItemGrade_Rank_{(int)grade:D2}")!,
        _ => "",
    };

    /// <param name="includeBorder">true for a markup tag in brackets, false for the hex digits only</param>
    public static string GetItemGradeColorToHex(eItemGrade grade, bool includeBorder)
    {
        var hex = Look(grade).Text;
        return hex.Length > 0 && includeBorder ? $"[{hex}]" : hex;
    }

    /// <summary>Returns the name of the icon's background texture in <see cref="UIName.PATH_COMMON"/>. Empty for the lowest grades.</summary>
    public static string GetItemGradeToBg(eItemGrade grade) => Look(grade).Bg;

    /// <summary>Returns the name of the frame texture for an equipped item in <see cref="UIName.PATH_STATUS"/>.</summary>
    public static string GetItemGradeToEquipBg(eItemGrade grade) => Look(grade).EquipBg;
    [PublicAPI] public static Color GetItemGradeToColor_Outline(eItemGrade grade) => HexToColor(Look(grade).Outline);
    public static Color GetItemGradeToColor_Bg(eItemGrade grade) => HexToColor(Look(grade).Fill);
    public static Color HexToColor(string hex) => Color.TryParse(hex, out var color) ? color : Color.Clear;

    public static string InGradeColor(ItemData row, string? text) => $"{GetItemGradeColorToHex((eItemGrade)row.itemRank, includeBorder: true)}{text}[-]";

    /// <summary>Returns the path of the item's icon; empty if it has none.</summary>
    public static string GetIconPath(ItemData row)
    {
        if (string.IsNullOrEmpty(row.icon))
            return "";
        return ResourceManager.AppendFormat(row.IsEquip() ? UIName.PATH_ITEM_EQUIP : UIName.PATH_ITEM_STACK, row.icon);
    }

    static GradeLook Look(eItemGrade grade) => (uint)grade < Grades.Length ? Grades[(int)grade] : new("", "", "", "", "");
}
