/*
 * Read fills one dictionary keyed by classSelect, and GetLobbyData looks a class up in it, giving
 * null for an unknown class or a missing table.
 */
namespace VYRShareLib;

/// <summary>The descriptions of the classes in character creation.</summary>
[TableRecord]
public partial class LoaderLobbyData : BaseLoader
{
    Dictionary<int, LobbyData>? lobbydata = [];

    /// <summary>
    /// Reads and writes the private field, so both names share one dictionary.
    /// </summary>
    [Index(0)] public virtual Dictionary<int, LobbyData>? _lobbyDataDic { get => lobbydata; set => lobbydata = value; }

    public override void Read(string dataFilePath) =>
        _lobbyDataDic = GetDataMap(dataFilePath + "/GameData/LobbyData.json", "LobbyData", (LobbyData row) => row.classSelect);

    [PublicAPI] public LobbyData? GetLobbyData(int classSelect) => _lobbyDataDic?.GetValueOrDefault(classSelect);
}
