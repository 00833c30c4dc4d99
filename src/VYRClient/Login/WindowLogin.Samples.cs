using System.Globalization;
using VYRShareLib;

namespace VYRClient;

// Sample server groups for testing the server lists.
public partial class WindowLogin
{
    const int BandsOfNames = 6;

    readonly List<string> _liveServerOrder =
        ["타르빅", "zadi", "zod", "zado", "viz", "zov", "ruz", "艾曼丁", "奧賽", "卡奧斯", "海依德", "奧尼克", "費奧雷", "帕米爾", "艾米"];

    /// <summary>Number of sample servers for each name prefix: 6 creates "zod1" to "zod6".</summary>
    public int maxline = 6;

    /// <summary>Whether each name prefix gets a random number of sample servers (3 to 8), instead of <see cref="maxline"/>.</summary>
    public bool randomline;

    /// <summary>Fills the server lists with the given server groups, and with sample groups to test the lists.</summary>
    [PublicAPI]
    public void DebugTestServergroup(List<ServerGroupInfo> groups)
    {
        var random = new Random();
        var band = 0;
        var number = 0;
        var length = BandLength();
        List<ServerGroupInfo> samples = [];
        for (var id = 0; id < maxline * BandsOfNames; id++)
        {
            if (number == length)
            {
                band++;
                number = 0;
                length = BandLength();
            }
            number++;
            samples.Add(new ServerGroupInfo
            {
                id = id, name = $"{_liveServerOrder[band % _liveServerOrder.Count]}{number}", isNewServer = id % 2 == 0,
                state = random.Next(4) == 0 ? eServerState.Check : eServerState.Open,
                serverCondition = (eServerConnectState)random.Next(4), serverRestrictionState = random.Next(2),
                characterNameList = random.Next(2) == 0 ? [] : [new CharacterNameInfo { charName = $"Sample{id}", characterId = 1 + id % 4 }],
            });
        }
        samples.AddRange(_liveServerOrder.Select((name, i) => new ServerGroupInfo { id = 100 + i, name = name, state = eServerState.Open }));
        samples.AddRange(groups);
        CreateScrollViewServerList_v120(samples);
        CreateScrollViewFindMyCharacter(samples);
        SetLastServernameToButton(samples);
        // The next call creates longer lists.
        maxline++;

        int BandLength() => randomline ? random.Next(3, 9) : maxline;
    }

    /// <summary>Compares server names by the order of their prefixes in <see cref="_liveServerOrder"/>, then alphabetically. May add a prefix.</summary>
    [PublicAPI]
    public int SortOrder(string a, string b)
    {
        var isAdded = TryAddFamily(a);
        if (!isAdded)
            TryAddFamily(b);
        var familyA = FamilyOf(a);
        var familyB = FamilyOf(b);
        if (familyA != familyB)
            return familyA < familyB ? -1 : 1;
        // Two names without a known prefix have no fixed order: -1 is returned either way.
        return familyA < 0 ? -1 : string.Compare(a, b, CultureInfo.CurrentCulture, CompareOptions.None);
    }

    /// <summary>Returns fifty sample names, sorted with <see cref="SortOrder"/>.</summary>
    [PublicAPI]
    public List<string> SortTestFunc()
    {
        List<string> names = [.. Numbered("타르빅"), .. Numbered("zado"), .. Numbered("viz"), .. Numbered("zadi").Reverse(), .. Numbered("zod")];
        names.Sort(SortOrder);
        return names;

        static IEnumerable<string> Numbered(string name) => Enumerable.Range(0, 10).Select(number => $"{name}{number}");
    }

    /// <summary>Adds a server name without its digits and hyphens to <see cref="_liveServerOrder"/>. False if already listed.</summary>
    bool TryAddFamily(string name)
    {
        var family = string.Concat(name.Where(letter => !char.IsDigit(letter) && letter != '-'));
        if (_liveServerOrder.Contains(family))
            return false;
        _liveServerOrder.Add(family);
        return true;
    }

    /// <summary>Returns the index of a server name's prefix in <see cref="_liveServerOrder"/>, or -1.</summary>
    int FamilyOf(string name) => _liveServerOrder.FindLastIndex(family => name.StartsWith(family, StringComparison.Ordinal));
}
