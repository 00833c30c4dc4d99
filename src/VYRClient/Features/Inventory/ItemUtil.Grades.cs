using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What items are called and look like.</summary>
public static partial class ItemUtil
{
    public static string GetItemGradeToString(eItemGrade grade) =>
        grade is >= eItemGrade.Normal and <= eItemGrade.Unique ? Localization.Get($"UI_ItemGrade_Rank_{(int)grade:D2}")! : "";
}
