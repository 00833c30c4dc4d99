using System.Collections;
using Engine;
using VYRShareLib;
using static VYRClient.ManorManager;
using static VYRClient.ZonePacketHandler;

namespace VYRClient;

/// <summary>The popup of a manor's steward, with the manor's owner, tax and battle.</summary>
public partial class PopupManorManager : UIPopup1, IEachFrame
{
    public enum Mode
    {
        /// <summary>Guilds can apply for a battle. The player's guild has not applied for this manor.</summary>
        ManorRequest,

        /// <summary>Guilds can apply for a battle. The player's guild has applied for this manor.</summary>
        ManorPentagram,

        /// <summary>The application period has ended, and the server has selected the guilds that will fight.</summary>
        ManorSelection,
        ManorBattleEnter,

        /// <summary>Default mode: shows the manor's owner instead of a battle.</summary>
        ManorEnter,
    }

    const string ChallengeBattleGuildTopUIEventKey = "challengeBattleGuildTopUI", LabelEnterToManorEventUIKey = "label_manorInfo_enter";
    const float PollSeconds = 1;

    static readonly Dictionary<Mode, string> ModeGroupUIKey = new()
    {
        [Mode.ManorRequest] = "mode_manorRequest",
        [Mode.ManorPentagram] = "mode_manorPentagram",
        [Mode.ManorSelection] = "mode_manorSelection",
        [Mode.ManorBattleEnter] = "mode_manorEnter",
        [Mode.ManorEnter] = "mode_manorEnter",
    };

    static readonly string[] DayKeys =
        ["UIManor_Sunday", "UIManor_Monday", "UIManor_Tuesday", "UIManor_Wednesday", "UIManor_Thursday", "UIManor_Friday", "UIManor_Saturday"];

    int _manorID, _npcZID;
    Coroutine? _coUpdateBattleRequestRemainTime, _coUpdateEvent;
    Mode _mode;
    /// <summary>Whether the popup polls the server for the guild ranking and the manor's gold.</summary>
    bool _isUpdateManorBattleState;
    /// <summary>Whether the request to enter the manor was sent. The popup then stops polling, and closes soon.</summary>
    bool _requestedZoneMove;
    float _timeUpdatedManorBattle;

    /// <summary>Actor id of the steward whose manor info was last requested.</summary>
    public static int RequestManorInfoNpcZID { get; set; }

    static ManorManager Manors => ManorManager.instance;
    static Guild? MyGuild => GuildManager.instance.MyGuild;

    ManorData? Row => Manors.FindManorData(_manorID);
    bool IsOwner => Manors.IsManorOwnerGuildMemberFromOwnerGuildInfos(_manorID);

    public static PopupManorManager? GetShowingUI() => UIManager.Shown<PopupManorManager>();

    public void InitFrom(int manorID, int npcZID)
    {
        _manorID = manorID;
        _npcZID = npcZID;
        if (MyGuild is not null)
            SendGetGuildMemberList();
        // The row of _manorID, which is set above.
        var row = Row;
        var nameKey = row is null ? null : ZoneUtil.GetZoneNameKey(row.zoneId);
        SetManorAreaName(nameKey is null ? "" : Localization.Get(nameKey));
        if (row?.img is not null)
            SetTexture("tex_manor", "UI/Dungeon/" + row.img);
        Manors.UpdatePeriods();
        UpdateManorOwnerInfo();
        UpdateManorAccumGold();
        UpdateMode();
    }

    public void UpdateManorAccumGold() => SetLabel("taxAccumulateAmountLabel", Math.Max(0, Manors.manorAccumGolds.GetValueOrDefault(_manorID)).ToStringCurrency());

    public void UpdateMode()
    {
        if (IsShow)
            SetMode(CurrentMode());
    }

    /// <summary>Stops polling after an error, because each poll would show the error again.</summary>
    public void StopPolling() => _isUpdateManorBattleState = false;

    public void OnRequestToManor()
    {
        OnChangeMyManorEntryID();
        UpdateMode();
        RequestManorInfo(ManorInfoRequestMode.Default);
    }

    public void OnCancelRequestToManor() => OnRequestToManor();
    public void OnBattleRequestTimeStart() => UpdateMode();
    public void OnBattleReadyStart() => OnPhaseChanged();
    public void OnBattleReadyEnd() => OnPhaseChanged();
    public void OnBattleEnterTimeStart() => OnPhaseChanged();
    public void OnBattleEnterTimeEnd() => OnPhaseChanged();
    public void OnChangeMyManorEntryID() => SetVisible(BtnRequestToManor, MyGuild?.manorEntryId != _manorID && !IsOwner);

    public void Close() => UIManager.Instance.DeleteUI(ID);
    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void Show()
    {
        base.Show();
        HudUtil.Stop(ref _coUpdateEvent);
        _coUpdateEvent = StartCoroutine(CoUpdateEvent());
        SetMode(Mode.ManorEnter);
        OnChangeMyManorEntryID();
    }

    public override void Hide()
    {
        base.Hide();
        Reset();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        HudUtil.Stop(ref _coUpdateBattleRequestRemainTime);
    }

