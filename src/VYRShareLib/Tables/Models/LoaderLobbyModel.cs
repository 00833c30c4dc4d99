/*
 * Loads the character creation models from JSON and serves them by characterID, with null for an
 * unknown id or before the rows are set.
 */
namespace VYRShareLib;

/// <summary>The models of the classes in character creation.</summary>
[TableRecord]
public partial class LoaderLobbyModel : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, LobbyModelData>? _lobbyModelDic { get; set; }

    public override void Read(string dataFilePath) => SetData(GetDataObjects<LobbyModelData>(dataFilePath + "/GameData/LobbyModelData.json", "lobbyModelData"));

    /// <summary>
    /// ToDictionary throws on a repeated characterID, so each class may have only one row.
    /// </summary>
    public void SetData(IEnumerable<LobbyModelData> rows) => _lobbyModelDic = rows.ToDictionary(row => row.characterID);

    public LobbyModelData? GetLobbyModelData(int characterID) => _lobbyModelDic?.GetValueOrDefault(characterID);
}
