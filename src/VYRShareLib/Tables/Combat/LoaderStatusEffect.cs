/*
 * Loads status effects and the units that they consist of from two tables of one JSON file, then
 * merges the units into the effects. Both dictionaries must be filled before PostProcessDataLoad,
 * which looks up the ids in each effect's units and passes the rows found to StatusEffect.AddUnit.
 * That call builds the effect's lists and totals, so users of an effect need no second lookup. A
 * bad id or unit is reported and the loop goes on.
 */
namespace VYRShareLib;

/// <summary>Holds the status effects and their units.</summary>
[TableRecord]
public partial class LoaderStatusEffect : BaseLoader
{
    const string File = "StatusEffect.json";

    [Index(0)] public virtual Dictionary<int, StatusEffect>? _StatusEffectDict { get; set; }
    [Index(1)] public virtual Dictionary<int, StatusEffectUnit>? _StatusEffectUnitDict { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/" + File;
        _StatusEffectDict = GetDataMap(file, "StatusEffect", (StatusEffect row) => row.id);
        _StatusEffectUnitDict = GetDataMap(file, "StatusEffectUnit", (StatusEffectUnit row) => row.id);
        PostProcessDataLoad();
    }

    public override void OnConnectComplete() => PostProcessDataLoad();

    /// <summary>Adds the units to their effects. Must run only once for each load: a second run would add them twice.</summary>
    public void PostProcessDataLoad()
    {
        foreach (var effect in _StatusEffectDict?.Values ?? Enumerable.Empty<StatusEffect>())
        {
            // The order of the ids matters: DotDmg units of 5 and 7 add up to a dotDmg of 12, but
            // of two Morph units the last one sets morphId.
            foreach (var id in effect.units ?? [])
            {
                if (GetStatusEffectUnit(id) is not { } unit)
                    AddErrorMessage(File, $"StatusEffect({effect.id}) units 에 존재하지 않는 StatusEffectUintID({id}) 가 있음");
                else if (!effect.AddUnit(unit))
                    AddErrorMessage(File, $"BroadCastingType Error StatusEffect({effect.id}) BroadCastingType is{effect.broadCastType}");
            }
        }
    }

    public StatusEffect? GetStatusEffect(int statusEffectId) => _StatusEffectDict?.GetValueOrDefault(statusEffectId);
    /// <summary>
    /// Gives 0 for an unknown id as well as for an effect whose effectId is 0.
    /// </summary>
    [PublicAPI] public int GetStatusEffectRenderID(int statusEffectId) => GetStatusEffect(statusEffectId)?.effectId ?? 0;
    public StatusEffectUnit? GetStatusEffectUnit(int statusEffectUnitId) => _StatusEffectUnitDict?.GetValueOrDefault(statusEffectUnitId);
    public Dictionary<int, StatusEffect>? GetStatusEffectDict() => _StatusEffectDict;

    [PublicAPI]
    public void LoadStatusEffectDatasFromJsonForEditor(out Dictionary<int, StatusEffect> statusEffectDatas, out Dictionary<int, StatusEffectUnit> statusEffectUnitDatas)
    {
        // Fills new dictionaries and leaves those of the loader alone. AddUnit is not called here,
        // so these rows are not merged with their units.
        statusEffectDatas = EditorLoader.ReadRows<StatusEffect>(File, "StatusEffect").ToDictionary(row => row.id);
        statusEffectUnitDatas = EditorLoader.ReadRows<StatusEffectUnit>(File, "StatusEffectUnit").ToDictionary(row => row.id);
    }

    /// <summary>Returns all status effects and units by their ids in the skill editor.</summary>
    [PublicAPI]
    public void LoadStatusEffectDatasFromJsonForSkillEditor(out Dictionary<string, StatusEffect> statusEffectDatas,
        out Dictionary<string, StatusEffectUnit> statusEffectUnitDatas)
    {
        statusEffectDatas = EditorLoader.ReadRows<StatusEffect>(File, "StatusEffect").ToDictionary(row => row.GetIDForEditor().ToString()!);
        statusEffectUnitDatas = EditorLoader.ReadRows<StatusEffectUnit>(File, "StatusEffectUnit").ToDictionary(row => row.GetIDForEditor().ToString()!);
    }
}
