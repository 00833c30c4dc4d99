namespace VYRShareLib;

/// <summary>Guide quests tell where wanted quests are handed in; all others are wanted quests.</summary>
public enum eZoneQuestCategory
{
    None = 0,
    Main = 1,
    Guide = 2,
}
