/*
 * Lets the player distribute growth points locally before sending them to the server. Refresh
 * builds statList from the applied levels and creates one card per row; clicks on cards come back
 * through OnChangeStat, which updates the row, its card and the totals. Confirming the price sends
 * the pending points and empties the list, and the server's reply refreshes the panel. Rows and
 * cards are matched by index, so both must be built together.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Spends growth points on stats. <see cref="Refresh"/> drops points that are not applied yet.</summary>
public class PopupCharacterStatusUp : UIVYRWidget
{
    /// <param name="level">the stat's level, including <paramref name="usedGP"/></param>
    /// <param name="usedGP">points that the player has added but not applied yet</param>
    public record struct stStatusUp(eStat statId, int level, int usedGP);

    public const string BtnResetUIEventKey = "btn_reset", BtnCancelUIEventKey = "btn_cancel";

    readonly List<stStatusUp> statList = [];
    List<CardCharacterStatUp> statUpCards = [];

    /// <summary>
    /// Null before the account data is installed, so callers must handle null.
    /// </summary>
    static UserCharacter? Current => AccountInfo.IsInstall ? AccountInfo.Instance.GetCurrentCharaceter() : null;
    static IEnumerable<StatGrowData> Rows => DataManager.Instance.loaderStatGrow.GetStatGrowDataDic().Select(static row => row.Value);

    /// <summary>
    /// The check of Current comes first because LevelOf reads AccountInfo.Instance, which needs the
    /// account data to be installed.
    /// </summary>
    public static bool IsCanStatUp() => Current is { gp: > 0 } && Rows.Any(static row => LevelOf(row) < row.maxGrowLv);

    /// <summary>Shows the alarm for unspent growth points, or removes it if no stat can be raised.</summary>
    public static void CheckStatUpEnable()
    {
        // Removing the alarm first means that it stays gone when the last point is spent or every
        // stat is at its maximum.
        AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.StatUpEnable);
        if (IsCanStatUp())
            AlarmManager.instance.AddAlarm(new(AlarmManager.eAlarmType.StatUpEnable, Id: 1));
        RefreshHudBadge();
    }

    public static void RefreshHudBadge()
    {
        if (UIManager.Find<WidgetHudCharacterStatus>() is { } status)
            status.RefreshBadge();
    }

    public static StatGrowData? RowOf(eStat stat) => DataManager.Instance.loaderStatGrow.GetStatGrowData((int)stat);

    public List<stStatusUp> GetStatUpList() => statList;
    public int GetUsedGP() => statList.Sum(static row => row.usedGP);
    public void StatListClear() => statList.Clear();
    public CardCharacterStatUp? GetCardHealthStatUp() => statUpCards.Find(static card => card.statUp.statId == eStat.Con);

    /// <summary>Adds to <paramref name="stat"/> the bonuses of growth points that are not applied yet.</summary>
    public void GetPlusStat(Stat stat)
    {
        // Uses usedGP rather than level, because applied points are already part of the
        // character's stats: pointValue 2 with 3 pending points adds 6.
        foreach (var row in statList)
            stat.AddStatUnit(row.statId, (RowOf(row.statId)?.pointValue ?? 0) * row.usedGP);
    }

    public void OnChangeStat(int index, bool isUp, bool isMax)
    {
        // After the points are sent, statList is empty while the cards remain; this check then
        // ignores clicks until Refresh builds the rows again.
        if (index < 0 || index >= statList.Count || Current is not { } character)
            return;
        var row = statList[index];
        // Lowering is limited to pending points, so applied levels cannot be taken back here.
        var available = isUp ? PointsToAdd(row, character) : row.usedGP;
        var change = isMax ? available : Math.Min(1, available);
        if (!isUp)
            change = -change;
        // Both numbers move together, so level minus usedGP stays equal to the applied level.
        var changed = row with { level = row.level + change, usedGP = row.usedGP + change };
        statList[index] = changed;
        // The card holds its own copy of the struct, so the list and the card must both be
        // written.
        statUpCards[index].statUp = changed;
        RefreshInfo();
    }

    /// <summary>Returns how many points can still be added to a stat.</summary>
    int PointsToAdd(stStatusUp row, UserCharacter character)
    {
        // With level 7 of 10, 5 free points and 3 of them pending across all stats, 3 levels and 2
        // points are left, so 2 can be added.
        var levelsLeft = RowOf(row.statId)!.maxGrowLv - row.level;
        var pointsLeft = character.gp - GetUsedGP();
        return Math.Max(0, Math.Min(levelsLeft, pointsLeft));
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy || ZonePlayer.OwnCharacter is not { } own)
            return;
        // Must run before the cards are filled, which read statList. It sets usedGP back to 0 in
        // each row, which is how pending points are dropped.
        MakeRows(own.GetCharacterAi().IsAwakenClass());
        statUpCards = CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), statList.Count, "CardStatUp", CardCharacterStatUp.CreateStatUpCard, (card, i) =>
        {
            card.onClickStat = OnCardSelect;
            card.statUp = statList[i];
        });
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        RefreshInfo();
    }

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting)
            return;
        // Drops the pending points before the status window redraws its stat cards below.
        statList.Clear();
        UIManager.Instance.RemoveStack(ID);
        if (UIManager.Find<PopupCharacterStatus>() is not { } status)
            return;
        status.RefreshStatCards();
        status.ShowStatUpButtons(isOpen: false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            // With no pending points the guard fails, no other case matches, and the click does
            // nothing.
            case "btn_use" when GetUsedGP() > 0:
                PopUpPrice.ShowOne(Localization.Get("UIConfirm")!, Localization.Get("UiCharacterStatApplication"), PopUpPrice.ePriceType.GP, ResultUseGP, $"{GetUsedGP()}");
                UIManager.Hide<PopupDetailInfoItem>();
                break;
            case BtnResetUIEventKey:
                PopupStatReset.isResetMode = true; // offers the reset, instead of showing the result of the last one
                UIManager.Open<PopupStatReset>();
                UIManager.Hide<PopupDetailInfoItem>();
                break;
            case BtnCancelUIEventKey: Refresh(); break;
            case "btn_guide": PopupToolTip.Show(PopupToolTip.eToolTipTab.CharState); break;
            case "btn_close": Hide(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        isCallShowForNextUIWhenProcessBackBtn = false; // keeps the added points when the back key closes a question above
    }

    /// <summary>
    /// A stat without a growth entry counts as level 0.
    /// </summary>
    static int LevelOf(StatGrowData row) => AccountInfo.Instance.GetStatGrow(row.statId)?.growLv ?? 0;

    void MakeRows(bool isAwakened)
    {
        statList.Clear();
        // Rows with a nonzero awakenType are listed for awakened classes alone.
        statList.AddRange(Rows.Where(row => row.awakenType == 0 || isAwakened).Select(static row => new stStatusUp((eStat)row.statId, LevelOf(row), usedGP: 0)));
    }

    /// <summary>
    /// Selects the card with this index and deselects the others; each assignment redraws its card.
    /// </summary>
    void OnCardSelect(int index) => statUpCards.ForEach(card => card.isSelected = card.index == index);

    void RefreshInfo()
    {
        if (Current is not { } character)
            return;
        var used = GetUsedGP();
        // True when applied points exist that a reset could return; pending points do not change
        // character.gp.
        var hasSpentPoints = character.gp != character.totalGP;
        var levelGP = DataManager.Instance.GetGP(beforLevel: 1, character.level);
        SetLabel("lbl_gp", $"{levelGP}");
        // Points beyond those earned by level: a total of 50 with 45 from levels shows +5.
        SetLabel("lbl_bonusgp", $"+{character.totalGP - levelGP}");
        SetLabel("lbl_remaingp", $"{character.gp - used}");
        SetLabel("lbl_price", PopupStatReset.Price.ToStringCurrency());
        // Reset is hidden while points are pending, and the cancel button takes over until they
        // are applied or dropped.
        SetVisible(BtnResetUIEventKey, used < 1 && hasSpentPoints);
        SetVisible("btn_use", used > 0);
        SetVisible("btn_use_disable", used < 1);
        SetVisible(BtnCancelUIEventKey, used > 0);
        if (UIManager.Find<PopupCharacterStatus>() is { } status)
            status.RefreshStatCards();
    }

    /// <summary>Sends the added points to the server if the player has confirmed the price.</summary>
    void ResultUseGP(PopUpPrice.ePopupResult result)
    {
        var isConfirmed = result == PopUpPrice.ePopupResult.One;
        // Counts again, because the list may have been rebuilt or cleared while the question was
        // open.
        if (!isConfirmed || GetUsedGP() == 0)
            return;
        var raised = statList.Where(static row => row.usedGP > 0);
        // growLv is the number of points to add here, not the new level.
        ZonePacketHandler.SendGrowPointUse([.. raised.Select(static row => new StatGrow { statId = (int)row.statId, growLv = row.usedGP })]);
        // Must follow the send: raised is a lazy query over statList, so clearing earlier would
        // send an empty list. Clearing also keeps the same points from being sent twice.
        StatListClear();
    }
}
