/*
 * Reads the tables of ModelData.json into three maps: characters with objects, pets, and attack
 * scopes. Read creates the maps first, because the Add methods write into them, and joins the
 * effects from a second file last, when the models to receive them exist. Players, monsters, NPCs
 * and objects share one range of ids, while pets have their own. ConnectCommon later completes
 * paths, speeds and the attacks of players, and Check reports models without usable attacks. The
 * lookup by name depends on that linking, since ModelingName is empty until then.
 */
namespace VYRShareLib;

/// <summary>The models of characters, objects and pets, and the areas of normal attacks.</summary>
[TableRecord]
public partial class LoaderModel : BaseLoader
{
    const string ModelFile = "ModelData.json";

    [Index(0)] public virtual Dictionary<int, ModelData>? _modelDataDict { get; set; }
    [Index(1)] public virtual Dictionary<int, ModelPetData>? _modelPetDataDict { get; set; }
    [Index(2)] public virtual Dictionary<int, AttackScope>? _attackScopeDict { get; set; }

    /// <summary>The tables of the file, as the editors list them.</summary>
    public enum ModelCategory { PC, Mon, NPC, Object, Pet }

    public sealed class ModelCategoryComparer : IEqualityComparer<ModelCategory>
    {
        public bool Equals(ModelCategory x, ModelCategory y) => x == y;
        public int GetHashCode(ModelCategory category) => (int)category;
    }

    public override void Read(string dataFilePath)
    {
        _modelDataDict = [];
        _modelPetDataDict = [];
        _attackScopeDict = [];
        var file = dataFilePath + "/GameData/" + ModelFile;
        AddAttackScopeData(GetDataObjects<AttackScope>(file, "AttackScope", optional: true));
        AddModelData(GetDataObjects<PlayerModelData>(file, "ModelPCData"), attackParams: null, eModelType.PC);
        AddFighters(file, "ModelMonData", eModelType.Monster);
        AddFighters(file, "ModelNPCData", eModelType.NPC);
        AddFighters(file, "ModelObjectData", eModelType.Object);
        AddPetData(GetDataObjects<ModelPetData>(file, "ModelPetData"));
        // The first map is tried before the pets, so if a model and a pet share an id, only the
        // model gets the effects. Ids found in neither map are skipped.
        foreach (var (modelId, effects) in GetDataMap(dataFilePath + "/GameData/ModelEffectData.json", "ModelEffectData", (ModelEffectData row) => row.modelId))
        {
            if (_modelDataDict.TryGetValue(modelId, out var model))
                model.modelEffects = effects;
            else if (_modelPetDataDict.TryGetValue(modelId, out var pet))
                pet.modelEffects = effects;
        }
    }

    /// <param name="attackParams">One for each row, in the same order; null for players.</param>
    public void AddModelData<T>(IReadOnlyList<T> rows, IReadOnlyList<AttackParam>? attackParams, eModelType type) where T : ModelData
    {
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];
            // The table a row comes from decides its type, whatever value the row held before.
            row.modelType = type;
            // Row i takes the attacks at index i, so a shorter attackParams would throw here.
            if (attackParams != null && row is NonPlayerModelData fighter)
                fighter.SetAttackParam(attackParams[i]);
            // The first row with an id wins across all four tables. If players and monsters both
            // had id 100, the player's row would stay, as its table is read first, and the monster
            // would be reported and left out.
            if (!_modelDataDict!.TryAdd(row.modelId, row))
                AddErrorMessage(ModelFile, $"Duplicate ModelData ID : ID[{row.modelId}] - name[{row.ModelingFileName}]");
        }
    }

    public void AddPetData(IEnumerable<ModelPetData> rows)
    {
        foreach (var row in rows)
        {
            if (!_modelPetDataDict!.TryAdd(row.modelId, row))
                AddErrorMessage(ModelFile, $"Duplicate PetModelData ID : ID[{row.modelId}] - name[{row.ModelingFileName}]");
        }
    }

    public void AddAttackScopeData(IEnumerable<AttackScope>? rows)
    {
        // Null counts as no rows and leaves the map empty.
        foreach (var row in rows ?? [])
        {
            // The skill unit is built only for a row that is kept. A repeated scopeLinkID is
            // ignored without a message, unlike a repeated model id.
            if (_attackScopeDict!.TryAdd(row.scopeLinkID, row))
                row.su = SkillUnit.ToSkillUnitForScopeAttack(row);
        }
    }

    public ModelData? GetModelData(int id) => _modelDataDict?.GetValueOrDefault(id);

    /// <summary>Returns the first model whose name ends with <paramref name="name"/>.</summary>
    public ModelData? GetModelData(string name) => _modelDataDict.FindRow(name, static (row, name) => row.ModelingName.EndsWith(name, StringComparison.Ordinal));

    public ModelPetData? GetModelPetData(int id) => _modelPetDataDict?.GetValueOrDefault(id);
    /// <summary>
    /// Makes a new array on each call, empty before loading, but the rows in it are the shared
    /// ones.
    /// </summary>
    public ModelData[] GetModelDatas() => [.. _modelDataDict?.Values ?? Enumerable.Empty<ModelData>()];
    public ModelPetData[] GetModelPetDatas() => [.. _modelPetDataDict?.Values ?? Enumerable.Empty<ModelPetData>()];
    /// <summary>
    /// Hands out the loader's own map, so a change made by the caller affects all lookups.
    /// </summary>
    public Dictionary<int, ModelData>? GetModelDataDict() => _modelDataDict;
    [PublicAPI] public AttackScope? GetAttackScopeData(int scopeLinkID) => _attackScopeDict?.GetValueOrDefault(scopeLinkID);

    /// <summary>Adds a table in which each row describes a model and its attacks.</summary>
    void AddFighters(string file, string table, eModelType type)
    {
        // Both reads take their members from the same JSON row. The two lists made below therefore
        // have the same length and order, which AddModelData relies on.
        var rows = GetSplitRows(file, table, row => (Model: row.Read<NonPlayerModelData>(), Attacks: row.Read<AttackParam>()));
        AddModelData(rows.ConvertAll(row => row.Model), rows.ConvertAll(row => row.Attacks), type);
    }
}
