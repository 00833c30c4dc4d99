/*
 * Checks the client's skill, cooldown, stat point and rune rules against a small set of game data
 * built in memory. The constructor installs that data, puts a character into the singletons
 * AccountInfo, ZonePlayer and SkillManager, and creates a packet handler. Tests then call
 * SkillManager directly or pass server packets to the handler, and read the outcome from the
 * manager, the character and the stats of its CharacterAi. The singletons are shared by the whole
 * process, so Dispose uninstalls the data again.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class SkillTests : HeadlessGame
{
    /// <summary>
    /// Skill ids of the test data, one for each slot. BookItem is the id of the item that unlocks
    /// the first level of Book.
    /// </summary>
    const int Strike = 1, Book = 2, Innate = 3, Vigour = 4, BookItem = 500;

    /// <summary>
    /// Level 10 and 5 skill points lie between the requirements in the constructor: level 5 passes
    /// and level 20 fails, a price of 1 is affordable and a price of 9 is not.
    /// </summary>
    readonly UserCharacter character = new() { id = 7, name = "Ari", characterId = 1, level = 10, sp = 5 };
    readonly ZonePacketHandler handler;
    readonly CharacterAi rules;

    /// <summary>
    /// The order matters: the loaders are added before InitLoaderInstance, and the account, the own
    /// character and the handler exist before the skill manager is started for the character's
    /// name.
    /// </summary>
    public SkillTests()
    {
        Scenes.Create("zone");
        DataManager.Reinstall();
        var skills = new[]
        {
            Row(Strike, 1, eSkillSlot.Attack), Row(Strike, 2, eSkillSlot.Attack), Row(Strike, 3, eSkillSlot.Attack), Row(Book, 1, eSkillSlot.Defense),
            Row(Book, 2, eSkillSlot.Defense),
            Row(Innate, 1, eSkillSlot.Special), Row(Innate, 2, eSkillSlot.Special), Row(Vigour, 1, eSkillSlot.Passive), Row(Vigour, 2, eSkillSlot.Passive),
        };
        var groups = new LoaderSkillGroup();
        groups.AddUserDefaultSkillGroup(
        [
            Group(Strike, 1, 1, eSkillUnlockType.SP, 1), Group(Strike, 2, 5, eSkillUnlockType.SP, 9), Group(Strike, 3, 20, eSkillUnlockType.SP, 1),
            Group(Book, 1, 1, eSkillUnlockType.Item, BookItem), Group(Book, 2, 10, eSkillUnlockType.SP, 1),
            Group(Innate, 1, 1, eSkillUnlockType.Default, 0), Group(Innate, 2, 1, eSkillUnlockType.LevelUpGain, 0),
            Group(Vigour, 1, 1, eSkillUnlockType.SP, 1), Group(Vigour, 2, 1, eSkillUnlockType.SP, 1),
        ]);
        var data = DataManager.Instance;
        data.AddLoader(new LoaderSkillSequence { _skillSeqDict = skills.ToDictionary(row => LoaderSkillSequence.MakeSkillDataKey(row.id, row.lv)) }, 0);
        data.AddLoader(groups, 0);
        // Character 1 uses skill group 1, the id that Group gives to its rows. This ties the
        // skills above to the test character.
        data.AddLoader(new LoaderCharBaseStat
        {
            _charStatDatatDict = new() { [1] = new() { Base = new() { characterId = 1 }, User = new() { useSkillGroupId = 1 }, modelData = new PlayerModelData() } },
        }, 0);
        // Only Str has a growth row, worth 2 per point. Points in another stat therefore have
        // nothing to add.
        data.AddLoader(new LoaderStatGrow { _statGrowDataDict = new() { [(int)eStat.Str] = new() { statId = (int)eStat.Str, pointValue = 2 } } }, 0);
        // Three successive steps of rune group 9 add 12.9, 3 and 1 to Dex. The fraction is there
        // to show that totals are cut down to whole numbers, not rounded.
        data.AddLoader(new LoaderStatRune { _statRuneDataDic = new() { [9] = new() { [1] = Step(1, 1, 12.9, 1), [2] = Step(2, 1, 3, 1), [3] = Step(3, 2, 1, 0) } } }, 0);
        data.AddLoader(new LoaderItem { _itemDataDict = new() { [BookItem] = new() { itemId = BookItem } } }, 0);
        data.AddLoader(new LoaderChatOptionTable(), 0);
        data.InitLoaderInstance();
        data.loaderStatRune.ConnectCommon();

        AccountInfo.Instance.AddMyCharacter(character);
        AccountInfo.Instance.charGuId = character.id;
        var own = new SceneObject("own").AddComponent<ZoneCharacterControl>();
        rules = own.GetCharacterAi();
        ZonePlayer.Instance.PC = own;
        handler = new SceneObject("packets").AddComponent<ZonePacketHandler>();
        Manager.Init();
        Manager.OnSetPC(character.name!);
    }

    static SkillManager Manager => SkillManager.instance;

    /// <summary>
    /// Each skill level carries a status effect that adds ten times the level to Con, so a working
    /// passive skill can be read from the stat: level 2 gives 20.
    /// </summary>
    static SkillSequence Row(short id, short level, eSkillSlot slot)
    {
        var row = new SkillSequence { id = id, lv = level, skillSlot = slot, skillType = slot == eSkillSlot.Passive ? eSkillType.Passive : eSkillType.Active };
        var effect = new StatusEffect { id = id };
        effect.AddUnit(new StatusEffectUnit { type = eStatusEffectUnit.StatAdd, value = (int)eStat.Con, amount = level * 10 });
        var unit = new SkillUnit();
        unit.SetstatusEffect(effect);
        row.AddUnit(unit);
        return row;
    }

    /// <summary>
    /// The price is a number of skill points for the unlock type SP, but an item id for the type
    /// Item, since both are kept in sPoint.
    /// </summary>
    static DefaultSkillGroup Group(int skill, short level, int requireLv, eSkillUnlockType unlock, int price) =>
        new() { id = 1, skillId = skill, skillLv = level, requireLv = requireLv, skillUnlockType = unlock, sPoint = price };

    static StatRuneData Step(int step, int level, double value, byte isUpgrade) =>
        new() { groupId = 9, step = step, level = level, statId = (int)eStat.Dex, statValue = value, isUpgrade = isUpgrade };

    /// <summary>
    /// The learned skills as "id:level" pairs in the manager's own order, so a comparison also
    /// checks the sorting.
    /// </summary>
    static string Learned => string.Join(" ", Manager.GetSkillList().Select(skill => $"{skill.skillId}:{skill.skillLevel}"));

    /// <summary>
    /// Plays the server's answer to a learned skill: the price to subtract and the skill to add
    /// arrive in one packet.
    /// </summary>
    void Gain(int id, short level, int price) =>
        handler.Process_SC_SKILL_GAIN(new SC_SkillGain { skillId = id, skillLvl = level, subSP = price, gainSkill = new Skill { skillId = id, skillLevel = level } });

    [Fact]
    public void ResetSkill_keeps_the_highest_level_of_each_skill()
    {
        // Book comes with the lower level first and Strike with the higher one first, so neither
        // "first wins" nor "last wins" would pass. Book also precedes Strike here, while the
        // result is ordered by id.
        Manager.ResetSkill([new Skill { skillId = Book, skillLevel = 1 }, new Skill { skillId = Strike, skillLevel = 2 },
            new Skill { skillId = Strike, skillLevel = 1 }, new Skill { skillId = Book, skillLevel = 2 }]);
        Assert.Equal("1:2 2:2", Learned);
        Assert.Equal(eSkillSlot.Attack, Manager.GetSkill(Strike)!.skillSequence!.skillSlot);
    }

    [Fact]
    public void Cooldowns_run_only_in_slots_that_hold_a_skill()
    {
        Manager.ResetSkill([new Skill { skillId = Book, skillLevel = 1 }]);
        // The third slot gets a cooldown but no skill. It must report 0 seconds left, and its
        // stored value must not count down.
        Manager.SetSkillSlot(new SkillSlot { skillId2 = Book, skillCooldown2 = 7, skillCooldown3 = 7 });
        Assert.Equal((7, 0, false),
            (Manager.GetRemainCoolTimeSec(eSkillSlot.Defense), Manager.GetRemainCoolTimeSec(eSkillSlot.Special), Manager.IsCoolTimeEndSec(eSkillSlot.Defense)));
        Assert.True(Manager.IsEquipedSkill(Book));
        Assert.False(Manager.IsEquipedSkill(Strike));
        // Half a second more than the cooldown, so the remaining time has to stop at 0 instead of
        // turning negative.
        Manager.UpdateSkillCooldown(7.5f);
        Assert.Equal((0, true, 7), (Manager.GetRemainCoolTimeSec(eSkillSlot.Defense), Manager.IsCoolTimeEndSec(eSkillSlot.Defense), Manager.SkillSlot!.fSkillCoolTime3));
        handler.Process_SC_SKILL_COOL_SET(new SC_SkillCoolSet { skillSlot = new SkillSlot { skillId1 = Strike, skillCooldown1 = 3 } });
        Assert.Equal(3, Manager.GetRemainCoolTimeSec(eSkillSlot.Attack));
        handler.Process_SC_SKILL_COOL_RESET(new SC_SkillCoolReset());
        Assert.True(Manager.IsCoolTimeEndSec(eSkillSlot.Attack));
    }

    /// <summary>
    /// With level 10, 5 points and no items, each row fails on one requirement: Strike 2 costs 9
    /// points, Strike 3 needs level 20, Strike 4 has no data, Book 1 needs its item, and Innate 2
    /// comes by itself with a level.
    /// </summary>
    [Theory]
    [InlineData(Strike, 1, SkillManager.eSkillGainErrType.None)]
    [InlineData(Strike, 2, SkillManager.eSkillGainErrType.SP_Lack)]
    [InlineData(Strike, 3, SkillManager.eSkillGainErrType.Level_Lack)]
    [InlineData(Strike, 4, SkillManager.eSkillGainErrType.NoMore)]
    [InlineData(Book, 1, SkillManager.eSkillGainErrType.Item_Lack)]
    [InlineData(Innate, 2, SkillManager.eSkillGainErrType.AutoGain)]
    public void IsCanSkillGain_returns_the_missing_requirement(int skill, int level, SkillManager.eSkillGainErrType expected)
    {
        Assert.Equal(expected == SkillManager.eSkillGainErrType.None, Manager.IsCanSkillGain(skill, level, skills: null, out var error, out _, out _));
        Assert.Equal(expected, error);
        // Only the row for Book goes on, to show that having the item in the backpack is enough to
        // lift the refusal.
        if (skill != Book)
            return;
        InventoryManager.instance.ResetBackPack([new Item { itemId = BookItem }]);
        Assert.True(Manager.IsCanSkillGain(skill, level, skills: null, out _, out _, out _));
    }

    [Fact]
    public void Gained_skills_cost_points_and_passive_ones_work_at_once()
    {
        Gain(Vigour, 1, 1);
        // One of the 5 points is spent, and the passive skill adds its 10 Con without being put in
        // a slot.
        Assert.Equal((4, "4:1", 10), (character.sp, Learned, rules.GetStat(eStat.Con)));
        Gain(Vigour, 2, 1);
        // Con is 20 and not 30, because the effect of level 1 has to be removed when level 2
        // replaces it.
        Assert.Equal((3, "4:2", 20), (character.sp, Learned, rules.GetStat(eStat.Con)));
        // Vigour has reached its last level and Book still lacks its item, which leaves two skills
        // to mark.
        Assert.Equal([Strike, Innate], Manager.skillGainableReddots.Order());

        // An answer without a gained skill still costs its point, but leaves the list as it is.
        handler.Process_SC_SKILL_GAIN(new SC_SkillGain { skillId = Strike, subSP = 1 });
        Assert.Equal((2, "4:2"), (character.sp, Learned));
        // Skill 99 has no data. It must be reported as an error and stay out of the list.
        Gain(99, 1, 0);
        ExpectError("Skill 99");
        Assert.Equal("4:2", Learned);

        Manager.ResetSkill([new Skill { skillId = Strike, skillLevel = 2 }, new Skill { skillId = Book, skillLevel = 2 },
            new Skill { skillId = Innate, skillLevel = 2 }, new Skill { skillId = Vigour, skillLevel = 2 }]);
        Assert.True(Manager.IsCanSkillInit());
        handler.Process_SC_SKILL_INIT(new SC_SkillInit());
        // A reset takes away what skill points bought: Strike and Vigour vanish, along with the
        // Con of Vigour, while Book and Innate fall back to level 1, which was not paid with
        // points. Nothing is then left to reset.
        Assert.Equal(("2:1 3:1", 0, false), (Learned, rules.GetStat(eStat.Con), Manager.IsCanSkillInit()));
    }

    [Fact]
    public void Red_dots_on_learnable_skills_return_only_with_new_skill_points()
    {
        Manager.OnZoneEnter();
        Assert.Equal([Strike, Innate, Vigour], Manager.skillGainableReddots.Order());
        // Clearing also stores a flag under the character's name, which keeps the dots away at the
        // next zone entry.
        Manager.ClearSkillGainableReddot();
        Manager.OnZoneEnter();
        Assert.Empty(Manager.skillGainableReddots);
        Assert.Equal(1, StoredSettings.GetInt("SkillReddotClear_Ari"));
        // Adding 0 points is no gain and must not bring the dots back. One real point does, and
        // removes the stored flag.
        ZonePlayer.Instance.AddSP(0);
        Assert.Empty(Manager.skillGainableReddots);
        ZonePlayer.Instance.AddSP(1);
        Assert.Equal([Strike, Innate, Vigour], Manager.skillGainableReddots.Order());
        Assert.False(Manager.HasSkillReddotClearFlag());
    }

    [Fact]
    public void Stat_points_and_runes_add_their_values_to_the_stats()
    {
        character.gp = 12;
        character.totalGP = 30;
        handler.Process_SC_GROWPOINT_USE(new SC_StatGrowPoint_Use { statGrowList = [new StatGrow((int)eStat.Str, 9), new StatGrow((int)eStat.Luk, 3)] });
        // 9 points at 2 each give 18 Str. Luk has no growth row and stays 0.
        Assert.Equal((18, 0), (rules.GetStat(eStat.Str), rules.GetStat(eStat.Luk)));
        // The packet holds the new total of points, not an increase: 4 points give 8, where adding
        // them to the earlier 9 would give 26.
        handler.Process_SC_GROWPOINT_USE(new SC_StatGrowPoint_Use { statGrowList = [new StatGrow((int)eStat.Str, 4)] });
        Assert.Equal(8, rules.GetStat(eStat.Str));
        handler.Process_SC_GROWPOINT_RESET(new SC_StatGrowPoint_Reset());
        // The reset refills the free points from totalGP, whatever was left before.
        Assert.Equal((0, 30), (rules.GetStat(eStat.Str), character.gp));

        // A rune that the client does not have yet must add its stats from step 1 on.
        foreach (var (step, total) in new[] { (1, 12), (2, 15), (3, 16) })
        {
            handler.Process_SC_STATRUNE_USE(new SC_StatRune_Use { statRune = new StatRune { statRuneGroupId = 9, step = step } });
            Assert.Equal((total, total, 1),
                (rules.GetStat(eStat.Dex), StatRuneManager.instance.GetTotalStat().GetStat(eStat.Dex), StatRuneManager.instance.statRuneList.Count));
        }
        // A step without data yields no stats at all, not those of the last known step.
        StatRuneManager.instance.SetStatRune(new StatRune { statRuneGroupId = 9, step = 99 });
        Assert.Empty(StatRuneManager.instance.GetTotalStat().statDict);
    }

    public override void Dispose()
    {
        // The expected errors are taken out before base.Dispose() runs, so the base class no
        // longer finds them in the list.
        DataManager.Uninstall();
        // These tests have no templates for the popups that show the results.
        Errors.RemoveAll(error => error.StartsWith("There is no template ", StringComparison.Ordinal));
        base.Dispose();
    }
}
