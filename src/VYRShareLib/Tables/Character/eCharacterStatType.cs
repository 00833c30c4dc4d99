namespace VYRShareLib;

/// <summary>Kind of character that a row of the character table describes.</summary>
public enum eCharacterStatType : byte
{
    User = 0,
    Monster = 2,
    Npc = 5,
    FieldObject = 7,
}
