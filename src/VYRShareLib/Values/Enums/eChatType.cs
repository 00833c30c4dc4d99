/*
 * The channels run from 1 to 11, so MAX is one past the last; WorldRankerColor lies far outside
 * that range.
 */
namespace VYRShareLib;

/// <summary>The chat channel of a line.</summary>
[WireEnum(729)]
public enum eChatType
{
    None = 0,
    Normal = 1,
    World = 2,
    Party = 3,
    Guild = 4,
    Whisper = 5,
    System = 6,
    ContentNotify = 7,
    ZoneNotify = 8,
    CMS = 9,
    Trade = 10,
    Alliance = 11,
    MAX = 12,
    WorldRankerColor = 1002,
}
