/*
 * Tests the combat tables: attack areas, normal attack effects, status effects, skill units,
 * skills and skill groups. A test puts JSON text into the shared source, lets a loader read it by
 * file name, and often sends the loader through the binary format as well. Loaders whose rows
 * refer to each other are then registered with the static DataManager and connected, since links
 * between rows are objects that exist after that step. The constructor installs a fresh manager
 * for each test and Dispose removes it.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>
/// DataManager is static, so the classes that use it share one xUnit collection, which keeps them
/// from running in parallel and replacing each other's tables.
/// </summary>
[Collection(nameof(DataManager))]
public sealed class CombatTablesTests : IDisposable
{
    /// <summary>
    /// Maps a table file name to its JSON text. A test must fill in the entry before it calls Read
    /// on the loader of that file.
    /// </summary>
    readonly SourceTexts _sources = [];

    public CombatTablesTests()
    {
        DataManager.Reinstall();
        TableFormatterRegistry.Register();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// Sends a loader through the binary format and returns the new copy. OnMultiMapSerialize has
    /// to run before the bytes are made and OnMultiMapDeserialize after they are read, as these
    /// hooks move multimap content to and from its stored form. Links between rows are not restored
    /// here; a connect step has to follow.
    /// </summary>
    static T Reopen<T>(T loader) where T : BaseLoader
    {
        loader.OnMultiMapSerialize();
        var result = new BinaryDeserializer().BinaryReadFromAsset<T>(BinarySerializer.ToBytes(loader))!;
        result.OnMultiMapDeserialize();
        return result;
    }

    /// <summary>
    /// Adds the loaders with equal connect priority, then calls InitLoaderInstance once, after the
    /// last one, because it sets the manager's typed loader references from the loaders present at
    /// that moment.
    /// </summary>
    static void Register(params BaseLoader[] loaders)
    {
        foreach (var loader in loaders)
            DataManager.Instance.AddLoader(loader, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    /// <summary>
    /// Table ranges are tenths: 35 becomes 3.5 (squared 12.25) and 90 becomes 9 (squared 81). The
    /// second range also serves as a full angle, so its half, 45 degrees, gives 0.7071 for both
    /// cosine and sine. The offset angle is measured from the second component towards the first:
    /// (3, 4) has length 5 and atan2(3, 4) = 36.87 degrees. A null array or one with a single
    /// element counts as no offset.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3f, 4f }, 5, 36.87)]
    [InlineData(new[] { -1f, 0f }, 1, -90)]
    [InlineData(new[] { 0f, -2f }, 2, 180)]
    [InlineData(new[] { 0f, 0f }, 0, 0)]
    [InlineData(new[] { 1f }, 0, 0)]
    [InlineData(null, 0, 0)]
    public void Attack_areas_are_precomputed_from_the_table_values(float[]? offset, float distance, float angle)
    {
        var unit = SkillUnit.ToSkillUnitForScopeAttack(new AttackScope { scopeOffset = offset, scopeRange1 = 35, scopeRange2 = 90 });
        Assert.Equal([3.5, 12.25, 9, 81, 0.7071, 0.7071, distance, angle],
            new double[] { unit.calcScopeRange1Scaled, unit.calcScopeRadiusScaledSquared, unit.calcScopeRange2Scaled, unit.calcScopeHarfWidthScaledSquared,
                unit.calcScopeAngleHalfCos, unit.calcScopeAngleHalfSin, unit.calcScopeOffsetDistance, unit.calcScopeOffsetAngle }, (a, b) => Math.Abs(a - b) < 0.005);
    }

    /// <summary>
    /// Attack3 picks 13 or 3 depending on the awakened state. Awakened Attack2 has no effect of its
    /// own here and yields 0, without falling back to the plain effect 2. Actions that are not
    /// normal attacks yield the first plain effect, 1, even when awakened.
    /// </summary>
    [Fact]
    public void Awakened_classes_have_their_own_effects_for_normal_attacks()
    {
        var attack = new AttackParam { atkEffectID1 = 1, atkEffectExID1 = 11, atkEffectID3 = 3, atkEffectExID3 = 13, atkEffectID2 = 2 };
        Assert.Equal([13, 3, 0, 1, 1], [attack.GetNormalAttackEffectId(eActionType.Attack3, awaken: true), attack.GetNormalAttackEffectId(eActionType.Attack3, awaken: false),
            attack.GetNormalAttackEffectId(eActionType.Attack2, awaken: true), attack.GetNormalAttackEffectId(eActionType.SkillUse, awaken: true),
            attack.GetNormalAttackEffectId(eActionType.None, awaken: true)]);
        // Pins the size of the binary layout, so adding, removing or resizing a serialized field
        // shows up here.
        Assert.Equal(1380, BinarySerializer.ToBytes(attack).Length);
    }

    /// <summary>
    /// Effect 1 names unit 1 twice and the unknown unit 77. Str comes to 5 + 5 = 10 and the damage
    /// over time to 30 + 20 = 50, while unitList holds four entries, for units 1 to 4. The unknown
    /// unit is reported and skipped, and the rest of the row stays usable.
    /// </summary>
    [Fact]
    public void Status_effects_sum_up_their_units_from_JSON_and_binary_tables()
    {
        _sources["StatusEffect.json"] = """
            { "StatusEffect": [
                { "id": 1, "units": [1, 1, 2, 3, 4, 77], "keepType": 6, "buffStack": 2 },
                { "id": 2, "units": [4, 5, 6], "broadCastType": "All" } ],
              "StatusEffectUnit": [
                { "id": 1, "type": "StatAdd", "value": 1, "amount": 5 },
                { "id": 2, "type": "DotDmg", "amount": 30 },
                { "id": 3, "type": "DotDmg", "amount": 20 },
                { "id": 4, "type": "Ride" },
                { "id": 5, "type": "BlockDungeonType", "value": 6, "amount": 1200 },
                { "id": 6, "type": "SummonBattleNpc", "value": 9 } ] }
            """;
        var read = new LoaderStatusEffect();
        read.Read("");
        // Cuts off whatever the tracker puts before the message, so the comparison covers the
        // message text alone.
        var messages = DataManager.Instance.ErrorTracker.Lines
            .Select(line => line[line.IndexOf(line.Contains("BroadCasting") ? "BroadCasting" : "StatusEffect(", StringComparison.Ordinal)..]);
        // Sorting makes the comparison independent of the order in which the errors were reported.
        Assert.Equal(["StatusEffect(1) units 에 존재하지 않는 StatusEffectUintID(77) 가 있음", "BroadCastingType Error StatusEffect(1) BroadCastingType isSelfBuff"],
            messages.OrderByDescending(message => message));

        // The binary form stores unit ids but not the linked units, so unitList is empty until
        // OnConnectComplete rebuilds it. The table read from JSON needs no such call, as Read has
        // already linked it.
        var stored = Reopen(read);
        Assert.Empty(stored.GetStatusEffect(1)!.unitList);
        stored.OnConnectComplete();
        foreach (var table in new[] { read, stored })
        {
            // The single keepType 6 switches on both isDeadKeep and isZoneKeep but not isDBSave.
            // For effect 2, the meaning of value and amount depends on the unit type: dungeon type
            // and zone id for BlockDungeonType, NPC id for SummonBattleNpc.
            var first = table.GetStatusEffect(1)!;
            var second = table.GetStatusEffect(2)!;
            Assert.Equal(10, first.stat.GetStat(eStat.Str));
            Assert.Equal(50, first.dotDmg);
            Assert.True(first.hasDOT);
            Assert.Equal(4, first.unitList.Count);
            Assert.False(first.isDBSave);
            Assert.True(first.isDeadKeep);
            Assert.True(first.isZoneKeep);
            Assert.False(first.isStackable);
            Assert.Equal((3, InstanceSettingData.eDungeonType.RaidDungeon, 1200), (second.unitList.Count, second.blockDungeonType, second.blockZoneId));
            Assert.Equal([9], second.npcIDsForSummon);
        }
        Assert.Equal(0, read.GetStatusEffectRenderID(3));
    }

    /// <summary>Rows of older table files lack lists that were added later.</summary>
    [Fact]
    public void Table_rows_without_lists_get_empty_ones()
    {
        // The rows leave their lists unset, so the round trip and both connect steps below must
        // cope with missing lists without throwing.
        var effects = new LoaderStatusEffect { _StatusEffectDict = new() { [1] = new StatusEffect() } };
        var units = new LoaderSkillUnit { _skillUnitDict = new() { [1] = new SkillUnit { linkUnit = null } } };
        var skills = new LoaderSkillSequence { _skillSeqDict = new() { [1] = new SkillSequence() } };
        Register(Reopen(effects), Reopen(units), Reopen(skills));
        DataManager.Instance.ConnectDatasCommon();
        DataManager.Instance.OnLoaderConnectComplete();
        var unit = DataManager.Instance.GetSkillUnitData(1)!;
        Assert.Equal((0, false, 0), (unit.CountSequentialDamage, unit.IsSequentialDamage, unit.GetTargetNum()));
        // The row was stored with a null linkUnit, so this would throw if nothing had created the
        // list by now.
        unit.AddLinkUnit(unit);
        Assert.Single(unit.linkUnit!);
    }

    /// <summary>
    /// Zeros in unit lists are empty places and are skipped, while repeated units count again: [5,
    /// 0, 5] gives units 5 and 5, and 500 + 500 ms make an EndTimeSec of 1. Skill 101 does not
    /// count as moving although its skillUnitSeqEx contains the moving unit 7; skill 102 does, as
    /// it has that unit in skillUnitSeq.
    /// </summary>
    [Fact]
    public void Skills_are_linked_with_their_units_and_clips()
    {
        _sources["SkillUnitData.json"] = """
            { "SkillUnit": [ { "id": 5, "endTime": 500, "link": [7, 0], "aniId": 11, "scopePos": "Target" }, { "id": 7, "endTime": 700, "move": 1, "funcType": "PotionRegen", "scopeType": "Circle", "scopeRange1": 30 } ] }
            """;
        _sources["SkillSequenceData.json"] = """
            { "SkillSequence": [
                { "id": 101, "lv": 3, "skillUnitSeq": [5, 0, 5], "skillUnitSeqEx": [0, 7], "coolTime": 15000, "range": 35, "targetType": "Enemy", "skillSlot": "Awaken" },
                { "id": 102, "lv": 1, "skillUnitSeq": [7], "range": 30, "targetType": "Enemy" },
                { "id": 103, "lv": 1, "skillUnitSeq": [7], "range": 29, "targetType": "Enemy" } ] }
            """;
        _sources["SkillAniData.json"] = """{ "SkillClipData": [ { "id": 11, "name": "skill1_1" }, { "id": 11, "name": "other" } ] }""";
        var units = new LoaderSkillUnit();
        var skills = new LoaderSkillSequence();
        var clips = new LoaderSkillAni();
        units.Read("");
        skills.Read("");
        clips.Read("");
        Assert.Contains("id (11)    : Duplicate Keys", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
        // Printing also empties the tracker, so the duplicate clip is not counted again when Check
        // is tested at the end.
        DataManager.Instance.PrintError();
        Register(units, skills, new LoaderStatusEffect(), Reopen(clips));
        DataManager.Instance.ConnectDatasCommon();

        var skill = DataManager.Instance.GetSkillData(101, 3)!;
        Assert.Equal([5, 5], skill.GetUnits(false).Select(unit => unit.id));
        Assert.Equal([7], skill.GetUnits(true).Select(unit => unit.id));
        Assert.Equal(1f, skill.EndTimeSec);
        Assert.Equal(3.5f, skill.Range);
        Assert.False(skill.IsMoveingSkill);
        Assert.True(skill.IsCanEquip);
        Assert.True(DataManager.Instance.GetSkillData(102, 1)!.IsMoveingSkill);
        Assert.Null(DataManager.Instance.GetSkillData(101, 4));
        Assert.True(skills.HasSkill(101));
        // Of two clips with the same id the first one is kept.
        Assert.Equal("skill1_1", units.GetSkillUnitData(5)!.clipData!.name);
        Assert.Equal([7], units.GetSkillUnitData(5)!.linkUnit!.Select(unit => unit.id));
        Assert.Equal(eActionResultType.SkillHeal, units.GetSkillUnitData(7)!.GetActionResult());

        // Skill 102 has range 30, equal to scopeRange1 of its circular unit 7, and is reported;
        // skill 103 with 29 passes.
        skills.Check();
        Assert.Contains("(id:102)", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
    }

    [Fact]
    public void Skill_groups_find_skills_by_level_book_and_slot()
    {
        _sources["SkillGroup.json"] = """
            { "MonsterSkillGroup": [ { "id": 25, "skillId": 3, "skillLv": 1 }, { "id": 25, "skillId": 7, "skillLv": 1 }, { "id": 25, "skillId": 9, "skillLv": 1 } ],
              "SkillGroup2": [
                { "id": 2, "skillId": 7, "skillLv": 2, "requireLv": 10, "skillUnlockType": "SP" },
                { "id": 2, "skillId": 3, "skillLv": 1, "requireLv": 10, "skillUnlockType": "LevelUpGain" },
                { "id": 2, "skillId": 7, "skillLv": 1, "requireLv": 5, "skillUnlockType": "Item", "sPoint": 600 } ] }
            """;
        var classes = new LoaderCharBaseStat { _charStatDatatDict = new() { [1] = new CharacterStatData { User = new UserData { useSkillGroupId = 2 } } } };
        // Keys combine skill id and level as id * 10000 + level, so skill 3 at level 1 is 30001.
        // Skill 9 of the monster group is deliberately absent, and both present skills claim the
        // Attack slot.
        var skills = new LoaderSkillSequence
        {
            _skillSeqDict = new() { [30001] = new SkillSequence { skillSlot = eSkillSlot.Attack }, [70001] = new SkillSequence { skillSlot = eSkillSlot.Attack } },
        };
        // ConnectCommon of the groups looks up classes and skills through the manager, so these
        // two must be registered before it runs.
        Register(classes, skills);
        var source = new LoaderSkillGroup();
        source.Read("");
        var groups = Reopen(source);
        groups.ConnectCommon();

        // Rows come back sorted by skill id and then level, whatever their order in the table.
        Assert.Equal([(3, 1), (7, 1), (7, 2)], groups.GetUserDefaultSkillGroup(2).Select(row => (row.skillId, (int)row.skillLv)));
        // The old level is exclusive and the new one inclusive: going from 9 to 10 gains the skill
        // that requires 10, going from 10 to 10 gains nothing. Skill 7 at level 2 also requires 10
        // but is unlocked by SP, so it is left out.
        Assert.Equal([3], groups.GetSkillByLevelUp(2, 9, 10).Select(row => row.skillId));
        Assert.Empty(groups.GetSkillByLevelUp(2, 10, 10));
        // Level 1 of skill 7 is unlocked by an item, so SP cannot buy it even at character level
        // 50. Level 2 can be bought from its requireLv of 10 on.
        Assert.Null(groups.GainSkillBySP(2, 7, 1, 50));
        Assert.Null(groups.GainSkillBySP(2, 7, 2, 9));
        Assert.NotNull(groups.GainSkillBySP(2, 7, 2, 10));
        // For a row unlocked by an item, sPoint holds the item id.
        Assert.Equal(7, groups.GetSkillGroupByItemId(600)!.skillId);
        Assert.Equal((2, 0), (groups.GetUserDefaultSkillGroupId(7), groups.GetUserDefaultSkillGroupId(8)));
        Assert.Null(groups.GetDefaultSkillGroupList(19));
        Assert.Equal(3, groups.GetDefaultSkillGroupList(25)!.Count);

        Assert.EndsWith("skillGroupId : 25", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
        // Clearing the result must not empty the group, so each call has to hand out its own
        // dictionary. Skill 3 keeps the Attack slot because it comes before skill 7.
        groups.GetMonsterSkillIdentity(25).Clear();
        Assert.Equal(3, groups.GetMonsterSkillIdentity(25)[eSkillSlot.Attack].skillId);
        Assert.Empty(groups.GetMonsterSkillIdentity(99));
    }

    /// <summary>
    /// SetIDFrom ignores text with the prefix of another kind of id, so the first id stays
    /// unchanged. CompareTo returns the level difference for equal skill ids, here 5 - 3 = 2, and
    /// -1 for null or an id of another kind.
    /// </summary>
    [Fact]
    public void Editor_ids_of_skills_are_converted_to_text_and_back()
    {
        var id = new SkillSequence { id = 12, lv = 3 }.GetIDForEditor();
        Assert.Equal("_SkillSeq_id:12,lv:3", id.ToString());
        id.SetIDFrom("_SkillUnit_id:4");
        Assert.Equal("_SkillSeq_id:12,lv:3", id.ToString());
        id.SetIDFrom("_SkillSeq_id:12,lv:5");
        Assert.Equal((2, -1, -1), (id.CompareTo(new SkillSequence { id = 12, lv = 3 }.GetIDForEditor()), id.CompareTo(null), id.CompareTo(new SkillUnit().GetIDForEditor())));
        Assert.Equal("_StatusEffect_id:12", new StatusEffect { id = 12 }.GetIDForEditor().ToString());
    }
}
