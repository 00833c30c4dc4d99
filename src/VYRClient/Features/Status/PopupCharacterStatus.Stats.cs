/*
 * Shows the character's stats as a basic grid and two further pages, and opens and closes the
 * growth panel, PopupCharacterStatusUp. MakeStatLists builds the cards from three fixed arrays,
 * and RefreshStatCards and GetCardCharStatHP later work on the lists it stored. The badges on the
 * tab and on the open button follow one alarm, which opening the panel deletes.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class PopupCharacterStatus
{
    static readonly eStat[] statList_basic = [eStat.Str, eStat.Int, eStat.Dex, eStat.Luk, eStat.Con];

    static readonly eStat[] statList_page1 =
    [
        eStat.Dmg, eStat.Def, eStat.HitRate, eStat.DodRate, eStat.AtkSpeedPer, eStat.MoveSpeedPer, eStat.HpMax, eStat.HPRegen, eStat.AtkRange,
        eStat.PotionRegen, eStat.CriRate, eStat.CriDodRate, eStat.CriDmg, eStat.CriDef, eStat.ArmorPierceDmg, eStat.ReduceSkillDmg, eStat.PVPDmg, eStat.PVPDef,
    ];

    /// <summary>
    /// Each entry gets its own card, the two None entries included, so this page has 17 cards.
    /// </summary>
    static readonly eStat[] statList_page2 =
    [
        eStat.ShockDmg, eStat.ShockDef, eStat.ImmuneBleed, eStat.DecreaseBleed, eStat.ImmunePoison, eStat.DecreasePoison, eStat.ImmuneBurn, eStat.DecreaseBurn,
        eStat.ImmuneHold, eStat.DecreaseHold, eStat.ImmuneStun, eStat.DecreaseStun, eStat.ExpBonusPer, eStat.GoldBonusPer, eStat.DropRateBonusPer, eStat.None, eStat.None,
    ];

    /// <summary>
    /// Empty until the stat tab is first filled, so before that RefreshStatCards does nothing and
    /// GetCardCharStatHP returns null.
    /// </summary>
    List<CardCharacterStat> statCards_basic = [], statCards_page1 = [], statCards_page2 = [];
    Pager _statPages = null!;

    public CardCharacterStat? GetCardCharStatHP() => statCards_page1.Find(static card => card.statUp.statId == eStat.HpMax);

    public void RefreshStatCards()
    {
        foreach (var card in statCards_basic.Concat(statCards_page1).Concat(statCards_page2))
            card.Refresh();
    }

    /// <summary>Shows the button that closes the growth panel, or the one that opens it.</summary>
    public void ShowStatUpButtons(bool isOpen)
    {
        SetVisible("btn_StatUp_Close", isOpen);
        SetVisible(BtnStateUpOpenUIEventKey, !isOpen);
    }

    /// <summary>Fills the lists of stats if their tab is visible. Opening the tab fills them too.</summary>
    void MakeStatLists()
    {
        // ChangeTab must set curTab before it calls this method, or the lists would stay unfilled
        // when the tab opens.
        if (curTab != eCharacterStatusTab.Stat)
            return;
        statCards_basic = MakeStatList("obj_grid_stat", statList_basic);
        statCards_page1 = MakeStatList("obj_grid_stat_page1", statList_page1);
        statCards_page2 = MakeStatList("obj_grid_stat_page2", statList_page2);
    }

    /// <summary>
    /// Makes one card for each stat, in array order. Every fill assigns a new statUp that starts
    /// with level 0 and usedGP 0.
    /// </summary>
    List<CardCharacterStat> MakeStatList(string gridKey, eStat[] stats) => CardGrid.Fill(GetUIEventObjectMust<Grid>(gridKey), stats.Length, nameof(CardCharacterStat),
        static grid => CardStat.CreateCard(grid, eCardStatType.CHARACTER_STAT) as CardCharacterStat, (card, i) => card.statUp = new(stats[i], level: 0, usedGP: 0));

    void OpenStatUp()
    {
        // The alarm goes first, because RefreshBadge asks for it and would otherwise show the
        // badge again.
        AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.StatUpEnable);
        RefreshBadge();
        PopupCharacterStatusUp.RefreshHudBadge();
        ShowStatUp(isOpen: true);
    }

    /// <summary>
    /// Keeps the panel and the two buttons in step. OnEnableUI and ChangeTab also call it to close
    /// the panel.
    /// </summary>
    void ShowStatUp(bool isOpen)
    {
        if (isOpen)
            UIManager.Open<PopupCharacterStatusUp>();
        else
            UIManager.Hide<PopupCharacterStatusUp>();
        ShowStatUpButtons(isOpen);
    }

    void RefreshBadge()
    {
        var hasPoints = AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.StatUpEnable);
        ShowBadge(TutorialStateInfoTabBtnUIEventKey, hasPoints);
        ShowBadge(BtnStateUpOpenUIEventKey, hasPoints);
    }
}
