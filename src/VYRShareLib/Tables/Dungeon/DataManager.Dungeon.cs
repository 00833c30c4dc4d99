/*
 * Forwards lookups of raids and world bosses to their loaders, which hold the rows and decide the
 * result.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public RaidTable? GetRaidTable(int raidId) => loaderRaidTable.GetRaidTable(raidId);
    public WorldBossData? GetWorldBossData(int id) => loaderWorldBossData.GetWorldBossData(id);
    public List<WorldBossData> GetWorldBossDataList() => loaderWorldBossData.GetWorldBossDataList();
}
