/*
 * Keeps field bosses by characterId; a duplicate makes Read throw, and a lookup returns null for
 * an unknown id or before loading.
 */
namespace VYRShareLib;

[TableRecord]
public partial class LoaderFieldBossData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, FieldBossData>? _fieldBossDatas { get; set; }

    public override void Read(string dataFilePath) =>
        _fieldBossDatas = GetDataMap(dataFilePath + "/GameData/fieldBossData.json", "FieldBossDatas", (FieldBossData row) => row.characterId);

    [PublicAPI] public FieldBossData? GetFieldBossData(int monsterCharId) => _fieldBossDatas?.GetValueOrDefault(monsterCharId);
}
