/*
 * Keeps a dungeon's fixed data for the UI in read-only fields, while name and remainTime are
 * looked up at each read and so follow the current language and DungeonManager's time data.
 */
using Engine;

namespace VYRClient;

public class UIDungeonInfo(string? nameKey, string? texName, string? descKey, int enterMinLevel, int enterMaxLevel, int dungeonType, int dungeonGroupId,
    int enterZoneId, int timeGroup, int npcZoneId, long cost, bool isHide)
{
    public readonly string? nameKey = nameKey, texName = texName, descKey = descKey;
    /// <summary>
    /// An enterMaxLevel of 0 means no upper limit: with 30 and 0, level 29 is refused and level 90
    /// passes.
    /// </summary>
    public readonly int enterMinLevel = enterMinLevel, enterMaxLevel = enterMaxLevel, dungeonType = dungeonType, dungeonGroupId = dungeonGroupId;
    public readonly int enterZoneId = enterZoneId, timeGroup = timeGroup, npcZoneId = npcZoneId;
    public readonly long cost = cost;
    public readonly bool isHide = isHide;

    public string? name => Localization.Get(nameKey);
    public float remainTime => DungeonManager.Instance.GetTimeData(timeGroup);

    /// <summary>Whether a level is too low or too high for the dungeon.</summary>
    public bool IsLackLevel(int level) => level < enterMinLevel || (enterMaxLevel != 0 && level > enterMaxLevel);
}
