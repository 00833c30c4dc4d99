using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists all skills of the class; the player can learn, raise, equip and reset them.</summary>
public partial class WindowSkillManager : UIWindow
{
    static readonly eSkillSlot[] ActiveSlots = [eSkillSlot.Ultimate, eSkillSlot.Special, eSkillSlot.Defense, eSkillSlot.Attack];
    static readonly string[] TabViews = ["obj_active", "obj_passive", "obj_awaken"];

    /// <summary>The selected skill. Can be set before the window opens.</summary>
    public static SkillSequence? DefaultSelectSkillData;

    readonly List<CardSkill>[] _cards = [[], [], []];
    eSkillTab curTab;
    PopupMenuSide? popupMenuSide;
    bool isInit;
    /// <summary>Whether the next refresh scrolls to the top. Set when the tab changes.</summary>
    bool isResetPos;

    public CardSkill? SelectedSkillCard { get; private set; }

    /// <summary>Number of skill cards in a row. It is the same in every tab.</summary>
    static int CardsPerLine => ActiveSlots.Length;

    static SkillManager Skills => SkillManager.instance;

    static IEnumerable<DefaultSkillGroup> FirstLevels => Skills.AllGroups.Where(static entry => entry.skillLv == 1);

    [PublicAPI] public CardSkill? FindSkillCard(int index) => _cards[0].ElementAtOrDefault(index);
    [PublicAPI] public static bool IsExistSkill(CardSkill card) => card.skill is not null;
    [PublicAPI] public static int GetMaxLevel(short skillId) => Enumerable.Range(1, short.MaxValue).TakeWhile(level => SkillManager.RowOf(skillId, level) is not null).Count();

    [PublicAPI]
    public static SkillSequence? _GetEquipedSkillData(int skillId)
    {
        if (skillId < 1)
            return new();
        return Skills.GetSkill_ById(skillId) is { } learned ? SkillManager.RowOf(skillId, learned.skillLevel) : null;
    }

    /// <summary>Whether the selected skill is below the first two rows of cards in its tab.</summary>
    [PublicAPI]
    public static bool IsSelectedBottomSlot()
    {
        if (DefaultSelectSkillData is not { } row)
            return false;
        Skills.GetRequireSP(row.id, row.lv, out _, out var slot, out _);
        const int lines = 2;
        // Checks whether the card is below line 2. slot is the line for active skills, the card's number for others.
        return slot > (IsSameSkillType(eSkillTab.Active, row) ? lines : lines * CardsPerLine);
    }

    public static CardMenuSide? GetPassiveTab() => PopupMenuSide.GetCardMenuSide((int)eSkillTab.Passive);
    public static void StartSkillTutorial() => PopupMenuSide.ChangeTab((int)eSkillTab.Active);

