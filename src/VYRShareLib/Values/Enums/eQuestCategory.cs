/*
 * Sorts quests by kind. The numbers have gaps, such as 5 and 7.
 */
namespace VYRShareLib;

[WireEnum(714)]
public enum eQuestCategory
{
    None = 0,
    Epic = 1,
    Zone = 2,
    Daily = 3,
    Weekly = 4,
    Instance = 6,
    Event = 8,
    Achievement = 10,
    ZoneGuide = 20,
}
