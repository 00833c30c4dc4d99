/*
 * Lists the bosses of one side tab, shows which are alive and sells teleports to the selected one.
 * Choosing a tab or a sorting toggle runs SearchByFilter, which rebuilds the cards from the table
 * and restores the selection. SelectBoss is the one place that changes the selection, and it
 * updates the card marks, price and teleport button with it. Table rows describe the bosses, while
 * GameManager's entries supply their live state and used tries. A teleport request goes out only
 * after the price and battle checks and the player's confirmation.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows which bosses are alive, and teleports the player to them.</summary>
public class WindowWorldbossAlarm : UIWindow
{
    public enum SideTabIndexType { FieldBoss, DungeonBoss, WorldBoss }
    /// <summary>
    /// Starts at 1 while SideTabIndexType starts at 0. Both must keep the same order, because
    /// ConvertBossType only adds 1: tab DungeonBoss (1) becomes type DungeonBoss (2).
    /// </summary>
    public enum BossType { FieldBoss = 1, DungeonBoss, WorldBoss }
    public enum CostType { Free, Gold, Diamond }
    public enum SortingFilterType { All, Appear, LowLevel, HighLevel }

    const string TeleportBtnUIEventKey = "teleport_btn", TeleportBtnDisableUIEventKey = "teleport_btn_disable", BossCardGridUIEventKey = "boss_card_grid";

    /// <summary>
    /// Free has no entry, which makes SetCostType hide the icon.
    /// </summary>
    static readonly Dictionary<CostType, string> CostIconSpriteNameDic = new() { [CostType.Gold] = "common_icon_coin", [CostType.Diamond] = "common_icon_cash" };

    static readonly Dictionary<SortingFilterType, string> SortingFilterTypeUIEventKeyDic = new()
    {
        [SortingFilterType.All] = "sort_all_toggle",
        [SortingFilterType.Appear] = "sort_appear_toggle",
        [SortingFilterType.LowLevel] = "sort_lowlevel_toggle",
        [SortingFilterType.HighLevel] = "sort_highlevel_toggle",
    };

    List<ListCardWorldboss> _bossCardList = [];
    /// <summary>
    /// Null when nothing is selected. Survives a new search only if the boss is still listed.
    /// </summary>
    BossStatusBoardData? _selectedBoss;
    BossType _bossType = BossType.FieldBoss;

    static LoaderBossStatusBoard? Table => DataManager.IsInstall ? DataManager.Instance.loaderBossStatusBoard : null;

    public static void OpenWindow() => UIManager.Open<WindowWorldbossAlarm>()!.UpdateBossSpawnInfos();

    /// <summary>Shows which of the listed bosses are alive now. Does not apply the list's filter again.</summary>
    public static void UpdateWorldBossAlive()
    {
        if (UIManager.Shown<WindowWorldbossAlarm>() is not { } window)
            return;
        window.UpdateBossSpawnInfos();
        window.SelectBoss(window._selectedBoss); // updates the teleport button
    }

    public static BossType ConvertBossType(SideTabIndexType tab) => (BossType)(tab + 1);

    /// <summary>Returns the price of the next teleport, or null if the day's teleports are used up.</summary>
    public static BossStatusBoardCostData? GetBossStatusBoardCostData(int bossUID) =>
        GameManager.Instance.GetBossStatusBoard(bossUID) is { } entry ? Table?.GetBossStatusBoardCostData(entry.costGroup, entry.tryNumber) : null;

    /// <summary>
    /// A boss without character or NPC data counts as level 0, so it comes first in ascending
    /// order.
    /// </summary>
    public static int LevelOf(BossStatusBoardData boss) => DataManager.Instance.GetCharacterStatData(boss.bossId)?.Npc?.level ?? 0;

    public static string LevelTextOf(BossStatusBoardData boss) => Localization.Format("UILevelCount", LevelOf(boss)).Trim();

    public static CostType GetCostType(int bossUID) => (CostType)(GetBossStatusBoardCostData(bossUID)?.costType ?? 0);

    /// <summary>
    /// Compares the price with the balance in its own currency. A balance equal to the price is
    /// enough.
    /// </summary>
    public static bool HasTeleportCost(int bossUID) => GetCostType(bossUID) switch
    {
        CostType.Gold => Wallet.Gold >= CostOf(bossUID),
        CostType.Diamond => Wallet.Cash >= CostOf(bossUID),
        _ => true,
    };

    public void UpdateBossSpawnInfos()
    {
        _bossCardList.ForEach(card => card.UpdateFrom(IsAlive(card.bossStatusBoardData)));
        foreach (var tab in Enum.GetValues<SideTabIndexType>())
            UpdateSpawnReddotBySideTab(tab);
    }

    public void SetNoSelectBossCard() => SelectBoss(null);
    public void SetSortingFilterToggle(SortingFilterType filter, bool isOn, bool notify) => ToggleOf(filter).Set(isOn, notify);
    public void OnChangeSortingFilterToggle() => SearchByFilter();
    public void CloseWindow() => Hide();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: this, exceptTypes: null);
        PopupTopbar.SetTopBar(Localization.Get("UI_BossInfoTittle")!, ID, showMenuTab: false, eWebGuideType.WorldBoss, flushMemory: false, deleteOwner: false);
        // Selects All and LowLevel without notifying, so no search runs while the toggles are only
        // partly reset.
        foreach (var filter in SortingFilterTypeUIEventKeyDic.Keys)
            SetSortingFilterToggle(filter, filter is SortingFilterType.All or SortingFilterType.LowLevel, notify: false);
        var side = UIManager.Open<PopupMenuSide>()!;
        // The labels must follow the order of SideTabIndexType, because OnChangeSideTab casts the
        // tab's index to that enum.
        side.SetTab([Localization.Get("UI_BossTabMenu01")!, Localization.Get("UI_BossTabMenu02")!], uiNames: null, OnChangeSideTab);
        side.ChangeToggle(index: 0);
    }

    public override void OnDisableUI()
    {
        // Skips the side menu during shutdown or when no UIManager is installed.
        if (!FrameLoop.IsQuitting && UIManager.IsInstall)
            UIManager.Hide<PopupMenuSide>();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // The disabled button has a key of its own, so its events end here, as do those that
        // arrive with no boss selected.
        if (key != TeleportBtnUIEventKey || _selectedBoss is not { } boss)
            return;
        // The price is checked first: a player who is in battle and also short of money sees only
        // the price message.
        if (!HasTeleportCost(boss.id))
            ConfirmDialog.Refuse("MSG_priceError");
        else if (ZonePlayer.Instance.IsBattleState)
            ConfirmDialog.Refuse("MSG_CombatStatusError");
        else
            ConfirmTeleport(boss);
    }

    protected override void OnInit()
    {
        // The four toggles share one handler, since SearchByFilter reads their current values
        // itself.
        foreach (var key in SortingFilterTypeUIEventKeyDic.Values)
            OnToggleOn(key, OnChangeSortingFilterToggle);
    }

    /// <summary>
    /// A boss without an entry in GameManager counts as not alive.
    /// </summary>
    static bool IsAlive(BossStatusBoardData boss) => GameManager.Instance.GetBossStatusBoard(boss.id)?.isAlive == true;
    static int CostOf(int bossUID) => GetBossStatusBoardCostData(bossUID)?.costValue ?? 0;
    /// <summary>
    /// Yields an empty sequence while the table is unavailable, so callers need no null check.
    /// </summary>
    static IEnumerable<BossStatusBoardData> BossesOf(BossType type) => Table?.GetBossStatusBoardDataDic().Values.Where(boss => boss.bossType == (int)type) ?? [];

    static void UpdateSpawnReddotBySideTab(SideTabIndexType tab)
    {
        // The badge covers the tab's whole boss type, whatever the list's filter hides. Without a
        // side menu there is nothing to update.
        if (UIManager.Find<PopupMenuSide>() is { } side)
            side.ShowBadge((int)tab, BossesOf(ConvertBossType(tab)).Any(IsAlive));
    }

    Toggle ToggleOf(SortingFilterType filter) => GetUIEventObjectMust<Toggle>(SortingFilterTypeUIEventKeyDic[filter]);

    void OnChangeSideTab(int tab)
    {
        // The type must change before the search, which reads it. Clearing the selection first
        // drops the boss chosen on the previous tab.
        _bossType = ConvertBossType((SideTabIndexType)tab);
        SetNoSelectBossCard();
        SearchByFilter();
    }

    void SearchByFilter()
    {
        // Only Appear and HighLevel are read; All and LowLevel are simply what applies when those
        // two are off.
        var showsAll = !ToggleOf(SortingFilterType.Appear).Value;
        // Negating the level reverses the order: levels 20 and 60 become -20 and -60, so 60 comes
        // first. Bosses of equal level keep their table order, because OrderBy is stable.
        var direction = ToggleOf(SortingFilterType.HighLevel).Value ? -1 : 1;
        var bosses = BossesOf(_bossType).Where(boss => showsAll || IsAlive(boss)).OrderBy(boss => LevelOf(boss) * direction).ToList();
        var grid = GetUIEventObjectMust<Grid>(BossCardGridUIEventKey);
        _bossCardList = CardGrid.Fill(grid, bosses.Count, "Boss", parent => CardGrid.Show<ListCardWorldboss>(parent), (card, i) =>
        {
            card.Reset(bosses[i], IsAlive(bosses[i]));
            card.EventSelect = OnSelectBossCard;
        });
        CardGrid.ResetScroll(grid);
        SetVisible("obj_nobody", bosses.Count == 0);
        // Find returns null if the filter removed the selected boss, which clears the selection.
        // Otherwise the same boss is marked again on the new cards.
        SelectBoss(bosses.Find(boss => boss == _selectedBoss));
    }

    void OnSelectBossCard(UICard card) => SelectBoss(((ListCardWorldboss)card).bossStatusBoardData);

    /// <summary>
    /// Null clears the selection: no card is marked, the price shows 0 with the gold icon, and the
    /// teleport button is disabled. A dead boss can be selected, but its button stays disabled too.
    /// </summary>
    void SelectBoss(BossStatusBoardData? boss)
    {
        _selectedBoss = boss;
        _bossCardList.ForEach(card => card.Select(card.bossStatusBoardData == boss));
        SetCostType(boss is null ? CostType.Gold : GetCostType(boss.id));
        SetTeleportCost(boss is null ? 0 : CostOf(boss.id));
        SetActiveTeleportBtn(boss is not null && IsAlive(boss));
    }

    void SetCostType(CostType type)
    {
        // A type without an icon leaves the variable null, so the sprite is hidden and not set.
        SetVisible("cost_icon_sprite", CostIconSpriteNameDic.TryGetValue(type, out var icon));
        if (icon is not null)
            SetSprite("cost_icon_sprite", icon);
    }

    void SetTeleportCost(long cost) => SetLabel("teleport_cost_label", cost.ToStringCurrency());

    void SetActiveTeleportBtn(bool isActive)
    {
        SetVisible(TeleportBtnUIEventKey, isActive);
        SetVisible(TeleportBtnDisableUIEventKey, !isActive);
    }

    void ConfirmTeleport(BossStatusBoardData boss)
    {
        // The text counts the teleport being bought: with 2 tries used of 5, it shows 3/5.
        var usedTries = GameManager.Instance.GetBossStatusBoard(boss.id)?.tryNumber ?? 0;
        var tries = $"{usedTries + 1}/{Table!.GetBossStatusBoardCostMaxTryCount(boss.id)}";
        var question = Localization.Format("UI_BossTeleportDesc", Localization.Get(boss.areaNameDesc), tries);
        // Every type other than Diamond, Free included, is shown as Gold.
        var priceType = GetCostType(boss.id) == CostType.Diamond ? PopUpPrice.ePriceType.Cash : PopUpPrice.ePriceType.Gold;
        // The packet is sent and the window closed only in the paid callback, so cancelling leaves
        // the window open with its selection.
        PopUpPrice.ShowOne(Localization.Get("UIConfirm")!, question, priceType, ConfirmDialog.WhenPaid(() =>
        {
            NetworkManager.Instance.SendPacket(new CS_BossStatusBoardMove { id = boss.id });
            CloseWindow();
        }), CostOf(boss.id).ToStringCurrency());
    }
}
