using VYRShareLib;

namespace VYRShareLibTests.Protocol;

public class WireFormatTests
{
    const string MinusOne = "FF FF FF FF FF FF FF FF FF 01";

    /// <summary>Objects, each with its encoded bytes.</summary>
    public static IEnumerable<TheoryDataRow<object, string>> Bodies =>
    [
        new(new VYRVector { X = 5 }, "08 05"),
        new(new VYRVector(), ""),
        new(new VYRVector { X = -50 }, "08 CE FF FF FF FF FF FF FF FF 01"),
        new(new VYRVector { X = -1, nodeIndex = 300 }, $"08 {MinusOne} 28 AC 02"),
        new(new CS_Ping { sendTime = -1 }, $"08 {MinusOne}"),
        new(new CS_Login { loginId = "", market = 1, language = "가" }, "0A 00 60 01 7A 03 EA B0 80"),
        new(new CC_ERROR(), ""),
        new(new ServerGroupInfo { state = eServerState.Block, serverCondition = eServerConnectState.Unknown }, $"18 {MinusOne} 20 {MinusOne}"),
        new(new ServerGroupInfo { state = eServerState.Open, isNewServer = true, characterNameList = { new(), new() { characterId = 2 } } }, "18 01 2A 00 2A 02 10 02 30 01"),

        new(new SC_AccountRestore(), "1A 04 08 01 10 0F"),
        new(Until(DateTime.MaxValue), "1A 04 08 02 10 0F"),
        new(Until(new(1970, 1, 1)), "1A 00"),
        new(Until(new(1970, 1, 2)), "1A 02 08 02"),
        new(Until(new(2000, 1, 1)), "1A 04 08 9A AB 01"),
        new(Until(new(1970, 1, 1, 0, 0, 1)), "1A 04 08 02 10 03"),
        new(Until(new(1970, 1, 1, 0, 0, 0, 500)), "1A 05 08 E8 07 10 04"),
        new(Until(new(1969, 12, 31, 23, 0, 0)), "1A 04 08 01 10 01"),
        new(Until(new(2019, 5, 1, 12, 30, 0)), "1A 07 08 9C 92 DF 18 10 02"),
        new(Until(new(1970, 1, 1, 0, 0, 0, DateTimeKind.Local)), "1A 00"),

        new(eCommonResult.Success, "08 00"),
        new(eCommonResult.InvalidBMProduct, "08 A3 FF FF FF FF FF FF FF FF 01"),
        new(eServerConnectState.Unknown, $"08 {MinusOne}"),
        new(eFountainType.Max, "08 02"),
        new(eStateFlag.RideHource | (eStateFlag)6, "08 07"),
        new(eCharacterState.Battle, "08 06"),

        new(new SC_LoginGameServer { localTimeSpan = TimeSpan.FromMinutes(90) }, "12 00 42 05 08 B4 01 10 02"),
        new(new SC_LoginGameServer { localTimeSpan = new(123) }, "12 00 42 05 08 F6 01 10 05"),
        new(new SC_LoginGameServer { accountConfigDic = { ["a"] = "", ["b"] = null } }, "12 00 52 05 0A 01 61 12 00 52 03 0A 01 62"),
        new(new SC_LoginFastGameServer { questList = { new Achievement { achievementId = 5, questId = 7 }, new() } }, "1A 07 C2 3E 02 08 05 08 07 1A 00"),
        new(KeyValuePair.Create("", (string?)null), "0A 00"),
    ];

    [Theory, MemberData(nameof(Bodies))]
    public void Messages_are_encoded_to_exact_bytes_and_decoded_from_them(object value, string body)
    {
        Assert.Equal(body, Wire.Hex(Wire.Encode(value)));
        var read = Wire.Decode(value.GetType(), Wire.Bytes(body));
        Wire.AssertSame(value, read, value.GetType().Name);
    }

