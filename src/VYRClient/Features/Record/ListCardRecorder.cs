/*
 * Shows one battle record in a reusable list card. The list calls SetData, which fetches the
 * record through GetData; assigning it redraws the card and starts a coroutine that waits until
 * the answer time is over. PKRecordExtension decides whether revenge or ridicule is possible, and
 * the price dialogs come from PopupRecorderDetailInfo.
 */
using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A fight with another player, with buttons for revenge or ridicule.</summary>
public class ListCardRecorder : UIReuseCard
{
    public delegate PKRecord? GetRecorderData(int index);

    static readonly Color COLOR_RED = UIAssist.HexToColor("#FE3D3DFF"), COLOR_BLUE = UIAssist.HexToColor("#4C97EBFF");

    public GetRecorderData? GetData;

    PKRecord? _record;
    Coroutine? coRemainTime;

    public PKRecord? record
    {
        get => _record;
        set
        {
            _record = value;
            RefreshInfo();
        }
    }

    /// <summary>
    /// Also true without a record, because TimeLeft returns zero for null.
    /// </summary>
    public bool IsTimesUp => _record.TimeLeft() <= TimeSpan.Zero;
    /// <summary>
    /// Needs a fight that the player lost, while isCanRidicule needs one that the player won. So at
    /// most one of the two buttons is visible.
    /// </summary>
    public bool isCanRevenge => _record.MayAnswer(eRecordType.Death);
    public bool isCanRidicule => _record.MayAnswer(eRecordType.Kill);

    eRecordType recordType => (eRecordType)(_record?.recordType ?? 0);

    public static T? PopRecorderCard<T>(string uiname) where T : UICard => uiname == UIName.LISTCARD_RECORDER ? ResourceManager.PopType<ListCardRecorder>() as T : null;
    [PublicAPI] public static ListCardRecorder CreateListCardRecorder(SceneObject parent) => CardGrid.Show<ListCardRecorder>(parent);

    [PublicAPI] public void SetSelect(bool isSelect) { }
    public void StopRemainTime() => HudUtil.Stop(ref coRemainTime);

    public void PushCard()
    {
        // Writes the field instead of the property, so that RefreshInfo does not redraw a card
        // that is going back to the pool.
        _record = null;
        OnPushMemoryPool();
    }

    public void RefreshInfo()
    {
        // The card is reused for other records, so the coroutine of the previous one must end
        // before a new one starts.
        StopRemainTime();
        // Runs before the null check, so that a card without a record hides both buttons.
        RefreshBtnState();
        if (_record is not { } shown)
            return;
        var (color, outcomeKey) = recordType switch
        {
            eRecordType.Kill => (COLOR_BLUE, "Record_Won"),
            eRecordType.Death => (COLOR_RED, "Record_Lost"),
            _ => (Color.White, "Record_Helped"),
        };
        SetLabel("lbl_time", shown.recordDate.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture));
        SetLabel("lbl_outcome", outcomeKey, localize: true);
        SetLabelColor("lbl_name", shown.targetCharName ?? "", color);
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassSprite(shown.characterId));
        SetSpriteTint("spr_classIcon", color);
        SetVisible("obj_emptyguild", string.IsNullOrEmpty(shown.guildName));
        SetVisible("lbl_guildname", !string.IsNullOrEmpty(shown.guildName));
        SetLabel("lbl_guildname", shown.guildName);
        this.ShowEmblem("tex_emblemIcon", shown.emblemId);
        if (Object.ActiveInHierarchy)
            coRemainTime = StartCoroutine(CoRemainTime());
    }

    public void RefreshBtnState()
    {
        SetVisible("btn_revenge", isCanRevenge);
        SetVisible("btn_ridicule", isCanRidicule);
    }

    public override void SetData(int index)
    {
        if (GetData is not null)
            record = GetData(index);
    }

    public override void OnDisableUI() => StopRemainTime();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || _record is null)
            return;
        switch (key)
        {
            // Checks again at the click, because the coroutine looks once a second and the button
            // can outlast the time limit briefly. In that case the next label tells the player and
            // requests a new list.
            case "btn_revenge" when isCanRevenge: OnBtnRevenge(); break;
            case "btn_revenge": RefreshOutdatedList("UI_PvPRecorder_RevengesNoUse"); break;
            case "btn_ridicule" when isCanRidicule: OnBtnRidicule(); break;
            case "btn_ridicule": RefreshOutdatedList("UI_PvPRecorder_mockeryNoUse"); break;
            case "btn_detailinfo": OnBtnDetailInfo(); break;
        }
    }

    static void RefreshOutdatedList(string textKey)
    {
        Toast.Say(textKey);
        ZonePacketHandler.SendPKRecordList();
    }

    void OnBtnRevenge() => PopupRecorderDetailInfo.AskRevenge(_record!);
    void OnBtnRidicule() => PopupRecorderDetailInfo.AskRidicule(_record!);

    void OnBtnDetailInfo()
    {
        // Assigning the record makes the popup fill itself, so it needs no further call.
        if (UIManager.Open<PopupRecorderDetailInfo>() is { } popup)
            popup.record = _record;
    }

    IEnumerator CoRemainTime()
    {
        // Checks once a second and ends when the record is answered, expires or is removed. If
        // neither answer is possible at the start, it ends at once. The buttons are then refreshed
        // a last time.
        while (isCanRevenge || isCanRidicule)
            yield return Waiters.Seconds(1);
        RefreshBtnState();
    }
}
