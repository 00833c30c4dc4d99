/*
 * Passes castle lookups on to the siege loader; an unknown castleId gives null.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public SiegeWarfareTable? GetCastleWarfareTable(int castleId) => loaderSiegeWarfare.GetSiegeWarfareTable(castleId);
}
