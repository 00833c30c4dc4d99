/*
 * Builds the character dictionary and its side tables from the JSON files. Read creates the
 * dictionary first, because monsters, NPCs, field objects and player classes then all go into it,
 * so an id must be unique across the four tables. Each JSON row is split into several records,
 * which Make joins into one CharacterStatData. Models and constants are still missing at that
 * point, until ConnectCommon links them.
 */
namespace VYRShareLib;

public partial class LoaderCharBaseStat
{
    const string MonsterFile = "MonsterStat";

    public override void Read(string dataFilePath)
    {
        _charStatDatatDict = [];
        ReadMonsterStat(dataFilePath);
        ReadCharacterStat(dataFilePath);
    }

    void ReadMonsterStat(string dataFilePath)
    {
        // All six tables that this method reads, from monsters to NPC voices, stand in this one
        // file.
        var file = dataFilePath + "/GameData/MonsterStat.json";
        // Each row of these tables holds the members of several records, which the given method reads.
        foreach (var row in GetSplitRows(file, "MonsterStat", json => ReadFighter(json, eCharacterStatType.Monster)))
        {
            // Reports a bad drop type but does not reject the row, which is added all the same.
            CheckDropType(row, " Monster Invalid dropType ");
            AddRow(row, file);
        }
        // NPCs share the dictionary with the monsters above, so an NPC with the id of a monster
        // makes AddRow throw.
        foreach (var row in GetSplitRows(file, "NPCStat", json => ReadFighter(json, eCharacterStatType.Npc)))
        {
            CheckDropType(row, " NPCStat Invalid dropType ");
            AddRow(row, file);
        }
        foreach (var row in GetSplitRows(file, "FieldObjectStat", ReadFieldObject))
        {
            CheckDropType(row, " FieldObject Invalid dropType ");
            // Unlike AddRow, logs a duplicate id instead of throwing.
            if (!_charStatDatatDict!.TryAdd(row.Base!.characterId, row))
                VYRLog.Error($"exist same key charStat. charID:{row.Base.characterId}");
        }

        // Markers are found by NPC type and then by type value. The entry for value 0 matters, as
        // GetNPCIndicatorInfo falls back to it.
        npcIndicatorInfoDic = new Dictionary<eNPCType, Dictionary<int, NPCIndicatorInfo>>(new NPCTypeComparer());
        foreach (var info in GetDataObjects<NPCIndicatorInfo>(file, "NPCIndicatorInfos"))
        {
            if (!npcIndicatorInfoDic.TryGetValue(info.npcType, out var infos))
            {
                infos = [];
                npcIndicatorInfoDic.Add(info.npcType, infos);
            }
            // If two rows have the same type and type value, the later one replaces the earlier.
            infos[info.npcTypeValue] = info;
        }
        // Portraits and voices are keyed by character id and read as optional tables, unlike the
        // markers. Here too the last row for an id wins.
        _npcSpineInfoDic = [];
        foreach (var info in GetDataObjects<NPCSpineInfo>(file, "NPCSpineInfos", optional: true))
            _npcSpineInfoDic[info.charID] = info;
        _npcSoundInfoDic = [];
        foreach (var info in GetDataObjects<NPCSoundInfo>(file, "NPCSoundInfos", optional: true))
            _npcSoundInfoDic[info.charID] = info;
    }

    void ReadCharacterStat(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/CharacterStat.json";
        // Each row of the file holds the members of several records, which ReadPlayerClass reads.
        foreach (var row in GetSplitRows(file, "CharacterStat", ReadPlayerClass))
            AddRow(row, file);
        _statConstantDic = GetDataMap(dataFilePath + "/GameData/statConstant.json", "statConstant", (StatConstantData row) => row.characterId);
        // The key joins level and class in one number: level 50 of a class with value 3 gives
        // 300050. Keys stay distinct as long as levels are below 100000.
        _PcStatDic = GetDataMap(dataFilePath + "/GameData/PCStatData.json", "PCStat", (PCStatData row) => MakePCStatKey(row.Lv, row.characterClass));
    }

    /// <summary>
    /// Reads the same JSON row once for each record, each time taking the members of that record.
    /// </summary>
    static CharacterStatData ReadFighter(SplitRow json, eCharacterStatType type) => Make(type, json.Read<BaseData>(), user: null,
        json.Read<NpcData>(), json.Read<AiData>(), json.Read<BattleData>(), json.Read<InteractionData>(), json.Read<RewardsData>());

    /// <summary>
    /// Leaves Ai and Battle null, so the fallbacks in CharacterStatData apply to field objects.
    /// </summary>
    static CharacterStatData ReadFieldObject(SplitRow json) => Make(eCharacterStatType.FieldObject, json.Read<BaseData>(), user: null,
        json.Read<NpcData>(), ai: null, battle: null, json.Read<InteractionData>(), json.Read<RewardsData>());

    /// <summary>
    /// Reward stays null here, so these rows must not be passed to CheckDropType, which reads it
    /// without a null check.
    /// </summary>
    static CharacterStatData ReadPlayerClass(SplitRow json) =>
        Make(eCharacterStatType.User, json.Read<BaseData>(), json.Read<UserData>(), npc: null, ai: null, battle: null, interaction: null, rewards: null);

    static CharacterStatData Make(eCharacterStatType type, BaseData common, UserData? user, NpcData? npc, AiData? ai,
        BattleData? battle, InteractionData? interaction, RewardsData? rewards)
    {
        var row = new CharacterStatData();
        row.Init(type, common, user, npc, ai, battle, interaction, rewards);
        return row;
    }

    /// <summary>
    /// Needs a row with a Reward record. The maximum itself is already invalid.
    /// </summary>
    void CheckDropType(CharacterStatData row, string message)
    {
        if (row.Reward!.dropType >= eMonsterDropType.Max_MonsterDropType)
            AddErrorMessage(MonsterFile, message + (int)row.Reward.dropType);
    }

    /// <summary>
    /// Stops the whole read on a repeated id, with an error that names the file and the id.
    /// </summary>
    void AddRow(CharacterStatData row, string file)
    {
        if (!_charStatDatatDict!.TryAdd(row.Base!.characterId, row))
            throw TableSourceException.InFile(file, new TableSourceException($"the character id {row.Base.characterId} stands twice"));
    }
}
