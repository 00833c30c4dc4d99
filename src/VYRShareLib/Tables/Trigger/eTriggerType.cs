namespace VYRShareLib;

/// <summary>The kinds of events that quests, tutorials and scripts listen to.</summary>
public enum eTriggerType
{
    Area = 0,
    Unit = 1,
    Timer = 2,
    Stopwatch = 3,
    Scene = 4,
    NPCTalk = 5,
    AreaGroup = 6,
    Group = 7,
    Quest = 8,
    Item = 9,
    Graph = 10,
    AutoPlay = 11,
    System = 12,
    Ui = 13,
    FieldObject = 14,
    Streaming = 15,
    FlushMemory = 16,
    Effect = 17,
    __MAX__ = 18,
}
