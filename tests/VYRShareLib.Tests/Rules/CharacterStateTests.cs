/*
 * Checks the state of one character: how Init builds its stats from tables, items and passive
 * skills, and how later changes are reported, equipped or cleared. The constructor installs the
 * character and item tables, then a test calls Appear to put a record into the shared actor. From
 * then on the handler collects dirty flags in told, whose exact order the tests compare. xUnit
 * creates a new instance for each test, so actor and told start fresh.
 */
using VYRShareLib;

namespace VYRShareLibTests.Rules;

[Collection(nameof(DataManager))]
public sealed class CharacterStateTests : IDisposable
{
    const int Fighter = 1, AwakenedFighter = 2, AwakenedMage = 3, Wolf = 10, Sword = 100, ExtendedSword = 101, Bullets = 102;

    readonly CharacterAi actor = new();
    readonly List<eDirtyFlag> told = [];

    public CharacterStateTests()
    {
        DataManager.Reinstall();
        var data = DataManager.Instance;
        // Player stats are keyed by level and class. Only Melee has a row for level 6 as well,
        // which the stat difference needs. AwakenedMage has no stat row, as it serves only for a
        // refused awakening. Wolf carries its stats in its own row.
        data.AddLoader(new LoaderCharBaseStat
        {
            _charStatDatatDict = new()
            {
                [Fighter] = Class(Fighter, eCharacterClassType.Melee, eCharacterClassType.None),
                [AwakenedFighter] = Class(AwakenedFighter, eCharacterClassType.AwakenMelee, eCharacterClassType.Melee),
                [AwakenedMage] = Class(AwakenedMage, eCharacterClassType.AwakenMagic, eCharacterClassType.Magic),
                [Wolf] = new()
                {
                    Type = eCharacterStatType.Monster, Base = new() { characterId = Wolf }, Npc = new() { level = 8, mobGrade = 3 }, Ai = new() { noMove = 1, range = 15 },
                    Battle = new() { hitRate = 30, disableBattleCount = 1, HPMax = 500 }, modelData = new NonPlayerModelData { radius = 5, attackParam = new() },
                },
            },
            _PcStatDic = new()
            {
                [LoaderCharBaseStat.MakePCStatKey(5, eCharacterClassType.Melee)] = new() { STR = 10, HP = 100 },
                [LoaderCharBaseStat.MakePCStatKey(6, eCharacterClassType.Melee)] = new() { STR = 12, HP = 130 },
                [LoaderCharBaseStat.MakePCStatKey(5, eCharacterClassType.AwakenMelee)] = new() { STR = 30, HP = 90 },
            },
        }, 0);
        // Sword uses bullets and ExtendedSword does not. An etcValue of 1 marks the weapon that
        // selects the second set of attack times.
        data.AddLoader(new LoaderItem
        {
            _itemDataDict = new()
            {
                [Sword] = new() { itemId = Sword, useBulletCount = 2 }, [ExtendedSword] = new() { itemId = ExtendedSword, equipHand = eEquipHand.Right, etcValue = 1 },
                [Bullets] = new() { itemId = Bullets, itemType = eItemType.raceDmg },
            },
        }, 0);
        data.InitLoaderInstance();
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// The two attack parameters differ only in their end time, 800 or 900, so that AtkEndTime
    /// reveals which one is in use. The range of 20 is in tenths.
    /// </summary>
    static CharacterStatData Class(int id, eCharacterClassType type, eCharacterClassType before) => new()
    {
        Base = new() { characterId = id, characterClass = type }, User = new() { baseClassType = before, range = 20 }, Constant = new(),
        modelData = new PlayerModelData { attackParams = [new() { AtkEndTime1 = 800 }, new() { AtkEndTime1 = 900 }] },
    };

    /// <summary>
    /// Puts a new level 5 record into the actor. The actor works on this very record, so a test can
    /// change or inspect it through the returned reference.
    /// </summary>
    Character Appear(int id = Fighter, Stat? items = null, IEnumerable<Skill>? passive = null, bool isRespawn = false, int weapon = 0)
    {
        var record = new Character
        {
            zId = 7, characterId = id, level = 5, name = "Ari", charGuId = 99, characterState = eCharacterState.Alive, maxHP = 200,
            currentHP = 195, weaponMainId = weapon
        };
        actor.Init(record, isRespawn, 50, passive, items, hasEvents: true);
        // Set after Init, so told holds only flags that are raised later.
        actor.characterStatHandler = told.Add;
        return record;
    }

    [Fact]
    public void A_player_has_the_stats_of_class_level_items_and_passive_skills()
    {
        var strong = new SkillSequence();
        var step = new SkillUnit();
        step.SetstatusEffect(Actors.Effect(1, 1, 1, StatusEffectOverlapType.Single, Actors.Unit(eStatusEffectUnit.StatAdd, 4, (int)eStat.Str)));
        strong.AddUnit(step);
        var items = new Stat { statDict = { [eStat.Str] = 3, [eStat.AtkRange] = 5 } };
        // Str is 10 from the class, 3 from items and 4 from the passive skill, together 17. The
        // range is (20 + 5) / 10 = 2.5. The second skill has no sequence and must be skipped
        // without an error.
        Appear(items: items, passive: [new Skill { skillSequence = strong }, new Skill()], weapon: ExtendedSword);
        Assert.Equal(17, actor.GetStat(eStat.Str));
        Assert.Equal(100, actor.GetStat(eStat.HpMax));
        Assert.Equal(50L, actor.exp);
        Assert.Equal(2.5f, actor.AttackRange);
        Assert.Equal((true, 900), (actor.IsExtendWeapon, actor.AtkEndTime(eActionType.Attack1)));

        // A respawn does not add the stats again, and keeps the quests.
        var quests = actor.questEvents;
        // This call passes no items, skills or weapon, so Str has to fall back to the 10 of the
        // class.
        Appear(isRespawn: true);
        Assert.Equal((10, false, quests), (actor.GetStat(eStat.Str), actor.IsExtendWeapon, actor.questEvents));
        // The difference between the rows of level 5 and 6: 12 - 10 for Str and 130 - 100 for HP.
        Assert.Equal((2, 30), (actor.MakeStatDiff(5, 6).GetStat(eStat.Str), actor.MakeStatDiff(5, 6).GetStat(eStat.HpMax)));

        // Refused because AwakenedMage builds on Magic and the fighter is Melee. A refusal must
        // leave stats and id as they were.
        Assert.False(actor.CharacterAwaken(Fighter, AwakenedMage));
        Assert.Equal((10, Fighter, false), (actor.GetStat(eStat.Str), actor.charId, actor.IsAwakenClass()));
        Assert.True(actor.CharacterAwaken(Fighter, AwakenedFighter));
        Assert.Equal(30, actor.GetStat(eStat.Str));
        Assert.Equal(90, actor.GetStat(eStat.HpMax));
        Assert.Equal(AwakenedFighter, actor.charId);
        Assert.True(actor.IsAwakenClass());
        // Awakening changes Str too, but only the new maximum HP is reported.
        Assert.Equal([eDirtyFlag.MaxHP], told);
    }

    [Fact]
    public void A_monster_gets_its_stats_from_its_table_row()
    {
        // The record says level 5, but the level 8 of the row wins. Range 15 and radius 5 are
        // tenths. The refusals to move and to battle come from noMove and disableBattleCount, and
        // the boss rank from mobGrade 3.
        Appear(Wolf);
        Assert.Equal(30, actor.GetStat(eStat.HitRate));
        Assert.Equal(500, actor.GetStat(eStat.HpMax));
        Assert.Equal(8, (int)actor.level);
        Assert.Equal(1.5f, actor.AttackRange);
        Assert.Equal(0.5f, actor.Radius);
        Assert.False(actor.CanMove());
        Assert.False(CharacterAi.CanBattle(actor));
        Assert.True(actor.IsBossMonster());
    }

    [Fact]
    public void Initializing_with_an_unknown_character_id_throws_and_changes_nothing()
    {
        // A valid character comes first, so that the failed Init has something it could damage. Id
        // 77 has no row.
        Appear();
        Assert.Throws<ArgumentException>(() => Appear(77));
        Assert.Equal((Fighter, 7, 10), (actor.charId, actor.zId, actor.GetStat(eStat.Str)));
    }

    [Fact]
    public void Character_changes_that_other_players_see_are_reported()
    {
        Appear();
        // Equals the current HP and so raises no flag. Recovering 10% of 200 then gives 215, which
        // is capped at 200.
        actor.SetCurrentHP(195);
        actor.RecoverHPRate(10);
        Assert.Equal((200, 200), (actor.GetCurrentHP(), actor.simpleCharacter.currentHP));
        // Negative HP is stored as 0, otherwise the recovery of 20 would end at 15.
        actor.SetCurrentHP(-5);
        actor.RecoverHPRate(10);
        Assert.Equal(20, actor.GetCurrentHP());
        actor.SetPurple(false);
        actor.SetCharacterState(eCharacterState.Collecting);
        // Three HP flags stand for the recovery, the drop to 0 and the second recovery. Setting
        // purple to the value it already has reports nothing.
        Assert.Equal([eDirtyFlag.HP, eDirtyFlag.HP, eDirtyFlag.HP, eDirtyFlag.State], told);
        Assert.False(actor.IsBattle());
        Assert.True(actor.IsAlive());

        // The name is remembered but stays hidden until the character has a guild id.
        actor.SetGuildName("Ravens");
        Assert.Null(actor.guildName);
        actor.SetGuildId(3);
        Assert.Equal("Ravens", actor.guildName);

        actor.SetEquipSlot(eEquipSlot.WeaponSub, 2);
        // Clearing the two-handed slot while a sub weapon is held must not remove that weapon.
        // Equipping a two-handed weapon, below, does empty the sub slot.
        actor.SetEquipSlot(eEquipSlot.WeaponTwo, 0);
        Assert.Equal((0, 2), (actor.weaponMainId, actor.weaponSubId));
        actor.SetEquipSlot(eEquipSlot.WeaponTwo, 1);
        Assert.Equal((1, 0), (actor.weaponMainId, actor.weaponSubId));
    }

    [Fact]
    public void Race_bullets_need_a_weapon_that_shoots_them()
    {
        Appear();
        // The sword is no bullet item, so the call is ignored.
        actor.SetRaceDmgBullet(new Item { itemId = Sword }, onOff: true, Sword);
        Assert.Null(actor.GetRaceDmgBulletItem());
        actor.SetRaceDmgBullet(new Item { itemId = Bullets }, onOff: true, Sword);
        // The 2 is the sword's useBulletCount, not the number of bullets in the item, which is not
        // set here.
        Assert.Equal((true, 2), (actor.CanUseRaceDmgBullet(), actor.GetRaceDmgBulletItemCount()));
        actor.SetRaceDmgBullet(0);
        Assert.False(actor.CanUseRaceDmgBullet());
    }

    [Fact]
    public void Clearing_a_character_for_a_respawn_keeps_its_level_HP_and_guild()
    {
        var record = Appear();
        // Works because the actor holds the same record object. Clear also empties the fields of
        // this object instead of replacing it.
        record.guildId = 4;
        actor.Clear(true);
        Assert.Equal(0, record.zId);
        Assert.Equal(0L, record.charGuId);
        Assert.Null(record.name);
        Assert.Equal(5, (int)record.level);
        Assert.Equal(195, record.currentHP);
        Assert.Equal(4L, record.guildId);
        Assert.Empty(actor.characterStat.statDict);
        // Without the respawn flag, level and guild are reset as well.
        actor.Clear(false);
        Assert.Equal((0, 0L), ((int)record.level, record.guildId));
    }
}
