namespace VYRShareLib;

/// <summary>Guide quests lead to the NPC who completes wanted quests; all others are wanted quests.</summary>
public enum eZoneQuestCategory
{
    None = 0,
    Main = 1,
    Guide = 2,
}
