using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

/// <summary>Tests the exact bytes of messages, with a table for each family. Members that a table does not set keep their initial values.</summary>
public class BodiesTests
{
    [Theory]
    [MemberData(nameof(ZoneBodies.All), MemberType = typeof(ZoneBodies))]
    [MemberData(nameof(TeleportBodies.All), MemberType = typeof(TeleportBodies))]
    [MemberData(nameof(ChatBodies.All), MemberType = typeof(ChatBodies))]
    [MemberData(nameof(SkillBodies.All), MemberType = typeof(SkillBodies))]
    [MemberData(nameof(ItemBodies.All), MemberType = typeof(ItemBodies))]
    [MemberData(nameof(PartyBodies.All), MemberType = typeof(PartyBodies))]
    [MemberData(nameof(SocialBodies.All), MemberType = typeof(SocialBodies))]
    public void Messages_are_encoded_to_exact_bytes_and_decoded_from_them(object value, string body)
    {
        Assert.Equal(body, Wire.Hex(Wire.Encode(value)));
        Wire.AssertSame(value, Wire.Decode(value.GetType(), Wire.Bytes(body)), value.GetType().Name);
    }

    [Theory]
    [InlineData(typeof(CS_ZoneTrigger), "12 02 01 02", "10 01 10 02")] // a packed list is encoded again as single items
    [InlineData(typeof(CS_Zone_CharacterInfo), "0A 03 05 AC 02 08 07", "08 05 08 AC 02 08 07")]
    [InlineData(typeof(CS_ItemCombine), "0A 07 08 E9 07 12 02 0B 0C", "0A 07 08 E9 07 10 0B 10 0C")]
    [InlineData(typeof(SC_ZoneObjectUpdate), "10 05 08 01", "08 01")] // an unknown field is dropped
    [InlineData(typeof(CS_Chat), "20 01 28 01 08 01", "08 01")]
    [InlineData(typeof(SC_Chat), "", "50 1E")]
    [InlineData(typeof(SC_BuyFlightTicket), "10 07", "22 00")]
    [InlineData(typeof(SC_ItemObtain), "58 01 68 01 70 01 30 05", "30 05")]
    [InlineData(typeof(SC_ZoneContentsNotify), "0A 02 10 03", "0A 04 08 00 10 03")] // a missing dictionary key is encoded as 0
    [InlineData(typeof(CommunityMemberMapInfo), "32 02 08 05 32 02 10 07", "32 04 08 05 10 07")] // a position split between two fields is merged into one
    [InlineData(typeof(SC_QuickslotChange), "12 04 08 04 18 4D 12 02 08 05", "12 04 08 05 18 4D")]
    [InlineData(typeof(CS_EquipItem_Visibility), "08 FF FF FD FF FF FF FF FF FF 01", "08 FF FF 01")] // a negative number is cut to the 16 bits of a short
    public void Non_canonical_bodies_are_decoded_and_encoded_in_canonical_form(Type type, string body, string same) =>
        Assert.Equal(same, Wire.Hex(Wire.Encode(Wire.Decode(type, Wire.Bytes(body)))));

    [Theory]
    [InlineData(typeof(Character), "50 0C")] // invalid: an undeclared title
    [InlineData(typeof(Character), "9A 01 02 08 06 9A 01 02 08 06")] // invalid: a duplicate skill slot
    [InlineData(typeof(CS_ItemEquip), "10 04")]
    [InlineData(typeof(CS_EquipItem_Visibility), "08 80 80 02")] // invalid: 32768, too large for a short
    [InlineData(typeof(SC_BackpackExtend), "18 80 02")] // invalid: 256, too large for a byte
    [InlineData(typeof(SC_BackpackExtend), "28 02")]
    [InlineData(typeof(SC_CurrencyUse), "08 03")] // invalid: two currencies at once
    [InlineData(typeof(SC_ItemObtain), "08 06")]
    [InlineData(typeof(SC_ItemCraft), "3A 02 08 03 3A 02 08 03")]
    [InlineData(typeof(SC_ZoneContentsNotify), "0A 02 08 08")]
    [InlineData(typeof(SC_ZoneForceChange), "08 12")]
    [InlineData(typeof(SC_PartyResult), "10 05")]
    [InlineData(typeof(SC_PartyInvited), "20 80 80 02")]
    [InlineData(typeof(CS_FriendReply), "08 05")]
    [InlineData(typeof(SC_RankingInfo), "22 03 CA 3E 00")] // invalid: a guild in the ranking of characters
    [InlineData(typeof(SC_RankingInfo), "2A 00")] // invalid: an entry that is neither a guild nor a character
    public void Invalid_bodies_throw_a_WireFormatException(Type type, string body) =>
        Assert.Throws<WireFormatException>(() => Wire.Decode(type, Wire.Bytes(body)));
}