    public void UpdateSkillReddot() => Refresh();

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy || !isInit || ZonePlayer.OwnCharacter == null)
            return;
        RefreshBadge();
        RefreshSkillEquipTab();
        SelectDefaultSkill(); // keeps the selected skill if it is in this tab
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        if (!isInit || ZonePlayer.OwnCharacter == null)
            return;
        PopupTopbar.SetTopBar(Localization.Get("UISkill")!, ID, showMenuTab: false, eWebGuideType.Skill, flushMemory: false, deleteOwner: false);
        SetMenuTab();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterSkill); // may show an advertisement
    }

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting)
            return;
        SelectedSkillCard = null;
        DefaultSelectSkillData = null;
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        UIManager.Hide<PopupSkillLevelup>();
        if (ZonePlayer.OwnCharacter != null)
            Skills.ClearSkillGainableReddot();
    }

    protected override void OnInit()
    {
        InitDetails();
        // Reverses the cards in each row, to match the order of the skill keys.
        GetUIEventObjectMust<Grid>("obj_grid1").Order = static (a, b) => PlaceOf(a).CompareTo(PlaceOf(b));
        isInit = true;
    }

    /// <summary>Returns a card's index in the grid, which fills each row from right to left.</summary>
    static int PlaceOf(Transform card)
    {
        var column = card.SiblingIndex % CardsPerLine;
        var lineStart = card.SiblingIndex - column;
        return lineStart + CardsPerLine - 1 - column;
    }

    static eSkillTab TabOf(SkillSequence? row) => row?.skillSlot switch
    {
        eSkillSlot.Awaken => eSkillTab.Awaken,
        eSkillSlot.Passive => eSkillTab.Passive,
        _ => eSkillTab.Active,
    };

    static bool IsSameSkillType(eSkillTab tab, SkillSequence? row) => TabOf(row) == tab;

    void SetMenuTab()
    {
        popupMenuSide = UIManager.Open<PopupMenuSide>()!;
        string[] names = [Localization.Get("UISkillActiveName")!, Localization.Get("UISkillPassiveName")!, Localization.Get("UI_Skill_Tap_Name_Awaken")!];
        popupMenuSide.SetTab(ZonePlayer.OwnCharacter!.GetCharacterAi().IsAwakenClass() ? names : names[..^1], uiNames: null, OnTabSide);
        popupMenuSide.ChangeToggle((int)TabOf(DefaultSelectSkillData));
    }

    void OnTabSide(int index)
    {
        curTab = (eSkillTab)index;
        isResetPos = true;
        if (!IsSameSkillType(curTab, DefaultSelectSkillData))
            DefaultSelectSkillData = null;
        for (var tab = 0; tab < TabViews.Length; tab++)
            SetVisible(TabViews[tab], tab == index);
        Refresh();
    }

    void OnSelectSkillCard(UICard card)
    {
        DefaultSelectSkillData = ((CardSkill)card).skilldata;
        SelectDefaultSkill();
    }

    void RefreshBadge()
    {
        if (popupMenuSide == null)
            return;
        var tabs = Skills.skillGainableReddots.Select(static id => DataManager.Instance.GetSkillData(id, level: 1)).OfType<SkillSequence>().Select(TabOf).ToHashSet();
        for (var tab = 0; tab < popupMenuSide.GetTabCount(); tab++)
            popupMenuSide.SetBadge(tab, tabs.Contains((eSkillTab)tab));
    }

    /// <summary>Fills the visible tab. The other tabs are filled when the player opens them.</summary>
    void RefreshSkillEquipTab() => MakeSkillScrollView(curTab switch
    {
        eSkillTab.Active => GetSkillSequenceByGroup(ActiveSlots),
        eSkillTab.Passive => GetSkillSequenceByGroup(eSkillSlot.Passive),
        _ => GetSkillSequenceByGroup(eSkillSlot.Awaken),
    });

    /// <summary>Returns the class's skills of the given slot types, row by row. Null marks an empty cell.</summary>
    static List<SkillSequence?> GetSkillSequenceByGroup(params eSkillSlot[] columns)
    {
        var bySlot = FirstLevels.OrderBy(static entry => entry.slot).Select(static entry => DataManager.Instance.GetSkillData(entry.skillId, level: 1))
            .OfType<SkillSequence>().ToLookup(static skill => skill.skillSlot);
        var lines = Enumerable.Range(0, columns.Max(slot => bySlot[slot].Count()));
        return [.. lines.SelectMany(line => columns.Select(slot => bySlot[slot].ElementAtOrDefault(line)))];
    }

    void MakeSkillScrollView(List<SkillSequence?> list)
    {
        var grid = GetUIEventObjectMust<Grid>($"obj_grid{(int)curTab + 1}");
        _cards[(int)curTab] = CardGrid.Fill(grid, list.Count, nameof(CardSkill), CardSkill.CreateSkillCard, (card, i) => RefreshSkillSlot(card, list[i]));
        if (isResetPos)
            GetUIEventObjectMust<ScrollView>($"obj_scroll{(int)curTab + 1}").ResetPosition();
        isResetPos = false;
    }

    void RefreshSkillSlot(CardSkill card, SkillSequence? row)
    {
        card.SetSkill(row);
        if (row is null)
            return;
        // Uses the plain frame, 0, for skills that the player has not learned yet.
        var frame = card.skill is null ? 0 : FirstLevels.First(entry => entry.skillId == row.id).equipeffect;
        card.SetBG(frame);
        card.SetEquip(Skills.IsEquipedSkill(row.id));
        card.EventSelect = OnSelectSkillCard;
        if (Skills.skillGainableReddots.Contains(row.id))
            UIBadgeManager.Instance.AddBadge(card.GetBadgeTexture(), UIBadgeManager.eBadgePosition.TOP_LEFT, "N", badgeType: 1);
        else
            UIBadgeManager.Instance.DeleteBadgeCard(card.GetBadgeTexture());
    }

    /// <summary>Selects the card of <see cref="DefaultSelectSkillData"/>, or else a card in the first row.</summary>
    void SelectDefaultSkill()
    {
        var cards = _cards[(int)curTab];
        SelectedSkillCard = cards.Find(card => card.skilldata is not null && card.skilldata.id == DefaultSelectSkillData?.id);
        if (SelectedSkillCard == null)
            SelectedSkillCard = cards.ElementAtOrDefault(cards.Count >= CardsPerLine ? CardsPerLine - 1 : 0);
        DefaultSelectSkillData = SelectedSkillCard == null ? null : SelectedSkillCard.skilldata;
        cards.ForEach(card => card.SetSelect(card == SelectedSkillCard));
        RefreshSelectedSkillInfo();
        RefreshBtnState();
    }
}
