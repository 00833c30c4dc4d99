namespace VYRShareLib;

/// <summary>Holds all player classes, monsters, NPCs and field objects, the stats of the classes, and the markers, portraits and voices of NPCs.</summary>
[TableRecord]
public partial class LoaderCharBaseStat : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, CharacterStatData>? _charStatDatatDict { get; set; }
    [Index(1)] public virtual Dictionary<int, StatConstantData>? _statConstantDic { get; set; }
    [Index(2)] public virtual Dictionary<int, PCStatData>? _PcStatDic { get; set; }
    [Index(3)] public virtual Dictionary<eNPCType, Dictionary<int, NPCIndicatorInfo>>? npcIndicatorInfoDic { get; set; }
    [Index(4)] public virtual Dictionary<int, NPCSpineInfo>? _npcSpineInfoDic { get; set; }
    [Index(5)] public virtual Dictionary<int, NPCSoundInfo>? _npcSoundInfoDic { get; set; }

    /// <summary>Constants of classes that have none in the table: no stat affects another.</summary>
    public static readonly StatConstantData staticStatConstantData = new();

    /// <summary>Effect of the marker above an NPC, -1 for none.</summary>
    public struct GeneralIndicatorInfo
    {
        public int effectID;
    }

    public static int MakePCStatKey(int level, eCharacterClassType charClass) => level + (int)charClass * 100000;
    [PublicAPI] public static int MakeClassStatKey(eCharacterClassType charClass, eStat stat) => (int)charClass * 10 + (int)stat;

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        var models = GetModelDatas();
        foreach (var row in Rows(_ => true))
        {
            row.modelData = models?.GetValueOrDefault(row.Base!.modelId)
                ?? (row.Base!.characterClass == eCharacterClassType.None ? new NonPlayerModelData() : new PlayerModelData());
            // All models w_gm01_a00x share the look of w_gm01_a001.
            if (row.modelData.ModelingName?.Contains("w_gm01_a00", StringComparison.Ordinal) == true)
                row.modelData.SetModelingName("w_gm01_a001");
            if (row.Type == eCharacterStatType.User)
                row.Constant = GetStatConstantData(row.Base!.characterId);
            row.Constant ??= CharacterStatData.staticConst;
        }
    }

    public static Dictionary<int, ModelData>? GetModelDatas() => DataManager.Instance.loaderModel?.GetModelDataDict();
    public static ModelData? GetModelData(int modelId) => DataManager.Instance.loaderModel?.GetModelData(modelId);

    public CharacterStatData? GetCharacterStatData(int id) => _charStatDatatDict?.GetValueOrDefault(id);

    /// <summary>Returns the player classes.</summary>
    public List<CharacterStatData> GetCharacterStatDataList() => [.. Rows(row => row.Type == eCharacterStatType.User)];

    /// <summary>Returns the stats of a class at a level. Falls back to the last row of the whole table.</summary>
    public PCStatData GetPCStatData(int level, eCharacterClassType charClass) =>
        _PcStatDic?.GetValueOrDefault(MakePCStatKey(level, charClass)) ?? _PcStatDic?.Values.LastOrDefault() ?? new PCStatData();

    public StatConstantData GetStatConstantData(int charId) => _statConstantDic?.GetValueOrDefault(charId) ?? staticStatConstantData;

    [PublicAPI]
    public List<CharacterStatData> GetStatMonsters(eMonsterGrade monGrade) =>
        [.. Rows(row => row.Type == eCharacterStatType.Monster && row.Npc?.mobGrade == (int)monGrade)];

    /// <summary>Returns the markers for the NPC's type and type value. Falls back to those for type value 0.</summary>
    public NPCIndicatorInfo? GetNPCIndicatorInfo(int charID)
    {
        if (GetCharacterStatData(charID)?.Npc is not { } npc)
            return null;
        var infos = npcIndicatorInfoDic?.GetValueOrDefault(npc.npcType);
        return infos?.GetValueOrDefault(npc.npcTypeValue) ?? infos?.GetValueOrDefault(0);
    }

    /// <summary>Returns the NPC's own marker, or else that of its type. The effect id is -1 if there is none.</summary>
    public GeneralIndicatorInfo GetNPCGeneralIndicatorInfo(int charID)
    {
        var effect = GetCharacterStatData(charID)?.Interaction?.indicatorEffectID ?? 0;
        if (effect <= 0)
            effect = GetNPCIndicatorInfo(charID)?.indicatorEffectID ?? 0;
        return new GeneralIndicatorInfo { effectID = effect > 0 ? effect : -1 };
    }

    /// <summary>Returns the player classes with the given model.</summary>
    public CharacterStatData[] GetPCStatDataFromModelId(int id) =>
        [.. Rows(row => row.Type == eCharacterStatType.User && row.Base?.modelId == id)];

    /// <summary>Returns the monsters, NPCs and field objects with the given model.</summary>
    public CharacterStatData[] GetMonsterStatDataFromModelId(int id) =>
        [.. Rows(row => row.Type != eCharacterStatType.User && row.Base?.modelId == id)];

    /// <summary>Returns nothing: the editors read these rows from other tables.</summary>
    [PublicAPI] public Dictionary<string, CharacterStatData> LoadDatasFromJsonForEditor() => [];

    IEnumerable<CharacterStatData> Rows(Func<CharacterStatData, bool> fits) => _charStatDatatDict?.Values.Where(fits) ?? [];
}
