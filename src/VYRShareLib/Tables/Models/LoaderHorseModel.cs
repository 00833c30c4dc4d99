/*
 * Loads the mount models from one JSON file and joins to each the effects that a second table of
 * that file holds under the same modelId. The map is published only after the join, and lookups
 * give null for an unknown id or before Read.
 */
namespace VYRShareLib;

/// <summary>The models of the mounts.</summary>
[TableRecord]
public partial class LoaderHorseModel : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, HorseModelData>? _horseModelDic { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/HorseModelData.json";
        var models = GetDataMap(file, "horseModelData", (HorseModelData row) => row.modelId);
        foreach (var (modelId, effects) in GetDataMap(file, "horseModelEffectData", (ModelEffectData row) => row.modelId))
        {
            // Effects whose id matches no model are dropped without a message.
            if (models.TryGetValue(modelId, out var model))
                model.modelEffects = effects;
        }
        _horseModelDic = models;
    }

    public HorseModelData? GetHorseModelData(int id) => _horseModelDic?.GetValueOrDefault(id);
    [PublicAPI] public Dictionary<int, HorseModelData>? GetHorseModelDataDic() => _horseModelDic;
}
