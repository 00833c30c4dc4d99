using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>What many windows need.</summary>
public static partial class UIUtil
{
    /// <summary>The daily contents begin anew at this hour of the server's local time.</summary>
    const int DayStartHour = 5;

    /// <summary>Nobody reads an offer and decides in less.</summary>
    public const double GlanceSeconds = 0.5;

    /// <summary>For an offer that binds: it may lie over the button of a question that the player has just read.</summary>
    public const double SecondsToNotice = 1;

    const float BusyLookSeconds = 0.5f;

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
        UIManager.Instance.AllHide(UIType.Window, popup, null);
        UIManager.Instance.AllHide(UIType.Popup, popup, exceptPopups);
    }

    /// <summary>A result takes all windows and the chat away: whoever is busy in one finishes that first, for up to half of the time.</summary>
    /// <param name="isDue">false once it means nothing any more</param>
    /// <param name="show">gets the seconds that are left</param>
    /// <param name="outcome">what he reads outside who is taken out before he has seen the result, as after a lost connection</param>
    public static void ShowResult(float seconds, Func<bool> isDue, Func<float, UIPopup> show, string? outcome = null)
    {
        var end = Clock.RealTime + seconds;
        if (outcome is not null)
            DungeonManager.Instance.AddNotifyAfterExitDungeon(outcome, SceneLoader.Instance.enterZoneId);
        if (TryShow())
            return;
        PopupHudMessageBox.ShowNews(Localization.Get("Dungeon_ResultWaits"), Toast.Seconds);
        UIManager.Instance.delayActionProcess.AddGeneralDelayAction(TryShow, BusyLookSeconds);

        bool TryShow()
        {
            var left = (float)(end - Clock.RealTime);
            if (!isDue())
                return true;
            // After a lost connection the server tells a dungeon's result once more, or sends him out. Others wait until the zone is loaded anew,
            // and must not hide a box without whose answer the game cannot go on.
            if (!ZonePlayer.IsInstall || !NetworkManager.Instance.IsConnected || UIManager.Shown<PopUpMessageBox>() is { IsInsisting: true })
                return outcome is not null;
            var isTyping = GameManager.IsTyping;
            // The caret stays in the chat when a line has been sent. A field takes a frame's letters later than this runs.
            var hasLine = isTyping && (GameManager.TypedInto is not { Value: "" } || Input.Composition.Length + Input.Typed.Count > 0);
            // The fallen has nothing to finish, and must not pay for his life now.
            if (left > seconds / 2 && !DungeonUtil.IsFallen && (hasLine || !UIManager.Instance.IsGameInFront))
                return false;
            var line = GameManager.TypedInto;
            if (outcome is not null)
                DungeonManager.Instance.ForgetNotifyAfterExitDungeon(SceneLoader.Instance.enterZoneId);
            var result = show(left);
            // The next letters and Enter are still meant for the line.
            if (isTyping)
                RestOfLine.In(result).GoOn(line, ConfirmKey.AnsweredAfterLetters);
            return true;
        }
    }

    /// <summary>For what comes up unasked, perhaps just where the player clicks.</summary>
    public static void IgnoreFirstClicks(SceneObject shown, double seconds = GlanceSeconds) => UIEvents.Deafen(shown, seconds);

    /// <summary>The same where a click costs something: one of a row of clicks, which began before it came, is not meant for it.</summary>
    public static void IgnoreRowOfClicks(SceneObject shown, double seconds = GlanceSeconds) => UIEvents.Deafen(shown, seconds, isUnasked: true);

    /// <summary>For what goes away, before it does: a click that was meant for it, and comes too late, presses nothing below it.</summary>
    /// <returns>false when the player takes it away himself, who then means what lies below</returns>
    public static bool IgnoreLateClicks(SceneObject going)
    {
        var goesByItself = UIEvents.GoesByItself(going);
        UIEvents.GuardPlace(going, goesByItself ? GlanceSeconds : 0);
        return goesByItself;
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
