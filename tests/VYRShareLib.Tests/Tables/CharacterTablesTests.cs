/*
 * Loads the character, level, chaotic point, talk, rune and vitality tables from small in-memory
 * sources and checks lookups, defaults and reported errors. `_sources` maps file names to JSON and
 * serves as the loader of `DataManager`, so a test can swap a file before calling `Read`. The
 * larger tests read a table, send it through the binary serializer and link the copy before
 * querying it. `DataManager` is global, so it is reinstalled for each test and removed in
 * `Dispose`, and the shared collection keeps its classes from running in parallel.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class CharacterTablesTests : IDisposable
{
    /// <summary>
    /// Odd rows are deliberate: `dropType` 6 is invalid, id 20 occurs as both NPC and field object,
    /// and ids 10 and 11 have no constants. Changing them alters the expected lists in the first
    /// test.
    /// </summary>
    readonly SourceTexts _sources = new()
    {
        ["MonsterStat.json"] = """
            { "MonsterStat": [ { "characterId": 10, "modelId": 5, "level": 3, "mobGrade": 3, "sight": 9, "range": 15, "useSkillGroupId": 21, "dmgMin": 1, "dmgMax": 2, "dropType": 6 } ],
              "NPCStat": [ { "characterId": 20, "npcType": "Shop", "npcTypeValue": 3, "modelId": 5 }, { "characterId": 21, "npcType": "Shop", "npcTypeValue": 5, "indicatorEffectID": 9 },
                           { "characterId": 22, "npcType": 110 } ],
              "FieldObjectStat": [ { "characterId": 20, "npcType": "Door" }, { "characterId": 30, "npcType": "HolyThings" } ],
              "NPCIndicatorInfos": [ { "npcType": "Shop", "indicatorEffectID": 1 }, { "npcType": "Shop", "npcTypeValue": 3, "indicatorEffectID": 2 } ] }
            """,
        ["CharacterStat.json"] = """
            { "CharacterStat": [ { "characterId": 1, "characterClass": "Melee", "modelId": 5, "range": 20, "useSkillGroupId": 1 },
                                 { "characterId": 11, "characterClass": "AwakenMelee", "baseClassType": "Melee" } ] }
            """,
        ["statConstant.json"] = """{ "statConstant": [ { "Id": 7, "characterId": 1, "dmgStat": "Str", "dmgStatConst": 1.5 } ] }""",
        ["PCStatData.json"] = """{ "PCStat": [ { "Lv": 37, "characterClass": 4, "STR": 10 }, { "Lv": 2, "characterClass": 1, "STR": 12, "HP": 50 } ] }""",
    };

    public CharacterTablesTests()
    {
        // The order matters: the loader is set on the new instance, and the formatters are
        // registered before a test serializes a table.
        DataManager.Reinstall();
        TableFormatterRegistry.Register();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    [Fact]
    public void Players_monsters_NPCs_and_objects_are_loaded_into_one_table()
    {
        var source = new LoaderCharBaseStat();
        source.Read("");
        Assert.EndsWith(" Monster Invalid dropType 6", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
        // The queries below run on the copy made from bytes, so a field that is lost in
        // serialization shows up here.
        var table = new BinaryDeserializer().BinaryReadFromAsset<LoaderCharBaseStat>(BinarySerializer.ToBytes(source))!;
        DataManager.Instance.AddLoader(table, 0);
        DataManager.Instance.AddLoader(new LoaderModel { _modelDataDict = new() { [5] = new PlayerModelData { radius = 7, ModelingName = "x_w_gm01_a004" } } }, 0);
        // Models have to be registered before `ConnectCommon`, which links character rows to them.
        DataManager.Instance.InitLoaderInstance();
        table.ConnectCommon();
        // The radius comes from model 5. The character sees the model name without its "x_" prefix
        // and ending in 001, not the name stored in the model table.
        Assert.Equal((7, "w_gm01_a001"), (table.GetCharacterStatData(1)!.Radius, table.GetCharacterStatData(1)!.modelData!.ModelingName));
        // Rows without a model get a default one, whose type depends on whether the row is a
        // player class.
        Assert.IsType<NonPlayerModelData>(table.GetCharacterStatData(21)!.modelData);
        Assert.IsType<PlayerModelData>(table.GetCharacterStatData(11)!.modelData);

        // Monsters come first, then NPCs, field objects and players. For the duplicate id 20 the
        // NPC row wins.
        Assert.Equal([10, 20, 21, 22, 30, 1, 11], table._charStatDatatDict!.Keys);
        Assert.Equal(eCharacterStatType.Npc, table.GetCharacterStatData(20)!.Type);
        Assert.Equal([1, 11], table.GetCharacterStatDataList().Select(row => row.Base!.characterId));
        Assert.Equal([10], table.GetStatMonsters(eMonsterGrade.ZoneBoss).Select(row => row.Base!.characterId));
        // Player 1 also uses model 5 but is left out, while NPC 20 is included.
        Assert.Equal([10, 20], table.GetMonsterStatDataFromModelId(5).Select(row => row.Base!.characterId));
        // NPC 20 matches the indicator row for Shop with value 3. NPC 21 uses the effect in its
        // own row. Characters without an indicator, and the unknown id 99, give -1.
        Assert.Equal([2, 9, -1, -1, -1], new[] { 20, 21, 30, 1, 99 }.Select(id => table.GetNPCGeneralIndicatorInfo(id).effectID));
        Assert.Equal(1.5f, table.GetCharacterStatData(1)!.Constant!.dmgStatConst);
        // Characters without a constants row still have a `Constant` object, with its stat left at
        // 0, so formulas need no null check.
        Assert.Equal([0, 0], new[] { 10, 11 }.Select(id => (int)table.GetCharacterStatData(id)!.Constant!.dmgStat));

        Assert.Equal(10, table.GetPCStatData(37, eCharacterClassType.Magic).GetStat().GetStat(eStat.Str));
        Assert.Equal(12, table.GetPCStatData(2, eCharacterClassType.Melee).GetStat().GetStat(eStat.Str));
        // No row exists for level 99, yet the lookup falls back to an existing one with 12 Str. An
        // empty table gives stats with zero Str instead of throwing.
        Assert.Equal(12, table.GetPCStatData(99, eCharacterClassType.Range).GetStat().GetStat(eStat.Str));
        // Only columns with a value become entries, so zero stats do not appear among the keys.
        Assert.Equal([eStat.Str, eStat.HpMax], table.GetPCStatData(2, eCharacterClassType.Melee).GetStat().statDict.Keys);
        Assert.Equal(0, new LoaderCharBaseStat().GetPCStatData(1, eCharacterClassType.Melee).GetStat().GetStat(eStat.Str));
    }

    [Fact]
    public void An_unknown_column_in_a_character_table_throws()
    {
        _sources["CharacterStat.json"] = """{ "CharacterStat": [ { "characterId": 1, "rnage": 20 } ] }""";
        // A misspelt column stops the reading, and the message has to name it so that the bad cell
        // can be found.
        Assert.Contains("rnage", Assert.ThrowsAny<Exception>(() => new LoaderCharBaseStat().Read("")).Message);
    }

    [Fact]
    public void Character_rows_with_missing_references_are_reported()
    {
        _sources["MonsterStat.json"] = """
            { "MonsterStat": [ { "characterId": 10, "modelId": 5, "useSkillGroupId": 21, "dropList": 8, "dmgMin": 1, "dmgMax": 1 }, { "characterId": 11, "modelId": 7, "mobGrade": 5, "dropList": 8, "dmgMin": 1, "dmgMax": 1 } ],
              "NPCStat": [ { "characterId": 20, "modelId": 5, "npcType": 110, "dmgMin": 1, "dmgMax": 1 } ], "FieldObjectStat": [ { "characterId": 30, "modelId": 6 } ], "NPCIndicatorInfos": [] }
            """;
        _sources["CharacterStat.json"] = """{ "CharacterStat": [] }""";
        var table = new LoaderCharBaseStat();
        var groups = new LoaderSkillGroup();
        table.Read("");
        // Model 5 has no effects, so monster 10 lacks a cry. Model 7 has a hit effect, so monster
        // 11 adds no such line.
        var models = new LoaderModel { _modelDataDict = new() { [5] = new PlayerModelData(), [7] = new PlayerModelData { modelEffects = new() { hit = 1 } } } };
        foreach (var loader in new BaseLoader[] { table, groups, models, new LoaderDropItem { _dropGroupDic = new() { [7] = new DropGroup() } } })
            DataManager.Instance.AddLoader(loader, 0);
        // References can be checked only after all loaders are registered, because `Check` looks
        // up rows of the other tables.
        DataManager.Instance.InitLoaderInstance();
        table.Check();
        // The lines are sorted, so the test does not depend on the order of the checks. Monster 11
        // also names the missing drop group 8 but adds no line of its own.
        Assert.Equal(
            [
                "CharacterStat.json: Read ModelData.json : Default ModelData set: statName[] - attData[6 : ]",
                "CharacterStat.json: id (10)    : Can not find useSkillGroupId 21",
                "ModelEffectData.json: the model 5 of the monster 10 needs a row with a cry ('hit')",
                "MonsterStat.json: id (10) : Can not find dropGroup 8",
                "NPCStat.json: Invalid NPC Type - ID(20), NPC Type : _MAX",
            ], DataManager.Instance.ErrorTracker.Lines.Order(StringComparer.Ordinal));
        Assert.Null(groups.GetUserDefaultSkillGroupList(21));
    }

    [Fact]
    public void Missing_parts_of_character_data_have_default_values()
    {
        // `Base`, `User` and `Battle` are left null here, so each property has to supply its own
        // fallback instead of reading through a missing part.
        var thing = new CharacterStatData { Type = eCharacterStatType.FieldObject, Npc = new NpcData { npcType = eNPCType.HolyThings } };
        Assert.True(thing.IsMovable);
        Assert.Equal(1, thing.Sight);
        Assert.Equal(eRelationship.User, thing.GetRelationship());
        Assert.Equal(0, thing.Range);
        Assert.False(thing.CanNormalAttack);
        Assert.Equal(0, thing.GetDropGroup());
        var user = new CharacterStatData
        {
            Base = new BaseData { characterClass = eCharacterClassType.AwakenMelee },
            User = new UserData { range = 20, useSkillGroupId = 1 }, Interaction = new InteractionData { isNotPickable = true }
        };
        Assert.Equal(20, user.Range);
        Assert.Equal(1, user.GetSkillGroup());
        // The flag in `Interaction` is set, but it does not apply to this user row.
        Assert.False(user.IsNotPickable);
        // Without a base class the character class itself is returned. Once `baseClassType` is set
        // below, that value takes over.
        Assert.Equal(eCharacterClassType.AwakenMelee, user.GetBaseClassType());
        user.User.baseClassType = eCharacterClassType.Melee;
        // An immunity value of 2 does not make the character immune.
        user.Battle = new BattleData { statusEffectImmune = 2 };
        Assert.Equal((eCharacterClassType.Melee, false), (user.GetBaseClassType(), user.IsStatusEffectImmune));
    }

    /// <summary>
    /// The three kinds of boss exclude each other in these cases: an event or manor boss is not an
    /// `IsBossMonster`. Grade 7 is uncommon without being a boss of any kind.
    /// </summary>
    [Theory]
    [InlineData(2, false, false, false, false)]
    [InlineData(3, true, true, false, false)]
    [InlineData(6, true, true, false, false)]
    [InlineData(7, true, false, false, false)]
    [InlineData(11, true, false, true, false)]
    [InlineData(14, true, false, true, false)]
    [InlineData(21, true, false, false, true)]
    public void Monster_grade_decides_whether_a_monster_is_a_boss(byte grade, bool isUncommon, bool isBoss, bool isEventBoss, bool isManorBoss)
    {
        var row = new CharacterStatData { Npc = new NpcData { mobGrade = grade } };
        Assert.Equal(isUncommon, row.IsUncommonMonster);
        Assert.Equal(isBoss, row.IsBossMonster);
        Assert.Equal(isEventBoss, row.IsEventBossMonster);
        Assert.Equal(isManorBoss, row.IsManorBossNpc);
    }

    /// <summary>
    /// 100 and 109 are the nearest values outside the range, so a limit that is off by one fails.
    /// </summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(101, true)]
    [InlineData(108, true)]
    [InlineData(109, false)]
    public void NPC_types_101_to_108_are_battle_objects(byte type, bool isObject) =>
        Assert.Equal(isObject, new CharacterStatData { Npc = new NpcData { npcType = (eNPCType)type } }.IsBattleFieldObject);

    [Fact]
    public void Experience_of_levels_is_available_once_the_tables_are_linked()
    {
        var source = new LoaderExpHp
        {
            _expHpDict = Enumerable.Range(10, 3)
            .ToDictionary(level => (short)level, level => new ExpHpData { level = (short)level, accumulatedExp = level * 100, skillPoint = level, growPoint = 1 })
        };
        var table = new BinaryDeserializer().BinaryReadFromAsset<LoaderExpHp>(BinarySerializer.ToBytes(source))!;
        DataManager.Instance.AddLoader(table, 0);
        DataManager.Instance.InitLoaderInstance();
        // Registering the table is not enough: the lookup gives 0 until `OnConnectComplete` has
        // run.
        Assert.Equal(0, DataManager.Instance.GetExpAcc(11));
        table.OnConnectComplete();
        Assert.Equal(1100, DataManager.Instance.GetExpAcc(11));
        // The start level is excluded and the end level included: 11 + 12 = 23 skill points. Equal
        // levels therefore give 0, and so does the missing level 13.
        Assert.Equal(23, DataManager.Instance.GetSP(10, 12));
        Assert.Equal(2, DataManager.Instance.GetGP(10, 12));
        Assert.Equal(0, DataManager.Instance.GetSP(11, 11));
        Assert.Equal(0, DataManager.Instance.GetExp(13));
    }

    [Fact]
    public void Chaotic_points_use_the_first_matching_band_of_their_type()
    {
        ChaoticData Band(int id, eChaoticType type, int min, int max) => new() { id = id, type = type, min = min, max = max };
        // Both limits are inclusive, so 9 lies in bands 2 and 3 and the earlier one wins. Band 1
        // also covers these points but has another type. 21 lies outside both normal bands and
        // gives null.
        var table = new LoaderChaoticData { _chaoticList = [Band(1, eChaoticType.PVPCustom, 0, 99), Band(2, eChaoticType.Normal, 0, 9), Band(3, eChaoticType.Normal, 9, 20)] };
        Assert.Equal([2, 2, 3, null], new[] { 0, 9, 20, 21 }.Select(point => table.GetChaoticDataByPoint(point, eChaoticType.Normal)?.id));
    }

    /// <summary>
    /// The value is a set of bits. `Anybody` matches only when no bit is set, and `Chao` needs its
    /// own bit, so 0 does not match it and 3 does.
    /// </summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    [InlineData(2, false, false)]
    [InlineData(3, false, true)]
    public void Monster_talk_is_limited_to_the_target_types_of_its_row(byte types, bool anybody, bool chao)
    {
        var talk = new MonsterTalkData { battleTargetTypes = (MonsterTalkData.BattleTargetTypes)types };
        Assert.Equal((anybody, chao),
            (talk.IsBattleTargetTypes(MonsterTalkData.BattleTargetTypes.Anybody), talk.IsBattleTargetTypes(MonsterTalkData.BattleTargetTypes.Chao)));
    }

    [Fact]
    public void Stat_runes_add_up_their_steps_and_missing_steps_are_reported()
    {
        // Group 7 has no step 3 and group 8 no step 1, which drives the edge cases below.
        _sources["statRune.json"] = """
            { "statRune": [
                { "groupId": 7, "step": 1, "statId": 1, "statValue": 2, "level": 1 }, { "groupId": 7, "step": 2, "statId": 2, "statValue": 1, "level": 2 },
                { "groupId": 7, "step": 4, "statId": 1, "statValue": 3, "level": 4 }, { "groupId": 8, "step": 2, "statId": 1 } ] }
            """;
        var source = new LoaderStatRune();
        source.Read("");
        var table = new BinaryDeserializer().BinaryReadFromAsset<LoaderStatRune>(BinarySerializer.ToBytes(source))!;
        // Builds the running totals, each from the step before. Step 2 therefore holds two stats,
        // while step 4 gets no total because step 3 is missing.
        table.ConnectCommon();
        Assert.Equal(2, table.GetStatRuneInitdataDic()[7].totalStat![eStat.Str]);
        Assert.Equal(2, table.GetStatRuneData(7, 2)!.totalStat!.Count);
        Assert.Null(table.GetStatRuneData(7, 4)!.totalStat);
        // `GetTotalStat` still gives an answer across the gap: 2 from step 1 and 3 from step 4
        // make 5. Step 0 gives an empty result.
        Assert.Equal(5, table.GetTotalStat(7, 4)[eStat.Str]);
        Assert.Empty(table.GetTotalStat(7, 0));
        Assert.Equal(4, table.GetMaxLevel(7));
        Assert.Equal(2, table.GetMaxLevel(7, 2));
        // A missing step or an unknown group gives level 0. Without a step, the highest level of
        // the group is returned.
        Assert.Equal(0, table.GetMaxLevel(7, 3));
        Assert.Equal(0, table.GetMaxLevel(9));
        table.Check();
        // Only the missing first step of group 8 is reported. The gap in group 7 adds no line.
        Assert.Contains("id (8) : step 1 is not exist", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
    }

    /// <summary>
    /// A limit has to be exceeded: 120 is still rank 1 and 121 gives rank 2. At 241, past the last
    /// limit of 240, the rank is 1 again.
    /// </summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(120, 1)]
    [InlineData(121, 2)]
    [InlineData(241, 1)]
    public void Vitality_rank_depends_on_the_rest_time(int time, int rank)
    {
        RestExpData Rank(int number, int end) => new() { restExpRank = number, restTime = end };
        // The rows are entered as 3, 1, 2 so that the result cannot rely on their order. An empty
        // table gives rank 1.
        Assert.Equal(rank, new LoaderVitality { _restExpDataDict = new() { [3] = Rank(3, 240), [1] = Rank(1, 60), [2] = Rank(2, 120) } }.GetVitalityRank(time));
        Assert.Equal(1, new LoaderVitality().GetVitalityRank(time));
    }
}
