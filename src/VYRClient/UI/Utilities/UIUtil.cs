using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>What many windows need.</summary>
public static partial class UIUtil
{
    /// <summary>The daily contents begin anew at this hour of the server's local time.</summary>
    const int DayStartHour = 5;

    /// <summary>A disabled look still takes touches, so that the button can say why.</summary>
    public static void SetButtonVisualState(Button button, bool enable) => button.IsEnabled = enable;

    /// <summary>The component of a window's child, added when it is missing; none without such a child.</summary>
    public static T? CreateUI_ToEventObject<T>(UIBase ui, string key) where T : Component, new()
    {
        var child = ui.GetUIEventObject(key);
        return child == null ? null : child.Object.GetOrAddComponent<T>();
    }

    /// <summary>Clears the screen for a popup.</summary>
    public static void HideOthers(UIBase popup, params Type[] exceptPopups)
    {
        UIManager.Instance.AllHide(UIType.Window, popup, exceptTypes: null);
        UIManager.Instance.AllHide(UIType.Popup, popup, exceptPopups);
    }

    /// <summary>A result opens at once, or as soon as its zone is loaded and no lesson covers it: nothing below a lesson can be pressed.</summary>
    /// <param name="show">gets the seconds that are left</param>
    public static void ShowResult(float seconds, Action<float> show)
    {
        const float lookEach = 0.5f;
        var end = Clock.RealTime + seconds;
        var zoneId = SceneLoader.Instance.enterZoneId;
        var heroId = AccountInfo.Instance.charGuId;
        if (!TryShow())
            UIManager.Instance.delayActionProcess.AddGeneralDelayAction(TryShow, lookEach);

        bool TryShow()
        {
            if (Clock.RealTime >= end || SceneLoader.Instance.enterZoneId != zoneId || AccountInfo.Instance.charGuId != heroId)
                return true;
            if (!ZonePlayer.IsInstall || UIManager.Instance.isOnTutorial)
                return false;
            show((float)(end - Clock.RealTime));
            return true;
        }
    }

    public static bool IsValidRange(int index, ICollection collection) => index >= 0 && index < collection.Count;

    public static string GetStrPetRank(int grade) => grade is >= 1 and <= 5 ? Localization.Get($"UI_Pet_PetMain_Rank{grade}")! : "";

    public static string GetStrCollection(eCollectionCategory category) => category switch
    {
        eCollectionCategory.Monster => Localization.Get("Collection_Main_Monster")!,
        eCollectionCategory.Weapon => Localization.Get("Collection_Main_Weapon")!,
        eCollectionCategory.Armor => Localization.Get("Collection_Main_Armor")!,
        eCollectionCategory.Accessary => Localization.Get("Collection_Main_Accessory")!,
        eCollectionCategory.Costume => Localization.Get("Collection_Main_Costume")!,
        _ => "",
    };

    /// <summary>The time lies within the present day of the daily contents.</summary>
    public static bool IsInTime_TodayContents(DateTime now)
    {
        var end = TodayContentsEndTime();
        return now > end.AddDays(-1) && now < end;
    }

    public static DateTime TodayContentsEndTime()
    {
        var now = GameManager.Instance.GetServerLocalTime();
        var day = now.Hour < DayStartHour ? now.Date.AddDays(-1) : now.Date;
        return day.AddDays(1).AddHours(DayStartHour);
    }
}
