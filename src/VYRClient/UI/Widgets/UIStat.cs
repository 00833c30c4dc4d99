using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows stats, for example of an item or a pet, with one row for each stat.</summary>
public class UIStat : Component
{
    public ScrollView? uiScroll;
    public Grid? uiGrid;
    public CardStat.eViewMode viewMode = CardStat.eViewMode.Total;
    public eCardStatType cardStatType;

    readonly List<InventoryManager.stStatusUIData> statusList = [];
    Stat? _stat1, _stat2;
    int _itemCategory;

    /// <summary>The stats to show. <see cref="stat2"/> holds the stats for comparison.</summary>
    public Stat? stat1 { get => _stat1; set => _stat1 = value; }
    public Stat? stat2 { get => _stat2; set => _stat2 = value; }
    public int itemCategory { get => _itemCategory; set => _itemCategory = value; }

    /// <summary>Calculates the rows from <see cref="stat1"/>, compared with <see cref="stat2"/>.</summary>
    /// <param name="isMakeGrid">whether to show the new rows at once; if false, call <see cref="MakeGrid"/> later</param>
    public void RefreshStatusInfo(bool isMakeGrid)
    {
        statusList.Clear();
        statusList.AddRange(InventoryManager.GetStatusUIDataList(stat1, stat2, itemCategory));
        if (isMakeGrid)
            MakeGrid();
    }

    /// <summary>Replaces all rows with a single row that shows two texts.</summary>
    public void RefreshStatusInfo(string desc1, string desc2)
    {
        statusList.Clear();
        AddStatusInfo(desc1, desc2);
    }

    public void AddStatusInfo(string desc1, string desc2)
    {
        statusList.Add(new() { desc1 = desc1, desc2 = desc2 });
        MakeGrid();
    }

    /// <summary>Replaces the displayed rows with a copy of <paramref name="rows"/>.</summary>
    public void SetStatusList(List<InventoryManager.stStatusUIData> rows)
    {
        statusList.Clear();
        statusList.AddRange(rows);
        MakeGrid();
    }

    /// <summary>Shows each row on a <see cref="CardStat"/>. Hides the cards that are left over.</summary>
    public void MakeGrid()
    {
        if (uiGrid == null)
            return;
        var count = Math.Max(statusList.Count, Math.Max(uiGrid.ChildCount, uiGrid.MaxPerLine));
        for (var i = 0; i < count; i++)
        {
            var card = i < uiGrid.ChildCount ? UIBase.GetCard<CardStat>(uiGrid, i) : CardStat.CreateCard(uiGrid.Object, cardStatType);
            if (card == null)
                continue;
            card.Object.Name = string.Create(CultureInfo.InvariantCulture, $"CardStat{i:D2}");
            card.viewMode = viewMode;
            if (i < statusList.Count)
            {
                card.SetStatus(statusList[i]);
                card.Show();
            }
            else
            {
                card.Hide();
            }
        }
        uiGrid.Reposition();
        if (uiScroll != null)
            uiScroll.ResetPosition();
    }

    protected override void OnDestroyed() => statusList.Clear();
}
