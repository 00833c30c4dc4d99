namespace LocalServer;

/// <summary>Checks the names of new and renamed characters.</summary>
static class CharacterNames
{
    /// <summary>Whether the name follows the rules. Clients make the same checks.</summary>
    public static bool IsValid(string? name)
    {
        if (name is null)
            return false;
        var filter = ServerTables.All.loaderInsultsFilter;
        return filter.CheckNameLength(name)
            && name.All(c => char.IsAsciiLetterOrDigit(c) || filter.CheckFontByChar(c))
            && !filter.HasNameInsults(name);
    }

    /// <summary>Whether a bot or another character of the server group has the name, ignoring case.</summary>
    public static bool IsTaken(Player player, int serverGroupId, string name, SavedCharacter? except = null) =>
        BotRoster.Has(name) || player.Servers.Accounts.All.SelectMany(account => account.CharactersOn(serverGroupId))
            // Ignores the "-" at the end of "NAME-", because a character that must be renamed keeps NAME taken.
            .Any(c => c != except && string.Equals(c.Info.name!.TrimEnd('-'), name, StringComparison.OrdinalIgnoreCase));
}
