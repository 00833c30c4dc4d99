/*
 * Shows the current sort order of the member list and lets the player choose another. Show creates
 * the card and hands it the order and a callback; a chosen toggle stores the order, calls back and
 * updates the button's text. The card sorts nothing itself: CompareFunc supplies the comparison
 * for an order.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The button above the member list that opens a menu of sort orders.</summary>
public class CardGuildMemberSort : UICard
{
    public enum eSortType { CharLevel, CharClass, CharPosition, Connected, WeekContribute, AccContribute }

    public delegate void TabClickDelegate(eSortType sortType);

    TabClickDelegate? OnTabSort;

    public eSortType SortType { get; private set; }

    public static CardGuildMemberSort Show(SceneObject parent, eSortType sortType, TabClickDelegate onTabSort)
    {
        var card = CardGrid.Show<CardGuildMemberSort>(parent);
        card.SetData(sortType, onTabSort);
        return card;
    }

    [PublicAPI]
    public static void HideUI()
    {
        if (UIManager.Find<CardGuildMemberSort>() is { } card)
            card.HideSortList();
    }

    public static int CompareFunc(GuildMember? a, GuildMember? b, eSortType sortType)
    {
        // Treats a missing member, or the same one twice, as equal.
        if (a is null || b is null || a == b)
            return 0;
        // Swapping a and b sorts downwards: for levels 50 and 40, 40.CompareTo(50) is negative, so
        // level 50 comes first. Class and position sort upwards, and connected members precede the
        // others.
        var order = sortType switch
        {
            eSortType.CharLevel => b.level.CompareTo(a.level),
            eSortType.CharClass => a.characterId.CompareTo(b.characterId),
            eSortType.CharPosition => a.memberRank.CompareTo(b.memberRank),
            eSortType.Connected => b.connected.CompareTo(a.connected),
            eSortType.WeekContribute => b.weekContribute.CompareTo(a.weekContribute),
            eSortType.AccContribute => b.accumContribute.CompareTo(a.accumContribute),
            _ => 0,
        };
        // Breaks ties by name, so members of equal level are listed alphabetically.
        return order != 0 ? order : StringComparer.CurrentCulture.Compare(a.charName, b.charName);
    }

    public void SetData(eSortType sortType, TabClickDelegate? onTabSort)
    {
        SortType = sortType;
        OnTabSort = onTabSort;
        // Sets the toggles without notifying, as OnSortType would otherwise run the callback for a
        // choice the player didn't make.
        foreach (var type in Enum.GetValues<eSortType>())
            GetUIEventObjectMust<Toggle>(ToggleOf(type)).Set(type == sortType, notify: false);
        RefreshSortBtn();
    }

    public void HideSortList() => SetVisible("obj_sortList", false);

    public override void Delete() => OnTabSort = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_sort")
            OnBtnSort();
    }

    protected override void OnInit()
    {
        foreach (var type in Enum.GetValues<eSortType>())
            OnToggleOn(ToggleOf(type), () => OnSortType(type));
        HideSortList();
    }

    /// <summary>
    /// Keys count from 1 while the enum counts from 0: CharLevel is btn_sortType2_1. Reordering the
    /// enum would therefore attach toggles to other orders.
    /// </summary>
    static string ToggleOf(eSortType type) => $"btn_sortType2_{(int)type + 1}";

    void OnBtnSort() => SetVisible("obj_sortList", !GetVisible("obj_sortList"));
    void RefreshSortBtn() => SetLabel("lbl_sortType", GetLocalizedLabel($"lbl_sortType_{(int)SortType + 1}"));

    void OnSortType(eSortType type)
    {
        // Stored before the callback, so that a callback reading SortType gets the new order.
        SortType = type;
        OnTabSort?.Invoke(type);
        RefreshSortBtn();
    }
}