    public void EachFrame()
    {
        if (!_isUpdateManorBattleState || _requestedZoneMove || Clock.Time - _timeUpdatedManorBattle <= PollSeconds)
            return;
        _timeUpdatedManorBattle = Clock.Time;
        RequestManorInfo(ManorInfoRequestMode.ManorBattleInfo);
    }

    protected override void OnInit()
    {
        _blindTimeFrame = new(this); // the countdown that shows while the points for delivered goods are hidden
        foreach (var panel in _battleGuildInfoDic.Values)
            panel.UpdateUI(this);
        Reset();
        IsCanBackBtn = true;
        // Keeps this popup's content when the back key closes another popup above it.
        isCallShowForNextUIWhenProcessBackBtn = false;
    }

    static string? NameOf(DayOfWeek day) => Localization.Get(DayKeys[(int)day]);

    void Reset()
    {
        _manorID = NullManorID;
        _npcZID = 0;
        _isBlind = null;
        HudUtil.Stop(ref _coUpdateBattleRequestRemainTime);
        HudUtil.Stop(ref _coUpdateEvent);
        SetManorAreaName("");
        SetVisible("manorBossInfoGroup", false);
        _blindTimeFrame.Reset();
    }

    void RequestManorInfo(ManorInfoRequestMode mode) => RequestManorInfoToServerAndShowUI(_manorID, _npcZID, mode);

    void OnPhaseChanged()
    {
        RequestManorInfo(ManorInfoRequestMode.Default);
        UpdateMode();
    }

    Mode CurrentMode()
    {
        if (Manors.isBattleRequestPeriod)
            return Manors.IsBattleRequested(_manorID) ? Mode.ManorPentagram : Mode.ManorRequest;
        if (Manors.IsBattleReadyTime(_manorID) || Manors.IsBattleReadyEndTime(_manorID))
            return Mode.ManorSelection;
        return Manors.IsBattleEnterTime(_manorID) ? Mode.ManorBattleEnter : Mode.ManorEnter;
    }

    void SetManorAreaName(string? name)
    {
        SetLabel("label_manor_area", Localization.Format("UI_Manor_Info_Flagmap", name));
        SetLabel("infoOwner_label_manor_name", name);
    }

    void SetMode(Mode mode)
    {
        _mode = mode;
        foreach (var key in ModeGroupUIKey.Values)
            SetVisible(key, key == ModeGroupUIKey[mode]);
        _isUpdateManorBattleState = mode != Mode.ManorEnter;
        _timeUpdatedManorBattle = Clock.Time;
        SetVisible("info_manorBattle", mode != Mode.ManorEnter);
        SetVisible("info_owner", mode == Mode.ManorEnter);

        var hasSelectedGuilds = mode is Mode.ManorSelection or Mode.ManorBattleEnter;
        SetVisible(ChallengeBattleGuildTopUIEventKey, hasSelectedGuilds);
        if (hasSelectedGuilds)
            ShowSelectedGuilds();
        SetVisible(BtnEnterToManorEventUIKey, mode != Mode.ManorBattleEnter || Manors.IsBattleJoin(_manorID));
        var battleEnterKey = IsOwner ? "UIManor_Enter" : "UIManor_Battle";
        SetLabelFromLocalize(LabelEnterToManorEventUIKey, mode == Mode.ManorBattleEnter ? battleEnterKey : "UIManor_MoveManor");

        var request = Manors.battleRequestPeriod;
        var enter = Manors.battleEnterPeriod;
        if (mode == Mode.ManorRequest)
        {
            SetLabel("mode_manorRequest_timeNoti", Localization.Format("UIManor_ApplyTimeMsg", NameOf(request.beginDayOfWeek), request.beginTime.Hours,
                request.beginTime.Minutes, NameOf(request.endDayOfWeek), request.endTime.Hours, request.endTime.Minutes));
        }
        else if (mode == Mode.ManorSelection)
        {
            SetLabel("mode_manorSelection_timeNoti",
                Localization.Format("UIManor_EnterTimeMsg", NameOf(enter.beginDayOfWeek), enter.beginTime.Hours, enter.beginTime.Minutes));
        }
    }

    /// <summary>Runs the countdown during the application period. Otherwise, shows the points for delivered goods.</summary>
    IEnumerator CoUpdateEvent()
    {
        while (true)
        {
            if (Manors.isBattleRequestPeriod)
            {
                _coUpdateBattleRequestRemainTime ??= StartCoroutine(CoUpdateBattleRequestRemainTime());
            }
            else
            {
                HudUtil.Stop(ref _coUpdateBattleRequestRemainTime);
                UpdateShowBlindTime(isBlind: false);
            }
            yield return Waiters.Seconds(1);
        }
    }

    /// <summary>Counts down to the end of the application period.</summary>
    IEnumerator CoUpdateBattleRequestRemainTime()
    {
        var end = Manors.serverBattleRequestPeriod.endDate;
        var left = GameManager.Instance.GetRemainClientTimeSpan(end);
        while (left > TimeSpan.Zero)
        {
            UpdateShowBlindTime(Manors.IsBlindTimeDeliverGoods());
            _blindTimeFrame.SetBlindTime(left);
            yield return Waiters.Seconds(1);
            left = GameManager.Instance.GetRemainClientTimeSpan(end);
        }
    }
}
