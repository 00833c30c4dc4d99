/*
 * Answers questions about a character from its table row: its sizes, its kind and the special
 * roles it plays in a zone. The members read through Row, so Init must have set characterStatData
 * first; IsTransparencyNpc alone tests for a missing row. Details that exist just for some
 * characters, such as Npc, User and Interaction, may be null in the row, and then the answer is
 * None, 0, false or null.
 */
namespace VYRShareLib;

// Properties from the character's table row.
public partial class CharacterAi
{
    /// <summary>
    /// Lengths in the table are in tenths of a world unit: a Radius of 15 becomes 1.5.
    /// </summary>
    const float Tenths = 0.1f;

    public ModelData modelData => Row.modelData!;
    public eCharacterClassType characterClass => Row.Base!.characterClass;

    // In world units.
    public float Radius => Row.Radius * Tenths;
    public float Height => Row.Height * Tenths;
    public float PickHeight => Row.pickHeight * Tenths;
    public float PickWidth => Row.pickWidth * Tenths;
    /// <summary>
    /// The stat is added before scaling, so it counts in tenths too: a Range of 20 with a stat of 5
    /// gives 2.5.
    /// </summary>
    public float AttackRange => (Row.Range + GetStat(eStat.AtkRange)) * Tenths;

    public eCharacterStatType GetCharacterStateType() => Row.Type;
    public bool IsUser() => Row.Type == eCharacterStatType.User;
    public bool IsMonster() => Row.Type == eCharacterStatType.Monster;
    public bool IsNpc() => Row.Type == eCharacterStatType.Npc;
    public bool IsFieldObject() => Row.Type == eCharacterStatType.FieldObject;
    public bool IsAwakenClass() => IsUser() && Row.User is { baseClassType: not eCharacterClassType.None };
    public bool IsMovableCharacter() => Row.IsMovable;

    public eNPCType GetNpcType() => Row.Npc?.npcType ?? eNPCType.None;
    public short GetNpcTypeValue() => Row.Npc?.npcTypeValue ?? 0;
    /// <summary>
    /// Stays 0 for other kinds of character, even if their row has an Npc part with a grade.
    /// </summary>
    public byte GetMobGrade() => IsMonster() && Row.Npc is { } npc ? npc.mobGrade : (byte)0;

    public bool IsManorGuardianNpc() => Row.IsManorGuardianNpc;
    public bool IsUncommonMonster() => Row.IsUncommonMonster;
    public bool IsBossMonster() => IsMonster() && Row.IsBossMonster;
    public bool IsDoorTrigger() => Row.IsDoorTrigger;
    public bool IsGuardNpc() => GetNpcType() == eNPCType.Guard;
    public bool IsFountainNPC() => IsNpc() && GetNpcType() == eNPCType.Trevi;
    public bool IsFountain() => IsFieldObject() && GetNpcType() == eNPCType.Fountain;
    public bool IsChristmasTreeNPC() => IsFieldObject() && GetNpcType() == eNPCType.ChristmasTreeNPC;
    public bool IsGuardianActor() => GetNpcType() == eNPCType.GuardianTower;
    public bool IsGuardianFixedTower() => IsGuardianActor() && !Row.IsMovable;

    /// <summary>Whether others ignore the character. True, with an error in the log, if it has no table row.</summary>
    public bool IsTransparencyNpc()
    {
        // Tests the field itself, because GetNpcType would throw without a row.
        if (characterStatData != null)
            return GetNpcType() == eNPCType.Transparency;
        VYRLog.Error($"characterStatData null {charId}");
        return true;
    }

    /// <summary>
    /// Gives 0 without a zone list, but an index outside an existing list throws.
    /// </summary>
    public int GetEnterZoneIdFromNPC(int index) => Row.Interaction?.enterZone?[index] ?? 0;

    /// <summary>Returns the zones that a Latium portal leads to; null for all other characters.</summary>
    public int[]? GetLatiumEnterZoneIds() =>
        IsFieldObject() && GetNpcType() == eNPCType.Latium_Potal ? Row.Interaction?.enterZone : null;
}
