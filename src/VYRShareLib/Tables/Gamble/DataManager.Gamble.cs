namespace VYRShareLib;

public partial class DataManager
{
    /// <summary>Returns nothing on a client, which does not have the table.</summary>
    [PublicAPI]
    public IEnumerable<ItemGambleData?> GetGambleData(int gambleGroupId, eCharacterClassType myClass) => loaderItemGamble?.GetGambleData(gambleGroupId, myClass) ?? [];
}
