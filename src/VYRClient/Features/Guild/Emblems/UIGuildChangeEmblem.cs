/*
 * Fills a grid with emblem cards and keeps track of the selected one. AddTo must run first,
 * because it finds the scroll view and grid and loads the rows; MakeEmblemScrollView then draws
 * them. A click reaches OnSelectEmblemCard, which moves the selection and tells OnEventSelect.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A list of all emblems, to select one. Emblems above the guild's level are locked.</summary>
public class UIGuildChangeEmblem : Component
{
    readonly List<GuildEmblemData> emblemList = [];
    ListCardGuildEmblem? _selectecdEmblem;

    public ScrollView? uiScroll { get; set; }
    public Grid? uiGrid { get; set; }
    public UICard.SelectCardDelegate? OnEventSelect { get; set; }

    public ListCardGuildEmblem? selectecdEmblem
    {
        get => _selectecdEmblem;
        set
        {
            // The old card is unmarked before the new one is marked, so selecting the same card
            // again leaves it marked.
            if (_selectecdEmblem != null)
                _selectecdEmblem.SetSelect(false);
            _selectecdEmblem = value;
            if (value != null)
                value.SetSelect(true);
        }
    }

    public int SelectedId => _selectecdEmblem != null && _selectecdEmblem.emblemData is { } row ? row.guildEmblemID : 0;

    /// <summary>
    /// A player without a guild is treated as level 1.
    /// </summary>
    static int Level => GuildManager.instance.IsJoinedGuild() ? GuildManager.instance.MyGuild.level : 1;

    /// <summary>Adds the list of emblems to a window.</summary>
    public static UIGuildChangeEmblem AddTo(UIBase owner)
    {
        var list = owner.Object.GetOrAdd<UIGuildChangeEmblem>();
        list.uiScroll = owner.GetUIEventObject<ScrollView>("obj_scroll1");
        list.uiGrid = owner.GetUIEventObject<Grid>("obj_grid1");
        list.SetEmblemList();
        return list;
    }

    public void SetEmblemList()
    {
        emblemList.Clear();
        emblemList.AddRange(DataManager.Instance.loaderGuild?.GetGuildEmblemDic().Select(row => row.Value) ?? []);
    }

    public void MakeEmblemScrollView()
    {
        if (uiScroll == null || uiGrid == null)
            return;
        // Fits as many whole cells as the view is wide, but at least one: a width of 500 with
        // cells of 120 gives 4.
        uiGrid.MaxPerLine = Math.Max(1, (int)(uiScroll.ViewSize.X / uiGrid.CellWidth));
        CardGrid.FillFromTop(uiGrid, emblemList, ListCardGuildEmblem.CreateGuildEmblem, (card, row) =>
        {
            card.index = emblemList.IndexOf(row) + 1;
            card.emblemData = row;
            card.EventSelect = OnSelectEmblemCard;
            card.SetSelect(card == _selectecdEmblem);
            card.SetName();
            card.SetUnlockLevel(Level);
        });
    }

    public void OnSelectEmblemCard(UICard card)
    {
        var emblem = (ListCardGuildEmblem)card;
        // The lock is checked again here, because locked cards get the click handler too.
        if (Level < emblem.emblemData?.unlockLevel)
            return;
        selectecdEmblem = emblem;
        OnEventSelect?.Invoke(card);
    }

    /// <summary>
    /// Goes through the property so that the card also loses its mark. After reopening, nothing is
    /// selected until the next click.
    /// </summary>
    protected override void OnDisabled() => selectecdEmblem = null;
}
