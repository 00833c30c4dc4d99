namespace Builder.Series;

/// <summary>Writes all table rows and texts that are computed from formulas.</summary>
static class AllSeries
{
    /// <param name="root">the folder that holds "content"</param>
    public static void Write(string root)
    {
        string tables = Path.Combine(root, "content", "tables", "GameData"), texts = Path.Combine(root, "content", "texts");
        LevelSeries.Write(tables);
        EquipmentSeries.Write(tables, texts);
        CostumeSeries.Write(tables);
        CollectionSeries.Write(tables);
        CraftSeries.Write(tables);
        DropSeries.Write(tables);
        SetSeries.Write(tables, texts);
        CalendarSeries.Write(tables);
    }
}