    [Theory]
    [InlineData(typeof(VYRVector), "08 FF FF FF FF 0F", "08 " + MinusOne)] // a negative number of 32 bits is encoded again with 64
    [InlineData(typeof(VYRVector), "0D 07 00 00 00 11 08 00 00 00 00 00 00 00", "08 07 10 08")] // fixed-size numbers are encoded again as varints
    [InlineData(typeof(VYRVector), "28 01 08 01 08 02", "08 02 28 01")] // fields are sorted, and the last value of a field counts
    [InlineData(typeof(VYRVector), "A0 06 01 A1 06 00 00 00 00 00 00 00 00 A2 06 01 FF A3 06 08 01 A4 06 A5 06 00 00 00 00 08 01", "08 01")] // unknown fields are dropped
    [InlineData(typeof(SC_AccountRestore), "19 80 96 98 00 00 00 00 00", "1A 04 08 02 10 03")] // a date as fixed-size ticks, encoded again as an amount and its scale
    [InlineData(typeof(SC_ServerGroupList), "0A 02 08 01 98 06 01 0A 02 08 02", "0A 02 08 01 0A 02 08 02")] // an unknown field between the items of a list is dropped
    [InlineData(typeof(Quest), "08 07 C2 3E 02 08 05 10 01", "C2 3E 02 08 05 08 07 10 01")] // members of the derived class after one of the base class; encoding puts them first
    [InlineData(typeof(Quest), "C2 3E 02 08 05 C2 3E 02 10 06", "C2 3E 04 08 05 10 06")] // members of the derived class, split between two fields, are merged into one
    [InlineData(typeof(SC_LoginGameServer), "12 02 08 01 12 02 10 02", "12 04 08 01 10 02")] // a record split between two fields is merged into one
    [InlineData(typeof(CS_ShopBuy), "12 02 08 01", "12 04 08 01 12 00")] // a missing dictionary value is encoded as an empty record
    [InlineData(typeof(eFountainType), "08 03", "08 02")]
    [InlineData(typeof(eFriendType), "08 04", "08 03")]
    public void Non_canonical_bodies_are_decoded_and_encoded_in_canonical_form(Type type, string body, string same) =>
        Assert.Equal(same, Wire.Hex(Wire.Encode(Wire.Decode(type, Wire.Bytes(body)))));

    [Theory]
    [InlineData(typeof(VYRVector), "08")] // invalid: the body ends before the value
    [InlineData(typeof(VYRVector), "08 80")]
    [InlineData(typeof(VYRVector), "0D 01 02")]
    [InlineData(typeof(VYRVector), "00 01")] // invalid: field number 0
    [InlineData(typeof(VYRVector), "0A 01 01")] // invalid: a length where a number belongs
    [InlineData(typeof(VYRVector), "08 FF FF FF FF 1F")] // invalid: a number of more than 32 bits
    [InlineData(typeof(VYRVector), "A3 06 08 01")] // invalid: a group without an end
    [InlineData(typeof(CS_Ping), "08 FF FF FF FF FF FF FF FF FF 02")] // invalid: a number of more than 64 bits
    [InlineData(typeof(CS_Login), "08 01")] // invalid: a number where a text belongs
    [InlineData(typeof(CS_Login), "0A FF FF FF FF 07 41")] // invalid: a length beyond the body
    [InlineData(typeof(SC_ServerGroupList), "0A 02 2A 01 00")] // invalid: a length beyond its sub-message
    [InlineData(typeof(SC_AutoLogout), "08 02")] // invalid: 2 is neither true nor false
    [InlineData(typeof(SC_Login), "20 07")] // invalid: an undeclared account state
    [InlineData(typeof(SC_Login), "08 01")] // invalid: results are never positive
    [InlineData(typeof(SC_AccountRestore), "1A 02 10 06")] // invalid: an undeclared scale of a date
    [InlineData(typeof(SC_AccountRestore), "1A 04 08 04 10 0F")] // invalid: scale 15, which is valid only for the largest and smallest date
    [InlineData(typeof(SC_AccountRestore), "1A 0A 08 FE FF FF FF FF FF FF FF FF 01")] // invalid: days beyond the calendar
    [InlineData(typeof(SC_AccountRestore), "18 01")] // invalid: a number where a date belongs
    [InlineData(typeof(eActionResultType), "08 80 02")] // invalid: 256 must not be cut to its lowest byte, 0
    [InlineData(typeof(eQuestFailType), "08 03")]
    [InlineData(typeof(eFountainType), "08 04")]
    [InlineData(typeof(SC_LoginGameServer), "52 03 0A 01 61 52 03 0A 01 61")] // invalid: a duplicate dictionary key
    [InlineData(typeof(SC_LoginGameServer), "52 00")] // invalid: a dictionary entry without its text key
    [InlineData(typeof(RankingBase), "C2 3E 00 CA 3E 00")] // invalid: members of two derived classes
    [InlineData(typeof(IPacket), "")]
    public void Invalid_bodies_throw_a_WireFormatException(Type type, string body) =>
        Assert.Throws<WireFormatException>(() => Wire.Decode(type, Wire.Bytes(body)));

