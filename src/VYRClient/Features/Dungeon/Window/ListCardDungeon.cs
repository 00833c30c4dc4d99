/*
 * Shows one dungeon as a selectable card and also holds the shared texts for level ranges and
 * class restrictions. A list fills the card through SetData, which stores the record and calls
 * RefreshInfo to write the labels; RefreshInfo can run again later with the same record. Selecting
 * only switches between two looks, while the owning window keeps track of which card is selected.
 * Cards can be reused, so each one is deselected when it is enabled and when it is pushed back.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A dungeon's card in <see cref="WindowDungeon"/>, with its name, level range and remaining time.</summary>
public class ListCardDungeon : UICard
{
    public const string BtnDetailUIEventKey = "btn_detail", LabelConditionAwaken = "label_condition_awaken";
    const int OnlyUnawakened = 1, OnlyAwakened = 2;

    static readonly string[] _timeLabelUIEventKeys = ["lbl_time", "lbl_time_select"];

    Action? _onBtnDetail;
    bool _showingLimitTime;

    public UIDungeonInfo? data { get; private set; }

    /// <summary>
    /// A bound of 0 means there is no bound. The pair (0, 0) must be matched first, because the
    /// next arm would also accept it. For example, (10, 0) gives the minimum-only text and (10, 20)
    /// gives "10~20".
    /// </summary>
    public static string LevelsOf(int min, int max) => (min, max) switch
    {
        (0, 0) => "",
        (_, 0) => Localization.Format("UIHUDDungeon_levelmin", min),
        (0, _) => Localization.Format("UIHUDDungeon_levelmax", max),
        _ => $"{min}~{max}",
    };

    /// <summary>Returns the reason's text key if the player's class may not enter, else null.</summary>
    public static string? ReasonNotToEnter(TimeLimitZoneGroupData? group, string mustBeAwakenedKey, string mustNotBeAwakenedKey)
    {
        // Without an own character there is nothing to test, so null is returned, which callers
        // read as no objection.
        if (ZonePlayer.OwnCharacter is not { } own)
            return null;
        var allowedClasses = group?.isAwaked; // OnlyUnawakened, OnlyAwakened, or another value for all classes
        // A null group makes allowedClasses null, which falls through to the last arm and so
        // restricts nobody.
        return (allowedClasses, own.GetCharacterAi().IsAwakenClass()) switch
        {
            (OnlyAwakened, false) => mustBeAwakenedKey,
            (OnlyUnawakened, true) => mustNotBeAwakenedKey,
            _ => null,
        };
    }

    public void SetData(UIDungeonInfo dungeon, bool showingLimitTime, Action? onBtnDetail)
    {
        data = dungeon;
        _showingLimitTime = showingLimitTime;
        _onBtnDetail = onBtnDetail;
        // Without a callback the details button is hidden, so a reused card does not keep the
        // button of its previous dungeon.
        SetVisible(BtnDetailUIEventKey, onBtnDetail is not null);
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        if (data is null)
            return;
        // The card has separate name and description labels for its normal, selected and locked
        // looks, so all three are written whichever look is visible.
        foreach (var look in (ReadOnlySpan<string>)["", "_select", "_lock"])
        {
            SetLabel("lbl_name" + look, data.name);
            SetLabel("lbl_desc" + look, Localization.Get(data.descKey));
        }
        foreach (var key in _timeLabelUIEventKeys)
        {
            SetLabel(key, TimeText.HoursAndMinutes(GetRemainTime()));
            SetVisible(key, _showingLimitTime);
        }
        this.SetPicture("tex_bg", UIName.PATH_DUNGEON, data.texName);
        // The lock depends on the level alone. A class restriction shows only the note below.
        SetVisible("obj_lock", data.IsLackLevel(DungeonUtil.OwnLevel));
        SetLabel("lbl_enterLevel", LevelsOf(data.enterMinLevel, data.enterMaxLevel));
        var note = ReasonNotToEnter(DataManager.Instance.loaderZoneSetting.GetTimeLimitGroupDataByZoneID(data.enterZoneId),
            "UI_Dungeon_Awaked_limit", "UI_Dungeon_NotAwaked_limit");
        SetVisible(LabelConditionAwaken, note is not null);
        SetLabel(LabelConditionAwaken, Localization.Get(note));
    }

    /// <summary>
    /// No data and negative times both give zero, so callers can test for an expired dungeon by
    /// comparing with TimeSpan.Zero.
    /// </summary>
    public TimeSpan GetRemainTime() => TextParser.ConvertTime(Math.Max(0, (int)(data?.remainTime ?? 0)));

    public void Select() => SetSelected(true);
    public void Deselect() => SetSelected(false);

    public void PushCard()
    {
        Deselect();
        OnPushMemoryPool();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Deselect();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnDetailUIEventKey)
            _onBtnDetail?.Invoke();
    }

    void SetSelected(bool isSelected)
    {
        SetVisible("obj_select", isSelected);
        SetVisible("obj_basic", !isSelected);
    }
}
