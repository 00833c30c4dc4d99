/*
 * Runs game logic on the shipped tables without a game server or client. A CharacterAi is
 * initialised from table rows and asked for its simulated values, and the NPC test compares table
 * rows with files in the repository. All tests read the DataManager singleton while the tables
 * field is alive, so the class shares a collection with the other users of the singleton.
 */
using VYRShareLib;

namespace Builder.Tests;

/// <summary>Checks that shipped characters can fight, that NPC talks have their portraits, and that removing a status effect restores all stats.</summary>
[Collection(nameof(DataManager))]
public sealed class CharacterTests : IDisposable
{
    readonly ShippedTables tables = new();

    public void Dispose() => tables.Dispose();

    [Fact]
    public void Every_character_of_the_tables_can_spawn_and_fight()
    {
        var rows = DataManager.Instance.loaderCharBaseStat._charStatDatatDict!;
        Assert.NotEmpty(rows);
        // One actor serves all rows, so Init must replace everything that the previous character
        // left behind.
        var actor = new CharacterAi();
        foreach (var (id, row) in rows)
        {
            actor.Init(new Character { zId = 1, characterId = id, level = 10, characterState = eCharacterState.Alive, attackRatePer = 30 }, isRespawn: false);
            Assert.True(actor.Radius >= 0 && actor.AttackRange >= 0, $"{id}");
            // Other types only have to spawn with a valid radius and range; they need no health or
            // damage.
            if (row.Type is not (eCharacterStatType.User or eCharacterStatType.Monster))
                continue;
            Assert.True(actor.SimulMaxHP(actor.characterStat) > 0 && actor.SimulDmg() > 0,
                $"{id} {row.Base!.name} has {actor.SimulMaxHP(actor.characterStat)} HP and deals {actor.SimulDmg()}");
            // Relies on the attack types being consecutive. Attacks that a character lacks are
            // skipped; for the others, the blow must land before the next attack can begin.
            for (var type = eActionType.Attack1; type <= eActionType.Attack8; type++)
            {
                if (actor.IsValidNormalAttack(type))
                    Assert.True(actor.AtkAniSpeed(type) is > 0 and < 10 && actor.AtkApplyTime(type) <= actor.AtkIntervalTime(type), $"{id} {type}");
            }
        }
    }

    [Fact]
    public void Every_NPC_talk_has_its_portrait_files()
    {
        var root = Repository.FindRoot();
        var talks = DataManager.Instance.loaderEventTrigger._eventTriggerDataDict!.Values.OfType<NPCTalkTriggerData>().ToList();
        // An empty list would let the following checks pass without looking at a single file.
        Assert.NotEmpty(talks);
        // Only talks that name a texture are checked; an empty name means that there is nothing to
        // find.
        Assert.DoesNotContain(talks, talk => talk.isSpine && !string.IsNullOrEmpty(talk.texture) && !File.Exists(Path.Combine(root, "content", "ui", "Spine", talk.texture + ".xml")));
        Assert.DoesNotContain(talks, talk => !string.IsNullOrEmpty(talk.portraitSmallTexture)
            && !File.Exists(Path.Combine(root, "artifacts", "content", "pictures", "figures", "UI", "Npc", talk.portraitSmallTexture + ".png")));
    }

    [Fact]
    public void Removing_a_status_effect_restores_all_stats()
    {
        var actor = new CharacterAi();
        var characterId = DataManager.Instance.GetCharacterStatDataList()[0].Base!.characterId;
        actor.Init(new Character { zId = 1, characterId = characterId, level = 10, characterState = eCharacterState.Alive }, isRespawn: false);
        // A copy of the stats before any effect. The same actor then takes all effects in turn, so
        // each one must be undone completely before the next.
        var before = new Stat();
        actor.CopyStat(ref before);
        foreach (var row in DataManager.Instance.loaderStatusEffect.GetStatusEffectDict()!.Values)
        {
            actor.ApplyStatusEffect(actor, row, 0, 0, uSE: null);
            // Removes the effect directly after it was applied, with no time passing in between.
            actor.RemoveCharStatusEffect(row.id, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
            Assert.True(Stat.GetAllValues().All(type => actor.GetStat(type) == before.GetStat(type)), $"{row.id}");
            // Stats alone would not reveal a character that stays unable to move or attack, so the
            // counters must be back at zero too. The row's id stands on both sides only to appear
            // in the failure message.
            Assert.Equal((row.id, 0, 0, 0, 0), (row.id, actor.seDisableMove, actor.seDisableAttack, actor.seDisableSkill, actor.dotCount));
        }
    }
}
