/*
 * Fills two instances of a record with different values, copies one onto the other and compares
 * their public properties by reflection. Copies maps a name to the record type, its copy call and
 * the properties that the call must leave alone. A new property is therefore checked without a
 * change here, and a new record type needs only an entry in Copies.
 */
using VYRShareLib;

namespace VYRShareLibTests.Records;

/// <summary>Finds members that a record's handwritten Copy method forgets.</summary>
public class CopyTests
{
    public static TheoryData<string> Names => [.. Copies.Keys];

    static readonly Dictionary<string, (Type Type, Action<object, object> Copy, string[] Kept)> Copies = new()
    {
        ["Item"] = Of<Item>((from, to) => to.Copy(from), "coolTimeEnd"),
        ["AuctionItem"] = Of<AuctionItem>((from, to) => to.Copy(from)),
        ["UserCharacterTicket"] = Of<UserCharacterTicket>((from, to) => to.Copy(from)),
        ["Guild"] = Of<Guild>((from, to) => from.CopyToGuild(to), "biddingCastleId", "biddingAllianceCastleId", "biddingGuildName"),
        ["GuildMember"] = Of<GuildMember>((from, to) => to.Copy(from)),
        ["GuildQuest"] = Of<GuildQuest>((from, to) => to.Copy(from)),
        ["GuildMemberQuest"] = Of<GuildMemberQuest>((from, to) => to.Copy(from)),
        ["Castle"] = Of<Castle>((from, to) => from.CopyTo(to)),
        ["SiegeRewardShopItem"] = Of<SiegeRewardShopItem>((from, to) => to.Copy(from)),
        ["SiegeRewardShopHistory"] = Of<SiegeRewardShopHistory>((from, to) => to.Copy(from)),
    };

    /// <summary>
    /// Wraps a typed copy call so that all of them fit one dictionary. The source always comes
    /// first, whichever object the record's own method is called on.
    /// </summary>
    static (Type, Action<object, object>, string[]) Of<T>(Action<T, T> copy, params string[] kept) where T : class =>
        (typeof(T), (from, to) => copy((T)from, (T)to), kept);

    [Theory]
    [MemberData(nameof(Names))]
    public void Copy_methods_copy_every_member_except_the_listed_ones(string name)
    {
        var (type, copy, kept) = Copies[name];
        // The seeds start 39 apart: the first writable property gets 1 in the source and 40 in the
        // target. A bool is true below 40, so it differs too.
        object from = Filled(type, 1), to = Filled(type, 40);
        copy(from, to);
        foreach (var member in type.GetProperties())
        {
            var source = member.GetValue(from);
            var target = member.GetValue(to);
            if (source is ItemMythOpt sourceOption)
            {
                // The nested option must be a separate object with the same content, or a later
                // change to one record would also alter the other.
                Assert.NotSame(source, target);
                Assert.Equal(sourceOption.skillId1, ((ItemMythOpt)target!).skillId1);
            }
            else
            {
                // Fails in both directions: when an unlisted property was not copied, and when a
                // listed one was.
                Assert.True(Equals(source, target) != kept.Contains(member.Name), member.Name);
            }
        }
    }

    static object Filled(Type type, int seed)
    {
        var record = Activator.CreateInstance(type)!;
        // Properties without a setter are not filled, but the test still compares them after the
        // copy.
        foreach (var member in type.GetProperties().Where(p => p.CanWrite))
            member.SetValue(record, Value(member.PropertyType, seed++));
        return record;
    }

    /// <summary>
    /// Strings must be tested before IsClass, because string is a class and would otherwise be
    /// filled like a record. Numbers are converted from the seed.
    /// </summary>
    static object Value(Type type, int seed) =>
        type == typeof(string) ? $"text {seed}"
        : type == typeof(DateTime) ? new DateTime(2024, 1, 1).AddDays(seed)
        : type == typeof(bool) ? seed < 40
        : type.IsEnum ? Enum.GetValues(type).GetValue(seed % Enum.GetValues(type).Length)!
        : type.IsClass ? Filled(type, seed)
        : Convert.ChangeType(seed, type);
}
