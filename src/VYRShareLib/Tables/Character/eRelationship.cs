namespace VYRShareLib;

/// <summary>Relation of a character to players and monsters.</summary>
public enum eRelationship : byte
{
    User = 0,
    Monster = 1,
    NeutralNPC = 2,
    FriendlyNPC = 3,
    HostileNPC = 4,
    PeaceNPC = 5,
    AllEnemy = 10,
}
