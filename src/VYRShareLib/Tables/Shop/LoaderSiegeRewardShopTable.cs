/*
 * Loads the goods of the castle shops and finds them by castle, then by product id. Read fills the
 * nested dictionary row by row, and the lookups return null for an unknown castle or product.
 */
namespace VYRShareLib;

/// <summary>The goods that castles sell to the guilds that hold them.</summary>
[TableRecord]
public partial class LoaderSiegeRewardShopTable : BaseLoader
{
    const string FileName = "SiegeRewardShop.json";

    [Index(0)] public virtual Dictionary<int, Dictionary<int, SiegeRewardShopTable>>? _siegeRewardShopDict { get; set; } // by castle

    public override void Read(string dataFilePath)
    {
        _siegeRewardShopDict = [];
        foreach (var row in GetDataObjects<SiegeRewardShopTable>($"{dataFilePath}/GameData/{FileName}", "SiegeRewardShop"))
        {
            if (!_siegeRewardShopDict.TryGetValue(row.castleId, out var rows))
            {
                rows = [];
                _siegeRewardShopDict.Add(row.castleId, rows);
            }
            // An id needs to be unique only within its castle. On a duplicate the first row stays,
            // the later one is reported and reading goes on.
            if (!rows.TryAdd(row.id, row))
                AddErrorMessage(FileName, $"id ({row.id}) : duplicated id!");
        }
    }

    public Dictionary<int, SiegeRewardShopTable>? GetSiegeRewardShopTable(int castleId) => _siegeRewardShopDict?.GetValueOrDefault(castleId);
    public SiegeRewardShopTable? GetSiegeRewardShopTable(int castleId, int siegeRewardShopId) => GetSiegeRewardShopTable(castleId)?.GetValueOrDefault(siegeRewardShopId);
}
