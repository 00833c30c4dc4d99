using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Helper methods for windows and for the daily reset.</summary>
public static partial class UIUtil
{
    /// <summary>Hour of the server's local time at which the daily contents reset.</summary>
    const int DayStartHour = 5;

    /// <summary>Sets whether a button looks enabled. Clicks on a disabled button still reach the window.</summary>
    public static void SetButtonVisualState(Button button, bool enable) => button.IsEnabled = enable;

    /// <summary>Colours a text red if the player has too little of what it shows.</summary>
    public static string RedIf(bool isLack, string text) => isLack ? $"[ff0000]{text}[-]" : text;

    /// <summary>Returns a child's component, and adds it if necessary. Null if the child is missing.</summary>
    public static T? CreateUI_ToEventObject<T>(UIBase ui, string key) where T : Component, new()
    {
        var child = ui.GetUIEventObject(key);
        return child == null ? null : child.Object.GetOrAddComponent<T>();
    }

    /// <summary>Hides other windows and popups, but keeps popups of the given classes.</summary>
    public static void HideOthers(UIBase popup, params Type[] exceptPopups)
    {
        UIManager.Instance.AllHide(UIType.Window, popup, exceptTypes: null);
        UIManager.Instance.AllHide(UIType.Popup, popup, exceptPopups);
    }

    /// <summary>Shows a result after loading and tutorials. Drops it after <paramref name="seconds"/>, or if the zone or character changes.</summary>
    /// <param name="show">receives the seconds that are left</param>
    public static void ShowResult(float seconds, Action<float> show)
    {
        const float lookEach = 0.5f;
        var end = Clock.RealTime + seconds;
        var zoneId = SceneLoader.Instance.enterZoneId;
        var heroId = AccountInfo.Instance.charGuId;
        if (!TryShow())
            UIManager.Instance.delayActionProcess.AddGeneralDelayAction(TryShow, lookEach);

        // Returns true if the result was shown or dropped; false to try again later.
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

    [PublicAPI] public static bool IsValidRange(int index, ICollection collection) => index >= 0 && index < collection.Count;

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

    /// <summary>Whether a time is after the last daily reset and before the next one.</summary>
    [PublicAPI]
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
