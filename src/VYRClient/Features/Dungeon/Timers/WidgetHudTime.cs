/*
 * Runs the HUD timer for zone phases, party dungeons, guild raids and the colosseum. The start
 * methods go through StartTimer, which launches CoTimer, and set the exit action and, where
 * needed, labels and notices. CoTimer redraws the time each second until CurrTime reaches the
 * limit, then calls EventQuit and hides the widget. The start time is static, so restarting one
 * timer shifts CurrTime for all. Label keys are kept in _lines for Refresh, and notices wait in a
 * queue that CoTimer empties as they fall due.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the time left or passed in an instance. The server, not this timer, ends the instance.</summary>
[OptionalKeys("label_name", "label_time_desc", "spr_icon")]
public class WidgetHudTime : UIVYRWidget
{
    public delegate void SelectTimerDelegate();

    const string LabelNameUIKey = "label_name", LabelTimeDescUIKey = "label_time_desc", IconBtnUIKey = "spr_icon";
    const int SecondsOfADay = 86400;

    /// <summary>
    /// Both lists must stay in descending order, because CoTimer looks only at the head of the
    /// queue: a small mark in front would hold back the larger ones behind it.
    /// </summary>
    static readonly int[] GuildRaidRemainNotifyTimeSecList = [1200, 600, 300, 60, 30, 10], PartyDungeonRemainNotifyTimeSecList = [300, 240, 180, 120, 60];
    protected static readonly Color Red = UIAssist.HexToColor("#ff6a5a"), Green = UIAssist.HexToColor("#8fd866");

    /// <summary>Value of <see cref="Clock.RealTime"/> when the timer started. All timers share it.</summary>
    static double __startTime;

    /// <summary>Notices about the time left, the earliest first. Each appears when fewer than Below seconds are left.</summary>
    readonly Queue<(int Below, Action Show)> _timeActions = [];

    /// <summary>Text key and colour of each label, to translate the labels again if the language changes.</summary>
    readonly Dictionary<string, (string TextKey, Color Color)> _lines = [];

    /// <summary>
    /// CoTimer reads the limit anew in each pass, so SyncTimer can change it while the timer runs.
    /// </summary>
    float _limitTime;
    /// <summary>
    /// True shows the seconds passed, false the seconds left.
    /// </summary>
    bool reverse;
    Coroutine? coFn;
    Action? _onIconBtnAction;
    Color _orgLabelNameColor, _orgLabelDescColor;

    public SelectTimerDelegate? EventQuit { get; set; }
    public static float CurrTime => (float)(Clock.RealTime - __startTime);

    protected Color? colorTheme { get; set; }

    /// <summary>Opens the timer for the current instance, such as a dungeon or a guild raid.</summary>
    public static WidgetHudTime Open() => UIManager.Open<WidgetHudTime>()!;

    /// <summary>Runs the timer from its last start time. <see cref="RestartTimer"/> counts from now.</summary>
    public void StartTimer(float limitTime, eTimerDirection direction)
    {
        // Returns before it touches the coroutine or _limitTime, so a limit of 0 or less starts
        // nothing.
        if (limitTime <= 0)
            return;
        // Two coroutines at once would both write the label and take notices from the same queue.
        HudUtil.Stop(ref coFn);
        _limitTime = limitTime;
        reverse = direction == eTimerDirection.Backward;
        coFn = StartCoroutine(CoTimer());
    }

    public void RestartTimer(float limitTime, eTimerDirection direction = eTimerDirection.Forward)
    {
        // Stops the timer here as well, because StartTimer returns early for a limit of 0 or less:
        // RestartTimer(0) leaves no timer running.
        HudUtil.Stop(ref coFn);
        StartNow(limitTime, direction);
    }

    public void SyncTimer(float limitTime)
    {
        // Moves the start to now but keeps the coroutine: after SyncTimer(90), a running countdown
        // goes on from 90 seconds.
        __startTime = Clock.RealTime;
        _limitTime = limitTime;
    }

    /// <summary>
    /// Counts the passed time upwards and ends after a day.
    /// </summary>
    [PublicAPI] public void InifinityTimer() => StartTimer(SecondsOfADay, eTimerDirection.Backward);

    public void OnStartZonePhase(int limitTime, eTimerDirection direction = eTimerDirection.Forward)
    {
        // Keeps the old start time, so time already passed counts: 100 seconds after the start, a
        // limit of 300 leaves 200.
        StartTimer(limitTime, direction);
        SetExit(ask: null);
    }

    public void OnRefreshInDungeon(int limitTime, eTimerDirection direction = eTimerDirection.Forward)
    {
        StartNow(limitTime, direction);
        SetExit(DungeonManager.Instance.IsPartyDungeonZoneCurrentZone() ? AskToLeavePartyDungeon : null);
    }

    public void StartPartyDungeon(int limitTime, eTimerDirection direction = eTimerDirection.Forward)
    {
        OnRefreshInDungeon(limitTime, direction);
        // StartTimer draws nothing for 0, so the old time is cleared here.
        if (limitTime == 0)
            SetTimeLabel("");
        // Announce the time left only in party dungeons whose table row does not have isHide.
        if (DungeonManager.Instance.IsPartyDungeonZoneCurrentZone())
            SetNotices(PartyDungeonRemainNotifyTimeSecList, limitTime, static seconds => Localization.Format("UIInstantPartyMsg_TimeNotice", seconds / 60));
    }

    public void StartGuildRaid(int remainTimeSec, string titleKey, string monsterName, string? timeDescKey = null)
    {
        StartNow(remainTimeSec);
        SetName(titleKey, Red);
        SetTimeDesc(timeDescKey, Green);
        SetExit(AskToLeaveGuildRaid);
        // A mark of 600 is announced as 10 minutes, a mark of 30 as 30 seconds.
        SetNotices(GuildRaidRemainNotifyTimeSecList, remainTimeSec, seconds => seconds >= 60
            ? Localization.Format("GuildRaidMinMsg", seconds / 60, monsterName)
            : Localization.Format("GuildRaidSecMsg", seconds, monsterName));
    }

    public void StartGuildRaidEnding(int remainTimeSec)
    {
        // Drops what StartGuildRaid left in the queue, or its raid notices would appear during
        // this countdown.
        _timeActions.Clear();
        StartNow(remainTimeSec);
        SetTimeDesc("GuildRaidLeftTime", Green);
        SetExit(AskToLeaveGuildRaid);
    }

    public void StartColosseum(float remainTimeSec)
    {
        RestartTimer(remainTimeSec);
        SetExit(ColosseumManager.instance.AskToLeave);
    }

    public void SetName(string textKey, Color? color = null) => SetLine(LabelNameUIKey, textKey, color ?? _orgLabelNameColor);
    /// <summary>
    /// A null key falls back to the guild raid's limit text, and a null colour to the one the label
    /// had in OnInit.
    /// </summary>
    public void SetTimeDesc(string? textKey, Color? color = null) => SetLine(LabelTimeDescUIKey, textKey ?? "GuildRaidLimitTime", color ?? _orgLabelDescColor);

    public void SetTimeLabel(string text) => SetLabel("lbl_time", Colored(text));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        colorTheme = null;
    }

    public override void OnDisableUI()
    {
        _limitTime = 0;
        HudUtil.Stop(ref coFn);
    }

    public override void Refresh()
    {
        // An empty key blanks the label without a lookup.
        foreach (var (key, (textKey, color)) in _lines)
            SetLabelColor(key, textKey.Length == 0 ? "" : Localization.Get(textKey)!, color);
    }

    public override void Hide()
    {
        base.Hide();
        // Clears the exit action and the notices, so that the next use of the widget does not
        // inherit them.
        SetExit(ask: null);
        _timeActions.Clear();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == IconBtnUIKey)
            _onIconBtnAction?.Invoke();
    }

    protected override void OnInit()
    {
        __startTime = Clock.RealTime;
        // The colours must be read before SetName and SetTimeDesc, which use them as defaults and
        // recolour the labels.
        _orgLabelNameColor = ColorOf(LabelNameUIKey);
        _orgLabelDescColor = ColorOf(LabelTimeDescUIKey);
        SetName("");
        SetTimeDesc(textKey: null);

        Color ColorOf(string key) => TryGetUIEventObject<Label>(key, out var label) ? label.Color : Color.White;
    }

    /// <summary>Runs once a second, with the shown number of seconds.</summary>
    protected virtual void OnTime(int shownSeconds) { }

    protected string? Colored(string? text)
    {
        if (colorTheme is not { } color)
            return text;
        // Wraps the text in a colour tag with two hex digits per part: parts 1, 0.5 and 0 give
        // [FF8000]text[-].
        return $"[{ToByte(color.R):X2}{ToByte(color.G):X2}{ToByte(color.B):X2}]{text}[-]";

        static int ToByte(float part) => (int)MathF.Round(part * 255);
    }

    static void AskToLeavePartyDungeon()
    {
        if (DungeonManager.Instance.GetPartyDungeonInfoOfCurrentZone() is { } info)
            ConfirmDialog.Ask("UIInstantParty_QuitConfirmTitle", info.Named("UIInstantParty_QuitConfirmTxt"), Leave, "UIInstantParty_QuitConfirmButton");
    }

    static void AskToLeaveGuildRaid() =>
        ConfirmDialog.Ask(titleKey: "", Localization.Get("GuildRaidMoveQ"), () => ZoneUtil.SendZoneLeave(eZoneChangeType.GuildRaid), "GuildRaidMove");

    static void Leave() => ZoneUtil.SendZoneLeave(eZoneChangeType.None);

    void StartNow(float limitTime, eTimerDirection direction = eTimerDirection.Forward)
    {
        // Set before StartTimer, or the time passed since an earlier start would count against the
        // new limit.
        __startTime = Clock.RealTime;
        StartTimer(limitTime, direction);
    }

    /// <summary>Sets the action that runs when the player clicks the icon; null for none.</summary>
    void SetExit(Action? ask)
    {
        _onIconBtnAction = ask;
        // The icon is optional. It shows icon_logout only while a click has an action to run.
        if (HasUiEventObject(IconBtnUIKey))
            SetSprite(IconBtnUIKey, ask is null ? "icon_time" : "icon_logout");
    }

    void SetLine(string key, string textKey, Color color)
    {
        // A label that this widget lacks is not recorded, so Refresh never tries to draw it.
        if (!HasUiEventObject(key))
            return;
        _lines[key] = (textKey, color);
        Refresh();
    }

    void SetNotices(int[] marks, int limitTime, Func<int, string> say)
    {
        _timeActions.Clear();
        // Skips marks above the limit, as their moment has passed: with 500 seconds left in a
        // guild raid, 1200 and 600 are dropped and 300 comes first.
        foreach (var mark in marks.Where(mark => mark <= limitTime))
            _timeActions.Enqueue((mark, () => PopupHudMessageBox.ShowByCreate(say(mark), Toast.Seconds, delayTime: 0)));
    }

    IEnumerator CoTimer()
    {
        // The time comes from the clock and not from counted passes, so late passes do not add up
        // to a delay.
        while (CurrTime < _limitTime)
        {
            // The cast drops the fraction: with a limit of 300 and 10.4 seconds passed, it gives
            // 289, or 10 in reverse.
            var shownSeconds = (int)(reverse ? CurrTime : _limitTime - CurrTime);
            OnTime(shownSeconds);
            SetTimeLabel(TimeText.Clock(TimeSpan.FromSeconds(shownSeconds)));
            // Shows the notices that are due. Only countdowns have notices, so shownSeconds is the time left.
            while (_timeActions.TryPeek(out var notice) && shownSeconds < notice.Below)
                _timeActions.Dequeue().Show();
            yield return Waiters.Seconds(1);
        }
        // Reached once the limit has passed; EventQuit runs while the exit action and notices are
        // still set, because Hide clears them.
        EventQuit?.Invoke();
        Hide();
    }
}
