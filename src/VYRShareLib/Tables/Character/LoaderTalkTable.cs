/*
 * Loads talkTable.json into a map keyed by monsterCharId; a lookup gives null for an id without a
 * row, and also while the map is not loaded.
 */
namespace VYRShareLib;

/// <summary>Holds the lines that monsters say.</summary>
[TableRecord]
public partial class LoaderTalkTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, MonsterTalkData>? _monsterTalkDatas { get; set; }

    public override void Read(string dataFilePath) =>
        _monsterTalkDatas = GetDataMap(dataFilePath + "/GameData/talkTable.json", "MonsterTalkDatas", (MonsterTalkData row) => row.monsterCharId);

    public MonsterTalkData? GetMonsterTalkData(int monsterCharId) => _monsterTalkDatas?.GetValueOrDefault(monsterCharId);
}
