using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Upgrades a stat rune. The table row of each step contains the cost of the next step.</summary>
public class PopupStatRuneUp : UIPopup1
{
    const float EffectSeconds = 2;

    Coroutine? _effect;

    /// <summary>The selected rune; null if the player does not have it yet.</summary>
    public StatRune? statRune { get; set; }

    /// <summary>Table row of the rune's current step; null at the last step.</summary>
    public StatRuneData? statRuneData { get; set => field = NextOf(value) is null ? null : value; }

    /// <summary>Whether the next step raises the rune's grade.</summary>
    bool isUpgrade => statRuneData?.isUpgrade == 1;

    public void SetRune(CardStatRune? card)
    {
        statRune = card == null ? null : card.statRune;
        statRuneData = card == null ? null : card.statRuneData;
        Refresh();
    }

    /// <summary>Unblocks the input after the server has rejected the upgrade.</summary>
    public void SetNoResult() => Block(isBlocked: false);

    public void Success(bool isLevelUp)
    {
        Refresh();
        Block(isBlocked: false);
        StopLevelUpEffect();
        if (isLevelUp && Object.ActiveInHierarchy)
            _effect = StartCoroutine(CoLevelUpEffect());
    }

    public void StopLevelUpEffect()
    {
        _effect?.Stop();
        SetVisible("eff_awaken", false);
    }

    public override void Refresh()
    {
        var row = statRuneData;
        var next = NextOf(row); // null if row is null
        var raisesGrade = isUpgrade;
        var item = row is null ? null : DataManager.Instance.GetItemData(row.useItemId);
        SetLabel("lbl_runeName", ItemUtil.GetItemName(item));
        SetVisible("obj_levelup", !raisesGrade);
        SetVisible("obj_gradeup", raisesGrade);
        var hasNextLevel = next is not null && !raisesGrade;
        var nextLevel = "";
        if (hasNextLevel)
            nextLevel = $"[Lv.{row!.level + 1}]";
        else if (raisesGrade || statRune is not null)
            nextLevel = "[MAX]"; // the highest level of the grade, or of the rune
        SetLabel("lbl_nextLevel", nextLevel);
        SetLabel("lbl_totalStat", hasNextLevel ? CharacterUtil.GetStatName((eStat)next!.statId) : "");
        SetLabel("lbl_totalStatValue", hasNextLevel ? GainOf(next!) : "");
        var owned = row is null ? 0 : InventoryManager.instance.GetItemHaveCount_byItemId(row.useItemId);
        SetLabel("lbl_haveCount", row is null ? "" : UIUtil.RedIf(owned < row.useItemCount, $"{owned}"));
        SetLabel("lbl_needCount", row is null ? "" : $"/{row.useItemCount}");
        SetVisible("tex_itemicon", item is not null);
        if (item is not null)
            SetTexture("tex_itemicon", ItemUtil.GetIconPath(item));
        // Fills the bar if the rune has a next step, otherwise empties it.
        SetProgressBar("pgr_gradeup", row is null ? 0 : 1);
        // The bar shows the progress to the next full stat point.
        SetProgressBar("ptr_levelup", row?.totalStat is null ? 0 : (float)(row.totalStat.GetValueOrDefault((eStat)row.statId) % 1));
        foreach (var key in (string[])["obj_nextlevel", "obj_nextneed", "lbl_needCount", "btn_levelup"])
            SetVisible(key, next is not null);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterRune); // may show an advertisement
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        statRune = null;
        statRuneData = null;
        StopLevelUpEffect();
        Block(isBlocked: false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_levelup" or "btn_gradeup")
            Raise(isGradeUp: key == "btn_gradeup");
        else if (key == "btn_close")
        {
            UIManager.Refresh<PopupCharacterStatus>();
            Hide();
        }
    }

    protected override void OnInit()
    {
        IsPlayOpenSound = false;
        IsCanBackBtn = true;
    }

    static StatRuneData? NextOf(StatRuneData? row) => row is null ? null : DataManager.Instance.loaderStatRune.GetStatRuneData(row.groupId, row.step + 1);

    /// <summary>Formats the stat bonus of a rune's step, such as "+3%" or "+0.5".</summary>
    static string GainOf(StatRuneData step) =>
        FormattableString.Invariant($"+{step.statValue}{(CharacterUtil.IsPercent((eStat)step.statId) ? "%" : "")}");

    bool IsCanLevelUp(out string? message) => CanPay(statRuneData, "UI_Rune_Fail_Msg", out message);
    bool IsCanGradeUp(out string? message) => CanPay(statRune is null ? null : statRuneData, "UI_StatRune_GradeCondition", out message);

    static bool CanPay(StatRuneData? row, string lackKey, out string? message)
    {
        if (row is null)
        {
            message = Localization.Get("UI_StatRune_NoSelectItem");
            return false;
        }
        var hasEnough = InventoryManager.instance.GetItemHaveCount_byItemId(row.useItemId) >= row.useItemCount;
        message = hasEnough ? null : Localization.Format(lackKey, ItemUtil.GetItemName(row.useItemId), row.useItemCount);
        return hasEnough;
    }

    void Raise(bool isGradeUp)
    {
        var isAllowed = isGradeUp ? IsCanGradeUp(out var message) : IsCanLevelUp(out message);
        if (!isAllowed || statRuneData is not { } row)
        {
            Toast.Show(message);
            return;
        }
        var groupId = row.groupId;
        var nextStep = row.step + 1;
        // Lets the status window highlight the stat that this step raises.
        if (UIManager.Find<PopupCharacterStatus>() is { } popupCharacterStatus)
            popupCharacterStatus.SetUpdated(groupId, nextStep);
        Block(isBlocked: true);
        ZonePacketHandler.SendStatRuneUse(groupId, nextStep);
    }

    /// <summary>Blocks clicks and the back key while the server's reply is pending, or unblocks them.</summary>
    void Block(bool isBlocked)
    {
        SetVisible("obj_block", isBlocked);
        UIManager.Instance.LockStack(isBlocked);
    }

    IEnumerator CoLevelUpEffect()
    {
        SetVisible("eff_awaken", true);
        yield return Waiters.Seconds(EffectSeconds);
        SetVisible("eff_awaken", false);
    }
}
