/*
 * Fills the rune tab of the character window with a grid of rune cards and a grid of the stats
 * those runes give. Refresh_Rune runs the steps in a fixed order: the rune cards record the
 * highest rare value of each stat in _statRareDic, SetRuneStatList collects the totals in
 * runeStatList, and the stat cards then read both. A click on a rune card selects it and passes it
 * to PopupStatRuneUp, which gets the selected card again at each refresh.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class PopupCharacterStatus
{
    /// <summary>
    /// The position here is the sort rank in SetRuneStatList, so Str (0) comes first and
    /// DropRateBonusPer (11) comes last of the listed stats.
    /// </summary>
    static readonly eStat[] _statOrderSet =
        [eStat.Str, eStat.Dex, eStat.Int, eStat.Con, eStat.Luk, eStat.ExpBonusPer, eStat.Dmg,
            eStat.DodRate, eStat.Def, eStat.HpMax, eStat.CriDmg, eStat.DropRateBonusPer];

    readonly Dictionary<eStat, int> _statRareDic = [];
    List<StatRuneData> runeDataList = [];
    List<InventoryManager.stStatusUIData> runeStatList = [];

    /// <summary>The stat that the latest rune upgrade has raised.</summary>
    eStat? updatedStatRune;

    /// <summary>
    /// The old card is deselected before the new one is selected, so choosing the same card twice
    /// leaves it selected. Null only clears the mark.
    /// </summary>
    CardStatRune? selectedStatCard
    {
        get;
        set
        {
            if (field != null)
                field.SetSelect(false);
            field = value;
            if (field != null)
                field.SetSelect(true);
        }
    }

    /// <summary>
    /// Stores the stat without redrawing, so the mark appears at the next Refresh_Rune. The stat
    /// becomes null if no data matches the group and step.
    /// </summary>
    public void SetUpdated(int statRuneGroupId, int step) => updatedStatRune = (eStat?)DataManager.Instance.loaderStatRune.GetStatRuneData(statRuneGroupId, step)?.statId;

    public void Refresh_Rune()
    {
        MakeScrollView_Rune();
        SetRuneStatList();
        MakeScrollView_Rune_Stat();
        if (UIManager.Find<PopupStatRuneUp>() is { } popupStatRuneUp)
            popupStatRuneUp.SetRune(selectedStatCard);
    }

    /// <summary>
    /// Runs when the window is disabled and also when ChangeTab leaves the rune tab, so an old
    /// upgrade mark or selection does not come back with the tab.
    /// </summary>
    public void OnDisableUI_Rune()
    {
        runeStatList.Clear();
        updatedStatRune = null;
        selectedStatCard = null;
        UIManager.Hide<PopupStatRuneUp>();
    }

    public void OnSelectStatRuneCard(UICard card)
    {
        selectedStatCard = (CardStatRune)card;
        if (UIManager.Open<PopupStatRuneUp>() is { } popup)
            popup.SetRune(selectedStatCard);
    }

    void MakeScrollView_Rune()
    {
        _statRareDic.Clear();
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid_rune"), runeDataList.Count, nameof(CardStatRune), CardStatRune.CreateCard, (card, i) =>
        {
            card.statRuneData = runeDataList[i];
            card.statRune = StatRuneManager.instance.GetStatRune(runeDataList[i].groupId);
            card.EventSelect = OnSelectStatRuneCard;
            card.Refresh();
            // Several runes can share a stat, and the larger value wins in either order: rare 2
            // and 4 leave 4. A stat not yet recorded counts as 0.
            if (card.statRuneData is { } row)
                _statRareDic[(eStat)row.statId] = Math.Max(row.rare, _statRareDic.GetValueOrDefault((eStat)row.statId));
        });
    }

    /// <summary>Lists the stats from the player's runes in the order of <see cref="_statOrderSet"/>.</summary>
    void SetRuneStatList() => runeStatList =
    [
        .. StatRuneManager.instance.statRuneList
            .SelectMany(static rune => DataManager.Instance.loaderStatRune.GetTotalStat(rune.statRuneGroupId, rune.step))
            // Puts stats that _statOrderSet lacks last, because the cast turns the index -1 into the highest number.
            .OrderBy(static total => (uint)Array.IndexOf(_statOrderSet, total.Key))
            .Select(static total => new InventoryManager.stStatusUIData
            {
                statType = total.Key, statusName = CharacterUtil.GetStatName(total.Key), value3 = total.Value,
            }),
    ];

    void MakeScrollView_Rune_Stat()
    {
        SetVisible("obj_rune_none", runeStatList.Count == 0);
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid_rune_stat"), runeStatList.Count, nameof(CardStatRuneStatus),
            static grid => CardStat.CreateCard(grid, eCardStatType.RUNE_STAT) as CardStatRuneStatus, (card, i) =>
            {
                // While updatedStatRune is null it equals no stat type, so no card is marked.
                card.isOn = runeStatList[i].statType == updatedStatRune;
                card.SetStatus(runeStatList[i]);
                card.SetRare(_statRareDic.GetValueOrDefault(runeStatList[i].statType));
            });
    }
}
