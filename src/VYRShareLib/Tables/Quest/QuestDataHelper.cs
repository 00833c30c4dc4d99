namespace VYRShareLib;

public static class QuestDataHelper
{
    /// <summary>The text keys of the quest types from <see cref="eQuestType.Hunt"/> on.</summary>
    public static readonly string[] questTypeLocalizeKey =
    [
        "QuestType1", "QuestType2", "QuestType3", "QuestType4", "QuestType5", "QuestType6",
        "QuestType7", "QuestType8", "QuestType9", "QuestType10", "QuestType11", "QuestType12",
    ];

    /// <summary>Returns the text key of a quest type. Empty for types without a text.</summary>
    public static string GetQuestTypeLocalizeKey(eQuestType questType) =>
        questType is >= eQuestType.Hunt and <= eQuestType.HuntCheckLevel ? questTypeLocalizeKey[questType - eQuestType.Hunt] : "";

    /// <summary>Whether the list contains a zone. A 0 in the list stands for every zone.</summary>
    [PublicAPI]
    public static bool IsRequiredZone(int currentZoneId, int[]? requiredZoneID) =>
        currentZoneId != 0 && requiredZoneID != null && requiredZoneID.AsSpan().IndexOfAny(currentZoneId, 0) >= 0;

    [PublicAPI]
    public static int GetQuestMapId(eQuestType questType, int[]? requiredZoneID) =>
        questType != eQuestType.ZoneEnter && requiredZoneID is [var first, ..] ? first : 0;
}
