/*
 * Holds the expected bytes of party messages, from creating and joining to invitations and
 * commands. BodiesTests reads the rows through All and checks each one by encoding the object and
 * decoding the bytes.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class PartyBodies
{
    /// <summary>
    /// Numbers are split into groups of 7 bits, lowest first: 1234567 is 7 + 45 × 128 + 75 × 16384,
    /// hence 87 AD 4B. An enum member equal to 0 disappears, so a CS_PartyCommand without cmdType
    /// starts at field 4, whereas None is -1 and takes ten bytes. An empty string is not the same
    /// as an unset one: inviteeDisplayName = "" is written as 12 00. Nested objects carry their
    /// length, as in 22 07 for the party of SC_PartyResult.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(new CharacterDisplay(), "52 00"),
        new(new CharDetailInfo(), "5A 04 08 01 10 0F"),
        new(new CS_PartyCreate { isPrivate = true }, "18 01"),
        new(new CS_PartyCreate { type = ePartyRecruitType.None }, "08 FF FF FF FF FF FF FF FF FF 01"),
        new(new CS_PartyList { pageNum = 2 }, "08 02"),
        new(new SC_PartyList(), "12 00"),
        new(new CS_PartyJoinRequest { partyId = 1234567 }, "08 87 AD 4B"),
        new(new SC_PartyJoinRequest(), "12 02 52 00"),
        new(new CS_PartyJoinReply { reply = ePartyReply.No }, "08 01 12 02 52 00"),
        new(new SC_PartyResult(), "22 00"),
        new(new SC_PartyResult { type = ePartyJoinType.Create, party = { partyId = 5, leaderName = "Abc" } }, "10 01 22 07 08 05 32 03 41 62 63"),
        new(new CS_PartyInvite { inviteeName = "Abc", inviteeDisplayName = "", inviterDisplayName = "Xyz", charGuId = 1234567 }, "0A 03 41 62 63 12 00 1A 03 58 79 7A 20 87 AD 4B"),
        new(new SC_PartyInvite(), "3A 00"),
        new(new SC_PartyInvited { inviterLevel = 300 }, "0A 00 20 AC 02"),
        new(new CS_PartyInviteCancel { inviteeName = "Abc", inviteeCharGuId = 1234567 }, "0A 03 41 62 63 10 87 AD 4B"),
        new(new CS_PartyInviteReply { inviterName = "Abc" }, "1A 03 41 62 63"),
        new(new CS_PartyInviteReply { reply = ePartyReply.No, inviterName = "Abc" }, "08 01 1A 03 41 62 63"),
        new(new CS_PartyLeave(), ""),
        new(new SC_PartyInfoChange(), ""),
        new(new SC_PartyInfoChange { partyInfoType = ePartyInfoType.None }, "08 FF FF FF FF FF FF FF FF FF 01"),
        new(new SC_PartyMemberHPUpdate { updatedCharacter = { new() } }, "0A 02 22 00"),
        new(new CS_PartyCommand { targetName = "Abc" }, "22 03 41 62 63"),
        new(new CS_PartyCommand { cmdType = ePartyCommandType.ChiefChange, targetName = "Abc" }, "08 01 22 03 41 62 63"),
        new(new CS_PartyCommand { cmdType = ePartyCommandType.PartyTypeChange, itemDistribution = ePartyItemDistribution.Free }, "08 03 18 02"),
        new(new CS_PartyCommand { dungeonZoneId = 1234 }, "30 D2 09"),
        new(new SC_PartyCommand { result = eCommonResult.DontHavePermissionPartyCommand }, "08 A6 FE FF FF FF FF FF FF FF 01"),
    ];
}
