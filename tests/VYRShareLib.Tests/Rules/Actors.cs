/*
 * Builds characters and status effects in memory for the rule tests. Make fills in just enough
 * stat data for its kind of character, then starts its locomotion and places it in the shared
 * zone. Effect puts together a status effect from the units that Unit creates.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Rules;

/// <summary>Creates characters and status effects for tests of the game rules, without loading data tables.</summary>
static class Actors
{
    /// <summary>
    /// Navigation meshes must be added under this same zone, or characters from Make will not find
    /// them.
    /// </summary>
    public const int Zone = 1;

    /// <summary>
    /// Static, so ids go on rising from test to test. Compare with actor.zId instead of expecting a
    /// fixed number.
    /// </summary>
    static int _lastZId;

    public static CharacterAi Make(eRelationship relationship = eRelationship.User, eNPCType npcType = eNPCType.None, float x = 0, float z = 0)
    {
        // Relationships other than User and Monster share the Npc type and differ only in their
        // AiData and npcType.
        var type = relationship switch
        {
            eRelationship.User => eCharacterStatType.User,
            eRelationship.Monster => eCharacterStatType.Monster,
            _ => eCharacterStatType.Npc,
        };
        var isUser = type == eCharacterStatType.User;
        // Only non-players get Npc and Ai data, so npcType has no effect for a User. The radius is
        // in tenths: 10 means 1 unit, which distance tests must subtract for both characters.
        var actor = new CharacterAi
        {
            characterStatData = new CharacterStatData
            {
                Type = type,
                Base = new BaseData { characterId = 1 },
                Npc = isUser ? null : new NpcData { npcType = npcType },
                Ai = isUser ? null : new AiData { relationship = relationship },
                modelData = new NonPlayerModelData { radius = 10, attackParam = new AttackParam() },
                Constant = new StatConstantData(),
            },
            zId = ++_lastZId,
        };
        actor.character.characterState = eCharacterState.Alive;
        actor.locomotion.Init(Zone, actor.zId, isUser, 1, 1, updatable: true);
        actor.locomotion.Locate(new Vector3(x, 0, z), Vector3.UnitZ, force: true);
        return actor;
    }

    /// <summary>
    /// The units are added in the order of the arguments.
    /// </summary>
    public static StatusEffect Effect(int id, int category, short level, StatusEffectOverlapType overlap, params StatusEffectUnit[] units)
    {
        var row = new StatusEffect { id = id, category = category, level = level, overlapType = overlap, duration = 10_000, broadCastType = eBroadCastType.All };
        foreach (var unit in units)
            row.AddUnit(unit);
        return row;
    }

    public static StatusEffectUnit Unit(eStatusEffectUnit type, int amount = 0, int value = 0) => new() { type = type, amount = amount, value = value };
}
