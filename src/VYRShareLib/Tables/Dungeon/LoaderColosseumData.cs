/*
 * Loads the colosseums into a dictionary by zoneId, from which GetColosseumData answers, with null
 * for a zone that has none. Check goes over the loaded rows and reports faulty rewards through
 * AddErrorMessage; it changes no row.
 */
namespace VYRShareLib;

[TableRecord]
public partial class LoaderColosseumData : BaseLoader
{
    const string SourceFile = "ColosseumData.json";

    [Index(0)] public virtual Dictionary<int, ColosseumData>? _colosseumDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _colosseumDataDict = GetDataMap(dataFilePath + "/GameData/" + SourceFile, nameof(ColosseumData), (ColosseumData row) => row.zoneId);

    public override void Check()
    {
        // Without a loaded table there is nothing to check, and the loop ends at once.
        foreach (var row in (_colosseumDataDict ?? []).Values)
        {
            var items = row.rewardItemDs ?? [];
            var counts = row.rewardItemCount ?? [];
            var place = $"LoaderColosseumData.Check() [{row.zoneId}] ==>  ";
            if (items.Length != counts.Length)
                AddErrorMessage(SourceFile, $"{place}Not Matched Count ,data.rewardItemDs.Length({items.Length})  != data.rewardItemCount.Length ({counts.Length})");
            // Runs even if the lengths differ, so one row can give both kinds of message. An item
            // that is listed twice and is unknown is reported twice.
            foreach (var item in items.Where(item => GetItemData_inner(item) == null))
                AddErrorMessage(SourceFile, $"{place}Not Found Item ,id = {item})");
        }
    }

    public ColosseumData? GetColosseumData(int zoneId) => _colosseumDataDict?.GetValueOrDefault(zoneId);
}
