/*
 * Fits in a byte. The explicit values have gaps, so they cannot serve as consecutive indices.
 */
namespace VYRShareLib;

/// <summary>Source of an item.</summary>
public enum eItemGeneratorType : byte
{
    None = 0,
    Quest = 2,
    EpicQuest = 17,
    ZoneQuest = 18,
    DailyQuest = 19,
    WeeklyQuest = 20,
    Instance = 22,
    Achievement = 25,
}
