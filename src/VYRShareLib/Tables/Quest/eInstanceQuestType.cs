namespace VYRShareLib;

/// <summary>The kind of zone in which an instance quest begins.</summary>
public enum eInstanceQuestType
{
    None = 0,
    Union = 1,
    Stage = 2,
    Siege = 3,
    Dungeon = 4,
}