    [Fact]
    public void Errors_name_the_enum_and_the_position_in_the_body()
    {
        var writing = Assert.Throws<WireFormatException>(() => Wire.Encode((eActionResultType)12));
        Assert.Equal("No wire-value is mapped to the enum VYRShareLib.eActionResultType.12 at position 1", writing.Message);
        var reading = Assert.Throws<WireFormatException>(() => Wire.Decode(typeof(SC_Login), Wire.Bytes("08 00 20 07")));
        Assert.Equal("No VYRShareLib.eAccountState enum is mapped to the wire-value 7", reading.Message);
        Assert.Equal("tag=4; wire-type=Varint; offset=4; depth=0", reading.Data["protoSource"]);
    }

    [Fact]
    public void Writers_refuse_null_entries_and_unknown_subclasses()
    {
        Assert.Throws<WireFormatException>(() => Wire.Encode(new SC_ServerGroupList { serverGroupList = { null! } }));
        Assert.Throws<WireFormatException>(() => Wire.Encode(new SC_ServerGroupList { serverGroupList = { new Group() } }));
        Assert.Throws<WireFormatException>(() => Wire.Encode(new Group()));
    }

    [Theory]
    [InlineData(typeof(CS_AccountRestore), 104)]
    [InlineData(typeof(Quest), 3)]
    [InlineData(typeof(Achievement), 3)]
    [InlineData(typeof(CharacterRanking), 81)]
    [InlineData(typeof(GuildRanking), 81)]
    [InlineData(typeof(WishEvent), 103)]
    [InlineData(typeof(VYRVector), 644)]
    [InlineData(typeof(KeyValuePair<string, string>), 687)]
    [InlineData(typeof(eCommonResult), 661)]
    [InlineData(typeof(IPacket), -1)]
    [InlineData(typeof(Group), -1)]
    public void GetKeyImpl_returns_the_key_of_a_registered_class_or_minus_1(Type type, int key) => Assert.Equal(key, new VYRShareLibSerializer().GetKeyImpl(type));

    [Fact]
    public void Serializing_with_an_unregistered_key_reads_and_writes_nothing()
    {
        var codec = new VYRShareLibSerializer();
        var stream = new ByteStream();
        foreach (var key in new[] { -1, int.MaxValue })
        {
            var writer = new WireWriter(stream);
            codec.Serialize(key, new CS_Ping { sendTime = 1 }, ref writer);
            Assert.Equal(0, writer.Position);
            var reader = new WireReader([8, 1]);
            Assert.Null(codec.Deserialize(key, value: null, ref reader));
        }
    }

    sealed class Group : ServerGroupInfo;

    static SC_AccountRestore Until(DateTime time) => new() { remainDateTime = time };
}
