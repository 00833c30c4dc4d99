/*
 * Defines the friend, community and ranking messages that BodiesTests checks against fixed bytes.
 * Several of them contain dates that are written even when unset.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class SocialBodies
{
    /// <summary>
    /// The length byte 04 is included, so a date with a one-byte tag takes 6 bytes, as 1A 06 before
    /// the friend of SC_FriendRequest shows.
    /// </summary>
    const string NoDate = "04 08 01 10 0F";

    /// <summary>
    /// Ranking entries store what is specific to their kind in a nested part, field 1000 (C2 3E)
    /// for characters and 1001 (CA 3E) for guilds, followed by shared members such as ranking.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(new SC_CommunityCharacterInfo(), $"12 06 5A {NoDate} 1A {NoDate}"),
        new(new CS_FriendList { friendStatus = eFriendStatus.All }, "10 04"),
        new(new Friend(), $"52 {NoDate}"),
        new(new SC_FriendRequest(), $"1A 06 52 {NoDate}"),
        new(new SC_FriendReply(), ""),
        new(new CS_FriendReply { friendType = eFriendType.Friend, targetCharGuId = 1234567, accept = true }, "08 01 10 87 AD 4B 18 01"),
        new(new CS_FriendRequest { friendType = eFriendType.Block, targetName = "Abc", targetCharGuId = 1234567 }, "08 03 12 03 41 62 63 18 87 AD 4B"),
        new(new CS_FriendDelete { friendType = eFriendType.Block, targetCharGuId = 1234567, targetDelete = true, targetName = "Abc" }, "08 03 10 87 AD 4B 18 01 22 03 41 62 63"),
        new(new SC_FriendDelete { friendType = eFriendType.Block, targetCharGuId = 1234567, targetDelete = true }, "10 03 18 87 AD 4B 20 01"),
        new(new CS_FriendSearch { charName = "Abc" }, "12 03 41 62 63"),
        new(new SC_FriendSearch
        {
            charSimpleList = { new() { name = "Abc", id = 1234567, characterId = 2, level = 30, loggedIn = true } },
            totalPage = 1,
            totalRow = 1,
        }, "1A 0F 0A 03 41 62 63 10 87 AD 4B 18 02 20 1E 30 01 20 01 28 01"),
        new(new SC_RankingInfo { charRankingList = { new() { characterId = 7, ranking = 3 } } }, $"22 0D C2 3E 02 18 07 20 03 32 {NoDate}"),
        new(new SC_RankingInfo { guildRankingList = { new() } }, $"2A 09 CA 3E 00 32 {NoDate}"),
    ];
}
