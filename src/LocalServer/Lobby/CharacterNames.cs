using VYRShareLib;

namespace LocalServer;

/// <summary>Which names characters may bear. Clients test the same before they ask.</summary>
static class CharacterNames
{
    /// <summary>A name has room for twelve letters or eight syllables; counted in parts that both fit.</summary>
    const int Room = 24, Letter = 2, Syllable = 3, Shortest = 3;

    public static bool IsValid(string? name)
    {
        if (name is null) return false;
        var length = 0;
        foreach (var c in name)
        {
            if (char.IsAsciiLetterOrDigit(c)) length += Letter;
            else if (c is >= '가' and <= '힣') length += Syllable;
            else return false;
        }
        return length is >= Shortest and <= Room;
    }

    /// <summary>Whether another character of the server group bears it, in upper or lower case.</summary>
    public static bool IsTaken(Player player, string name, SavedCharacter? except = null) =>
        player.Servers.Accounts.All.SelectMany(account => account.CharactersOn(player.ServerGroupId))
            .Any(c => c != except && string.Equals(c.Info.name, name, StringComparison.OrdinalIgnoreCase));
}
