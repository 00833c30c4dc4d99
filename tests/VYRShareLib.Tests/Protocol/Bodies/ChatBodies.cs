/*
 * Pairs chat and notification messages with their protobuf bytes for BodiesTests, which encodes
 * each object and decodes the bytes back.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class ChatBodies
{
    /// <summary>
    /// In the first row, 08 01 is field 1 with value 1, and 12 02 announces two bytes of text.
    /// Dictionary entries write key and value even when both are 0.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(new CS_Chat { type = eChatType.Normal, chat = "hi" }, "08 01 12 02 68 69"),
        new(new CS_Chat { type = eChatType.WorldRankerColor, itemList = { new() } }, "08 EA 07 32 00"),
        new(new SC_Chat(), "50 1E"),
        new(new SC_Chat { result = eCommonResult.ChatLevelLimitUnder }, "08 A0 F0 FF FF FF FF FF FF FF 01 50 1E"),
        new(new SC_Chat { itemList = { new() }, isGM = true, targetGuildNameList = { "a" } }, "50 1E 5A 00 60 01 72 01 61"),
        new(new SC_ZoneContentsNotify { contentsDic = { [eZoneContentsNotifyType.Mail] = 0 } }, "0A 04 08 00 10 00"),
        new(new SC_ZoneContentsNotify { contentsDic = { [eZoneContentsNotifyType.Mail] = -1 } }, "0A 0D 08 00 10 FF FF FF FF FF FF FF FF FF 01"),
        new(new SC_ZoneContentsNotify { contentsDic = { [eZoneContentsNotifyType.Friend] = 3 } }, "0A 04 08 04 10 03"),
    ];
}
