/*
 * Keeps the wishes of WishData.json by id and, once ConnectCommon has run on the filled
 * dictionary, as a list too.
 */
namespace VYRShareLib;

[TableRecord]
public partial class LoaderWishData : BaseLoader
{
    List<WishData>? _wishDataList;

    [Index(0)] public virtual Dictionary<int, WishData>? _wishDataDic { get; set; }

    public override void Read(string dataFilePath) =>
        _wishDataDic = GetDataMap(dataFilePath + "/GameData/WishData.json", "WishData", (WishData row) => row.id);

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        // Copies only references, so the list and the dictionary share their rows. Without a
        // dictionary the list is empty, not null.
        _wishDataList = [.. _wishDataDic?.Values ?? Enumerable.Empty<WishData>()];
    }

    public WishData? GetWishData(int id) => _wishDataDic?.GetValueOrDefault(id);
    [PublicAPI] public Dictionary<int, WishData>? GetWishDataDic() => _wishDataDic;

    /// <summary>Null until the tables are linked.</summary>
    public List<WishData>? GetWishDataList() => _wishDataList;
}
