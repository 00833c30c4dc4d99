/*
 * Supplies teleport, flight ticket and follow messages with their expected bytes to BodiesTests.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class TeleportBodies
{
    /// <summary>
    /// Matches the object from Place and must change with it. Floats are four bytes, lowest first,
    /// so 1.5 is 00 00 C0 3F. The text is 19 bytes long, the 13 (hex) in the SC_FreeTeleportSave
    /// row.
    /// </summary>
    const string Saved = "08 02 12 01 41 18 0A 25 00 00 C0 3F 2D 00 00 00 C0 30 01";

    /// <summary>
    /// An empty teleportName is written as 12 00, while one left unset in CS_FreeTeleportSlotExtend
    /// writes nothing.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(Place(), Saved),
        new(new SC_FreeTeleportSave { freeTeleportList = Place() }, $"12 13 {Saved}"),
        new(new SC_FreeTeleportMove { result = eCommonResult.NoFreeTeleportItem }, "08 B7 F5 FF FF FF FF FF FF FF 01"),
        new(new CS_FreeTeleportBookMark { slotmId = 200 }, "08 C8 01"),
        new(new CS_FreeTeleportRename { teleportName = "" }, "12 00"),
        new(new CS_FreeTeleportSlotExtend { useItem_mId = 5 }, "10 05"),
        new(new SC_FreeTeleportList(), ""),
        new(new CS_MapTeleportMove(), ""),
        new(new CS_MapTeleportMove { teleportInfo = new() { zoneId = 3, mapUIDataId = 25 } }, "0A 06 08 03 12 00 18 19"),
        new(new CS_BuyFlightTicket { skipPacket = true }, "18 01"),
        new(new CS_BuyFlightTicket { NPCId = 5, flightId = 7 }, "08 05 10 07"),
        new(new SC_BuyFlightTicket(), "22 00"),
        new(new CS_FollowMove { followType = eFollowType.PartyDugeon }, "10 05"),
        new(new CS_FollowMove { followUserName = "abc", followType = eFollowType.PKRevenge, followId = 7 }, "0A 03 61 62 63 10 04 18 07"),
    ];

    /// <summary>
    /// Returns a new object for each of the two rows that use it, so they share no instance.
    /// </summary>
    static FreeTeleport Place() => new() { slotId = 2, teleportName = "A", zoneId = 10, positionX = 1.5f, positionZ = -2, bookmark = 1 };
}
